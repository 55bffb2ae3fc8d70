import { expect, test } from 'vitest';
import { installMacUninstallMenu, MAC_UNINSTALL_SCRIPT } from './macUninstall';
import type { ApplicationFacts, DesktopPlatform } from './platform/platform';

const FACTS = {
  os: 'darwin',
  isPackaged: true,
  executablePath: '/Applications/My Kelvo.app/Contents/MacOS/Kelvo',
  userDataFolder: '/Users/ann/Library/Application Support/Kelvo',
} as ApplicationFacts;

/** Chooses the item and tells all that happened. */
async function uninstall(options: {
  facts?: Partial<ApplicationFacts>;
  answer?: { button: number; checked: boolean };
  canUninstall?: boolean;
  startFails?: boolean;
}): Promise<unknown[]> {
  const happened: unknown[] = [];
  let choose = () => {};
  const platform = {
    facts: { ...FACTS, ...options.facts },
    addApplicationMenuItem(_label: string, onClick: () => void) {
      choose = onClick;
    },
    dialogs: {
      ask: async () => options.answer ?? { button: 1, checked: false },
      showError: (_title: string, text: string) => happened.push(text),
    },
    quit: () => happened.push('quit'),
  } as unknown as DesktopPlatform;
  const steps = {
    canUninstall: () => options.canUninstall ?? true,
    beforeQuit: () => void happened.push('beforeQuit'),
  };
  installMacUninstallMenu(platform, steps, async (...call) => {
    if (options.startFails) throw new Error('no runner');
    happened.push(call);
  });
  choose();
  await new Promise(setImmediate);
  return happened;
}

const runner = (...dataFolder: string[]) => [
  '/usr/bin/osascript',
  ['-e', MAC_UNINSTALL_SCRIPT, String(process.pid), '/Applications/My Kelvo.app', ...dataFolder],
];

test.each([
  ['the application alone', {}, [runner(), 'beforeQuit', 'quit']],
  [
    'with its data',
    { answer: { button: 1, checked: true } },
    [runner(FACTS.userDataFolder), 'beforeQuit', 'quit'],
  ],
  ['cancelled', { answer: { button: 0, checked: true } }, []],
  [
    'after an update download has started',
    { canUninstall: false },
    ['An update download has started. Restart Kelvo to finish or clear the update, then uninstall.'],
  ],
  [
    'not installed as an application',
    { facts: { executablePath: '/opt/a/b/c/kelvo' } },
    ['Cannot locate the installed application.'],
  ],
  ['without a script runner', { startFails: true }, ['no runner']],
  ['on Windows', { facts: { os: 'win32' } }, []],
  ['from the development tree', { facts: { isPackaged: false } }, []],
] as const)('uninstalling: %s', async (_name, options, happened) => {
  expect(await uninstall(options)).toEqual(happened);
});

test('the script quotes whatever it puts into a shell command', () => {
  const commands = MAC_UNINSTALL_SCRIPT.match(/do shell script .*/g) ?? [];
  expect(commands.length).toBeGreaterThan(0);
  for (const command of commands) {
    expect(command).toMatch(/^do shell script "[^"]*"( & (" "|quoted form of (\w+|\([^()]*\))))+$/);
  }
});

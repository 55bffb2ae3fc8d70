import { posix } from 'node:path';
import type { DesktopPlatform } from './platform/platform';
import type { HostTools } from './tools';

const TITLE = 'Uninstall Kelvo';
const UNINSTALL_BUTTON = 1;

/** Run by the system's script runner with the process id, the application and, on request, the data folder. */
export const MAC_UNINSTALL_SCRIPT = `on run argv
  set isRunning to true
  repeat 60 times
    try
      do shell script "/bin/ps -p " & quoted form of (item 1 of argv)
    on error
      set isRunning to false
      exit repeat
    end try
    delay 1
  end repeat
  if isRunning then
    display dialog "Kelvo is still running. Please quit it and try again." buttons {"OK"} default button "OK"
    return
  end if
  try
    set trashFolder to (POSIX path of (path to home folder)) & ".Trash"
    do shell script "/bin/mkdir -p " & quoted form of trashFolder
    set ownFolder to do shell script "/usr/bin/mktemp -d " & quoted form of (trashFolder & "/Kelvo-uninstall.XXXXXX")
    do shell script "/bin/mv " & quoted form of (item 2 of argv) & " " & quoted form of ownFolder
    if (count of argv) > 2 then
      do shell script "/bin/mv " & quoted form of (item 3 of argv) & " " & quoted form of ownFolder
    end if
    display dialog "Kelvo has been moved to the Trash." buttons {"OK"} default button "OK"
  on error errorText number errorNumber
    if errorNumber is not -128 then
      display dialog "Uninstall could not finish: " & errorText buttons {"OK"} default button "OK"
    end if
  end try
end run`;

export interface UninstallSteps {
  /** False once an update download has started: it would put the application back. */
  canUninstall(): boolean;
  /** The uninstall has started; the application is about to quit. */
  beforeQuit(): void;
}

type Desktop = Pick<DesktopPlatform, 'facts' | 'dialogs' | 'addApplicationMenuItem' | 'quit'>;

/** Adds the uninstall item to the application's menu; only the installed application on macOS has one. */
export function installMacUninstallMenu(
  platform: Desktop,
  steps: UninstallSteps,
  startDetached: HostTools['startDetached'],
): void {
  if (platform.facts.os !== 'darwin' || !platform.facts.isPackaged) return;
  platform.addApplicationMenuItem('Uninstall Kelvo…', () => void uninstall(platform, steps, startDetached));
}

async function uninstall(
  { facts, dialogs, quit }: Desktop,
  steps: UninstallSteps,
  startDetached: HostTools['startDetached'],
): Promise<void> {
  const { button, checked } = await dialogs.ask({
    title: TITLE,
    message: 'Quit and move this Kelvo application to the Trash?',
    detail: 'Your settings and sign-in data are kept unless you select the option below.',
    buttons: ['Cancel', 'Uninstall'],
    defaultButton: 0,
    cancelButton: 0,
    checkbox: 'Also remove local settings and sign-in data',
  });
  if (button !== UNINSTALL_BUTTON) return;
  if (!steps.canUninstall()) {
    dialogs.showError(
      TITLE,
      'An update download has started. Restart Kelvo to finish or clear the update, then uninstall.',
    );
    return;
  }
  const bundle = posix.resolve(facts.executablePath, '../../..');
  if (!bundle.endsWith('.app')) {
    dialogs.showError(TITLE, 'Cannot locate the installed application.');
    return;
  }
  const dataFolder = checked ? [facts.userDataFolder] : [];
  try {
    await startDetached('/usr/bin/osascript', [
      '-e',
      MAC_UNINSTALL_SCRIPT,
      String(process.pid),
      bundle,
      ...dataFolder,
    ]);
  } catch (error) {
    dialogs.showError(TITLE, error instanceof Error ? error.message : String(error));
    return;
  }
  steps.beforeQuit();
  quit();
}

import { homedir } from 'node:os';
import { join } from 'node:path';
import { version } from '../package.json';
import { nativeCollectorMaker } from './collector/nativeCollectorMaker';
import { refuseDebugger } from './debuggerRefusal';
import { startHost } from './host';
import { createChromiumPlatform } from './platform/chromium';

/** The host in plain Node, for Linux, development and tests; the environment tells it what it needs. */
refuseDebugger(process.execArgv);

const environment = process.env;
const { KELVO_BROWSER: browserPath, KELVO_DEBUGGING_PORT: debuggingPort } = environment;
if (!browserPath) {
  console.error('Set KELVO_BROWSER to the path of a Chromium, Chrome or Edge.');
  process.exit(1);
}

const hostFolder = import.meta.dirname;
const userDataFolder = environment.KELVO_USER_DATA || usualUserDataFolder();
// Only the installed application has updates; on request this host plays them with the local release feed.
const updates = environment.KELVO_PLAY_UPDATES ? await import('./updater/playedUpdates') : undefined;
const platform = createChromiumPlatform({
  version: updates?.playedVersion(userDataFolder, version) ?? version,
  userDataFolder,
  browserPath,
  pageScript: join(hostFolder, '..', 'bridge', 'chromiumBridge.cjs'),
  headless: Boolean(environment.KELVO_HEADLESS),
  debuggingPort: debuggingPort ? Number(debuggingPort) : undefined,
});
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => platform.quit());
try {
  const isOpen = await startHost(platform, {
    hostFolder,
    environment,
    createCollector: nativeCollectorMaker(platform.facts.isPackaged),
    createUpdater: updates?.playUpdates(platform),
    firstRecords: JSON.parse(environment.KELVO_FIRST_RECORDS ?? '{}'),
  });
  // Whoever started this process may want to know.
  if (isOpen) process.send?.('open');
} catch (error) {
  console.error(`Kelvo has no window: ${error instanceof Error ? error.message : error}`);
  process.exit(1);
}

/** On Windows and macOS "Kelvo" belongs to the installed application, whose secrets this host cannot read. */
function usualUserDataFolder(): string {
  const home = homedir();
  if (process.platform === 'win32') {
    return join(environment.APPDATA || join(home, 'AppData', 'Roaming'), 'Kelvo Development');
  }
  if (process.platform === 'darwin') return join(home, 'Library', 'Application Support', 'Kelvo Development');
  return join(environment.XDG_CONFIG_HOME || join(home, '.config'), 'Kelvo');
}

import { join } from 'node:path';
import { autoUpdater } from 'electron';
import { MacUpdater, NsisUpdater } from 'electron-updater';
import { deployment } from '../common/deployment';
import { nativeCollectorMaker } from './collector/nativeCollectorMaker';
import { refuseDebugger } from './debuggerRefusal';
import { startHost } from './host';
import { createElectronPlatform } from './platform/electron';
import { nodeTools } from './tools';
import { createUpdater } from './updater/createUpdater';
import { createElectronUpdateClient } from './updater/electronUpdateClient';
import { noUpdater } from './updater/updater';
import { canVerifyUpdates } from './updater/updateSignatures';

/** The installed application. */
refuseDebugger([...process.execArgv, ...process.argv.slice(1)]);

const hostFolder = import.meta.dirname;
const platform = createElectronPlatform(join(hostFolder, '..', 'bridge', 'electronBridge.cjs'));
// Never awaited here: Electron becomes ready only after this module has loaded.
startHost(platform, {
  hostFolder,
  environment: process.env,
  createCollector: nativeCollectorMaker(platform.facts.isPackaged),
  createUpdater(host) {
    if (!canVerifyUpdates(host.facts, nodeTools.readText)) return noUpdater;
    const { releaseFeed } = deployment;
    const client =
      host.facts.os === 'darwin'
        ? createElectronUpdateClient(new MacUpdater(), releaseFeed, { systemUpdater: autoUpdater })
        : createElectronUpdateClient(new NsisUpdater(), releaseFeed);
    return createUpdater({ ...host, client });
  },
}).catch((error: unknown) => {
  platform.dialogs.showError('Kelvo', String(error));
  platform.quit();
});

import { contextBridge, ipcRenderer } from 'electron';
import { buildBridge } from '../../common/channels';
import { installLangFromArgv } from '../../common/installLanguage';

/** The bridge script of the installed application: it runs apart from the page and only forwards. */
contextBridge.exposeInMainWorld(
  'desktop',
  buildBridge(
    {
      request: (channel, args) => ipcRenderer.invoke(channel, ...args),
      subscribe(channel, listener) {
        const forward = (_event: unknown, ...values: unknown[]) => listener(...values);
        ipcRenderer.on(channel, forward);
        return () => void ipcRenderer.off(channel, forward);
      },
    },
    {
      platform: process.platform,
      arch: process.arch,
      installLanguage: installLangFromArgv(process.argv),
    },
  ),
);

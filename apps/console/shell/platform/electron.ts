/*
 * Carries out the platform contract with Electron's own modules. The request channels are
 * registered as soon as `createElectronPlatform` runs, and their calls go to one replaceable
 * handler, together with what is known of the asking frame. Application events are passed to
 * listeners through `app.on`, while each window gets its rules on permissions, navigation and new
 * windows from its `WindowOptions`. `whenReady` has to finish before `openWindow`, because
 * Electron creates no window earlier, and `onPageLog` has to be called before it too, because it
 * hooks into pages as they are created.
 */
import { mkdtempSync, rmdir } from 'node:fs';
import { join } from 'node:path';
import {
  app,
  BrowserWindow,
  dialog,
  globalShortcut,
  ipcMain,
  Menu,
  MenuItem,
  type MenuItemConstructorOptions,
  safeStorage,
  shell,
} from 'electron';
import { CHANNELS, isRequestName } from '../../common/channels';
import { isDiskFull } from '../replaceFile';
import { editMenu } from './editMenu';
import type { DesktopPlatform, DesktopWindow, PageRequest, WindowOptions } from './platform';

/**
 * The application menu must stay first: `addApplicationMenuItem` adds to the first entry. On macOS
 * the edit menu also brings the keyboard shortcuts for copy and paste.
 */
const MAC_MENUS: MenuItemConstructorOptions[] = [
  { role: 'appMenu' },
  { role: 'editMenu' },
  { role: 'windowMenu' },
];

/** The installed application. Kept thin: what can be decided elsewhere is decided elsewhere. */
export function createElectronPlatform(bridgeScript: string): DesktopPlatform {
  // The channels below exist before anyone calls `onRequest`; until then they answer undefined.
  let handleRequest = async (_request: PageRequest): Promise<unknown> => undefined;
  for (const channel of Object.keys(CHANNELS).filter(isRequestName)) {
    // Electron throws when a channel gets a second handler, so this platform can be created only
    // once in a process.
    ipcMain.handle(channel, (event, ...args) => {
      // Null when the frame has navigated away or is gone by now. The request then carries no
      // address and does not count as coming from the main frame.
      const frame = event.senderFrame;
      return handleRequest({
        channel,
        args,
        pageId: event.sender.id,
        frameUrl: frame?.url ?? null,
        isMainFrame: frame !== null && frame === event.sender.mainFrame,
      });
    });
  }

  return {
    facts: {
      version: app.getVersion(),
      os: process.platform,
      arch: process.arch,
      isPackaged: app.isPackaged,
      userDataFolder: app.getPath('userData'),
      // Asked when it is needed: Windows has no answer while the folder's drive is missing.
      get downloadsFolder() {
        return app.getPath('downloads');
      },
      homeFolder: app.getPath('home'),
      executablePath: app.getPath('exe'),
      resourcesFolder: process.resourcesPath,
    },
    encryption: {
      isAvailable: () => safeStorage.isEncryptionAvailable(),
      // Base64 turns the sealed bytes into text that fits into a string field; `decrypt` undoes
      // both steps in reverse order.
      encrypt: (value) => safeStorage.encryptString(value).toString('base64'),
      decrypt: (data) => safeStorage.decryptString(Buffer.from(data, 'base64')),
    },
    hotkeys: {
      // Works throughout the system, even while another program has the focus. False means that
      // the combination could not be had, for instance because another program holds it.
      register: (combination, onPress) => globalShortcut.register(combination, onPress),
      unregisterAll() {
        // An application that quits before it is ready has none, and Electron would refuse the call.
        if (app.isReady()) globalShortcut.unregisterAll();
      },
    },
    dialogs: {
      async chooseSavePath({ pageId, defaultPath }) {
        // The window may have closed since the page asked; the dialog then opens without an owner.
        const owner = BrowserWindow.getAllWindows().find((window) => window.webContents.id === pageId);
        const answer = owner
          ? await dialog.showSaveDialog(owner, { defaultPath })
          : await dialog.showSaveDialog({ defaultPath });
        // A cancelled dialog and one that yields no path both become null, so the caller has one
        // case to check.
        return answer.canceled ? null : answer.filePath || null;
      },
      async ask(question) {
        // The answer is an index into `buttons`. With two buttons and `cancelButton` 1, closing
        // the dialog with Escape gives 1, just as a click on the second button does.
        const answer = await dialog.showMessageBox({
          type: 'warning',
          title: question.title,
          message: question.message,
          detail: question.detail,
          buttons: question.buttons,
          defaultId: question.defaultButton,
          cancelId: question.cancelButton,
          checkboxLabel: question.checkbox,
          checkboxChecked: false,
        });
        return { button: answer.response, checked: answer.checkboxChecked };
      },
      showError: (title, text) => dialog.showErrorBox(title, text),
    },
    gpu: {
      completeInfo: () => app.getGPUInfo('complete'),
      featureStatus: () => app.getGPUFeatureStatus(),
    },
    // Electron also refuses where nothing can be written: then there is nothing that two consoles could spoil.
    claimDataFolder: async (accountToken) =>
      app.requestSingleInstanceLock({ accountToken }) || !canWriteInto(app.getPath('userData')),
    onSecondStart(listener) {
      // `given` is the object that the second start passed to `requestSingleInstanceLock`. A start
      // that brought no token is still announced, with undefined.
      app.on('second-instance', (_event, _arguments, _folder, given) => {
        listener((given as { accountToken?: string } | null)?.accountToken);
      });
    },
    openWindow: (options) => openWindow(options, bridgeScript),
    onRequest(handler) {
      handleRequest = handler;
    },
    onPageLog(listener) {
      // Hears only pages that are created after this call.
      app.on('web-contents-created', (_event, page) => {
        page.on('console-message', ({ level, message }) => {
          if (level !== 'debug') listener(message);
        });
        page.on('render-process-gone', (_gone, details) =>
          listener(`renderer gone reason=${details.reason} code=${details.exitCode}`),
        );
      });
    },
    addApplicationMenuItem(label, onClick) {
      const menu = Menu.getApplicationMenu();
      const items = menu?.items[0]?.submenu;
      // Outside macOS `whenReady` removes the menu, and then there is nothing to add to.
      if (!menu || !items) return;
      // Goes just above the last entry, which is Quit in the macOS application menu: with 9
      // entries the new one gets index 8. The lower bound of 0 covers an empty menu.
      items.insert(Math.max(0, items.items.length - 1), new MenuItem({ label, click: onClick }));
      Menu.setApplicationMenu(menu);
    },
    openExternal: (url) => shell.openExternal(url),
    openFile: (path) => shell.openPath(path),
    async whenReady() {
      await app.whenReady();
      // Electron's own menu opens the developer tools, loads the page anew and closes the window.
      Menu.setApplicationMenu(process.platform === 'darwin' ? Menu.buildFromTemplate(MAC_MENUS) : null);
    },
    // Electron emits this before it starts closing windows, and `will-quit` once they are all
    // closed.
    onBeforeQuit: (listener) => void app.on('before-quit', listener),
    onWillQuit: (listener) => void app.on('will-quit', listener),
    // Once somebody listens to this event, Electron no longer quits by itself after the last
    // window; the listener has to call `quit`.
    onAllWindowsClosed: (listener) => void app.on('window-all-closed', listener),
    onActivate: (listener) => void app.on('activate', listener),
    quit: () => app.quit(),
  };
}

/** Fails on a full disk: there may well be another console, and the disk may have room again. */
function canWriteInto(folder: string): boolean {
  // Decides what a refused lock means. If the folder can be written to, another console holds it
  // and the claim fails; if not, the claim succeeds in spite of the refusal.
  try {
    // A name of its own, which no virus scanner can hold.
    rmdir(mkdtempSync(join(folder, 'start-')), () => {});
    return true;
  } catch (error) {
    if (isDiskFull(error)) throw error;
    return false;
  }
}

async function openWindow(options: WindowOptions, bridgeScript: string): Promise<DesktopWindow> {
  const window = new BrowserWindow({
    width: options.width,
    height: options.height,
    title: options.title,
    backgroundColor: options.backgroundColor,
    webPreferences: {
      preload: bridgeScript,
      sandbox: true,
      contextIsolation: true,
      nodeIntegration: false,
      additionalArguments: options.pageArguments,
      // Whoever is talked into pasting a line there gives the account away.
      devTools: !app.isPackaged,
      // Names are no mistakes.
      spellcheck: false,
      // The console stands behind the broadcasting software, and the show goes on.
      backgroundThrottling: false,
    },
  });
  const page = window.webContents;
  // Electron throws when a destroyed window or page is used, so whatever may run late asks this
  // first.
  const isAlive = () => !window.isDestroyed() && !page.isDestroyed();

  page.session.setPermissionRequestHandler((_page, permission, answer) =>
    answer(options.isPermissionAllowed(permission)),
  );
  // Pages can also query a permission without requesting it; both ways must give the same answer.
  page.session.setPermissionCheckHandler((_page, permission) => options.isPermissionAllowed(permission));
  page.setWindowOpenHandler(({ url }) => {
    // The address goes to the host, which decides what becomes of it; Electron itself opens no
    // window.
    options.onNewWindowRequest(url);
    return { action: 'deny' };
  });
  const keepInside = (event: { url: string; isMainFrame: boolean; preventDefault(): void }) => {
    // Only the main frame is held to the console's addresses; embedded frames may navigate
    // elsewhere.
    if (event.isMainFrame && !options.isAllowedNavigation(event.url)) event.preventDefault();
  };
  page.on('will-navigate', keepInside);
  // An allowed address can still redirect to one that is not, so redirects go through the same
  // check.
  page.on('will-redirect', keepInside);
  // Electron has no menu of its own for a right click.
  page.on('context-menu', async (_event, click) => {
    // If the page cannot answer, the language stays undefined and `editMenu` falls back to
    // English.
    const language = await page.executeJavaScript('document.documentElement.lang').catch(() => undefined);
    const items = editMenu(click, language);
    // The window may have closed while the page was being asked for its language.
    if (items.length > 0 && isAlive()) Menu.buildFromTemplate(items).popup({ window });
  });
  // Comes after all handlers are set, so the page's first script already runs under them.
  void window.loadURL(options.url);
  return {
    pageId: page.id,
    isAlive,
    send(channel, values) {
      // Spread into separate arguments, because the bridge script drops the event and passes the
      // rest on as the values.
      if (isAlive()) page.send(channel, ...values);
    },
    focus() {
      // Focus alone does not bring back a minimized window.
      if (window.isMinimized()) window.restore();
      window.focus();
    },
    reload: () => page.reload(),
    onCrashed: (listener) => void page.on('render-process-gone', listener),
    onClosed: (listener) => void window.on('closed', listener),
  };
}

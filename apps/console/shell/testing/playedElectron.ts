/*
 * Plays the Electron module for tests of how the host starts. playElectron resets the shared
 * `desktop` and returns the replacement module; the windows, popups and application menu that the
 * host then brings up are found in `desktop`, where a test also sets `isFirst` and `pageLanguage`
 * to steer the answers. As `desktop` is one object for the whole module, a second call takes over
 * from the first.
 */
import { EventEmitter } from 'node:events';
import type { BrowserWindowConstructorOptions, MenuItemConstructorOptions } from 'electron';
import { vi } from 'vitest';

type Items = MenuItemConstructorOptions[];

/** What each role of Electron's own brings along, as far as the host touches it. */
const ROLES: Partial<Record<string, Items>> = { appMenu: [{ role: 'about' }, { role: 'quit' }] };

class PlayedMenu {
  readonly items: { role: string | undefined; submenu: PlayedMenu }[];

  constructor(readonly template: Items) {
    // A role brings its submenu from ROLES: `appMenu` gets `about` and `quit`, which have no entry
    // there, and that ends the recursion. A submenu given in the template itself is not looked at.
    this.items = template.map(({ role }) => ({ role, submenu: new PlayedMenu(ROLES[role ?? ''] ?? []) }));
  }

  /**
   * Changes both lists at the same place, so that an item and its template keep the same index.
   */
  insert(place: number, item: MenuItemConstructorOptions) {
    this.template.splice(place, 0, item);
    this.items.splice(place, 0, { role: item.role, submenu: new PlayedMenu([]) });
  }

  popup() {
    desktop.popups.push(this.template);
  }
}

class PlayedWindow extends EventEmitter {
  isMinimized = vi.fn(() => true);
  restore = vi.fn();
  focus = vi.fn();
  loadURL = vi.fn(async () => {});
  readonly webContents = Object.assign(new EventEmitter(), {
    id: 7,
    isDestroyed: () => false,
    reload: vi.fn(),
    executeJavaScript: async () => desktop.pageLanguage,
    setWindowOpenHandler() {},
    session: { setPermissionRequestHandler() {}, setPermissionCheckHandler() {} },
  });

  constructor(readonly options: BrowserWindowConstructorOptions) {
    super();
    desktop.windows.push(this);
  }

  isDestroyed = () => false;
}

/** What the person before the screen sees, and what a test does in their place. */
export const desktop = {
  windows: [] as PlayedWindow[],
  popups: [] as Items[],
  menu: undefined as PlayedMenu | null | undefined,
  isFirst: true,
  pageLanguage: 'en',
};

/** As much of Electron as the host uses while it starts: to be put in the place of the module. */
export function playElectron(userDataFolder: string) {
  // Object.assign keeps the object that tests have imported but gives it new arrays, so an array
  // taken from an earlier run no longer grows.
  Object.assign(desktop, { windows: [], popups: [], menu: undefined, isFirst: true, pageLanguage: 'en' });
  const app = Object.assign(new EventEmitter(), {
    isPackaged: true,
    isReady: () => true,
    whenReady: async () => {},
    getVersion: () => '1.2.3',
    getPath: () => userDataFolder,
    requestSingleInstanceLock: vi.fn(() => desktop.isFirst),
    quit: vi.fn(),
  });
  return {
    app,
    autoUpdater: new EventEmitter(),
    BrowserWindow: PlayedWindow,
    dialog: { showErrorBox: vi.fn() },
    globalShortcut: { register: () => true, unregisterAll() {} },
    ipcMain: { handle() {} },
    Menu: {
      buildFromTemplate: (template: Items) => new PlayedMenu(template),
      getApplicationMenu: () => desktop.menu,
      setApplicationMenu(menu: PlayedMenu | null) {
        desktop.menu = menu;
      },
    },
    MenuItem: class {
      constructor(item: MenuItemConstructorOptions) {
        Object.assign(this, item);
      }
    },
    safeStorage: {
      isEncryptionAvailable: () => true,
      encryptString: (text: string) => Buffer.from(text).reverse(),
      // Reversing works in place, so it is done on a copy to leave the caller's buffer intact.
      // `abc` is stored as `cba`, which lets a test tell stored text from plain text.
      decryptString: (data: Buffer) => Buffer.from(data).reverse().toString(),
    },
    shell: {},
  };
}

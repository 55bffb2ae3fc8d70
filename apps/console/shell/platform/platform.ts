import type { EventName } from '../../common/channels';

/**
 * The little that the host process needs of a desktop. `electron.ts` makes it for the installed application,
 * `chromium.ts` for Linux, development and tests. Everything else of the host takes it as an argument.
 */
export interface DesktopPlatform {
  readonly facts: ApplicationFacts;
  readonly encryption: SecretEncryption;
  readonly dialogs: Dialogs;
  readonly hotkeys: Hotkeys;
  readonly gpu: GpuReports;

  /**
   * Makes this the only console on its data folder. False when there is one already: that one has been told, and got the
   * account token that was given to this start.
   */
  claimDataFolder(accountToken: string | undefined): Promise<boolean>;
  /** The application was started once more, perhaps with an account token. */
  onSecondStart(listener: (accountToken: string | undefined) => void): void;

  /** Opens a window; resolves when its page has begun to load. */
  openWindow(options: WindowOptions): Promise<DesktopWindow>;
  /** Every request of every page goes through this one handler. Set it before the first window opens. */
  onRequest(handler: (request: PageRequest) => Promise<unknown>): void;
  /** What pages log above the verbose level, and how their processes end. */
  onPageLog(listener: (entry: string) => void): void;
  /** Puts an item into the application's own menu, before its last item (macOS only). */
  addApplicationMenuItem(label: string, onClick: () => void): void;

  /** Opens an address in the system's browser. The caller has checked the address. */
  openExternal(url: string): Promise<void>;
  /** Opens a file with its program; an empty answer means success, else it is the system's reason. */
  openFile(path: string): Promise<string>;

  whenReady(): Promise<void>;
  /** Before any window closes because the application ends. */
  onBeforeQuit(listener: () => void): void;
  /** After all windows have closed because the application ends. */
  onWillQuit(listener: () => void): void;
  onAllWindowsClosed(listener: () => void): void;
  /** The application was called to the front, for instance by a click on its dock icon. */
  onActivate(listener: () => void): void;
  quit(): void;
}

export interface ApplicationFacts {
  version: string;
  /** The operating system as Node names it: "win32", "darwin", "linux". */
  os: NodeJS.Platform;
  arch: string;
  /** True for the installed application, false for a run from the development tree. */
  isPackaged: boolean;
  userDataFolder: string;
  downloadsFolder: string;
  homeFolder: string;
  executablePath: string;
  /** The folder of the files that are installed beside the application. */
  resourcesFolder: string;
}

/** The operating system's encryption for data at rest of the current user. */
export interface SecretEncryption {
  isAvailable(): boolean;
  /** Gives the encrypted bytes as Base64 text. */
  encrypt(value: string): string;
  decrypt(data: string): string;
}

export interface WindowOptions {
  width: number;
  height: number;
  title: string;
  backgroundColor: string;
  /** Extra arguments of the page's process; the bridge reads the install language from them. */
  pageArguments: string[];
  /** The page's address: a file of the console's own folder, or the development server. */
  url: string;
  isAllowedNavigation(url: string): boolean;
  isPermissionAllowed(permission: string): boolean;
  /** The page asked for a new window; it never gets one. */
  onNewWindowRequest(url: string): void;
}

export interface DesktopWindow {
  readonly pageId: number;
  isAlive(): boolean;
  /** Sends an event to the page; dropped when the window is gone. */
  send(channel: EventName, values: unknown[]): void;
  /** Brings the window before all others, also when it was minimised. */
  focus(): void;
  /** Loads the page anew, also after its process has ended. */
  reload(): void;
  /** The page's process has ended, and the window is still there. */
  onCrashed(listener: () => void): void;
  onClosed(listener: () => void): void;
}

/** One request from a page, with what the guards need to know of its sender. */
export interface PageRequest {
  channel: string;
  args: unknown[];
  /** The page that holds the sending frame. */
  pageId: number;
  /** The sending frame's current address; null when the frame is gone. */
  frameUrl: string | null;
  isMainFrame: boolean;
}

export interface Dialogs {
  /** Asks where to save; null when the streamer cancels. */
  chooseSavePath(options: { pageId: number; defaultPath: string }): Promise<string | null>;
  /** Asks with buttons and a check box; the answer is the index of the button. */
  ask(question: {
    title: string;
    message: string;
    detail: string;
    buttons: string[];
    defaultButton: number;
    cancelButton: number;
    checkbox: string;
  }): Promise<{ button: number; checked: boolean }>;
  showError(title: string, text: string): void;
}

export interface Hotkeys {
  /** False when another program holds the combination. */
  register(combination: string, onPress: () => void): boolean;
  unregisterAll(): void;
}

/** Both in the form that Electron gives them. */
export interface GpuReports {
  completeInfo(): Promise<unknown>;
  featureStatus(): unknown;
}

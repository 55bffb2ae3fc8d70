import type { EventName, EventValues } from '../common/channels';
import { isTrustedExternalUrl } from './externalLinks';
import type { PageAddress } from './pageAddress';
import type { DesktopPlatform, DesktopWindow } from './platform/platform';

/** Sends an event to the console's page; without a window it is dropped, never kept for a later one. */
export type SendToWindow = <Name extends EventName>(channel: Name, ...values: EventValues<Name>) => void;

export interface ConsoleWindow {
  /** Opens the window unless it is open. */
  open(): Promise<void>;
  /** Opens the window, or brings it before all others. */
  show(): Promise<void>;
  /** Begins the page anew. */
  reload(): void;
  send: SendToWindow;
  /** The page that the window shows now. */
  pageId(): number | undefined;
}

/** Writing to the clipboard, for overlay links and reports. */
const ALLOWED_PERMISSIONS: readonly string[] = ['clipboard-sanitized-write'];

/** A page that ends again and again must not take the whole machine's time. */
const REVIVAL_PAUSE_MS = 60_000;

/** The one window of the console: it shows only the console's own page, and that page opens no other window. */
export function createConsoleWindow(
  platform: Pick<DesktopPlatform, 'openWindow' | 'openExternal'>,
  page: PageAddress,
  pageArguments: string[],
  onPageGone: (pageId: number) => void,
  log: (entry: string) => void,
): ConsoleWindow {
  let current: DesktopWindow | undefined;
  let opening: Promise<void> | undefined;
  let lastRevival = Number.NEGATIVE_INFINITY;

  /** The show goes on: a page that has crashed is loaded again. */
  const revive = (window: DesktopWindow) => {
    onPageGone(window.pageId);
    const pause = Math.max(0, lastRevival + REVIVAL_PAUSE_MS - performance.now());
    setTimeout(() => {
      if (!window.isAlive()) return;
      lastRevival = performance.now();
      log('page loaded again');
      window.reload();
    }, pause);
  };

  const openNew = async () => {
    const window = await platform.openWindow({
      width: 1280,
      height: 860,
      title: 'Kelvo 中控台',
      backgroundColor: '#0b0d12',
      pageArguments,
      url: page.url,
      isAllowedNavigation: page.isOwn,
      isPermissionAllowed: (permission) => ALLOWED_PERMISSIONS.includes(permission),
      onNewWindowRequest(url) {
        if (isTrustedExternalUrl(url)) void platform.openExternal(url).catch(console.error);
      },
    });
    window.onClosed(() => onPageGone(window.pageId));
    window.onCrashed(() => revive(window));
    current = window;
  };

  const open = () => {
    if (current?.isAlive()) return Promise.resolve();
    opening ??= openNew().finally(() => {
      opening = undefined;
    });
    return opening;
  };

  return {
    open,
    async show() {
      await open();
      current?.focus();
    },
    reload: () => current?.reload(),
    send(channel, ...values) {
      if (current?.isAlive()) current.send(channel, values);
    },
    pageId: () => (current?.isAlive() ? current.pageId : undefined),
  };
}

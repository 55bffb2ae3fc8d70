import type { EventName, EventValues } from '../common/channels';
import { isTrustedExternalUrl } from './externalLinks';
import type { PageAddress } from './pageAddress';
import type { DesktopPlatform, DesktopWindow } from './platform/platform';

/** Sends an event to the console's page; without a window it is dropped, never kept for a later one. */
export type SendToWindow = <Name extends EventName>(channel: Name, ...values: EventValues<Name>) => void;

export interface ConsoleWindow {
  /** Opens the window unless it is open. */
  open(): Promise<void>;
  send: SendToWindow;
  /** The page that the window shows now. */
  pageId(): number | undefined;
}

/** Writing to the clipboard, for overlay links and reports. */
const ALLOWED_PERMISSIONS: readonly string[] = ['clipboard-sanitized-write'];

/** The one window of the console: it shows only the console's own page, and that page opens no other window. */
export function createConsoleWindow(
  platform: Pick<DesktopPlatform, 'openWindow' | 'openExternal'>,
  page: PageAddress,
  pageArguments: string[],
  onPageGone: (pageId: number) => void,
): ConsoleWindow {
  let current: DesktopWindow | undefined;
  let opening: Promise<void> | undefined;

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
    current = window;
  };

  return {
    open() {
      if (current?.isAlive()) return Promise.resolve();
      opening ??= openNew().finally(() => {
        opening = undefined;
      });
      return opening;
    },
    send(channel, ...values) {
      if (current?.isAlive()) current.send(channel, values);
    },
    pageId: () => (current?.isAlive() ? current.pageId : undefined),
  };
}

import { desktop } from './desktop';
import { pageStorage } from './pageStorage';

const LAST_CONNECT_HANDLE_KEY = 'moonrail.lastConnectHandle';

/** The form in which remembered accounts are kept: unlike in a typed handle, only one "@" is dropped. */
export function rememberedHandle(text: string): string {
  return text.trim().replace(/^@/, '').toLowerCase();
}

/** The TikTok account that was connected last on this machine. */
export async function loadLastConnectHandle(): Promise<string | null> {
  try {
    const stored: unknown = desktop
      ? await desktop.store.get(LAST_CONNECT_HANDLE_KEY, null)
      : pageStorage()?.getItem(LAST_CONNECT_HANDLE_KEY);
    return (typeof stored === 'string' && rememberedHandle(stored)) || null;
  } catch (error) {
    console.warn('The last account could not be read', error);
    return null;
  }
}

export async function saveLastConnectHandle(text: string) {
  const handle = rememberedHandle(text);
  if (!handle) return;
  try {
    if (desktop) await desktop.store.set(LAST_CONNECT_HANDLE_KEY, handle);
    else pageStorage()?.setItem(LAST_CONNECT_HANDLE_KEY, handle);
  } catch (error) {
    console.warn('The last account could not be stored', error);
  }
}

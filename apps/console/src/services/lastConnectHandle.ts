import { machineRecord } from './machineRecord';

const record = machineRecord('moonrail.lastConnectHandle');

/** The form in which remembered accounts are kept: unlike in a typed handle, only one "@" is dropped. */
export function rememberedHandle(text: string): string {
  return text.trim().replace(/^@/, '').toLowerCase();
}

/** The TikTok account that was connected last on this machine. */
export async function loadLastConnectHandle(): Promise<string | null> {
  try {
    return rememberedHandle((await record.read()) ?? '') || null;
  } catch (error) {
    console.warn('The last account could not be read', error);
    return null;
  }
}

export async function saveLastConnectHandle(text: string) {
  const handle = rememberedHandle(text);
  if (!handle) return;
  try {
    await record.write(handle);
  } catch (error) {
    console.warn('The last account could not be stored', error);
  }
}

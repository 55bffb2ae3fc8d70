import { isRecord } from '../room/values';

/** An overlay text of the streamer, by text slot. */
export interface CustomTextEntry {
  key: string;
  value: string;
}

/** The texts by their keys; of two entries with one key the last holds. */
export function textMapOf(entries: readonly CustomTextEntry[] | null | undefined): Record<string, string> {
  const stored: readonly unknown[] = Array.isArray(entries) ? entries : [];
  return Object.fromEntries(stored.filter(isRecord).map(({ key, value }) => [key, value]));
}

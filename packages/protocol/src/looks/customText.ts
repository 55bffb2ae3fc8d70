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

/** The texts of one group, by their keys. */
export function groupTexts(
  entries: readonly CustomTextEntry[] | null | undefined,
  group: string,
): Record<string, string> {
  const texts = Object.entries(textMapOf(entries));
  return Object.fromEntries(texts.filter(([key]) => key.startsWith(`${group}.`)));
}

/** The entries with these texts as the only ones of their group. */
export function withGroupTexts(
  entries: readonly CustomTextEntry[] | null | undefined,
  group: string,
  texts: Readonly<Record<string, string>> = {},
): CustomTextEntry[] {
  const others = (entries ?? []).filter(({ key }) => !key.startsWith(`${group}.`));
  return [...others, ...Object.entries(texts).map(([key, value]) => ({ key, value }))];
}

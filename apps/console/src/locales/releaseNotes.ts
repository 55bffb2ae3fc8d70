import type { LanguageCode } from '@kelvo/protocol';

/** What each release brought, the newest first: one plain sentence a line, without markup. */
export type ReleaseHistory = Readonly<Record<string, readonly string[]>>;

const HISTORIES = import.meta.glob<ReleaseHistory>('./*/releaseNotes.ts', { import: 'releaseNotes' });

/** Large, so that it is loaded only to be shown. What nobody has translated is told in the source language. */
export async function loadReleaseNotes(language: LanguageCode): Promise<ReleaseHistory> {
  const load = async (code: LanguageCode) => HISTORIES[`./${code}/releaseNotes.ts`]?.();
  return { ...(await load('zh-TW')), ...(await load(language)) };
}

import { LOADED_LANG, LOADED_LOCALE } from './choice';

/** A language that borrows the way another one writes can't borrow its "and": commas do. */
const style = LOADED_LOCALE.startsWith(LOADED_LANG) ? 'long' : 'narrow';
const list = new Intl.ListFormat(LOADED_LOCALE, { style });

/** Names within a sentence: "Ann, Bo, and Cy". */
export function listed(names: readonly string[]): string {
  return list.format(names);
}

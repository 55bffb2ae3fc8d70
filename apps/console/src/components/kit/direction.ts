export function isRightToLeft(element: Element): boolean {
  return getComputedStyle(element).direction === 'rtl';
}

const MIRRORED: Readonly<Record<string, string>> = { '→': '←', '▶': '◀', '▸': '◂' };

/** The browser mirrors brackets but no arrows: read from the right, "1 → 2" would lead from 2 to 1. */
export function readingArrows(text: string): string {
  if (document.documentElement.dir !== 'rtl') return text;
  return text.replace(/[→▶▸]/g, (arrow) => MIRRORED[arrow] ?? arrow);
}

/** "1080×1920" or "@ana" within an Arabic sentence: the browser would show "1920×1080" and "ana@". */
export function leftToRight(text: string): string {
  return document.documentElement.dir === 'rtl' ? `\u2066${text}\u2069` : text;
}

/** Letters of Hebrew, Arabic and their neighbours. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/** A name within a text: in another direction it would change places with the figure or the name beside it. */
export function isolated(name: string): string {
  const mayDiffer = document.documentElement.dir === 'rtl' || RIGHT_TO_LEFT.test(name);
  return name && mayDiffer ? `\u2068${name}\u2069` : name;
}

/** A sentence that may hold a figure such as "45%": behind Arabic letters the browser would show "%45". */
export function readingPercents(sentence: string): string {
  return sentence.replace(/[\d.]+%/g, leftToRight);
}

/** A sentence that may name accounts. */
export function readingAccounts(sentence: string): string {
  return sentence.replace(/@[\w.]+/g, leftToRight);
}

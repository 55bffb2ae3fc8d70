/** The first character of a name as a person sees it, for avatars without a picture. */

export const ZWJ = 0x200d;

const isRegionalIndicator = (point: number) => point >= 0x1f1e6 && point <= 0x1f1ff;

/** Code points that belong to the character before them. */
const EXTENDERS: readonly (readonly [first: number, last: number])[] = [
  [0x0300, 0x036f], // combining marks
  [0xfe00, 0xfe0f], // variation selectors
  [0x1f3fb, 0x1f3ff], // skin tones
  [0x20e3, 0x20e3], // keycap
  [0xe0020, 0xe007f], // tags, as in the flags of regions
];

const isExtender = (point: number) => EXTENDERS.some(([first, last]) => point >= first && point <= last);

/** The first character by its code points alone, where the system cannot tell characters apart. */
export function firstClusterByCodePoints(text: string): string {
  const chars = Array.from(text);
  const pointAt = (index: number) => chars[index]?.codePointAt(0) ?? 0;
  if (isRegionalIndicator(pointAt(0)) && isRegionalIndicator(pointAt(1))) return chars.slice(0, 2).join('');
  let end = 1;
  while (end < chars.length) {
    if (isExtender(pointAt(end))) end += 1;
    else if (pointAt(end) === ZWJ && end + 1 < chars.length) end += 2;
    else break;
  }
  return chars.slice(0, end).join('');
}

/** Undefined until first use, null where the system has none. */
let segmenter: Intl.Segmenter | null | undefined;

function createSegmenter(): Intl.Segmenter | null {
  try {
    return new Intl.Segmenter(undefined, { granularity: 'grapheme' });
  } catch {
    return null;
  }
}

/** The first visible character of a trimmed name, or the empty text. */
export function displayInitial(text: string | null | undefined): string {
  const trimmed = text?.trim() ?? '';
  if (trimmed === '') return '';
  if (segmenter === undefined) segmenter = createSegmenter();
  if (segmenter === null) return firstClusterByCodePoints(trimmed);
  for (const { segment } of segmenter.segment(trimmed)) return segment;
  return '';
}

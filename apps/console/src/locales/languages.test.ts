import { BLOCK_SLOTS, LANGUAGE_CODES, type LanguageCode, TEXT_SLOTS } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { EVERY_LANGUAGE } from './everyLanguage';
import { textsOf } from './languages';

type Entry = [path: string, value: unknown];

/** Every entry with its path; a list counts as one entry. */
function entriesOf(value: unknown, path = ''): Entry[] {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return [[path, value]];
  return Object.entries(value).flatMap(([key, part]) => entriesOf(part, path ? `${path}/${key}` : key));
}

/** What stands in braces is filled in by the console. */
function shapeOf(value: unknown) {
  if (Array.isArray(value)) return `list of ${value.length}`;
  return typeof value === 'string' ? `text ${[...new Set(value.match(/\{\w+\}/g))].sort()}` : typeof value;
}
const source = await textsOf('zh-TW');

// What the compiler can't see of a language: the lengths of lists, extra entries, names in braces, texts left empty.
test.each(LANGUAGE_CODES)('%s has the form of the source catalogue', async (code) => {
  const catalogue = await textsOf(code);
  const shapes = (entries: Entry[]) =>
    Object.fromEntries(entries.map(([path, value]) => [path, shapeOf(value)]));
  expect(shapes(entriesOf(catalogue))).toEqual(shapes(entriesOf(source)));
  const empty = entriesOf(catalogue).filter(([, value]) => [value].flat().some((text) => text === ''));
  expect(empty).toEqual([]);
});

/** A text may leave out the icon of the button that it names. */
const wordsOf = (label = '') => label.replace(/^[^\p{L}\p{N}]+| ▶$/gu, '');

/** The lucky fans' help says it of rounds that have a length; no control there is called so. */
const NO_LABEL = 'Timed';

const plainTextsOf = async (code: LanguageCode) =>
  new Map(
    entriesOf(await textsOf(code)).filter((entry): entry is [string, string] => typeof entry[1] === 'string'),
  );

/** The labels that the English texts quote. Several buttons may bear the same words: any of them will do. */
async function findQuotes() {
  const english = await plainTextsOf('en');
  const places = new Map<string, string[]>();
  for (const [path, text] of english) {
    const words = wordsOf(text);
    places.set(words, [...(places.get(words) ?? []), path]);
  }
  places.delete(NO_LABEL);
  return [...english].flatMap(([path, text]) =>
    [...text.matchAll(/["“]([^"“”]+)["”]/g)].flatMap(([, quoted]) => {
      const labels = places.get(wordsOf(quoted));
      return labels ? [{ path, quoted, labels }] : [];
    }),
  );
}

test('a text that names a button uses its own words, in every language', async () => {
  const quotes = await findQuotes();
  for (const code of LANGUAGE_CODES) {
    const texts = await plainTextsOf(code);
    const misnamed = quotes
      .map(({ path, quoted, labels }) => ({
        quoted,
        path,
        text: texts.get(path),
        labels: labels.map((label) => wordsOf(texts.get(label))),
      }))
      .filter(({ text, labels }) => !labels.some((label) => text?.includes(label)));
    expect.soft(misnamed, code).toEqual([]);
  }
});

test('every overlay text and block has its name in the customisation panel', () => {
  const { slots, blocks } = source.textSlots;
  expect(TEXT_SLOTS.filter(({ key }) => !Object.hasOwn(slots, key))).toEqual([]);
  expect(BLOCK_SLOTS.filter(({ key }) => !Object.hasOwn(blocks, key))).toEqual([]);
});

test('ten default card names are distinct within a language, so that each tells its slot', () => {
  for (const [code, { slotNames, configName }] of Object.entries(EVERY_LANGUAGE)) {
    expect(new Set([...slotNames, configName]).size, code).toBe(11);
  }
});

import { BLOCK_SLOTS, TEXT_SLOTS } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { DEFAULT_CONFIG_NAMES_BY_LOCALE, DEFAULT_SLOT_NAMES_BY_LOCALE } from './defaultNames';
import { CATALOGUES, type ConsoleLanguage } from './languages';
import type { MessageCatalogue } from './zh-TW';

type Entry = [path: string, value: unknown];

/** Every entry with its path; a list counts as one entry. */
function entriesOf(value: unknown, path = ''): Entry[] {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return [[path, value]];
  return Object.entries(value).flatMap(([key, part]) => entriesOf(part, path ? `${path}/${key}` : key));
}

const shapeOf = (value: unknown) => (Array.isArray(value) ? `list of ${value.length}` : typeof value);
const source: MessageCatalogue = await CATALOGUES['zh-TW']();

// What the compiler can't see of a language: the lengths of lists, extra entries, and texts left empty.
test.each(Object.keys(CATALOGUES) as ConsoleLanguage[])(
  '%s has the form of the source catalogue',
  async (code) => {
    const catalogue = await CATALOGUES[code]();
    const shapes = (entries: Entry[]) =>
      Object.fromEntries(entries.map(([path, value]) => [path, shapeOf(value)]));
    expect(shapes(entriesOf(catalogue))).toEqual(shapes(entriesOf(source)));
    const empty = entriesOf(catalogue).filter(([, value]) => [value].flat().some((text) => text === ''));
    expect(empty).toEqual([]);
  },
);

test('every overlay text and block has its name in the customisation panel', () => {
  const { slots, blocks } = source.textSlots;
  expect(TEXT_SLOTS.filter(({ key }) => !Object.hasOwn(slots, key))).toEqual([]);
  expect(BLOCK_SLOTS.filter(({ key }) => !Object.hasOwn(blocks, key))).toEqual([]);
});

test('default card names are distinct within a language, so that each tells its slot', () => {
  for (const [code, names] of Object.entries(DEFAULT_SLOT_NAMES_BY_LOCALE)) {
    const all = [...names, DEFAULT_CONFIG_NAMES_BY_LOCALE[code as ConsoleLanguage]];
    expect(new Set(all).size, code).toBe(11);
  }
});

import { BLOCK_SLOTS, TEXT_SLOTS } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { EVERY_LANGUAGE } from './everyLanguage';
import { CATALOGUES, type ConsoleLanguage, textsOf } from './languages';

type Entry = [path: string, value: unknown];

/** Every entry with its path; a list counts as one entry. */
function entriesOf(value: unknown, path = ''): Entry[] {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return [[path, value]];
  return Object.entries(value).flatMap(([key, part]) => entriesOf(part, path ? `${path}/${key}` : key));
}

const shapeOf = (value: unknown) => (Array.isArray(value) ? `list of ${value.length}` : typeof value);
const source = await textsOf('zh-TW');

// What the compiler can't see of a language: the lengths of lists, extra entries, and texts left empty.
test.each(Object.keys(CATALOGUES) as ConsoleLanguage[])(
  '%s has the form of the source catalogue',
  async (code) => {
    const catalogue = await textsOf(code);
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

test('ten default card names are distinct within a language, so that each tells its slot', () => {
  for (const [code, { slotNames, configName }] of Object.entries(EVERY_LANGUAGE)) {
    expect(new Set([...slotNames, configName]).size, code).toBe(11);
  }
});

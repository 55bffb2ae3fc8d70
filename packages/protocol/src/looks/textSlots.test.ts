/*
 * Checks the slot tables and the rules for rewording and hiding: lookup by group and key, the
 * variables that a new text must keep, and hidden blocks. The last test holds the default texts of
 * each language against the slot table.
 */
import { expect, test } from 'vitest';
import { LANGUAGE_CODES } from '../room/languages';
import { TEXT_SLOT_DEFAULTS } from './textSlotDefaults';
import {
  blockSlotsOf,
  isBlockVisible,
  missingRequiredVars,
  TEXT_SLOTS,
  textSlotByKey,
  textSlotsOf,
} from './textSlots';

test('slots are found by group, in table order, and by key', () => {
  const groups = ['luckyFans', 'warmup', 'memberBoard'];
  expect(groups.map((group) => textSlotsOf(group).length)).toEqual([11, 13, 0]);
  expect(groups.map((group) => blockSlotsOf(group).length)).toEqual([1, 9, 0]);
  expect(textSlotsOf('luckyFans').at(-1)?.key).toBe('luckyFans.winnerPrefix');
  expect(textSlotByKey('warmup.giftReached')?.group).toBe('warmup');
  expect(textSlotByKey('topLikers.milestoneToast')).toBeUndefined();
});

test.each([
  ['luckyFans.winnerCountValue', 'only {n} today', []],
  ['luckyFans.winnerCountValue', 'a few', ['n']],
  ['luckyFans.winnerCountValue', '{N}', ['n']],
  ['luckyFans.winnerCountValue', '   ', []],
  ['luckyFans.ticketToast', 'thank you', []],
])('%s reworded as "%s" lacks %j', (key, text, missing) => {
  // Names are matched with their case, so "{N}" does not count as "{n}". Blank text lacks nothing,
  // and neither does ticketToast, whose slot may be hidden although it has two variables.
  expect(missingRequiredVars(textSlotByKey(key)!, text)).toEqual(missing);
});

test('hidden blocks, among them the one switch that older rooms had for two banners', () => {
  const shown = (hidden: string[] | undefined, keys: string[]) =>
    keys.filter((key) => isBlockVisible(hidden, key));
  expect(shown(undefined, ['warmup.gift'])).toEqual(['warmup.gift']);
  // Keys are compared whole: hiding warmup.gift leaves warmup.giftName on screen.
  expect(shown(['warmup.gift'], ['warmup.gift', 'warmup.giftName'])).toEqual(['warmup.giftName']);
  const banners = [
    'warmup.commentReached',
    'warmup.likeReached',
    'warmup.giftReached',
    'warmup.followReached',
  ];
  // The old key stands for the comment and like banners only.
  expect(shown(['warmup.reached'], banners)).toEqual(['warmup.giftReached', 'warmup.followReached']);
});

test('every default text names exactly the variables of its slot', () => {
  const wrong = LANGUAGE_CODES.flatMap((lang) =>
    TEXT_SLOTS.filter((slot) => {
      const named = [...TEXT_SLOT_DEFAULTS[lang][slot.key].matchAll(/\{(\w+)\}/g)].map((match) => match[1]);
      // The poll board already shows the votes of each option, so its caption leaves out the total.
      const expected = slot.key === 'poll.header' ? [] : (slot.vars ?? []).map((variable) => variable.name);
      // Sorting ignores word order, which differs between languages, but repeats still count: a
      // text with "{n}" twice gives "n,n" and fails against "n".
      return named.sort().join() !== expected.sort().join();
    }).map((slot) => `${lang} ${slot.key}`),
  );
  // Comparing the list itself makes a failure name the language and slot.
  expect(wrong).toEqual([]);
});

/*
 * Checks the defaults of the six machine games and the helpers around them, using the real text
 * tables and no mocks. The first group builds whole records and looks at language fallback,
 * independence between records, and prize weights. The rest covers the misses of each skin, the
 * diamond prompts and the width of claw machine labels. Exact strings and numbers are expected, so
 * a change of wording or weight has to be made here as well.
 */
import { describe, expect, test } from 'vitest';
import { LANGUAGE_CODES } from '../room/languages';
import { bingoIdleText, emptyBingo } from './bingo';
import { BINGO_IDLE_TEXT_DIAMONDS } from './bingoTexts';
import { clawMachineIdleText, clawMachineMissKindsForSkin, emptyClawMachine } from './clawMachine';
import {
  CLAW_MACHINE_LABEL_MAX_LEN,
  clawMachineLabelEms,
  clawMachineLabelFullWidthChars,
} from './clawMachineLabelFit';
import { CLAW_MACHINE_IDLE_TEXT_DIAMONDS } from './clawMachineTexts';
import {
  defaultFishingMisses,
  defaultFishingMissText,
  emptyFishing,
  fishingMissKindsForSkin,
} from './fishing';
import { emptyGacha } from './gacha';
import { GACHA_IDLE_TEXT_DIAMONDS } from './gachaTexts';
import { defaultPinballPrizes, emptyPinball } from './pinball';
import { PINBALL_IDLE_TEXT_DIAMONDS } from './pinballTexts';
import { emptySlotMachine } from './slotMachine';

describe('default records', () => {
  test('speak their default language, the asked one, or a fallback for an unknown one', () => {
    expect(emptySlotMachine()).toMatchObject({ missText: '再接再厲', idleText: '送 100 鑽轉一次' });
    expect(emptySlotMachine('en')).toMatchObject({
      missText: 'Try Again',
      idleText: 'Send 100 diamonds to spin',
    });
    // The slot machine's prompt exists in zh-TW and English only, so Japanese gets the zh-TW one
    // although its miss text and prizes are translated.
    expect(emptySlotMachine('ja').idleText).toBe('送 100 鑽轉一次');
    expect(emptyFishing('ko').idleText).toBe('送 100 鑽釣一次');
    expect(emptyClawMachine('ja').idleText).toContain('100ダイヤ');
    // Pinball is the one game whose default language is English.
    expect(emptyPinball()).toEqual(emptyPinball('en'));

    // 'constructor' is a name that every plain object inherits, so a lookup without an own-key
    // check would find a function instead of falling back.
    for (const unknown of ['fr', 'constructor']) {
      expect(emptySlotMachine(unknown)).toEqual(emptySlotMachine('zh-TW'));
      expect(emptyFishing(unknown)).toEqual(emptyFishing('zh-TW'));
      expect(emptyClawMachine(unknown)).toEqual(emptyClawMachine('zh-TW'));
      expect(emptyGacha(unknown)).toEqual(emptyGacha('zh-TW'));
      expect(emptyBingo(unknown)).toEqual(emptyBingo('zh-TW'));
      // Only the prize labels of pinball fall back to zh-TW; its other texts are English.
      expect(emptyPinball(unknown)).toEqual({ ...emptyPinball('en'), prizes: defaultPinballPrizes('zh-TW') });
    }
  });

  // Changes one record in place at three depths, then builds a second one. It fails if a builder
  // hands out a shared constant or array instead of a new one.
  test('share nothing, so that a change to one room never shows in the next', () => {
    const used = emptyFishing();
    used.hiddenFish.enabled = true;
    used.history.push({ at: 1, nickname: 'a', diamonds: 100 });
    used.misses.length = 0;
    expect(emptyFishing()).toMatchObject({ hiddenFish: { enabled: false }, history: [] });
    expect(emptyFishing().misses).toHaveLength(17);
  });

  test('carry the prizes of each game', () => {
    // Flattens a prize to "id label weight symbol", so one string pins the label, the odds and the
    // picture together.
    const summary = (prizes: { id: string; label: string; weight: number; symbol: number }[]) =>
      prizes.map((prize) => `${prize.id} ${prize.label} ${prize.weight} ${prize.symbol}`);
    expect(summary(emptySlotMachine().prizes)).toEqual(['p1 唱歌 1 0', 'p2 比心送給你 5 1', 'p3 撒嬌 14 2']);
    // Same labels and weights as the slot machine above, but with fish pictures; 7 is the golden
    // one.
    expect(summary(emptyFishing().prizes)).toEqual(['p1 唱歌 1 7', 'p2 比心送給你 5 4', 'p3 撒嬌 14 1']);
    expect(summary(emptyClawMachine('en').prizes)).toEqual([
      'p1 Mic chat 1 7',
      'p2 You pick 2 5',
      'p3 Befriend 3 4',
      'p4 A secret 4 3',
      'p5 Shoutout 4 2',
      'p6 A song 6 1',
    ]);
    expect(summary(defaultPinballPrizes('en', 'grocery_shop'))).toEqual([
      'p1 Sing 3 0',
      'p2 Finger Heart 6 1',
      'p3 Act Cute 4 2',
      'p4 Fortune Reading 3 3',
      'p5 Blow a Kiss 4 4',
    ]);
    // An unknown board counts as the default 'night_market', which has seven holes and therefore
    // seven weights.
    expect(defaultPinballPrizes('en', 'retired_board').map((prize) => prize.weight)).toEqual([
      2, 5, 3, 2, 4, 1, 3,
    ]);
  });
});

// Covers the split between data and display: the wording and the offered list depend on the skin,
// while the stored list keeps its 17 entries.
test('a skin words and offers its own misses, while the record holds every kind', () => {
  expect(defaultFishingMissText('boot', 'en')).toBe('Just an old boot. Try again!');
  expect(defaultFishingMissText('boot', 'en', 'shrimp_pond')).toBe('Just an old flip-flop. Try again!');
  expect(defaultFishingMissText('noodle_cup', 'en', 'shrimp_pond')).toBe(
    'Just an empty noodle cup. Try again!',
  );
  expect(defaultFishingMisses('en', 'shrimp_pond')).toHaveLength(17);
  expect(fishingMissKindsForSkin('shrimp_pond')).toEqual(['escaped', 'boot', 'can', 'noodle_cup']);
  // 'toString' stands for names that exist on every object without being a skin.
  for (const skin of [undefined, null, 'toString']) {
    expect(fishingMissKindsForSkin(skin)).toEqual(['escaped']);
    expect(clawMachineMissKindsForSkin(skin)).toEqual(['dropped']);
  }
});

test('idle prompts name the threshold once in every language, without digit grouping', () => {
  expect(clawMachineIdleText('en', 250)).toBe('Send 250 diamonds to grab once');
  // A threshold of 1000 has to read "1000", not "1,000".
  expect(bingoIdleText('en', 1000)).toBe('Send 1000 diamonds to draw a ball');
  const tables = [
    CLAW_MACHINE_IDLE_TEXT_DIAMONDS,
    GACHA_IDLE_TEXT_DIAMONDS,
    PINBALL_IDLE_TEXT_DIAMONDS,
    BINGO_IDLE_TEXT_DIAMONDS,
  ];
  // Splitting at the placeholder gives one piece more than there are placeholders, so exactly two
  // pieces mean exactly one {n}.
  const broken = tables
    .flatMap((table) => Object.values(table))
    .filter((text) => text.split('{n}').length !== 2);
  expect(broken).toEqual([]);
});

describe('claw machine labels', () => {
  test('the default labels of every language keep to the cap', () => {
    // Goes through the full record instead of the label table, so the fallback for a language
    // without labels is measured too.
    const labels = LANGUAGE_CODES.flatMap((lang) =>
      emptyClawMachine(lang).prizes.map((prize) => prize.label),
    );
    expect(labels.filter((label) => [...label].length > CLAW_MACHINE_LABEL_MAX_LEN)).toEqual([]);
  });

  // Narrow characters count 0.55 and others 1. '連麥 1 分鐘' has four wide characters and three narrow
  // ones, the two spaces included: 4 + 3 × 0.55 = 5.65. Outer spaces are trimmed first, and the
  // emoji counts once because the label is split by code point, not by UTF-16 unit.
  test.each([
    ['Befriend', 4.4],
    [' 加好友 ', 3],
    ['連麥 1 分鐘', 5.65],
    ['ｱｲ', 1.1],
    ['🎁', 1],
  ])('%s is %d full-width characters wide', (label, ems) => {
    // Sums of 0.55 are not exact in floating point, so equality is checked to ten decimals.
    expect(clawMachineLabelEms(label)).toBeCloseTo(ems, 10);
  });

  // With no skin the narrowest strip counts, 304.14 px. A prize count of -1 is treated as 0, which
  // leaves one column: 304.14 - 4 = 300.14 px, and 300.14 / 11 rounds down to 27.
  test('fewer characters fit the more columns there are', () => {
    const fit = [-1, 1, 2, 3, 4, 5, 6, 7, 8].map((prizes) =>
      clawMachineLabelFullWidthChars(null, prizes, false),
    );
    expect(fit).toEqual([27, 13, 8, 6, 5, 4, 3, 2, 2]);
    // Six prizes, the hidden prize and the extra column make eight: (307.6 - 14) / 8 - 4 = 32.7
    // px, just short of the 33 px that three characters need.
    expect(clawMachineLabelFullWidthChars('boutique_showcase', 6, true)).toBe(2);
  });
});

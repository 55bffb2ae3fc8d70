/*
 * Checks the readers that turn stored score bar settings into usable values, and the rules for
 * which seat layouts a bar style leaves open. Unreadable settings mostly fall back to defaults,
 * whereas an unknown style id passes through. The layout cases depend on both the style and the
 * number of seats, with three seats as the point where "pill" drops out.
 */
import { expect, test } from 'vitest';
import { pkBarColorOf } from './pkBarColors';
import {
  identityDisplayOf,
  normalizePkStyleId,
  PK_SCORE_DISPLAY_DEFAULT,
  pkScoreDisplayOf,
} from './pkDisplay';
import {
  pkArtIdentityLayoutChoices,
  pkArtIdentityLayoutFor,
  pkIdentityLayoutChoices,
  pkOffersArtIdentityLayout,
  pkStyleSupportsIdentityLayout,
} from './pkIdentityLayouts';
import { pkSideJoinOf } from './pkSideJoin';

test('a score display is complete, and holds its optional fields only when they say something', () => {
  const unreadable = {
    showRound: 'yes',
    barMotion: 'spin',
    identityLayout: 'sides',
    pushSkin: null,
    barColors: { seats: ['red'], track: '#FFF' },
  };
  // The strict comparison also fails on a key that is present but undefined, so optional fields
  // must be absent altogether.
  for (const raw of [null, [], unreadable])
    expect(pkScoreDisplayOf(raw)).toStrictEqual(PK_SCORE_DISPLAY_DEFAULT);

  // "gold" is no known skin, but as it is not null the field stays and takes the default skin. Of
  // the eleven seat colours the first eight are kept, which leaves six of the nine black ones.
  const stored = {
    showRound: false,
    identityLayout: 'push',
    pushSkin: 'gold',
    artIdentityLayout: 'pill',
    barColors: { seats: [null, '#AABBCC', ...Array(9).fill('#000000')], name: '#123abc' },
  };
  expect(pkScoreDisplayOf(stored)).toStrictEqual({
    ...PK_SCORE_DISPLAY_DEFAULT,
    showRound: false,
    identityLayout: 'push',
    pushSkin: 'ember_frost',
    artIdentityLayout: 'pill',
    barColors: {
      seats: [null, '#aabbcc', ...Array(6).fill('#000000')],
      track: null,
      score: null,
      name: '#123abc',
      backplate: null,
    },
  });
});

test('only "#" and six hexadecimal digits are a colour', () => {
  // Without the multiline flag, "$" matches only at the very end of the input, so the trailing
  // line break is refused too.
  for (const raw of ['#abc', 'aabbcc', '#aabbccd', ' #aabbcc', '#aabbcc\n', '#aabbcg', 0xaabbcc])
    expect(pkBarColorOf(raw)).toBeNull();
});

test('only a stored false hides a part of the seat', () => {
  // The 0 is falsy but not false, so the name stays visible, as do the parts that are not stored
  // at all.
  expect(identityDisplayOf({ showName: 0, showAvatar: false })).toEqual({
    showName: true,
    showAvatar: false,
    showSticker: true,
    showScore: true,
  });
});

test('join signs need a side and a number, and show the number where the label is blank', () => {
  // The zero, the fraction, the entry without a side and the null are dropped. A label of spaces
  // gives way to the number, while " go " keeps its spaces.
  const numbers = [
    { side: 'A', number: 3 },
    { side: 'B', number: 0 },
    { side: 'C', number: 2.5 },
    { number: 4 },
    null,
    { side: 'D', number: 5, label: '   ' },
    { side: 'E', number: 6, label: ' go ' },
  ];
  expect(pkSideJoinOf({ mode: 'number', numbers })).toEqual({
    mode: 'number',
    numbers: [
      { side: 'A', number: 3, label: '3' },
      { side: 'D', number: 5, label: '5' },
      { side: 'E', number: 6, label: ' go ' },
    ],
  });
  // Outside "number" mode the list comes back empty even when valid entries are stored, and an
  // unknown mode reads as "sticker".
  for (const mode of ['sticker', 'vote'])
    expect(pkSideJoinOf({ mode, numbers })).toEqual({ mode: 'sticker', numbers: [] });
});

// "cyber_mecha" is fixed for two seats only, so a third seat frees it; "fever_prism" is in both
// fixed lists. "copper_soft" loses "pill" even with two seats, because it is drawn with the
// composition for many.
test.each([
  { style: undefined, seats: 2, choices: 'below kiv pill', free: true, art: false },
  { style: 'classic', seats: 3, choices: 'below kiv', free: true, art: false },
  { style: 'copper_soft', seats: 2, choices: 'below kiv', free: true, art: false },
  { style: 'cyber_mecha', seats: 2, choices: 'below kiv pill', free: false, art: false },
  { style: 'cyber_mecha', seats: 3, choices: 'below kiv', free: true, art: false },
  { style: 'fever_prism', seats: 3, choices: 'below kiv', free: false, art: false },
  { style: 'dawn_pearl', seats: 2, choices: 'below kiv pill', free: false, art: true },
])('layouts that $style leaves open with $seats seats', ({ style, seats, choices, free, art }) => {
  expect(pkIdentityLayoutChoices(seats, style).join(' ')).toBe(choices);
  expect(pkStyleSupportsIdentityLayout(style, seats)).toBe(free);
  expect(pkOffersArtIdentityLayout(style, false)).toBe(art);
  // The push board offers the art layouts whatever the bar style is.
  expect(pkOffersArtIdentityLayout(style, true)).toBe(true);
});

test('the art layout "pill" needs two seats', () => {
  expect(pkArtIdentityLayoutChoices(2)).toContain('pill');
  expect(pkArtIdentityLayoutChoices(3)).toEqual(['sides', 'below', 'kiv']);
  // With three seats a stored "pill" is drawn as "below", not as the default "sides" that an
  // unreadable value gets.
  expect([pkArtIdentityLayoutFor('pill', 2), pkArtIdentityLayoutFor('pill', 3)]).toEqual(['pill', 'below']);
});

test('a bar style that no longer exists becomes the plain one; unknown ones pass', () => {
  expect(['velvet_noir', 'glowing_vs', 'later_style'].map(normalizePkStyleId)).toEqual([
    'classic',
    'glowing_vs',
    'later_style',
  ]);
});

/*
 * Checks that stored gauntlet settings of unknown shape become complete displays, and that titles
 * are compared with each language's defaults filled in.
 */
import { expect, test } from 'vitest';
import {
  GAUNTLET_BOARD_DISPLAY_DEFAULT,
  gauntletBoardDisplayOf,
  gauntletIdentityDisplayOf,
  gauntletTitlesCollide,
} from './gauntletBoard';

test('the board display keeps what it can read, titles as they were typed', () => {
  // Strict equality also rejects a `barColors` key set to undefined, so an empty colour record
  // must add no key.
  expect(gauntletBoardDisplayOf({ challengerTitle: 7, identityLayout: 'push', barColors: {} })).toStrictEqual(
    GAUNTLET_BOARD_DISPLAY_DEFAULT,
  );
  const stored = {
    showLeaderGlow: true,
    defenderTitle: ' a title that is too long ',
    barMotion: 'aura_rail',
  };
  expect(gauntletBoardDisplayOf(stored)).toStrictEqual({ ...GAUNTLET_BOARD_DISPLAY_DEFAULT, ...stored });
});

test('the older display mode counts only where the seats have no setting of their own', () => {
  const everything = { showName: true, showAvatar: true, showSticker: true, showScore: true };
  const stickersOnly = { ...everything, showName: false, showAvatar: false };
  expect(gauntletIdentityDisplayOf(null)).toEqual(everything);
  expect(gauntletIdentityDisplayOf({ displayMode: 'gift', identityDisplay: null })).toEqual(stickersOnly);
  // A stored setting replaces the older mode whole: `showAvatar` stays true although 'gift' alone
  // would hide it.
  expect(gauntletIdentityDisplayOf({ displayMode: 'gift', identityDisplay: { showName: false } })).toEqual({
    ...everything,
    showName: false,
  });
});

// Blanks are judged after trimming: ' ' becomes the English default 'Challenger' and so collides
// with the typed one.
test.each([
  ['', '', false],
  ['Champion', 'champion ', true],
  ['', 'DEFENDER', true],
  ['', 'Challenger', false],
  ['Challenger', ' ', true],
  ['擂主', '', false],
])('titles "%s" and "%s" read alike in some language: %s', (defender, challenger, collide) => {
  expect(gauntletTitlesCollide(defender, challenger)).toBe(collide);
});

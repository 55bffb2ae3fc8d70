import { expect, test } from 'vitest';
import { emptyPresetsFile, gamePin, withSlot } from '../../cards/cardFile';
import type { LiveCard } from '../../cards/liveCard';
import { cardContentSig } from '../../cards/seenCard';
import type { PinnedRef } from '../../store/consoleState';
import { type FocusSituation, homeStageWidget, homeViewOf, maintainedFocus } from './homeView';
import { chipLabels } from './pins/pinLabel';

const DUEL = 'pk_duel_giftbind';
const tool = (toolId: string): PinnedRef => ({ kind: 'interact', toolId });

/** Card n holds the nth game; all cards are pinned, then the tools. */
function fileWith(games: (string | null)[], tools: string[] = []) {
  const base = emptyPresetsFile();
  const cards = games.reduce(
    (file, gameId, index) =>
      withSlot(file, { ...base.presets[index]!, savedAt: 1, gameId, cmds: [], local: null }),
    base,
  );
  return { ...cards, pinnedOrder: [...games.map((_, index) => gamePin(index + 1)), ...tools.map(tool)] };
}

const onAir = (slotId: number): LiveCard => ({ slotId, knownBy: 'press' });

const situation = (fields: Partial<FocusSituation> = {}): FocusSituation => ({
  file: fileWith([DUEL, 'cheer_grid', DUEL], ['wheel', 'vipEntrance', 'showFx']),
  homeFocus: null,
  homeFocusAuto: !fields.homeFocus,
  live: null,
  record: null,
  isLivePinRefused: false,
  airingSlotId: null,
  viewedSlotId: null,
  isRoomKnown: true,
  activeGame: DUEL,
  pendingGame: null,
  showsPinnedCard: true,
  round: 'idle',
  isLocked: false,
  ...fields,
});

test.each<[string, Partial<FocusSituation>, PinnedRef | null]>([
  ['the card on air', { live: onAir(2) }, gamePin(2)],
  ['nothing while viewers see a pinned game that nobody here has put on air', {}, null],
  ['the first pin in a fresh room', { showsPinnedCard: false }, gamePin(1)],
  [
    'the first pin when no card holds the game',
    { activeGame: 'solo_spotlight', showsPinnedCard: false },
    gamePin(1),
  ],
  [
    'nothing while a round runs that nobody here began',
    { activeGame: 'solo_spotlight', showsPinnedCard: false, round: 'running' },
    null,
  ],
  [
    'nothing while the result shows of a game without a pin, for its next round begins there',
    {
      activeGame: 'arena_gauntlet',
      showsPinnedCard: false,
      round: 'ended',
      homeFocus: tool('wheel'),
      homeFocusAuto: true,
    },
    null,
  ],
  [
    'the first pin after a round that somebody else has played with a game of the streamer',
    { showsPinnedCard: false, round: 'ended' },
    gamePin(1),
  ],
  [
    'the result of that round once the streamer has gone back to it',
    { showsPinnedCard: false, round: 'ended', homeFocusAuto: false },
    null,
  ],
  ['nothing while the round of a card runs that was unpinned', { live: onAir(4), round: 'running' }, null],
  ['what the streamer has chosen', { live: onAir(2), homeFocus: tool('wheel') }, tool('wheel')],
  [
    'the card on air, after the page itself had chosen another',
    { live: onAir(2), homeFocus: gamePin(1), homeFocusAuto: true },
    gamePin(2),
  ],
  ['another pin when the chosen one is gone', { live: onAir(2), homeFocus: tool('dice') }, gamePin(2)],
  ['no pin that is not shown', { live: onAir(2), homeFocus: tool('showFx') }, gamePin(2)],
])('the page is about %s', (_, fields, focus) => {
  expect(maintainedFocus(situation(fields))).toEqual(focus);
});

const AS_ON_AIR = { room: '', slotId: 2, sig: cardContentSig({ cmds: [], local: null }) };

const seen = (fields: Partial<FocusSituation>) => {
  const { viewed, drifted, workbenchGameId, focusOnlySlotId, showsLineup } = homeViewOf(situation(fields));
  return [viewed?.id, drifted?.id, workbenchGameId, focusOnlySlotId, showsLineup];
};

test('before the first card of a room is there, or the one on air is back, nothing stands in for it', () => {
  const isToCome = (fields: Partial<FocusSituation>) =>
    homeViewOf(situation({ homeFocus: gamePin(2), airingSlotId: 2, ...fields })).isToCome;
  expect([
    isToCome({ live: null }),
    isToCome({ live: onAir(2) }),
    isToCome({ live: onAir(1) }),
    isToCome({ live: null, airingSlotId: null }),
  ]).toEqual([true, true, false, false]);
});

test('the next round is that of a card on its way once its controls are there', () => {
  const arriving = (activeGame: string, live = 1) =>
    homeViewOf(situation({ live: onAir(live), homeFocus: gamePin(2), airingSlotId: 2, activeGame })).arriving
      ?.id;
  expect([arriving(DUEL), arriving('cheer_grid'), arriving('cheer_grid', 2)]).toEqual([
    undefined,
    2,
    undefined,
  ]);
});

test.each<[string, Partial<FocusSituation>, unknown[]]>([
  ['on air', { live: onAir(1), homeFocus: gamePin(1) }, [undefined, undefined, DUEL, 1, true]],
  ['not on air', { live: onAir(1), homeFocus: gamePin(2) }, [2, undefined, 'cheer_grid', 1, false]],
  [
    'on air, and pressed again after another one by mistake',
    { live: onAir(2), homeFocus: gamePin(2), airingSlotId: 2 },
    [undefined, undefined, 'cheer_grid', null, false],
  ],
  // Its controls come up at once, without a preview before them.
  [
    'on its way',
    { live: onAir(1), homeFocus: gamePin(2), airingSlotId: 2 },
    [undefined, undefined, DUEL, null, true],
  ],
  [
    'on its way after it was looked at',
    { live: onAir(1), homeFocus: gamePin(2), airingSlotId: 2, viewedSlotId: 2 },
    [2, undefined, 'cheer_grid', null, false],
  ],
  [
    'on air before a restart',
    { live: { slotId: 3, knownBy: 'memory' } },
    [undefined, undefined, DUEL, 3, true],
  ],
  [
    'on air with another game than viewers see',
    { live: onAir(2), homeFocus: gamePin(2) },
    [undefined, 2, DUEL, null, true],
  ],
  [
    'as it went on air, while viewers see the game of another console',
    {
      live: onAir(2),
      homeFocus: gamePin(2),
      record: AS_ON_AIR,
    },
    [undefined, undefined, DUEL, null, true],
  ],
  [
    'about to change over',
    { live: onAir(2), homeFocus: gamePin(2), pendingGame: 'cheer_grid' },
    [undefined, undefined, 'cheer_grid', null, false],
  ],
  [
    'not known to be on air or not',
    { homeFocus: gamePin(2), isRoomKnown: false },
    [undefined, undefined, 'cheer_grid', null, false],
  ],
  [
    'of a game that is gone',
    { file: fileWith(['raffle_round']), homeFocus: gamePin(1) },
    [undefined, undefined, 'raffle_round', null, false],
  ],
])('a card that is %s', (_, fields, expected) => {
  expect(seen(fields)).toEqual(expected);
});

test.each<[string, Partial<FocusSituation>, boolean]>([
  ['its pin leads there', {}, false],
  ['its pin is refused', { isLivePinRefused: true }, true],
  [
    'its pin leads there during the round',
    { isLivePinRefused: true, isLocked: true, round: 'running' },
    false,
  ],
  ['it has no pin, but a result', { live: null, round: 'ended' }, true],
])('a tool hides the game on air: %s', (_, fields, needsWayBack) => {
  const view = homeViewOf(situation({ live: onAir(2), homeFocus: tool('wheel'), ...fields }));
  expect(view.needsWayBack).toBe(needsWayBack);
});

test.each<[Partial<FocusSituation>, string | null]>([
  [{ file: fileWith([], ['showFx']) }, null],
  [{ homeFocus: tool('wheel') }, 'wheel'],
  [{ homeFocus: gamePin(2) }, 'grid'],
  [{ activeGame: 'pk_duel_4' }, 'pk'],
])('the stage shows what the page is about: %o', (fields, widget) => {
  expect(homeStageWidget(homeViewOf(situation(fields)))).toBe(widget);
});

test('cards without a name are called after their game if it still has one, and told apart', () => {
  const file = fileWith([DUEL, 'cheer_grid', DUEL, 'raffle_round']);
  const named = withSlot(file, { ...file.presets[1]!, name: 'Friday', nameAuto: false });
  expect(chipLabels([...named.pinnedOrder, tool('dice')], named)).toEqual([
    'PK Duel · 1',
    'Friday',
    'PK Duel · 3',
    'Game 4',
    'Dice',
  ]);
});

/*
 * Checks what viewers would see by driving a test room with commands, gifts and elapsed time, then
 * comparing the data derived from its state; no page elements are involved. A table covers single
 * widgets through `drawingOf`, and the tests after it follow songs and battles over several steps.
 * Order matters throughout: gifts count for the round that is open when they arrive, and results
 * are read only after time has been passed on. Expectations mostly use `toMatchObject`, so fields
 * left out are not checked.
 */
import { expect, test } from 'vitest';
import { ann, bob, testRoom } from '../../room/testRoom';
import { battleOf, givenIn } from './battle';
import type { View } from './drawing';
import { giftMoment, momentOf } from './rehearsals';
import { drawingOf } from './widgets';

/**
 * A view with nothing chosen, in English and at time 0; tests override just what they are about.
 */
const view = (widget: string, more: Partial<View> = {}): View => ({
  widget,
  lang: 'en',
  query: new URLSearchParams(),
  now: 0,
  chosen: {},
  idle: new Set(),
  ...more,
});

/** The widget, what is set up and how much time passes meanwhile, and what is shown. */
// biome-ignore format: one case, one line
const SHOWN: [string, (object | number)[], object, Partial<View>?][] = [
  ['poll', [{ cmd: 'poll.open', question: 'Why?', options: [{ id: 'a', label: 'x' }], durationSec: 65 }], { title: 'Why?', clock: '01:05', rows: [{ label: 'A x', value: '0 · 0 %' }] }],
  ['warmup', [{ cmd: 'warmup.configure', track: 'like', targetCount: 20 }], { title: 'Warm-up', rows: [{ value: '5 / 20', share: 0.25 }] }, { chosen: { track: 'like' } }],
  ['topLikers', [{ cmd: 'topLikers.configure', title: 'Hearts', rangeFrom: 2 }], { title: 'Hearts', rows: [{ label: '🥈 Bob', value: 2 }] }],
  ['memberBoard', [{ cmd: 'memberBoard.setMembers', members: [{ memberId: 'm', name: 'Mia' }] }, { cmd: 'memberBoard.setEliminationLine', enabled: true }], { title: 'Member Board', rows: [expect.not.objectContaining({ share: 1 })] }],
  ['profileBorder', [{ cmd: 'profileBorder.configureSlot', slotId: 's', handle: 'mia' }, 1000], { rows: [{ label: '', picture: expect.any(String) }] }],
  ['wheel', [{ cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['x'] }, { cmd: 'drawTool.setRimStyle', rimStyle: 'neon' }], { figure: { rim: 'rim/neon', sectors: [{ label: 'x' }] } }],
  ['wheel', [{ cmd: 'drawTool.addSet', tool: 'wheel', name: 'B' }, { cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['x'] }, { cmd: 'drawTool.spin', tool: 'wheel' }, 6000, { cmd: 'drawTool.switchSet', tool: 'wheel', index: 0 }], { result: undefined }],
  ['grid', [{ cmd: 'grid.setSlots', slots: [{ slotId: 's', name: 'Mia', giftId: '1001' }] }, { cmd: 'grid.setSlotFlip', slotId: 's', flipped: true }], { rows: [{ label: 'Mia\nRose', isMirrored: true }] }],
  ['grid', [{ cmd: 'grid.setSlots', slots: [{ slotId: 's', name: 'Mia' }] }, { cmd: 'grid.configure', showScore: false }, { cmd: 'grid.start', durationMs: 5000 }], { rows: [{ value: '' }] }],
  ['grid', [{ cmd: 'grid.setSlots', slots: [{ slotId: 's', name: 'Mia' }] }, { cmd: 'grid.configure', showScore: false }, { cmd: 'grid.start', durationMs: 5000 }, { cmd: 'grid.end' }], { rows: [{ value: 0 }] }],
  ['monopoly', [{ cmd: 'monopoly.setSeats', sides: ['A', 'B'], names: { A: 'Mia', B: 'Leo' } }, { cmd: 'monopoly.start' }, { cmd: 'monopoly.finish' }], { title: '🏁', rows: [{}, {}, {}, { label: '💎 —' }, { label: 'Mia', value: '😇' }, {}] }],
  ['gacha', [], { rows: [{ label: 'Edited' }] }, { draft: { kind: 'gacha', draft: { prizes: [{ id: 'p', label: 'Edited', weight: 1, symbol: 0 }] } } }],
  ['luckyFans', [{ cmd: 'luckyFans.setEntries', entries: ['Mia', 'Leo'] }, { cmd: 'luckyFans.draw' }, { cmd: 'luckyFans.reveal' }, { cmd: 'luckyFans.configure', timed: true }, { cmd: 'luckyFans.start' }], { rows: [{ label: 'Mia' }, { label: 'Leo' }] }],
  ['timer', [{ cmd: 'timer.setItems', items: [{ id: 4, name: 'Four', type: 'countdown', config: { durationMs: 3_723_000 } }] }], { title: 'Four', time: '1:02:03' }],
  ['divination', [{ cmd: 'divination.draw', score: 88, viewer: {}, host: {} }], { title: 'Ready when you are' }, { idle: new Set(['divination']) }],
  ['divination', [{ cmd: 'divination.draw', score: 88, viewer: {}, host: {} }, 7, { cmd: 'divination.again' }], { result: '♥ 88 %', decidedAt: 1_700_000_000_007 }],
];

// Every row gets a fresh room, so rows can't influence each other. In the list of steps an object
// is a command and a number is a span of milliseconds to let pass.
test.each(SHOWN)('%s shows what is set', (widget, commands, expected, more) => {
  const { room, clock, pass } = testRoom({ lang: 'en' });
  for (const step of commands) {
    // A refused command fails right here, so a mistake in the set-up isn't mistaken for a wrong
    // drawing.
    if (typeof step === 'number') pass(step);
    else expect(room.carryOut(step as { cmd: string })).toEqual({ ok: true });
  }
  // Runs after the set-up of every row, whatever its widget. The two likes from Bob and three from
  // Ann make the 5 of "5 / 20" with share 0.25, and put Bob second with 2 on the likers board that
  // starts at rank 2.
  room.carryOut({ cmd: 'warmup.start', track: 'like' });
  room.experience({ kind: 'like', viewer: bob, count: 2 });
  room.experience({ kind: 'like', viewer: ann, count: 3 });
  // `now` comes from the room's clock after all steps, so a poll of 65 seconds with no time passed
  // still reads "01:05". `more` is spread last and can replace any of it.
  expect(drawingOf(room.state, view(widget, { now: clock.now, ...more }))).toMatchObject(expected);
});

test('viewers see who has won a song until the first song is named', () => {
  const { room, give } = testRoom();
  // A function rather than a value, so that each expectation reads the state as it is after the
  // latest command.
  const rows = () => drawingOf(room.state, view('song'))?.rows;
  room.carryOut({ cmd: 'game.load', game: 'ride_song_request' });
  room.carryOut({ cmd: 'song.round.open', thresholdDiamonds: 1, winnerCount: 1, selection: 'lottery' });
  // Given without a viewer, the gift comes from Ann, as the expected row shows. She is the only
  // entrant, so even a lottery has one possible winner.
  give('1001');
  room.carryOut({ cmd: 'song.round.close' });
  expect(rows()).toMatchObject([{ label: 'Ann', value: 1 }]);
  room.carryOut({ cmd: 'song.round.settle' });
  // `toEqual` makes sure that the value of the entry is gone once the row names a winner.
  expect(rows()).toEqual([{ label: '🎉 Ann' }]);
  room.carryOut({ cmd: 'song.add', title: 'Waltz', requestedBy: 'Ann' });
  expect(rows()).toEqual([{ label: 'Waltz', value: 'Ann' }]);
});

test('where certain gifts sign viewers up, whoever sends most of them leads', () => {
  const { room, give } = testRoom();
  room.carryOut({ cmd: 'game.load', game: 'ride_song_request' });
  const triggerGifts = [{ id: '1001', name: 'Rose' }];
  room.carryOut({ cmd: 'song.round.open', winnerCount: 1, triggerMode: 'gift', triggerGifts });
  // This gift is not among the trigger gifts: Ann is still listed, but with 0, and Bob's two roses
  // put him ahead although he came later.
  give('1015');
  give('1001', 2, bob);
  expect(drawingOf(room.state, view('song'))?.rows).toMatchObject([
    { label: 'Bob', value: 2, share: 1 },
    { label: 'Ann', value: 0 },
  ]);
});

test('who has given most stands with the right host, also after a break of the line and the next line-up', () => {
  const { room, clock, give, pass } = testRoom();
  const fighter = (name: string, giftId: string) => ({ memberId: name, name, giftId });
  const shown = () => {
    // The gift ledger is kept by the journal and not by the room state, so it is joined to the
    // state before `givenIn` reads it.
    const snapshot = { ...room.state, consoleGiftLedger: room.journal.ledger() };
    return battleOf(room.state, clock.now, givenIn(snapshot));
  };
  room.carryOut({ cmd: 'game.load', game: 'arena_gauntlet' });
  room.carryOut({ cmd: 'gauntlet.setQueue', members: [fighter('Mia', '1001'), fighter('Ray', '1004')] });
  // Bob's 99 come before the start and must not count for the round. The millisecond after them
  // keeps gift and start from sharing one moment.
  give('1001', 99, bob);
  pass(1);
  room.carryOut({ cmd: 'gauntlet.start', durationMs: 60_000 });
  // Within the round Ann gives 2 of Mia's gift and Bob 9 of Ray's, so each side has its own best
  // giver. Had the earlier 99 counted, Bob would stand with Mia too.
  give('1001', 2);
  give('1004', 9, bob);
  expect(shown().sides).toMatchObject([{ giver: 'Ann' }, { giver: 'Bob' }]);
  pass(60_000);
  pass(10_000);
  // Ray has moved to the first place by now. Empty givers on both sides show that neither name
  // stayed behind at its old position.
  expect(shown()).toMatchObject({
    winner: 'Ray',
    sides: [
      { name: 'Ray', giver: '' },
      { name: 'Mia', giver: '' },
    ],
  });
  room.carryOut({ cmd: 'gauntlet.setQueue', members: [fighter('Zoe', '1006'), fighter('Ray', '1004')] });
  // Mia has left the line-up and Zoe stands first, yet the winner is still Ray: the crown does not
  // follow a position.
  expect(shown()).toMatchObject({ winner: 'Ray', sides: [{ name: 'Zoe' }, {}] });
});

test('the crown stays with who has won, whoever takes the place for the next round', () => {
  const { room, clock, give, pass } = testRoom();
  // The order of these entries decides who stands where: Mia takes the first side, and Zoe, the
  // third, is at first left out of the battle.
  for (const id of ['Mia', 'Ray', 'Zoe']) {
    room.carryOut({ cmd: 'hostLibrary.upsert', id, handle: id, nickname: id });
  }
  room.carryOut({ cmd: 'pk.start', durationMs: 1_000 });
  give('1001', 5);
  // The first step uses up the whole duration and the second lets ten more seconds go by before
  // the result is read.
  pass(1_000);
  pass(10_000);
  const shown = () => battleOf(room.state, clock.now);
  expect(shown()).toMatchObject({ winner: 'Mia', sides: [{ name: 'Mia', score: '5', isLeading: true }, {}] });
  room.carryOut({ cmd: 'hostLibrary.swap', firstId: 'Mia', secondId: 'Zoe' });
  // Zoe now stands where Mia won. She must inherit neither the 5 points nor the lead, while the
  // winner keeps Mia's name.
  expect(shown()).toMatchObject({ winner: 'Mia', sides: [{ name: 'Zoe', score: '', isLeading: false }, {}] });
});

test.each(['pk_duel_3', 'arena_gauntlet'])('of three sides in %s, each has one colour everywhere', (game) => {
  const { room, clock } = testRoom();
  room.carryOut({ cmd: 'game.load', game });
  room.carryOut({ cmd: 'gauntlet.configure', playerCount: 3 });
  const { sides } = battleOf(room.state, clock.now);
  expect(sides).toHaveLength(3);
  // Compares the colours in the room state with those of the battle, side by side in order, so a
  // swap of two colours would fail as well.
  expect(room.state.pk.scores.map(({ color }) => color)).toEqual(sides.map(({ colour }) => colour));
});

test('the battle shows scores, hosts and gifts as its settings allow', () => {
  const { room, clock, give } = testRoom();
  room.carryOut({ cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } });
  room.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  give('1001', 3);
  give('1004', 1);
  const shown = battleOf(room.state, clock.now);
  // Three of the first gift make 3 points and one of the second makes 5, so side A holds 3 of 8
  // and side B leads.
  expect(shown).toMatchObject({
    clock: '01:00',
    round: 'R1',
    sides: [{ share: 3 / 8 }, { score: '5', isLeading: true }],
  });
  expect(shown.sides[0]?.sticker).toMatch(/^data:image/);
  room.carryOut({ cmd: 'votes.configure', join: { sideJoin: 'number', keywords: { B: 'go, run' } } });
  // Once viewers join by number or keyword, a sign replaces the sticker: the first side shows its
  // number, and B the first word of "go, run".
  expect(battleOf(room.state, clock.now).sides).toMatchObject([{ sign: '1', sticker: null }, { sign: 'go' }]);
  room.carryOut({ cmd: 'pk.setScoreDisplay', scoreDisplay: { hideCountdown: true, showLeaderGlow: false } });
  room.carryOut({ cmd: 'pk.setIdentityDisplay', identityDisplay: { showName: false, showScore: false } });
  // B still has more points; with the glow switched off it is merely no longer marked as leading.
  expect(battleOf(room.state, clock.now)).toMatchObject({
    clock: '',
    sides: [{}, { name: '', score: '', isLeading: false }],
  });
});

test('a side that falls far behind is covered; big gifts and the best giver are celebrated', () => {
  const { room, clock, give, pass } = testRoom();
  room.carryOut({ cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } });
  room.carryOut({ cmd: 'fx.configure', laggingScene: { enabled: true, minTotalPoints: 10 } });
  room.carryOut({ cmd: 'pk.setEffectsEnabled', mvpEffectEnabled: true });
  room.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  const scenes = () => battleOf(room.state, clock.now).sides.map(({ scene }) => scene);
  give('1001', 9);
  // Nine points in total stay below the minimum of 10, so nothing is covered even though one side
  // has none.
  expect(scenes()).toEqual([undefined, undefined]);
  give('1004', 4);
  // Four gifts of 5 points bring B to 20 against 9. The total is now 29, and the cover falls on A,
  // the side behind.
  expect(scenes()).toEqual(['freeze_block1', undefined]);
  // The two values sit on either side of the threshold: 99 diamonds bring no effect, 100 do.
  expect([99, 100].map((diamonds) => giftMoment(room.state, diamonds))).toEqual([
    undefined,
    'pkEffect:lightning',
  ]);
  // Kept from before the end, because `momentOf` finds the celebration by comparing two states.
  const before = room.state;
  pass(60_000);
  pass(10_000);
  expect(momentOf('pkstage', before, room.state)).toBe('pkMvp:sticker:medium:4');
  // The same state on both sides holds no change, so a finished round is not celebrated again.
  expect(momentOf('pkstage', room.state, room.state)).toBeUndefined();
});

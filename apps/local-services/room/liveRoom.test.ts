/*
 * Plays whole shows through a live room and checks what viewers, the score boards and the written
 * records get from them. A test builds its own room with testRoom, sends it commands through
 * carryOut, lets viewers act through give or experience, and moves time with pass, so that rounds
 * end without real waiting. Results are read from room.state, from the journal, from the READS
 * queries or from the patches that a watcher receives. Order matters throughout: a gift counts for
 * whatever is bound, running or on stage when it arrives, and time limits are checked one
 * millisecond before and exactly at their end.
 */
import { isConsoleGiftLedger, mergePatch, type RoomState, type RoomStatePatch } from '@kelvo/protocol';
import { expect, test, vi } from 'vitest';
import { seeded } from './chance';
import { READS } from './reads';
import { nextEvent } from './shows/audience';
import { ann, bob, testRoom } from './testRoom';
import type { ViewerEvent } from './viewers';

/**
 * The expected numbers rest on the prices of these gifts: a ROSE counts 1 diamond, a LOLLIPOP 5
 * and a BALLOON 500. The balloon is often left unbound, to stand for a gift that belongs to no
 * side.
 */
const ROSE = '1001';
const LOLLIPOP = '1004';
const BALLOON = '1015';

test('a round counts the gifts of its sides, settles by itself and is written down', () => {
  const { room, pass, give, clock } = testRoom();
  room.carryOut({ cmd: 'attribution.giftReplace', bindings: { [ROSE]: 'A', [LOLLIPOP]: 'B' } });
  // Given before the round starts, so these 50 must stay out of the scores and turn up in the
  // statistics under outside_round.
  give(ROSE, 50);
  room.carryOut({ cmd: 'pk.start', durationMs: 10_000 });
  // Holds from the next round on.
  room.carryOut({ cmd: 'scoring.setSettlementGrace', settlementGraceMs: 5000 });
  // This id is not among the bindings, yet its three pieces count for A at one diamond each, as
  // roses would.
  give('2001', 3);
  give(LOLLIPOP, 2, bob);
  give(BALLOON);
  // toMatchObject compares the listed fields but also the length of an array, so this proves that
  // there are exactly two sides. B has 2 × 5 = 10, and the unbound balloon adds to neither.
  expect(room.state.pk.scores).toMatchObject([{ score: 3 }, { score: 10 }]);
  expect(room.state.hostRankGaps).toEqual([{ key: 'A', gap: 7 }]);

  // No time has passed since the start, so the full 10 seconds are left. The minute spent paused
  // must not use them up: after resuming, 9,999 ms still run and one more ends the round.
  room.carryOut({ cmd: 'pk.pause' });
  pass(60_000);
  room.carryOut({ cmd: 'pk.resume' });
  pass(9_999);
  expect(room.state.pk.phase).toBe('running');
  pass(1);
  expect(room.state.pk.phase).toBe('settling');
  // The grace of this round is still 10 seconds, although 5 were set while it ran. The rose given
  // one millisecond before its end counts, which lifts A from 3 to 4.
  pass(9_999);
  give(ROSE);
  pass(1);
  expect(room.state.pk).toMatchObject({
    phase: 'ended',
    winner: 'B',
    result: { scores: [{ score: 4 }, { score: 10 }] },
  });
  expect(room.state.pk.records).toMatchObject([{ wins: 0 }, { wins: 1, streak: 1 }]);

  const query = new URLSearchParams();
  // If there were no reader of this name, the optional call would give undefined and the match
  // would fail. The 57 pieces are 50 + 3 + 2 + 1 + 1, and the 500 unassigned diamonds are part of
  // the total.
  expect(READS.stats?.(room, query, clock.now)).toMatchObject({
    overview: {
      totals: { diamonds: 50 + 3 + 10 + 500 + 1, donorCount: 2, giftPieces: 57 },
      unassignedDiamonds: 500,
    },
    rounds: [
      { judge: 'outside_round', sides: [{ diamonds: 50 }] },
      {
        segmentId: 'pk_duel_giftbind',
        winner: 'B',
        voided: false,
        sides: [{ diamonds: 4 }, { diamonds: 10 }],
      },
    ],
  });

  // The journal keeps rounds oldest first, so index 0 is the round just finished. The
  // board-history reader below lists the newest first.
  const board = room.journal.rounds[0]?.id;
  expect(room.carryOut({ cmd: 'boardHistory.load', id: board })).toEqual({ ok: true });
  expect(room.state).toMatchObject({
    boardHistoryPendingId: board,
    pk: { phase: 'paused', scores: [{ score: 4 }, { score: 10 }] },
  });
  // After resuming, the loaded round goes on from its old scores: ten roses take A from 4 to 14.
  // The reset then writes a second, voided entry that points back to the first through fromId,
  // while the first one notes that it was loaded.
  room.carryOut({ cmd: 'boardHistory.resume' });
  give(ROSE, 10);
  room.carryOut({ cmd: 'pk.reset' });
  expect(READS['board-history']?.(room, query, clock.now)).toMatchObject({
    room: 'demo',
    entries: [
      { fromId: board, voided: true, sides: [{ score: 14 }, { score: 10 }] },
      { id: board, loads: [expect.anything()], restore: 'progress' },
    ],
  });
});

// Four different ways to leave a loaded board. Whichever comes first has to clear the pending id,
// or the room would go on waiting for a choice that has been made already.
test.each([
  { cmd: 'boardHistory.resume' },
  { cmd: 'pk.resume' },
  { cmd: 'pk.reset' },
  { cmd: 'game.load', game: 'ride_song_request' },
])('a loaded board waits to be continued until $cmd', (command) => {
  const { room } = testRoom();
  room.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  // A reset is enough to get a board into the journal; the round need not run to its end.
  room.carryOut({ cmd: 'pk.reset' });
  const board = room.journal.rounds[0]?.id;
  room.carryOut({ cmd: 'boardHistory.load', id: board });
  // Makes sure that the load did set the id, since the null check at the end would otherwise pass
  // without proving anything.
  expect(room.state.boardHistoryPendingId).toBe(board);
  expect(room.carryOut(command)).toEqual({ ok: true });
  expect(room.state.boardHistoryPendingId).toBeNull();
});

test('a power-up helps the team whose gift its sender has given before, and goes when its time is up', () => {
  const { room, pass, give } = testRoom();
  room.carryOut({ cmd: 'attribution.giftReplace', bindings: { [ROSE]: 'A', [LOLLIPOP]: 'B' } });
  // The balloon triggers the boost and is bound to no side, so the team has to come from what the
  // sender gave earlier.
  const boost = { enabled: true, giftIds: [BALLOON], durationMs: 10_000 };
  room.carryOut({ cmd: 'pk.configurePowerups', config: { items: { boost } } });
  room.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  // Ann has not yet given a gift of either team, so there is nobody to help and no boost starts.
  give(BALLOON);
  expect(room.state.pk.powerups.active).toEqual([]);
  give(LOLLIPOP);
  // Her lollipop has tied her to B by now. The first lollipop counted 5, the one under the boost
  // counts double, and the balloon itself adds nothing to the score: 5 + 10 = 15.
  give(BALLOON);
  give(LOLLIPOP);
  expect(room.state.pk.scores).toMatchObject([{ score: 0 }, { score: 5 + 10 }]);

  // The boost stands still with the round: 4,000 ms before the pause and 5,999 after it make 9,999
  // of its 10,000, so it is still active until one more millisecond passes.
  pass(4_000);
  room.carryOut({ cmd: 'pk.pause' });
  pass(30_000);
  room.carryOut({ cmd: 'pk.resume' });
  pass(5_999);
  expect(room.state.pk.powerups.active).toMatchObject([{ kind: 'boost', side: 'B' }]);
  pass(1);
  expect(room.state.pk.powerups.active).toEqual([]);
});

test('a finished round has all its diamonds, each where the gift feed has it', () => {
  const { room, give, clock } = testRoom();
  room.carryOut({ cmd: 'attribution.giftReplace', bindings: { [ROSE]: 'A', [LOLLIPOP]: 'B' } });
  room.apply({ patch: { connection: { source: 'connected' } } });
  room.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  give(ROSE, 3);
  give(BALLOON);
  give(BALLOON);
  // Gifts are written down in the order they arrive, so the last one is the second balloon. Just
  // this one is moved to B; the first stays without a side.
  const { recordId } = room.journal.gifts.at(-1)?.row ?? {};
  room.carryOut({ cmd: 'attribution.reassign', recordId, target: 'B', scope: 'one' });
  room.carryOut({ cmd: 'pk.reset' });
  expect(room.journal.rounds[0]?.sides).toMatchObject([{ diamonds: 3 }, { diamonds: 500 }]);
  // The total is 3 + 500 + 500 = 1003, while the sides add up to 503. The difference is the
  // balloon that nobody was assigned.
  expect(READS['board-history']?.(room, new URLSearchParams(), clock.now)).toMatchObject({
    entries: [{ totalDiamonds: 1003 }],
  });
});

test('a sign-up for songs is written down with all who have won', () => {
  const { room, give, clock } = testRoom();
  room.carryOut({ cmd: 'game.load', game: 'ride_song_request' });
  // Both viewers pass the threshold of one diamond and there are two places. By rank Bob comes
  // first with 5 and Ann second with 1, which is the order of the names in the label.
  room.carryOut({ cmd: 'song.round.open', thresholdDiamonds: 1, winnerCount: 2, selection: 'rank' });
  give(ROSE);
  give(LOLLIPOP, 1, bob);
  room.carryOut({ cmd: 'song.round.close' });
  room.carryOut({ cmd: 'song.round.settle' });
  expect(READS.stats?.(room, new URLSearchParams(), clock.now)).toMatchObject({
    rounds: [{ segmentId: 'ride_song_request', winnerLabel: 'Bob, Ann' }],
  });
});

test('after a correction of the last result the records are as if it had been so from the start', () => {
  const { room, pass, give } = testRoom();
  // Corrects the result of the last finished round and returns wins and streak for each side. The
  // round number and token are read from the state at each call, so that they name the round that
  // is being corrected.
  const correct = (side: string, delta: number) => {
    const { roundNo, roundToken } = room.state.pk;
    room.carryOut({ cmd: 'pk.correctScore', side, delta, roundNo, roundToken, target: 'result' });
    return room.state.pk.records?.map(({ wins, streak }) => [wins, streak]);
  };
  for (let round = 0; round < 2; round++) {
    room.carryOut({ cmd: 'pk.start', durationMs: 1_000 });
    give(ROSE, 5);
    pass(1_000);
    // The first second ends the round itself and the next ten its settling. Only then is there a
    // result that can be corrected.
    pass(10_000);
  }
  // A won both rounds 5 to 0. With 6 more for B the second becomes 5 to 6, so A keeps the win of
  // the first round but loses the streak.
  expect(correct('B', 6)).toEqual([
    [1, 0],
    [1, 1],
  ]);
  // Now it is 6 to 6. A draw takes the win back from B, and the streak of A returns to the 1 it
  // had after the first round.
  expect(correct('A', 1)).toEqual([
    [1, 1],
    [0, 0],
  ]);
  // At 7 to 6 the round is A's again, and the records are the same as before the first correction.
  expect(correct('A', 1)).toEqual([
    [2, 2],
    [0, 0],
  ]);
});

test('hosts who change places take their gifts along, and nobody gets what the one before has won', () => {
  const { room, pass, give } = testRoom();
  // Checks the answer of every command as it is sent, so a refused step fails where it happens and
  // not in a later comparison.
  const say = (cmd: string, fields = {}) => expect(room.carryOut({ cmd, ...fields })).toEqual({ ok: true });
  // The first two hosts added take the places on stage, so the order of these keys matters. Kim
  // has no gift of her own, which is the case where a place ends up with no binding.
  const own = { mia: ROSE, ray: LOLLIPOP, zoe: '1006', kim: null };
  for (const [id, signatureGiftId] of Object.entries(own))
    say('hostLibrary.upsert', { id, handle: id, signatureGiftId });
  const onStage = () => room.state.hostProfiles?.profiles.slice(0, 2).map(({ handle }) => handle);
  expect(onStage()).toEqual(['mia', 'ray']);
  say('attribution.giftReplace', { bindings: { [ROSE]: 'A', [LOLLIPOP]: 'B' } });
  say('pk.start', { durationMs: 1_000 });
  give(ROSE, 5);
  pass(1_000);
  pass(10_000);

  const swap = (firstId: string, secondId: string) => {
    say('hostLibrary.swap', { firstId, secondId });
    return [onStage(), room.state.giftBindings];
  };
  // Zoe comes from the bench and brings her own gift; the rose of Mia leaves the bindings together
  // with her.
  expect(swap('mia', 'zoe')).toEqual([['zoe', 'ray'], { 1006: 'A', [LOLLIPOP]: 'B' }]);
  // Both are on stage here, so the hosts change sides and their gifts go with them.
  expect(swap('ray', 'zoe')).toEqual([['ray', 'zoe'], { 1006: 'B', [LOLLIPOP]: 'A' }]);
  // Kim brings no gift, so side A has none afterwards. The lollipop must not stay behind for her.
  expect(swap('kim', 'ray')).toEqual([['kim', 'zoe'], { 1006: 'B' }]);
  // Zoe's side now has a gift bound by hand in place of her own. The swap must carry over what is
  // bound at that moment, so the balloon goes to A and 1006 does not come back.
  say('attribution.giftBind', { giftId: BALLOON, side: 'B' });
  say('attribution.giftUnbind', { giftId: '1006' });
  expect(swap('zoe', 'kim')).toEqual([['zoe', 'kim'], { [BALLOON]: 'A' }]);

  const { roundNo, roundToken } = room.state.pk;
  // The finished round was Mia 5, Ray 0. Six more for B make Ray the winner, although Zoe and Kim
  // hold the places by now: the win belongs to who was on stage during that round.
  say('pk.correctScore', { side: 'B', delta: 6, roundNo, roundToken, target: 'result' });
  const wins = room.state.pk.records?.map((record) => [record.memberId, record.wins]);
  expect(Object.fromEntries(wins ?? [])).toMatchObject({ mia: 0, ray: 1, zoe: 0, kim: 0 });
});

test('a host has a record from the first moment on stage, and keeps it on the bench', () => {
  const { room, pass } = testRoom();
  const place = (handle: string) => room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'A', handle });
  place('mia');
  room.carryOut({ cmd: 'pk.setRecord', memberId: 'mia', wins: 3, streak: 2 });
  // Leo takes the same place, but must start with a record of his own and not with Mia's three
  // wins.
  place('leo');
  expect(room.state.pk.records?.[0]).toMatchObject({ side: 'A', memberId: 'leo', wins: 0 });
  room.carryOut({ cmd: 'pk.start', durationMs: 1_000 });
  // This win goes to Leo. If records were kept by place and not by member, Mia would come back
  // with a changed count.
  room.experience(gift(ROSE));
  pass(1_000);
  pass(10_000);
  place('mia');
  expect(room.state.pk.records?.[0]).toMatchObject({ side: 'A', memberId: 'mia', wins: 3, streak: 2 });
});

test('the ledger travels beside the patches, adds up, and follows a gift that is moved', () => {
  const { room, pass, give } = testRoom();
  const onPatch = vi.fn();
  room.carryOut({ cmd: 'room.connect', uniqueId: 'luna' });
  // Connecting takes a moment, so time has to move on before the round is set up.
  pass(600);
  room.carryOut({ cmd: 'attribution.giftReplace', bindings: { [ROSE]: 'A' } });
  room.carryOut({ cmd: 'pk.start', durationMs: 10_000 });
  // The watcher joins after the setup, so what it gets last comes from the gift below.
  room.watch({ onPatch, onEffect() {} });
  give(ROSE, 4);
  // The ledger comes as a second argument next to the patch and must not be inside it as well.
  const [patch, ledger] = onPatch.mock.lastCall ?? [];
  expect(patch).not.toHaveProperty('consoleGiftLedger');
  expect(isConsoleGiftLedger(ledger)).toBe(true);
  expect(ledger).toMatchObject({
    sessionDiamonds: 4,
    roundDiamonds: 4,
    upserts: [{ diamonds: 4, attributedTo: 'A 隊' }],
  });

  // Moving a gift changes its owner, not its amount: the score goes from 4 to 0 on A and from 0 to
  // 4 on B, and the session total stays at 4. The ledger sends the same entry again under its id
  // 1, with the side it came from.
  room.carryOut({ cmd: 'attribution.reassign', recordId: 'gift-1', target: 'B', scope: 'one' });
  expect(room.state.pk.scores).toMatchObject([{ score: 0 }, { score: 4 }]);
  expect(onPatch.mock.lastCall?.[1]).toMatchObject({
    sessionDiamonds: 4,
    upserts: [{ id: 1, attributedMemberId: 'B', reassignedFrom: 'A 隊' }],
  });
  expect(room.state.attributionReassign?.entries).toMatchObject([{ recordId: 'gift-1', toMemberId: 'B' }]);

  // The details of a viewer follow the moved gift too: nothing is left under the first host and
  // all 4 diamonds are under the second.
  room.carryOut({ cmd: 'sessionRank.select', hostKey: null, userId: ann.id });
  expect(room.state.sessionRank).toMatchObject({
    entries: [{ name: 'Ann', diamonds: 4 }],
    detail: { hosts: [{ diamonds: 0 }, { name: 'B 隊', diamonds: 4 }] },
  });
});

test('the free stage goes on by itself; every performance counts, and a moved gift for whoever gets it', () => {
  const { room, pass, give } = testRoom();
  const say = (cmd: string, fields = {}) => expect(room.carryOut({ cmd, ...fields })).toEqual({ ok: true });
  // Moves the gift given last, so it has to be called before another one arrives.
  const move = (target: string) =>
    say('attribution.reassign', { recordId: room.journal.gifts.at(-1)?.row.recordId, target, scope: 'one' });
  room.apply({ patch: { connection: { source: 'connected' } } });
  say('game.load', { game: 'solo_spotlight' });
  say('solo.setQueue', { members: ['mia', 'leo', 'zoe'].map((name) => ({ memberId: name, name })) });
  say('solo.start', { durationMs: 60_000 });
  give(ROSE, 3);
  // Given during Mia's performance but moved to Zoe after it. Mia is left with the 3 roses, and
  // Zoe has 500 before her turn has begun.
  give(BALLOON);
  say('solo.next');
  // Also after the performance that it was given in.
  move('zoe');
  say('solo.start', { durationMs: 60_000 });
  give(ROSE, 4);
  // Leo is on stage, but these 5 go to Mia, whose performance is already over. Her entry still
  // rises to 3 + 5 = 8, and Leo keeps his 4 roses.
  give(LOLLIPOP);
  move('mia');
  // The minute ends Leo's performance and the ten seconds its settling. Zoe then comes up without
  // a command, and as the last in the queue she stays when asked for the next.
  pass(60_000);
  pass(10_000);
  // The last one stays up.
  say('solo.next');
  expect(room.state.solo).toMatchObject({
    phase: 'idle',
    current: { name: 'zoe' },
    score: 500,
    lastVerdict: { name: 'leo' },
    hallOfFame: [
      { name: 'mia', score: 8 },
      { name: 'leo', score: 4 },
    ],
  });
  // Zoe has points but has not performed, so the journal has two rounds. A performance that was
  // cut short by solo.next counts as finished, not as voided.
  expect(room.journal.rounds).toMatchObject([
    { voided: false, winner: { key: 'mia' } },
    { voided: false, winner: { key: 'leo' } },
  ]);
});

test("a round of the gauntlet is the challenger's while the defender may still be revived", () => {
  const { room, pass, give } = testRoom();
  const fighter = (memberId: string, giftId: string) => ({ memberId, name: memberId, giftId });
  room.carryOut({ cmd: 'game.load', game: 'arena_gauntlet' });
  room.carryOut({ cmd: 'gauntlet.configure', revive: { enabled: true, streakThreshold: 0 } });
  // The first in the queue defends and the second challenges, so Leo's lollipop beats Mia.
  room.carryOut({ cmd: 'gauntlet.setQueue', members: [fighter('mia', ROSE), fighter('leo', LOLLIPOP)] });
  room.carryOut({ cmd: 'gauntlet.start', durationMs: 1_000 });
  give(LOLLIPOP);
  pass(1_000);
  pass(10_000);
  expect(room.state.gauntlet?.phase).toBe('revive_offer');
  // The round is already in the journal while the offer is open, with Leo as the winner.
  expect(room.journal.rounds).toMatchObject([{ winner: { label: 'leo' } }]);
});

test('another live show has another ledger; a lost link to the same one keeps it', () => {
  const { room, pass, give } = testRoom();
  // Connects, waits until the link is up, and returns the ledger as it is then.
  const join = (uniqueId: string) => {
    room.carryOut({ cmd: 'room.connect', uniqueId });
    pass(600);
    return room.journal.ledger();
  };
  const first = join('luna');
  give(ROSE, 2);
  // Ends the show from within, as a step that is due at once. It still needs the clock to run,
  // hence the pass of zero milliseconds.
  room.apply({ later: [{ afterMs: 0, step: { cmd: 'room.ended' } }] });
  pass(0);
  expect(room.state.connection).toMatchObject({ source: 'disconnected', errorCode: 'live_ended' });
  // Joining the same account again goes on with the same session, so the 2 diamonds are still
  // there. Another account below gets a new id and an empty ledger.
  expect(join('luna')).toMatchObject({ sessionId: first.sessionId, sessionDiamonds: 2 });
  const other = join('ray');
  expect(other.sessionId).not.toBe(first.sessionId);
  expect(other).toMatchObject({ sessionDiamonds: 0, entries: [] });
});

/** What is set up, what a viewer does, and what the room shows then. */
// biome-ignore format: one case, one line
const FEEDS: [string, object[], ViewerEvent, object][] = [
  ['grid cell', [{ cmd: 'game.load', game: 'cheer_grid' }, { cmd: 'grid.setSlots', slots: [{ slotId: 's', type: 'member', name: 'Mia', giftId: ROSE }] }, { cmd: 'grid.start' }], gift(ROSE, 2), { grid: { slots: [{ votes: 2 }] } }],
  ['wall without a round', [{ cmd: 'game.load', game: 'cheer_grid' }], gift(ROSE, 2), { grid: { outsideDiamonds: 2 } }],
  ['solo goal', [{ cmd: 'game.load', game: 'solo_spotlight' }, { cmd: 'solo.setQueue', members: [{ memberId: 'm', name: 'Mia' }] }, { cmd: 'solo.start', durationMs: 9000 }], gift(BALLOON), { solo: { score: 500, levelIndex: 2 } }],
  ['song entry', [{ cmd: 'song.round.open', thresholdDiamonds: 5, winnerCount: 1, selection: 'rank' }], gift(LOLLIPOP, 2), { songRequest: { round: { entries: [{ nickname: 'Ann', diamonds: 10, reachedAt: expect.any(Number) }] } } }],
  ['machine play', [{ cmd: 'gacha.setEnabled', enabled: true }], gift(BALLOON), { gacha: { current: { nickname: 'Ann', prizeLabel: expect.any(String) } } }],
  ['machine that asks for more', [{ cmd: 'gacha.setEnabled', enabled: true }], gift(ROSE, 99), { gacha: { current: null } }],
  ['machine that asks for chosen gifts', [{ cmd: 'gacha.setEnabled', enabled: true }, { cmd: 'gacha.setTriggerMode', mode: 'gift' }, { cmd: 'gacha.setTriggerGifts', gifts: [{ id: ROSE, name: '' }] }], gift(ROSE, 3), { gacha: { current: { diamonds: 1 }, queueLength: 2 } }],
  ['tickets', [{ cmd: 'luckyFans.configure', giftEntry: true, thresholdDiamonds: 200 }, { cmd: 'luckyFans.start' }], gift(BALLOON, 2), { luckyFans: { ticketEntries: [{ tickets: 5 }] } }],
  ['gift counter', [{ cmd: 'giftCounter.applyConfiguration', configuration: { completionAction: 'increaseTarget', completionStep: 10, items: [{ giftId: ROSE, target: 3 }] } }], gift(ROSE, 3), { giftCounter: { items: [{ count: 3, target: 13, baseTarget: 3 }] } }],
  ['gift goal', [{ cmd: 'warmup.configure', track: 'gift', targetCount: 4, giftUnit: 'diamonds' }, { cmd: 'warmup.start', track: 'gift' }], gift(LOLLIPOP), { warmup: { gift: { count: 5, reached: true } } }],
  ['boards and badges', [], gift(LOLLIPOP, 3), { roundRank: { entries: [{ nickname: 'Ann', count: 15 }] }, audienceBadge: { viewersTotal: 1, giftersTotal: 1, giftsTotal: 3 } }],
  ['like board', [], { kind: 'like', viewer: ann, count: 9 }, { topLikers: { entries: [{ count: 9 }] } }],
  ['member on stage', [{ cmd: 'memberBoard.setMembers', members: [{ memberId: 'm', name: 'Mia' }] }, { cmd: 'memberBoard.setCurrent', memberId: 'm' }], gift(ROSE, 7), { memberBoard: { members: [{ name: 'Mia', score: 7 }] } }],
  ['member whom the group calls otherwise', [{ cmd: 'hostLibrary.upsert', id: 'h', handle: '@Mia' }, { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'mia' }, { cmd: 'memberBoard.setMembers', members: [{ memberId: 'm', name: 'Captain', hostId: 'h' }] }], gift(ROSE, 7), { memberBoard: { members: [{ name: 'Captain', score: 7 }] } }],
  ['poll vote', [{ cmd: 'poll.open', options: [{ id: 'a', label: '' }, { id: 'b', label: '' }] }], { kind: 'comment', viewer: ann, text: ' B ' }, { poll: { options: [{ votes: 0 }, { votes: 1 }] } }],
  ['marathon', [{ cmd: 'timer.setItems', items: [{ id: 1, type: 'marathon', config: { durationMs: 1000, followOn: true, followSeconds: 30 } }] }, { cmd: 'timer.start', id: 1 }], { kind: 'follow', viewer: ann }, { timer: { items: [{ endsAt: 1_700_000_031_000 }] } }],
  ['fan who comes in', [{ cmd: 'vipEntrance.add', handle: 'ann' }], { kind: 'join', viewer: ann }, { vipEntrance: { entries: [{ handle: 'ann', via: 'join' }] } }],
];

// Some results are worked out from the setup: two balloons are 1000 diamonds, which make 5 tickets
// at 200 each; a counter that reaches 3 raises its target by 10 to 13; three roses start one play
// of the machine and leave two waiting. The marathon ends 31 seconds after the start of the test
// clock, 1 second of its own and 30 for the follow.
test.each(FEEDS)('viewers feed what counts them: %s', (_title, commands, event, expected) => {
  const { room } = testRoom();
  // A setup command that is refused fails here, before the event could hide the cause.
  for (const command of commands) expect(room.carryOut(command as { cmd: string })).toEqual({ ok: true });
  room.experience(event);
  expect(room.state).toMatchObject(expected);
});

function gift(giftId: string, count = 1): ViewerEvent {
  return { kind: 'gift', viewer: ann, giftId, count };
}

test('likes move a marathon also in small batches; its limit takes no time away', () => {
  const { room, clock } = testRoom();
  const config = { durationMs: 3_600_000, likeOn: true, likePer: 20, likeSeconds: 60, likeDirection: 1 };
  const limit = { addLimitOn: true, addLimitMin: 30 };
  // The same marathon twice, without and with a limit. The position in the list serves as the id.
  const items = [config, { ...config, ...limit }].map((each, id) => ({ id, type: 'marathon', config: each }));
  room.carryOut({ cmd: 'timer.setItems', items });
  for (const { id } of items) room.carryOut({ cmd: 'timer.start', id });
  // Each batch is smaller than the 20 likes that earn a minute, so the remainders have to be
  // carried over: 45 likes make two full twenties and 120 seconds.
  for (let batch = 0; batch < 3; batch++) room.experience({ kind: 'like', viewer: ann, count: 15 });
  const added = room.state.timer?.items.map(({ endsAt }) => (endsAt ?? 0) - clock.now - config.durationMs);
  // The second marathon has an hour left, already more than its limit of 30 minutes. It gains
  // nothing, but it must not be cut down to the limit either.
  expect(added).toEqual([120_000, 0]);
});

test('viewers without gifts join a side by its sign and vote for it, once in a while', () => {
  const { room, pass } = testRoom();
  const say = (text: string) => room.experience({ kind: 'comment', viewer: ann, text });
  room.carryOut({ cmd: 'votes.configure', enabled: true, join: { sideJoin: 'number' } });
  room.carryOut({ cmd: 'pk.start', durationMs: 90_000 });
  // The text 2 joins the second side and gives no vote. The first go counts one, and the second
  // comes too soon after it to count.
  for (const text of ['hi', '2', 'go', 'go']) say(text);
  expect(room.state.pk.scores).toMatchObject([{ score: 0 }, { score: 1 }]);
  pass(10_000);
  say('go');
  expect(room.state.pk.scores[1]?.score).toBe(2);
  // Joining is written down as well, with zero votes, so the journal shows when the viewer chose a
  // side.
  expect(room.journal.votes.map(({ source, targetKey, votes }) => [source, targetKey, votes])).toEqual([
    ['join', 'B', 0],
    ['comment', 'B', 1],
    ['comment', 'B', 1],
  ]);
  // Turning votes off keeps those already counted: 2 votes and 5 diamonds make 7.
  room.carryOut({ cmd: 'votes.configure', enabled: false });
  room.experience(gift(LOLLIPOP));
  expect(room.state.pk.scores).toMatchObject([{ score: 0 }, { score: 7 }]);
});

test('on the wall the gift of a cell joins it; the latest choice gets the votes, for this round', () => {
  const { room, give, pass } = testRoom();
  const cell = (slotId: string, giftId: string) => ({ slotId, type: 'member', name: slotId, giftId });
  const comment = (text: string) => room.experience({ kind: 'comment', viewer: ann, text });
  room.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
  room.carryOut({ cmd: 'grid.setSlots', slots: [cell('Mia', ROSE), cell('Leo', LOLLIPOP)] });
  room.carryOut({ cmd: 'votes.configure', enabled: true });
  room.carryOut({ cmd: 'grid.start' });
  const votes = () => room.state.grid?.slots?.map((slot) => slot.votes);
  // Naming a cell is no vote for it, so both stay at zero.
  comment('Mia');
  expect(votes()).toEqual([0, 0]);
  // Each gift moves Ann to its cell and her next comment votes there. Mia gets two roses and two
  // comments, 4 in all; Leo gets a lollipop and one comment, 6. The ten seconds between them let
  // each comment count.
  for (const giftId of [ROSE, LOLLIPOP, ROSE]) {
    give(giftId);
    comment('go');
    pass(10_000);
  }
  expect(votes()).toEqual([4, 6]);
  room.carryOut({ cmd: 'grid.end' });
  // As a card does that goes on stage again.
  room.carryOut({ cmd: 'grid.configure', timerMode: 'timed' });
  expect(room.state.grid?.phase).toBe('idle');
  expect(votes()).toEqual([0, 0]);
});

test('the fans of a seat buy the plot that it lands on; without them a penalty is drawn', () => {
  // With chance fixed at zero each roll moves two tiles and the wheel stops at index 0, so both
  // seats land on the same plot.
  const { room, pass, give } = testRoom({ random: () => 0 });
  room.carryOut({ cmd: 'game.load', game: 'monopoly_board' });
  room.carryOut({ cmd: 'monopoly.setSeats', sides: ['A', 'B'], names: {} });
  room.carryOut({ cmd: 'monopoly.start' });
  // Rolls, waits for the move to finish and then asks for the funding to start. On an owned plot a
  // choice has to be made first, which is why the second seat sends the start once more below.
  const rollTo = () => {
    room.carryOut({ cmd: 'monopoly.roll' });
    pass(2_000);
    return room.carryOut({ cmd: 'monopoly.fundingStart' });
  };
  rollTo();
  expect(room.state.monopoly).toMatchObject({
    phase: 'funding',
    funding: { side: 'A', tileIndex: 2, targetDiamonds: 500 },
  });
  // One balloon meets the target of 500 exactly, so the plot is bought at once without waiting for
  // the time to run out.
  give(BALLOON);
  expect(room.state.monopoly).toMatchObject({ phase: 'awaitingAdvance', funding: null });
  expect(room.state.monopoly?.tiles[2]).toMatchObject({ ownerSide: 'A', dealDiamonds: 500 });

  room.carryOut({ cmd: 'monopoly.next' });
  rollTo();
  // The plot belongs to A by now. Taking it over costs 1000, twice the 500 that A paid.
  expect(room.state.monopoly?.funding).toMatchObject({
    side: 'B',
    propertyChoice: true,
    acquisitionDiamonds: 1000,
  });
  room.carryOut({ cmd: 'monopoly.propertyChoice', choice: 'acquisition' });
  room.carryOut({ cmd: 'monopoly.fundingStart' });
  // The 59 seconds before the pause and the one after it fill the minute of funding; the minute in
  // between does not count. Another ten seconds of settling follow before the penalty can be
  // drawn.
  pass(59_000);
  room.carryOut({ cmd: 'monopoly.pause' });
  pass(60_000);
  room.carryOut({ cmd: 'monopoly.resume' });
  pass(1_000);
  expect(room.state.monopoly?.funding?.settlesAt).toBeGreaterThan(0);
  pass(10_000);
  room.carryOut({ cmd: 'monopoly.spin' });
  pass(5_000);
  expect(room.state.monopoly).toMatchObject({
    phase: 'penalty',
    funding: null,
    wheel: { resultIndex: 0, settled: true },
  });
});

test('an open plot and a bail that find no money cost nobody a penalty', () => {
  const { room, pass } = testRoom({ random: () => 0 });
  const say = (cmd: string, fields = {}) => expect(room.carryOut({ cmd, ...fields })).toEqual({ ok: true });
  say('game.load', { game: 'monopoly_board' });
  say('monopoly.setSeats', { sides: ['A', 'B'], names: {} });
  say('monopoly.start');
  say('monopoly.roll');
  pass(2_000);
  // Puts the second seat in jail directly through a patch, as chance is fixed here and would not
  // lead there. The other fields of both seats are copied unchanged.
  const seats = room.state.monopoly?.seats.map((seat) => ({
    ...seat,
    ...(seat.side === 'B' && { inJail: true, jailRoundsRemaining: 3 }),
  }));
  room.apply({ patch: { monopoly: { seats } } });
  // First the open plot of A, then the bail of B, which comes up after monopoly.next without a
  // roll. Both run out without a gift, and in neither case may a wheel appear.
  for (const kind of [{ tileIndex: 2 }, { isBail: true }]) {
    expect(room.state.monopoly?.funding).toMatchObject(kind);
    say('monopoly.fundingStart');
    pass(60_000);
    pass(10_000);
    expect(room.state.monopoly).toMatchObject({ phase: 'awaitingAdvance', funding: null, wheel: null });
    say('monopoly.next');
  }
});

test('a fresh room takes remembered settings once, in one message', () => {
  const { room } = testRoom();
  const onPatch = vi.fn();
  room.carryOut({ cmd: 'room.connect', uniqueId: 'luna' });
  // Watching begins after the connect, so that the one expected message is the restore itself.
  room.watch({ onPatch, onEffect() {} });
  const cmds = [
    { cmd: 'sound.set', volume: 0.1 },
    { cmd: 'profileBorder.configureSlot', slotId: 's1', styleId: 'x' },
  ];
  // Two commands are carried out but one patch goes out. It also turns settingsRestorable off,
  // which is why the same call is refused the second time.
  expect(room.carryOut({ cmd: 'settings.restore', cmds })).toEqual({ ok: true });
  expect(onPatch).toHaveBeenCalledOnce();
  expect(onPatch.mock.lastCall?.[0]).toMatchObject({ settingsRestorable: false, sound: { volume: 0.1 } });
  expect(room.carryOut({ cmd: 'settings.restore', cmds })).toEqual({
    ok: false,
    error: 'settings_not_restorable',
  });
});

test('interaction settings come back as they were saved, in one patch, unless something is running', () => {
  const before = testRoom().room;
  before.carryOut({ cmd: 'poll.configure', question: 'Old?' });
  before.carryOut({ cmd: 'text.set', key: 'poll.header', value: 'Vote' });
  before.carryOut({ cmd: 'drawTool.addSet', tool: 'wheel', name: 'Second', blank: true });
  const { poll, drawTools, fountain } = before.state;
  // In a backup the changed texts of a poll belong to its saved set. Restoring has to bring them
  // back into the customText of the room.
  const pollSets = {
    activeSet: 0,
    savedSets: [{ ...poll?.savedSets?.[0], customText: { 'poll.header': 'Vote' } }],
  };
  // The drawing tools lie at the top level of the backup, beside the poll and the fountain, and
  // not under a key of their own.
  const backup = { fountain, poll: pollSets, ...drawTools };

  const { room } = testRoom();
  const patches: RoomStatePatch[] = [];
  room.watch({ onPatch: (patch) => patches.push(patch), onEffect() {} });
  expect(room.carryOut({ cmd: 'interactionSettings.restore', backup })).toEqual({ ok: true });
  expect(patches).toHaveLength(1);
  expect(Object.keys(patches[0] ?? {})).toEqual(expect.arrayContaining(['poll', 'drawTools', 'fountain']));
  expect(room.state).toMatchObject({
    poll: { question: 'Old?' },
    customText: [{ key: 'poll.header', value: 'Vote' }],
    drawTools: { wheel: { activeSet: 1, sectors: [], savedSets: [{}, { name: 'Second' }] } },
  });

  // A running wheel is enough to have the backup refused, and the error says what stands in the
  // way.
  room.carryOut({ cmd: 'drawTool.spin', tool: 'wheel' });
  expect(room.carryOut({ cmd: 'interactionSettings.restore', backup }).error).toBe('wheel_spinning');
});

test('a sandbox configures its own copy and runs nothing', () => {
  const { room, give } = testRoom();
  room.carryOut({ cmd: 'pk.setPlayMode', playMode: 'official' });
  room.carryOut({ cmd: 'pk.start', durationMs: 9_000 });
  give(ROSE, 9);
  // A real copy is needed: compared with itself, the state would look unchanged even if the
  // sandbox had written into it.
  const live = structuredClone(room.state);
  const sandbox = room.sandbox();
  sandbox.carryOut({ cmd: 'game.load', game: 'pk_duel_giftbind' });
  // The play mode comes over from the live room, but the running round and its 9 points do not.
  expect(sandbox.state.pk).toMatchObject({
    phase: 'idle',
    playMode: 'official',
    scores: [{ score: 0 }, { score: 0 }],
  });
  expect(sandbox.carryOut({ cmd: 'grid.configure', cols: 6 })).toEqual({ ok: true });
  expect(sandbox.carryOut({ cmd: 'pk.start', durationMs: 9_000 }).ok).toBe(false);
  expect(room.state).toEqual(live);
});

test('during a round the bench changes places, also who keeps a seat from a larger game', () => {
  const { room } = testRoom();
  // Four hosts get the places A to D, while the round started below has two sides. Zoe and Ray
  // therefore hold places that are not in play.
  for (const [index, id] of ['mia', 'leo', 'zoe', 'ray'].entries()) {
    room.carryOut({ cmd: 'hostLibrary.upsert', id, handle: id });
    room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'ABCD'.charAt(index), handle: id });
  }
  room.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  const swap = (firstId: string, secondId: string) =>
    room.carryOut({ cmd: 'hostLibrary.swap', firstId, secondId });
  expect(swap('zoe', 'ray')).toEqual({ ok: true });
  // Mia stands on side A of the running round, so the swap is refused although Ray is free to
  // move.
  expect(swap('mia', 'ray')).toEqual({ ok: false, error: 'pk_lineup_live_locked' });
});

test('a host who leaves the roster leaves the gauntlet, and is marked on the wall', () => {
  const { room } = testRoom();
  const run = (cmd: string, fields: object) =>
    expect(room.carryOut({ cmd, ...fields })).toEqual({ ok: true });
  for (const id of ['mia', 'leo']) run('hostLibrary.upsert', { id, handle: id });
  // Gone is never added to the roster, so this member has no link from the start. That differs
  // from Mia, who is removed from it later.
  const [mia, leo, gone] = ['mia', 'leo', 'gone'].map((hostId) => ({
    memberId: hostId,
    name: hostId,
    hostId,
  }));
  // Mia defends and Gone challenges at first. When Mia is removed both others move up by one,
  // which leaves the queue empty, whereas her cell on the wall stays and is merely marked.
  run('gauntlet.setQueue', { members: [mia, { ...gone, handle: 'gone' }, leo] });
  run('grid.setSlots', { slots: [{ slotId: 'a', ...mia, handle: 'mia', giftId: '' }] });
  run('hostLibrary.remove', { id: 'mia' });
  expect(room.state).toMatchObject({
    gauntlet: {
      defender: { ...gone, rosterUnlinked: true },
      challenger: leo,
      queue: [],
      rosterRemovedCount: 1,
    },
    grid: { slots: [{ rosterUnlinked: true }] },
  });
  // The same account under another id.
  run('hostLibrary.upsert', { id: 'new', handle: '@Mia' });
  run('hostLibrary.upsert', { handle: 'gone' });
  expect(room.state.grid?.slots).toMatchObject([{ rosterUnlinked: false }]);
  // Linking Gone again clears the mark, but the count of removed hosts stays at 1, because Mia is
  // not put back into the gauntlet.
  expect(room.state.gauntlet).toMatchObject({ defender: { rosterUnlinked: false }, rosterRemovedCount: 1 });
});

test('whoever comes next takes nothing over from the last one', () => {
  const { room, pass } = testRoom();
  // A copy kept up to date from patches alone, as a remote screen would have it. The checks below
  // read this copy and not the room.
  let mirrored: RoomState = room.state;
  room.watch({
    onPatch(patch) {
      // Turning the patch into JSON and back drops undefined fields. A value that has to go must
      // therefore be sent as null, or the copy would keep what belonged to the one before.
      mirrored = mergePatch(mirrored, JSON.parse(JSON.stringify(patch)));
    },
    onEffect() {},
  });
  const host = { memberId: 'm', name: 'Mia', hostId: 'h', avatarUrl: 'mia.png', giftId: '1001' };
  const guest = { memberId: 'g', name: 'Guest' };
  const cell = (slotId: string, name: string) => ({ slotId, type: 'member', name, giftId: '' });
  for (const command of [
    { cmd: 'game.load', game: 'arena_gauntlet' },
    { cmd: 'gauntlet.setQueue', members: [host] },
    { cmd: 'gauntlet.setQueue', members: [guest] },
    { cmd: 'game.load', game: 'solo_spotlight' },
    { cmd: 'solo.setQueue', members: [host, guest] },
    { cmd: 'solo.start', durationMs: 5000 },
    { cmd: 'solo.end' },
    { cmd: 'solo.next' },
    { cmd: 'song.add', title: 'One', requestedBy: 'Ann' },
    { cmd: 'song.add', title: 'Two' },
    { cmd: 'song.advance' },
    { cmd: 'song.advance' },
    { cmd: 'gacha.turnTest', nickname: 'Ann' },
    { cmd: 'gacha.turnTest', nickname: 'Bob' },
    { cmd: 'gacha.setPrizes', prizes: [], missWeight: 1 },
    { cmd: 'game.load', game: 'cheer_grid' },
    { cmd: 'grid.configure', timerMode: 'untimed' },
    { cmd: 'grid.setSlots', slots: [cell('s1', 'Mia'), cell('s2', 'Leo')] },
  ]) {
    expect(room.carryOut(command)).toEqual({ ok: true });
  }
  // The gift names its cell directly, since the cells have no gift of their own that could lead it
  // there.
  for (const to of ['s1', 's2']) room.experience({ kind: 'gift', viewer: ann, giftId: ROSE, count: 1, to });
  // The first cell keeps its member and its vote. The second has the same id but another member,
  // so its vote must not pass to Guest.
  room.carryOut({ cmd: 'grid.setSlots', slots: [cell('s1', 'Mia'), cell('s2', 'Guest')] });
  expect(mirrored.gacha?.current).toMatchObject({ nickname: 'Ann', prizeId: expect.any(String) });
  // Long enough for the turn of Ann to end and that of Bob to begin. The prizes were emptied while
  // he waited, so he must neither win one nor inherit hers.
  pass(12_000);
  expect(mirrored.gauntlet?.defender).toMatchObject({ name: 'Guest', hostId: null, giftId: null });
  expect(mirrored.solo?.current).toMatchObject({ name: 'Guest', avatarUrl: null });
  expect(mirrored.songRequest?.nowPlaying).toEqual({ title: 'Two', requestedBy: '' });
  expect(mirrored.grid?.slots).toMatchObject([{ votes: 1 }, { name: 'Guest', votes: 0 }]);
  expect(mirrored.gacha?.current).toMatchObject({ nickname: 'Bob' });
  expect(mirrored.gacha?.current).not.toHaveProperty('prizeId');
});

test('the demo show goes on through every game without a fault', () => {
  // Faults that are logged and not thrown would go unnoticed, so the spy has to be in place before
  // the first event.
  const log = vi.spyOn(console, 'error');
  const { room, pass } = testRoom();
  // A fixed seed gives the same show on each run, so a failure can be repeated.
  const chance = seeded(3);
  for (const game of [
    'pk_duel_8',
    'audience_teams',
    'arena_gauntlet',
    'cheer_grid',
    'solo_spotlight',
    'monopoly_board',
    'ride_song_request',
  ]) {
    room.carryOut({ cmd: 'game.load', game });
    // Sixty events at 300 ms make 18 seconds for each game. The next one is loaded in the middle
    // of whatever is going on then.
    for (let event = 0; event < 60; event++) {
      room.experience(nextEvent(room.state, chance));
      pass(300);
    }
  }
  expect(log).not.toHaveBeenCalled();
  // The running total of the ledger must equal the sum over the written gifts, also after seven
  // games in the same room.
  expect(room.journal.ledger().sessionDiamonds).toBe(
    room.journal.gifts.reduce((sum, { row }) => sum + row.diamonds, 0),
  );
});

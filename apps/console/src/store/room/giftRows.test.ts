/*
 * Checks the rules for the console's gift and vote rows on plain values, without a store or a
 * connection. The first group feeds ledgers through recoverConsoleGiftLedger, the second builds
 * rows and totals from single gift effects, and the last tests cover re-attribution and search.
 * Several expectations use toBe on purpose: unchanged input must come back as the same object.
 */
import type { ConsoleGiftLedger, RecentGift } from '@kelvo/protocol';
import { describe, expect, test } from 'vitest';
import {
  correctedRecentGifts,
  filterGifts,
  nextGiftDiamonds,
  recoverConsoleGiftLedger,
  withGiftEffect,
} from './giftRows';

const gift = (id: number, fields: Partial<RecentGift> = {}): RecentGift => ({
  id,
  ts: id,
  giftName: 'Rose',
  diamonds: 1,
  ...fields,
});
const vote = (id: number, votes = 1) => ({
  id,
  ts: id,
  votes,
  source: 'like' as const,
  target: 'A',
  targetKey: 'a',
});
const ledger = (fields: Partial<ConsoleGiftLedger>): ConsoleGiftLedger => ({
  sessionId: 's1',
  revision: 2,
  roundId: null,
  roundStartedAt: 70,
  sessionDiamonds: 30,
  roundDiamonds: 20,
  historyComplete: true,
  ...fields,
});

describe("the room server's ledger", () => {
  test('a snapshot gives all rows, newest first, with its later changes in place', () => {
    // The null recordId is removed while the null nickname stays. Gift 2 comes twice, and the
    // upsert with 9 diamonds wins because it follows the entries. The damaged vote 2 is dropped
    // without its neighbours.
    const value = ledger({
      entries: [gift(1), gift(3, { recordId: null, nickname: null }), gift(2)],
      upserts: [gift(2, { diamonds: 9 })],
      voteEntries: [vote(1), { ...vote(2), diamonds: null } as never, vote(3)],
    });
    // The previous revision 9 is above this ledger's 2, yet a snapshot is accepted regardless and
    // replaces the shown rows with id 8.
    const recovered = recoverConsoleGiftLedger(value, ledger({ revision: 9 }), [gift(8)], true, [vote(8)]);
    expect(recovered).toEqual({
      recentGifts: [gift(3, { nickname: null }), gift(2, { diamonds: 9 }), gift(1)],
      recentVotes: [vote(3), vote(1)],
      giftDiamonds: { session: 30, round: 20 },
      roundStartTs: 70,
    });
  });

  test('a patch adds to the rows of its session and starts anew with another', () => {
    const previous = ledger({ revision: 1 });
    const shown = [gift(2), gift(1)];
    const votes = [vote(1)];
    // Entries count only in a snapshot, so gift 7 never appears. Gift 1 is older than the newest
    // shown row, which forces the full merge and sort instead of putting the upserts in front.
    const patch = ledger({ entries: [gift(7)], upserts: [gift(3), gift(1, { diamonds: 5 })] });
    const ids = (value: ConsoleGiftLedger) =>
      recoverConsoleGiftLedger(value, previous, shown, false, votes)?.recentGifts.map(({ id }) => id);
    expect(ids(patch)).toEqual([3, 2, 1]);
    // Another session drops the shown rows, leaving just the upserts 3 and 1.
    expect(ids({ ...patch, sessionId: 's2' })).toEqual([3, 1]);
    // An equal revision is not newer, so the result is null.
    expect(ids({ ...patch, revision: 1 })).toBeUndefined();
    expect(recoverConsoleGiftLedger({ ...patch, revision: '5' }, previous, shown, false)).toBeNull();
    const onlyTotals = recoverConsoleGiftLedger(ledger({}), previous, shown, false, votes);
    expect(onlyTotals?.recentGifts).toBe(shown);
    expect(onlyTotals?.recentVotes).toBe(votes);
  });
});

describe('gifts counted by the console itself', () => {
  const none = { recentGifts: [], giftDiamonds: { session: 0, round: 0 }, roundStartTs: null };

  test('the round counts from its start on', () => {
    const effect = { kind: 'gift', giftName: 'Rose', diamonds: 10, from: 'Ann', recordId: 'r1' };
    // No round has started, so the 10 diamonds go to the session alone.
    const early = withGiftEffect(none, effect, 1, 99);
    expect(early.giftDiamonds).toEqual({ session: 10, round: 0 });
    expect(early.recentGifts).toEqual([gift(1, { ts: 99, diamonds: 10, nickname: 'Ann', recordId: 'r1' })]);
    // A gift at the very moment of the start, 100, belongs to the round: the session goes from 10
    // to 20, the round from 0 to 10.
    const inRound = withGiftEffect({ ...none, ...early, roundStartTs: 100 }, effect, 2, 100);
    expect(inRound.giftDiamonds).toEqual({ session: 20, round: 10 });
  });

  test('a worth that is no number leaves the totals sound', () => {
    let records = { ...none, giftDiamonds: { session: 5, round: 5 }, roundStartTs: 0 };
    // Each of these counts as 0 diamonds, but its row is still listed.
    for (const diamonds of [undefined, '10', Number.NaN, -3, null]) {
      records = {
        ...records,
        ...withGiftEffect(records, { kind: 'gift', diamonds }, 1, 1),
      } as typeof records;
    }
    expect(records.giftDiamonds).toEqual({ session: 5, round: 5 });
    expect(records.recentGifts).toHaveLength(5);
  });

  test('the list is bounded, the totals are not', () => {
    let records: Parameters<typeof withGiftEffect>[0] = none;
    // The 501st gift pushes out the row of gift 1, while its diamonds stay in the sum: 501 times 2
    // is 1002.
    for (let id = 1; id <= 501; id += 1) {
      records = { ...records, ...withGiftEffect(records, { kind: 'gift', diamonds: 2 }, id, id) };
    }
    expect(records.recentGifts).toHaveLength(500);
    expect([records.recentGifts.at(0)?.id, records.recentGifts.at(-1)?.id]).toEqual([501, 2]);
    expect(records.giftDiamonds.session).toBe(1002);
  });

  test('totals live as long as their room and round', () => {
    const totals = { session: 30, round: 20 };
    expect(nextGiftDiamonds(totals, 'running', 'ended', false)).toBe(totals);
    expect(nextGiftDiamonds(totals, 'running', 'running', false)).toBe(totals);
    // Entering "running" from another phase clears the round; going from "running" to "running"
    // above does not.
    expect(nextGiftDiamonds(totals, 'ended', 'running', false)).toEqual({ session: 30, round: 0 });
    expect(nextGiftDiamonds(totals, 'ended', 'idle', false)).toEqual({ session: 30, round: 0 });
    // A switched room clears both totals even though the phase stays the same.
    expect(nextGiftDiamonds(totals, 'running', 'running', true)).toEqual({ session: 0, round: 0 });
  });
});

test('re-attributed gifts show whom they count for now', () => {
  const mark = { atMs: 1, operator: 'o', fromMemberId: 'm1', fromLabel: 'A', toMemberId: 'm2', toLabel: 'B' };
  const gifts = [
    gift(4, { recordId: 'byHand', attributedTo: 'A', attributedMemberId: 'm1', outsideRound: true }),
    gift(3, { recordId: 'automatic', arenaScoreUnassigned: true }),
    gift(2, { recordId: 'other' }),
    gift(1),
  ];
  // The first entry names no member, so m2 comes from the last mark of its history. The second is
  // automatic and therefore leaves no reassignedFrom.
  const entries = [
    { recordId: 'byHand', toLabel: 'B', toKey: null, fromLabel: 'A', history: [mark] },
    { recordId: 'automatic', toLabel: 'C', toKey: 'c', toMemberId: 'm3', fromLabel: 'A', automatic: true },
  ];
  // A gift outside the round and one with an unassigned arena score both end as
  // reassignedWithoutScore, and the latter flag is removed from the row. Gifts without a matching
  // record stay the same objects.
  const corrected = correctedRecentGifts(gifts, entries);
  expect(corrected).toEqual([
    gift(4, {
      recordId: 'byHand',
      attributedTo: 'B',
      attributedMemberId: 'm2',
      outsideRound: true,
      reassignedWithoutScore: true,
      reassignedFrom: 'A',
      reassignmentHistory: [mark],
    }),
    gift(3, {
      recordId: 'automatic',
      attributedTo: 'C',
      attributedHostKey: 'c',
      attributedMemberId: 'm3',
      reassignedWithoutScore: true,
    }),
    gifts[2],
    gifts[3],
  ]);
  expect(correctedRecentGifts(gifts, [])).toBe(gifts);
});

test('the ledger page finds gifts by name and sender', () => {
  const gifts = [gift(3, { nickname: 'Mary Ann' }), gift(2, { giftName: 'Lion', nickname: 'ann' }), gift(1)];
  const ids = (name: string | null, search: string) => filterGifts(gifts, name, search).map(({ id }) => id);
  // The search text is trimmed and compared without regard to case, anywhere in the sender's name.
  expect(ids(null, ' ANN ')).toEqual([3, 2]);
  expect(ids('Rose', 'ann')).toEqual([3]);
  // An empty name stands for every gift, and an empty search also matches gift 1, which has no
  // nickname.
  expect(ids('', '')).toEqual([3, 2, 1]);
});

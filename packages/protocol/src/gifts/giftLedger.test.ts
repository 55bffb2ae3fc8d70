/*
 * Checks the guards that decide whether a received gift ledger or vote row may be used. The tests
 * start from the sound records below and spoil one thing at a time, so a refusal can be traced to
 * that single change. The records are shared and must be copied, not changed.
 */
import { expect, test } from 'vitest';
import { isConsoleGiftLedger, isConsoleVoteRow } from './giftLedger';

/**
 * The smallest ledger accepted: the round fields may be null but not absent, and both gift lists
 * may be left out.
 */
const ledger = {
  sessionId: 's',
  revision: 0,
  roundId: null,
  roundStartedAt: null,
  sessionDiamonds: 5,
  roundDiamonds: 0,
  historyComplete: false,
};
const gift = { id: 1, ts: 2, diamonds: 5, giftName: 'Rose' };
const mark = { atMs: 1, operator: 'o', fromMemberId: 'a', fromLabel: 'A', toMemberId: 'b', toLabel: 'B' };
/**
 * Copies the record without the key, so the shared one stays whole.
 */
const without = (record: object, key: string) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => name !== key));

test('a ledger needs every field of its head and lists of at most 500 sound gifts', () => {
  expect(isConsoleGiftLedger(ledger)).toBe(true);
  // 500 is the most one list may hold. The repeated row passes because ids are not compared, and
  // the 7 because vote lists are not looked at here.
  expect(
    isConsoleGiftLedger({ ...ledger, entries: Array(500).fill(gift), upserts: [], voteEntries: 7 }),
  ).toBe(true);
  for (const key of Object.keys(ledger)) expect(isConsoleGiftLedger(without(ledger, key)), key).toBe(false);
  expect(isConsoleGiftLedger({ ...ledger, entries: Array(501).fill(gift) })).toBe(false);
  // A list may be absent but not null, unlike the optional texts of a gift.
  expect(isConsoleGiftLedger({ ...ledger, upserts: null })).toBe(false);
});

test.each([
  ['null for what is not known', { ...gift, nickname: null, outsideRound: null }, true],
  ['flags that are true', { ...gift, outsideRound: true, reassignClosed: true }, true],
  ['a history of re-attributions', { ...gift, reassignmentHistory: [mark] }, true],
  ['a false flag', { ...gift, outsideRound: false }, false],
  ['a time before the epoch', { ...gift, ts: -1 }, false],
  ['a broken number', { ...gift, ts: 1.5 }, false],
  ['a number too large to be exact', { ...gift, ts: 2 ** 53 }, false],
  ['a numeric text', { ...gift, diamonds: '5' }, false],
  ['no gift name', without(gift, 'giftName'), false],
  ['a number as gift id', { ...gift, giftId: 5655 }, false],
  ['a mark without operator', { ...gift, reassignmentHistory: [{ ...mark, operator: null }] }, false],
  ['null as history', { ...gift, reassignmentHistory: null }, false],
  ['no record', null, false],
])('a gift row with %s', (_case, row, sound) => {
  // The sound gift in front shows that a single bad row refuses the whole ledger.
  expect(isConsoleGiftLedger({ ...ledger, entries: [gift, row] })).toBe(sound);
  expect(isConsoleGiftLedger({ ...ledger, upserts: [row] })).toBe(sound);
});

test('a vote row is told from a gift by the missing diamonds', () => {
  const vote = { id: 1, ts: 2, votes: 3, source: 'like', target: 'A 隊', targetKey: 'A' };
  expect(isConsoleVoteRow({ ...vote, nickname: null, senderId: 'u1' })).toBe(true);
  // The first fault carries `diamonds` as null: the key's mere presence rules a vote out, whatever
  // its value.
  for (const fault of [
    { diamonds: null },
    { source: 'gift' },
    { votes: -1 },
    { target: null },
    { nickname: 5 },
  ])
    expect(isConsoleVoteRow({ ...vote, ...fault }), JSON.stringify(fault)).toBe(false);
});

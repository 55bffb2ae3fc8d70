/*
 * Pins which server messages explainServerMessage accepts and the exact reason it gives for each
 * refusal. The envelope is checked before the fields of the message's kind, and the first fault
 * decides. The last test covers peekEnvelope, which reads what it can from a raw frame and doesn't
 * throw on broken input.
 */
import { expect, test } from 'vitest';
import { explainServerMessage, peekEnvelope } from './inboundMessages';

/**
 * Room matches the one passed to the check; the extra field shows that unknown envelope fields are
 * tolerated.
 */
const envelope = { v: 2, room: 'room-1', ts: 5, extra: true };
const patch = { activeGame: 'solo' };
const ledger = {
  sessionId: 's',
  revision: 1,
  roundId: null,
  roundStartedAt: null,
  sessionDiamonds: 0,
  roundDiamonds: 0,
  historyComplete: true,
};
/**
 * Holds the core roots that the snapshot refusal lists; the row with an empty state lacks them.
 */
const state = {
  activeGame: 'solo',
  pk: { phase: 'idle', scores: [] },
  connection: { room: 'r', source: 'x' },
};

// A null reason means accepted. The row with both a wrong room and a text ts names just the room,
// because that check comes first. The room with its own toString field must come out as JSON,
// since String would throw on it. A patch may leave out consoleGiftLedger, but one that is present
// must be valid, so null is refused. Unknown kinds inside effect and sys pass, whereas an unknown
// t does not.
test.each([
  [{ ...envelope, t: 'state.snapshot', seq: 0, data: { state } }, null],
  [{ ...envelope, t: 'state.patch', seq: 1.5, data: { patch, consoleGiftLedger: ledger } }, null],
  [{ ...envelope, t: 'effect', data: { kind: 'of a later version' } }, null],
  [{ ...envelope, t: 'sys', data: { kind: 'of a later version' } }, null],
  [{ ...envelope, t: 'ack', data: { id: 'c-1', ok: false } }, null],

  [[], '訊息不是物件'],
  [{ ...envelope, room: null, ts: 'x' }, 'room 不符(收到 null,預期 room-1)'],
  [{ ...envelope, room: { toString: 1 } }, 'room 不符(收到 {"toString":1},預期 room-1)'],
  [{ ...envelope, t: 'ack', ts: '5', data: {} }, '信封缺少 number 型的 ts'],
  [{ ...envelope, t: 'ack', data: [] }, '信封的 data 不是物件'],
  [{ ...envelope, t: 'state.snapshot', data: { state } }, 'state.snapshot 缺少 number 型的 seq'],
  [
    { ...envelope, t: 'state.snapshot', seq: 1, data: { state: {} } },
    'state.snapshot 的 state 缺少核心 root(activeGame / pk.phase+scores / connection.room+source)',
  ],
  [{ ...envelope, t: 'state.patch', seq: '1', data: { patch } }, 'state.patch 缺少 number 型的 seq'],
  [
    { ...envelope, t: 'state.patch', seq: 1, data: { patch: { pk: null } } },
    'state.patch 整則被擋下:root pk 應為 object,收到 null',
  ],
  [
    { ...envelope, t: 'state.patch', seq: 1, data: { patch, consoleGiftLedger: null } },
    'state.patch has an invalid console gift projection',
  ],
  [{ ...envelope, t: 'effect', data: {} }, 'effect 的 data.kind 不是 string'],
  [{ ...envelope, t: 'ack', data: { id: 'c-1', ok: 'true' } }, 'ack 的 data.id/data.ok 型別不符'],
  [{ ...envelope, t: 'sys', data: { kind: 1 } }, 'sys 的 data.kind 不是 string'],
  [{ ...envelope, t: 'hb', data: {} }, '認不得的訊息種類 t=hb'],
])('the verdict on %j is %s', (message, reason) => {
  const verdict = explainServerMessage(message, 'room-1');
  // An accepted verdict carries no reason, so it is turned into null to compare with the table.
  expect(verdict.ok ? null : verdict.reason).toBe(reason);
});

test('a dropped frame shows as much of its envelope as can be read', () => {
  // Data is left out of the peek, which takes t and seq alone.
  expect(peekEnvelope('{"t":"state.patch","seq":4,"data":{}}')).toEqual({ t: 'state.patch', seq: 4 });
  // A field of the wrong type is omitted rather than converted, so the text '4' gives no seq.
  expect(peekEnvelope('{"t":1,"seq":"4"}')).toEqual({});
  // Cut-off JSON makes the parser throw, which is caught and gives an empty peek.
  expect(peekEnvelope('{"t":')).toEqual({});
  // A binary frame is no string and is turned away before any parsing.
  expect(peekEnvelope(new ArrayBuffer(4))).toEqual({});
});

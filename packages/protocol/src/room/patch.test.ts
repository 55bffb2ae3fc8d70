import { expect, test } from 'vitest';
import { explainStatePatch, isRoomStateCore, mergePatch } from './patch';
import { emptyRoomState } from './roomState';

test('a patch changes what it names and leaves everything else as the same object', () => {
  const room = emptyRoomState('room-1');
  const before = emptyRoomState('room-1');
  const merged = mergePatch(room, {
    activeGame: 'gauntlet',
    pk: { phase: 'running', powerups: { config: { enabled: true } } },
    gauntlet: { queue: [{ memberId: 'm1' }] },
    hostRankGaps: [{ key: 'a', gap: 3 }],
    poll: null,
  });

  expect(merged).toEqual({
    ...before,
    activeGame: 'gauntlet',
    pk: {
      ...before.pk,
      phase: 'running',
      powerups: { ...before.pk.powerups, config: { ...before.pk.powerups.config, enabled: true } },
    },
    gauntlet: { queue: [{ memberId: 'm1' }] },
    hostRankGaps: [{ key: 'a', gap: 3 }],
  });
  expect(merged.giftCatalog).toBe(room.giftCatalog);
  expect(merged.pk.scores).toBe(room.pk.scores);
  expect(room).toEqual(before);
  expect(mergePatch(room, null)).toBe(room);
});

test.each([
  ['giftBindings', { giftBindings: { a: 'A', b: 'B' } }, { giftBindings: { a: 'B' } }],
  ['a bench map', { pk: { benchScores: { a: 1, b: 2 } } }, { pk: { benchScores: { b: 3 } } }],
  [
    'the targets of a power-up',
    { pk: { powerups: { config: { items: { mist: { targets: { a: 1 } } } } } } },
    { pk: { powerups: { config: { items: { mist: { targets: {} } } } } } },
  ],
])('%s is sent complete, so that a missing key is a deletion', (_name, base, patch) => {
  expect(mergePatch<unknown>(base, patch)).toEqual(patch);
});

test('a member row without a name is completed from the row with its id', () => {
  const members = [
    { id: '1', name: 'A', score: 3 },
    { id: '2', name: 'B', score: 1 },
    { id: '3', name: 'C', score: 0 },
  ];
  const rows = [
    { id: '2', score: 1 },
    { id: '1', score: 5 },
    { id: '9', score: 1 },
    { id: '3', name: 'renamed' },
  ];
  const merged = mergePatch({ memberBoard: { title: 'x', members } }, { memberBoard: { members: rows } });

  expect(merged.memberBoard).toEqual({
    title: 'x',
    members: [
      { id: '2', name: 'B', score: 1 },
      { id: '1', name: 'A', score: 5 },
      { id: '9', name: '', score: 1 },
      { id: '3', name: 'renamed' },
    ],
  });
  // An unchanged row need not be drawn again.
  expect(merged.memberBoard.members[0]).toBe(members[1]);
});

test('keys that could reach a prototype are never applied', () => {
  const hostile = '{"__proto__":{"polluted":1},"constructor":{"polluted":1},"prototype":1,"kept":2}';
  const patch = JSON.parse(`{"pk":${hostile},"giftBindings":${hostile},"toString":{"polluted":1}}`);
  const merged = mergePatch<Record<string, unknown>>({ pk: { phase: 'idle' } }, patch);

  expect(Object.keys(merged.pk as object)).toEqual(['phase', 'kept']);
  expect(Object.keys(merged.giftBindings as object)).toEqual(['kept']);
  for (const value of [merged, merged.pk, merged.giftBindings]) {
    expect(Object.getPrototypeOf(value)).toBe(Object.prototype);
  }
  expect({}).not.toHaveProperty('polluted');
  expect(Object.prototype.toString).not.toHaveProperty('polluted');
});

test.each([
  [{ activeGame: 'solo', unknownRoot: 1, gauntlet: null, customText: [] }, null],
  [[], 'patch 本身不是物件(收到 array)'],
  [{ pk: null }, 'root pk 應為 object,收到 null'],
  [{ poll: 'x' }, 'root poll 應為 object 或 null,收到 string'],
  [{ hostRankGaps: {} }, 'root hostRankGaps 應為 array,收到 object'],
  // The first in the table's order, and roots before what is inside them.
  [{ sound: 1, pk: { scores: {} }, timer: [] }, 'root timer 應為 object,收到 array'],
  [{ pk: { scores: {}, benchGifts: null } }, 'root pk.benchGifts should be an object, received null'],
  [{ pk: { scores: {} } }, 'root pk.scores 應為 array,收到 object'],
  [{ connection: { room: 7 } }, 'root connection.room 應為 string,收到 number'],
])('the shape test of %j says %s', (patch, reason) => {
  const verdict = explainStatePatch(patch);
  expect(verdict.ok ? null : verdict.reason).toBe(reason);
});

test('a room is shown only with its core roots', () => {
  const room = {
    activeGame: 'solo',
    pk: { phase: 'idle', scores: [] },
    connection: { room: 'r', source: 'x' },
  };
  expect(isRoomStateCore(room)).toBe(true);
  const broken = [
    { activeGame: 1 },
    { pk: { phase: 'idle', scores: {} } },
    { pk: { scores: [] } },
    { connection: { room: 'r' } },
    { connection: null },
  ];
  for (const change of broken) expect(isRoomStateCore({ ...room, ...change })).toBe(false);
});

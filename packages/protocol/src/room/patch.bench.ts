import { expect, test } from 'vitest';
import { type Figure, report } from '../../../../scripts/lib/figures';
import { mergePatch } from './patch';
import { emptyRoomState, type RoomState } from './roomState';

const BLOCKS = 300;
const BLOCK_SIZE = 100;

const members = Array.from({ length: 100 }, (_, index) => ({
  id: `member-${index}`,
  name: `團員 ${index}`,
  avatar: `https://pictures.example/${index}.webp`,
  score: index * 10,
  hostId: `host-${index}`,
}));

/** As the room server sends it in a snapshot, with every game loaded. */
function fullRoom(): RoomState {
  const room = emptyRoomState('room-1');
  const gifts = Array.from({ length: 500 }, (_, index) => ({
    id: String(5000 + index),
    name: `Gift ${index}`,
    diamond: index,
    icon: `https://pictures.example/gift-${index}.webp`,
  }));
  const slots = members.slice(0, 24).map(({ id, name }) => ({ slotId: id, name, giftId: '5001', votes: 3 }));
  const loaded = {
    giftCatalog: { items: gifts, loaded: true, lastFetchedAt: 1 },
    giftBindings: bindings('A'),
    memberBoard: { ...room.memberBoard, members },
    gauntlet: {
      phase: 'running',
      queue: members.slice(0, 8).map(({ id, name }) => ({ memberId: id, name })),
    },
    monopoly: {
      phase: 'awaitingRoll',
      seats: [],
      tiles: Array.from({ length: 40 }, (_, index) => ({ index })),
    },
    grid: { phase: 'running', slots, pages: [{ name: '1', carouselSec: 8 }] },
    interactionVotes: { join: { keywords: {} }, comment: { keywords: [] } },
    solo: { phase: 'idle' },
    poll: { phase: 'idle', options: [] },
  };
  return JSON.parse(JSON.stringify({ ...room, ...loaded }));
}

function bindings(side: string) {
  return Object.fromEntries(members.slice(0, 20).map((_, index) => [String(5000 + index), side]));
}

// The score changes because of a gift, and the gift's row in the ledger comes with it.
const consoleGiftLedger = {
  sessionId: 'session-1',
  revision: 812,
  roundId: 'round-7',
  roundStartedAt: 1_767_225_500_000,
  sessionDiamonds: 227_170,
  roundDiamonds: 18_400,
  historyComplete: true,
  upserts: [
    {
      id: 4211,
      ts: 1_767_225_600_101,
      diamonds: 199,
      giftName: 'Gift 12',
      giftId: '5012',
      nickname: '阿明',
      recordId: 'record-4211',
      senderId: '7000000000000000001',
      attributedTo: 'A 隊',
    },
  ],
};

const scores = [
  { side: 'A', score: 128_450, label: 'A 隊' },
  { side: 'B', score: 98_720, label: 'B 隊' },
];

// Without the fields that never change, as the capability "mbLite" allows.
const memberRows = members.map(({ id, score }) => ({ id, score: id === 'member-3' ? 999 : score }));

const cases = [
  {
    name: 'score change (a gift, with its ledger row)',
    data: { patch: { pk: { scores } }, consoleGiftLedger },
    seen: (room: RoomState) => room.pk.scores,
    expected: scores,
  },
  {
    name: 'member row',
    data: { patch: { memberBoard: { members: memberRows } } },
    seen: (room: RoomState) => room.memberBoard?.members[3],
    expected: { ...members[3], score: 999 },
  },
  {
    name: 'whole value',
    data: { patch: { giftBindings: bindings('B') } },
    seen: (room: RoomState) => room.giftBindings,
    expected: bindings('B'),
  },
];

/** Parsing and merging take turns, so that both meet the same state of the machine. */
function measure(text: string, room: RoomState): { ratio: number; merged: RoomState } {
  let merged = room;
  let parsing = 0;
  let merging = 0;
  for (let block = 0; block < BLOCKS; block++) {
    const started = performance.now();
    const messages = Array.from({ length: BLOCK_SIZE }, () => JSON.parse(text));
    const parsed = performance.now();
    for (const message of messages) merged = mergePatch(merged, message.data.patch);
    // The first half lets the engine compile both.
    if (block < BLOCKS / 2) continue;
    parsing += parsed - started;
    merging += performance.now() - parsed;
  }
  return { ratio: merging / parsing, merged };
}

test('merging a patch against parsing its message', (context) => {
  const figures: Figure[] = [];
  for (const { name, data, seen, expected } of cases) {
    const envelope = { t: 'state.patch', v: 1, room: 'room-1', ts: 1_767_225_600_123, seq: 10_482 };
    const room = fullRoom();
    const { ratio, merged } = measure(JSON.stringify({ ...envelope, data }), room);
    figures.push([`Merging / JSON.parse, ${name}`, ratio.toFixed(2), 'below 1']);
    expect(seen(merged)).toEqual(expected);
    expect(merged.giftCatalog).toBe(room.giftCatalog);
  }
  report(context, figures);
});

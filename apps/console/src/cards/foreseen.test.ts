import {
  type CommandPayload,
  DRAW_TOOL_IDS,
  roomAfter as foreseen,
  GIFT_DRAW_KINDS,
  type RoomCommand,
  type RoomState,
  showsChange,
} from '@kelvo/protocol';
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { Room } from '../../../local-services/room/liveRoom';
import { histories, isOffered, panelCommands, roomAfter } from '../testing/cards/randomRooms';

/** A room in which any command may follow. */
function roomLike(state: RoomState) {
  const room = new Room({ key: 'r1', now: () => 1_700_000_500_000, random: () => 0.5 });
  room.apply({ patch: state });
  return room;
}

/** Whether the room, once it has taken a command, shows what was foreseen; true for one that it refuses. */
function comesTrue(room: Room, command: CommandPayload): boolean {
  const expected = foreseen(room.state, command);
  if (room.carryOut(command).error !== undefined) return true;
  return showsChange(room.state, command) !== false && showsChange(expected, command) !== false;
}

test('what a panel sends changes the room as foreseen', () =>
  fc.assert(
    fc.property(histories, panelCommands, (history, command) => {
      const room = roomLike(roomAfter(history));
      fc.pre(isOffered(command, room.state.activeGame));
      return comesTrue(room, command);
    }),
    { numRuns: 120 },
  ));

test('cells change as foreseen on a wall of several pages', () => {
  const room = new Room({ key: 'r1', now: () => 1_700_000_000_000, random: () => 0.5 });
  room.carryOut({ cmd: 'grid.configure', pageSize: 1 });
  const slots = ['s1', 's2'].map((slotId) => ({
    slotId,
    page: 'A',
    type: 'member',
    name: slotId,
    giftId: '',
  }));
  const commands = [
    { cmd: 'grid.setSlots', slots },
    { cmd: 'grid.reorderSlots', slotIds: ['s2', 's1'] },
    { cmd: 'grid.setSlotText', slotId: 's1', text: 'Hi' },
  ];
  expect(commands.filter((command) => !comesTrue(room, command))).toEqual([]);
});

const gifts = [{ id: '5655', name: 'Rose', icon: null, diamonds: 1 }];
const TOOL_COMMANDS: RoomCommand[] = [
  ...DRAW_TOOL_IDS.flatMap((tool): RoomCommand[] => [
    { cmd: 'drawTool.setLabels', tool, labels: ['a', 'b', 'c'] },
    { cmd: 'drawTool.setWeights', tool, weights: [1, 2, 3] },
    { cmd: 'drawTool.setLabels', tool, labels: ['a', 'c'], sectorIds: ['s1', 's3'] },
    { cmd: 'drawTool.setTitle', tool, title: 'Spin' },
    { cmd: 'drawTool.setTitle', tool, title: null },
  ]),
  { cmd: 'drawTool.setDiceCount', tool: 'dice', diceCount: 3 },
  { cmd: 'drawTool.setDiceStyle', diceStyle: 'classic' as never },
  { cmd: 'poll.ensureSets' },
  { cmd: 'poll.configure', question: 'Tea?', options: [{ id: 'a', label: 'Yes' }] },
  { cmd: 'poll.configure', multiVote: true, durationSec: null },
  { cmd: 'luckyFans.setWinnerCount', winnerCount: 3 },
  { cmd: 'luckyFans.setEntries', entries: ['Ann', 'Bob'] },
  { cmd: 'luckyFans.configure', excludedNames: ['Bob'], revealDelayMs: 2000 },
  { cmd: 'warmup.configure', track: 'like', targetCount: 500, holdUntilReset: true },
  { cmd: 'warmup.configure', track: 'gift', targetCount: 5, giftUnit: 'diamonds' },
  { cmd: 'warmup.setOpacity', opacity: 40 },
  { cmd: 'divination.configure', minScore: 70 },
  { cmd: 'blindBox.configure', boxCount: 4 },
  { cmd: 'blindBox.configure', boxes: [{ giftId: '5655', giftName: 'Rose' }] },
  { cmd: 'topLikers.configure', title: 'Top', rangeTo: 7 },
  { cmd: 'memberBoard.setMembers', members: [{ memberId: 'm1', name: 'Ann' }] },
  { cmd: 'memberBoard.setMembers', members: [{ memberId: 'm2', name: 'Bob', hostId: null }] },
  { cmd: 'memberBoard.setTitle', title: 'Crew' },
  { cmd: 'memberBoard.setLayout', columns: 2 } as never,
  { cmd: 'audienceBadge.configure', metric: 'viewers' as never, style: 'classic' } as never,
  { cmd: 'audienceBadge.setGrouping', shown: { gifts: false } as never },
  { cmd: 'vipEntrance.add', handle: '@Ann', displayName: 'Ann', note: null },
  { cmd: 'vipEntrance.update', handle: 'ann', note: 'first fan' },
  { cmd: 'vipEntrance.remove', handle: 'ann' },
  { cmd: 'profileBorder.configureSlot', slotId: 's1', labelText: 'Host' },
  { cmd: 'profileBorder.removeSlot', slotId: 's1' },
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'ann', signatureGiftId: '5655' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'bob' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'bob', signatureGiftId: '5655', nickname: 'Bo' },
  { cmd: 'hostLibrary.reorder', ids: ['h2', 'h1'] },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'ann' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: '' },
  { cmd: 'hostLibrary.remove', id: 'h1' },
  { cmd: 'widget.setStyle', widget: 'poll', style: 'classic' as never },
  { cmd: 'text.set', key: 'poll.title', value: 'Vote' },
  { cmd: 'text.reset', group: 'poll' },
  { cmd: 'block.setVisible', key: 'poll.timer', visible: false },
  { cmd: 'sound.set', volume: 0.4 },
  { cmd: 'scoring.setSettlementGrace', settlementGraceMs: 5000 },
  ...GIFT_DRAW_KINDS.flatMap((kind) => [
    { cmd: `${kind}.setEnabled`, enabled: true } as never,
    { cmd: `${kind}.setTriggerGifts`, gifts } as never,
    { cmd: `${kind}.setTriggerMode`, mode: 'gift' } as never,
    { cmd: `${kind}.setIdleText`, text: 'Play!' } as never,
  ]),
  { cmd: 'gacha.setPrizes', prizes: [{ id: 'p1', label: 'A', weight: 1 }], missWeight: 3 } as never,
];

test('the tools of the interact page change as foreseen, one setting after the other', () => {
  const room = new Room({ key: 'r1', now: () => 1_700_000_000_000, random: () => 0.5 });
  const untrue = TOOL_COMMANDS.filter((command) => !comesTrue(room, command));
  expect(untrue).toEqual([]);
});

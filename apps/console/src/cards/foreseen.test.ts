import {
  type CommandPayload,
  DRAW_TOOL_IDS,
  GIFT_DRAW_KINDS,
  isRecord,
  isSameJson,
  type RoomCommand,
  type RoomState,
  roomAfter,
  showsChange,
} from '@kelvo/protocol';
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { Room } from '../../../local-services/room/liveRoom';
import { histories, isOffered, panelCommands, roomAfter as stateAfter } from '../testing/cards/randomRooms';

/** What only the room server can say, and a streamer can wait for. A field stands for all that it holds. */
const TOLD_LATER: readonly { fields: RegExp; after?: RegExp; because: string }[] = [
  { fields: /^hostRankGaps/, because: 'the gaps between hosts are counted from their gifts' },
  { fields: /^pk\.(scores|sideJoin)/, because: 'the score board and its signs are what viewers see' },
  {
    fields: /^(pk\.|gauntlet\.(phase|revive))/,
    after: /^game\.load/,
    because: 'a round of the game before is ended by the server',
  },
  { fields: /^pk\.records/, because: 'the wins that a host brings along are kept by the server' },
  { fields: /^solo\.effectiveThreshold/, because: 'the goal of the turn is set by the server' },
  {
    fields: /^grid\.(phase|endsAt|slots\.votes)/,
    after: /^grid.configure/,
    because: 'with or without a clock, the server says whether a round runs',
  },
  {
    fields: /^grid\.slots\.votes$/,
    after: /^grid\.setSlots/,
    because: 'votes stay with the person, whom the server knows',
  },
  { fields: /^grid\.(pages|slots\.page)$/, because: 'a page more or less is made by the server' },
  {
    fields: /^monopoly\.seats\.(color|handle|penalties|jail\w+|extraRolls|sponsoredDiamonds)$/,
    because: 'the server deals out the colours, and counts',
  },
  { fields: /^teams\.teams\.(name|color)$/, because: 'the server names a new team' },
  { fields: /^(poll|drawTools\.\w+)\.savedSets/, because: 'a set holds what the server has saved' },
  { fields: /^drawTools\.\w+\.sectors\.(id|color)$/, because: 'a new prize gets its colour from the server' },
  {
    fields: /^drawTools\.\w+\.title$/,
    after: /^drawTool\.setTitle/,
    because: 'the title that a tool came with is worded by the server',
  },
  {
    fields: /^\w+\.idleText$/,
    after: /\.setTrigger/,
    because: 'the server words the prompt after the gifts',
  },
  {
    fields: /^(hostProfiles|gauntlet|grid|solo|monopoly|memberBoard)\./,
    after: /^hostLibrary/,
    because: 'what changes in the roster gets into the games by the server',
  },
  { fields: /\.updatedAt$/, because: 'the clock is that of the server' },
];

interface Difference {
  field: string;
  foreseen: unknown;
  told: unknown;
}

function* differences(foreseen: unknown, told: unknown, field = ''): Generator<Difference> {
  if (Array.isArray(foreseen) && Array.isArray(told) && foreseen.length === told.length) {
    for (const [index, entry] of foreseen.entries()) yield* differences(entry, told[index], field);
  } else if (isRecord(foreseen) && isRecord(told)) {
    for (const name of new Set([...Object.keys(foreseen), ...Object.keys(told)]))
      yield* differences(foreseen[name], told[name], field ? `${field}.${name}` : name);
  } else if ((foreseen ?? null) !== (told ?? null)) yield { field, foreseen, told };
}

/** Sends the commands one right after the other, and gives what their server then says otherwise than foreseen. */
function surprises(room: Room, commands: readonly CommandPayload[]): readonly unknown[] {
  const before = room.state;
  let foreseen = before;
  const accepted: string[] = [];
  const unseen: CommandPayload[] = [];
  for (const command of commands) {
    const isForeseeable = showsChange(foreseen, command) !== undefined;
    const next = roomAfter(foreseen, command);
    if (!isForeseeable || !room.carryOut(command).ok) continue;
    foreseen = next;
    accepted.push(command.cmd);
    if (!showsChange(room.state, command)) unseen.push(command);
  }
  const isNews = ({ field, foreseen }: Difference) => {
    // A game or tool that has just begun comes with settings that only its server knows.
    const hasBegun = before[field.split('.')[0] as keyof RoomState] === null;
    return !(hasBegun && (foreseen === undefined || isSameJson(foreseen, [])));
  };
  const isToldLater = ({ field }: Difference) =>
    TOLD_LATER.some(
      ({ fields, after = /./ }) => fields.test(field) && accepted.some((cmd) => after.test(cmd)),
    );
  const all = [...differences(foreseen, room.state)];
  return [...unseen, ...all.filter((difference) => isNews(difference) && !isToldLater(difference))];
}

/** Two hosts on their sides, one who waits, and a frame; tools with two sets. */
const ON_STAGE: readonly RoomCommand[] = [
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'ann', nickname: 'Ann' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'bob' },
  { cmd: 'hostLibrary.upsert', id: 'h3', handle: 'dan' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'ann' },
  { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'bob' },
  { cmd: 'profileBorder.configureSlot', slotId: 's1', handle: 'ann' },
  { cmd: 'drawTool.addSet', tool: 'omikuji', name: 'Two', blank: true },
  { cmd: 'poll.addSet', name: 'Two' },
];

function staged(state?: RoomState): Room {
  const room = new Room({
    key: 'r1',
    now: () => 1_700_000_500_000,
    random: () => 0.5,
    ...(state && { state }),
  });
  for (const command of ON_STAGE) room.carryOut(command);
  return room;
}

const gifts = [{ id: '5655', name: 'Rose', icon: null, diamonds: 1 }];
const FIGHTER = { memberId: 'ann', name: 'Ann', hostId: 'h1', handle: 'ann', giftId: '5655' };
const cell = (slotId: string, hostId: string) =>
  ({ slotId, hostId, page: 'A', type: 'member', name: slotId, giftId: '1001' }) as const;

const SETTINGS: RoomCommand[] = [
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
  { cmd: 'poll.reset' },
  { cmd: 'timer.reset', id: 1 } as never,
  { cmd: 'luckyFans.setWinnerCount', winnerCount: 3 },
  { cmd: 'luckyFans.setEntries', entries: ['Ann', 'Bob'] },
  { cmd: 'luckyFans.configure', excludedNames: ['Bob'], revealDelayMs: 2000 },
  { cmd: 'warmup.configure', track: 'like', targetCount: 500, holdUntilReset: true },
  { cmd: 'warmup.configure', track: 'gift', targetCount: 5, giftUnit: 'diamonds' },
  { cmd: 'warmup.configure', track: 'gift', giftId: '5655', giftName: 'Rose' },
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
  { cmd: 'profileBorder.configureSlot', slotId: 's1', handle: 'ann' },
  { cmd: 'profileBorder.configureSlot', slotId: 's1', handle: '@Bob', titleText: 'MC' },
  { cmd: 'profileBorder.configureSlot', slotId: 's1', handle: null },
  { cmd: 'profileBorder.removeSlot', slotId: 's1' },
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'ann', signatureGiftId: '5655' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'bob' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'bob', signatureGiftId: '5655', nickname: 'Bo' },
  { cmd: 'hostLibrary.upsert', id: 'h3', handle: 'Cid' },
  { cmd: 'hostLibrary.swap', firstId: 'h1', secondId: 'h2' },
  { cmd: 'hostLibrary.reorder', ids: ['h2', 'h1'] },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'ann' },
  { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'bob' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'zoe' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: '' },
  { cmd: 'hostLibrary.remove', id: 'h3' },
  { cmd: 'widget.setStyle', widget: 'poll', style: 'classic' as never },
  { cmd: 'text.set', key: 'poll.title', value: 'Vote' },
  { cmd: 'text.set', key: 'omikuji.footer', value: 'Luck' },
  ...[0, 1].flatMap((index): RoomCommand[] => [
    { cmd: 'poll.switchSet', index },
    { cmd: 'drawTool.switchSet', tool: 'omikuji', index },
  ]),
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
  // A guest comes before a host, and takes the seat over.
  { cmd: 'gauntlet.setQueue', members: [FIGHTER] },
  { cmd: 'gauntlet.setQueue', members: [{ memberId: 'zoe', name: 'Zoe' }, FIGHTER] },
  { cmd: 'gauntlet.configure', playerCount: 4 },
  { cmd: 'solo.setQueue', members: [{ memberId: 'ann', name: 'Ann' }] },
  { cmd: 'monopoly.setSeats', sides: ['A', 'B'], names: { A: 'Ann', B: 'Bob' } },
  { cmd: 'monopoly.setSeats', sides: ['A', 'B', 'C'], names: { A: 'Ann', B: 'Zoe', C: 'Bob' } },
  { cmd: 'grid.configure', pageSize: 1 },
  { cmd: 'grid.setSlots', slots: [cell('s1', 'h1'), cell('s2', 'gone')] },
  { cmd: 'grid.reorderSlots', slotIds: ['s2', 's1'] },
  { cmd: 'grid.setSlotText', slotId: 's2', text: 'Hi' },
];

test('every setting changes the room as foreseen, one after the other', () => {
  const room = staged();
  expect(SETTINGS.flatMap((command) => surprises(room, [command]))).toEqual([]);
});

test('what is set in a game or a poll that its server has yet to begin shows at once', () => {
  const { state } = staged();
  const first = SETTINGS.filter(({ cmd }) => /^(gauntlet|solo|monopoly|grid|poll.configure)/.test(cmd));
  expect(first.filter((command) => !showsChange(roomAfter(state, command), command))).toEqual([]);
});

/** Without those that name prizes by what the server has called them. */
const settings = fc.constantFrom<CommandPayload>(...SETTINGS.filter((command) => !('sectorIds' in command)));

const SWAP: RoomCommand = { cmd: 'hostLibrary.swap', firstId: 'h1', secondId: 'h2' };
const NOT_BEGUN = {
  gauntlet: null,
  monopoly: null,
  grid: null,
  solo: null,
  interactionVotes: null,
  poll: null,
};

test('a room with edits on their way looks as its server will tell it', () =>
  fc.assert(
    fc.property(
      histories,
      fc.record({ isSwapped: fc.boolean(), isNew: fc.boolean() }),
      fc.array(settings, { maxLength: 20, size: 'max' }),
      fc.array(fc.oneof(panelCommands, panelCommands, settings), { maxLength: 40, size: 'max' }),
      (history, { isSwapped, isNew }, settled, onTheirWay) => {
        const room = staged(stateAfter(history));
        for (const command of [...(isSwapped ? [SWAP] : []), ...settled]) room.carryOut(command);
        if (isNew) room.state = { ...room.state, ...NOT_BEGUN };
        const offered = onTheirWay.filter((command) => isOffered(command, room.state.activeGame));
        expect(surprises(room, offered)).toEqual([]);
      },
    ),
    { numRuns: 250 },
  ));

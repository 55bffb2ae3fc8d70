import { type CommandPayload, type RoomCommand, type RoomState, TEAMS_GAME } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { playedServer } from '../../testing/playedServer';
import { gameSettingsCmds } from '../gameSettings';
import { widgetSettingsCmds } from '../widgetSettings';
import { madeAgain } from './madeAgain';

beforeEach(() => void vi.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => void vi.useRealTimers());

const queue = (...names: string[]): RoomCommand => ({
  cmd: 'solo.setQueue',
  members: names.map((name) => ({ memberId: name, name })),
});
/** The panel sends an empty text, and a card leaves it out. */
const wall = (...texts: string[]): RoomCommand => ({
  cmd: 'grid.setSlots',
  slots: texts.map((text, index) => ({
    ...{ slotId: `s${index}`, page: 'A', type: 'member', name: 'Ann', giftId: '1001' },
    text,
  })),
});
const members = (...names: string[]): RoomCommand => ({
  cmd: 'memberBoard.setMembers',
  members: names.map((name) => ({ memberId: name, name })),
});
const pool = (...texts: string[]): RoomCommand => ({
  cmd: 'monopoly.config',
  penaltyItems: texts.map((text, index) => ({ id: `p${index}`, text, weight: 1 })),
});
const multipliers = (...zoneMultipliers: number[]): RoomCommand => ({
  cmd: 'monopoly.config',
  zoneMultipliers,
});
const choices = (...labels: string[]): RoomCommand => ({
  cmd: 'poll.configure',
  options: labels.map((label, index) => ({ id: 'abc'.charAt(index), label })),
});
const prizes = (...labels: string[]): RoomCommand => ({ cmd: 'drawTool.setLabels', tool: 'wheel', labels });

interface Break {
  game: string;
  /** What the streamer sets, one after the other; the first before the line breaks. */
  own: readonly CommandPayload[];
  /** What somebody else sets meanwhile. */
  other: CommandPayload;
  read: (room: RoomState) => readonly string[] | undefined;
  expected: readonly string[];
}

test.each<[string, Break]>([
  [
    'a queue',
    {
      game: 'solo_spotlight',
      own: [queue('a', 'b'), queue('a', 'b', 'c'), queue('c', 'a', 'b')],
      other: queue('a', 'd'),
      read: ({ solo }) => solo?.queue?.map(({ name }) => name),
      expected: ['c', 'a', 'd'],
    },
  ],
  [
    'a wall',
    {
      game: 'cheer_grid',
      own: [wall('', ''), wall('Sing', '')],
      other: wall('', 'Dance'),
      read: ({ grid }) => grid?.slots?.map(({ text }) => text ?? ''),
      expected: ['Sing', 'Dance'],
    },
  ],
  [
    'a board',
    {
      game: 'cheer_grid',
      own: [members(), members('a')],
      other: members('b'),
      read: ({ memberBoard }) => memberBoard?.members.map(({ name }) => name),
      expected: ['a', 'b'],
    },
  ],
  [
    'a pool',
    {
      game: 'monopoly_board',
      own: [pool('Hum', 'Hop'), pool('Sing', 'Hop')],
      other: pool('Hum', 'Jump'),
      read: ({ monopoly }) => monopoly?.penaltyItems?.map(({ text }) => text),
      expected: ['Sing', 'Jump'],
    },
  ],
  [
    'a list of numbers',
    {
      game: 'monopoly_board',
      own: [multipliers(1, 1.5, 2, 3), multipliers(1, 2.5, 2, 3)],
      other: multipliers(1.2, 1.5, 2, 3),
      read: ({ monopoly }) => monopoly?.zoneMultipliers?.map(String),
      expected: ['1.2', '2.5', '2', '3'],
    },
  ],
  [
    'the options of a poll',
    {
      game: 'cheer_grid',
      own: [choices('Tea', 'Milk'), choices('Tea', 'Water')],
      other: choices('Cake', 'Milk', 'Soup'),
      read: ({ poll }) => poll?.options?.map(({ label }) => label),
      expected: ['Cake', 'Water', 'Soup'],
    },
  ],
  [
    'the prizes of a wheel',
    {
      game: 'cheer_grid',
      own: [prizes('Hum', 'Hum'), prizes('Hum', 'Sing')],
      other: prizes('Hop', 'Hum', 'Dance'),
      read: ({ drawTools }) => drawTools?.wheel?.sectors.map(({ label }) => label),
      expected: ['Hop', 'Sing', 'Dance'],
    },
  ],
])(
  'what others have changed in %s during a break of the line stays',
  async (_, { game, own, other, read, expected }) => {
    const { server, store } = playedServer();
    const [start, ...edits] = own;
    server.live.carryOut({ cmd: 'game.load', game });
    server.live.carryOut(start!);
    await server.connect();
    await vi.advanceTimersByTimeAsync(1000);
    server.drop();
    for (const edit of edits) {
      void store.getState().sendCmdAwaitAck(edit as RoomCommand, undefined, { persistent: true });
    }
    expect(server.live.carryOut(other)).toEqual({ ok: true });
    await vi.advanceTimersByTimeAsync(1000);
    await server.connect();
    await vi.advanceTimersByTimeAsync(5000);
    expect(read(server.live.state)).toEqual(expected);
  },
);

test('a new prize keeps the name and the weight that it got before the line broke and its id was known', async () => {
  const { server, store } = playedServer();
  server.live.carryOut(prizes('Hum', 'Hop'));
  await server.connect();
  await vi.advanceTimersByTimeAsync(1000);
  const send = (edit: RoomCommand) =>
    void store.getState().sendCmdAwaitAck(edit, undefined, { persistent: true });
  const weigh = (...weights: number[]): RoomCommand => ({
    cmd: 'drawTool.setWeights',
    tool: 'wheel',
    weights,
  });
  send(prizes('Hum', 'Hop', 'New'));
  await vi.advanceTimersByTimeAsync(200);
  server.drop();
  send(prizes('Hum', 'Hop', 'Duet'));
  send(weigh(1, 1, 5));
  server.live.carryOut(weigh(3, 1, 1));
  await server.connect();
  await vi.advanceTimersByTimeAsync(5000);
  expect(server.live.state.drawTools?.wheel?.sectors).toMatchObject([
    { label: 'Hum', weight: 3 },
    { label: 'Hop', weight: 1 },
    { label: 'Duet', weight: 5 },
  ]);
});

test('a new order of the hosts outlives a break of the line, and so does who has come meanwhile', async () => {
  const { server, store } = playedServer();
  const add = (id: string) => server.live.carryOut({ cmd: 'hostLibrary.upsert', id, handle: id });
  for (const id of ['ann', 'bob', 'cid']) add(id);
  await server.connect();
  await vi.advanceTimersByTimeAsync(1000);
  server.drop();
  const reorder: RoomCommand = { cmd: 'hostLibrary.reorder', ids: ['cid', 'ann', 'bob'] };
  void store.getState().sendCmdAwaitAck(reorder, undefined, { persistent: true });
  add('dee');
  await vi.advanceTimersByTimeAsync(1000);
  await server.connect();
  await vi.advanceTimersByTimeAsync(5000);
  expect(server.live.state.hostLibrary?.entries.map(({ id }) => id)).toEqual(['cid', 'ann', 'bob', 'dee']);
});

test('where nothing has changed, every setting is sent again as it was', () => {
  const { live: room } = playedServer().server;
  const more: CommandPayload[] = [
    { cmd: 'game.load', game: TEAMS_GAME },
    ...['A', 'B'].map((side) => ({ cmd: 'teams.setMembers', side, members: [{ handle: `in${side}` }] })),
    ...['ann', 'bob'].map((handle) => ({ cmd: 'vipEntrance.add', handle, video: { id: handle } })),
  ];
  for (const command of more) room.carryOut(command);
  const { state } = room;
  const settings: CommandPayload[] = [...gameSettingsCmds(state), ...widgetSettingsCmds(state)];
  for (const command of settings) expect(madeAgain(command, state, state)).toEqual(command);
});

test('what the room has shown is not sent again behind a newer value', async () => {
  const { server, store } = playedServer();
  await server.connect();
  await vi.advanceTimersByTimeAsync(1000);
  const set = (thresholdDiamonds: number): RoomCommand => ({
    cmd: 'fishing.setThreshold',
    thresholdDiamonds,
  });
  const send = (edit: RoomCommand) =>
    void store.getState().sendCmdAwaitAck(edit, undefined, { persistent: true });
  server.ignores = ({ cmd }) => cmd === 'fishing.setThreshold';
  send(set(5));
  server.live.carryOut(set(5));
  await vi.advanceTimersByTimeAsync(400);
  send(set(7));
  server.drop();
  server.ignores = () => false;
  await vi.advanceTimersByTimeAsync(1000);
  await server.connect();
  await vi.advanceTimersByTimeAsync(5000);
  expect(server.live.state.fishing?.thresholdDiamonds).toBe(7);
});

test('an edit is not sent again when only its answer got lost with the line', async () => {
  const { server, store } = playedServer();
  await server.connect();
  await vi.advanceTimersByTimeAsync(1000);
  const edit: RoomCommand = { cmd: 'pk.setScoreDisplay', scoreDisplay: { showRound: false } };
  const answer = store.getState().sendCmdAwaitAck(edit, undefined, { persistent: true });
  await vi.advanceTimersByTimeAsync(200);
  server.drop();
  await server.connect();
  await vi.advanceTimersByTimeAsync(5000);
  expect([server.sent.filter(({ data }) => data.cmd === edit.cmd), await (await answer).later]).toMatchObject(
    [[{ data: edit }], { ok: true }],
  );
});

import type { CommandPayload, RoomCommand } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { STR } from '../locales/first';
import { useConsole } from '../store/console';
import { storedCommand } from '../store/sending/storedCommand';
import { toastTexts } from '../testing/playedRoom';
import { playedServer } from '../testing/playedServer';
import { playedConsole } from '../testing/testConsole';
import { sendCmdChecked } from './checkedSend';

beforeEach(() => {
  vi.useFakeTimers({ now: 1_700_000_000_000 });
});
afterEach(() => {
  useConsole.setState(useConsole.getInitialState(), true);
  vi.useRealTimers();
});

const queue = (...names: string[]): RoomCommand<'solo.setQueue'> => ({
  cmd: 'solo.setQueue',
  members: names.map((name) => ({ memberId: name, name })),
});

/** The streamer adds "b" to the queue of "a"; then the others come from elsewhere. */
async function addAndMeet(line: object, meet: (send: (command: CommandPayload) => void) => Promise<void>) {
  const { server, store } = playedServer();
  server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  server.live.carryOut(queue('a'));
  await server.connect();
  useConsole.setState(store.getState(), true);
  Object.assign(server, { delayMs: 400, ...line });
  void sendCmdChecked(queue('a', 'b'), { okMessage: 'Added' });
  await vi.advanceTimersByTimeAsync(200);
  await meet((command) => server.live.carryOut(command));
  await vi.advanceTimersByTimeAsync(1000);
  return [server.live.state.solo?.queue?.map(({ name }) => name), toastTexts()];
}

test.each([
  ['change before answer', {}],
  ['answer before change', { answersFirst: true, changesBehindMs: 500 }],
  ['whole room in place of a change', { sendsSnapshots: true }],
])(
  'two people add to a list at once and both stand; of two who add the same in other ways, the first is told: %s',
  async (_, line) => {
    const meet = (other: CommandPayload) =>
      addAndMeet(line, async (send) => {
        await vi.advanceTimersByTimeAsync(150);
        send(other);
      });
    expect(await meet(queue('a', 'c'))).toEqual([['a', 'b', 'c'], ['Added']]);
    const members = [{ memberId: 'b', name: 'Bee' }];
    expect(await meet({ cmd: 'solo.setQueue', members })).toEqual([['Bee'], [STR.feedback.overtaken]]);
  },
);

test('an edit that is gone before the room has told of it is made again', async () => {
  const { open, store, client } = playedConsole();
  const [a, b, c] = ['a', 'b', 'c'].map((name) => ({ memberId: name, name }));
  await open('r1', { activeGame: 'solo_spotlight', solo: { queue: [a!] } });
  void store.getState().sendCmdAwaitAck(queue('a', 'b'));
  client().ack('solo.setQueue');
  client().patch({ solo: { queue: [a!, c!] } });
  await vi.advanceTimersByTimeAsync(4000);
  expect(client().sent.at(-1)?.data).toMatchObject({ members: [a, b, c] });
});

test('several edits that one list has taken away are put back together; where that is refused, it is told', async () => {
  const { server, store } = playedServer();
  const names = () => server.live.state.solo?.queue?.map(({ name }) => name).join('');
  server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  server.live.carryOut(queue('a'));
  await server.connect();
  const meet = async (own: string, other: string) => {
    const before = server.sent.length;
    for (const end of [2, 3]) void store.getState().sendCmdAwaitAck(queue(...own.slice(0, end)));
    await vi.advanceTimersByTimeAsync(200);
    server.live.carryOut(queue(...other));
    await vi.advanceTimersByTimeAsync(2000);
    return server.sent.length - before;
  };
  expect([await meet('abc', 'ax'), names(), toastTexts()]).toEqual([3, 'abcx', []]);
  server.live.carryOut(queue('a'));
  await vi.advanceTimersByTimeAsync(1000);
  server.refuses = ({ members }) => (String(JSON.stringify(members)).includes('"x"') ? 'busy' : undefined);
  await meet('abc', 'ax');
  expect([names(), toastTexts()]).toEqual(['ax', [STR.feedback.overtaken]]);
});

test('no success is told of what was meant for a set that a colleague has just left', async () => {
  const { server, store } = playedServer();
  for (const name of ['Party', 'Tea']) server.live.carryOut({ cmd: 'poll.addSet', name });
  await server.connect();
  useConsole.setState(store.getState(), true);
  void sendCmdChecked({ cmd: 'text.set', key: 'poll.header', value: 'Vote' }, { okMessage: 'Saved' });
  server.live.carryOut({ cmd: 'poll.switchSet', index: 0 });
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual([STR.feedback.overtaken]);
});

const makeTier = (name: string): CommandPayload => ({ cmd: 'gacha.setTiers', tiers: [{ id: 't1', name }] });
const greet = (id: string): CommandPayload => ({
  cmd: 'vipEntrance.setVideo',
  handle: 'noura',
  video: { id },
});

test.each<[string, CommandPayload, CommandPayload]>([
  ['made the first of a list', makeTier('Cheap'), makeTier('Tier 1')],
  [
    'named the right answer of a poll',
    { cmd: 'poll.reveal', winnerId: 'a' },
    { cmd: 'poll.reveal', winnerId: 'b' },
  ],
  ['given a fan a video', greet('a'), greet('b')],
  [
    'chosen an art style',
    { cmd: 'widget.setStyle', widget: 'pk', style: 'glowing_vs' },
    { cmd: 'pk.setScoreDisplay', scoreDisplay: { identityLayout: 'push', pushSkin: 'ember_frost' } },
  ],
])('who has %s is told when a colleague does it another way', async (_, own, other) => {
  const { server, store } = playedServer();
  server.live.carryOut({ cmd: 'vipEntrance.add', handle: 'noura' });
  await server.connect();
  void store.getState().sendCmdAwaitAck(storedCommand(own));
  await vi.advanceTimersByTimeAsync(400);
  server.live.carryOut(other);
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual([STR.feedback.overtaken]);
});

test('who has emptied a seat that a colleague fills again is told', async () => {
  const { server, store } = playedServer();
  const seat = (...names: string[]): RoomCommand<'gauntlet.setQueue'> => ({
    cmd: 'gauntlet.setQueue',
    members: names.map((name) => ({ memberId: name, name })),
  });
  server.live.carryOut({ cmd: 'game.load', game: 'arena_gauntlet' });
  server.live.carryOut(seat('a'));
  await server.connect();
  void store.getState().sendCmdAwaitAck(seat());
  await vi.advanceTimersByTimeAsync(2000);
  server.live.carryOut(seat('a'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual([STR.feedback.overtaken]);
});

const wall = (...names: string[]): CommandPayload => ({
  cmd: 'grid.setSlots',
  slots: names.map((name) => ({ slotId: name, type: 'member', name, giftId: '' })),
});
test('two people fill in a wall that a card has brought, and both stand', async () => {
  const { server, store } = playedServer();
  const people = ['a', 'b', 'c'];
  const texts = (...cells: string[]): CommandPayload => ({
    cmd: 'grid.setSlots',
    slots: people.map((name, place) => ({
      slotId: name,
      type: 'member',
      name,
      giftId: '',
      text: cells[place],
    })),
  });
  server.live.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
  server.live.carryOut(wall(...people));
  await server.connect();
  void store.getState().sendCmdAwaitAck(storedCommand(texts('Sing', '', '')));
  await vi.advanceTimersByTimeAsync(200);
  server.live.carryOut(texts('', 'Dance', ''));
  await vi.advanceTimersByTimeAsync(2000);
  expect(server.live.state.grid?.slots?.map(({ text = '' }) => text)).toEqual(['Sing', 'Dance', '']);
});

test('who goes on with a list that a colleague does not see for long keeps all of it', async () => {
  const { server, store } = playedServer();
  server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  server.live.carryOut(queue('a'));
  await server.connect();
  server.delayMs = 2000;
  void store.getState().sendCmdAwaitAck(queue('a', 'b'));
  await vi.advanceTimersByTimeAsync(1100);
  server.live.carryOut(queue('a', 'c'));
  await vi.advanceTimersByTimeAsync(800);
  void store.getState().sendCmdAwaitAck(queue('a', 'b', 'd'));
  await vi.advanceTimersByTimeAsync(2000);
  server.live.carryOut(queue('a', 'c'));
  await vi.advanceTimersByTimeAsync(4000);
  expect(server.live.state.solo?.queue?.map(({ name }) => name).sort()).toEqual(['a', 'b', 'c', 'd']);
});

const gifts = (bindings: object): CommandPayload => ({ cmd: 'attribution.giftReplace', bindings });

/** The start arrives after 150 ms. */
test.each<[string, CommandPayload[], CommandPayload, number, CommandPayload[], string[]]>([
  [
    'another wall ends it',
    [{ cmd: 'game.load', game: 'cheer_grid' }, wall('a', 'b')],
    { cmd: 'grid.start' },
    250,
    [{ cmd: 'grid.configure', timerMode: 'timed' }, wall('b', 'c')],
    [STR.feedback.overtaken],
  ],
  [
    'another duel is played',
    [gifts({ 1001: 'A', 1004: 'B' })],
    { cmd: 'pk.start', durationMs: 60_000 },
    250,
    [gifts({ 1006: 'A', 1020: 'B' })],
    [STR.feedback.overtaken],
  ],
  [
    'another guest is on stage',
    [{ cmd: 'game.load', game: 'solo_spotlight' }, queue('a', 'b', 'c'), { cmd: 'solo.next' }],
    { cmd: 'solo.start', durationMs: 60_000 },
    100,
    [{ cmd: 'solo.next' }],
    [STR.feedback.overtaken],
  ],
  [
    'one gift is another',
    [gifts({ 1001: 'A', 1004: 'B' })],
    { cmd: 'pk.start', durationMs: 60_000 },
    250,
    [gifts({ 1001: 'A', 1020: 'B' })],
    [],
  ],
])('a round is started while a colleague changes the game: %s', async (_, card, start, ms, others, told) => {
  const { server, store } = playedServer();
  for (const command of card) server.live.carryOut(command);
  await server.connect();
  void store.getState().sendCmdAwaitAck(storedCommand(start));
  await vi.advanceTimersByTimeAsync(ms);
  for (const command of others) server.live.carryOut(command);
  await vi.advanceTimersByTimeAsync(5000);
  expect(toastTexts()).toEqual(told);
});

test('what the room server finds out about a host takes nothing away', async () => {
  const { server, store } = playedServer();
  server.live.carryOut({ cmd: 'hostLibrary.upsert', id: 'h1', handle: 'ann', nickname: 'Ann' });
  await server.connect();
  await vi.advanceTimersByTimeAsync(5000);
  const before = store.getState().state.hostLibrary?.entries[0];
  void store.getState().sendCmdAwaitAck({ cmd: 'hostLibrary.upsert', id: 'h1', handle: 'zoe' });
  await vi.advanceTimersByTimeAsync(5000);
  const after = store.getState().state.hostLibrary?.entries[0];
  expect([after?.handle, after?.tiktokUserId === before?.tiktokUserId, toastTexts()]).toEqual([
    'zoe',
    false,
    [],
  ]);
});

test('who sets what the room has already loses nothing to anybody', async () => {
  const { server, store } = playedServer();
  server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  server.live.carryOut(queue('a'));
  await server.connect();
  void store.getState().sendCmdAwaitAck(queue('a'));
  await vi.advanceTimersByTimeAsync(4000);
  expect(toastTexts()).toEqual([]);
});

test('a room that has yet to speak after a new connection takes nothing away', async () => {
  const { server, store } = playedServer();
  server.changesBehindMs = 500;
  await server.connect();
  void store.getState().sendCmdAwaitAck({ cmd: 'pk.setDivider', width: 7 });
  await vi.advanceTimersByTimeAsync(400);
  void store.getState().connect('r1', { token: 't', expiresAt: 1 });
  await vi.advanceTimersByTimeAsync(4000);
  expect(toastTexts()).toEqual([]);
});

test('who builds on the edit, or changes something else, takes nothing away', async () => {
  const told = await addAndMeet({}, async (send) => {
    await vi.advanceTimersByTimeAsync(300);
    send(queue('c', 'b', 'a'));
    send({ cmd: 'solo.config', judge: false });
  });
  expect(told).toEqual([['c', 'b', 'a'], ['Added']]);
});

const wheel = (labels: string, sectorIds?: string[]): RoomCommand<'drawTool.setLabels'> => ({
  cmd: 'drawTool.setLabels',
  tool: 'wheel',
  labels: [...labels],
  ...(sectorIds && { sectorIds }),
});
const weigh = (...weights: number[]): RoomCommand => ({
  cmd: 'drawTool.setWeights',
  tool: 'wheel',
  weights,
});

test.each([
  [
    'one goes, one comes, another goes',
    undefined,
    [wheel('ac', ['s1', 's3']), weigh(1, 1), wheel('acd'), wheel('ad', ['s1']), weigh(1, 1)],
  ],
  ['one more with the text of another', undefined, [wheel('abcc')]],
  [
    'what a refused edit was to make room for',
    'drawTool.setLabels',
    [weigh(1, 2, 3), wheel('bc', ['s2', 's3']), weigh(2, 3)],
  ],
])('who changes a list alone, and quickly, loses nothing to anybody: %s', async (_, refused, edits) => {
  const { server, store } = playedServer();
  server.live.carryOut(wheel('abc'));
  await server.connect();
  server.refuses = ({ cmd }) => (cmd === refused ? 'internal error' : undefined);
  for (const edit of edits) void store.getState().sendCmdAwaitAck(edit);
  await vi.advanceTimersByTimeAsync(5000);
  expect(toastTexts()).toEqual([]);
});

/** Of the other one's commands the last comes after the own ones, any other before them. */
test.each<[string, RoomCommand[], RoomCommand[], string[]]>([
  [
    'a removed prize comes back',
    [wheel('acd', ['s1', 's3', 's4']), weigh(1, 1, 1)],
    [wheel('abcx')],
    [STR.feedback.overtaken],
  ],
  [
    'a new name comes between two removals',
    [wheel('abxd')],
    [wheel('bcd', ['s2', 's3', 's4']), wheel('d', ['s4'])],
    [STR.feedback.overtaken],
  ],
  ['one gets a new name, and one more comes', [wheel('xbcd')], [wheel('abcde')], []],
  ['one gets a new name, and another goes', [wheel('xbcd')], [wheel('abd', ['s1', 's2', 's4'])], []],
  ['a new prize gets the id of a removed one', [wheel('abc', ['s1', 's2', 's3'])], [wheel('abcn')], []],
])('two people change the prizes at once: %s', async (_, own, others, told) => {
  const { server, store } = playedServer();
  server.live.carryOut(wheel('abcd'));
  await server.connect();
  for (const edit of own) void store.getState().sendCmdAwaitAck(edit);
  for (const command of others.slice(0, -1)) server.live.carryOut(command);
  await vi.advanceTimersByTimeAsync(250);
  server.live.carryOut(others.at(-1)!);
  await vi.advanceTimersByTimeAsync(5000);
  expect(toastTexts()).toEqual(told);
});

const takeIn = (memberId: string): RoomCommand<'memberBoard.setMembers'> => ({
  cmd: 'memberBoard.setMembers',
  members: [{ memberId, name: 'Ann', hostId: 'a' }],
});

test.each<[string, RoomCommand[], RoomCommand, string[]]>([
  [
    'a host gets two names, and the dialog forgets whom it has looked up',
    [
      { cmd: 'hostLibrary.upsert', id: 'a', handle: 'a', nickname: 'Ann' },
      { cmd: 'hostLibrary.lookup', handle: '' },
    ],
    { cmd: 'hostLibrary.upsert', id: 'a', handle: 'a', nickname: 'Amy' },
    [STR.feedback.overtaken],
  ],
  [
    'a host who was moved goes',
    [{ cmd: 'hostLibrary.reorder', ids: ['b', 'c', 'a'] }],
    { cmd: 'hostLibrary.remove', id: 'a' },
    [],
  ],
  ['both take in the same host', [takeIn('m1')], takeIn('m2'), []],
])('two people work with the same hosts at once: %s', async (_, own, others, told) => {
  const { server, store } = playedServer();
  for (const id of 'abc') server.live.carryOut({ cmd: 'hostLibrary.upsert', id, handle: id });
  await vi.advanceTimersByTimeAsync(3000);
  await server.connect();
  for (const edit of own) {
    // Nobody presses a button for it.
    const automatic = edit.cmd === 'hostLibrary.lookup';
    void store.getState().sendCmdAwaitAck(edit, undefined, { automatic });
  }
  await vi.advanceTimersByTimeAsync(250);
  server.live.carryOut(others);
  await vi.advanceTimersByTimeAsync(5000);
  expect(toastTexts()).toEqual(told);
});

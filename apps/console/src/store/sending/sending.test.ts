import { type CommandPayload, emptyRoomState, type GameId } from '@kelvo/protocol';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { playedConsole } from '../../testing/testConsole';
import { dismissToast, getToasts } from '../toasts';
import { configurationSaveState, configurationScope } from './configurationSaves';
import { storedCommand } from './storedCommand';

const SETS = { poll: { activeSet: 1, savedSets: [{ name: 'a' }, { name: 'b' }] } };
const EDIT = { cmd: 'poll.configure', question: 'Tea?' } as const;

/** A poll's question is edited after the line to its room was lost. */
async function editWithoutLine({ store, open }: Pick<ReturnType<typeof playedConsole>, 'store' | 'open'>) {
  const client = await open('r1', SETS);
  client.lose();
  void store.getState().sendCmdAwaitAck(EDIT, undefined, { persistent: true });
  await vi.advanceTimersByTimeAsync(0);
  return client;
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  for (const { id } of getToasts()) dismissToast(id);
  vi.runAllTimers();
  vi.useRealTimers();
});

const START = { cmd: 'pk.start', durationMs: 60_000 } as const;
const BY_ITSELF = { automatic: true } as const;

const shown = () => getToasts().map(({ message }) => message);

test('an edit made as soon as the line is back goes out after those that waited for it', async () => {
  const played = playedConsole();
  const client = await editWithoutLine(played);
  client.sent.length = 0;
  client.report('open');
  const next = { ...EDIT, question: 'Cake?' };
  void played.store.getState().sendCmdAwaitAck(next, undefined, { persistent: true });
  await vi.advanceTimersByTimeAsync(0);
  expect(client.sent).toEqual([]);
  client.snapshot(SETS);
  await vi.advanceTimersByTimeAsync(0);
  expect(client.sent.map(({ data }) => data)).toEqual([EDIT, next]);
});

test('what is added before the first word of the room joins what the room has', async () => {
  const { store, client } = playedConsole();
  const isOpenAndBlank = vi.fn();
  store.subscribe(({ status, isRoomKnown }) => {
    if (status === 'open' && !isRoomKnown) isOpenAndBlank();
  });
  await store.getState().connect('r1', {});
  client().report('open');
  const add = { cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['New'] } as const;
  void store.getState().sendCmdAwaitAck(add, undefined, { persistent: true });
  await vi.advanceTimersByTimeAsync(0);
  expect([store.getState().status, client().sent]).toEqual(['connecting', []]);
  const sectors = ['Sing', 'Dance'].map((label, place) => ({ id: `s${place}`, label, weight: 1 }));
  const { drawTools } = emptyRoomState('r1');
  client().snapshot({ drawTools: { ...drawTools, wheel: { ...drawTools.wheel, sectors } } });
  await vi.advanceTimersByTimeAsync(0);
  expect(store.getState().status).toBe('open');
  // A card's editor would give up the room in sight.
  expect(isOpenAndBlank).not.toHaveBeenCalled();
  expect(client().sent.at(-1)?.data).toMatchObject({ labels: ['Sing', 'Dance', 'New'] });
});

test('a command travels in its envelope, with the language where defaults are written', async () => {
  const { store, open } = playedConsole();
  const client = await open('r1');
  const { sendCmd } = store.getState();
  const ids = [
    sendCmd({ cmd: 'game.load', game: 'cheer_grid' }, BY_ITSELF),
    sendCmd({ cmd: 'game.load', game: 'cheer_grid', lang: 'ja' }, BY_ITSELF),
    sendCmd(START, BY_ITSELF),
  ];
  expect(new Set(ids).size).toBe(3);
  for (const id of ids) expect(id).toMatch(/^c-[0-9a-f]{32}$/);
  const envelope = { t: 'cmd', v: 1, room: 'r1', ts: Date.now() };
  expect(client.sent).toEqual([
    { ...envelope, id: ids[0], data: { cmd: 'game.load', game: 'cheer_grid', lang: 'en' } },
    { ...envelope, id: ids[1], data: { cmd: 'game.load', game: 'cheer_grid', lang: 'ja' } },
    { ...envelope, id: ids[2], data: START },
  ]);
});

describe('every awaited command has exactly one answer', () => {
  test('the ack, or the end of the wait; what comes later changes nothing', async () => {
    const { store, open } = playedConsole();
    const client = await open();
    const { sendCmdAwaitAck } = store.getState();
    const refused = sendCmdAwaitAck({ cmd: 'pk.pause' });
    const silent = sendCmdAwaitAck({ cmd: 'pk.resume' }, 200);
    client.ack('pk.pause', { error: 'busy', code: 'x' });
    vi.advanceTimersByTime(200);
    client.ack('pk.resume');
    expect(await refused).toMatchObject({ ok: false, error: 'busy', code: 'x' });
    expect(await silent).toMatchObject({ ok: false, error: 'ack_timeout' });
  });

  test.each<[string, (played: ReturnType<typeof playedConsole>) => void]>([
    ['a lost socket', ({ client }) => client().lose()],
    ['a change of path', ({ client }) => client().options.onPathSwitch?.()],
    ['another connection', ({ store }) => void store.getState().connect('r2', {})],
    ['the end of the connection', ({ store }) => store.getState().closeConnection()],
  ])('%s', async (_case, end) => {
    const played = playedConsole();
    await played.open();
    const answer = played.store.getState().sendCmdAwaitAck({ cmd: 'pk.end' }, 60_000);
    end(played);
    expect(await answer).toMatchObject({ ok: false, error: 'connection_changed' });
  });

  test('without a socket, at once and without a notice', async () => {
    const { sendCmdAwaitAck } = playedConsole().store.getState();
    // @ts-expect-error The compiler checks the fields, although the store also takes stored commands.
    const answer = await sendCmdAwaitAck({ cmd: 'pk.end', force: true });
    expect(answer).toMatchObject({ ok: false, error: 'not_connected' });
    expect(shown()).toEqual([]);
  });
});

test('a start whose answer got lost can be made again, and locks the show no longer than an answer takes', async () => {
  const { store, open } = playedConsole();
  const client = await open();
  for (const sent of [1, 2]) {
    const answer = store.getState().sendCmdAwaitAck(START);
    expect([client.sent.length, store.getState().isRoundStarting]).toEqual([sent, true]);
    await vi.advanceTimersByTimeAsync(5000);
    expect(await answer).toMatchObject({ error: 'ack_timeout' });
    expect(store.getState().isRoundStarting).toBe(false);
  }
});

describe('a start command after the live room ended', () => {
  const ended = (errorCode: string, source = 'disconnected') => ({
    connection: { ...emptyRoomState('r1').connection, source: source as 'disconnected', errorCode },
  });
  const sentAfter = async (state: object, payload: CommandPayload, handle: string | null = '@ann') => {
    const { store, open } = playedConsole();
    const client = await open('r1', state);
    store.getState().setConnectHandle(handle);
    void store.getState().sendCmdAwaitAck(storedCommand(payload));
    vi.advanceTimersByTime(0);
    return client.sent.map(({ data }) => data.cmd);
  };

  test('brings the live room back, at most every 15 seconds', async () => {
    const { store, open } = playedConsole();
    const client = await open('r1', ended('live_ended'));
    const { setConnectHandle, sendCmdAwaitAck } = store.getState();
    setConnectHandle('ann');
    for (const wait of [10_000, 5000, 0]) {
      void sendCmdAwaitAck(START);
      vi.advanceTimersByTime(wait);
    }
    expect(client.sent.map(({ data }) => data.cmd)).toEqual([
      'pk.start',
      'room.connect',
      'pk.start',
      'pk.start',
      'room.connect',
    ]);
    expect(client.sent[1]?.data).toEqual({ cmd: 'room.connect', uniqueId: 'ann' });
    expect(shown()[0]).toBe(STR.shell.autoReconnectToast('ann'));
  });

  test.each<[string, object, string, string | null]>([
    ['another reason', ended('user_offline'), 'pk.start', 'ann'],
    ['a link that is not lost', ended('live_ended', 'connecting'), 'pk.start', 'ann'],
    ['another command', ended('live_ended'), 'pk.pause', 'ann'],
    ['a longer name', ended('live_ended'), 'song.round.start', 'ann'],
    ['no account', ended('live_ended'), 'pk.start', ' '],
  ])('not with %s', async (_case, state, cmd, handle) => {
    expect(await sentAfter(state, { cmd }, handle)).toEqual([cmd]);
  });
});

test('a requested game is pending until the room shows it, or for four seconds', async () => {
  const { store, open } = playedConsole();
  const client = await open();
  const pending = () => store.getState().pendingGame;
  const load = (game: GameId) => void store.getState().sendCmdAwaitAck({ cmd: 'game.load', game });
  load('cheer_grid');
  client.patch({ activeGame: 'solo_spotlight' });
  expect(pending()).toBe('cheer_grid');
  client.patch({ activeGame: 'cheer_grid' });
  expect(pending()).toBeNull();
  load('solo_spotlight');
  client.snapshot({ activeGame: 'solo_spotlight' });
  expect(pending()).toBeNull();
  load('pk_duel_3');
  vi.advanceTimersByTime(3000);
  load('pk_duel_4');
  vi.advanceTimersByTime(3999);
  expect(pending()).toBe('pk_duel_4');
  vi.advanceTimersByTime(1);
  expect(pending()).toBeNull();
});

test('a change of the active poll set shows whether it was saved', async () => {
  const { store, open } = playedConsole();
  const client = await open('r1', { poll: { activeSet: 1, savedSets: [{ name: 'a' }, { name: 'b' }] } });
  const saving = () => configurationSaveState(configurationScope('r1', store.getState().wsUrl, 'poll', 1, 2));
  void store.getState().sendCmdAwaitAck({ cmd: 'poll.configure', question: 'Tea?' });
  expect(saving().pending).toBe(1);
  client.ack('poll.configure', { error: 'poll_running' });
  await vi.advanceTimersByTimeAsync(0);
  expect(saving()).toMatchObject({ pending: 0, error: 'poll_running' });
});

test.each([
  ['the same set of a fresh room, once that has its settings back', 1, ['settings', 'Tea?']],
  ['no other set', 0, ['settings']],
])('an edit that got lost with the line goes to %s', async (_case, activeSet, expected) => {
  let settle = () => {};
  const { store, open } = playedConsole({
    widgetSettingsAutosave: {
      onSnapshot(state, { ready, currentState, restore }) {
        if (state.settingsRestorable) void restore([]);
        settle = () => ready(currentState());
        if (!state.settingsRestorable) settle();
      },
      onPatch() {},
      needsConfirmedEdit: false,
      onConfirmedEdit() {},
    },
  });
  const client = await editWithoutLine({ store, open });
  client.report('open');
  client.snapshot({ settingsRestorable: true, poll: { savedSets: [{ name: '' }] } });
  client.patch({ drawTools: {}, fountain: {}, poll: { ...SETS.poll, activeSet } });
  settle();
  await vi.advanceTimersByTimeAsync(0);
  expect(client.sent.map(({ data }) => data.question ?? 'settings')).toEqual(expected);
  expect(store.getState().edits.length).toBe(expected.length - 1);
});

test('an edit outlives a connection made anew to the same room, and is told when the room then refuses it', async () => {
  const { store, open } = playedConsole();
  await editWithoutLine({ store, open });
  const next = await open('r1', SETS);
  await vi.advanceTimersByTimeAsync(0);
  next.ack('poll.configure', { error: 'poll_running' });
  await vi.advanceTimersByTimeAsync(0);
  const scope = configurationScope('r1', store.getState().wsUrl, 'poll', 1, 2);
  expect(configurationSaveState(scope)).toEqual({ pending: 0, failed: [EDIT], error: 'poll_running' });
  expect(store.getState().edits).toEqual([]);
});

test('an accepted edit takes the place of remembered settings that could not be restored', async () => {
  const onConfirmedEdit = vi.fn();
  const { store, open } = playedConsole({
    widgetSettingsAutosave: {
      onSnapshot: (state, { ready }) => ready(state),
      onPatch() {},
      needsConfirmedEdit: true,
      onConfirmedEdit,
    },
  });
  const client = await open('r1');
  const { sendCmd, sendCmdAwaitAck } = store.getState();
  const settle = () => vi.advanceTimersByTimeAsync(0);

  void sendCmdAwaitAck(START);
  client.ack('pk.start');
  sendCmd({ cmd: 'sound.set' }, BY_ITSELF);
  client.ack('sound.set');
  void sendCmdAwaitAck({ cmd: 'sound.set' });
  client.ack('sound.set', { error: 'no' });
  await settle();
  expect(onConfirmedEdit).not.toHaveBeenCalled();

  void sendCmdAwaitAck({ cmd: 'sound.set' });
  client.patch({ sound: { enabled: false } });
  client.ack('sound.set');
  await settle();
  const { wsUrl, state } = store.getState();
  expect(onConfirmedEdit).toHaveBeenCalledExactlyOnceWith(state, JSON.stringify([wsUrl, 'r1']));
});

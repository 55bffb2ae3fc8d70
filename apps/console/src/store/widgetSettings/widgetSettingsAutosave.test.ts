import type { CmdAck, CommandPayload, RoomCommand, RoomState } from '@kelvo/protocol';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { freshRoom } from '../../../../local-services/room/freshRoom';
import { Room } from '../../../../local-services/room/liveRoom';
import { playedServer } from '../../testing/playedServer';
import { playedConsole } from '../../testing/testConsole';
import { savedVipEntranceVideoIds } from './storedList';
import { type SettingsRoom, WidgetSettingsAutosave } from './widgetSettingsAutosave';

beforeEach(() => {
  localStorage.clear();
  vi.spyOn(console, 'warn').mockReturnValue();
});

const tell = vi.fn();
const stored = () => localStorage.getItem('kelvo.widgetSettings');
const storedFont = () =>
  new WidgetSettingsAutosave().load()?.find(({ cmd }) => cmd === 'display.setFont')?.font;

/** A room as the console sees it. Commands of the streamer reach the autosave as the store would bring them. */
class LiveRoom implements SettingsRoom {
  readonly room: Room;
  readonly events: string[] = [];
  isConnected = true;
  /** Answers the restore in place of the room. */
  answer: (() => Promise<Partial<CmdAck>>) | undefined;

  constructor(
    readonly roomKey: string,
    readonly autosave = new WidgetSettingsAutosave(localStorage, tell),
  ) {
    this.room = new Room({ key: roomKey, now: () => 0 });
    this.room.watch({ onPatch: () => autosave.onPatch(this.room.state, roomKey), onEffect: () => {} });
  }

  currentState = () => this.room.state;
  stillSameRoom = () => this.isConnected;
  failed = () => void this.events.push('failed');
  ready = (state: RoomState) => void this.events.push(`ready ${state.overlayFont}`);

  restore = async (cmds: CommandPayload[]): Promise<CmdAck> => {
    this.events.push('restore');
    const ack = this.answer ? await this.answer() : this.room.carryOut({ cmd: 'settings.restore', cmds });
    return { id: '', ok: false, ...ack };
  };

  async snapshot() {
    this.autosave.onSnapshot(this.room.state, this);
    await vi.waitFor(() => expect(this.events.at(-1)).toMatch('ready'));
    return this.events.splice(0);
  }

  /** The streamer changes a setting. */
  edit(font: string) {
    const { ok } = this.room.carryOut({ cmd: 'display.setFont', font });
    if (ok && this.autosave.needsConfirmedEdit) this.autosave.onConfirmedEdit(this.room.state, this.roomKey);
  }
}

async function rememberFont(font: string) {
  const live = new LiveRoom('earlier');
  await live.snapshot();
  live.edit(font);
  expect(storedFont()).toBe(font);
}

test('settings follow the streamer into a fresh room, once', async () => {
  await rememberFont('noto_sans_tc');
  const live = new LiveRoom('fresh');
  expect(await live.snapshot()).toEqual(['restore', 'ready noto_sans_tc']);
  expect(await live.snapshot()).toEqual(['ready noto_sans_tc']);
  live.autosave.onPatch({ ...live.room.state, overlayFont: 'iansui' }, 'another room');
  expect(storedFont()).toBe('noto_sans_tc');
});

test('a room that refuses them does not overwrite them until a setting is changed in it', async () => {
  await rememberFont('noto_sans_tc');
  const live = new LiveRoom('fresh');
  live.answer = async () => ({ error: 'internal error' });
  expect(await live.snapshot()).toEqual(['restore', 'failed', 'ready iansui']);
  live.room.carryOut({ cmd: 'sound.set', volume: 0.1 });
  expect(storedFont()).toBe('noto_sans_tc');
  live.edit('jf_open_huninn');
  expect(storedFont()).toBe('jf_open_huninn');
});

test('a room that got its settings from another console is remembered as it is', async () => {
  await rememberFont('noto_sans_tc');
  const live = new LiveRoom('fresh');
  live.answer = async () => ({ error: 'settings_not_restorable' });
  expect(await live.snapshot()).toEqual(['restore', 'ready iansui']);
  expect(storedFont()).toBe('iansui');
});

test('an answer that comes after the connection was lost changes nothing', async () => {
  await rememberFont('noto_sans_tc');
  const live = new LiveRoom('fresh');
  live.answer = async () => {
    live.isConnected = false;
    return { error: 'connection_changed' };
  };
  live.autosave.onSnapshot(live.room.state, live);
  await new Promise((resolve) => setTimeout(resolve));
  expect(live.events).toEqual(['restore']);
  expect(storedFont()).toBe('noto_sans_tc');

  live.isConnected = true;
  live.answer = undefined;
  expect(await live.snapshot()).toContain('ready noto_sans_tc');
});

test('a server that restores nothing is not asked to, and its room is remembered from the first patch on', async () => {
  const live = new LiveRoom('old');
  live.room.state = { ...live.room.state, settingsRestorable: undefined };
  expect(await live.snapshot()).toEqual(['ready iansui']);
  expect(stored()).toBeNull();
  live.edit('noto_sans_tc');
  expect(storedFont()).toBe('noto_sans_tc');
});

test('the streamer learns once that the settings can no longer be stored', async () => {
  await rememberFont('noto_sans_tc');
  const live = new LiveRoom('earlier');
  live.room.apply({ patch: { settingsRestorable: false } });
  await live.snapshot();
  const setHeader = (value: string) => live.room.carryOut({ cmd: 'text.set', key: 'poll.header', value });
  tell.mockClear();
  setHeader('x'.repeat(201));
  live.edit('jf_open_huninn');
  expect(tell).toHaveBeenCalledOnce();
  expect(storedFont()).toBe('iansui');

  setHeader('short');
  expect(storedFont()).toBe('jf_open_huninn');
  setHeader('x'.repeat(201));
  expect(tell).toHaveBeenCalledTimes(2);
});

test('a stored list is refused whole, but still names the videos in use', () => {
  const video = { cmd: 'vipEntrance.setVideo', handle: 'ann', video: { id: 'v1' } };
  const isRead = (record: unknown) => {
    localStorage.setItem('kelvo.widgetSettings', JSON.stringify(record));
    return new WidgetSettingsAutosave().load() !== null;
  };
  expect(isRead({ version: 1, cmds: [video] })).toBe(true);
  expect(isRead({ version: 1, cmds: [{ ...video, note: '籤'.repeat(171_000) }] })).toBe(false);
  expect(isRead({ version: 2, cmds: [video] })).toBe(false);
  expect(isRead({ version: 1, cmds: [video, { cmd: 'room.connect' }] })).toBe(false);
  expect(isRead({ version: 1, cmds: Array(501).fill(video) })).toBe(false);
  expect(savedVipEntranceVideoIds()).toEqual(new Set(['v1']));
  localStorage.setItem('kelvo.widgetSettings', '{');
  expect(savedVipEntranceVideoIds()).toEqual(new Set());
});

test('what was typed without a line is there after a restart of the room server, whenever that tells of the settings', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const widgetSettingsAutosave = new WidgetSettingsAutosave(localStorage, tell);
  const { server, store } = playedServer({ widgetSettingsAutosave });
  const send = (command: RoomCommand) =>
    store.getState().sendCmdAwaitAck(command, undefined, { persistent: true });
  const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  await server.connect();
  void send({ cmd: 'poll.ensureSets' });
  await pass(800);
  void send({ cmd: 'poll.addSet', name: 'Second' });
  await pass(800);
  const restart = async () => {
    server.drop();
    server.live.state = freshRoom('r1', 'en', Date.now());
    await server.connect();
  };
  server.drop();
  void send({ cmd: 'poll.configure', question: 'Tea?' });
  server.changesBehindMs = 300;
  await restart();
  // It answers, and restarts before it tells of the settings.
  await pass(400);
  await restart();
  await pass(2000);
  expect(server.live.state.poll).toMatchObject({ question: 'Tea?', savedSets: [{}, { name: 'Second' }] });
});

test('a room that has answered, and breaks down before it has the settings, does not take their place', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const video = { cmd: 'vipEntrance.setVideo', handle: 'ann', video: { id: 'v1' } };
  const remembered = JSON.stringify({ version: 1, cmds: [video] });
  localStorage.setItem('kelvo.widgetSettings', remembered);
  const { open } = playedConsole({ widgetSettingsAutosave: new WidgetSettingsAutosave(localStorage, tell) });
  const client = await open('r1', { settingsRestorable: true });
  client.ack('settings.restore');
  client.lose();
  await vi.advanceTimersByTimeAsync(2000);
  // The line is back, and the room's first word still on its way.
  client.report('open');
  await vi.advanceTimersByTimeAsync(2000);
  expect(localStorage.getItem('kelvo.widgetSettings')).toBe(remembered);
});

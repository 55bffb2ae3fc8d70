import { type ConsoleGiftLedger, emptyRoomState, type RoomState } from '@kelvo/protocol';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { playedConsole } from '../../testing/testConsole';
import { troubleOf } from '../context';
import { configurationSaveEpoch } from '../sending/configurationSaves';
import { getEvents } from './eventLog';

const START = 1_800_000_000_000;

beforeEach(() => vi.useFakeTimers({ now: START }));
afterEach(() => vi.useRealTimers());

const inLiveRoom = (roomId: string | null): Partial<RoomState> => ({
  connection: { ...emptyRoomState('r1').connection, source: 'connected', roomId },
});
const running = { pk: { phase: 'running' as const } };
const ledger = (revision: number, fields: Partial<ConsoleGiftLedger> = {}): ConsoleGiftLedger => ({
  sessionId: 's',
  revision,
  roundId: null,
  roundStartedAt: 50,
  sessionDiamonds: revision,
  roundDiamonds: revision,
  historyComplete: true,
  ...fields,
});

describe('the mirror of the room', () => {
  test('a patch changes only what it names', async () => {
    const { store, open } = playedConsole();
    const client = await open();
    client.effect({ kind: 'gift', diamonds: 5 });
    const before = store.getState();
    client.patch({ poll: { question: 'Tea?' } });
    const after = store.getState();
    const { state: room, roomMsgSeq, log, ...others } = before;
    expect(after.state.poll).toEqual({ question: 'Tea?' });
    expect(after.state.drawTools).toBe(room.drawTools);
    expect(after.roomMsgSeq).toBe(roomMsgSeq + 1);
    expect(after.log[0]?.text).toBe('state.patch poll');
    expect(after.log.slice(1)).toEqual(log);
    for (const field of Object.keys(others) as (keyof typeof others)[]) {
      expect(after[field], field).toBe(others[field]);
    }
  });

  test('entries that nobody could read do not reach it, in a snapshot or a patch', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { store, open } = playedConsole();
    const fan = { handle: 'ann', displayName: null, note: null };
    const client = await open('r1', {
      vipEntrance: { fans: [null, fan] },
      hostLibrary: { entries: { a: {} } },
      hostProfiles: {},
      attributionReassign: { entries: {} },
    } as unknown as Partial<RoomState>);
    const lists = () => {
      const { vipEntrance, hostLibrary, hostProfiles, attributionReassign } = store.getState().state;
      return [vipEntrance?.fans, hostLibrary?.entries, hostProfiles?.profiles, attributionReassign?.entries];
    };
    expect(lists()).toEqual([[fan], [], [], []]);
    client.patch({ hostLibrary: { entries: [null as never] } });
    expect(lists()).toEqual([[fan], [], [], []]);
  });

  test('it follows the room whatever happens to those who listen', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const fail = () => {
      throw new Error('full disk');
    };
    const { store, open } = playedConsole({
      hostRosterAutosave: { onSnapshot: fail, onPatch: fail },
      widgetSettingsAutosave: {
        onSnapshot: fail,
        onPatch: fail,
        needsConfirmedEdit: false,
        onConfirmedEdit: fail,
      },
    });
    const client = await open('r1', { activeGame: 'cheer_grid' });
    client.patch({ hostLibrary: { candidates: [] }, overlayFont: 'iansui', poll: {} });
    expect(store.getState().state).toMatchObject({ activeGame: 'cheer_grid', poll: {} });
  });
});

describe('rounds, rooms and totals', () => {
  test('another live room empties the lists; the first one after a cold start does not', async () => {
    const { store, open } = playedConsole();
    const client = await open();
    client.patch(running);
    client.effect({ kind: 'gift', diamonds: 5 });
    client.snapshot({ ...inLiveRoom('7'), pk: { ...emptyRoomState('r1').pk, phase: 'running' } });
    expect(store.getState().giftDiamonds).toEqual({ session: 5, round: 5 });
    expect(store.getState().roundStartTs).toBe(START);

    vi.setSystemTime(START + 1000);
    client.patch({ connection: { roomId: null } });
    expect(store.getState().recentGifts).toHaveLength(1);
    client.patch({ connection: { roomId: '8' } });
    expect(store.getState()).toMatchObject({
      recentGifts: [],
      giftDiamonds: { session: 0, round: 0 },
      roundStartTs: START + 1000,
    });
    expect(store.getState().log).toHaveLength(1);
    client.patch({ connection: { roomId: '9' }, pk: { phase: 'ended' } });
    expect(store.getState().roundStartTs).toBeNull();
  });

  test('after a swap of credentials the next snapshot tells whether the round is still the same', async () => {
    const { store, open, client } = playedConsole();
    const pk = { ...emptyRoomState('r1').pk, phase: 'running' as const, endsAt: 1000 };
    await open('r1', { pk });
    for (const [endsAt, startedAt] of [
      [1000, START],
      [9000, START + 2000],
    ] as const) {
      vi.setSystemTime(Date.now() + 1000);
      await store.getState().connect('r1', { hot: true });
      client().report('open');
      client().snapshot({ pk: { ...pk, endsAt } });
      expect(store.getState().roundStartTs).toBe(startedAt);
    }
    // Only the first one: an extended round is no new round.
    vi.setSystemTime(START + 5000);
    client().snapshot({ pk: { ...pk, endsAt: 99_000 } });
    expect(store.getState().roundStartTs).toBe(START + 2000);
  });

  test('a gift that was moved to another member shows it at once', async () => {
    const { store, open } = playedConsole();
    const client = await open();
    client.effect({ kind: 'gift', recordId: 'r', attributedTo: 'A' });
    client.patch({ attributionReassign: { entries: [{ recordId: 'r', toLabel: 'B' }] } });
    expect(store.getState().recentGifts[0]?.attributedTo).toBe('B');
  });

  test('a ledger of the room server decides about rows, totals and the start', async () => {
    const { store, open } = playedConsole();
    const gift = { id: 1, ts: 1, giftName: 'Rose', diamonds: 3 };
    const client = await open('r1', { consoleGiftLedger: ledger(3, { entries: [gift] }) });
    const totals = () => [store.getState().giftDiamonds.session, store.getState().roundStartTs];
    expect(totals()).toEqual([3, 50]);

    client.patch(running);
    client.effect({ kind: 'gift', diamonds: 100 });
    client.patch({ fx: {} }, ledger(2));
    expect(totals()).toEqual([3, 50]);
    expect(store.getState().recentGifts).toEqual([gift]);
    expect(store.getState().state.consoleGiftLedger?.revision).toBe(3);

    const { giftDiamonds, recentGifts } = store.getState();
    const vote = { id: 1, ts: 1, votes: 1, source: 'like' as const, target: 'A', targetKey: 'a' };
    client.patch({}, ledger(4, { sessionDiamonds: 3, roundDiamonds: 3, voteUpserts: [vote] }));
    expect(store.getState().recentVotes).toEqual([vote]);
    expect(store.getState().recentGifts).toBe(recentGifts);
    expect(store.getState().giftDiamonds).toBe(giftDiamonds);

    client.patch({ fx: {} }, ledger(5, { roundStartedAt: 60, upserts: [{ ...gift, id: 2 }] }));
    expect(totals()).toEqual([5, 60]);
    expect(store.getState().recentGifts.map(({ id }) => id)).toEqual([2, 1]);

    client.snapshot();
    client.effect({ kind: 'gift', diamonds: 100 });
    expect(store.getState().giftDiamonds.session).toBe(105);
  });
});

describe('a room that has just been handed over', () => {
  const stored = (names?: string[]) => {
    const items = new Map(names ? [['kelvo.luckyFans.excludedNames', JSON.stringify(names)]] : []);
    const storage = {
      getItem: (key: string) => items.get(key) ?? null,
      setItem: (key: string, value: string) => void items.set(key, value),
      removeItem: (key: string) => void items.delete(key),
    };
    return { storage, names: () => items.get('kelvo.luckyFans.excludedNames') };
  };
  const luckyFans = (fields: object) => ({ luckyFans: { ...emptyRoomState('r1').luckyFans, ...fields } });

  test('learns the excluded names of this machine, or teaches them', async () => {
    const machine = stored(['bot']);
    const { store, open } = playedConsole({ storage: machine.storage });
    const client = await open('r1', luckyFans({ drawPhase: 'rolling' }));
    expect(client.sent).toEqual([]);
    client.snapshot();
    expect(client.sent.map(({ data }) => data)).toEqual([
      { cmd: 'luckyFans.configure', excludedNames: ['bot'] },
    ]);
    client.snapshot(luckyFans({ excludedNames: [] }));
    expect(machine.names()).toBe('[]');
    client.patch({ luckyFans: { excludedNames: ['spam'] } });
    expect(machine.names()).toBe('["spam"]');
    expect(store.getState().widgetSettingsSettled).toBe(true);
  });

  test('gets its remembered settings first; a room left meanwhile gets nothing', async () => {
    let ready = () => {};
    const onSnapshot = vi.fn();
    const { store, open } = playedConsole({
      hostRosterAutosave: { onSnapshot, onPatch() {} },
      widgetSettingsAutosave: {
        onSnapshot(_state, deps) {
          ready = () => deps.ready(deps.currentState());
        },
        onPatch() {},
        needsConfirmedEdit: false,
        onConfirmedEdit() {},
      },
    });
    const client = await open();
    expect(store.getState().widgetSettingsSettled).toBe(false);
    client.report('reconnecting');
    ready();
    expect(onSnapshot).not.toHaveBeenCalled();
    client.report('open');
    client.snapshot();
    client.patch({ hostLibrary: { entries: [{ id: 'h', handle: 'ann' }] } });
    ready();
    expect(store.getState().widgetSettingsSettled).toBe(true);
    const [entries, room] = onSnapshot.mock.lastCall ?? [];
    expect([entries, room.currentEntries()]).toEqual(Array(2).fill([{ id: 'h', handle: 'ann' }]));
    expect(room.roomKey).toBe(JSON.stringify([store.getState().wsUrl, 'r1']));
    client.report('reconnecting');
    expect([room.stillSameRoom(), store.getState().widgetSettingsSettled]).toEqual([false, false]);
  });
});

test('the time without a connection counts from its loss, however the clock is set', async () => {
  const { store, open } = playedConsole();
  const start = performance.now();
  expect(store.getState().disconnectedSince).toBe(start);
  const client = await open();
  expect(store.getState().disconnectedSince).toBeNull();
  vi.advanceTimersByTime(1000);
  client.lose();
  vi.setSystemTime(START - 3_600_000);
  vi.advanceTimersByTime(1000);
  client.report('connecting');
  expect(store.getState().disconnectedSince).toBe(start + 1000);
  const kinds = getEvents().map(({ kind, detail }) => `${kind} ${detail}`);
  expect(kinds.slice(-3)).toEqual([
    'ws_status reconnecting attempt=0',
    'ws_close code=1006',
    'ws_status connecting attempt=0',
  ]);
  client.lose(1008);
  await vi.advanceTimersByTimeAsync(0);
  expect(troubleOf(store.getState())).toBe(STR.connection.authRejectedManual);
});

test('the connection history notes every change of the live room, and keeps 50 entries', async () => {
  const client = await playedConsole().open();
  client.patch(inLiveRoom('7'));
  client.patch({ connection: { nickname: 'Ann' } });
  expect(getEvents().at(-1)).toEqual({ at: START, kind: 'source', detail: 'connected room_id=7' });
  for (let i = 0; i < 60; i += 1) client.patch(inLiveRoom(String(i)));
  expect(getEvents()).toHaveLength(50);
});

test('system messages: the update notice, and the log line of all but the noisy ones', async () => {
  const { store, open } = playedConsole();
  const client = await open();
  const clientUpdate = { level: 'required', minimumVersion: '2.0.0' };
  client.sys({ kind: 'hello', clientUpdate });
  expect(store.getState().clientUpdate).toEqual(clientUpdate);
  client.sys({ kind: 'hello' });
  expect(store.getState().clientUpdate).toBeNull();
  for (const kind of ['overlay_rendered', 'collector.status', 'news']) client.sys({ kind, version: 1 });
  expect(store.getState().log.map(({ text }) => text)).toEqual(['sys.news', 'sys.hello', 'sys.hello']);
});

test('a whole room, or settings restored from a backup, interrupt what goes on at the saved sets', async () => {
  const client = await playedConsole().open();
  const dropped = (change: () => void) => {
    const before = configurationSaveEpoch();
    change();
    return configurationSaveEpoch() - before;
  };
  expect(dropped(() => client.snapshot())).toBe(1);
  expect(dropped(() => client.patch({ drawTools: {}, poll: {} }))).toBe(0);
  expect(dropped(() => client.patch({ drawTools: {}, poll: null, fountain: {} }))).toBe(1);
});

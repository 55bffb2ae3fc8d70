/*
 * Plays the roster autosave against rooms that come up empty, drop the connection, refuse hosts or
 * tell of them late, and checks which handles it sends and which stay in the saved copy. The
 * earlier tests drive it through LiveRoom, where patches reach the autosave by way of the room's
 * watcher and a snapshot is handed over by the test; the later ones run it inside a played console
 * or server. Saved copy and autosave meet only in localStorage, so hosts have to be remembered
 * before the snapshot that should seed them.
 */
import type { CmdAck, CommandPayload, HostRosterEntry } from '@kelvo/protocol';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import demoRoster from '../../../../local-services/room/shows/roster.json';
import { setStage } from '../../../../local-services/room/shows/script';
import { playedServer } from '../../testing/playedServer';
import { playedConsole, quietCollaborators } from '../../testing/testConsole';
import { HostRosterAutosave, loadSavedHostRoster, type RosterRoom } from './hostRosterAutosave';

// Both the saved copy and the note of an incomplete room live here; either one left over would
// change what the next test seeds.
beforeEach(() => localStorage.clear());

const host = (handle: string): HostRosterEntry => ({ id: handle, handle, nickname: null });
/**
 * Gives undefined when there is no readable copy, which is not the same as the empty list of an
 * emptied roster.
 */
const savedHandles = () => loadSavedHostRoster()?.map(({ handle }) => handle);

/** A room as the console sees it: its patches reach the autosave, its acks come later. */
class LiveRoom implements RosterRoom {
  readonly room: Room;
  readonly sent: unknown[] = [];
  isConnected = true;
  refuses: string[] = [];
  /** Runs before the room answers. */
  beforeAnswer = () => {};

  constructor(
    readonly roomKey: string,
    public autosave: HostRosterAutosave,
  ) {
    this.room = new Room({ key: roomKey, now: Date.now });
    this.room.watch({
      onPatch: (patch) => patch.hostLibrary && this.autosave.onPatch(this.currentEntries()),
      onEffect: () => {},
    });
  }

  /**
   * Arrow functions in fields are the object's own properties, so they survive the spread of a
   * LiveRoom into another room object.
   */
  currentEntries = () => this.room.state.hostLibrary?.entries ?? [];
  stillSameRoom = () => this.isConnected;

  sendUpsert = async (command: CommandPayload): Promise<CmdAck> => {
    // Noted before the outcome is known, so refused and cut-off tries count as sent too.
    this.sent.push(command.handle);
    this.beforeAnswer();
    if (!this.isConnected) return { id: '', ok: false, error: 'connection_changed' };
    if (this.refuses.includes(String(command.handle))) return { id: '', ok: false, error: 'internal error' };
    return { id: '', ...this.room.carryOut(command) };
  };

  snapshot() {
    // Seeding is set before the first await inside, so the wait below can't end before a seeding
    // has begun; without one it ends at once.
    this.autosave.onSnapshot(this.currentEntries(), this);
    return vi.waitUntil(() => !this.autosave.isSeeding);
  }

  replace(entries: HostRosterEntry[]) {
    this.room.apply({ patch: { hostLibrary: { entries } } });
  }
}

function remember(...handles: string[]) {
  // A separate instance writes the copy, so the autosave under test knows nothing of it until it
  // reads the storage.
  new HostRosterAutosave().save(handles.map(host));
}

test('a fresh room gets the saved hosts, and an emptied one stays empty', async () => {
  remember('ann', 'bob', 'cid');
  const autosave = new HostRosterAutosave();
  const live = new LiveRoom('first', autosave);
  live.beforeAnswer = () => {
    // Another console is quicker with one of them.
    if (live.sent.length === 1) live.room.carryOut({ cmd: 'hostLibrary.upsert', handle: '@Bob' });
    expect(savedHandles()).toEqual(['ann', 'bob', 'cid']);
  };
  await live.snapshot();
  expect(live.sent).toEqual(['ann', 'cid']);

  live.replace([]);
  expect(savedHandles()).toEqual([]);
  const next = new LiveRoom('second', autosave);
  await next.snapshot();
  expect(next.sent).toEqual([]);
});

test('a host with an impossible handle does not cost the others', async () => {
  // The hyphen fails the handle pattern; reading the copy drops this one host, where an imported
  // file would be refused whole.
  remember('ann', 'bob-lee', 'cid');
  const live = new LiveRoom('first', new HostRosterAutosave());
  await live.snapshot();
  expect(live.sent).toEqual(['ann', 'cid']);
});

test('a seeding cut off by the connection goes on in the same room, and in no other', async () => {
  remember('ann', 'bob', 'cid');
  const live = new LiveRoom('first', new HostRosterAutosave());
  live.beforeAnswer = () => {
    // The connection goes during the second try, so 'bob' gets a failed ack that must not count as
    // a refusal by the room.
    live.isConnected = live.sent.length !== 2;
  };
  await live.snapshot();
  expect(live.sent).toEqual(['ann', 'bob']);

  live.isConnected = true;
  await live.snapshot();
  // The list is gone through from its start again: 'ann' is in the room and skipped, 'bob' is sent
  // a second time.
  expect(live.sent).toEqual(['ann', 'bob', 'bob', 'cid']);
  expect(live.currentEntries().map(({ handle }) => handle)).toEqual(['ann', 'bob', 'cid']);

  live.replace([]);
  remember('ann', 'bob');
  live.sent.length = 0;
  await live.snapshot();
  expect(live.isConnected).toBe(false);
  // The same autosave still holds the unfinished list of 'first'; the new room key has to discard
  // it.
  const other = new LiveRoom('second', live.autosave);
  other.replace([host('dee')]);
  await other.snapshot();
  expect(other.sent).toEqual([]);
  expect(savedHandles()).toEqual(['dee']);
});

test('a console that ended while it added the saved hosts adds the others at its next start', async () => {
  remember('ann', 'bob', 'cid');
  const live = new LiveRoom('first', new HostRosterAutosave());
  live.beforeAnswer = () => {
    live.isConnected = live.sent.length !== 2;
  };
  await live.snapshot();
  live.isConnected = true;
  const start = () => {
    // A new instance has lost the unfinished list from memory and can learn of it only from the
    // room key kept in storage.
    live.autosave = new HostRosterAutosave();
    live.sent.length = 0;
    return live.snapshot();
  };
  await start();
  expect([live.sent, savedHandles()]).toEqual([
    ['bob', 'cid'],
    ['ann', 'bob', 'cid'],
  ]);
  // From then on the room's own roster counts.
  live.replace([host('ann')]);
  // The edit cleared the stored room key, so the single host is taken as the whole roster and
  // nothing is sent.
  await start();
  expect([live.sent, savedHandles()]).toEqual([[], ['ann']]);
});

test('hosts that the room refused stay saved until the streamer edits the roster', async () => {
  remember('ann', 'bob', 'cid');
  const tell = vi.fn();
  const live = new LiveRoom('first', new HostRosterAutosave(localStorage, tell));
  live.refuses = ['ann', 'bob'];
  await live.snapshot();
  // One notice with the number refused, not one for each host.
  expect(tell.mock.calls).toEqual([[2]]);

  // The look-up of an account ends, then one of the refused comes after all.
  live.replace(live.currentEntries().map((entry) => ({ ...entry, resolvedNickname: 'Cid' })));
  // A resolved nickname is not part of the exported text, so this patch is no edit and the missing
  // hosts are appended after 'cid'.
  expect(savedHandles()).toEqual(['cid', 'ann', 'bob']);
  live.replace([...live.currentEntries(), host('bob')]);
  // 'bob' came from the saved list, so he counts as a late arrival and only 'ann' is still
  // appended.
  expect(savedHandles()).toEqual(['cid', 'bob', 'ann']);

  // Removing 'cid' changes the part of the roster already known, which is an edit, so 'ann' is
  // given up.
  live.replace(live.currentEntries().slice(1));
  expect(savedHandles()).toEqual(['bob']);
});

test('a snapshot of an old server, which knows no roster, changes nothing', async () => {
  const live = new LiveRoom('first', new HostRosterAutosave());
  live.replace([host('ann')]);
  // Must return before the new room key is taken over or anything is saved.
  live.autosave.onSnapshot(undefined, { ...live, roomKey: 'second' });
  expect(savedHandles()).toEqual(['ann']);
});

test('a fresh room that is still taking in its settings does not empty the saved copy', async () => {
  remember('ann');
  let settle = () => {};
  const { open } = playedConsole({
    hostRosterAutosave: new HostRosterAutosave(),
    widgetSettingsAutosave: {
      ...quietCollaborators.widgetSettingsAutosave,
      // Holds back the console's readiness until the test calls settle.
      onSnapshot(_state, { ready, currentState }) {
        settle = () => ready(currentState());
      },
    },
  });
  const client = await open();
  // Touches the host library without naming entries; taken for an empty roster, it would wipe
  // 'ann' before the seeding could read her.
  client.patch({ hostLibrary: { candidates: [] } });
  settle();
  await vi.waitFor(() => expect(client.sent.map(({ data }) => data.handle)).toEqual(['ann']));
});

test('no host leaves the saved copy while a room tells late which of them it has taken', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  remember('ann', 'bob', 'cid');
  const { server } = playedServer({ hostRosterAutosave: new HostRosterAutosave() });
  server.changesBehindMs = 500;
  await server.connect();
  for (let waited = 0; waited < 5000; waited += 50) {
    await vi.advanceTimersByTimeAsync(50);
    // Looks every 50 ms, far finer than the delay of 500 ms, to catch even a short loss between an
    // ack and its patch.
    expect(savedHandles()).toEqual(['ann', 'bob', 'cid']);
  }
  // Proves that the loop watched a seeding that really took place.
  expect(server.live.state.hostLibrary?.entries).toHaveLength(3);
});

test('hosts added to those of the demo show are there at the next start', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // Written under the autosave's own storage key, which has to match here.
  localStorage.setItem('kelvo.hostRoster', JSON.stringify(demoRoster));
  const start = async () => {
    const { server } = playedServer({ hostRosterAutosave: new HostRosterAutosave() });
    setStage(server.live);
    await server.connect();
    await vi.advanceTimersByTimeAsync(5000);
    return server.live;
  };
  const first = await start();
  first.carryOut({ cmd: 'hostLibrary.upsert', handle: 'ann' });
  // Gives the patch time to reach the saved copy, the only way for 'ann' into the next start.
  await vi.advanceTimersByTimeAsync(1000);
  const handles = [...demoRoster.entries.map(({ handle }) => handle), 'ann'];
  expect((await start()).state.hostLibrary?.entries.map(({ handle }) => handle)).toEqual(handles);
  expect(savedHandles()).toEqual(handles);
});

/*
 * Plays complete consoles against a room server started afresh for each test: shared changes,
 * renewed credentials, collected gifts, a lost server and a final close. The token in validToken
 * links both sides, as the server accepts only that one and the consoles' grants hand it out.
 * Tests change the room through commands or directly on the server, then wait until the store's
 * mirror equals the server's state. Faults set on the server and dropped sockets bring about the
 * failures.
 */
import type { CommandPayload } from '@kelvo/protocol';
import { browserPage, type ClientSocket, createClientPage, WsClient } from '@kelvo/ws-client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { type RoomServer, startRoomServer } from '../../../local-services/room/server';
import { deployment } from '../../common/deployment';
import type { CollectorAssignment, CollectorEvent } from '../../common/records';
import { quietCollaborators } from '../testing/testConsole';
import type { ConsoleEnvironment } from './collaborators';
import { type CollectorDependencies, createCollectorBridge } from './connection/collectorBridge';
import { createConsoleStore } from './console';
import { storedCommand } from './sending/storedCommand';

/** Consoles on the local room server, over real sockets. Its address counts as the shipped one. */

let server: RoomServer;
/**
 * Read anew at every authorization and every grant. Changing it makes the old token worthless to
 * the server, while the next grant already carries the new one.
 */
let validToken: string;
const shippedRoomServer = deployment.roomServer;
/**
 * Consoles that the current test made, kept so that they are closed even when the test fails
 * halfway.
 */
const open: ReturnType<typeof createConsoleStore>[] = [];

beforeEach(async () => {
  validToken = 'grant-1';
  server = await startRoomServer({ authorize: ({ token }) => token === validToken });
  deployment.roomServer = server.address;
});

afterEach(async () => {
  // Taking all entries out with splice also empties the list for the next test. Consoles close
  // before the server does, so none is left trying to reach it.
  for (const store of open.splice(0)) store.getState().closeConnection();
  // The deployment object is shared by the whole module, so the shipped address has to be put
  // back.
  deployment.roomServer = shippedRoomServer;
  await server.close();
});

/** A console whose account is granted the room "r1", and the timers that it has running. */
function consoleOf(overrides: Partial<ConsoleEnvironment> = {}) {
  const running = new Set<object>();
  // Wraps the start of a timer so that the set holds it for as long as it can still fire. A
  // one-time timer leaves the set just before its work runs, a repeating one only when it is
  // stopped.
  const track = (start: (run: () => void) => () => void, run: () => void, isOnce: boolean) => {
    const timer = {};
    running.add(timer);
    const stop = start(() => {
      if (isOnce) running.delete(timer);
      run();
    });
    return () => {
      running.delete(timer);
      stop();
    };
  };
  const page = browserPage.environment;
  // The store and its client page both use this function, so the timers of both are counted.
  const after: ConsoleEnvironment['after'] = (ms, run) => track((end) => page.after(ms, end), run, true);
  const clientPage = createClientPage({
    ...page,
    after,
    every: (ms, run) => track((tick) => page.every(ms, tick), run, false),
    openSocket: (address) => new WebSocket(address) as unknown as ClientSocket,
    requestHealth: () => null,
  });
  const store = createConsoleStore({
    ...quietCollaborators,
    now: Date.now,
    uptime: page.uptime,
    after,
    // Short waits between reconnects keep the tests well within their time limits.
    createClient: (options) => new WsClient({ ...options, minDelayMs: 10, maxDelayMs: 20 }, clientPage),
    credentials: {
      getStoredAccountToken: async () => 'account',
      getBackendSecret: async () => undefined,
      // The token is looked up when the grant is requested, not when the console is made, so a
      // renewal after a change gets the new one.
      requestWsGrant: async () => ({ room: 'r1', token: validToken, expiresAt: Date.now() + 60_000 }),
    },
    ...overrides,
  });
  open.push(store);
  return { store, running };
}

type Store = ReturnType<typeof createConsoleStore>;

/** Waits until the console's mirror is what the server has. */
const inStep = (store: Store) =>
  vi.waitFor(() => {
    // The open status is required as well, since an unchanged mirror could equal the server's
    // state while the line is down. The gift ledger is blanked on both sides and so takes no part
    // in the comparison.
    const { state, status } = store.getState();
    expect(status).toBe('open');
    expect({ ...state, consoleGiftLedger: null }).toEqual({
      ...server.room('r1').state,
      consoleGiftLedger: null,
    });
  }, 5000);

async function connected(overrides?: Partial<ConsoleEnvironment>) {
  const played = consoleOf(overrides);
  await played.store.getState().connectAuto();
  await inStep(played.store);
  return played;
}

/**
 * Resolves with the answer to the command; a refusal or a broken line shows up as ok: false, not
 * as a rejection.
 */
const send = (store: Store, command: CommandPayload) =>
  store.getState().sendCmdAwaitAck(storedCommand(command));
const gift = {
  kind: 'gift',
  viewer: { id: 'v', handle: 'ann', nickname: 'Ann' },
  giftId: '5655',
  count: 1,
} as const;

test('two consoles see the same room, change by change', async () => {
  const [first, second] = [await connected(), await connected()];
  expect(await send(first.store, { cmd: 'game.load', game: 'cheer_grid' })).toMatchObject({ ok: true });
  await vi.waitFor(() => expect(first.store.getState().state.activeGame).toBe('cheer_grid'));
  // A refused command must still be answered, and it leaves the room usable for the gift that
  // follows.
  expect(await send(second.store, { cmd: 'no.such' })).toMatchObject({ ok: false });
  server.room('r1').experience(gift);
  for (const { store } of [first, second]) {
    await inStep(store);
    expect(store.getState().recentGifts[0]).toMatchObject({ nickname: 'Ann' });
  }
});

test('credentials that expire during a round are renewed without losing it', async () => {
  // Without the server's ledger only the console knows the gifts.
  server.faults.hasNoLedger = true;
  const { store } = await connected();
  await send(store, { cmd: 'game.load', game: 'pk_duel_3' });
  await send(store, { cmd: 'pk.start', durationMs: 60_000 });
  server.room('r1').experience(gift);
  await vi.waitFor(() => expect(store.getState().recentGifts).toHaveLength(1));
  const { roundStartTs, recentGifts, giftDiamonds } = store.getState();
  // Makes sure that a round really runs; otherwise the comparison at the end could match null with
  // null.
  expect(roundStartTs).not.toBeNull();

  const seen = new Set<unknown>();
  // Collects every value that passes through the store, so a brief reset during the renewal is
  // caught even if the final state is right again.
  const unsubscribe = store.subscribe((now) => {
    seen.add(now.status).add(now.state.pk.phase).add(now.giftDiamonds.session);
  });
  // The token changes before the sockets drop. The other way round, the old credentials might
  // still be accepted on the reconnect.
  validToken = 'grant-2';
  server.dropSockets('r1', 1008);
  // Waiting for the break first matters: right after the drop the console may still show its old
  // line as open, and the next check would pass too early.
  await vi.waitFor(() => expect(seen).toContain('closed'));
  await inStep(store);
  unsubscribe();
  // There is just one gift total and one phase, 'running', so neither was reset in between. Both
  // sides are sorted because the order of arrival doesn't matter.
  expect([...seen].sort()).toEqual([giftDiamonds.session, 'closed', 'connecting', 'open', 'running'].sort());
  expect(store.getState()).toMatchObject({ roundStartTs, recentGifts, giftDiamonds });
});

test('gifts that this computer collects all arrive, whenever the credentials are renewed', async () => {
  let deliver = (_event: CollectorEvent) => {};
  let order: CollectorAssignment | undefined;
  let sent = 0;
  // Stands in for the desktop's collector: start and stop keep the present assignment in order,
  // and onEvent hands out the function that feeds frames in.
  const collectorHost: CollectorDependencies = {
    native: {
      async start(assignment) {
        order = assignment;
      },
      async stop() {
        order = undefined;
      },
      async acknowledge() {},
      onEvent(listener) {
        deliver = listener;
        return () => {};
      },
    },
    getAccountToken: async () => 'account',
    accountCredentialsAllowed: () => true,
    requestGrant: async () => ({ expiresAt: 1, signature: 's' }),
  };
  const collect = () => {
    // Nothing is collected, and no number is used up, while there is no assignment. Epoch and
    // lease are read for each frame, so frames follow a renewed assignment.
    if (!order) return;
    const { epoch, lease } = order;
    // The only byte is the frame's running number. A byte wraps from 255 to 0, so the numbers fit
    // the final comparison only while fewer than 257 frames are sent.
    deliver({ kind: 'frame', epoch, lease, bytes: Uint8Array.of(sent) });
    sent += 1;
  };
  const { store } = await connected({
    createCollectorBridge: (client, room, status, route) =>
      createCollectorBridge(client, room, status, route, collectorHost),
  });
  const collection = server.collection('r1');
  collection.collect('ann');
  await vi.waitFor(() => expect(order).toBeDefined(), 1000);

  validToken = 'grant-2';
  // Frames keep flowing every 5 ms while the hot renewal goes on, so the change of clients falls
  // in the middle of them.
  const collecting = setInterval(collect, 5);
  await store.getState().connectAuto({ hot: true });
  await vi.waitFor(() => expect(sent).toBeGreaterThan(100), 3000);
  // Stopped before the comparison, so that the number of sent frames no longer moves.
  clearInterval(collecting);
  // The list must be 0, 1, 2 and so on up to the last one sent, which rules out lost, doubled and
  // reordered frames alike.
  await vi.waitFor(() =>
    expect(collection.frames.map(([number]) => number)).toEqual([...Array(sent).keys()]),
  );

  // The next line has the new credentials, and collects as soon as it is open.
  const { epoch = 0 } = order ?? {};
  server.dropSockets('r1');
  await vi.waitFor(() => expect(order?.epoch).toBe(epoch + 1), 1000);
});

test('a server that dies leaves no command without an answer, and no gap in the mirror', async () => {
  const { store } = await connected();
  // The server takes commands but answers none, so all of them are still waiting when the sockets
  // drop.
  server.faults.onCommand = () => 'ignore';
  const answers = ['pk.start', 'poll.open', 'sound.set'].map((cmd) => send(store, { cmd }));
  const opening = store.getState().openSandbox('cheer_grid', []);
  server.dropSockets('r1');
  // Changed while the console is cut off: its mirror can match again only if the reconnect brings
  // the missed change along.
  server.room('r1').apply({ patch: { overlayFont: 'missed' as never } });
  for (const answer of await Promise.all([...answers, opening])) {
    expect(answer).toMatchObject({ ok: false, error: 'connection_changed' });
  }
  expect(store.getState().sandbox.status).toBe('closed');
  // While the line is down a new command fails with 'not_connected', unlike those that were
  // already under way.
  expect(await send(store, { cmd: 'pk.start' })).toMatchObject({ error: 'not_connected' });
  await inStep(store);
});

test('a closed console leaves nothing running', async () => {
  const { store, running } = await connected();
  server.faults.onCommand = () => 'ignore';
  const answer = send(store, { cmd: 'pk.start' });
  // Shows that timers are being tracked at all; without this the wait for zero could succeed with
  // nothing measured.
  expect(running.size).toBeGreaterThan(0);
  store.getState().closeConnection();
  // What was due at once comes to its own end.
  await vi.waitFor(() => expect(running.size).toBe(0));
  expect(await answer).toMatchObject({ error: 'connection_changed' });
  expect(store.getState()).toMatchObject({ status: 'closed', disconnectedSince: expect.any(Number) });
});

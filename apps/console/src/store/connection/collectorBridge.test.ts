/*
 * Drives a collector bridge between a fake native host and a fake room client, and checks what
 * reaches either side. Messages of the room server go in through `receive`, events of the host
 * through `emit`; what comes out is noted in `controls`, `batches` and the mocks for status, route
 * and grant. The shared `open` decides whether the client accepts anything, so a test can cut the
 * line midway. Fake timers stand for the repeated hello and the route timeout.
 */
import type { CollectorControl } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { CollectorEvent } from '../../../common/records';
import type { CollectorGrant } from '../../services/collectorGrant';
import { type CollectorDependencies, createCollectorBridge, emptyRouteState } from './collectorBridge';

const assignment = {
  version: 1,
  kind: 'collector.assignment',
  epoch: 1,
  lease: 'a',
  uniqueId: 'host',
  roomId: '7',
  expiresAt: 0,
  phase: 'collect',
} as const;
const challenge = { version: 1, kind: 'collector.challenge', challenge: 'c' };
/**
 * Tests spread this message and change single fields; as it stands, it makes route requests
 * possible.
 */
const offered = { route: 'auto', status: 'cloud', kind: 'collector.status', version: 1 };

let open: boolean;

/** A bridge to a host and a room server that only take notes. */
function setUp(changes: Partial<CollectorDependencies> = {}) {
  const controls: CollectorControl['data'][] = [];
  const hello = vi.fn();
  const batches: number[] = [];
  let emit: (event: CollectorEvent) => void = () => {};
  const host = {
    start: vi.fn(async () => {}),
    stop: vi.fn(async () => {}),
    acknowledge: vi.fn(async () => {}),
    onEvent: (listener: typeof emit) => {
      emit = listener;
      return () => {
        emit = () => {};
      };
    },
  };
  const client = {
    // Hellos are counted apart, even on a closed line, so that `controls` holds only what a test
    // provoked. The returned `open` tells the bridge whether the message went out.
    send: ({ data }: CollectorControl) => {
      if (data.kind === 'hello') hello();
      else if (open) controls.push(data);
      return open;
    },
    sendRaw: (bytes: Uint8Array) => {
      // The header is found by its braces, behind the binary prefix. The match ends at the first
      // closing brace, which works because the header holds no nested object.
      const header = new TextDecoder().decode(bytes).match(/\{.*?\}/)?.[0] ?? '';
      if (open) batches.push(JSON.parse(header).batch);
      return open;
    },
  };
  const status = vi.fn();
  const route = vi.fn();
  // Expiry 9 and signature `s` come back in the offer, which shows whose grant was used.
  const requestGrant = vi.fn(
    async (): Promise<CollectorGrant | undefined> => ({ expiresAt: 9, signature: 's' }),
  );
  const bridge = createCollectorBridge(client, 'demo', status, route, {
    native: host,
    getAccountToken: async () => 'account',
    accountCredentialsAllowed: () => true,
    requestGrant,
    ...changes,
  });
  return {
    bridge,
    host,
    hello,
    controls,
    batches,
    status,
    route,
    requestGrant,
    // The wrapper looks `emit` up at each call, so it reaches the listener of the moment, or none
    // after the bridge has unsubscribed.
    emit: (event: CollectorEvent) => emit(event),
  };
}

/**
 * Turns the outcome into a plain value. It also handles a rejection from the start, so a request
 * may fail before the test awaits it.
 */
const codeOf = (request: Promise<void>) =>
  request.then(
    () => 'switched',
    (error: Error) => error.message,
  );

beforeEach(() => {
  open = true;
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
});

afterEach(() => {
  vi.useRealTimers();
});

test('the collector is announced as soon as the line is open, and every five seconds', () => {
  const { bridge, hello } = setUp();
  vi.advanceTimersByTime(10_000);
  // One hello at the start, one after 5 s and one after 10 s; `connected` adds a fourth without
  // waiting for the next turn.
  expect(hello).toHaveBeenCalledTimes(3);
  bridge.connected();
  expect(hello).toHaveBeenCalledTimes(4);
});

test('a challenge is answered with a grant, one at a time', async () => {
  const { bridge, controls, requestGrant } = setUp();
  // The second challenge arrives while the first is still being answered, and it leads to no
  // request and no offer of its own.
  await Promise.all([bridge.receive(challenge), bridge.receive(challenge)]);
  expect(requestGrant.mock.calls).toEqual([['account', 'demo', 'c']]);
  expect(controls).toEqual([{ version: 1, kind: 'offer', expiresAt: 9, signature: 's' }]);
  // Once the first answer is done, even the same challenge is answered anew.
  await bridge.receive(challenge);
  expect(requestGrant).toHaveBeenCalledTimes(2);
});

// A missing token and a refusal stay silent; only a request that fails is published, as
// `unavailable`.
test.each<[string, Partial<CollectorDependencies>, string[]]>([
  ['no account token', { getAccountToken: async () => undefined }, []],
  ['a refusal', { requestGrant: async () => undefined }, []],
  ['no readable answer', { requestGrant: () => Promise.reject(new Error('timeout')) }, ['unavailable']],
])('with %s nothing is offered', async (_case, changes, published) => {
  const { bridge, controls, status } = setUp(changes);
  await bridge.receive(challenge);
  expect(controls).toEqual([]);
  expect(status.mock.calls.flat()).toEqual(published);
});

test('a room server that the streamer entered gets no grant, whatever the settings say later', async () => {
  let shipped = false;
  const { bridge, requestGrant } = setUp({ accountCredentialsAllowed: () => shipped });
  await bridge.receive(challenge);
  // The permission turns true only after the bridge was made and has seen a challenge. The earlier
  // no must stick.
  shipped = true;
  await bridge.receive(challenge);
  expect(requestGrant).not.toHaveBeenCalled();
});

test('a grant that arrives after a disconnect is dropped, and the next connection can ask at once', async () => {
  const { bridge, controls, requestGrant } = setUp();
  let answer: (grant: CollectorGrant) => void = () => {};
  // Only the first request is held back; the next one gets the usual grant with signature `s`.
  requestGrant.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const late = bridge.receive(challenge);
  // The account token is awaited before the grant is requested, so the request is not out yet when
  // `receive` returns.
  await vi.waitFor(() => expect(requestGrant).toHaveBeenCalled());
  bridge.disconnected();
  const next = bridge.receive(challenge);
  // The old grant arrives while the new connection is asking for its own. Were it not dropped,
  // `late` would appear among the offers.
  answer({ expiresAt: 1, signature: 'late' });
  await Promise.all([late, next]);
  expect(controls.map(({ signature }) => signature)).toEqual(['s']);
});

test('frames of the current assignment are numbered; one that cannot be sent is a gap', async () => {
  const { bridge, controls, batches, emit } = setUp();
  const frame = { epoch: 1, lease: 'a', kind: 'frame', bytes: new Uint8Array(1) } as const;
  // No assignment is in force yet, so this frame takes no number.
  emit(frame);
  await bridge.receive(assignment);
  emit(frame);
  emit({ ...frame, lease: 'old' });
  // One byte over the limit for frames: the batch cannot be packed, number 1 is used up, and a gap
  // of one is reported.
  emit({ ...frame, bytes: new Uint8Array(258_041) });
  // The same epoch and lease with a new expiry only renew the assignment, so the count goes on and
  // the next frame is number 2.
  await bridge.receive({ ...assignment, expiresAt: 5 });
  emit(frame);
  emit({ epoch: 1, lease: 'a', kind: 'ready', bootstrap: '{}' });
  // A new epoch starts again at 0.
  await bridge.receive({ ...assignment, epoch: 2 });
  emit({ ...frame, epoch: 2 });
  // A stop for an epoch that is over must not end the current one, so the next frame still goes
  // out as number 1.
  await bridge.receive({ version: 1, kind: 'collector.stop', epoch: 1 });
  emit({ ...frame, epoch: 2 });
  await bridge.receive({ version: 1, kind: 'collector.stop', epoch: 2 });
  emit({ ...frame, epoch: 2 });

  expect(batches).toEqual([0, 2, 0, 1]);
  expect(controls).toEqual([
    { version: 1, kind: 'gap', epoch: 1, lease: 'a', dropped: 1 },
    { version: 1, kind: 'ready', epoch: 1, lease: 'a', bootstrap: '{}' },
  ]);
});

test('an assignment that the host refuses is reported as failed', async () => {
  const { bridge, host, controls } = setUp();
  host.start.mockRejectedValue(new Error('collector_disabled_or_invalid'));
  await bridge.receive(assignment);
  // The report names the epoch and lease of the refused assignment, but not the host's error text.
  expect(controls).toEqual([{ version: 1, kind: 'failed', epoch: 1, lease: 'a' }]);
});

test('a route request ends with the matching answer, and only one runs', async () => {
  const { bridge, controls } = setUp();
  // Before the room server has told its status, there is no route to ask for.
  expect(await codeOf(bridge.requestRoute('local'))).toBe('route_unavailable');
  await bridge.receive(offered);

  const ask = () => codeOf(bridge.requestRoute('local'));
  const reply = (answer: object) =>
    bridge.receive({
      version: 1,
      kind: 'collector.routeAck',
      requestId: controls.at(-1)?.requestId,
      ...answer,
    });
  const switched = ask();
  // The second request is turned down without sending anything, so the last control still belongs
  // to the first.
  expect(await ask()).toBe('route_pending');
  // No request has this id. If the answer were taken, `switched` would end as `route_rejected`.
  await reply({ requestId: 'route-0', ok: false });
  await reply({ ok: true });
  expect(await switched).toBe('switched');

  const rejected = ask();
  await reply({ ok: false });
  expect(await rejected).toBe('route_rejected');
  const refused = ask();
  // An error named by the room server becomes the code; without one it is `route_rejected`.
  await reply({ ok: false, error: 'client_update_required' });
  expect(await refused).toBe('client_update_required');

  const expired = ask();
  vi.advanceTimersByTime(15_000);
  expect(await expired).toBe('route_timeout');

  const abort = new AbortController();
  const cancelled = codeOf(bridge.requestRoute('cloud', abort.signal));
  abort.abort();
  expect(await cancelled).toBe('route_cancelled');
  // The signal was aborted before this request began, and the result is the same as for an abort
  // midway.
  expect(await codeOf(bridge.requestRoute('cloud', abort.signal))).toBe('route_cancelled');

  // A request that cannot be sent fails at once and does not wait for the timeout. It ends with
  // the same code as one whose connection is lost while it waits.
  open = false;
  expect(await ask()).toBe('route_disconnected');
  open = true;
  const lost = ask();
  bridge.disconnected();
  expect(await lost).toBe('route_disconnected');

  // No id is used twice, so a late answer to an expired or cancelled request cannot settle a newer
  // one.
  const ids = controls.map(({ requestId }) => Number(String(requestId).slice('route-'.length)));
  expect(new Set(ids).size).toBe(ids.length);
});

test('the route of the room server is published; a lost connection empties it', async () => {
  const { bridge, route, status, host } = setUp();
  await bridge.receive({
    ...offered,
    gaps: 3,
    switching: true,
    routeError: 'cloud_unavailable',
    failureStage: 'lease',
  });
  expect(status).toHaveBeenLastCalledWith('cloud', 3);
  expect(route).toHaveBeenLastCalledWith({
    route: 'auto',
    switching: true,
    error: 'cloud_unavailable',
    failureStage: 'lease',
  });
  // `routeAvailable: false` outweighs the route in the same message: the state is emptied and
  // requests are turned down again.
  await bridge.receive({ ...offered, status: 'local', routeAvailable: false });
  expect(route).toHaveBeenLastCalledWith(emptyRouteState());
  expect(await codeOf(bridge.requestRoute('cloud'))).toBe('route_unavailable');

  await bridge.receive(offered);
  bridge.stop();
  expect(route).toHaveBeenLastCalledWith(emptyRouteState());
  expect(host.stop).toHaveBeenCalled();
  // The count is taken after `stop`; neither a late message nor the disconnect may publish a
  // status any more.
  const calls = status.mock.calls.length;
  await bridge.receive(offered);
  bridge.disconnected();
  expect(status).toHaveBeenCalledTimes(calls);
  // Stopping must also end the repeated hello, or its timer would still be counted here.
  expect(vi.getTimerCount()).toBe(0);
});

test('a console without its host only reports that the room server collects', async () => {
  const { bridge, controls, status, requestGrant } = setUp({ native: undefined });
  await bridge.receive(challenge);
  await bridge.receive(offered);
  // Without a host, a challenge asks for no grant, and even the status sent by the room server is
  // not passed on.
  expect([controls, status.mock.calls, requestGrant.mock.calls]).toEqual([[], [], []]);
  bridge.disconnected();
  expect(status).toHaveBeenCalledWith('cloud');
});

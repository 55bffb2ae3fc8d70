import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { startTikTok, type TikTok } from '../../../local-services/tiktok/server';
import { COLLECTOR_RAW_MAX_BYTES } from '../../common/collectorLimits';
import type { CollectorAck, CollectorAssignment, CollectorEvent } from '../../common/records';
import { FlowControl } from './flowControl';
import { NativeCollector } from './nativeCollector';

/** Collectors on the local TikTok, over real sockets; only their clock is played. */

const ROOM = '7300000000000000001';
const base64 = (text: string) => Buffer.from(text).toString('base64');

let tiktok: TikTok;
let collector: NativeCollector;
let events: CollectorEvent[];
let reports: unknown[];

beforeEach(async () => {
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'],
  });
  tiktok = await startTikTok();
  const local = (url: string) => tiktok.address + url.slice(new URL(url).origin.length);
  events = [];
  reports = [];
  collector = new NativeCollector((event) => events.push(event), {
    allowed: true,
    diagnostic({ stage, reason }) {
      reports.push(`${stage} ${reason}`);
      throw new Error('the disk is full');
    },
    fetch: (url, init) => fetch(local(String(url)), init),
    socket: (url, options) => new WebSocket(local(url), options),
  });
});

afterEach(async () => {
  collector.stop();
  vi.useRealTimers();
  await tiktok.close();
});

/** Waits for the network, while the collector's clock stands still. */
async function until(holds: () => unknown) {
  const deadline = process.hrtime.bigint() + 4_000_000_000n;
  while (!holds()) {
    if (process.hrtime.bigint() > deadline) throw new Error(`never: ${holds}, but ${JSON.stringify(events)}`);
    await new Promise(setImmediate);
  }
}

function order(changes: Partial<CollectorAssignment> = {}): CollectorAssignment {
  return {
    version: 1,
    kind: 'collector.assignment',
    epoch: 1,
    lease: 'a'.repeat(32),
    uniqueId: 'Ann',
    roomId: '',
    expiresAt: Date.now() + 16_000,
    phase: 'bootstrap',
    ...changes,
  };
}

const collectOrder = (changes: Partial<CollectorAssignment> = {}) =>
  order({
    phase: 'collect',
    roomId: ROOM,
    enterFrame: base64('enter'),
    heartbeatFrame: base64('beat'),
    ...changes,
  });

const acknowledge = (reply: Partial<CollectorAck> = {}) =>
  collector.acknowledge({ version: 1, kind: 'collector.ack', epoch: 1, ok: true, ...reply });

const kinds = () => events.map(({ kind }) => kind);
const count = (kind: CollectorEvent['kind']) => kinds().filter((each) => each === kind).length;
const failure = (failureStage: string) => ({
  kind: 'failed',
  epoch: 1,
  lease: 'a'.repeat(32),
  failureStage,
});

/** Goes on until the push stream is open, then forgets what was told. */
async function connect(changes: Partial<CollectorAssignment> = {}) {
  await collector.start(order());
  await collector.start(collectOrder(changes));
  await until(() => count('connected') && tiktok.heard.length);
  events.length = 0;
  tiktok.heard.length = 0;
}

async function push(...messages: (Uint8Array | string)[]) {
  const taken = events.length + messages.filter((message) => typeof message !== 'string').length;
  for (const message of messages) tiktok.push(message);
  await until(() => events.length >= taken);
}

const heard = () => tiktok.heard.map(String);

test('a room is collected in two phases; frames travel both ways until the end', async () => {
  tiktok.lookupBytes = 131_072;
  await collector.start(order());
  const ids = { epoch: 1, lease: 'a'.repeat(32) };
  expect(events).toEqual([{ kind: 'ready', ...ids, bootstrap: expect.stringContaining(ROOM) }]);
  await collector.start(collectOrder());
  await until(() => tiktok.heard.length === 1);

  await push('a text message', Buffer.from([1, 2, 255]));
  acknowledge({ upstream: [base64('thanks'), base64('more')] });
  vi.advanceTimersByTime(10_000);
  await until(() => tiktok.heard.length === 4);
  expect(heard()).toEqual(['enter', 'thanks', 'more', 'beat']);
  expect(events.slice(1)).toEqual([
    { kind: 'connected', ...ids },
    { kind: 'frame', ...ids, bytes: new Uint8Array([1, 2, 255]) },
    { kind: 'heartbeat', ...ids },
  ]);

  collector.stop();
  await until(() => tiktok.streams() === 0);
  vi.advanceTimersByTime(60_000);
  expect(events).toHaveLength(4);
});

test.each<[string, 'session' | 'room_lookup', (site: TikTok) => void]>([
  ['the live page moved', 'session', ({ faults }) => (faults.livePage = 'redirect')],
  ['the live page fails', 'session', ({ faults }) => (faults.livePage = 'error')],
  ['the live page never comes', 'session', ({ faults }) => (faults.livePage = 'silence')],
  ['the look-up moved', 'room_lookup', ({ faults }) => (faults.lookup = 'redirect')],
  ['the look-up fails', 'room_lookup', ({ faults }) => (faults.lookup = 'error')],
  ['the look-up never ends', 'room_lookup', ({ faults }) => (faults.lookup = 'silence')],
  ['the answer is too large', 'room_lookup', (site) => (site.lookupBytes = 131_073)],
  ['the live has ended', 'room_lookup', ({ live }) => (live.status = 4)],
  ['there is no room', 'room_lookup', ({ live }) => (live.roomId = '')],
  ['another account is live', 'room_lookup', ({ live }) => (live.uniqueId = 'bob')],
])('no room is found: %s', async (_case, stage, spoil) => {
  const { timeout } = AbortSignal;
  vi.spyOn(AbortSignal, 'timeout').mockImplementation((ms) => timeout(ms / 20));
  spoil(tiktok);
  await collector.start(order());
  expect(events).toEqual([failure(stage)]);
  expect(reports).toEqual([`${stage} bootstrap_failed`]);
});

test.each<[string, () => unknown]>([
  ['nothing was looked up', () => collector.start(collectOrder({ epoch: 1 }))],
  [
    'another room was looked up',
    async () => {
      await collector.start(order());
      await collector.start(collectOrder({ roomId: '5' }));
    },
  ],
  [
    'TikTok refuses the stream',
    async () => {
      tiktok.faults.push = 'error';
      await collector.start(order());
      await collector.start(collectOrder());
    },
  ],
  [
    'TikTok closes the stream',
    async () => {
      await connect();
      tiktok.dropStreams();
    },
  ],
  [
    'a message is larger than the room server takes',
    async () => {
      await connect();
      tiktok.push(Buffer.alloc(COLLECTOR_RAW_MAX_BYTES + 1));
    },
  ],
])('the stream fails: %s', async (_case, play) => {
  await play();
  await until(() => count('failed'));
  expect(events.at(-1)).toEqual(failure('socket'));
  expect(reports).toEqual(['socket socket_failed']);
});

test('an order holds until its end; a renewal moves the end and does nothing else', async () => {
  await connect();
  vi.advanceTimersByTime(9000);
  await collector.start(collectOrder());
  vi.advanceTimersByTime(15_999);
  expect(kinds()).toEqual(['heartbeat', 'heartbeat']);
  expect([tiktok.lookups, tiktok.streams()]).toEqual([1, 1]);

  await expect(collector.start(collectOrder({ epoch: 2, expiresAt: Date.now() }))).rejects.toThrow(
    'collector_disabled_or_invalid',
  );
  expect(count('failed')).toBe(0);
  vi.advanceTimersByTime(1);
  expect(events.at(-1)).toEqual(failure('lease'));
  expect(reports).toEqual(['lease lease_expired']);
});

test.each([undefined, 'error'] as const)(
  'what an ended order still brings is dropped (%s)',
  async (fault) => {
    const overtaken = collector.start(order());
    tiktok.faults.lookup = fault;
    const late = collector.start(order({ epoch: 2 }));
    await until(() => tiktok.lookups);
    tiktok.faults.lookup = undefined;
    await Promise.all([overtaken, late, collector.start(order({ epoch: 2, lease: 'b'.repeat(32) }))]);
    expect(events).toMatchObject([{ kind: 'ready', lease: 'b'.repeat(32) }]);
    expect(tiktok.lookups).toBe(2);

    await collector.start(collectOrder({ epoch: 2, lease: 'b'.repeat(32) }));
    collector.stop();
    await new Promise(setImmediate);
    expect(events).toHaveLength(1);
  },
);

test('an order that returns to the first phase ends with one stream', async () => {
  await connect();
  await collector.start(order());
  await collector.start(collectOrder());
  await until(() => count('connected') && tiktok.streams() === 1);
  vi.advanceTimersByTime(10_000);
  expect(kinds()).toEqual(['ready', 'connected', 'heartbeat']);
});

test('at most 32 frames wait for the room server, and none for more than two seconds', async () => {
  await connect();
  await push(...Array.from({ length: 33 }, () => Buffer.of(1)));
  expect([count('frame'), events.at(-1)]).toMatchObject([32, { kind: 'gap', dropped: 1 }]);
  acknowledge({ epoch: 2 });
  await push(Buffer.of(1));
  expect(count('gap')).toBe(2);
  vi.advanceTimersByTime(1000);
  acknowledge();
  await push(Buffer.of(1));
  expect([count('frame'), count('gap')]).toEqual([33, 2]);

  for (let n = 0; n < 31; n++) acknowledge();
  vi.advanceTimersByTime(1900);
  expect(count('failed')).toBe(0);
  vi.advanceTimersByTime(200);
  expect(events.at(-1)).toEqual(failure('forwarding'));
  expect(reports).toEqual(['forwarding queue_timeout']);

  await connect();
  await push(...Array.from({ length: 32 }, () => Buffer.of(1)));
  expect(count('gap')).toBe(0);
  vi.advanceTimersByTime(2000);
  expect(events.at(-1)).toEqual(failure('forwarding'));
});

test('what exceeds one frame or two megabytes in a second is dropped, also when the computer’s clock is set back', async () => {
  await connect();
  vi.advanceTimersByTime(1000);
  const rest = 2_097_152 - 8 * COLLECTOR_RAW_MAX_BYTES;
  await push(...Array.from({ length: 8 }, () => Buffer.alloc(COLLECTOR_RAW_MAX_BYTES)), Buffer.alloc(rest));
  expect(count('gap')).toBe(0);
  vi.setSystemTime(Date.now() - 3_600_000);
  vi.advanceTimersByTime(999);
  await push(Buffer.of(1));
  expect(count('gap')).toBe(1);
  vi.advanceTimersByTime(1);
  await push(Buffer.of(1));
  expect([count('frame'), count('gap')]).toEqual([10, 1]);
  expect(new FlowControl().admit(COLLECTOR_RAW_MAX_BYTES + 1)).toBe(false);
});

test.each<[string, unknown, string, string[]]>([
  ['not ok', { ok: false, upstream: ['QQ=='] }, 'ack_rejected', []],
  ['no list', { upstream: 'QQ==' }, 'upstream_ack_invalid', []],
  ['too many', { upstream: Array(101).fill('QQ==') }, 'upstream_ack_invalid', []],
  ['third damaged', { upstream: ['QQ==', 'Qg==', '?', 'Qw=='] }, 'upstream_ack_invalid', ['A', 'B']],
  ['second too long', { upstream: ['QQ==', 'Q'.repeat(8193)] }, 'upstream_ack_invalid', ['A']],
])('an acknowledgement ends the collection: %s', async (_case, reply, reason, sent) => {
  await connect();
  acknowledge(reply as Partial<CollectorAck>);
  expect(events).toEqual([failure('forwarding')]);
  expect(reports).toEqual([`forwarding ${reason}`]);
  await until(() => tiktok.streams() === 0);
  expect(heard()).toEqual(sent);
});

test('the account’s move to another room is told; no other answer disturbs the stream', async () => {
  const turns = async (many: number) => {
    for (let n = 0; n < many; n++) await new Promise(setImmediate);
  };
  /** Half a minute under a renewed order, and the time that an answer takes. */
  const halfAMinute = async (changes: Partial<CollectorAssignment>) => {
    for (let n = 0; n < 3; n++) {
      await collector.start(collectOrder(changes));
      vi.advanceTimersByTime(10_000);
      await turns(1);
    }
    await turns(50);
  };
  const watched = { supportsRoomChanged: true };
  const moved = { ...tiktok.live, roomId: '5' };
  const answers: Partial<TikTok>[] = [
    {},
    { live: { ...moved, status: 4 } },
    { live: { ...moved, roomId: '000' } },
    { live: { ...moved, uniqueId: 'bob' } },
    { live: moved, faults: { lookup: 'error' } },
    { live: moved, faults: { lookup: 'silence' } },
  ];
  await connect(watched);
  for (const answer of answers) {
    Object.assign(tiktok, answer);
    await halfAMinute(watched);
  }
  expect(count('heartbeat')).toBe(events.length);
  expect(tiktok.lookups).toBe(1 + answers.length);

  tiktok.faults = {};
  await halfAMinute(watched);
  await until(() => count('roomChanged'));
  expect(events.at(-1)).toMatchObject({ bootstrap: expect.stringContaining('"roomId":"5"') });
  await halfAMinute({});
  expect([tiktok.lookups, tiktok.streams()]).toEqual([2 + answers.length, 1]);
});

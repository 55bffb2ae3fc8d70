/*
 * Drives a whole client on a fake page and judges its heartbeats from outside, by the frames sent
 * and the `close` calls recorded. No intervals are passed in, so the expected numbers rest on the
 * client's defaults: a heartbeat every 20 s and a silence limit of 45 s.
 */
import { expect, test } from 'vitest';
import { WsClient } from './client';
import { FakePage, serverMessage } from './fakePage';
import { createClientPage } from './page';

const serverHeartbeat = (ack?: number) => ({ t: 'hb', room: 'room-1', data: { ack } });

function openClient() {
  const page = new FakePage();
  const client = new WsClient(
    { url: 'ws://127.0.0.1:8080', room: 'room-1', role: 'console' },
    createClientPage(page),
  );
  client.connect();
  page.socket.open();
  return { page, client };
}

/** Milliseconds until the client gives the silent socket up. */
function silenceLimit(page: FakePage): number | null {
  // The socket is taken once, since `page.socket` would give its successor after a reconnection.
  // Steps of 5 s match the client's check, so limits appear rounded up to 5 s.
  const { socket, time } = page;
  while (socket.closes.length === 0 && page.time - time < 600_000) page.advance(5000);
  return socket.closes.length === 0 ? null : page.time - time;
}

test('a silent server that never sent a heartbeat keeps its socket, and gets a numbered one every 20 seconds', () => {
  const { page } = openClient();
  const opened = page.time;
  page.advance(60_000);
  expect(page.socket.sent).toEqual(
    [1, 2, 3].map((seq) => ({ t: 'hb', v: 1, room: 'room-1', ts: opened + seq * 20_000, data: { seq } })),
  );
  expect(silenceLimit(page)).toBeNull();
});

// The limit is 2.25 times the interval, but at least 45 s: 10 s gives 22.5 s, so 45 s holds; 25 s
// gives 56.25 s, seen at 60 s; 500 s is first cut to 120 s, which gives 270 s. Unusable values
// leave the server unknown as a sender of heartbeats, so no limit applies.
test.each([
  [10_000, 45_000],
  [25_000, 60_000],
  [30_000, 70_000],
  [500_000, 270_000],
  [0, null],
  [-5, null],
  ['20000', null],
])('a greeting that announces %j ms sets the silence limit (seen every 5 s) to %j', (heartbeatMs, limit) => {
  const { page } = openClient();
  page.socket.receive(serverMessage('sys', { kind: 'hello', heartbeatMs }));
  expect(silenceLimit(page)).toBe(limit);
});

test('a socket on which the server went silent is replaced, and so is the next one that stays silent', () => {
  const { page, client } = openClient();
  page.socket.receive(serverHeartbeat());
  page.advance(40_000);
  // Whatever arrives is a sign of life.
  page.socket.onmessage?.({ data: new ArrayBuffer(1) });
  // Counted from the binary frame at 40 s; from the heartbeat before it, only 5 s would be left.
  expect(silenceLimit(page)).toBe(45_000);
  expect(page.socket.closes).toEqual([[4408, 'client heartbeat timeout']]);
  expect(client.getStatus()).toBe('reconnecting');
  expect(client.getDiagnostics().lastClose?.code).toBe(4408);

  page.sockets[0]?.end(1006);
  page.advance(1000);
  expect(page.sockets).toHaveLength(2);
  page.socket.open();
  // No heartbeat came on this socket: `start` resets the counters but keeps what was learnt about
  // the server.
  expect(silenceLimit(page)).toBe(45_000);
});

test('server heartbeats are answered when the last own one is half an interval old', () => {
  const { page } = openClient();
  const sentAfter = (ms: number) => {
    page.advance(ms);
    page.socket.receive(serverHeartbeat());
    return page.socket.sent.length;
  };
  expect([9999, 1, 9999, 1].map(sentAfter)).toEqual([0, 1, 1, 2]);
});

test('a heartbeat that is due goes out with the next frame that arrives', () => {
  const { page } = openClient();
  page.advance(12_000);
  page.socket.receive(serverHeartbeat());
  // The last own heartbeat went out at 12 s. The check at 30 s finds it 18 s old, and at 32 s it
  // is due with no check before 35 s.
  page.advance(20_000);
  expect(page.socket.sent).toHaveLength(1);
  page.socket.receive(serverMessage('sys', { kind: 'of a later version' }));
  expect(page.socket.sent).toHaveLength(2);
});

test.each([
  ['back an hour', -3_600_000],
  ['forward an hour', 3_600_000],
])('a clock that is set %s neither ends a healthy line nor keeps a dead one', (_case, ms) => {
  const { page } = openClient();
  // An acknowledgement of 0 leaves `hbAcked` at 0, so the leap forward is not taken for a sleep
  // that needs an early answer.
  page.socket.receive(serverHeartbeat(0));
  page.leap(ms);
  for (let seq = 1; seq <= 3; seq++) {
    page.advance(20_000);
    expect(page.socket.sent).toHaveLength(seq);
    page.socket.receive(serverHeartbeat(seq));
  }
  expect(page.socket.closes).toEqual([]);
  expect(silenceLimit(page)).toBe(45_000);
});

test.each([
  ['announces nothing', undefined, 20_000],
  ['announces 10 s', 10_000, 10_000],
])(
  'after a sleep of the computer, a server that %s may answer with its next heartbeat',
  (_case, heartbeatMs, ms) => {
    const { page } = openClient();
    page.socket.receive(serverMessage('sys', { kind: 'hello', heartbeatMs }));
    page.advance(20_000);
    page.socket.receive(serverHeartbeat(1));
    page.leap(600_000);
    page.advance(ms);
    page.socket.receive(serverHeartbeat(2));
    page.advance(20_000);
    page.socket.receive(serverHeartbeat(3));
    expect(page.socket.closes).toEqual([]);

    // A line that has died meanwhile is replaced before the usual silence is over.
    page.leap(600_000);
    // The check 5 s after the leap sends a heartbeat and allows the server's interval plus 5 s: 5
    // + 20 + 5 = 30 s, or 20 s where 10 s was announced.
    expect(silenceLimit(page)).toBe(ms + 10_000);
  },
);

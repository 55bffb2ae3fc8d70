/*
 * Runs a client on a fake page whose time the tests move by hand, ends its sockets and reads what
 * the next one sends. The report of a lost socket goes out when a later one opens, so a test has
 * to end a socket, let the retry come and open the newest socket before it looks. The health probe
 * starts at the loss and is told in a message of its own.
 */
import { expect, test } from 'vitest';
import { WsClient } from './client';
import { FakePage, serverMessage } from './fakePage';
import { createClientPage } from './page';

function openClient(page: FakePage) {
  const client = new WsClient(
    { url: 'wss://rooms.example.com:8443/ws', room: 'room-1', role: 'console' },
    createClientPage(page),
  );
  client.connect();
  page.socket.open();
  return client;
}

/**
 * `page.socket` is the newest socket, so after a reconnect this no longer shows what the lost one
 * had sent.
 */
const heartbeatData = (page: FakePage) =>
  page.socket.sent.map((message) => (message as { data: Record<string, unknown> }).data);

test('the next socket reports how the last one ended, then what the probe found', async () => {
  const page = new FakePage();
  openClient(page);
  page.advance(20_000);
  page.socket.receive({ t: 'hb', room: 'room-1', data: { ack: 1 } });
  // The lower ack comes second and must not take the count back: `hbAcked` stays 1.
  page.socket.receive({ t: 'hb', room: 'room-1', data: { ack: 0 } });
  page.advance(3000);
  page.socket.receive(serverMessage('sys', { kind: 'of a later version' }));
  // Nothing arrives for 3350 ms, which becomes `silentMs`. The monitor's one-second tick is 3350 -
  // 1000 = 2350 ms late, and the heartbeat sent at 20 s is 3000 + 3350 = 6350 ms old at the close.
  page.block(3350);
  page.setVisibility('hidden');
  page.isOnline = false;
  page.socket.bufferedAmount = 77;
  page.socket.end(1006, 'gone');
  page.setVisibility('visible');

  expect(page.healthRequests.map(({ address }) => address)).toEqual([
    'https://rooms.example.com:8443/healthz',
  ]);
  page.advance(40);
  page.healthRequests[0]?.answer();
  await page.settle();

  // Each round ends a socket that never opened, which raises `attempts` but keeps the record of
  // the opened one. Its age is 40 + 3 * 10,000 + 10,000 = 40,040 ms.
  for (let failed = 0; failed < 3; failed++) {
    page.advance(10_000);
    page.socket.end();
  }
  page.advance(10_000);
  page.socket.open();

  const [report, probe] = heartbeatData(page);
  expect(report).toEqual({
    prev: {
      code: 1006,
      reason: 'gone',
      clean: false,
      silentMs: 3350,
      visibility: 'hidden',
      conn: '0a0b0c0d0e-1',
      hbSent: 1,
      hbAcked: 1,
      hbSentAgoMs: 6350,
      buffered: 77,
      lastKind: 'sys',
      online: false,
      agoMs: 40_040,
      attempts: 3,
      visibilityNow: 'visible',
      maxGapMs: 2350,
      visibilityChanges: 2,
    },
    seq: 1,
  });
  expect(probe).toEqual({ probe: { conn: '0a0b0c0d0e-1', result: 'ok', ms: 40 }, seq: 2 });
});

test('a socket that sent no heartbeat and heard nothing leaves those fields out', () => {
  const page = new FakePage();
  openClient(page);
  page.advance(700);
  page.socket.end(4000, '', true);
  page.advance(500);
  page.socket.open();
  expect(Object.keys(heartbeatData(page)[0]?.prev as object)).toEqual([
    'code',
    'reason',
    'clean',
    'silentMs',
    'visibility',
    'conn',
    'buffered',
    'online',
    'agoMs',
    'attempts',
    'visibilityNow',
    'maxGapMs',
    'visibilityChanges',
  ]);

  // Told once: a change of path is no loss, so the socket after it has nothing to report.
  page.socket.receive(serverMessage('sys', { kind: 'hello', directWsUrl: 'wss://direct.example.com' }));
  page.socket.end(1000);
  page.socket.open();
  expect(page.socket.sent).toEqual([]);
});

test('a probe that ends after the client was closed, or closed and connected again, is forgotten', async () => {
  const page = new FakePage();
  const client = openClient(page);
  page.socket.end();
  client.close();
  client.connect();
  // The answer belongs to the connection before `close()`, so the one message that goes out
  // carries no probe.
  page.healthRequests[0]?.answer();
  await page.settle();
  page.socket.open();
  expect(heartbeatData(page).map(({ probe }) => probe)).toEqual([undefined]);
});

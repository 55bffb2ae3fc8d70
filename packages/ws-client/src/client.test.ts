import { expect, test, vi } from 'vitest';
import { WsClient } from './client';
import { FakePage, type FakeSocket, serverMessage } from './fakePage';
import type { DropInfo, WsClientOptions, WsStatus } from './options';
import { createClientPage } from './page';

const state = {
  activeGame: 'solo',
  pk: { phase: 'idle', scores: [] },
  connection: { room: 'r', source: 'x' },
};
const snapshot = (seq: number) => serverMessage('state.snapshot', { state }, seq);
const patch = (seq: number) => serverMessage('state.patch', { patch: { activeGame: 'pk' } }, seq);
const badPatch = (room = 'room-1') => ({ t: 'state.patch', room, ts: 1, seq: 9, data: { patch: { pk: 1 } } });

function setUp(options: Partial<WsClientOptions> = {}) {
  const page = new FakePage();
  const events: string[] = [];
  const drops: DropInfo[] = [];
  const client = new WsClient(
    {
      url: 'wss://rooms.example.com/ws',
      room: 'room-1',
      role: 'console',
      onStatus: (status: WsStatus) => events.push(status),
      onClose: (code) => events.push(`onClose ${code}`),
      onPathSwitch: () => events.push('onPathSwitch'),
      onDrop: (info) => drops.push(info),
      ...options,
    },
    createClientPage(page),
  );
  client.connect();
  return { page, client, events, drops };
}

const commands = (socket: FakeSocket) =>
  socket.sent.filter((message) => (message as { t: string }).t === 'cmd') as { id: string }[];

test('the address names room, credentials, machine and socket, and keeps what it brought along', () => {
  const { page } = setUp({
    url: 'wss://rooms.example.com/ws?region=tw&room=old',
    token: 'a+b',
    exp: 99,
    lang: 'zh-TW',
    clientVersion: '1.2.3',
    clientPlatform: 'win32',
    clientArch: 'x64',
  });
  expect(page.socket.address).toBe(
    'wss://rooms.example.com/ws?region=tw&room=room-1&role=console&token=a%2Bb&exp=99&lang=zh-TW' +
      '&client=1.2.3&platform=win32&arch=x64&conn=0a0b0c0d0e-1&caps=mbLite%2Chb',
  );
});

test('state messages are taken in rising order, counted afresh on every socket', () => {
  const taken: number[] = [];
  const note = ({ seq }: { seq: number }) => taken.push(seq);
  const { page, drops } = setUp({ handlers: { onSnapshot: note, onPatch: note } });

  page.socket.open();
  for (const message of [snapshot(-1), snapshot(0), patch(900), patch(900), patch(7), patch(900.5)]) {
    page.socket.receive(message);
  }
  // An absurd number must not make every later message look old.
  for (const message of [patch(9e15), patch(902), patch(902)]) page.socket.receive(message);
  page.socket.end();
  page.advance(1000);
  page.socket.open().receive(snapshot(0));

  expect(taken).toEqual([0, 900, 900.5, 9e15, 902, 0]);
  expect(drops).toEqual([
    { reason: 'stale-seq', t: 'state.snapshot', seq: -1, detail: '手上已是 seq -1' },
    { reason: 'stale-seq', t: 'state.patch', seq: 900, detail: '手上已是 seq 900' },
    { reason: 'stale-seq', t: 'state.patch', seq: 7, detail: '手上已是 seq 900' },
    { reason: 'stale-seq', t: 'state.patch', seq: 902, detail: '手上已是 seq 902' },
  ]);
});

test.each<[string, (page: FakePage, client: WsClient) => void, DropInfo]>([
  ['binary', ({ socket }) => socket.onmessage?.({ data: new ArrayBuffer(2) }), { reason: 'parse-error' }],
  ['no JSON', ({ socket }) => socket.onmessage?.({ data: '{"t":' }), { reason: 'parse-error' }],
  [
    'a heartbeat of another room',
    ({ socket }) => socket.receive({ t: 'hb', room: 'room-2' }),
    { reason: 'invalid-message', t: 'hb', detail: 'room 不符(收到 room-2,預期 room-1)' },
  ],
  [
    'after close',
    ({ socket }, client) => {
      client.close();
      socket.receive(patch(4));
    },
    { reason: 'stale-socket', t: 'state.patch', seq: 4 },
  ],
  [
    'on a replaced socket',
    (page) => {
      const old = page.socket;
      old.end();
      page.advance(1000);
      page.socket.open();
      old.receive(patch(4));
    },
    { reason: 'stale-socket', t: 'state.patch', seq: 4 },
  ],
])('a frame is dropped: %s', (_name, provoke, expected) => {
  const onMessage = vi.fn();
  const { page, client, drops } = setUp({ onMessage });
  page.socket.open();
  provoke(page, client);
  expect(drops).toEqual([expected]);
  expect(onMessage).not.toHaveBeenCalled();
});

test('each reason for a drop is written down once in ten seconds', () => {
  const { page, drops } = setUp();
  const { socket } = page;
  socket.open();
  socket.receive(snapshot(5));
  socket.receive(patch(5));
  socket.receive({});
  page.advance(5000);
  socket.receive(patch(5));
  expect(page.warnings).toEqual([
    '[ws-client] 丟棄訊息(stale-seq) room=room-1 t=state.patch seq=5 — 手上已是 seq 5 (同一原因 10s 內只印一次)',
    '[ws-client] 丟棄訊息(invalid-message) room=room-1 t=? seq=? — room 不符(收到 undefined,預期 room-1) (同一原因 10s 內只印一次)',
  ]);
  page.advance(5000);
  socket.receive(patch(5));
  expect(page.warnings).toHaveLength(3);
  expect(drops).toHaveLength(4);
});

test('a broken patch asks for a whole state, once in 30 seconds on a socket', () => {
  const { page } = setUp();
  const first = page.socket.open();
  first.receive(badPatch('room-2'));
  expect(commands(first)).toEqual([]);

  first.receive(badPatch());
  page.advance(29_999);
  first.receive(badPatch());
  expect(commands(first)).toEqual([
    {
      t: 'cmd',
      v: 1,
      room: 'room-1',
      id: 'snapshot-request-1',
      ts: page.time - 29_999,
      data: { cmd: 'snapshot.request' },
    },
  ]);
  page.advance(1);
  first.receive(badPatch());
  expect(commands(first)).toHaveLength(2);

  first.end();
  page.advance(1000);
  page.socket.open().receive(badPatch());
  expect(commands(page.socket).map(({ id }) => id)).toEqual(['snapshot-request-3']);
});

test('the waits between attempts double up to a limit, until a socket stays up', () => {
  const { page } = setUp();
  const waitAfterLoss = (randomValue: number) => {
    page.randomValue = randomValue;
    const opened = page.sockets.length;
    page.socket.end();
    const lost = page.time;
    while (page.sockets.length === opened) page.advance(1);
    return page.time - lost;
  };
  // A socket that opens and dies at once is no success.
  page.socket.open();
  expect([0, 0, 0, 0, 0, 0, 0].map(waitAfterLoss)).toEqual([250, 500, 1000, 2000, 4000, 5000, 5000]);
  expect(waitAfterLoss(0.9999)).toBe(14_999);

  page.socket.open();
  page.advance(5000);
  expect(waitAfterLoss(0.9999)).toBe(750);
});

test.each([
  { code: 1006, events: ['reconnecting', 'onClose 1006'], reopens: true, probes: 1 },
  { code: 4408, events: ['reconnecting', 'onClose 4408'], reopens: true, probes: 1 },
  { code: 1000, events: ['reconnecting', 'onClose 1000'], reopens: true, probes: 0 },
  { code: 1008, events: ['onClose 1008', 'closed'], reopens: false, probes: 0 },
])('an open socket that ends with $code', ({ code, events: expected, reopens, probes }) => {
  const { page, client, events } = setUp();
  page.socket.open();
  events.length = 0;
  page.socket.end(code, 'why');
  expect(events).toEqual(expected);
  expect(client.getDiagnostics()).toEqual({
    attempt: reopens ? 1 : 0,
    lastClose: { code, reason: 'why', at: page.time },
  });
  expect(page.healthRequests).toHaveLength(probes);
  expect(client.send({ t: 'collector', room: 'room-1', data: { version: 1, kind: 'hello' } })).toBe(false);
  page.advance(60_000);
  expect(page.sockets).toHaveLength(reopens ? 2 : 1);
});

test('new credentials set while the refusal is reported are used at once', () => {
  const { page, client, events } = setUp({
    onClose() {
      client.setAuth('fresh', 5);
      client.reconnect();
    },
  });
  page.socket.end(1008);
  expect(page.socket.address).toContain('&token=fresh&exp=5&');
  page.socket.open();
  expect(events).toEqual(['connecting', 'open']);
});

test('an owner may close the client on hearing of its status', () => {
  let closeOn: WsStatus | null = null;
  const { page, client } = setUp({
    onStatus(status) {
      if (status === closeOn) client.close();
    },
  });
  page.socket.open();
  closeOn = 'reconnecting';
  // Once while a loss is handled, once while a socket is about to be opened.
  page.socket.end();
  // The probe of the lost socket, which ends by itself.
  expect(page.held).toBe(1);
  client.connect();
  page.advance(60_000);
  expect(page.sockets).toHaveLength(1);
  expect(client.getStatus()).toBe('closed');
});

test('an address that cannot be opened is tried again later', () => {
  const { page, events } = setUp({ url: 'no address' });
  page.advance(60_000);
  expect(page.sockets).toEqual([]);
  expect(events).toEqual(['connecting', 'reconnecting']);
});

test('a faulty callback stops neither the others nor the next message', () => {
  const onAck = vi.fn();
  const { page } = setUp({
    onMessage() {
      throw new Error('mine');
    },
    handlers: { onAck },
  });
  page.socket.open();
  page.socket.receive(serverMessage('ack', { id: 'c-1', ok: true }));
  page.socket.receive(serverMessage('ack', { id: 'c-2', ok: true }));
  expect(onAck).toHaveBeenCalledTimes(2);
  expect(page.warnings).toEqual(['[ws-client] onMessage failed']);
});

test('an opening handshake that gets no answer in 10 seconds is begun anew', () => {
  const { page } = setUp();
  page.advance(9999);
  expect(page.socket.closes).toEqual([]);
  page.advance(1);
  expect(page.socket.closes).toEqual([[]]);
  page.socket.end();
  page.advance(1000);
  page.socket.open();
  page.advance(60_000);
  expect([page.sockets.length, page.socket.closes]).toEqual([2, []]);
});

test('binary frames are refused while more than 4 MiB wait', () => {
  const { page, client } = setUp();
  const data = new Uint8Array([1]);
  expect(client.sendRaw(data)).toBe(false);
  page.socket.open().bufferedAmount = 4_194_304;
  expect(client.sendRaw(data)).toBe(true);
  page.socket.bufferedAmount += 1;
  expect(client.sendRaw(data)).toBe(false);
  expect(page.socket.sent).toEqual([data]);
});

test.each<[string, (page: FakePage) => void]>([
  ['while it opens', () => {}],
  ['while it is open', ({ socket }) => socket.open()],
  ['while it waits to try again', ({ socket }) => socket.open().end()],
  [
    'while it opens a direct socket',
    ({ socket }) => {
      socket.open().receive(serverMessage('sys', { kind: 'hello', directWsUrl: 'wss://direct.example.com' }));
      socket.end(1000);
    },
  ],
])('close leaves no timer, listener or observer behind: %s', async (_name, prepare) => {
  const { page, client, events } = setUp();
  prepare(page);
  for (const request of page.healthRequests) request.answer();
  await page.settle();
  expect(page.held).toBeGreaterThan(0);
  events.length = 0;

  client.close();
  expect(page.held).toBe(0);
  const opened = page.sockets.length;
  page.socket.end();
  page.advance(60_000);
  expect(page.sockets).toHaveLength(opened);
  expect(events).toEqual(['closed']);
});

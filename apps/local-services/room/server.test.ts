import type { CommandPayload, JsonRecord } from '@kelvo/protocol';
import { mergePatch, type RoomState } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { PLAIN_MANNERS } from './manners';
import { type RoomServer, startRoomServer } from './server';
import { ann } from './testRoom';

let server: RoomServer;
beforeEach(async () => {
  server = await startRoomServer({ authorize: ({ token }) => token === 'good' });
  Object.assign(server.manners, PLAIN_MANNERS);
});
afterEach(() => server.close());

/** A console's socket, with everything that it has heard. */
async function enter(query = '&caps=mbLite') {
  const socket = new WebSocket(`${server.address}?room=demo&token=good${query}`);
  const heard: { t: string; data: JsonRecord }[] = [];
  const waiting = new Set<() => void>();
  socket.on('message', (text) => {
    heard.push(JSON.parse(String(text)));
    for (const wake of waiting) wake();
  });
  /** The first message of that kind that has not been asked for yet. */
  async function next(t: string, fits: (data: JsonRecord) => boolean = () => true): Promise<JsonRecord> {
    for (;;) {
      const at = heard.findIndex((message) => message.t === t && fits(message.data));
      if (at >= 0) return heard.splice(at, 1)[0]?.data ?? {};
      await new Promise<void>((resolve) => waiting.add(resolve));
    }
  }
  const send = (message: object) => socket.send(JSON.stringify({ room: 'demo', ...message }));
  const { state } = await next('state.snapshot');
  return {
    socket,
    heard,
    next,
    send,
    state: state as RoomState,
    command: (data: CommandPayload, more = {}) => send({ t: 'cmd', id: 'c1', data, ...more }),
  };
}

test('a patch arrives before its ack, and only what has changed of the members', async () => {
  const { heard, next, command, state } = await enter();
  command({ cmd: 'memberBoard.setMembers', members: [{ memberId: 'm1', name: 'Mia' }] });
  await next('ack');
  expect(heard.map(({ t }) => t)).toContain('state.patch');
  const first = await next('state.patch');
  command({ cmd: 'memberBoard.setCurrent', memberId: 'm1' });
  const second = await next('state.patch');
  server.room('demo').experience({ kind: 'gift', viewer: ann, giftId: '1004', count: 1 });
  const third = await next('state.patch');
  expect(third).toMatchObject({
    patch: { memberBoard: { members: [{ id: 'm1', score: 5 }] } },
    consoleGiftLedger: { sessionDiamonds: 5, upserts: [{ nickname: 'Ann' }] },
  });
  const mirror = [first, second, third].reduce((room, { patch }) => mergePatch(room, patch), state);
  expect(mirror.memberBoard).toEqual(server.room('demo').state.memberBoard);
  expect(await next('effect')).toMatchObject({ kind: 'gift', diamonds: 5, from: 'Ann' });
});

test.each([
  ['in pieces, behind its answer', { changesBehindMs: 20, jitterMs: 40, splitsPatches: true }],
  ['whole, after its answer', { answersFirst: true, tellsWholeRecords: true }],
  ['as snapshots, after its answer', { answersFirst: true, sendsSnapshots: true }],
])('a server that tells of its changes %s says the same', async (_how, manners) => {
  Object.assign(server.manners, manners);
  const { heard, command, state } = await enter('');
  command({ cmd: 'memberBoard.setMembers', members: [{ memberId: 'm1', name: 'Mia' }] });
  command({ cmd: 'pk.setDivider', width: 7 });
  command({ cmd: 'pk.start', durationMs: 60_000 });
  await vi.waitFor(() => {
    expect(heard.filter(({ t }) => t === 'ack')).toHaveLength(3);
    const mirror = heard.reduce<RoomState>((room, { data }) => {
      return (data.state as RoomState | undefined) ?? mergePatch(room, data.patch);
    }, state);
    const { memberBoard, pk } = server.room('demo').state;
    expect([mirror.memberBoard, mirror.pk]).toEqual([memberBoard, pk]);
  });
  const kinds = heard.map(({ t }) => t);
  expect(kinds.indexOf('ack')).toBeLessThan(kinds.findIndex((kind) => kind.startsWith('state')));
});

test('an older server has no ledger', async () => {
  server.faults.hasNoLedger = true;
  const { next, state } = await enter();
  expect(state).not.toHaveProperty('consoleGiftLedger');
  server.room('demo').experience({ kind: 'gift', viewer: ann, giftId: '1004', count: 1 });
  expect(await next('state.patch')).not.toHaveProperty('consoleGiftLedger');
});

test('a sandbox belongs to the socket that opened it', async () => {
  const [mine, other] = [await enter(), await enter()];
  mine.command({
    cmd: 'sandbox.open',
    sandbox: 'sb',
    game: 'cheer_grid',
    cmds: [{ cmd: 'grid.start' }, { cmd: 'grid.configure', cols: 6 }],
  });
  expect(await mine.next('sys', ({ kind }) => kind === 'sandbox.snapshot')).toMatchObject({
    state: { activeGame: 'cheer_grid', grid: { phase: 'idle', cols: 6 } },
    rejected: ['grid.start'],
  });
  expect(await mine.next('ack')).toMatchObject({ ok: true });
  mine.command({ cmd: 'grid.configure', cols: 8 }, { sandbox: 'sb' });
  expect(await mine.next('sys', ({ kind }) => kind === 'sandbox.patch')).toMatchObject({
    patch: { grid: { cols: 8 } },
  });
  other.command({ cmd: 'grid.configure', cols: 8 }, { sandbox: 'sb' });
  expect(await other.next('ack')).toMatchObject({ error: 'sandbox_not_open' });
  expect(server.room('demo').state.grid).toBeNull();
});

test('reads over HTTP need the room’s credentials and a room that is there', async () => {
  const read = async (path: string, query = '?token=good') => {
    const answer = await fetch(server.address.replace('ws', 'http') + path + query);
    return answer.ok ? answer.json() : answer.status;
  };
  expect(await read('/stats/demo')).toBe(410);
  const room = server.room('demo');
  room.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
  room.carryOut({
    cmd: 'grid.setSlots',
    slots: [{ slotId: 's', type: 'member', name: ' Mia ', giftId: '1001' }],
  });
  room.carryOut({ cmd: 'grid.start' });
  for (let id = 0; id < 12; id++) {
    room.experience({ kind: 'gift', viewer: { ...ann, id: String(id) }, giftId: '1001', count: id + 1 });
  }
  expect(await read('/stats/demo', '')).toBe(401);
  expect(await read('/grid-donors/demo', '?slotId=s&page=1&token=good')).toMatchObject({
    roundNo: 1,
    hostKey: 'name:Mia',
    total: 12,
    entries: [{ score: 2 }, { score: 1 }],
  });
  expect(await read('/healthz/full', '')).toMatchObject({ rooms: 1, connectedSources: 0 });
  server.faults.onRead = () => ({ status: 502 });
  expect(await read('/board-history/demo')).toBe(502);
});

test('a console proves itself, collects, and hands over frames', async () => {
  const { socket, next, send } = await enter();
  const say = (data: object) => send({ t: 'collector', data: { version: 1, ...data } });
  const told = (kind: string) => next('sys', (data) => data.kind === `collector.${kind}`);
  const collection = server.collection('demo');

  say({ kind: 'hello' });
  expect(await told('status')).toMatchObject({ status: 'cloud', routeAvailable: true });
  say({ kind: 'route', route: 'local', requestId: 'route-1' });
  expect(await told('routeAck')).toMatchObject({
    ok: false,
    error: 'collector_local_requires_cloud_failure',
  });

  collection.collect('luna');
  expect((await told('challenge')).challenge).toEqual(expect.any(String));
  say({ kind: 'offer', expiresAt: 1, signature: 's' });
  const { epoch, lease, phase } = await told('assignment');
  expect(phase).toBe('bootstrap');
  say({ kind: 'ready', epoch, lease, bootstrap: '{"data":{"user":{"roomId":"77"}}}' });
  expect(await told('assignment')).toMatchObject({ epoch, lease, phase: 'collect', roomId: '77' });
  say({ kind: 'connected', epoch, lease });
  expect(await next('sys', ({ status }) => status === 'local')).toMatchObject({ switching: false });

  const header = Buffer.from(JSON.stringify({ version: 1, epoch, lease, batch: 0, lengths: [2, 3] }));
  const length = Buffer.alloc(4);
  length.writeUInt32BE(header.length);
  socket.send(Buffer.concat([Buffer.from('KVC1'), length, header, Buffer.from('abcde')]));
  expect(await told('ack')).toMatchObject({ epoch, ok: true });
  expect(collection.frames.map(String)).toEqual(['ab', 'cde']);
  collection.stop();
  expect(await told('stop')).toMatchObject({ epoch });
});

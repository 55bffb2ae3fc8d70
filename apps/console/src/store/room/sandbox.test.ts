import { emptyRoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { playedConsole } from '../../testing/testConsole';
import { readableRoom } from './readableRoom';
import { retainSandboxConfig } from './sandbox';

const state = (activeGame: string) => readableRoom({ ...emptyRoomState('r1'), activeGame });

async function opened() {
  const played = playedConsole();
  const client = await played.open();
  const { getState } = played.store;
  const opening = getState().openSandbox('cheer_grid', [{ cmd: 'game.load', game: 'cheer_grid' }]);
  const id = getState().sandbox.id ?? '';
  return { client, getState, opening, id };
}

test('a sandbox opens with its seeds and follows its own messages', async () => {
  const { client, getState, opening, id } = await opened();
  expect(id).toMatch(/^sb-[0-9a-z]+-1$/);
  expect(client.sent.at(-1)?.data).toEqual({
    cmd: 'sandbox.open',
    sandbox: id,
    game: 'cheer_grid',
    cmds: [{ cmd: 'game.load', game: 'cheer_grid', lang: 'en' }],
  });
  client.sys({ kind: 'sandbox.patch', sandbox: id, patch: { activeGame: 'early' } });
  expect(getState().sandbox.state).toBeNull();
  client.sys({ kind: 'sandbox.snapshot', sandbox: id, state: state('cheer_grid'), rejected: ['x'] });
  expect(getState().sandbox).toMatchObject({ status: 'opening', rejected: ['x'] });
  expect(await getState().sendCmdAwaitAck({ cmd: 'grid.configure' }, 100, { sandbox: id })).toMatchObject({
    error: 'sandbox_not_open',
  });

  client.ack('sandbox.open');
  await opening;
  expect(getState().sandbox).toMatchObject({ status: 'open', state: { activeGame: 'cheer_grid' } });
  getState().sendCmd({ cmd: 'grid.configure' }, { automatic: true, sandbox: id });
  expect(client.sent.at(-1)).toMatchObject({ sandbox: id, data: { cmd: 'grid.configure' } });
  client.sys({ kind: 'sandbox.patch', sandbox: id, patch: { grid: { cols: 3 } } });
  client.sys({ kind: 'sandbox.patch', sandbox: 'another', patch: { grid: { cols: 4 } } });
  client.sys({ kind: 'sandbox.snapshot', sandbox: id, state: null });
  client.sys({ kind: 'sandbox.patch', sandbox: id, patch: [] });
  expect(getState().sandbox.state?.grid).toEqual({ cols: 3 });
  expect(getState().state.grid).toBeNull();

  getState().closeSandbox();
  expect(client.sent.at(-1)?.data).toEqual({ cmd: 'sandbox.close', sandbox: id });
  expect(getState().sandbox).toEqual({ id: null, game: null, state: null, status: 'closed' });
});

test.each([
  ['unknown cmd sandbox.open', 'unavailable'],
  ['busy', 'closed'],
])('the refusal "%s" leaves it %s', async (error, status) => {
  const { client, getState, opening } = await opened();
  client.ack('sandbox.open', { error });
  await opening;
  getState().closeSandbox();
  expect(getState().sandbox).toEqual({ id: null, game: null, state: null, status });
  expect(client.sent.map(({ data }) => data.cmd)).toEqual(['sandbox.open']);
});

test('only the newest sandbox counts, and none outlives its socket', async () => {
  const { client, getState, opening, id } = await opened();
  const second = getState().openSandbox('solo_spotlight', []);
  const { sandbox } = getState();
  client.sys({ kind: 'sandbox.snapshot', sandbox: id, state: state('cheer_grid') });
  client.options.handlers?.onAck?.(
    { t: 'ack', room: 'r1', ts: 0, data: { id: client.sent[0]?.id ?? '', ok: true } },
    0,
  );
  await opening;
  expect(getState().sandbox).toBe(sandbox);

  client.ack('sandbox.open');
  await second;
  client.sys({ kind: 'sandbox.snapshot', sandbox: sandbox.id, state: state('solo_spotlight') });
  client.lose();
  expect(getState().sandbox).toMatchObject({ id: sandbox.id, status: 'closed', state: {} });
  const sent = client.sent.length;
  getState().closeSandbox();
  expect([client.sent.length, getState().sandbox.id]).toEqual([sent, null]);
});

test('a card that is being saved keeps its sandbox in sight until the last holder lets go', async () => {
  const { client, getState, id } = await opened();
  const first = retainSandboxConfig(id, null);
  const second = retainSandboxConfig(id, state('ignored'));
  void getState().openSandbox('solo_spotlight', []);
  client.sys({ kind: 'sandbox.snapshot', sandbox: id, state: state('cheer_grid') });
  first.release();
  first.release();
  client.sys({ kind: 'sandbox.patch', sandbox: id, patch: { grid: { cols: 3 } } });
  expect(second.state()).toMatchObject({ activeGame: 'cheer_grid', grid: { cols: 3 } });
  second.release();
  client.sys({ kind: 'sandbox.patch', sandbox: id, patch: { grid: { cols: 4 } } });
  expect(second.state()?.grid).toEqual({ cols: 3 });
  expect(retainSandboxConfig(id, null).state()).toBeNull();
});

test('a duel that is looked at without a line has all its sides', () => {
  const { store } = playedConsole();
  const sidesIn = (game: string) => {
    store.getState().showSandbox(game, [{ cmd: 'game.load', game }]);
    return store.getState().sandbox.shown?.pk.scores.map(({ side }) => side);
  };
  expect([sidesIn('pk_duel_4'), sidesIn('pk_duel_giftbind')]).toEqual([
    ['A', 'B', 'C', 'D'],
    ['A', 'B'],
  ]);
});

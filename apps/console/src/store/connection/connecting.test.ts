import { emptyRoomState } from '@kelvo/protocol';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { defaultWsUrl, deriveToken } from '../../services/credentials';
import { playedConsole } from '../../testing/testConsole';
import { isDifferentAccount } from './connecting';

beforeEach(() => vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => vi.useRealTimers());

const SELF_HOSTED = 'ws://192.168.1.5:8080';
const minutes = (count: number) => count * 60_000;
const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** A console with an account whose service grants the room "r1". */
function withAccount() {
  const played = playedConsole();
  const grant = { room: 'r1', token: 'grant', expiresAt: 5 };
  played.credentials.getStoredAccountToken.mockResolvedValue('account');
  played.credentials.requestWsGrant.mockImplementation(async () => ({ ...grant }));
  return { ...played, grant };
}

type Played = ReturnType<typeof playedConsole>;

const notices = ({ store }: Played) =>
  store
    .getState()
    .log.filter(({ kind }) => kind === 'notice')
    .map(({ text }) => text)
    .reverse();

describe('with an account', () => {
  test('the console enters the granted room', async () => {
    const { store, clients, client, credentials } = withAccount();
    await store.getState().connectAuto();
    expect(credentials.requestWsGrant).toHaveBeenCalledExactlyOnceWith('console', 'account');
    expect(clients).toHaveLength(1);
    expect(client().options).toMatchObject({
      url: defaultWsUrl(),
      room: 'r1',
      role: 'console',
      token: 'grant',
      exp: 5,
      lang: 'en',
      clientVersion: '1.0.0',
    });
    expect(store.getState()).toMatchObject({ room: 'r1', authMode: 'auto', status: 'connecting' });
  });

  test('a renewal keeps what is known of the room, unless it leads to another room', async () => {
    const { store, client, clients, grant } = withAccount();
    await store.getState().connectAuto();
    client().report('open');
    client().snapshot({ pk: { ...emptyRoomState('r1').pk, phase: 'running', endsAt: 9 } });
    client().effect({ kind: 'gift', diamonds: 5 });
    const before = store.getState();

    await store.getState().connectAuto({ hot: true });
    expect(clients).toHaveLength(2);
    const { state, recentGifts, giftDiamonds, roundStartTs } = before;
    expect(store.getState()).toMatchObject({ state, recentGifts, giftDiamonds, roundStartTs });
    expect(store.getState().state).toBe(state);

    grant.room = 'r2';
    await store.getState().connectAuto({ hot: true });
    expect(store.getState()).toMatchObject({
      recentGifts: [],
      giftDiamonds: { session: 0, round: 0 },
      roundStartTs: null,
      state: { connection: { room: 'r2' }, pk: { phase: 'idle' } },
    });
  });

  test('a renewal on a healthy line costs neither the status nor a command under way', async () => {
    const { store, clients, client } = withAccount();
    await store.getState().connectAuto();
    const former = client();
    former.report('open');
    former.snapshot();
    const statuses = new Set<string>();
    store.subscribe(({ status }) => statuses.add(status));

    const answer = store.getState().sendCmdAwaitAck({ cmd: 'gift.refreshCatalog' }, 20_000);
    await store.getState().connectAuto({ hot: true });
    const successor = client();
    successor.report('open');
    successor.snapshot({ activeGame: 'cheer_grid' });
    former.patch({ activeGame: 'solo_spotlight' });
    expect([store.getState().state.activeGame, former.status]).toEqual(['solo_spotlight', 'open']);
    for (let second = 0; second < 19; second++) {
      successor.snapshot();
      await wait(1000);
    }
    former.ack('gift.refreshCatalog');
    expect(await answer).toMatchObject({ ok: true });

    await wait(1000);
    expect(successor.sent.map(({ data }) => data.cmd)).toEqual(['snapshot.request']);
    successor.snapshot({ activeGame: 'monopoly_board' });
    expect([store.getState().state.activeGame, former.status]).toEqual(['monopoly_board', 'closed']);
    expect([...statuses]).toEqual(['open']);

    await store.getState().connectAuto({ hot: true });
    client().lose(1008);
    await wait(minutes(10));
    expect([clients.length, store.getState().status, successor.status]).toEqual([3, 'open', 'open']);
  });

  test('a renewal that fails leaves the running connection alone', async () => {
    const { store, client, clients, credentials } = withAccount();
    await store.getState().connectAuto();
    client().report('open');
    const { log } = store.getState();
    credentials.requestWsGrant.mockResolvedValue({ error: 'network_error' });
    await store.getState().connectAuto({ hot: true });
    await wait(minutes(10));
    expect(clients).toHaveLength(1);
    expect(store.getState().log).toBe(log);
    expect(credentials.requestWsGrant).toHaveBeenCalledTimes(2);
  });

  test('without the account service the console keeps trying, and says so three times', async () => {
    const played = withAccount();
    const { store, credentials } = played;
    const triedAt: number[] = [];
    const start = Date.now();
    credentials.requestWsGrant.mockImplementation(async () => {
      triedAt.push((Date.now() - start) / 1000);
      return { error: 'network_error' };
    });
    await store.getState().connectAuto();
    await wait(minutes(8));
    expect(triedAt).toEqual([0, 30, 90, 210, 330, 450]);
    const { grantRetryTransient, grantRetryStill } = STR.connection;
    expect(notices(played)).toEqual([grantRetryTransient(30), grantRetryTransient(60), grantRetryStill]);
    store.getState().closeConnection();
    expect(vi.getTimerCount()).toBe(0);
  });

  test('its token never goes to a server that the streamer entered', async () => {
    const { store, client, clients, credentials } = withAccount();
    store.getState().setWsUrl(SELF_HOSTED);
    await store.getState().connectAuto();
    expect(client().options).toMatchObject({ url: SELF_HOSTED, room: 'demo', token: undefined });
    await store.getState().connectAuto({ hot: true });
    expect(credentials.requestWsGrant).not.toHaveBeenCalled();
    expect(clients).toHaveLength(1);
  });
});

describe('refused credentials', () => {
  test('are renewed at once, then after growing waits, and at last no more', async () => {
    const played = withAccount();
    const { store, clients, client } = played;
    await store.getState().connectAuto();
    const { credentialExpiredRetry, authRejectedAfterRenew } = STR.connection;
    const refuse = async () => {
      client().report('open');
      client().lose(1008);
      await wait(0);
    };

    await refuse();
    expect(clients).toHaveLength(2);
    for (const [index, delay] of [30_000, 60_000, 120_000].entries()) {
      await wait(10_000);
      await refuse();
      await wait(delay - 1);
      expect(clients).toHaveLength(2 + index);
      await wait(1);
      expect(clients).toHaveLength(3 + index);
    }
    await refuse();
    await wait(minutes(30));
    expect(clients).toHaveLength(5);
    expect(notices(played)).toEqual([...Array(4).fill(credentialExpiredRetry), authRejectedAfterRenew]);

    // A later refusal begins anew.
    await refuse();
    expect(clients).toHaveLength(6);
    await refuse();
    await wait(30_000);
    expect(clients).toHaveLength(7);
  });

  test('of a self-hosted server are the streamer’s to mend', async () => {
    const played = withAccount();
    played.store.getState().setWsUrl(SELF_HOSTED);
    await played.store.getState().connectManual('r1');
    played.client().lose(1008);
    await wait(minutes(10));
    expect(played.clients).toHaveLength(1);
    expect(played.store.getState().status).toBe('closed');
    expect(notices(played)).toEqual([STR.connection.authRejectedManual]);
  });
});

describe('without an account', () => {
  test('the shipped server is never tried without credentials', async () => {
    const played = playedConsole();
    await played.store.getState().connectAuto();
    expect(played.clients).toHaveLength(0);
    expect(notices(played)).toEqual([expect.stringContaining('not connecting')]);

    played.credentials.getBackendSecret.mockResolvedValue('secret');
    await played.store.getState().connectAuto();
    expect(played.clients).toHaveLength(1);
  });

  test('a self-hosted server gets a token made from the shared secret, valid for a day', async () => {
    const { store, client, credentials } = playedConsole();
    store.getState().setWsUrl(SELF_HOSTED);
    credentials.getBackendSecret.mockResolvedValue('secret');
    await store.getState().connectManual('r7');
    const exp = Date.now() + 86_400_000;
    expect(client().options).toMatchObject({
      room: 'r7',
      exp,
      token: await deriveToken('secret', 'r7', 'console', exp),
    });
  });

  test('a renewal of the token leaves the show alone', async () => {
    const { store, client, clients, credentials } = playedConsole();
    store.getState().setWsUrl(SELF_HOSTED);
    credentials.getBackendSecret.mockResolvedValue('secret');
    await store.getState().connectAuto();
    const former = client();
    former.report('open');
    former.snapshot();
    former.effect({ kind: 'gift', diamonds: 5 });
    const { recentGifts } = store.getState();

    await wait(minutes(45));
    const answer = store.getState().sendCmdAwaitAck({ cmd: 'pk.pause' });
    await store.getState().connectAuto({ hot: true });
    former.ack('pk.pause');
    expect(await answer).toMatchObject({ ok: true });
    client().report('open');
    client().snapshot();
    expect(store.getState()).toMatchObject({ status: 'open', recentGifts, giftDiamonds: { session: 5 } });
    expect([clients.length, former.status]).toEqual([2, 'closed']);
    expect(client().options.exp).toBe(Number(former.options.exp) + minutes(45));
  });

  test('a secret that cannot be read changes nothing but the log', async () => {
    const played = playedConsole();
    const { store, client, clients, credentials, open } = played;
    await open('r1');
    vi.spyOn(console, 'error').mockImplementation(() => {});
    credentials.getBackendSecret.mockRejectedValue(new Error('SECRET_STORAGE_READ_FAILED'));
    await store.getState().connect('r2');
    expect(store.getState()).toMatchObject({ room: 'r1', status: 'open' });
    expect([clients.length, client().status]).toEqual([1, 'open']);
    expect(notices(played)).toEqual([STR.feedback.secureStorageUnavailable]);
  });
});

describe('several connections begun together', () => {
  test('the last one counts; with a secret to read, the first to have read it', async () => {
    const { store, clients } = playedConsole();
    const { connect } = store.getState();
    await Promise.all([connect('r1', { token: 'a' }), connect('r2', { token: 'b' })]);
    expect(clients.map(({ options }) => options.room)).toEqual(['r2']);
    await Promise.all([connect('r3'), connect('r4')]);
    expect(clients.map(({ options }) => options.room)).toEqual(['r2', 'r3']);
  });

  test('a change of the address meanwhile gives the connection up', async () => {
    const { store, clients } = playedConsole();
    const connected = store.getState().connect('r1', {});
    store.getState().setWsUrl(SELF_HOSTED);
    await connected;
    expect(clients).toHaveLength(0);
  });

  test('the same room name on another server is another room', async () => {
    const { store, open } = playedConsole();
    const client = await open('r1');
    client.effect({ kind: 'gift', diamonds: 5 });
    store.getState().setWsUrl(SELF_HOSTED);
    await store.getState().connect('r1', { hot: true });
    expect(store.getState().recentGifts).toEqual([]);
  });

  test('the old client is silenced before it closes', async () => {
    const { store, open } = playedConsole();
    const old = await open('r1');
    await open('r2');
    old.report('reconnecting');
    old.lose(1008);
    expect(store.getState().status).toBe('open');
  });
});

test('another TikTok account starts the gifts anew', async () => {
  expect(isDifferentAccount(' @@Ann ', 'ann')).toBe(false);
  expect(isDifferentAccount(null, 'ann')).toBe(false);
  expect(isDifferentAccount('ann', 'bob')).toBe(true);

  const { store, open } = playedConsole();
  const client = await open('r1');
  const connectAs = async (handle: string, error?: string) => {
    store.getState().sendRoomConnect(handle);
    client.ack('room.connect', error ? { error } : {});
    await wait(0);
  };
  client.patch({ pk: { phase: 'running' } });
  const firstStart = Date.now();
  client.effect({ kind: 'gift', diamonds: 5 });
  await wait(1000);
  await connectAs('ann');
  await connectAs('@Ann');
  await connectAs('bob', 'user_offline');
  expect(store.getState()).toMatchObject({
    giftDiamonds: { session: 5, round: 5 },
    roundStartTs: firstStart,
  });
  await connectAs('bob');
  expect(store.getState()).toMatchObject({
    giftDiamonds: { session: 0, round: 0 },
    recentGifts: [],
    log: [],
    roundStartTs: firstStart + 1000,
  });
});

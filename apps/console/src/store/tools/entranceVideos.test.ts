import {
  type CommandPayload,
  emptyRoomState,
  type VipEntranceFan,
  type VipEntranceState,
} from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import type { EntranceVideo, EntranceVideoList } from '../../services/accountService';
import { readableRoom } from '../room/readableRoom';
import { getToasts } from '../toasts';
import {
  type EntranceVideoDependencies,
  markAttaching,
  nextRefreshDelayMs,
  planVideoRefresh,
  rememberEntranceVideo,
  syncEntranceVideos,
  unusedEntranceVideos,
  useEntranceVideos,
} from './entranceVideos';
import {
  playVipEntranceFromConsole,
  playVipEntranceVideo,
  showVipEntrancePrompt,
  useMissedEntrances,
} from './vipEntrance';

const HOUR = 3_600_000;
const NOW = 1000 * HOUR;

const video = (id: string, urlExpiresAt = NOW + 10 * HOUR): EntranceVideo => ({
  id,
  mime: 'video/mp4',
  bytes: 5,
  durationMs: 9,
  url: `https://videos.test/${id}?${urlExpiresAt}`,
  urlExpiresAt,
});

const fan = (handle: string, own?: EntranceVideo): VipEntranceFan => ({
  handle,
  displayName: null,
  note: null,
  video: own ?? null,
});

let vipEntrance: VipEntranceState;
let sent: CommandPayload[];
const listVideos = vi.fn<EntranceVideoDependencies['listVideos']>();
const dependencies: EntranceVideoDependencies = {
  console: () => ({
    status: 'open',
    state: readableRoom({ ...emptyRoomState('demo'), vipEntrance }),
    sendCmd: (command) => `c-${sent.push(command)}`,
    sendCmdAwaitAck: async (command: CommandPayload) => ({
      id: `c-${sent.push(command)}`,
      ok: command.handle !== 'refused',
    }),
  }),
  getAccountToken: async () => 'account',
  listVideos,
  now: () => NOW,
};

beforeEach(() => {
  vi.useFakeTimers();
  sent = [];
  vipEntrance = { fans: [], entries: [], mode: 'prompt', muted: false };
  listVideos.mockReset();
  useEntranceVideos.setState(useEntranceVideos.getInitialState(), true);
});

afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});

test('the room gets new addresses and loses videos that the account has deleted', () => {
  const [same, renewed, deleted, justAttached] = ['same', 'renewed', 'deleted', 'new'].map((id) => video(id));
  const fans = [fan('a', same), fan('b', renewed), fan('c', deleted), fan('d', justAttached), fan('e')];
  const { id, url, mime, urlExpiresAt } = video('renewed', NOW + 20 * HOUR);
  const listed = [video('same'), video('renewed', NOW + 20 * HOUR)];
  expect(planVideoRefresh(fans, listed, [...fans.slice(0, 3), fan('d')])).toEqual([
    { cmd: 'vipEntrance.setVideo', handle: 'b', video: { id, url, mime, urlExpiresAt } },
    { cmd: 'vipEntrance.clearVideo', handle: 'c' },
  ]);
});

test.each([
  ['90 minutes', 1.5, HOUR / 60],
  ['5 hours', 5, 3 * HOUR],
  ['10 hours', 10, 6 * HOUR],
])('with %s left the next listing is in time', (_left, hours, delay) => {
  const [soon, later, unused] = [
    video('soon', NOW + hours * HOUR),
    video('later', NOW + 99 * HOUR),
    video('x', NOW),
  ];
  const fans = [fan('a', later), fan('b', soon), fan('c')];
  expect(nextRefreshDelayMs(fans, [soon, later, unused], NOW)).toBe(delay);
  expect(nextRefreshDelayMs(fans, [unused], NOW)).toBe(60_000);
  expect(nextRefreshDelayMs([fan('c')], [unused], NOW)).toBeNull();
});

test('a failed listing keeps the videos and offers none for removal', async () => {
  const unused = (fansSettled = true) =>
    unusedEntranceVideos(useEntranceVideos.getState(), [fan('a', video('used'))], {
      fansSettled,
      savedIds: new Set(['saved']),
    }).map(({ id }) => id);
  rememberEntranceVideo(video('free'));
  expect(unused()).toEqual([]);

  const videos = ['used', 'saved', 'attaching', 'free'].map((id) => video(id));
  listVideos.mockResolvedValue({ videos, limit: 9 });
  markAttaching('attaching', true);
  await syncEntranceVideos(dependencies);
  expect(unused()).toEqual(['free']);
  expect(unused(false)).toEqual([]);
  markAttaching('attaching', false);
  expect(unused()).toEqual(['attaching', 'free']);

  for (const [failure, error] of [
    [{ listVideos: async () => ({ error: 'rate_limited' }) }, 'rate_limited'],
    [{ getAccountToken: async () => undefined }, 'no_token'],
    [{ getAccountToken: () => Promise.reject(new Error('SECRET_STORAGE_READ_FAILED')) }, 'network_error'],
  ] as const) {
    vi.spyOn(console, 'warn').mockReturnValue();
    expect(await syncEntranceVideos({ ...dependencies, ...failure })).toEqual({ error });
    expect(useEntranceVideos.getState()).toMatchObject({ videos, limit: 9, error, settledAt: NOW });
    expect(unused()).toEqual([]);
  }
});

test('a video whose address runs out is played after the room has its fresh one', async () => {
  vipEntrance.fans = [fan('a', video('v', NOW + 60_000)), fan('b', video('w'))];
  let answer: (list: EntranceVideoList) => void = () => {};
  listVideos.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const played = playVipEntranceVideo('a', dependencies);
  const shared = syncEntranceVideos(dependencies);
  await vi.waitFor(() => expect(listVideos).toHaveBeenCalled());
  answer({ videos: [video('v'), video('w')] });
  expect([await played, await shared]).toEqual(['played', { ok: true }]);
  expect(listVideos).toHaveBeenCalledTimes(1);
  expect(sent.map(({ cmd, handle }) => `${cmd} ${handle}`)).toEqual([
    'vipEntrance.setVideo a',
    'vipEntrance.play a',
  ]);
});

test('the streamer hears why a video did not play', async () => {
  const { playNoVideo, playFailed } = STR.vipEntrance;
  const expiring = video('v', NOW + 60_000);
  vipEntrance.fans = [
    fan('none'),
    fan('gone', expiring),
    fan('refused', video('w')),
    fan('fine', video('x')),
  ];
  listVideos.mockResolvedValueOnce({ videos: [expiring] }).mockResolvedValue({ error: 'network_error' });
  for (const handle of ['none', 'gone', 'gone', 'refused', 'fine']) {
    await playVipEntranceFromConsole(handle, dependencies);
  }
  expect(getToasts().map(({ message, tone }) => [message, tone])).toEqual([
    [playNoVideo, 'info'],
    [playNoVideo, 'info'],
    [playFailed, 'error'],
    [playFailed, 'error'],
  ]);
});

test.each([
  ['prompt', undefined, false, '', `@fan · ${STR.vipEntrance.promptNoVideo}`, false],
  ['prompt', undefined, true, 'since May', '@fan · since May', true],
  ['auto', undefined, true, '', `@fan · ${STR.vipEntrance.promptAutoPlaying}`, true],
  ['auto', video('v'), false, '', '@fan', true],
] as const)(
  'the notice in mode %s, listed video %j, announced %j',
  (mode, own, hasVideo, note, detail, playable) => {
    vipEntrance = { ...vipEntrance, mode, fans: [fan('fan', own)] };
    const effect = {
      kind: 'vipEntrance',
      handle: 'fan',
      displayName: '',
      nickname: 'Mia',
      avatarUrl: null,
    } as const;
    showVipEntrancePrompt({ ...effect, note, hasVideo }, dependencies);
    const [shown] = getToasts();
    expect([shown?.message, shown?.detail]).toEqual([STR.vipEntrance.entered('Mia'), detail]);
    expect(shown?.action !== undefined).toBe(playable);
    shown?.action?.onClick();
    expect(sent.map(({ cmd }) => cmd)).toEqual(playable && own ? ['vipEntrance.play'] : []);
  },
);

test('why a video did not play by itself is known until it has played', async () => {
  vipEntrance = { ...vipEntrance, mode: 'auto', fans: [fan('fan', video('v'))] };
  const came = {
    kind: 'vipEntrance',
    handle: 'fan',
    displayName: '',
    nickname: 'Mia',
    avatarUrl: null,
  } as const;
  showVipEntrancePrompt({ ...came, note: '', hasVideo: false }, dependencies);
  expect(useMissedEntrances.getState().fan).toBe(STR.vipEntrance.playExpired);
  await playVipEntranceFromConsole('fan', dependencies);
  expect(useMissedEntrances.getState().fan).toBeUndefined();
});

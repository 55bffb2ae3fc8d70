/*
 * Counts the requests that the component makes through a stubbed fetch while a fake clock runs.
 * The single test goes through its stages on one clock: not connected, failing, listed, unmounted.
 * Each wait builds on the time that earlier ones used up, so changing one shifts those after it.
 */
import { emptyVipEntrance } from '@kelvo/protocol';
import { act, cleanup, render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useConsole } from '../../store/console';
import { VipEntranceVideoSync } from './VipEntranceVideoSync';

const MINUTE = 60_000;

afterEach(() => {
  // Unmounting comes first, so that a timer set on the fake clock is also cleared on it.
  cleanup();
  vi.useRealTimers();
});

test('the library is listed while connected, again after five minutes while that fails, and before addresses expire', async () => {
  vi.useFakeTimers();
  localStorage.setItem('moonrail.secret.moonrail.accountToken', 'account');
  const video = {
    id: 'v',
    mime: 'video/mp4',
    url: 'https://videos.test/v',
    urlExpiresAt: Date.now() + 5 * 60 * MINUTE,
  };
  const reply = vi.fn(() => new Response('', { status: 503 }));
  vi.stubGlobal('fetch', async () => reply());
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

  const { unmount } = render(<VipEntranceVideoSync />);
  const { state } = useConsole.getState();
  const fans = [{ handle: 'a', displayName: null, note: null, video }];
  act(() => useConsole.setState({ state: { ...state, vipEntrance: { ...emptyVipEntrance(), fans } } }));
  await wait(10 * MINUTE);
  expect(reply).not.toHaveBeenCalled();

  act(() => useConsole.setState({ status: 'open' }));
  // The first request has failed by now, and the retry is one millisecond away.
  await wait(5 * MINUTE - 1);
  expect(reply).toHaveBeenCalledTimes(1);
  reply.mockImplementation(() => new Response(JSON.stringify({ videos: [video] })));
  await wait(1);
  expect(reply).toHaveBeenCalledTimes(2);

  // 4 hours and 45 minutes are left, and two hours before the end is early enough.
  await wait(165 * MINUTE - 1);
  // The clock stands one millisecond before minute 180 (10 + 5 + 165), and the address runs out at
  // minute 300.
  expect(reply).toHaveBeenCalledTimes(2);
  await wait(1);
  expect(reply).toHaveBeenCalledTimes(3);

  // Unmounting clears the planned refresh, so even ten more hours bring no request.
  unmount();
  await wait(600 * MINUTE);
  expect(reply).toHaveBeenCalledTimes(3);
});

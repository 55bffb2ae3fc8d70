/*
 * Tests access to overlay links and the record of when copied links end. `openAccess` joins a
 * played console, a fake clock and mocked lookups, starts watching and returns the handles that
 * the tests steer. Time moves only when a test advances it, and advancing by 0 lets pending
 * promises settle. The second half checks the pure functions of linkExpiry and then its store over
 * localStorage.
 */
import { expect, test, vi } from 'vitest';
import type { WsAuth } from '../../services/credentials';
import type { OverlayKeyOutcome, OverlayScope } from '../../services/overlay/overlayKey';
import { playedConsole } from '../../testing/testConsole';
import { createOverlayLinkExpiry, expiryStatus, hoursUntil, withCopy } from './linkExpiry';
import { createOverlayAccess, linkStatusOf } from './overlayAccess';

/**
 * The clock starts at 0 and a credential ends at 600000, so times in the tests can be read as
 * milliseconds since the start. With `isLocked` only the first lookup fails; later ones succeed.
 */
function openAccess({ isLocked = false } = {}) {
  vi.useFakeTimers({ now: 0 });
  const { store: consoleStore } = playedConsole();
  consoleStore.setState({ room: 'r', wsUrl: 'wss://room.test', overlayBase: 'https://overlay.test' });
  // The token repeats the overlay address, which shows for which address a credential was fetched.
  const resolveAuth = vi.fn(
    async ({ overlayBase }: OverlayScope): Promise<WsAuth> => ({ token: overlayBase, exp: 600_000 }),
  );
  if (isLocked) resolveAuth.mockRejectedValueOnce(new Error('locked'));
  const keys = {
    resolve: vi.fn(async (): Promise<OverlayKeyOutcome> => ({ status: 'permanent', key: 'K' })),
    reset: vi.fn(async (): Promise<string | undefined> => 'new'),
  };
  const clock = {
    now: Date.now,
    after: (ms: number, run: () => void) => {
      const id = setTimeout(run, ms);
      return () => clearTimeout(id);
    },
  };
  const access = createOverlayAccess({ consoleStore, clock, resolveAuth, peekAuth: () => undefined, keys });
  const status = () => linkStatusOf(access.store.getState());
  return { access, consoleStore, resolveAuth, keys, status, stop: access.watch() };
}

test('no address gets a credential while it is being typed', async () => {
  const { consoleStore, resolveAuth, status, access } = openAccess();
  await vi.advanceTimersByTimeAsync(0);
  expect(status()).toBe('permanent');
  // Each entry follows 500 ms after the last, too soon for a lookup. The last one gets its lookup
  // within the further 300 ms below, 800 ms after it was typed.
  for (const typed of ['https:/', 'https://o', 'https://own.t', 'https://own.test']) {
    consoleStore.getState().setOverlayBase(typed);
    await vi.advanceTimersByTimeAsync(500);
    expect(status()).toBe(typed === 'https:/' ? 'invalid' : 'loading');
  }
  // The credential of the former address is still in the store here, so it is the status that
  // tells that no link is ready.
  expect(access.store.getState().auth?.token).toBe('https://overlay.test');
  await vi.advanceTimersByTimeAsync(300);
  expect(resolveAuth.mock.calls.map(([{ overlayBase }]) => overlayBase)).toEqual([
    'https://overlay.test',
    'https://own.test',
  ]);
  expect(status()).toBe('permanent');
});

test('a credential is renewed five minutes before its end, until no view needs it', async () => {
  const { resolveAuth, stop } = openAccess();
  // Five minutes before 600000 is 300000: at 299000 there is still one lookup, and 1000 ms later
  // the second.
  await vi.advanceTimersByTimeAsync(299_000);
  expect(resolveAuth).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1000);
  expect(resolveAuth).toHaveBeenCalledTimes(2);
  stop();
  // Goes well past the end of the credential to show that stop() also cancels the renewal that was
  // pending.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(resolveAuth).toHaveBeenCalledTimes(2);
});

test('every view sees a reset key at once; a failed reset changes nothing', async () => {
  const { access, keys, status } = openAccess();
  await vi.advanceTimersByTimeAsync(0);
  // The reset gives no key and the lookup still answers 'K', so the key in force is the old one
  // and the reset counts as failed.
  keys.reset.mockResolvedValueOnce(undefined);
  expect(await access.resetKey()).toBe(false);
  expect(access.store.getState().key).toEqual({ status: 'permanent', key: 'K' });
  // Not awaited yet, so that the status during the reset can be seen.
  const reset = access.resetKey();
  // No link is handed out that is about to end.
  expect(status()).toBe('loading');
  expect(await reset).toBe(true);
  expect(access.store.getState().key).toEqual({ status: 'permanent', key: 'new' });
});

test('a reset whose answer is lost counts by the key that is in force', async () => {
  const { access, keys, status } = openAccess();
  await vi.advanceTimersByTimeAsync(0);
  keys.reset.mockResolvedValue(undefined);
  // The reset gives no key, but the lookup now finds another one than 'K', which proves that the
  // reset went through.
  keys.resolve.mockResolvedValueOnce({ status: 'permanent', key: 'new' });
  expect(await access.resetKey()).toBe(true);
  expect(access.store.getState().key).toEqual({ status: 'permanent', key: 'new' });
  // Here the lookup fails as well, so nothing shows which key is in force: the result is false and
  // the status becomes 'error'.
  keys.resolve.mockResolvedValueOnce({ status: 'error' });
  expect(await access.resetKey()).toBe(false);
  expect(status()).toBe('error');
});

test.each(['the streamer asks', 'the line is back'])(
  'what could not be looked up is asked for again when %s',
  async (occasion) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { access, consoleStore, status } = openAccess({ isLocked: true });
    await vi.advanceTimersByTimeAsync(0);
    expect(status()).toBe('error');
    // Opening the line must start a new lookup by itself, without a call to retry().
    if (occasion === 'the line is back') consoleStore.setState({ status: 'open' });
    else access.retry();
    await vi.advanceTimersByTimeAsync(0);
    expect(status()).toBe('permanent');
  },
);

test('links have the token of a corrected connection key as soon as the line is there', async () => {
  const { access, consoleStore, resolveAuth } = openAccess();
  await vi.advanceTimersByTimeAsync(0);
  // The first credential is still far from its end, so only the opening of the line can be the
  // reason for the new token.
  resolveAuth.mockResolvedValue({ token: 'corrected', exp: 600_000 });
  consoleStore.setState({ status: 'open' });
  await vi.advanceTimersByTimeAsync(0);
  expect(access.store.getState().auth?.token).toBe('corrected');
});

// ---------------------------------------------------------------- links that end

const HOUR = 3_600_000;

test('only the links of one room are remembered, each with the end of its last copy', () => {
  const first = withCopy(null, 'r', 'pkfx', 5);
  // Copying pk removes the pkfx entry, because pk replaces the earlier links of pkfx and pkstage.
  const both = withCopy(withCopy(first, 'r', 'wheel', 6), 'r', 'pk', 7);
  expect(both).toEqual({ room: 'r', links: { wheel: 6, pk: 7 } });
  expect(withCopy(both, 'r', 'wheel', undefined)).toEqual({ room: 'r', links: { pk: 7 } });
  // `toBe` matters here: recordCopy takes the same object as "no change" and then neither writes
  // nor clears the dismissal.
  expect(withCopy(both, 'r', 'dice', undefined)).toBe(both);
  expect(withCopy(both, 'r', 'pk', 7)).toBe(both);
  // A link without an end has nothing to remember, so copying it in another room does not wipe the
  // records of room 'r'.
  expect(withCopy(both, 'other', 'pk', undefined)).toBe(both);
  expect(withCopy(both, 'other', 'dice', 8)).toEqual({ room: 'other', links: { dice: 8 } });
});

// Now is 0 in each row and both limits are inclusive: an end at 0 has passed, and one at exactly
// three hours is soon, but not one a millisecond later. In the first row `b` ends soon, yet is
// left out because `a` has already ended.
test.each([
  [{ a: 0, b: 1 }, 'r', { level: 'expired', widgets: ['a'], earliestExp: 0 }],
  [{ a: 3 * HOUR, b: 3 * HOUR + 1 }, 'r', { level: 'soon', widgets: ['a'], earliestExp: 3 * HOUR }],
  [{ a: 4 * HOUR }, 'r', undefined],
  [{ a: 0 }, 'other', undefined],
])('links that end at %j', (links, room, status) => {
  expect(expiryStatus({ room: 'r', links }, room, 0)).toEqual(status);
});

test('hours are rounded up', () => {
  // One minute gives 1, and two hours and one minute give 3.
  expect([60_000, 2 * HOUR + 60_000].map((exp) => hoursUntil(exp, 0))).toEqual([1, 3]);
});

test('the records outlast a restart; a notice put off comes back with the next change', () => {
  localStorage.clear();
  const expiry = createOverlayLinkExpiry(localStorage);
  expiry.getState().recordCopy('r', 'wheel', 5);
  expiry.getState().dismiss();
  // An endless link for a widget without an entry changes nothing, so the notice stays put off.
  expiry.getState().recordCopy('r', 'dice', undefined);
  expect(expiry.getState().dismissed).toBe(true);
  expiry.getState().recordCopy('r', 'dice', 6);
  expect(expiry.getState().dismissed).toBe(false);
  // A second store over the same storage stands for the restart.
  expect(createOverlayLinkExpiry(localStorage).getState().records).toEqual({
    room: 'r',
    links: { wheel: 5, dice: 6 },
  });
});

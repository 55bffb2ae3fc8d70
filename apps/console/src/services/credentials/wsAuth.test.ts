// @vitest-environment node
import { beforeEach, expect, test, vi } from 'vitest';
import type { AccountError, WsGrant } from '../accountService';
import { deriveToken, WsAuthResolver } from './wsAuth';

const NOW = 1_000_000_000;
const DERIVED = { token: expect.stringMatching(/^[0-9a-f]{64}$/), exp: NOW + 86_400_000 };

/**
 * The sources read these variables at each call, so a test can change them after its resolver was
 * made.
 */
let accountToken: string | undefined;
let backendSecret: string | undefined;
let log: string[];

const requestGrant = vi.fn<() => Promise<WsGrant | AccountError>>();
const newResolver = () =>
  new WsAuthResolver({
    accountToken: async () => accountToken,
    backendSecret: async () => backendSecret,
    requestGrant,
    logEvent: (kind, detail) => log.push(`${kind} ${detail}`),
  });

const grantWith = (token: string, lifeMs: number) => ({ room: 'r', token, expiresAt: NOW + lifeMs });

beforeEach(() => {
  accountToken = 'account';
  backendSecret = undefined;
  log = [];
  // One millisecond more than the 300000 that must remain, so the grant is fresh at NOW and stale
  // one tick later.
  requestGrant.mockReset().mockResolvedValue(grantWith('granted', 300_001));
  // A frozen clock makes the expiry of derived tokens exact.
  vi.spyOn(Date, 'now').mockReturnValue(NOW);
});

test('the derived token is the HMAC that a self-hosted server computes', async () => {
  // printf 'demo:console:1700000000000' | openssl dgst -sha256 -hmac 'shared secret'
  expect(await deriveToken('shared secret', 'demo', 'console', 1_700_000_000_000)).toBe(
    'c5120700b8e86cea0de891d74b050a6d03113678f47ccd3168c5f2e2e4639087',
  );
  expect(await deriveToken('', 'demo', 'console', 1)).toBeUndefined();
});

test('one grant serves every room and all who ask at once, until five minutes before its end', async () => {
  const resolver = newResolver();
  const [first, second] = await Promise.all([
    resolver.resolve('a', 'overlay', true),
    resolver.resolve('a', 'overlay', true),
  ]);
  // Room b was never resolved, yet peek finds the grant, because grants are cached by role alone.
  expect([first, second, resolver.peek('b', 'overlay', true)]).toEqual(
    Array(3).fill({ token: 'granted', exp: NOW + 300_001 }),
  );
  await resolver.resolve('b', 'overlay', true);
  expect(requestGrant).toHaveBeenCalledTimes(1);

  // Now 300001 - 1 = 300000 ms are left, and fresh means strictly more than that.
  vi.spyOn(Date, 'now').mockReturnValue(NOW + 1);
  expect(resolver.peek('a', 'overlay', true)).toBeUndefined();
  await resolver.resolve('a', 'overlay', true);
  expect(requestGrant).toHaveBeenCalledTimes(2);
});

test('an address that may not get grants gets a derived token or nothing', async () => {
  const resolver = newResolver();
  await resolver.resolve('a', 'overlay', true);
  // The grant is still cached and fresh; passing false alone hides it.
  expect(resolver.peek('a', 'overlay', false)).toBeUndefined();
  expect(await resolver.resolve('a', 'overlay', false)).toEqual({});
  // The empty result before was not cached, so the new secret works without an invalidation.
  backendSecret = 'shared';
  expect(await resolver.resolve('a', 'overlay', false)).toEqual(DERIVED);
  expect(requestGrant).toHaveBeenCalledTimes(1);
  expect(log).toEqual(['auth no_credentials role=overlay account_token=true']);
});

test('a failed grant falls back to the shared secret', async () => {
  requestGrant.mockResolvedValue({ error: 'network_error' });
  backendSecret = 'shared';
  // An error answer is logged, then resolution goes on to the derived token instead of rejecting.
  expect(await newResolver().resolve('a', 'console', true)).toEqual(DERIVED);
  expect(log).toEqual(['auth ws_grant_failed role=console error=network_error']);
});

test('another account token makes cached credentials worthless', async () => {
  const resolver = newResolver();
  await resolver.resolve('a', 'console', true);
  accountToken = 'other';
  requestGrant.mockResolvedValue(grantWith('for other', 400_000));
  // The first grant has not expired; it is passed over because its entry remembers the account
  // token it was made with.
  expect(await resolver.resolve('a', 'console', true)).toMatchObject({ token: 'for other' });
});

test('what began before an invalidation answers its caller but fills no cache', async () => {
  const resolver = newResolver();
  let answer: (grant: WsGrant) => void = () => {};
  // Only the first request hangs until `answer` is called; the next one gets the default grant.
  requestGrant.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const old = resolver.resolve('a', 'console', true);
  // The account token is awaited before the grant is requested, so this wait makes the
  // invalidation fall while the request is pending.
  await vi.waitFor(() => expect(requestGrant).toHaveBeenCalled());
  resolver.invalidate();
  // Invalidation also forgot the running request, so this call starts its own instead of joining
  // the old one.
  const fresh = resolver.resolve('a', 'console', true);
  // The old grant lives longest, so expiry would not keep it out of the cache; only the generation
  // check does.
  answer(grantWith('old', 900_000));
  expect(await old).toMatchObject({ token: 'old' });
  expect(await fresh).toMatchObject({ token: 'granted' });
  expect(resolver.peek('a', 'console', true)).toMatchObject({ token: 'granted' });
});

/*
 * Drives the credentials module through its index as a page without a host would: secrets pass
 * through localStorage and real AES-GCM, while only the loading of the browser's key is replaced.
 * The module keeps one resolver for its whole life, so derived tokens outlive the clearing of
 * localStorage and go when a secret is set. The later tables check the pure decisions: how
 * addresses are normalized, where account credentials may go, and when refused ones are renewed.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { deployment } from '../../../common/deployment';
import {
  accountCredentialsAllowed,
  adoptServedAccountToken,
  allowsCredentiallessConnect,
  decideAuthRecovery,
  describeSecretStorageError,
  getBackendSecret,
  getStoredAccountToken,
  isShippedWsUrl,
  normalizeWsUrl,
  resolveWsAuth,
  setBackendSecret,
} from '.';

const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
/**
 * Hoisted because the mock's factory runs while the imports load, and the secret store takes this
 * function at that moment.
 */
const loadBrowserKey = vi.hoisted(() => vi.fn<() => Promise<CryptoKey>>());
vi.mock('./protection', async (original) => ({ ...(await original<object>()), loadBrowserKey }));

beforeEach(() => {
  localStorage.clear();
  // Set again before each test, since the first one leaves the key loader rejecting.
  loadBrowserKey.mockResolvedValue(key);
});

test('without the host a secret is stored unreadably; one from before is still read', async () => {
  const stored = () => localStorage.getItem('moonrail.secret.moonrail.backend');
  // Without the `aes-gcm.` prefix the stored text counts as never encrypted and is returned as it
  // is.
  localStorage.setItem('moonrail.secret.moonrail.backend', 'pässword');
  expect(await getBackendSecret()).toBe('pässword');
  await setBackendSecret('pässword');
  expect(stored()).not.toContain('pässword');
  expect(await getBackendSecret()).toBe('pässword');

  // From here neither direction has a key: reading warns and gives undefined, while writing must
  // throw, or the streamer would believe the secret was saved.
  loadBrowserKey.mockRejectedValue(new Error('no key'));
  vi.spyOn(console, 'warn').mockReturnValue();
  expect(await getBackendSecret()).toBeUndefined();
  const failure = await setBackendSecret('other').catch((error: unknown) => error);
  expect(failure).toMatchObject({ message: 'SECRET_STORAGE_WRITE_FAILED' });
  expect(describeSecretStorageError(failure)).not.toBe(describeSecretStorageError(new Error('timeout')));
  // Clearing still works because an empty value skips encryption and so never asks for the key.
  await setBackendSecret('');
  expect(stored()).toBe('');
});

test('a corrected shared secret counts at once', async () => {
  // This address is not the shipped one, so no grant is requested and the token can only come from
  // the shared secret.
  const resolve = () => resolveWsAuth('demo', 'overlay', 'ws://localhost:1');
  await setBackendSecret('typo');
  const { token } = await resolve();
  await setBackendSecret('right');
  const corrected = await resolve();
  expect(corrected.token).toMatch(/^[0-9a-f]{64}$/);
  expect(corrected.token).not.toBe(token);
  await setBackendSecret('');
  expect(await resolve()).toEqual({});
});

// The second token is not a string. The third host merely begins like a loopback address, which
// the anchored pattern rejects.
test.each([
  ['http://127.0.0.1:5173/', 'local', 'local'],
  ['http://localhost/', 5, undefined],
  ['https://127.0.0.1.evil.test/', 'foreign', undefined],
])('a page from %s that carries the account token %j', async (page, token, adopted) => {
  vi.stubGlobal('location', new URL(page));
  vi.stubGlobal('kelvoAccountToken', token);
  await adoptServedAccountToken();
  expect(await getStoredAccountToken()).toBe(adopted);
});

// Port 443 is the default of wss and vanishes, but ws defaults to 80 and keeps it. User, query and
// fragment drop out because only protocol, host and path are put together again.
test.each([
  ['  WSS://Room.Test:443/live// ', 'wss://room.test/live'],
  ['ws://user:pw@room.test:8080/?a=1#b', 'ws://room.test:8080'],
  ['ws://room.test:443', 'ws://room.test:443'],
  [' not an address/ ', 'not an address'],
])('the address %j is %s', (raw, normal) => {
  expect(normalizeWsUrl(raw)).toBe(normal);
});

test('what the account token buys goes only to the shipped addresses', () => {
  const { roomServer, overlayBase } = deployment;
  expect(isShippedWsUrl(`${roomServer.toUpperCase()}/`)).toBe(true);
  expect(allowsCredentiallessConnect(roomServer)).toBe(false);
  expect(allowsCredentiallessConnect('ws://localhost:1')).toBe(true);
  // Without an overlay base the room server alone decides. With one, the whole origin must match:
  // a deeper path passes, while another scheme, a longer host or text that is no URL fails.
  const allowed = [
    [roomServer, undefined],
    [roomServer, `${overlayBase}/any/page`],
    [roomServer, overlayBase.replace('https', 'http')],
    [roomServer, `${overlayBase}.evil.test`],
    [roomServer, 'overlay'],
    ['wss://evil.test', overlayBase],
  ].map(([wsUrl, base]) => accountCredentialsAllowed(wsUrl, base));
  expect(allowed).toEqual([true, true, false, false, false, false]);
});

// With now at 100000, a renewal at 70001 is 29999 ms old and throttled; at 70000 it is exactly
// 30000 and allowed. The last row is also recent, but availability is decided first.
test.each([
  [{}, 'renew'],
  [{ lastRecoveryAt: 70_001 }, 'throttled'],
  [{ lastRecoveryAt: 70_000 }, 'renew'],
  [{ hasAccountToken: false }, 'unavailable'],
  [{ isDefaultBackend: false, lastRecoveryAt: 99_000 }, 'unavailable'],
])('refused credentials with %j: %s', (change, action) => {
  const input = { hasAccountToken: true, isDefaultBackend: true, lastRecoveryAt: 0, now: 100_000 };
  expect(decideAuthRecovery({ ...input, ...change })).toEqual({ action });
});

import { ACCOUNT_TOKEN_KEY, SECRET_KEY } from '../../../common/secretKeys';
import { type ConnectionRole, requestWsGrant } from '../accountService';
import { isDesktop } from '../desktop';
import { accountCredentialsAllowed } from './endpoints';
import { getSecret, setSecret } from './secrets';
import { type WsAuth, WsAuthResolver } from './wsAuth';

/** The one place that knows where the console connects to, and with which credentials. */

export * from './endpoints';
export * from './recovery';
export { describeSecretStorageError, getSecret, setSecret } from './secrets';
export { deriveToken, EXPIRY_SKEW_MS, MANUAL_TOKEN_TTL_MS, type WsAuth } from './wsAuth';

declare global {
  /** The account token that the local start gives to a console in a plain browser. */
  var kelvoAccountToken: unknown;
}

export const getStoredAccountToken = () => getSecret(ACCOUNT_TOKEN_KEY);

async function setStoredAccountToken(token: string) {
  await setSecret(ACCOUNT_TOKEN_KEY, token);
  invalidateWsAuthCache();
}

/** The shared secret of a self-hosted room server, as the streamer typed it. */
export const getBackendSecret = () => getSecret(SECRET_KEY);

export async function setBackendSecret(value: string) {
  await setSecret(SECRET_KEY, value);
  // Tokens derived from the old secret would be refused for the rest of their day.
  invalidateWsAuthCache();
}

/**
 * Takes over the account token of a local start. To be called before the first connection; it does nothing inside
 * the desktop application or when the page comes from another machine.
 */
export async function adoptServedAccountToken() {
  const token = globalThis.kelvoAccountToken;
  if (!isServedLocally() || typeof token !== 'string' || !token) return;
  await setStoredAccountToken(token);
}

/** A plain browser shows the console of a local start, which prints an address for each browser. */
export function isServedLocally(): boolean {
  return !isDesktop && isLoopback(location.hostname);
}

function isLoopback(hostname: string): boolean {
  return hostname === 'localhost' || hostname === '[::1]' || /^127(\.\d+){3}$/.test(hostname);
}

let logEvent: (kind: string, detail: string) => void = () => {};

/** Installs the log of the connection's history, where failed grants and missing credentials are noted. */
export function setAuthEventLog(log: typeof logEvent) {
  logEvent = log;
}

const resolver = new WsAuthResolver({
  accountToken: getStoredAccountToken,
  backendSecret: getBackendSecret,
  requestGrant: requestWsGrant,
  logEvent: (kind, detail) => logEvent(kind, detail),
});

/** Credentials for a room. Concurrent callers share one request. */
export function resolveWsAuth(
  room: string,
  role: ConnectionRole,
  wsUrl: string,
  overlayBase?: string,
): Promise<WsAuth> {
  return resolver.resolve(room, role, accountCredentialsAllowed(wsUrl, overlayBase));
}

/** Credentials already at hand, without asking anyone. */
export function peekWsAuth(
  room: string,
  role: ConnectionRole,
  wsUrl: string,
  overlayBase?: string,
): WsAuth | undefined {
  return resolver.peek(room, role, accountCredentialsAllowed(wsUrl, overlayBase));
}

/** Forgets every credential. To be called whenever the account token or the shared secret changes. */
function invalidateWsAuthCache() {
  resolver.invalidate();
}

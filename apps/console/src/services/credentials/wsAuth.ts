import type { ConnectionRole, requestWsGrant } from '../accountService';

/** Short-lived credentials for the room server, with the caches that spare the account service. */

/** Carried by a WebSocket address or an HTTP read of the room server. Empty: go without credentials. */
export interface WsAuth {
  token?: string;
  /** Milliseconds since the epoch. */
  exp?: number;
}

/** Credentials are renewed when they have no more than this left. */
export const EXPIRY_SKEW_MS = 300_000;
export const MANUAL_TOKEN_TTL_MS = 86_400_000;

/** The token that a self-hosted room server expects of who knows its shared secret. */
export async function deriveToken(
  secret: string | undefined,
  room: string,
  role: ConnectionRole,
  exp: number,
): Promise<string | undefined> {
  if (!secret) return undefined;
  const utf8 = new TextEncoder();
  const key = await crypto.subtle.importKey(
    'raw',
    utf8.encode(secret),
    { name: 'HMAC', hash: 'SHA-256' },
    false,
    ['sign'],
  );
  const signature = await crypto.subtle.sign('HMAC', key, utf8.encode(`${room}:${role}:${exp}`));
  return Array.from(new Uint8Array(signature), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

export interface WsAuthSources {
  accountToken: () => Promise<string | undefined>;
  backendSecret: () => Promise<string | undefined>;
  requestGrant: typeof requestWsGrant;
  logEvent: (kind: string, detail: string) => void;
}

interface CacheEntry {
  auth: WsAuth;
  exp: number;
  /** Stored when the entry was made; another one makes the entry worthless. */
  accountToken: string | undefined;
}

const isFresh = (entry: CacheEntry | undefined): entry is CacheEntry =>
  entry !== undefined && entry.exp - Date.now() > EXPIRY_SKEW_MS;

const roomRoleKey = (room: string, role: ConnectionRole) => `${role}|${room}`;

export class WsAuthResolver {
  /** The account service chooses the room, so one grant serves every room asked for. */
  private readonly granted = new Map<ConnectionRole, CacheEntry>();
  private readonly derived = new Map<string, CacheEntry>();
  private readonly inFlight = new Map<string, Promise<WsAuth>>();
  /** Raised by every invalidation: what began before it may no longer fill the caches. */
  private generation = 0;

  constructor(private readonly sources: WsAuthSources) {}

  /** `allowGrant`: the credentials go only to addresses that may get what the account token buys. */
  resolve(room: string, role: ConnectionRole, allowGrant: boolean): Promise<WsAuth> {
    const key = `${roomRoleKey(room, role)}\0${allowGrant}`;
    const running = this.inFlight.get(key);
    if (running) return running;
    const started = this.resolveAndCache(room, role, allowGrant).finally(() => {
      if (this.inFlight.get(key) === started) this.inFlight.delete(key);
    });
    this.inFlight.set(key, started);
    return started;
  }

  /** What the caches hold already; asks nobody. */
  peek(room: string, role: ConnectionRole, allowGrant: boolean): WsAuth | undefined {
    const entries = [
      allowGrant ? this.granted.get(role) : undefined,
      this.derived.get(roomRoleKey(room, role)),
    ];
    return entries.find(isFresh)?.auth;
  }

  invalidate() {
    this.generation += 1;
    this.granted.clear();
    this.derived.clear();
    this.inFlight.clear();
  }

  private async resolveAndCache(room: string, role: ConnectionRole, allowGrant: boolean): Promise<WsAuth> {
    const { generation } = this;
    const accountToken = await this.sources.accountToken();
    const isUsable = (entry: CacheEntry | undefined): entry is CacheEntry =>
      isFresh(entry) && entry.accountToken === accountToken;
    const store = <Key>(cache: Map<Key, CacheEntry>, key: Key, token: string, exp: number): WsAuth => {
      const auth = { token, exp };
      if (generation === this.generation) cache.set(key, { auth, exp, accountToken });
      return auth;
    };

    if (accountToken && allowGrant) {
      const cached = this.granted.get(role);
      if (isUsable(cached)) return cached.auth;
      const grant = await this.sources.requestGrant(role, accountToken);
      if (!('error' in grant)) return store(this.granted, role, grant.token, grant.expiresAt);
      this.sources.logEvent('auth', `ws_grant_failed role=${role} error=${grant.error}`);
    }

    const key = roomRoleKey(room, role);
    const cached = this.derived.get(key);
    if (isUsable(cached)) return cached.auth;
    const exp = Date.now() + MANUAL_TOKEN_TTL_MS;
    const token = await deriveToken(await this.sources.backendSecret(), room, role, exp);
    if (token) return store(this.derived, key, token, exp);
    this.sources.logEvent('auth', `no_credentials role=${role} account_token=${accountToken !== undefined}`);
    return {};
  }
}

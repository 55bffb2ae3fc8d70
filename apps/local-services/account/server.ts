import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { type Ask, type HttpService, startHttpService } from '../http';

const GRANT_LIFETIME_MS = 60 * 60 * 1000;

export interface AccountServiceOptions {
  port?: number;
  /** The one account token that this service knows. */
  accountToken: string;
  /** The room that the account owns. */
  room: string;
  grantLifetimeMs?: number;
}

export interface AccountService extends HttpService {
  /** Whether a room token was granted here and still holds; the room server asks. */
  isGranted(credentials: { room: string; token: string | null; exp: string | null }): boolean;
  /** Set by tests: every call fails with this status until it is cleared. */
  outage: number | undefined;
}

/** Issues connection grants for one account, after the road that the shipped console takes. */
export async function startAccountService(options: AccountServiceOptions): Promise<AccountService> {
  const signingKey = randomBytes(32);
  const sign = (room: string, expiresAt: number) =>
    createHmac('sha256', signingKey).update(`${room}\n${expiresAt}`).digest('hex');

  function grant() {
    const expiresAt = Date.now() + (options.grantLifetimeMs ?? GRANT_LIFETIME_MS);
    return { room: options.room, token: sign(options.room, expiresAt), expiresAt };
  }

  function answer({ method, path, body }: Ask) {
    if (service.outage !== undefined) return { status: service.outage, body: { error: 'unavailable' } };
    const call = `${method} ${path}`;
    const { token } = JSON.parse(String(body) || '{}') as { token?: unknown };
    if (token !== options.accountToken) return { status: 401, body: { error: 'invalid_token' } };
    return call === 'POST /api/license/ws-grant' ? { body: grant() } : undefined;
  }

  const service: AccountService = Object.assign(await startHttpService(options.port ?? 0, answer), {
    outage: undefined as number | undefined,
    isGranted({ room, token, exp }: { room: string; token: string | null; exp: string | null }) {
      const expected = Buffer.from(sign(room, Number(exp)));
      const given = Buffer.from(token ?? '');
      return Number(exp) > Date.now() && given.length === expected.length && timingSafeEqual(given, expected);
    },
  });
  return service;
}

import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { isRecord, type JsonRecord, ownValue } from '@kelvo/protocol';
import { type Answer, type Ask, type HttpService, startHttpService } from '../http';
import type { CollectorOffer } from '../room/collector';
import type { Credentials } from '../room/server';
import { startMedia } from './media';

const GRANT_LIFETIME_MS = 60 * 60 * 1000;
const PROOF_LIFETIME_MS = 60_000;

export interface AccountServiceOptions {
  port?: number;
  /** The one account token that this service knows. */
  accountToken: string;
  /** The room that the account owns. */
  room: string;
}

interface CloudBackup {
  snapshot?: unknown;
  updatedAt?: unknown;
  interaction?: unknown;
}

export interface AccountService extends HttpService {
  /** Whether a room token was granted here and still holds, or a key opens the room; the room server asks. */
  isGranted(credentials: Credentials): boolean;
  /** Whether a console's offer to collect was signed here. */
  isSignedOffer(offer: CollectorOffer): boolean;
  /** Called when links that carry a key have ended; the room server listens. */
  onKeyReset: () => void;
  /** How often an uploaded video is still being prepared when the console asks. */
  videos: { preparationPolls: number };
  /** The cards and settings that the account has saved. */
  backup: CloudBackup;
  /** What streamers have sent to support, by code. */
  supportLogs: Map<string, JsonRecord>;
}

/** Everything that the account service does for one account, in memory. */
export async function startAccountService(options: AccountServiceOptions): Promise<AccountService> {
  const { room } = options;
  // The same at every start: credentials and links that were given out before stay good.
  const sign = (...parts: (string | number)[]) =>
    createHmac('sha256', options.accountToken).update(parts.join('\n')).digest('hex');
  const media = startMedia();
  let overlayKey = sign('overlay', room);

  const licence: Record<string, (body: JsonRecord) => Answer> = {
    'POST ws-grant'() {
      const expiresAt = Date.now() + GRANT_LIFETIME_MS;
      return { body: { room, token: sign(room, expiresAt), expiresAt } };
    },
    'POST overlay-key': () => ({ body: { room, key: overlayKey } }),
    'DELETE overlay-key'() {
      overlayKey = randomBytes(16).toString('hex');
      service.onKeyReset();
      return { body: { room, key: overlayKey } };
    },
    'POST collector-grant'({ room: wanted, challenge }) {
      if (wanted !== room) return { status: 403, body: { error: 'room_not_owned' } };
      const expiresAt = Date.now() + PROOF_LIFETIME_MS;
      return { body: { expiresAt, signature: sign('collector', room, String(challenge), expiresAt) } };
    },
    'POST presets'({ action, ...sent }) {
      if (action === 'read') return { body: service.backup };
      if (sent.updatedAt !== service.backup.updatedAt) return { status: 409, body: { error: 'conflict' } };
      const { snapshot, interaction } = sent;
      service.backup = {
        snapshot,
        interaction,
        updatedAt: `${Date.now()}-${randomBytes(4).toString('hex')}`,
      };
      return { body: { ok: true, updatedAt: service.backup.updatedAt } };
    },
    ...Object.fromEntries(Object.entries(media.calls).map(([path, call]) => [`POST ${path}`, call])),
  };

  function answer(ask: Ask): Answer | undefined | Promise<Answer> {
    if (ask.path.startsWith('/media/')) return media.answer(ask);
    const body = recordIn(ask.body);
    if (!body) return { status: 400, body: { error: 'invalid_body' } };
    if (ask.path === '/api/support/logs') return takeLogs(body);
    const call = ownValue(licence, `${ask.method} ${ask.path.replace('/api/license/', '')}`);
    if (call && body.token !== options.accountToken) return { status: 401, body: { error: 'invalid_token' } };
    return call?.(body);
  }

  function takeLogs(bundle: JsonRecord): Answer {
    const code = randomBytes(6).toString('hex').toUpperCase();
    service.supportLogs.set(code, bundle);
    return { body: { code } };
  }

  const service: AccountService = Object.assign(await startHttpService(options.port ?? 0, answer), {
    onKeyReset() {},
    videos: media.videos,
    backup: {},
    supportLogs: new Map(),
    isGranted({ room: wanted, token, exp, key }: Credentials) {
      // A link ends with its key, also while the token beside it would still hold.
      if (key) return wanted === room && isSame(overlayKey, key);
      return Number(exp) > Date.now() && isSame(sign(wanted, Number(exp)), token);
    },
    isSignedOffer: ({ room: wanted, challenge, expiresAt, signature }: CollectorOffer) =>
      expiresAt > Date.now() && isSame(sign('collector', wanted, challenge, expiresAt), signature),
  });
  return service;
}

function isSame(expected: string, given: string | null): boolean {
  const [wanted, got] = [Buffer.from(expected), Buffer.from(given ?? '')];
  return wanted.length === got.length && timingSafeEqual(wanted, got);
}

function recordIn(body: Buffer): JsonRecord | undefined {
  try {
    const value: unknown = JSON.parse(String(body) || '{}');
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

import { isRecord, type JsonRecord } from '@kelvo/protocol';
import { type AccountError, askAccountService, isNonEmptyText } from './accountHttp';

export type { AccountError } from './accountHttp';
export * from './accountMedia';
export * from './uploads';

/**
 * The account service of the streamer. No call fails: each completes with its result, or with a record that holds
 * only the text `error`. Nothing is retried here.
 */

export const ACCOUNT_FETCH_TIMEOUT_MS = 10_000;

/** "console": the console's own connection and reads. "overlay": overlay pages and previews. */
export type ConnectionRole = 'console' | 'overlay';

/** Lets the account join one room, which the account service chose. */
export interface WsGrant {
  room: string;
  token: string;
  /** Milliseconds since the epoch. */
  expiresAt: number;
}

/** What permanent overlay links carry. */
export interface OverlayKey {
  room: string;
  key: string;
}

/** The error text in a failure reply. */
function apiErrorCode(body: unknown): string {
  return isRecord(body) && typeof body.error === 'string' ? body.error : 'unknown_error';
}

export function requestWsGrant(role: ConnectionRole, accountToken: string): Promise<WsGrant | AccountError> {
  return requestRecord(
    '/api/license/ws-grant',
    { token: accountToken, role },
    'POST',
    ({ room, token, expiresAt }) =>
      isNonEmptyText(room) && isNonEmptyText(token) && typeof expiresAt === 'number'
        ? { room, token, expiresAt }
        : undefined,
  );
}

/** `reset` replaces the key: every overlay link made with the old one stops working. */
export function requestOverlayKey(
  accountToken: string,
  { reset = false }: { reset?: boolean } = {},
): Promise<OverlayKey | AccountError> {
  return requestRecord(
    '/api/license/overlay-key',
    { token: accountToken },
    reset ? 'DELETE' : 'POST',
    ({ room, key }) => (isNonEmptyText(room) && isNonEmptyText(key) ? { room, key } : undefined),
  );
}

async function requestRecord<Result>(
  path: string,
  body: JsonRecord,
  method: 'POST' | 'DELETE',
  read: (reply: JsonRecord) => Result | undefined,
): Promise<Result | AccountError> {
  try {
    const { ok, text } = await askAccountService(path, body, { method, timeoutMs: ACCOUNT_FETCH_TIMEOUT_MS });
    const reply: unknown = JSON.parse(text);
    if (!ok) return { error: apiErrorCode(reply) };
    return (isRecord(reply) ? read(reply) : undefined) ?? { error: 'invalid_response' };
  } catch {
    return { error: 'network_error' };
  }
}

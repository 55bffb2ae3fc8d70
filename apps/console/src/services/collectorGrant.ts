import { isRecord } from '@kelvo/protocol';
import { askAccountService } from './accountHttp';

const GRANT_TIMEOUT_MS = 5000;

/** Proves to the room server that this console may collect for the account's room. Passed on unread. */
export interface CollectorGrant {
  expiresAt: unknown;
  signature: unknown;
}

/** Nothing when the account service refuses; fails when it gives no answer that can be read. */
export async function requestCollectorGrant(
  token: string,
  room: string,
  challenge: unknown,
): Promise<CollectorGrant | undefined> {
  const { ok, text } = await askAccountService(
    '/api/license/collector-grant',
    { token, room, challenge },
    { timeoutMs: GRANT_TIMEOUT_MS },
  );
  const reply: unknown = JSON.parse(text);
  if (!ok) return undefined;
  if (!isRecord(reply)) throw new Error('invalid_response');
  return { expiresAt: reply.expiresAt, signature: reply.signature };
}

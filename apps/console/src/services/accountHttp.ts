import type { JsonRecord } from '@kelvo/protocol';
import { defaultAccountApiBase } from './credentials/endpoints';

/** What every call to the account service gives in place of its result: a code of the service or of this client. */
export interface AccountError {
  error: string;
}

export interface AccountReply {
  /** The status is 2xx. */
  ok: boolean;
  status: number;
  text: string;
}

export interface AccountRequestOptions {
  method?: 'POST' | 'DELETE';
  /** For the whole exchange, up to the last byte of the reply; without it the exchange may take as long as it does. */
  timeoutMs?: number;
  /** For calls that don't carry the account token in their body. */
  bearer?: string | undefined;
}

/** One exchange with the account service. It fails unless the whole reply arrives in time. */
export async function askAccountService(
  path: string,
  body: JsonRecord,
  { method = 'POST', timeoutMs, bearer }: AccountRequestOptions = {},
): Promise<AccountReply> {
  const abort = new AbortController();
  const timer = timeoutMs === undefined ? undefined : setTimeout(() => abort.abort(), timeoutMs);
  try {
    const response = await fetch(`${defaultAccountApiBase()}${path}`, {
      method,
      headers: { 'Content-Type': 'application/json', ...(bearer && { Authorization: `Bearer ${bearer}` }) },
      body: JSON.stringify(body),
      signal: abort.signal,
    });
    return { ok: response.ok, status: response.status, text: await response.text() };
  } finally {
    clearTimeout(timer);
  }
}

export function isNonEmptyText(value: unknown): value is string {
  return typeof value === 'string' && value !== '';
}

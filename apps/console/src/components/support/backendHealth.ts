import { isRecord, type JsonRecord } from '@kelvo/protocol';

/** One line of the diagnostic report with a pass or fail mark. Its labels are the same in every language. */
export interface DoctorCheck {
  ok: boolean;
  text: string;
}

const HEALTHZ_TIMEOUT_MS = 3000;

type Fetch = typeof fetch;

/** Asks the room server how it is, in detail or, where that is not open to everyone, in short. Never fails. */
export async function checkBackend(
  wsUrl: string,
  fetchFn: Fetch = fetch,
  shownAddress = wsUrl,
): Promise<DoctorCheck> {
  const url = healthzUrlFromWs(wsUrl);
  if (!url) return { ok: false, text: `探測略過  error=wsUrl 無法解析(${shownAddress})` };
  const full = await readHealth(`${url}/full`, fetchFn).catch(() => null);
  if (full && 'body' in full) return { ok: true, text: formatHealthzDetail(full.body) };
  try {
    const short = await readHealth(url, fetchFn);
    return 'body' in short
      ? { ok: true, text: formatHealthzDetail(short.body) }
      : { ok: false, text: `探測異常  url=${url} http=${short.status}` };
  } catch (error) {
    const reason = isAbort(error) ? `timeout(${HEALTHZ_TIMEOUT_MS}ms)` : messageOf(error);
    return { ok: false, text: `探測失敗  url=${url} error=${reason}` };
  }
}

/** The health address on the host of the room server's WebSocket address. */
function healthzUrlFromWs(wsUrl: string): string | null {
  if (!URL.canParse(wsUrl)) return null;
  const { protocol, host } = new URL(wsUrl);
  const isSecure = protocol === 'wss:' || protocol === 'https:';
  return `${isSecure ? 'https' : 'http'}://${host}/healthz`;
}

/** The body of a successful reply, or the status of another one. */
async function readHealth(url: string, fetchFn: Fetch): Promise<{ body: JsonRecord } | { status: number }> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), HEALTHZ_TIMEOUT_MS);
  try {
    const response = await fetchFn(url, { signal: abort.signal });
    if (!response.ok) return { status: response.status };
    const body: unknown = await response.json();
    if (!isRecord(body)) throw new Error('no JSON object');
    return { body };
  } finally {
    clearTimeout(timer);
  }
}

function formatHealthzDetail(body: JsonRecord): string {
  const { rooms, activeSources, connectedSources, status } = body;
  if (!('rooms' in body)) return `正常  status=${status ?? '—'}(明細端點未公開,僅確認後端存活)`;
  const rest = ['lastEventAgeSeconds', 'eulerQuotaRemaining', 'tierFallbackTotal'].map(
    (name) => `${name}=${body[name] ?? '—'}`,
  );
  return [
    `正常  rooms=${rooms}`,
    `activeSources=${activeSources}`,
    `connectedSources=${connectedSources}`,
    ...rest,
  ].join(' ');
}

const isAbort = (error: unknown) => error instanceof Error && error.name === 'AbortError';

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

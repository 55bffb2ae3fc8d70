import { deployment } from '../../common/deployment';

/** What the collector asks of TikTok's web site, as an anonymous visitor. */

export const USER_AGENT =
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/142.0.0.0 Safari/537.36';
const MAX_ANSWER_BYTES = 131_072;

export type HttpClient = typeof fetch;

function lookupUrl(uniqueId: string): string {
  const account = encodeURIComponent(uniqueId);
  return `${deployment.tiktok.site}/api-live/user/room/?aid=1988&uniqueId=${account}&sourceType=54`;
}

function lookupHeaders(cookie: string): Record<string, string> {
  return {
    'User-Agent': USER_AGENT,
    'Accept-Language': 'en-US,en;q=0.9',
    Accept: 'application/json',
    Referer: `${deployment.tiktok.site}/`,
    Cookie: cookie,
  };
}

/** Opens an anonymous session and gives its cookie. */
export async function openSession(http: HttpClient, signal: AbortSignal): Promise<string> {
  const headers = { 'User-Agent': USER_AGENT };
  const response = await http(`${deployment.tiktok.site}/live`, { headers, redirect: 'error', signal });
  // Only the headers matter.
  response.body?.cancel().catch(() => {});
  const session = response.headers.getSetCookie().find((cookie) => cookie.startsWith('ttwid='));
  const cookie = session?.match(/^ttwid=[^;\r\n]{1,4096}(?=;|$)/)?.[0];
  if (!response.ok || !cookie) throw new Error('TikTok gave no session');
  return cookie;
}

/** Gives the site's whole answer to the question where the account is live. */
export async function lookUpRoom(
  http: HttpClient,
  uniqueId: string,
  cookie: string,
  signal: AbortSignal,
): Promise<string> {
  const headers = lookupHeaders(cookie);
  return boundedResponse(await http(lookupUrl(uniqueId), { headers, redirect: 'error', signal }));
}

/** The text of a successful answer that is not too large. */
async function boundedResponse(response: Response): Promise<string> {
  if (!response.ok || !response.body) {
    response.body?.cancel().catch(() => {});
    throw new Error(`TikTok answered ${response.status}`);
  }
  const chunks: Uint8Array[] = [];
  let size = 0;
  // Leaving the loop cancels the rest.
  for await (const chunk of response.body) {
    size += chunk.byteLength;
    if (size > MAX_ANSWER_BYTES) throw new Error('TikTok’s answer is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString('utf8');
}

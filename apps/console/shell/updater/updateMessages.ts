import type { UpdateErrorKind } from '../../common/records';

const MAX_LENGTH = 300;
/** Those of ASCII. */
const CONTROL_CHARACTERS = /[^\P{Cc}\u0080-\u009f]+/gu;
/** With its query, if it has one: a pattern that needs a query takes quadratic time where there is none. */
const WEB_ADDRESS = /(https?:\/\/[^\s?#"']+)(\?[^\s"']*)?/g;

/** One short line that tells neither the streamer's home folder nor the query of an address. */
export function sanitizeUpdateMessage(raw: unknown, homeFolder = ''): string {
  const text = raw instanceof Error ? raw.message : String(raw ?? '');
  const cleaned = (homeFolder.length > 1 ? text.replaceAll(homeFolder, '~') : text)
    .replace(WEB_ADDRESS, (_, address: string, query?: string) => (query ? `${address}?…` : address))
    .replace(CONTROL_CHARACTERS, ' ')
    .replace(/\s{2,}/g, ' ')
    .trim();
  return cleaned.length > MAX_LENGTH ? `${cleaned.slice(0, MAX_LENGTH - 1)}…` : cleaned;
}

const NETWORK_ERROR = new RegExp(
  `\\b(?:net::ERR_(?:${[
    '(?:HTTP2|QUIC|SPDY|CONNECTION|NETWORK|PROXY|SOCKS|SSL|CERT)_\\w+',
    'NAME_NOT_RESOLVED',
    'NAME_RESOLUTION_FAILED',
    'INTERNET_DISCONNECTED',
    'ADDRESS_UNREACHABLE',
    'TIMED_OUT',
    'EMPTY_RESPONSE',
    'TUNNEL_CONNECTION_FAILED',
    'BAD_SSL_CLIENT_AUTH_CERT',
    'INCOMPLETE_CHUNKED_ENCODING',
    'CONTENT_LENGTH_MISMATCH',
    'SOCKET_NOT_CONNECTED',
  ].join(
    '|',
  )})|ECONNRESET|ECONNREFUSED|ECONNABORTED|ETIMEDOUT|ENOTFOUND|EAI_AGAIN|ENETUNREACH|EHOSTUNREACH|EPIPE)\\b`,
);

/** "network" when the streamer's connection, VPN or proxy is the likely cause. */
export function classifyUpdateError(message: string): UpdateErrorKind {
  // These are the words of macOS's updater.
  if (message.includes('read-only volume')) return 'readOnly';
  return NETWORK_ERROR.test(message) ? 'network' : 'other';
}

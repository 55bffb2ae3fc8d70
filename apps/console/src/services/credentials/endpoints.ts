import { deployment } from '../../../common/deployment';

/** Where the console's services lie, and which of them may get what the account token buys. */

export const defaultWsUrl = () => deployment.roomServer;
export const defaultOverlayBase = () => deployment.overlayBase;
export const defaultAccountApiBase = () => deployment.accountService;

/** Two ways to write one room server's address give the same text. */
export function normalizeWsUrl(raw: string): string {
  const text = raw.trim();
  const url = parseUrl(text);
  if (!url) return withoutEndSlashes(text);
  return `${url.protocol}//${url.host}${withoutEndSlashes(url.pathname)}`;
}

export function isShippedWsUrl(url: string): boolean {
  return normalizeWsUrl(url) === normalizeWsUrl(deployment.roomServer);
}

/** The default address can't be overridden in this build, so it is always the shipped one. */
export const isDefaultWsUrl = isShippedWsUrl;

export function isShippedOverlayOrigin(base: string): boolean {
  const url = parseUrl(base);
  return /^https?:$/.test(url?.protocol ?? '') && url?.origin === parseUrl(deployment.overlayBase)?.origin;
}

/** The default room server is never tried without credentials; any other one may be, and all while developing. */
export function allowsCredentiallessConnect(url: string, dev = false): boolean {
  return dev || !isDefaultWsUrl(url);
}

let wsUrlInUse = defaultWsUrl;

/** Installs the operation that gives the room server's address in use. */
export function setAccountCredentialTargetSource(source: () => string) {
  wsUrlInUse = source;
}

export const accountCredentialsAllowedFor = isShippedWsUrl;

/**
 * Whether what the account token buys (grants, the permanent overlay key) may go to these addresses. Room servers
 * and overlay bases that the streamer entered never get it.
 */
export function accountCredentialsAllowed(wsUrl = wsUrlInUse(), overlayBase?: string): boolean {
  return (
    accountCredentialsAllowedFor(wsUrl) && (overlayBase === undefined || isShippedOverlayOrigin(overlayBase))
  );
}

function parseUrl(text: string): URL | undefined {
  return URL.canParse(text) ? new URL(text) : undefined;
}

function withoutEndSlashes(text: string): string {
  return text.replace(/\/+$/, '');
}

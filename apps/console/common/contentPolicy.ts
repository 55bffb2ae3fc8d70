import { parentDomain } from '@kelvo/ws-client';
import type { Deployment } from './deployment';

/**
 * What the page may load and whom it may talk to; the browser enforces it. A page loaded from a file could otherwise
 * read every file and every other program on this machine.
 */

/** Addresses that the streamer enters count for one window; the page's storage keeps them while it loads anew. */
export const OWN_ADDRESSES_KEY = 'kelvo.ownAddresses';

export interface Sources {
  connect: string;
  frame: string;
}

/** A policy can't name an IPv6 address: there, every computer counts that answers on the same port. */
const nameable = (source: string) => source.replace(/\[.*\]/, '*');

/** A room server's socket and reads, and the direct host that it may offer. */
export function serverSources(address: string): string[] {
  if (!URL.canParse(address)) return [];
  const { protocol, host, hostname } = new URL(address);
  const isSecure = protocol === 'wss:' || protocol === 'https:';
  const domain = isSecure && parentDomain(hostname);
  const schemes = isSecure ? ['wss', 'https'] : ['ws', 'http'];
  return [host, ...(domain ? [`*.${domain}`] : [])].flatMap((name) =>
    schemes.map((scheme) => nameable(`${scheme}://${name}`)),
  );
}

export function originSources(address: string): string[] {
  return /^https?:/i.test(address) && URL.canParse(address) ? [nameable(new URL(address).origin)] : [];
}

/** An inline style may be there, but empty: rules that the console's own code puts in need no permission. */
const EMPTY_TEXT_HASH = 'sha256-47DEQpj8HBSa+/TImW+5JCeuQeRkm5NMpJWZG3hSuFU=';

/** Holds from the page's first line; `hashes` are those of its inline scripts. */
export function basePolicy({ overlayBase }: Deployment, hashes: readonly string[]): string {
  const media = ['https:', 'data:', 'blob:', ...originSources(overlayBase)].join(' ');
  return [
    "default-src 'none'",
    `script-src 'self' ${hashes.map((hash) => `'${hash}'`).join(' ')}`,
    `style-src 'self' '${EMPTY_TEXT_HASH}'`,
    "font-src 'self'",
    'worker-src blob:',
    `img-src 'self' ${media}`,
    `media-src 'self' ${media}`,
    // Narrowed down by the addresses in use.
    'connect-src https: wss: http: ws:',
    'frame-src https: http:',
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ');
}

/** The services of this build. */
export function shippedSources(deployment: Deployment): Sources {
  const { roomServer, accountService, mediaStorages, analytics, overlayBase } = deployment;
  return {
    connect: [
      ...serverSources(roomServer),
      ...[accountService, ...mediaStorages, analytics.endpoint].flatMap(originSources),
    ].join(' '),
    frame: originSources(overlayBase).join(' '),
  };
}

/** A script for the page's head that adds the policy of the addresses in use. */
export function addressPolicyScript({ connect, frame }: Sources): string {
  return `
      {
        const own = JSON.parse(sessionStorage.getItem('${OWN_ADDRESSES_KEY}'))?.sources ?? { connect: '', frame: '' };
        const policy = document.createElement('meta');
        policy.httpEquiv = 'Content-Security-Policy';
        policy.content = \`connect-src ${connect} \${own.connect}; frame-src ${frame} \${own.frame}\`;
        document.head.append(policy);
      }
    `;
}

import { OWN_ADDRESSES_KEY, originSources, type Sources, serverSources } from '../../common/contentPolicy';
import { isShippedOverlayOrigin, isShippedWsUrl } from './credentials';
import { shape } from './schema';
import { storedRecord } from './storedRecord';

/** Where the console connects to, and where its overlay pages lie. */
export interface Addresses {
  wsUrl: string;
  overlayBase: string;
  room: string;
}

type OwnAddresses = Addresses & { sources: Sources };

const OWN_ADDRESSES = shape({
  wsUrl: 'string',
  overlayBase: 'string',
  room: 'string',
  sources: shape({ connect: 'string', frame: 'string' }),
});

const kept = storedRecord<OwnAddresses>(OWN_ADDRESSES_KEY, OWN_ADDRESSES, globalThis.sessionStorage);

/** The addresses of the streamer's own that this page was loaded for. */
export const ownAddresses = kept.read();

/** The development server's page has no policy. */
const hasPolicy = document.querySelector('meta[http-equiv="Content-Security-Policy"]') !== null;

const connectSourcesOf = (wsUrl: string) => (isShippedWsUrl(wsUrl) ? '' : serverSources(wsUrl).join(' '));
const frameSourcesOf = (overlayBase: string) =>
  isShippedOverlayOrigin(overlayBase) ? '' : originSources(overlayBase).join(' ');

const isAllowed = (use: keyof Sources, sources: string) =>
  !hasPolicy || sources === '' || sources === ownAddresses?.sources[use];

/** Whether the page may show overlay pages from there already. */
export const isFrameAllowed = (overlayBase: string) => isAllowed('frame', frameSourcesOf(overlayBase));

/**
 * Keeps what the streamer has chosen for as long as the window is open. The page's policy names every address that it
 * may talk to, and only a page that loads anew gets another policy: where that is needed, the answer is how.
 */
export function chooseAddresses({ wsUrl, overlayBase, room }: Addresses): (() => void) | undefined {
  const sources = { connect: connectSourcesOf(wsUrl), frame: frameSourcesOf(overlayBase) };
  const isOwn = sources.connect !== '' || sources.frame !== '';
  kept.write(isOwn ? { wsUrl, overlayBase, room, sources } : null);
  const mayStay = isAllowed('connect', sources.connect) && isAllowed('frame', sources.frame);
  // A page that can keep nothing would load for ever.
  return mayStay || !kept.read() ? undefined : () => location.reload();
}

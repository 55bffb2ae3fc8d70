import { desktop } from './desktop';
import { openHostRecords } from './hostRecords';
import { onLeaving } from './leaving';
import type { PageStorage } from './storage';

export type { PageStorage } from './storage';

/**
 * Records that a streamer would miss. In the desktop application they lie with the host: the browser brings what the
 * page stores itself to disk up to a minute later, and a sudden end loses that minute.
 */
const KEPT_BY_HOST = [
  'kelvo.widgetSettings',
  'kelvo.hostRoster',
  'kelvo.hostRoster.incompleteRoom',
  'kelvo.onAirCard.v1',
  'kelvo.overlayLinkCopies',
  'kelvo.rankBoardPreview',
  'kelvo.luckyFans.excludedNames',
  'kelvo.warmupDurations',
  'moonrail.lastLiveSlot',
  'moonrail.selectedEditSlot',
];

/** Hears when something could not be kept on this machine. */
type FailureListener = (error: unknown) => void;
let tellOfFailure: FailureListener = () => {};

export function onStorageFailure(listener: FailureListener) {
  tellOfFailure = listener;
}

const hostRecords =
  desktop &&
  (await openHostRecords(KEPT_BY_HOST, desktop.store, ownStorage(), (error) => {
    console.warn('A record was not stored', error);
    tellOfFailure(error);
  }));
if (hostRecords) onLeaving(hostRecords.flush);

/** For small records that are read at once; `storedRecord` reads and writes one. None where nothing may be stored. */
export function pageStorage(): PageStorage | undefined {
  return hostRecords ?? ownStorage();
}

function ownStorage(): PageStorage | undefined {
  try {
    return globalThis.localStorage ?? undefined;
  } catch {
    return undefined;
  }
}

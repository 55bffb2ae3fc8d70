import type { DesktopBridge } from '../../../common/channels';
import { flag, passing, type SchemaNode, shape } from '../../services/schema';
import { recordIn } from '../../services/storedRecord';
import type { WhatsNewState } from './whatsNew';

/** What the host keeps about the releases that ran on this machine, and those that the streamer has read about. */

interface ReleaseRecords extends Omit<WhatsNewState, 'seen'> {
  /** The version that ran last. */
  last: string | null;
  seen: string | null;
}

const VERSION = passing((value) => typeof value === 'string' && /^\d+(\.\d+)*([+-]|$)/.test(value));

const RECORDS: { readonly [Name in keyof ReleaseRecords]: { key: string; schema: SchemaNode } } = {
  range: { key: 'app.whatsNewPendingRange', schema: shape({ version: VERSION, inclusive: flag }) },
  seen: { key: 'app.lastSeenReleaseNotesVersion', schema: VERSION },
  pending: { key: 'app.whatsNewPending', schema: VERSION },
  last: { key: 'app.lastVersion', schema: VERSION },
};

type Store = Pick<DesktopBridge['store'], 'get' | 'set'>;

/** What is missing or damaged counts as none. */
export async function readReleases(store: Store): Promise<ReleaseRecords> {
  const read = async <Name extends keyof ReleaseRecords>(name: Name) => {
    const { key, schema } = RECORDS[name];
    return recordIn<NonNullable<ReleaseRecords[Name]>>(await store.get(key, null), schema);
  };
  return {
    last: await read('last'),
    pending: await read('pending'),
    seen: await read('seen'),
    range: await read('range'),
  };
}

/** The last version is stored after the rest, which is worked out from it at the next start. */
export async function storeReleases(store: Store, records: ReleaseRecords) {
  await store.set(RECORDS.range.key, records.range);
  await store.set(RECORDS.seen.key, records.seen);
  await store.set(RECORDS.pending.key, records.pending);
  await store.set(RECORDS.last.key, records.last);
}

export async function markSeen(store: Store, version: string) {
  await store.set(RECORDS.seen.key, version);
  await store.set(RECORDS.range.key, null);
  await store.set(RECORDS.pending.key, null);
}

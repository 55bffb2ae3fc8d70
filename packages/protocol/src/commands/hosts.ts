import type { PkSideLetter } from '../games/games';
import type { HostRosterEntry } from '../room/hosts';

/** The roster of hosts, and the hosts on the sides. */
export interface HostCommands {
  /** Changes the entry of that id or handle, or adds one. Absent fields stay as they are. */
  'hostLibrary.upsert': { id?: string; handle: string } & Pick<
    HostRosterEntry,
    'nickname' | 'signatureGiftId'
  >;
  /** A blank handle clears the room's one preview. */
  'hostLibrary.lookup': { handle: string };
  /** The lines as pasted, blank ones too. */
  'hostLibrary.bulkAdd': { lines: readonly string[] };
  /** All entries. */
  'hostLibrary.reorder': { ids: readonly string[] };
  'hostLibrary.remove': { id: string };
  'hostLibrary.swap': { firstId: string; secondId: string };
  'hostLibrary.dismissCandidate': { userId: string };
  /** A blank handle frees the side. */
  'hostProfile.setHandle': { slot: PkSideLetter; handle: string };
}

import type { RoomConnection, RoomState } from '@kelvo/protocol';
import { accountOf, handleIn, lookUpLater, numberOf } from '../accounts';
import type { CommandFamily } from '../commands';

/** The server also keeps which account it is looking for, so that only the latest search counts. */
type ServerConnection = RoomConnection & { handle?: string | null };

const unlinked = { errorCode: null, roomId: null, sinceMs: null, nickname: null, avatarUrl: null };

/** The link to a TikTok LIVE room. `accounts.ts` tells which handles fail; "offline…" has an account but no live. */
export const room: CommandFamily<'room'> = {
  commands: {
    connect(_room, command) {
      const handle = handleIn(command.uniqueId);
      if (!handle) return { error: 'invalid_handle' };
      const connection: Partial<ServerConnection> = { ...unlinked, source: 'connecting', handle };
      return { patch: { connection }, later: lookUpLater(handle, { cmd: 'room.found', handle }) };
    },
    disconnect: () => ({ patch: { connection: { ...unlinked, source: 'disconnected' } } }),
  },
  steps: {
    found(room, command, { now, journal }) {
      const handle = String(command.handle);
      const { source, handle: wanted } = room.connection as ServerConnection;
      if (source !== 'connecting' || wanted !== handle) return undefined;
      if (handle.startsWith('offline')) return { patch: { connection: { errorCode: 'user_offline' } } };
      const { status, nickname, avatarUrl } = accountOf(handle);
      if (status === 'error') {
        return { patch: { connection: { source: 'error', errorCode: 'user_not_found' } } };
      }
      const roomId = `73${String(numberOf(handle)).padStart(17, '0')}`;
      return {
        patch: {
          connection: { source: 'connected', errorCode: null, roomId, sinceMs: now, nickname, avatarUrl },
          ...(journal.isOfLive(roomId) ? linkedAgain : newShow(room)),
        },
      };
    },
    /** The live ended by itself; tests and the demo play it. */
    ended: () => ({
      patch: { connection: { ...unlinked, source: 'disconnected', errorCode: 'live_ended' } },
    }),
  },
};

/** A gift that could not be moved without the link can be moved now. */
const linkedAgain = { attributionReassign: { lastError: null } };

/** What counts one show only. */
function newShow({ sessionRank }: RoomState) {
  return {
    sessionRank: { ...sessionRank, hostKey: null, hosts: [], entries: [], detail: null },
    attributionReassign: { entries: [], lastError: null },
  };
}

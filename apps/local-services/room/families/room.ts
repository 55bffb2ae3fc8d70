import type { CommandFamily } from '../commands';

/** How long the stand-in takes to find an account's live room. */
const LOOK_UP_MS = 600;

/** The link to a TikTok LIVE room. Two handles play the failures: "offline" and "nobody". */
export const room: CommandFamily = {
  commands: {
    connect(_room, command) {
      const handle = String(command.uniqueId ?? '')
        .trim()
        .replace(/^@+/, '')
        .toLowerCase();
      if (!handle) return { error: 'invalid_handle' };
      return {
        patch: {
          connection: {
            source: 'connecting',
            errorCode: null,
            roomId: null,
            nickname: null,
            avatarUrl: null,
          },
        },
        later: [{ afterMs: LOOK_UP_MS, step: { cmd: 'room.found', handle } }],
      };
    },
    disconnect: () => ({
      patch: { connection: { source: 'disconnected', errorCode: null, roomId: null, sinceMs: null } },
    }),
  },
  steps: {
    found(room, { handle }, { now }) {
      if (room.connection.source !== 'connecting') return undefined;
      if (handle === 'nobody')
        return { patch: { connection: { source: 'error', errorCode: 'user_not_found' } } };
      if (handle === 'offline')
        return { patch: { connection: { source: 'connecting', errorCode: 'user_offline' } } };
      return {
        patch: {
          connection: {
            source: 'connected',
            errorCode: null,
            roomId: '7300000000000000001',
            sinceMs: now,
            nickname: nicknameOf(String(handle)),
            avatarUrl: null,
          },
        },
      };
    },
    /** The live ended by itself; tests and the demo play it. */
    ended: () => ({
      patch: { connection: { source: 'disconnected', errorCode: 'live_ended', roomId: null } },
    }),
  },
};

function nicknameOf(handle: string): string {
  return handle.replace(/[._]+/g, ' ').replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
}

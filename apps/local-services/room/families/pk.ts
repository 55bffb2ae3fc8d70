import type { PkScore, RoomState } from '@kelvo/protocol';
import { type CommandFamily, storeIn } from '../commands';

/** Long enough to see the settling phase. */
const SETTLING_MS = 1_500;

/** The battle's rounds and settings. */
export const pk: CommandFamily = {
  commands: {
    start(room, command, { now, random }) {
      const durationMs = Number(command.durationMs);
      if (!Number.isInteger(durationMs) || durationMs < 1_000) return { error: 'invalid_duration' };
      if (isUnderWay(room)) return { error: 'pk_already_running' };
      const roundToken = random().toString(36).slice(2, 12);
      return {
        patch: {
          pk: {
            phase: 'running',
            endsAt: now + durationMs,
            settlesAt: null,
            winner: null,
            roundNo: (room.pk.roundNo ?? 0) + 1,
            roundToken,
            scores: room.pk.scores.map((row) => ({ ...row, score: 0 })),
            powerups: { active: [], cooldowns: [] },
          },
        },
        later: [{ afterMs: durationMs, step: { cmd: 'pk.timeUp', roundToken } }],
      };
    },
    pause(room, _command, { now }) {
      if (room.pk.phase !== 'running' || room.pk.endsAt === null) return { error: 'pk_not_running' };
      // A paused round keeps its remaining time in `endsAt`, counted from the moment of the pause.
      return { patch: { pk: { phase: 'paused', pausedAt: now } as object } };
    },
    resume(room, _command, { now }) {
      const { pausedAt } = room.pk as { pausedAt?: number };
      if (room.pk.phase !== 'paused' || room.pk.endsAt === null) return { error: 'pk_not_paused' };
      const remainingMs = Math.max(0, room.pk.endsAt - (pausedAt ?? now));
      return {
        patch: { pk: { phase: 'running', endsAt: now + remainingMs, pausedAt: null } as object },
        later: [{ afterMs: remainingMs, step: { cmd: 'pk.timeUp', roundToken: room.pk.roundToken } }],
      };
    },
    end: (room, _command, { now }) => (isUnderWay(room) ? settle(room, now) : { error: 'pk_not_running' }),
    reset: (room) => ({
      patch: {
        pk: {
          phase: 'idle',
          endsAt: null,
          settlesAt: null,
          winner: null,
          scores: room.pk.scores.map((row) => ({ ...row, score: 0 })),
          powerups: { active: [], cooldowns: [] },
        },
      },
    }),
    setPlayMode: storeIn('pk', ['playMode']),
  },
  steps: {
    timeUp(room, command, { now }) {
      const isThisRound = room.pk.phase === 'running' && room.pk.roundToken === command.roundToken;
      // A round that was paused in between ends later; its own step follows.
      if (!isThisRound || (room.pk.endsAt ?? 0) > now) return undefined;
      return settle(room, now);
    },
    settled(room, command) {
      if (room.pk.phase !== 'settling' || room.pk.roundToken !== command.roundToken) return undefined;
      const winner = leaderOf(room.pk.scores);
      return {
        patch: {
          pk: {
            phase: 'ended',
            settlesAt: null,
            winner,
            result: {
              roundNo: room.pk.roundNo ?? 0,
              roundToken: room.pk.roundToken ?? '',
              scores: room.pk.scores,
              profiles: room.hostProfiles?.profiles ?? [],
            },
          },
        },
      };
    },
  },
  onViewerEvent(room, event) {
    if (event.kind !== 'gift' || room.pk.phase !== 'running') return undefined;
    const side = room.giftBindings?.[event.giftId] ?? room.pk.scores[0]?.side;
    const diamonds = diamondsOf(room, event.giftId) * event.count;
    return {
      patch: {
        pk: {
          scores: room.pk.scores.map((row) =>
            row.side === side ? { ...row, score: row.score + diamonds } : row,
          ),
        },
      },
    };
  },
};

export function diamondsOf(room: RoomState, giftId: string): number {
  return room.giftCatalog?.items.find((gift) => gift.id === giftId)?.diamond ?? 1;
}

function isUnderWay(room: RoomState): boolean {
  return room.pk.phase === 'running' || room.pk.phase === 'paused';
}

function settle(room: RoomState, now: number) {
  return {
    patch: { pk: { phase: 'settling' as const, endsAt: now, settlesAt: now + SETTLING_MS } },
    later: [{ afterMs: SETTLING_MS, step: { cmd: 'pk.settled', roundToken: room.pk.roundToken } }],
  };
}

function leaderOf(scores: readonly PkScore[]) {
  const best = Math.max(...scores.map((row) => row.score));
  const leaders = scores.filter((row) => row.score === best);
  return leaders.length === 1 ? (leaders[0]?.side ?? null) : null;
}

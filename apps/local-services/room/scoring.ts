import {
  type HostRankGap,
  isSameJson,
  mergePatch,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import { type ScoreTarget, targetsOf } from './targets';

export type RoundPhase = 'idle' | 'running' | 'ended';

const phaseOf = (phase: string | undefined): RoundPhase =>
  phase === undefined || phase === 'idle'
    ? 'idle'
    : phase === 'ended' || phase === 'finished'
      ? 'ended'
      : 'running';

/** Where the round of the room's game stands; a paused or settling one is running. */
export function roundPhaseOf(room: RoomState): RoundPhase {
  switch (room.activeGame) {
    case 'monopoly_board':
      return phaseOf(room.monopoly?.phase);
    case 'cheer_grid':
      return phaseOf(room.grid?.phase);
    case 'solo_spotlight':
      return phaseOf(room.solo?.phase);
    case 'ride_song_request': {
      const status = room.songRequest?.round.status;
      return status === 'settled' ? 'ended' : phaseOf(status);
    }
    default:
      return phaseOf(room.pk.phase);
  }
}

/** Adds points to one target of the room's game. */
export function addPoints(room: RoomState, key: string, points: number): RoomStatePatch {
  const raised = <Row>(rows: readonly Row[], keyOf: (row: Row) => string, field: keyof Row) =>
    rows.map((row) =>
      keyOf(row) === key ? { ...row, [field]: Math.max(0, Number(row[field] ?? 0) + points) } : row,
    );
  switch (room.activeGame) {
    case 'monopoly_board':
    case 'ride_song_request':
      return {};
    case 'cheer_grid':
      return {
        grid: { slots: raised(room.grid?.slots ?? [], (slot) => slot.slotId, 'votes') },
      };
    case 'solo_spotlight': {
      const { current, score = 0, roundCredits = [] } = room.solo ?? {};
      if (key === current?.memberId) return { solo: { score: Math.max(0, score + points) } };
      const receiver = targetsOf(room).find((each) => each.key === key);
      if (!receiver) return {};
      const credit = { memberId: key, name: receiver.label, score: receiver.score + points };
      return { solo: { roundCredits: [...roundCredits.filter((each) => each.memberId !== key), credit] } };
    }
    default:
      return { pk: { scores: raised(room.pk.scores, (row) => row.side, 'score') } };
  }
}

export function movePoints(room: RoomState, from: string, to: string, points: number): RoomStatePatch {
  const taken = addPoints(room, from, -points);
  return mergePatch(taken, addPoints(mergePatch(room, taken), to, points));
}

/** How far each host is behind the one above, when that has changed. */
export function rankGapsAfter(before: RoomState, after: RoomState): RoomStatePatch | undefined {
  const { activeGame, pk, grid, monopoly, hostRankGaps } = after;
  const isSame =
    activeGame === before.activeGame &&
    pk.scores === before.pk.scores &&
    grid?.slots === before.grid?.slots &&
    monopoly?.seats === before.monopoly?.seats;
  if (isSame) return undefined;
  const gaps = gapsOf(targetsOf(after));
  return isSameJson(gaps, hostRankGaps) ? undefined : { hostRankGaps: gaps };
}

function gapsOf(targets: readonly ScoreTarget[]): HostRankGap[] {
  const ranked = [...targets].sort((a, b) => b.score - a.score);
  return ranked
    .slice(1)
    .map(({ key, score }, index) => ({ key, gap: (ranked[index]?.score ?? score) - score }));
}

/** The one with the highest score; nobody when two share it or nobody has scored. */
export function leaderOf<Row extends { score: number }>(rows: readonly Row[]): Row | undefined {
  const best = Math.max(...rows.map((row) => row.score));
  const leaders = rows.filter((row) => row.score === best);
  return leaders.length === 1 ? leaders[0] : undefined;
}

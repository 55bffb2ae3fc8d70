import type { MonopolyDeals, RoomStatsReply, RoundStatsRow } from '@kelvo/protocol';

/** The rounds that the room server has told of, whatever their game. */

export type LastRoundView =
  { kind: 'none' } | { kind: 'round'; round: RoundStatsRow } | { kind: 'monopoly'; deals: MonopolyDeals };

export interface RoundHistoryEntry {
  key: string;
  gameId: string;
  no: number;
  at: number;
  view: LastRoundView;
}

type Payload = RoomStatsReply | undefined;

/** The latest round of the game. */
export function selectLastRound(payload: Payload, activeGame: string): LastRoundView {
  if (activeGame === 'monopoly_board') {
    const deals = payload?.monopolySummaries?.at(-1);
    return deals ? { kind: 'monopoly', deals } : { kind: 'none' };
  }
  const round = payload?.rounds?.findLast(({ segmentId }) => segmentId === activeGame);
  return round ? { kind: 'round', round } : { kind: 'none' };
}

/** Newest first. */
export function listRoundHistory(payload: Payload): RoundHistoryEntry[] {
  const rounds = (payload?.rounds ?? []).map((round) => ({
    key: `round:${round.segmentId}:${round.roundNo}`,
    gameId: round.segmentId,
    no: round.roundNo,
    at: round.endedAt,
    view: { kind: 'round', round } as const,
  }));
  const games = (payload?.monopolySummaries ?? []).map((deals) => ({
    key: `monopoly:${deals.index}`,
    gameId: 'monopoly_board',
    no: deals.index,
    at: deals.endedAt,
    view: { kind: 'monopoly', deals } as const,
  }));
  return [...rounds, ...games].reverse().sort((a, b) => b.at - a.at);
}

export type RoundOutcome =
  { kind: 'outside' | 'voided' | 'draw' | 'none' } | { kind: 'winner'; label: string };

export function roundOutcome({ judge, voided, winner, winnerLabel }: RoundStatsRow): RoundOutcome {
  if (judge === 'outside_round') return { kind: 'outside' };
  if (voided) return { kind: 'voided' };
  if (winner === 'draw') return { kind: 'draw' };
  return winner ? { kind: 'winner', label: winnerLabel?.trim() || winner } : { kind: 'none' };
}

/** Equal scores keep their order. */
export function sidesByScore<Side extends { score: number }>({ sides }: { sides: readonly Side[] }): Side[] {
  return sides.toSorted((a, b) => b.score - a.score);
}

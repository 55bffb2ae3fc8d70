import {
  type GauntletSeatPosition,
  type GauntletState,
  gauntletSeats,
  type PkScore,
  seatedLineup,
} from '@kelvo/protocol';
import { sideColourAt } from './colours';
import { leaderOf } from './scoring';

/** Who sits where in the gauntlet, who has won, and who comes next. */

export function arenaScores(gauntlet: GauntletState): PkScore[] {
  return gauntletSeats(gauntlet).map((side, index, seats) => ({
    side,
    score: 0,
    color: sideColourAt(index, seats.length),
    label: gauntlet[side]?.name ?? '',
    avatarUrl: gauntlet[side]?.avatarUrl ?? null,
  }));
}

/** The winning seat, or "draw". */
export function winnerOf({ judge }: GauntletState, scores: readonly PkScore[]): string {
  const leader = leaderOf(scores);
  if (leader) return leader.side;
  if (judge === 'defender_wins_ties') return 'defender';
  if (judge !== 'challenger_wins_ties') return 'draw';
  const best = Math.max(...scores.map((row) => row.score));
  return scores.find((row) => row.side !== 'defender' && row.score === best)?.side ?? 'draw';
}

/** The line-up after a round: who leaves the stage goes to the end of the queue. */
export function rotated(gauntlet: GauntletState, winner: string, scores: readonly PkScore[]) {
  if (winner === 'draw') return {};
  const seats = gauntletSeats(gauntlet);
  const winning = gauntlet[winner as GauntletSeatPosition];
  const onStage = seats.flatMap((seat) => gauntlet[seat] ?? []);
  const scoreOf = (seat: GauntletSeatPosition) => scores.find((row) => row.side === seat)?.score ?? 0;
  const last = seats.filter((seat) => seat !== winner).sort((a, b) => scoreOf(a) - scoreOf(b))[0];
  const loser = last && gauntlet[last];
  const rest = onStage.filter((fighter) => fighter !== winning);
  // With two on stage both rules give the same.
  const staying = gauntlet.rotation === 'eliminate' ? rest.filter((fighter) => fighter !== loser) : [];
  const leaving = rest.filter((fighter) => !staying.includes(fighter));
  const lineup = [...(winning ? [winning] : []), ...staying, ...gauntlet.queue, ...leaving];
  return seatedLineup(
    lineup.map((fighter) => ({
      ...fighter,
      winStreak: fighter === winning ? (fighter.winStreak ?? 0) + 1 : 0,
    })),
    seats.length,
  );
}

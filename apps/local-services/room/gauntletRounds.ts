import {
  GAUNTLET_BOARD_DISPLAY_DEFAULT,
  GAUNTLET_SEAT_POSITIONS,
  type GauntletFighter,
  type GauntletSeatPosition,
  type GauntletState,
  identityDisplayOf,
  type PkScore,
} from '@kelvo/protocol';
import { leaderOf } from './scoring';

/** Who sits where in the gauntlet, who has won, and who comes next. */

export function freshGauntlet(): GauntletState {
  return {
    phase: 'idle',
    playerCount: 2,
    durationMs: 180_000,
    rotation: 'champion',
    judge: 'allow_draw',
    ...seated([], 2),
    rosterRemovedCount: 0,
    bonusMultiplier: 1,
    lastRound: null,
    revive: null,
    reviveEnabled: false,
    streakThreshold: 10,
    reviveDurationMs: 60_000,
    reviveTargetDiamonds: 1000,
    reviveExtensions: [],
    streakBonus: { enabled: false, everyWins: 3, multiplierStep: 0.1, capPct: 0.5 },
    boardDisplay: { ...GAUNTLET_BOARD_DISPLAY_DEFAULT },
    identityDisplay: identityDisplayOf(undefined),
  };
}

export function seatsOf({ playerCount }: GauntletState): readonly GauntletSeatPosition[] {
  const isCount = Number.isInteger(playerCount) && Number(playerCount) >= 3 && Number(playerCount) <= 8;
  return GAUNTLET_SEAT_POSITIONS.slice(0, isCount ? playerCount : 2);
}

/** The fighters on stage, then the waiting ones. */
export function lineupOf(gauntlet: GauntletState): GauntletFighter[] {
  return [...seatsOf(gauntlet).flatMap((seat) => gauntlet[seat] ?? []), ...gauntlet.queue];
}

/** The first of a line-up take the seats, the others wait. */
export function seated(lineup: readonly GauntletFighter[], seats: number) {
  const places = GAUNTLET_SEAT_POSITIONS.map((seat, index) => [
    seat,
    index < seats ? (lineup[index] ?? null) : null,
  ]);
  return {
    ...(Object.fromEntries(places) as Record<GauntletSeatPosition, GauntletFighter | null>),
    queue: lineup.slice(seats),
  };
}

export function arenaScores(gauntlet: GauntletState): PkScore[] {
  return seatsOf(gauntlet).map((side) => ({
    side,
    score: 0,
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
  const seats = seatsOf(gauntlet);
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
  return seated(
    lineup.map((fighter) => ({
      ...fighter,
      winStreak: fighter === winning ? (fighter.winStreak ?? 0) + 1 : 0,
    })),
    seats.length,
  );
}

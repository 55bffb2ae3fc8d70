import { clamp, isIntegerWithin } from '../room/values';
import { GAUNTLET_SEAT_POSITIONS, type GauntletSeatPosition } from './games';

type SeatCount = { playerCount?: number | undefined } | null | undefined;

type Lineup<Fighter> = SeatCount &
  Partial<Record<GauntletSeatPosition, Fighter | null>> & { queue?: readonly Fighter[] };

export const GAUNTLET_SEATS_MIN = 2;

/** Seats on the gauntlet's stage. */
export function gauntletSeatCount(gauntlet: SeatCount): number {
  const count = gauntlet?.playerCount;
  return isIntegerWithin(count, GAUNTLET_SEATS_MIN, GAUNTLET_SEAT_POSITIONS.length)
    ? count
    : GAUNTLET_SEATS_MIN;
}

/** The stage grows by itself up to so many seats; more are the streamer's choice. */
export const GAUNTLET_AUTO_GROW_MAX = 4;
export const fittingSeatCount = (fighters: number) =>
  clamp(fighters, GAUNTLET_SEATS_MIN, GAUNTLET_AUTO_GROW_MAX);

/** The seats in play, the defender's first. */
export function gauntletSeats(gauntlet: SeatCount): readonly GauntletSeatPosition[] {
  return GAUNTLET_SEAT_POSITIONS.slice(0, gauntletSeatCount(gauntlet));
}

/** Those on stage, then those who wait. An empty seat is skipped: the next one fills it. */
export function gauntletLineup<Fighter>(gauntlet: Lineup<Fighter> | null | undefined): readonly Fighter[] {
  if (!gauntlet) return [];
  return [...gauntletSeats(gauntlet).flatMap((seat) => gauntlet[seat] ?? []), ...(gauntlet.queue ?? [])];
}

/** The first of a line-up take the seats, the others wait. */
export function seatedLineup<Fighter>(lineup: readonly Fighter[], seats: number) {
  const places = GAUNTLET_SEAT_POSITIONS.map((seat, index) => [
    seat,
    index < seats ? (lineup[index] ?? null) : null,
  ]);
  return {
    ...(Object.fromEntries(places) as Record<GauntletSeatPosition, Fighter | null>),
    queue: lineup.slice(seats),
  };
}

import {
  GAUNTLET_SEAT_POSITIONS,
  type GauntletFighter,
  type GauntletSeatPosition,
  type GauntletState,
  isIntegerWithin,
} from '@kelvo/protocol';

type SeatCount = Pick<GauntletState, 'playerCount'> | null | undefined;

/** Seats on the gauntlet's stage. */
export function gauntletSeatCount(gauntlet: SeatCount): number {
  const count = gauntlet?.playerCount;
  return isIntegerWithin(count, 3, GAUNTLET_SEAT_POSITIONS.length) ? count : 2;
}

/** The seats in play, the defender's first. */
export function gauntletSeats(gauntlet: SeatCount): readonly GauntletSeatPosition[] {
  return GAUNTLET_SEAT_POSITIONS.slice(0, gauntletSeatCount(gauntlet));
}

/** Those on stage, then those who wait. An empty seat is skipped: the next one fills it. */
export function gauntletLineup(gauntlet: GauntletState | null | undefined): readonly GauntletFighter[] {
  if (!gauntlet) return [];
  return [...gauntletSeats(gauntlet).flatMap((seat) => gauntlet[seat] ?? []), ...(gauntlet.queue ?? [])];
}

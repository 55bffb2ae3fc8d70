import { GAUNTLET_SEAT_POSITIONS, type GauntletState, isIntegerWithin } from '@kelvo/protocol';

/** Seats on the gauntlet's stage. */
export function gauntletSeatCount(gauntlet: Pick<GauntletState, 'playerCount'> | null | undefined): number {
  const count = gauntlet?.playerCount;
  return isIntegerWithin(count, 3, GAUNTLET_SEAT_POSITIONS.length) ? count : 2;
}

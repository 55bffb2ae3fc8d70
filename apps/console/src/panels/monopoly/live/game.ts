import type { MonopolySeat, MonopolyState, PkSideLetter } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { isolated } from '../../../components/kit/direction';

const NO_GAME: MonopolyState = { seats: [], tiles: [] };

/** A value of the running game; a room that has not loaded it has an idle board. */
export function useGame<Value>(
  selector: (game: MonopolyState) => Value,
  isEqual?: (last: Value, next: Value) => boolean,
): Value {
  return useConfigState(({ monopoly }) => selector(monopoly ?? NO_GAME), isEqual);
}

export const phaseOf = ({ phase = 'idle' }: MonopolyState) => phase;

export const seatInTurn = ({ seats, currentSide }: MonopolyState): MonopolySeat | undefined =>
  seats.find(({ side }) => side === currentSide);

/** Within a text. A side without a seat is called by its letter. */
export const seatName = ({ seats }: MonopolyState, side: PkSideLetter): string =>
  isolated(seats.find((seat) => seat.side === side)?.name || side);

export function nameInTurn(game: MonopolyState): string | undefined {
  const seat = seatInTurn(game);
  return seat && seatName(game, seat.side);
}

/** Where the game waits for somebody. */
export interface Step {
  phase: ReturnType<typeof phaseOf>;
  /** A window for money that has not been started, and what it is for. */
  pending: 'choice' | 'acquisition' | 'funding' | null;
  wheel: 'idle' | 'spinning' | 'settled' | null;
  canRollAgain: boolean;
}

export function stepOf(game: MonopolyState): Step {
  const phase = phaseOf(game);
  const { funding, wheel } = game;
  return {
    phase,
    pending: funding && !funding.started ? pendingOf(funding) : null,
    wheel: wheel ? wheelOf(wheel) : null,
    canRollAgain: phase === 'awaitingAdvance' && (seatInTurn(game)?.extraRolls ?? 0) > 0,
  };
}

function pendingOf({ propertyChoice, isAcquisition }: NonNullable<MonopolyState['funding']>) {
  if (propertyChoice) return 'choice';
  return isAcquisition ? 'acquisition' : 'funding';
}

function wheelOf({ resultIndex, settled }: NonNullable<MonopolyState['wheel']>) {
  if (resultIndex == null) return 'idle';
  return settled ? 'settled' : 'spinning';
}

import { type BingoState, emptyBingo } from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { useLiveState } from '../../commands/targetContext';
import { LOADED_LANG } from '../../locales';

/** A room of an older server may lack what a round has. */
const readBingo = roomReader(
  ({ bingo }) => bingo,
  (bingo): BingoState => ({ ...emptyBingo(LOADED_LANG), ...bingo }),
);

export function useBingo(): BingoState {
  return useLiveState(readBingo);
}

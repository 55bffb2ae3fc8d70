import type { GauntletBoardDisplay, GauntletState } from '@kelvo/protocol';

/** Sends a change of the board; true once the room has taken it. */
export type BoardSend = (change: Partial<GauntletBoardDisplay>) => Promise<boolean>;

/** What every piece of the board's look works on. */
export interface BoardProps {
  gauntlet: GauntletState | null | undefined;
  send: BoardSend;
}

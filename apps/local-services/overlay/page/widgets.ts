import { ownValue, type RoomState } from '@kelvo/protocol';
import { BOARDS } from './boards';
import type { Draw, Drawing, View } from './drawing';
import { DRAWS } from './draws';
import { GAMES } from './games';
import { STAGE } from './stage';

const WIDGETS: Readonly<Record<string, Draw>> = { ...BOARDS, ...DRAWS, ...GAMES, ...STAGE };

/** Nothing for a widget that has nothing to show now. */
export function drawingOf(room: RoomState, view: View): Drawing | undefined {
  return ownValue<Draw>(WIDGETS, view.widget)?.(room, view);
}

import {
  type GridSlot,
  gauntletLineup,
  isPkDuelGame,
  pkPushSkinOf,
  type RoomState,
  seatedLineup,
} from '@kelvo/protocol';
import { prizesApart } from './prizesApart';

/** The room as people see what they have changed in it. */
export const asSeen = (room: RoomState) => ({
  ...prizesApart(withWholeQueue(room)),
  grid: room.grid && { ...room.grid, slots: room.grid.slots?.map(withEmptyFields) },
  giftOfSide: giftOfSide(room),
  boardOfPk: boardOfPk(room),
});

/** Everybody of the gauntlet stands in its queue: the seats are its first places, and who leaves one makes the next step up. */
export function withWholeQueue(room: RoomState): RoomState {
  const { gauntlet } = room;
  if (!gauntlet) return room;
  return { ...room, gauntlet: { ...gauntlet, ...seatedLineup(gauntletLineup(gauntlet), 0) } };
}

/** What a cell of a wall does not have may have been sent, or left out. */
function withEmptyFields(cell: GridSlot): GridSlot {
  const { text = '', hostId = null, handle = null, tiktokUserId = null, avatarUrl = null } = cell;
  return { ...cell, text, hostId, handle, tiktokUserId, avatarUrl };
}

/** A side of a duel has one gift. Where two people have chosen one, the room has both until a console frees the earlier. */
function giftOfSide({ activeGame, giftBindings }: RoomState): Readonly<Record<string, string>> {
  const gifts = isPkDuelGame(activeGame) ? Object.entries(giftBindings ?? {}) : [];
  const idsOf = (side: string) => gifts.flatMap(([giftId, boundTo]) => (boundTo === side ? giftId : []));
  return Object.fromEntries(gifts.map(([, side]) => [side, idsOf(side).join()]));
}

/** The room keeps the art style also while a push board stands in its place. */
function boardOfPk({ pk, widgetStyles }: RoomState): string | undefined {
  const { identityLayout, pushSkin } = pk?.scoreDisplay ?? {};
  return identityLayout === 'push' ? pkPushSkinOf(pushSkin) : widgetStyles?.pk;
}

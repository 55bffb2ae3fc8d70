import { isPkDuelGame, pkPushSkinOf, type RoomState } from '@kelvo/protocol';
import { prizesApart } from './prizesApart';

/** The room as people see what they have changed in it. */
export const asSeen = (room: RoomState) => ({
  ...prizesApart(room),
  giftOfSide: giftOfSide(room),
  boardOfPk: boardOfPk(room),
});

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

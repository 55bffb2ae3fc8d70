import { PK_CARD_GAME, type RoomState } from '@kelvo/protocol';

/** The room is as its server hands it out. */
export function isFactoryRoom({ activeGame, pk, giftBindings }: RoomState): boolean {
  return (
    activeGame === PK_CARD_GAME &&
    (pk?.phase ?? 'idle') === 'idle' &&
    (pk?.playMode ?? 'sticker') === 'sticker' &&
    Object.keys(giftBindings ?? {}).length === 0
  );
}

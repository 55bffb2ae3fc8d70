import { type CatalogGift, GIFT_DRAW_KINDS, type RoomState } from '@kelvo/protocol';
import { withTierThreshold } from '../families/machines';
import { signsUp, type Trigger } from '../families/song';
import { targetsOf } from '../targets';

/** What a gift can do in the room: count for somebody on stage, or pay for a play, a ticket or a song. */
interface Purpose {
  isServedBy: (gift: CatalogGift) => boolean;
  /** Whose picture the viewer taps, where no gift stands for somebody. */
  to?: string;
}

export function purposesOf(room: RoomState): Purpose[] {
  const onStage = targetsOf(room).filter((target) => !target.isWaiting);
  return [
    ...onStage.map(
      ({ key, giftIds }): Purpose =>
        giftIds.length > 0
          ? { isServedBy: ({ id }) => giftIds.includes(id) }
          : { isServedBy: () => true, to: key },
    ),
    ...triggersOf(room).map(
      (trigger): Purpose => ({ isServedBy: ({ id, diamond }) => signsUp(trigger, id, diamond ?? 1) }),
    ),
  ];
}

function triggersOf(room: RoomState): Trigger[] {
  const { songRequest, luckyFans } = room;
  const machines = GIFT_DRAW_KINDS.flatMap((kind) => room[kind] ?? []).filter(({ enabled }) => enabled);
  const drawsFans = luckyFans?.giftEntry && luckyFans.roundStatus === 'running';
  return [
    ...(songRequest?.round.status === 'open' ? [songRequest.round] : []),
    ...(drawsFans ? [{ thresholdDiamonds: luckyFans.thresholdDiamonds ?? 100 }] : []),
    ...machines.map(withTierThreshold),
  ];
}

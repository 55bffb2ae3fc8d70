import { findCatalogGift, type RoomState, supportsPkOfficialMatch } from '@kelvo/protocol';
import { useLiveState } from '../../../commands/targetContext';
import { giftIdsForSide } from '../../../components/blocks/gifts/giftList';
import type { LineupRow } from './stageAndBench';

/** Whether viewers can do nothing for the side. Where TikTok itself counts, all gifts do. */
export function lacksSideGift({ activeGame, pk, giftBindings }: RoomState, side: string): boolean {
  const isOfficial = supportsPkOfficialMatch(activeGame) && pk.playMode === 'official';
  return !isOfficial && giftIdsForSide(giftBindings, side).length === 0;
}

/** The gift that counts for a host on stage, or stands for one on the bench. */
export function useRowGift({ entry, side }: LineupRow) {
  return useLiveState(({ giftBindings, giftCatalog }) => {
    const giftId = side === null ? entry.signatureGiftId : giftIdsForSide(giftBindings, side)[0];
    return findCatalogGift(giftCatalog?.items, giftId);
  });
}

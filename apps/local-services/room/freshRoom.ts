import {
  emptyBingo,
  emptyClawMachine,
  emptyFishing,
  emptyGacha,
  emptyPinball,
  emptyRoomState,
  emptySlotMachine,
  FREEZE_TOP_PERCENT_DEFAULT,
  type LanguageCode,
  PK_EFFECT_THRESHOLDS_DEFAULT,
  type RoomState,
} from '@kelvo/protocol';
import { defaultTitle } from './defaultTitles';
import { freshDrawTools } from './drawToolPresets';
import { giftCatalogue } from './giftCatalogue';

/**
 * A room as its server makes it: with texts in its language, gifts to choose from and one set for every draw tool. It has a
 * value for every setting that a panel shows: a card can't keep what its room doesn't have, and would show that of the card
 * before it.
 */
export function freshRoom(key: string, lang: LanguageCode, now: number): RoomState {
  const empty = emptyRoomState(key);
  return {
    ...empty,
    pk: { ...empty.pk, effectThresholds: PK_EFFECT_THRESHOLDS_DEFAULT },
    fx: { ...empty.fx, freezeTopPercent: FREEZE_TOP_PERCENT_DEFAULT },
    overlayLocale: lang,
    memberBoard: { ...empty.memberBoard, ...defaultTitle('memberBoard', lang) },
    slotMachine: emptySlotMachine(lang),
    fishing: emptyFishing(lang),
    clawMachine: emptyClawMachine(lang),
    gacha: emptyGacha(lang),
    bingo: emptyBingo(lang),
    pinball: emptyPinball(lang),
    drawTools: freshDrawTools(lang),
    giftCatalog: giftCatalogue(now, lang),
    settingsRestorable: true,
  };
}

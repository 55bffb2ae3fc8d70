import {
  emptyBingo,
  emptyClawMachine,
  emptyFishing,
  emptyGacha,
  emptyPinball,
  emptySlotMachine,
  fullRoomState,
  type LanguageCode,
  type RoomState,
} from '@kelvo/protocol';
import { defaultTitle } from './defaultTitles';
import { freshDrawTools } from './drawToolPresets';
import { giftCatalogue } from './giftCatalogue';

/** A room as its server makes it: with texts in its language, gifts to choose from and one set for every draw tool. */
export function freshRoom(key: string, lang: LanguageCode, now: number): RoomState {
  const room = fullRoomState(key);
  return {
    ...room,
    overlayLocale: lang,
    memberBoard: { ...room.memberBoard, ...defaultTitle('memberBoard', lang) },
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

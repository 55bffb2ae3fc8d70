import { GIFT_DRAW_KINDS, type GiftDrawKind } from '../machines/machineGames';
import type { CommandPayload } from '../room/messages';
import type { RoomState } from '../room/roomState';
import { type Changes, renamedIn, storedIn } from './change';

/** The settings of the games that viewers play with gifts, by verb; null where they keep the names of the command. */
const SETTINGS: Readonly<Record<string, Readonly<Record<string, string>> | null>> = {
  setEnabled: null,
  setSkin: null,
  setTriggerMode: { mode: 'triggerMode' },
  setThreshold: null,
  setTriggerGifts: { gifts: 'triggerGifts' },
  setIdleTextEnabled: { enabled: 'idleTextEnabled' },
  setPrizes: null,
  setShowBackground: null,
  setTiming: null,
  setTiers: null,
  setMisses: null,
  setHiddenFish: null,
  setHiddenPrize: null,
  setShowPanel: null,
  setShowBoard: null,
  setMaxNumber: null,
  setMissText: { text: 'missText' },
  setTestText: { text: 'testText' },
};

/** A prompt that the streamer has worded follows the gifts no more. */
const setIdleText = (kind: GiftDrawKind) => (room: RoomState, command: CommandPayload) =>
  renamedIn(kind, { text: 'idleText', isAuto: 'idleTextAuto' })(room, { ...command, isAuto: false });

export const machineChanges: Changes = Object.fromEntries(
  GIFT_DRAW_KINDS.flatMap((kind) => [
    ...Object.entries(SETTINGS).map(([verb, names]) => [
      `${kind}.${verb}`,
      names ? renamedIn(kind, names) : storedIn(kind),
    ]),
    [`${kind}.setIdleText`, setIdleText(kind)],
  ]),
);

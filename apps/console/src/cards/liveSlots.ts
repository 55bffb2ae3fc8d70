import { ownValue, PK_CARD_GAME, type RoomState } from '@kelvo/protocol';
import { pageStorage } from '../services/pageStorage';
import { mapOf, passing } from '../services/schema';
import { storedRecord } from '../services/storedRecord';
import { findSlot, type PresetsFile } from './card';

/**
 * Which card is on air. The room server knows its game and settings, not the card that put them there, so the console
 * remembers it: for each room the card that was applied last.
 */

type LastLiveSlots = Readonly<Record<string, number>>;

const lastLiveSlots = () =>
  storedRecord<LastLiveSlots>('moonrail.lastLiveSlot', mapOf(passing(Number.isInteger)), pageStorage());

const readMap = (): LastLiveSlots => lastLiveSlots().read() ?? {};

/** `roomKey` is `roomKeyOf` of the console store. */
export function saveLastLiveSlot(roomKey: string, slotId: number) {
  lastLiveSlots().write({ ...readMap(), [roomKey]: slotId });
}

export function loadLastLiveSlot(roomKey: string): number | null {
  return ownValue(readMap(), roomKey) ?? null;
}

export function forgetLastLiveSlot(slotId: number) {
  lastLiveSlots().write(
    Object.fromEntries(Object.entries(readMap()).filter(([, value]) => value !== slotId)),
  );
}

/** The server has begun this room anew: nothing of a card is left in it. */
export function forgetLiveSlotOf(roomKey: string) {
  const { [roomKey]: gone, ...others } = readMap();
  if (gone !== undefined) lastLiveSlots().write(others);
}

export function forgetAllLastLiveSlots() {
  lastLiveSlots().write(null);
}

// ---------------------------------------------------------------- questions of the pages

/** The card that counts as on air: the one that this console applied in this run. */
export function liveSlotIdFor(activeSlotId: number | null): number | null {
  return activeSlotId;
}

/** False only while the room is as its server hands it out. */
export function roomShowsAppliedCard({ activeGame, pk, giftBindings }: RoomState): boolean {
  return (
    activeGame !== PK_CARD_GAME ||
    (pk?.phase ?? 'idle') !== 'idle' ||
    (pk?.playMode ?? 'sticker') !== 'sticker' ||
    Object.keys(giftBindings ?? {}).length > 0
  );
}

function pinnedSlotsWith({ pinnedOrder, presets }: PresetsFile, game: string): number[] {
  return pinnedOrder.flatMap((ref) =>
    ref.kind === 'game' && findSlot(presets, ref.slotId)?.gameId === game ? [ref.slotId] : [],
  );
}

/** The first pinned card that holds the game. */
export function pinnedSlotForGame(file: PresetsFile, game: string): number | null {
  return pinnedSlotsWith(file, game)[0] ?? null;
}

export function hasGameInPlay(file: PresetsFile, activeSlotId: number | null, activeGame: string): boolean {
  return activeSlotId !== null || pinnedSlotForGame(file, activeGame) !== null;
}

/** The card that the home page shows as live. `remembered` is the room's last live slot. */
export function homeLiveSlotIdFor(
  file: PresetsFile,
  activeSlotId: number | null,
  activeGame: string,
  remembered: number | null,
  roomApplied: boolean,
): number | null {
  if (activeSlotId !== null) return activeSlotId;
  if (remembered !== null && findSlot(file.presets, remembered)?.gameId === activeGame) return remembered;
  const [only, ...others] = roomApplied ? pinnedSlotsWith(file, activeGame) : [];
  return only !== undefined && others.length === 0 ? only : null;
}

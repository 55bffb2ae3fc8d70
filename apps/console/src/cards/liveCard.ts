import { ownValue, type RoomState } from '@kelvo/protocol';
import type { ConsoleState } from '../store/consoleState';
import { roomKeyOf } from '../store/context';
import { findSlot, type PresetSlot, type PresetsFile } from './card';
import { isFactoryRoom } from './factoryRoom';
import type { OnAirState } from './onAir';

export interface LiveCard {
  slotId: number;
  /** Put on air in this run, or in an earlier one; or it is the only pinned card of the game. */
  knownBy: 'press' | 'memory' | 'game';
}

/** The card that viewers see, as far as anybody can tell. */
export function liveCard(
  { slotId, removed, lastSlots }: Pick<OnAirState, 'slotId' | 'removed' | 'lastSlots'>,
  file: PresetsFile,
  console: Pick<ConsoleState, 'wsUrl' | 'room' | 'state'>,
): LiveCard | null {
  if (slotId !== null) return { slotId, knownBy: 'press' };
  if (removed !== null) return null;
  const { state } = console;
  const last = findSlot(file.presets, ownValue(lastSlots, roomKeyOf(console)));
  if (last?.gameId === state.activeGame) return { slotId: last.id, knownBy: 'memory' };
  const [only, ...others] = isFactoryRoom(state) ? [] : pinnedCardsOf(file, state.activeGame);
  return only && others.length === 0 ? { slotId: only.id, knownBy: 'game' } : null;
}

/** The live room is the card's own: no other card is on its way there. */
export function holdsLiveRoom(
  { slotId, underWay }: Pick<OnAirState, 'slotId' | 'underWay'>,
  card: number | null,
): boolean {
  return slotId !== null && slotId === card && (underWay ?? card) === card;
}

/** Whether a card with this game is edited in the live room, where viewers see every change. */
export function isEditedLive(
  onAir: Pick<OnAirState, 'slotId' | 'underWay'>,
  card: { slotId: number | null; gameId: string },
  { state, pendingGame }: Pick<ConsoleState, 'state' | 'pendingGame'>,
): boolean {
  return holdsLiveRoom(onAir, card.slotId) && [state.activeGame, pendingGame].includes(card.gameId);
}

/** Whether the room may show one of the pinned cards, whichever. */
export function showsPinnedCard(file: PresetsFile, state: RoomState): boolean {
  return !isFactoryRoom(state) && pinnedCardsOf(file, state.activeGame).length > 0;
}

/** Whether the game on air is one that the streamer has put there, or could have. */
export function hasGameInPlay(
  { slotId }: Pick<OnAirState, 'slotId'>,
  file: PresetsFile,
  activeGame: string,
): boolean {
  return slotId !== null || pinnedCardsOf(file, activeGame).length > 0;
}

function pinnedCardsOf({ pinnedOrder, presets }: PresetsFile, game: string): PresetSlot[] {
  return pinnedOrder
    .flatMap((ref) => (ref.kind === 'game' && findSlot(presets, ref.slotId)) || [])
    .filter(({ gameId }) => gameId === game);
}

import type { RoomState } from '@kelvo/protocol';
import type { Console } from '../../store/consoleState';
import type { SandboxState } from '../../store/room/sandbox';
import { findSlot, type PresetSlot } from '../card';
import type { CardStoreState } from '../cardStore';
import { liveSlotIdFor } from '../liveSlots';
import type { LocalValues } from './pendingSave';

export interface CardEditorOptions {
  /** The card; null for none. */
  slotId: number | null;
  /** The game that the page shows for the card. */
  gameId: string;
  /** False makes the editor do nothing. */
  enabled: boolean;
  /** The card's game when it is offered no more: such a card can only get another game. */
  retiredGame?: string | null;
  configName: string;
  /** The room server refused the game that the page shows: the card still has this one. */
  onGameRefused?: (gameId: string) => void;
  /** The card was selected by something else than the page: its game is to be shown. */
  onApplySlot?: (slot: PresetSlot) => void;
}

/** Where the editor stands at one moment. */
export interface Situation {
  options: CardEditorOptions;
  console: Console;
  card: PresetSlot | undefined;
  /** The card is on air, and the page shows its game. */
  isLive: boolean;
  needsSandbox: boolean;
  /** The editor's own sandbox. */
  sandbox: SandboxState | null;
  /** The room that is edited, as far as its server has told of it. */
  room: RoomState | null;
  /** Those of the card on air are the live room's. */
  values: LocalValues;
}

export function situationOf(
  options: CardEditorOptions,
  console: Console,
  { file, activeSlotId }: CardStoreState,
  sandbox: SandboxState | null,
  ownValues: LocalValues,
): Situation {
  const { slotId, gameId, enabled, retiredGame } = options;
  const { state, isRoomKnown, pendingGame, roundDurationSec, songDraft } = console;
  const card = findSlot(file.presets, slotId);
  const isEditing = enabled && slotId !== null;
  const showsGame = state.activeGame === gameId || pendingGame === gameId;
  const isLive = isEditing && slotId === liveSlotIdFor(activeSlotId) && showsGame;
  const editedRoom = isLive ? isRoomKnown && state : sandbox?.state;
  return {
    options,
    console,
    card,
    isLive,
    // Before the server's first word nobody knows whether the card is on air.
    needsSandbox: isEditing && !isLive && !retiredGame && isRoomKnown,
    sandbox,
    room: (enabled && editedRoom) || null,
    values: isLive ? { durationSec: roundDurationSec, songDraft } : ownValues,
  };
}

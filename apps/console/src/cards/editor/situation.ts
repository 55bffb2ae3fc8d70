import type { Console } from '../../store/consoleState';
import type { SandboxState } from '../../store/room/sandbox';
import { findSlot, type PresetSlot } from '../card';
import type { CardEnvironment } from '../environment';
import { isEditedLive } from '../liveCard';

export interface CardEditorOptions {
  /** The card; null for none. */
  slotId: number | null;
  /** What an empty card begins with. */
  gameId: string;
  /** False makes the editor do nothing. */
  enabled: boolean;
  /** The card's game when it is offered no more: such a card takes nothing but another game. */
  retiredGame?: string | null;
  /** The page has turned to this card otherwise than by `beginSlotSwitch`. */
  onApplySlot?: (card: PresetSlot) => void;
}

/** Where the editor of a page stands at one moment. */
export interface Situation {
  console: Console;
  /** There is a card to be edited. */
  isEditing: boolean;
  /** As it is stored: what is on its way to it may be refused. */
  card: PresetSlot | undefined;
  /** With what is on its way. */
  gameId: string;
  /** The card is on air, and edited there. */
  isLive: boolean;
  isRetired: boolean;
  needsSandbox: boolean;
  /** The editor's own sandbox. */
  sandbox: SandboxState | null;
}

export function situationOf(
  { slotId, gameId: firstGame, enabled, retiredGame = null }: CardEditorOptions,
  { console: consoleStore, cards, onAir }: CardEnvironment,
  sandbox: SandboxState | null,
): Situation {
  const console = consoleStore.getState();
  const { file, expectedCard } = cards.getState();
  const card = findSlot(file.presets, slotId);
  const gameId = expectedCard(slotId)?.gameId ?? firstGame;
  const isEditing = enabled && slotId !== null;
  const isLive =
    isEditing && Boolean(card?.cmds) && isEditedLive(onAir.getState(), { slotId, gameId }, console);
  const isRetired = retiredGame !== null;
  // Before the first word of a server that can be reached nobody knows whether the card is on air.
  const isKnown = console.isRoomKnown || console.status !== 'open';
  return {
    console,
    isEditing,
    card,
    gameId,
    isLive,
    isRetired,
    needsSandbox: isEditing && !isLive && !isRetired && isKnown,
    sandbox,
  };
}

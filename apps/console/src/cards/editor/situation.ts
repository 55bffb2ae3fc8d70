import type { Console } from '../../store/consoleState';
import type { SandboxState } from '../../store/room/sandbox';
import { findSlot, type PresetSlot } from '../card';
import type { CardStoreState } from '../cardStore';
import { isEditedLive } from '../liveCard';
import type { OnAirState } from '../onAir';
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
  /** Those of the card on air are the live room's. */
  values: LocalValues;
}

export function situationOf(
  options: CardEditorOptions,
  console: Console,
  { file }: CardStoreState,
  onAir: OnAirState,
  sandbox: SandboxState | null,
  ownValues: LocalValues,
): Situation {
  const { slotId, gameId, enabled, retiredGame } = options;
  const { isRoomKnown, roundDurationSec, songDraft } = console;
  const card = findSlot(file.presets, slotId);
  const isEditing = enabled && slotId !== null;
  const isLive = isEditing && Boolean(card?.cmds) && isEditedLive(onAir, { slotId, gameId }, console);
  return {
    options,
    console,
    card,
    isLive,
    // Before the first word of a server that can be reached nobody knows whether the card is on air.
    needsSandbox: isEditing && !isLive && !retiredGame && (isRoomKnown || console.status !== 'open'),
    sandbox,
    values: isLive ? { durationSec: roundDurationSec, songDraft } : ownValues,
  };
}

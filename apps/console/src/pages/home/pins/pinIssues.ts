import { isRetiredGame, type RoomState } from '@kelvo/protocol';
import type { PresetSlot } from '../../../cards/card';
import { gamePin } from '../../../cards/cardFile';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { slotCmdsConfigIssue } from '../../../commands/issues/cardIssues';
import {
  type ConfigIssue,
  interactConfigIssue,
  pkCardBindings,
  scoringConfigIssue,
} from '../../../commands/issues/configIssues';
import { liveRoom } from '../../../commands/targetContext';
import { useConsole } from '../../../store/console';
import type { PinnedRef } from '../../../store/consoleState';

/** What keeps a pinned card or tool from starting. */

/** As things stand at this moment. */
export function pinIssue(pin: PinnedRef): ConfigIssue | undefined {
  const { songDraft } = useConsole.getState();
  const state = liveRoom();
  if (pin.kind === 'interact') return interactConfigIssue(pin.toolId, state);
  const card = usePresets.getState().expectedCard(pin.slotId);
  if (!card?.gameId || !card.cmds || isRetiredGame(card.gameId)) return undefined;
  const ofCard = storedIssue(card, state);
  return ofCard && isOnAir(card, state) ? scoringConfigIssue(card.gameId, state, songDraft) : ofCard;
}

const isOnAir = ({ id, gameId }: PresetSlot, { activeGame }: RoomState) =>
  id === useOnAir.getState().slotId && gameId === activeGame;

/** The show of the card on air was reset: a press on the card brings back what it holds. */
export function isShowEmptied(slotId: number): boolean {
  const { songDraft } = useConsole.getState();
  const state = liveRoom();
  const card = usePresets.getState().expectedCard(slotId);
  if (!card?.gameId || !isOnAir(card, state)) return false;
  return Boolean(scoringConfigIssue(card.gameId, state, songDraft)) && !pinIssue(gamePin(slotId));
}

/** For views that the page draws anew with every change of the cards. */
export function usePinIssue(pin: PinnedRef): ConfigIssue | undefined {
  return useConsole(() => pinIssue(pin));
}

interface Checked extends Pick<RoomState, 'giftBindings' | 'giftBindingsParked' | 'hostLibrary'> {
  issue: ConfigIssue | undefined;
}
const checked = new WeakMap<PresetSlot, Checked>();

/** Chips ask at every message of the room; the answer changes only with the room's gifts and hosts. */
function storedIssue(card: PresetSlot, room: RoomState): ConfigIssue | undefined {
  const { giftBindings, giftBindingsParked, hostLibrary } = room;
  const last = checked.get(card);
  const isKnown =
    last?.giftBindings === giftBindings &&
    last?.giftBindingsParked === giftBindingsParked &&
    last?.hostLibrary === hostLibrary;
  if (last && isKnown) return last.issue;
  const { gameId, cmds, local } = card;
  const bindings = pkCardBindings(room);
  const issue = slotCmdsConfigIssue(gameId ?? '', cmds ?? [], bindings, local?.songRound, hostLibrary);
  checked.set(card, { giftBindings, giftBindingsParked, hostLibrary, issue });
  return issue;
}

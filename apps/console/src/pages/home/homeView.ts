import { isPkDuelGame, isRetiredGame } from '@kelvo/protocol';
import { findSlot, type PresetSlot, type PresetsFile } from '../../cards/card';
import { gamePin, pinIndex, refKey } from '../../cards/cardFile';
import { homeLiveSlotIdFor, pinnedSlotForGame } from '../../cards/liveSlots';
import { toolStageWidget } from '../../catalogue/interactTools';
import { widgetForGame } from '../../catalogue/scoringGames';
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import type { PinnedRef } from '../../store/consoleState';

/** What the home page is about, from the streamer's pins, the cards, and the room. */

/** Pinned in older versions; the tool is offered no more. */
export function isVisibleHomePin(pin: PinnedRef): boolean {
  return pin.kind !== 'interact' || pin.toolId !== 'showFx';
}

interface HomeSituation {
  file: PresetsFile;
  /** As the console store has it; it may be gone by now. */
  homeFocus: PinnedRef | null;
  /** The card applied last by this console, and the one that it remembers for the room. */
  activeSlotId: number | null;
  rememberedSlotId: number | null;
  /** The card on its way into the room. */
  airingSlotId: number | null;
  /** False before the room server's first word: the rest is then what rooms begin with. */
  isRoomKnown: boolean;
  activeGame: string;
  pendingGame: string | null;
  /** The room shows what somebody has set up. */
  isRoomApplied: boolean;
}

export interface HomeView extends Pick<HomeSituation, 'isRoomKnown'> {
  pins: readonly PinnedRef[];
  focused: PinnedRef | null;
  /** The card that viewers see, as far as anybody can tell. */
  liveSlotId: number | null;
  /** That card again when it is only remembered: a press on it brings back its controls and sends nothing. */
  focusOnlySlotId: number | null;
  /** A card that viewers don't see is looked at. */
  viewed: PresetSlot | null;
  /** The game on air is out of sight, and perhaps no pin leads to it. */
  needsWayBack: boolean;
  /** The card on air holds another game by now than viewers see. */
  drifted: PresetSlot | null;
  /** The focused card is on its way to the viewers. */
  isAiring: boolean;
  workbenchGameId: string;
  showsLineup: boolean;
  hasEntranceFocus: boolean;
}

export function homeViewOf(situation: HomeSituation): HomeView {
  const { file, homeFocus, activeSlotId, rememberedSlotId, airingSlotId, activeGame, isRoomKnown } =
    situation;
  const pins = file.pinnedOrder.filter(isVisibleHomePin);
  const focused = homeFocus && pinIndex(pins, homeFocus) !== -1 ? homeFocus : null;
  const liveSlotId = homeLiveSlotIdFor(
    file,
    activeSlotId,
    activeGame,
    rememberedSlotId,
    situation.isRoomApplied,
  );
  const card = (focused?.kind === 'game' && findSlot(file.presets, focused.slotId)) || null;
  const isLive = card !== null && card.id === liveSlotId;
  // What is on its way is as good as on air: no preview flashes up before its controls.
  const isAiring = card !== null && card.id === airingSlotId;
  const isViewed = isRoomKnown && card?.gameId && !isLive && !isAiring && !isRetiredGame(card.gameId);
  const isDrifted =
    isLive && card.gameId && card.gameId !== activeGame && card.gameId !== situation.pendingGame;
  const workbenchGameId = (!isDrifted && !isAiring && card?.gameId) || activeGame;
  const hasPins = pins.length > 0;
  const hasLivePin = liveSlotId !== null && pinIndex(pins, gamePin(liveSlotId)) !== -1;
  return {
    isRoomKnown,
    pins,
    focused,
    liveSlotId,
    focusOnlySlotId: activeSlotId === null && liveSlotId === rememberedSlotId ? liveSlotId : null,
    viewed: isViewed ? card : null,
    needsWayBack: Boolean(isViewed) || (focused?.kind === 'interact' && !hasLivePin),
    drifted: isDrifted ? card : null,
    isAiring,
    workbenchGameId,
    showsLineup: hasPins && focused?.kind !== 'interact' && !isViewed && isPkDuelGame(workbenchGameId),
    hasEntranceFocus: focused?.kind === 'interact' && focused.toolId === 'vipEntrance',
  };
}

// ---------------------------------------------------------------- focus

export interface FocusSituation extends HomeSituation {
  /** The page has chosen the focus, not the streamer. */
  homeFocusAuto: boolean;
  isLocked: boolean;
}

/** The pin that the page shows by itself. */
export function initialHomeFocus(
  pins: readonly PinnedRef[],
  { file, activeSlotId, activeGame, isRoomApplied }: HomeSituation,
): PinnedRef | null {
  if (activeSlotId !== null) {
    const live = gamePin(activeSlotId);
    if (pinIndex(pins, live) !== -1) return live;
  } else if (isRoomApplied && pinnedSlotForGame(file, activeGame) !== null) return null;
  return pins[0] ?? null;
}

/** The focus as it should be now. What the streamer has chosen stays as long as its pin. */
export function maintainedFocus(situation: FocusSituation): PinnedRef | null {
  const { focused, pins } = homeViewOf(situation);
  if ((focused && !situation.homeFocusAuto) || !situation.isRoomKnown) return focused;
  // A round without a pin of its own runs, perhaps somebody else's: nothing takes its controls away.
  const { activeSlotId, isLocked } = situation;
  const hasPin = activeSlotId !== null && pinIndex(pins, gamePin(activeSlotId)) !== -1;
  if (!focused && isLocked && !hasPin) return null;
  return initialHomeFocus(pins, situation);
}

export function isSamePin(one: PinnedRef | null, other: PinnedRef | null): boolean {
  return one === other || (one !== null && other !== null && refKey(one) === refKey(other));
}

// ---------------------------------------------------------------- stage and read marks

export function homeStageWidget({ focused, workbenchGameId, pins }: HomeView): WidgetId | null {
  if (pins.length === 0) return null;
  const ofTool = focused?.kind === 'interact' ? toolStageWidget(focused.toolId) : undefined;
  return ofTool ?? widgetForGame(workbenchGameId);
}

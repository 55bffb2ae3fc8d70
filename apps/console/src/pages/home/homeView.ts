import { isPkDuelGame, isRetiredGame } from '@kelvo/protocol';
import { findSlot, type PresetSlot, type PresetsFile } from '../../cards/card';
import { gamePin, pinIndex, refKey } from '../../cards/cardFile';
import type { LiveCard } from '../../cards/liveCard';
import type { OnAirState } from '../../cards/onAir';
import { isAsOnAir } from '../../cards/seenCard';
import { toolStageWidget } from '../../catalogue/interactTools';
import { widgetForGame } from '../../catalogue/scoringGames';
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import type { PinnedRef } from '../../store/consoleState';
import type { RoundPhase } from '../../store/room/round';

/** What the home page is about, from the streamer's pins, the cards, and the room. */

/** Pinned in older versions; the tool is offered no more. */
export function isVisibleHomePin(pin: PinnedRef): boolean {
  return pin.kind !== 'interact' || pin.toolId !== 'showFx';
}

interface HomeSituation {
  file: PresetsFile;
  /** As the console store has it; it may be gone by now. */
  homeFocus: PinnedRef | null;
  /** The card that viewers see, as far as anybody can tell. */
  live: LiveCard | null;
  /** What viewers have seen of it. */
  record: OnAirState['record'];
  /** A press on its pin is refused, because something is missing in its set-up. */
  isLivePinRefused: boolean;
  /** The card on its way into the room. */
  airingSlotId: number | null;
  /** The card that the page showed before it was on air, until now. */
  viewedSlotId: number | null;
  /** False before the room server's first word: the rest is then what rooms begin with. */
  isRoomKnown: boolean;
  activeGame: string;
  pendingGame: string | null;
  /** The room may show one of the pinned cards, whichever. */
  showsPinnedCard: boolean;
  round: RoundPhase;
  /** While the round runs, nothing may change what is on air. */
  isLocked: boolean;
}

export interface HomeView extends Pick<HomeSituation, 'isRoomKnown' | 'live'> {
  pins: readonly PinnedRef[];
  focused: PinnedRef | null;
  /** What the page shows belongs to this pin; to none when another console has put its game on air. */
  shown: PinnedRef | null;
  /**
   * The live card: a press on it brings back its controls and sends nothing. Only one that is known by its game alone goes on
   * air with the press.
   */
  focusOnlySlotId: number | null;
  /** A card that viewers don't see is looked at. */
  viewed: PresetSlot | null;
  /** The game on air is out of sight, and perhaps no pin leads to it. */
  needsWayBack: boolean;
  /** The card on air holds another game by now than viewers see. */
  drifted: PresetSlot | null;
  /** The focused card is on its way to the viewers. */
  isAiring: boolean;
  /** The same, and the game that the room still shows is nobody's, or was pressed by mistake. */
  isToCome: boolean;
  /** The same card once its controls are in sight, unless it was on air before: the next round is already its own. */
  arriving: PresetSlot | null;
  workbenchGameId: string;
  showsLineup: boolean;
  hasEntranceFocus: boolean;
}

export function homeViewOf(situation: HomeSituation): HomeView {
  const { file, homeFocus, live, airingSlotId, activeGame, isRoomKnown } = situation;
  const pins = file.pinnedOrder.filter(isVisibleHomePin);
  const focused = homeFocus && pinIndex(pins, homeFocus) !== -1 ? homeFocus : null;
  const liveSlotId = live?.slotId ?? null;
  const card = (focused?.kind === 'game' && findSlot(file.presets, focused.slotId)) || null;
  const isLive = card !== null && card.id === liveSlotId;
  // What is on its way is as good as on air: no preview flashes up before its controls.
  const isAiring = card !== null && card.id === airingSlotId;
  // One that is there already stays: the controls of the game before would come between the two.
  const mayView = !isAiring || card.id === situation.viewedSlotId;
  const isViewed = isRoomKnown && card?.gameId && !isLive && mayView && !isRetiredGame(card.gameId);
  const isOtherGame =
    isLive && !isAiring && card.gameId && card.gameId !== activeGame && card.gameId !== situation.pendingGame;
  const workbenchGameId = (!isOtherGame && (mayView || isLive) && card?.gameId) || activeGame;
  const isOfOthers = isOtherGame && isAsOnAir(card, situation.record);
  const hasPins = pins.length > 0;
  const hasLivePin = liveSlotId !== null && pinIndex(pins, gamePin(liveSlotId)) !== -1;
  const isPinWayBack = hasLivePin && (situation.isLocked || !situation.isLivePinRefused);
  const isLiveHidden = Boolean(isViewed) || (focused?.kind === 'interact' && !isPinWayBack);
  const isLost = !isPinWayBack && (hasLivePin || situation.round !== 'idle');
  return {
    isRoomKnown,
    live,
    pins,
    focused,
    shown: isOfOthers ? null : (focused ?? (live && gamePin(live.slotId))),
    focusOnlySlotId: live && bringsBackOnly(live, situation) ? live.slotId : null,
    viewed: isViewed ? card : null,
    needsWayBack: isLiveHidden && (situation.isLocked || isLost),
    drifted: isOtherGame && !isOfOthers ? card : null,
    isAiring,
    isToCome: isAiring && (isLive || live === null) && card.gameId !== activeGame,
    arriving: isAiring && !isLive && card.gameId === workbenchGameId ? card : null,
    workbenchGameId,
    showsLineup: hasPins && focused?.kind !== 'interact' && !isViewed && isPkDuelGame(workbenchGameId),
    hasEntranceFocus: focused?.kind === 'interact' && focused.toolId === 'vipEntrance',
  };
}

function bringsBackOnly(
  { slotId, knownBy }: LiveCard,
  { file, activeGame, airingSlotId }: HomeSituation,
): boolean {
  // While another card is on its way, the press is to bring this one back.
  const isShown = findSlot(file.presets, slotId)?.gameId === activeGame && airingSlotId === null;
  return knownBy === 'memory' || (knownBy === 'press' && isShown);
}

// ---------------------------------------------------------------- focus

export interface FocusSituation extends HomeSituation {
  /** The page has chosen the focus, not the streamer. */
  homeFocusAuto: boolean;
}

/** The focus as it should be now. What the streamer has chosen stays as long as its pin. */
export function maintainedFocus(situation: FocusSituation): PinnedRef | null {
  const { focused, pins } = homeViewOf(situation);
  if ((focused && !situation.homeFocusAuto) || !situation.isRoomKnown) return focused;
  const { live, round, showsPinnedCard } = situation;
  const isOurs = live?.knownBy === 'press';
  if (isOurs && pinIndex(pins, gamePin(live.slotId)) !== -1) return gamePin(live.slotId);
  const isChosen = situation.homeFocus === null && !situation.homeFocusAuto;
  // Somebody else's round has no pin of its own, nor has that of a card that was unpinned: nothing takes its controls
  // away, nor those of the next one.
  const hasRound = round === 'running' || (round === 'ended' && (isChosen || !hasPinOfGame(situation, pins)));
  if (hasRound || (!isOurs && (live || showsPinnedCard))) return null;
  return pins[0] ?? null;
}

function hasPinOfGame({ file, activeGame }: HomeSituation, pins: readonly PinnedRef[]): boolean {
  return pins.some((pin) => pin.kind === 'game' && findSlot(file.presets, pin.slotId)?.gameId === activeGame);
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

import type { RoomState } from '@kelvo/protocol';
import { useEffect, useRef } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { findSlot, type PresetsFile } from '../../cards/card';
import { gamePin } from '../../cards/cardFile';
import { takeOverRoundOnce } from '../../cards/cardRound';
import { type LiveCard, liveCard, showsPinnedCard } from '../../cards/liveCard';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { isOfferedTool } from '../../catalogue/interactTools';
import { useLiveRoundLocked } from '../../commands/liveRound';
import { gamePanelFor, toolPanelFor } from '../../panels/registry';
import { loadAhead } from '../../panels/workbench/loadAhead';
import { useConsole } from '../../store/console';
import type { PinnedRef } from '../../store/consoleState';
import { catalogReadStore, gameEntryId, toolEntryId } from '../../store/room/catalogRead';
import { roundPhaseOf } from '../../store/room/round';
import {
  type HomeView,
  homeStageWidget,
  homeViewOf,
  isSamePin,
  isVisibleHomePin,
  maintainedFocus,
} from './homeView';
import { pinIssue } from './pins/pinIssues';

/** What the page is about now. Keeps the focus on a pin that is there. */
export function useHomeView(): HomeView {
  const file = usePresets((cards) => cards.file);
  const loaded = usePresets((cards) => cards.loaded);
  const onAir = useOnAir();
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  const activeGame = useConsole(({ state }) => state.activeGame);
  const pendingGame = useConsole((console) => console.pendingGame);
  const live = useConsole(useShallow((console) => liveCard(onAir, file, console)));
  const isLivePinRefused = useConsole(() => live !== null && !canPressPinOf(live));
  const hasPinnedCard = useConsole(({ state }) => showsPinnedCard(file, state));
  const round = useConsole(({ state }) => (hasGuestWaiting(state) ? 'ended' : roundPhaseOf(state)));
  const isLocked = useLiveRoundLocked();
  const homeFocus = useConsole((console) => console.homeFocus);
  const homeFocusAuto = useConsole((console) => console.homeFocusAuto);
  const requestedTool = useConsole(({ homeFocusToolId }) => homeFocusToolId);
  const viewedSlotId = useRef<number | null>(null);

  const situation = {
    file,
    homeFocus,
    homeFocusAuto,
    live,
    record: onAir.record,
    isLivePinRefused,
    airingSlotId: onAir.underWay,
    viewedSlotId: viewedSlotId.current,
    isRoomKnown,
    activeGame,
    pendingGame,
    showsPinnedCard: hasPinnedCard,
    round,
    isLocked,
  };
  const view = homeViewOf(situation);
  viewedSlotId.current = view.viewed?.id ?? null;
  const focus = maintainedFocus(situation);
  const mustMove = loaded && requestedTool === null && !isSamePin(homeFocus, focus);
  // Whatever has changed: it costs nothing while the focus is right.
  useEffect(() => {
    const { setHomeFocus, setHomeFocusToolId } = useConsole.getState();
    if (requestedTool !== null) {
      const pin = { kind: 'interact', toolId: requestedTool } as const;
      if (isVisibleHomePin(pin)) setHomeFocus(pin);
      setHomeFocusToolId(null);
    } else if (mustMove) setHomeFocus(focus, { auto: true });
  });
  return view;
}

/** A card that has gone on air here gives back its controls in any case. */
const canPressPinOf = ({ slotId, knownBy }: LiveCard) =>
  knownBy !== 'game' || pinIssue(gamePin(slotId)) === undefined;

/** Between two performances of the free stage: the next one begins where the last one ended. */
const hasGuestWaiting = ({ activeGame, solo }: RoomState) =>
  activeGame === 'solo_spotlight' && solo?.phase === 'idle' && Boolean(solo.current);

/** The card on air that nobody has put there in this run brings its next round along. */
export function useRememberedRound({ live }: HomeView) {
  const slotId = live && live.knownBy !== 'press' ? live.slotId : null;
  const card = usePresets(({ file }) => findSlot(file.presets, slotId));
  useEffect(() => {
    if (card) takeOverRoundOnce(useConsole.getState(), card);
  }, [card]);
}

/** The stage beside the page shows what the page is about. */
export function useHomeStage(view: HomeView) {
  const widget = homeStageWidget(view);
  useEffect(() => useConsole.getState().setStageWidget(widget, null, { rehearse: false }), [widget]);
}

/** What the streamer has before the eyes is new no more. */
export function useReadMark({ pins, focused, workbenchGameId }: HomeView, isLoading: boolean) {
  const entryId = openedEntry();
  useEffect(() => {
    if (entryId) catalogReadStore.markRead(entryId);
  }, [entryId]);

  function openedEntry(): string | undefined {
    if (pins.length === 0) return undefined;
    if (focused?.kind === 'interact' && isOfferedTool(focused.toolId)) return toolEntryId(focused.toolId);
    return isLoading ? undefined : gameEntryId(workbenchGameId);
  }
}

/** A press on a pin then shows its controls at once. */
export function usePanelsOfPins() {
  const file = usePresets((cards) => cards.file);
  useEffect(() => loadAhead(file.pinnedOrder.map((pin) => panelOf(pin, file))), [file]);
}

function panelOf(pin: PinnedRef, { presets }: PresetsFile) {
  if (pin.kind === 'interact') return toolPanelFor(pin.toolId);
  return gamePanelFor(findSlot(presets, pin.slotId)?.gameId ?? '');
}

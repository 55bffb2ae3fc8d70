import { isRetiredGame } from '@kelvo/protocol';
import { useEffect, useRef, useState } from 'react';
import { cardAiring } from '../../../cards/airing/airing';
import { usePresets } from '../../../cards/presets';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../../commands/liveRound';
import { configIssueCopy } from '../../../commands/texts';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import type { PinnedRef } from '../../../store/consoleState';
import { toastNotConnected } from '../../../store/sending/sending';
import { dismissToast, toast } from '../../../store/toasts';
import type { HomeView } from '../homeView';
import { isShowEmptied, pinIssue } from './pinIssues';

const PREVIEW_TOAST_MS = 6000;

export interface PinActivation {
  /** The pin that was last refused because something is still missing in its set-up. */
  blocked: PinnedRef | null;
  /** A press on a pin. With `apply` a card goes on air even where a press would only show its controls. */
  activate: (pin: PinnedRef, options?: { apply?: boolean }) => Promise<void>;
}

export function usePinActivation({ live, focusOnlySlotId }: HomeView): PinActivation {
  const [blocked, setBlocked] = useState<PinnedRef | null>(null);
  const previewToast = useRef<number>(undefined);
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
      cardAiring.offer(null);
    };
  }, []);

  function focus(pin: PinnedRef) {
    setBlocked(null);
    useConsole.getState().setHomeFocus(pin);
  }

  /** Only its controls come back: sent again, the card would undo what the show has come to. */
  function turnBackTo(pin: PinnedRef, slotId: number) {
    focus(pin);
    if (live?.knownBy === 'memory') cardAiring.offer(slotId);
  }

  async function activate(pin: PinnedRef, { apply = false } = {}) {
    const console = useConsole.getState();
    const isLocked = isLiveRoundLocked(selectLiveRoundLock(console));
    cardAiring.offer(null);
    // It was about the press before.
    if (previewToast.current !== undefined) dismissToast(previewToast.current);
    if (pin.kind === 'interact') return focus(pin);
    const { slotId } = pin;
    if (!apply && slotId === focusOnlySlotId && !isShowEmptied(slotId)) return turnBackTo(pin, slotId);
    if (!isLocked && pinIssue(pin)) {
      setBlocked(pin);
      toast(configIssueCopy().notReadyHome, { tone: 'error' });
      return;
    }
    focus(pin);
    const card = usePresets.getState().expectedCard(slotId);
    if (!card?.cmds || isRetiredGame(card.gameId)) return;
    if (console.status !== 'open') return void toastNotConnected();
    if (isLocked) {
      if (slotId === live?.slotId) return;
      previewToast.current = toast(STR.home.roundPreviewToast, { durationMs: PREVIEW_TOAST_MS });
      return;
    }
    const hasCome = await cardAiring.putOnAir(slotId);
    // The streamer may be at work on another card by now.
    if (hasCome && isShown.current) usePresets.getState().setSelectedSlotId(slotId);
  }

  return { blocked, activate };
}

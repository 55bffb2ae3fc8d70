import { browserPage } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import { usePresets } from '../../cards/presets';
import { sendCmdChecked } from '../../commands/checkedSend';
import { configIssueText, scoringConfigIssue } from '../../commands/issues/configIssues';
import { createPkHotkeyHandler } from '../../commands/pkHotkeys';
import { STR } from '../../locales/first';
import { desktop } from '../../services/desktop';
import { GRANT_REFRESH_INTERVAL_MS } from '../../store/connection/connecting';
import { useConsole } from '../../store/console';
import { leavePage, takeLeftPage } from '../../store/machine/pageReload';
import { markRoundStartedThisSession } from '../../store/room/round';
import { toast, toastOnce } from '../../store/toasts';

/** What runs once for as long as the console is open. */

export function useStoredRecords() {
  useEffect(() => void usePresets.getState().init(), []);
}

const leftPage = takeLeftPage();
if (leftPage) {
  const { homeFocus, homeFocusAuto } = leftPage;
  useConsole.setState({ homeFocus, homeFocusAuto });
}

/** Takes up what the page before this one has left, and leaves the same to the next. */
export function usePageReload() {
  useEffect(() => {
    if (leftPage?.notice) toastOnce(leftPage.notice, { tone: 'success' });
    const leave = () => leavePage(useConsole.getState());
    addEventListener('pagehide', leave);
    return () => removeEventListener('pagehide', leave);
  }, []);
}

const REST_AT_LATEST_MS = 3000;

/** True as soon as the first page leaves time for what it does without. */
export function useHasRested(): boolean {
  const [hasRested, setHasRested] = useState(!('requestIdleCallback' in globalThis));
  useEffect(() => {
    if (hasRested) return;
    const asked = requestIdleCallback(() => setHasRested(true), { timeout: REST_AT_LATEST_MS });
    return () => cancelIdleCallback(asked);
  }, [hasRested]);
  return hasRested;
}

/** Connects at once, and renews the credentials long before they expire. */
export function useRoomServer() {
  useEffect(() => {
    const { connectAuto, closeConnection } = useConsole.getState();
    // The store tells the streamer of trouble and tries again by itself.
    const note = (error: unknown) => console.warn('The console could not connect', error);
    connectAuto().catch(note);
    const stopRenewal = browserPage.environment.every(GRANT_REFRESH_INTERVAL_MS, () => {
      connectAuto({ hot: true }).catch(note);
    });
    return () => {
      stopRenewal();
      closeConnection();
    };
  }, []);
}

export function usePkHotkeys() {
  useEffect(() => desktop?.onHotkey(answerPkHotkey), []);
}

export const answerPkHotkey = createPkHotkeyHandler({
  getState: () => useConsole.getState().state,
  getRoundDurationSec: () => useConsole.getState().roundDurationSec,
  startBlockedMessage() {
    const { state } = useConsole.getState();
    const issue = scoringConfigIssue(state.activeGame, state);
    return issue && configIssueText(issue);
  },
  sendLive: sendCmdChecked,
  markRoundStarted: markRoundStartedThisSession,
  notify: toast,
  messages: () => ({
    notPkGame: STR.feedback.hotkeyNotPkGame,
    pkInProgress: STR.feedback.hotkeyPkInProgress,
  }),
});

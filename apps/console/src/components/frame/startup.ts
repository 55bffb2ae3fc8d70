import { browserPage } from '@kelvo/ws-client';
import { useEffect } from 'react';
import { usePresets } from '../../cards/presets';
import { TOOLS } from '../../catalogue/interactTools';
import { listedScoringGames } from '../../catalogue/scoringGames';
import { sendCmdChecked } from '../../commands/checkedSend';
import { configIssueText, scoringConfigIssue } from '../../commands/issues/configIssues';
import { createPkHotkeyHandler } from '../../commands/pkHotkeys';
import { STR } from '../../locales';
import { desktop } from '../../services/desktop';
import { GRANT_REFRESH_INTERVAL_MS } from '../../store/connection/connecting';
import { useConsole } from '../../store/console';
import { catalogReadStore } from '../../store/room/catalogRead';
import { markRoundStartedThisSession } from '../../store/room/round';
import { toast } from '../../store/toasts';
import { availableCatalog } from './newItems';

/** What runs once for as long as the console is open. */

export function useStoredRecords() {
  useEffect(() => {
    void catalogReadStore.init(availableCatalog(listedScoringGames(), TOOLS));
    void usePresets.getState().init();
  }, []);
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

/*
 * Shows a banner when the room server requires or recommends a newer console, and starts the
 * update from it. The kind of banner is worked out on every render from the server's notice, the
 * known source, the updater's own banner and the local dismissal. On the desktop a button runs the
 * update; the download link appears in a browser, or once an update turns out to be unavailable.
 */
import { useState } from 'react';
import { isAnyRoundRunning } from '../../commands/liveRound';
import { STR } from '../../locales/first';
import { desktop } from '../../services/desktop';
import { clientUpdateBannerKind, startConsoleUpdate } from '../../store/connection/clientUpdate';
import { useConsole } from '../../store/console';
import { shouldShowBanner, useUpdate } from '../../store/machine/update';
import { Banner, Button } from '../kit';
import { DownloadPageLink } from './DownloadPageLink';
import { useKnownSource } from './knownSource';
import styles from './updates.module.css';

/** What the room server thinks of this console's version. */
export function ClientUpdateBanner() {
  const notice = useConsole(({ clientUpdate }) => clientUpdate);
  const source = useKnownSource();
  // Without the desktop host there is no updater banner to take into account, whatever the store
  // says.
  const updaterBannerVisible = useUpdate(({ ui }) => desktop !== undefined && shouldShowBanner(ui, source));
  // Kept only in this component, so mounting it anew forgets it. The button that sets it is
  // missing from a required notice.
  const [dismissed, setDismissed] = useState(false);
  const { isPending, isUnavailable, start } = useConsoleUpdate();

  const kind = clientUpdateBannerKind(notice, { source, updaterBannerVisible, dismissed });
  if (!kind) return null;
  const { serverRequiredNotice, serverRecommendedNotice, updateConsoleCta, later } = STR.update;
  const isRequired = kind === 'required';
  return (
    <Banner tone={isRequired ? 'danger' : 'info'} role={isRequired ? 'alert' : 'status'}>
      <div className={styles.row}>
        {isRequired ? <strong>{serverRequiredNotice}</strong> : <span>{serverRecommendedNotice}</span>}
        {desktop && (
          <Button tone="primary" pending={isPending} onClick={() => void start()}>
            {updateConsoleCta}
          </Button>
        )}
        {!isRequired && (
          <Button tone="ghost" onClick={() => setDismissed(true)}>
            {later}
          </Button>
        )}
        {(!desktop || isUnavailable) && <DownloadPageLink />}
      </div>
    </Banner>
  );
}

function useConsoleUpdate() {
  const [isPending, setPending] = useState(false);
  const [isUnavailable, setUnavailable] = useState(false);

  async function start() {
    // Keeps a second click from starting another update while one is pending.
    if (!desktop || isPending) return;
    setPending(true);
    setUnavailable(false);
    const { check } = desktop.update;
    // Read at the moment of the click, so the update acts on the updater's current state and not
    // on that of the last render.
    const { ui, currentVersion, download, install, openDialog } = useUpdate.getState();
    // During a round the dialog says why the restart has to wait.
    const installNow = isAnyRoundRunning(useConsole.getState()) ? openDialog : install;
    // openDialog may stand here twice: during a round it also takes the place of install, so the
    // app does not restart in the middle of it.
    const actions = { download, install: installNow, openDialog, check };
    const answer = await startConsoleUpdate(ui, actions, currentVersion);
    // Any other answer leaves the download link hidden on the desktop.
    setUnavailable(answer === 'unavailable');
    setPending(false);
  }

  return { isPending, isUnavailable, start };
}

/*
 * Explains a missing connection, in full for the settings panel and in short for the top of the
 * page. Both forms show for the statuses 'reconnecting' and 'closed', and both use one timer hook
 * to learn whether the break has lasted past a limit. The full notice adds the diagnosis button
 * after the long limit, and the list of causes with a retry button once the connection is closed.
 * What went wrong is read from the console store, while the diagnosis and the typed room are
 * handed in.
 */
import { CLOSE_UNAUTHORIZED } from '@kelvo/protocol';
import { browserPage } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import { Banner, Button } from '../../../components/kit';
import { usePendingFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { troubleOf } from '../../../store/context';
import styles from './connection.module.css';
import type { Diagnosis } from './diagnosis';

/**
 * From this length on, the full notice offers a diagnosis; shorter breaks get the banner without
 * that button.
 */
const LONG_DISCONNECT_MS = 60_000;
/** A line that comes back within this time moves nothing on the page. */
const HICCUP_MS = 3000;

interface DisconnectionNoticeProps {
  diagnosis: Diagnosis;
  /** The room to connect to by hand. */
  room: string;
}

/** Why there is no connection, and what to do about it. */
export function DisconnectionNotice({ diagnosis, room }: DisconnectionNoticeProps) {
  const status = useConsole((console) => console.status);
  // An unauthorized close counts as a refusal once the status is 'closed'; while the console is
  // still reconnecting, the general trouble text is shown instead.
  const isRefused = useConsole(
    ({ wsDiagnostics }) => status === 'closed' && wsDiagnostics?.lastClose?.code === CLOSE_UNAUTHORIZED,
  );
  const isLong = useDisconnectedFor(LONG_DISCONNECT_MS);
  const { disconnectedBanner, diag } = STR.connection;
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (status !== 'reconnecting' && status !== 'closed') return null;
  return (
    <Banner tone="warning">
      <div className={styles.notice}>
        <p>{disconnectedBanner}</p>
        {!isRefused && <Trouble />}
        {isLong && (
          <div>
            <Button disabled={diagnosis.isRunning} onClick={() => void diagnosis.run()}>
              {diagnosis.isRunning ? diag.running : diag.diagnoseNow}
            </Button>
          </div>
        )}
        {status === 'closed' && <ThingsToCheck room={room} isRefused={isRefused} />}
      </div>
    </Banner>
  );
}

function ThingsToCheck({ room, isRefused }: { room: string; isRefused: boolean }) {
  const isAutomatic = useConsole(({ authMode }) => authMode === 'auto');
  const [isRetrying, flash] = usePendingFlash();
  const texts = STR.connection;

  function retry() {
    flash();
    // Read at the moment of the click, so the component needs no subscription to these actions.
    const { connectAuto, connectManual } = useConsole.getState();
    void (isAutomatic ? connectAuto() : connectManual(room));
  }

  return (
    <>
      {!isAutomatic && <LastClose />}
      <LikelyCauses />
      {isRefused && <p className={styles.failure}>{texts.unauthorizedHint}</p>}
      <div>
        <Button pending={isRetrying} onClick={retry}>
          {texts.retryButton}
        </Button>
      </div>
    </>
  );
}

function Trouble() {
  const trouble = useConsole(troubleOf);
  return trouble && <p className={styles.plain}>{trouble}</p>;
}

/**
 * Server and address are named as causes for a manual connection; in automatic mode the streamer
 * chose neither, which leaves the firewall.
 */
function LikelyCauses() {
  const isAutomatic = useConsole(({ authMode }) => authMode === 'auto');
  const { troubleshootTitle, troubleshootBackend, troubleshootUrl, troubleshootFirewall } = STR.connection;
  return (
    <div className={styles.plain}>
      <strong>{troubleshootTitle}</strong>
      <ul className={styles.causes}>
        {!isAutomatic && <li>{troubleshootBackend}</li>}
        {!isAutomatic && <li>{troubleshootUrl}</li>}
        <li>{troubleshootFirewall}</li>
      </ul>
    </div>
  );
}

/** The same in short, for the top of the page: from here one press leads to the diagnosis. */
export function ConnectionTrouble({ onDiagnose }: { onDiagnose: () => void }) {
  const status = useConsole((console) => console.status);
  const isLasting = useDisconnectedFor(HICCUP_MS);
  const { statusLabel, labelSep, status: names, diag } = STR.connection;
  // The timer alone is not enough: `isLasting` says how long the line has not been open, and the
  // status decides whether that is worth a banner.
  if (!isLasting || (status !== 'reconnecting' && status !== 'closed')) return null;
  return (
    <Banner tone="warning" role="status" action={<Button onClick={onDiagnose}>{diag.diagnoseNow}</Button>}>
      {statusLabel + labelSep + names[status]}
      <Trouble />
      <LikelyCauses />
    </Banner>
  );
}

/**
 * An empty reason adds nothing after the code. Code 1008 with the reason 'expired' ends in
 * "code=1008 (expired)".
 */
export function LastClose() {
  const lastClose = useConsole(({ wsDiagnostics }) => wsDiagnostics?.lastClose);
  if (!lastClose) return null;
  const { lastCloseLabel, labelSep } = STR.connection;
  const reason = lastClose.reason && ` (${lastClose.reason})`;
  return <p className={styles.plain}>{`${lastCloseLabel}${labelSep}code=${lastClose.code}${reason}`}</p>;
}

/**
 * True once the connection has not been open for `limitMs`. The time already spent counts, so a
 * component mounted late does not start from zero.
 */
function useDisconnectedFor(limitMs: number): boolean {
  const isOpen = useConsole(({ status }) => status === 'open');
  const since = useConsole(({ disconnectedSince }) => disconnectedSince);
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (isOpen) return;
    const now = browserPage.environment.uptime();
    // `since` must be on the same clock as `uptime()`. With since 10,000, a limit of 60,000 and
    // now 45,000, 25,000 ms are left. Without a start time the full limit runs from now; a limit
    // already passed gives a negative number, which is raised to 0 below.
    const left = (since ?? now) + limitMs - now;
    const timer = setTimeout(() => setLong(true), Math.max(0, left));
    // Runs when the line opens again too, so the next break starts from false and not from the old
    // answer.
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isOpen, since, limitMs]);
  return isLong;
}

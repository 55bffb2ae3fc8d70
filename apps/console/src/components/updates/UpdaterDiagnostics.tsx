/*
 * Shows a short report on the updater: versions, platform, last check and last error. A hook asks
 * the desktop bridge for the record and asks again whenever a change is announced; the component
 * only formats what it gets. Until the first answer arrives, and where there is no bridge, nothing
 * is drawn.
 */
import { Generation } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import type { UpdateDiagnostics } from '../../../common/records';
import { STR } from '../../locales';
import { desktop } from '../../services/desktop';
import { fmtUpdaterTime } from '../../services/localTime';
import styles from './updates.module.css';

/** What the self-updater has done lately; nothing in a build that has none. */
export function UpdaterDiagnostics() {
  const diagnostics = useUpdaterDiagnostics();
  if (!diagnostics) return null;
  const { currentVersion, platform, arch, notAppliedTarget } = diagnostics;
  const { labelSep, updater } = STR.connection;
  // The newest entry decides alone. If an error is followed by an install that was not applied,
  // the error line below is left out, although the older error is still among the entries.
  const lastError = latestUpdaterError(diagnostics);
  return (
    <section className={styles.diagnostics}>
      <h3 className={styles.heading}>{updater.title}</h3>
      {notAppliedTarget && (
        <p role="alert" className={styles.failure}>
          {updater.notApplied(notAppliedTarget, currentVersion)}
        </p>
      )}
      <p>
        {updater.currentVersion + labelSep + currentVersion}
        {'\u3000'}
        {`${updater.platform}${labelSep}${platform} / ${arch}`}
      </p>
      <p>{updater.lastCheck + labelSep + lastCheckText(diagnostics)}</p>
      {lastError?.kind === 'error' && (
        <p className={styles.message}>
          {updater.lastError + labelSep}
          {`${fmtUpdaterTime(lastError.at)} [${lastError.stage ?? '?'}] ${lastError.message ?? ''}`}
        </p>
      )}
    </section>
  );
}

/** Current for as long as it is shown. */
function useUpdaterDiagnostics(): UpdateDiagnostics | null {
  const [diagnostics, setDiagnostics] = useState<UpdateDiagnostics | null>(null);
  useEffect(() => {
    if (!desktop) return;
    const { update } = desktop;
    const generation = new Generation();
    function refresh() {
      // Each request makes the earlier ones outdated. If two changes come close together and the
      // first answer arrives last, it is dropped and does not overwrite the newer record.
      generation.advance();
      const isCurrent = generation.ticket();
      update.diagnostics().then(
        (record) => {
          if (isCurrent()) setDiagnostics(record);
        },
        (error) => console.warn('The updater told nothing of itself', error),
      );
    }
    // The first reading does not wait for a change to be announced.
    refresh();
    const unsubscribe = update.onDiagnosticsChanged(refresh);
    return () => {
      unsubscribe();
      // An answer still on its way when the component goes is outdated by this, so no state is set
      // afterwards.
      generation.advance();
    };
  }, []);
  return diagnostics;
}

function lastCheckText({ lastCheck }: UpdateDiagnostics): string {
  const { never, resultNone, resultAvailable, resultError } = STR.connection.updater;
  if (!lastCheck) return never;
  // All three texts are built before one is picked by the result, so the version needs its
  // fallback even when the check found nothing.
  const results = {
    none: resultNone,
    available: resultAvailable(lastCheck.version ?? '?'),
    error: resultError,
  };
  return `${fmtUpdaterTime(lastCheck.at)} ${results[lastCheck.result]}`;
}

/** The newest thing that went wrong, be it a failure or an install that did not happen. */
function latestUpdaterError({ entries }: Pick<UpdateDiagnostics, 'entries'>) {
  // Searches from the end, which relies on the entries being kept oldest first.
  return entries.findLast(({ kind }) => kind === 'error' || kind === 'install-not-applied') ?? null;
}

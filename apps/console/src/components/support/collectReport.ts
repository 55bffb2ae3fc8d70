/*
 * Takes a snapshot of the console's store, adds what the desktop host knows, has the connection
 * examined, and returns the formatted report followed by the collector's lines.
 */
import { ownValue } from '@kelvo/protocol';
import { getLanguage, STR } from '../../locales';
import { desktop } from '../../services/desktop';
import { useConsole } from '../../store/console';
import type { ConsoleState } from '../../store/consoleState';
import { getEvents } from '../../store/room/eventLog';
import { formatReport, formatUpdaterLines, runDoctor } from './diagnosticReport';

/** The diagnostic report of this console as it is now. Never fails. */
export async function collectDiagnosticReport(): Promise<string> {
  const console = useConsole.getState();
  const { status, wsDiagnostics, wsUrl, state } = console;
  // Undefined in a browser and null after a failed call; either way the report goes without its
  // updater section.
  const updater = await desktop?.update.diagnostics().catch(() => null);
  const report = await runDoctor({
    status,
    wsDiagnostics,
    wsUrl,
    connection: state.connection,
    events: getEvents(),
    now: Date.now(),
    lang: getLanguage(),
    getVersion: desktop?.appVersion,
    platform: desktop?.platform,
    updaterLines: updater ? formatUpdaterLines(updater) : undefined,
  });
  return [formatReport(report), ...collectorLines(console)].join('\n');
}

/** Only what is out of the ordinary: the room server usually collects by itself, without gaps. */
export function collectorLines({
  collectorStatus,
  collectorGaps,
  collectorRoute: { failureStage },
}: Pick<ConsoleState, 'collectorStatus' | 'collectorGaps' | 'collectorRoute'>): string[] {
  const summary = `Collector: ${collectorStatus}; observed gaps: ${collectorGaps}`;
  // A known failure stage is shown even for a cloud collector with no gaps. Only the table's own
  // keys count, so a name such as "constructor", which objects inherit, falls through to the check
  // below.
  if (ownValue(STR.ingestRoute.stages, failureStage))
    return [summary, `Collector failure stage: ${failureStage}`];
  return collectorStatus !== 'cloud' || collectorGaps > 0 ? [summary] : [];
}

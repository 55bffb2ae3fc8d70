/*
 * Turns a snapshot of the connection into a structured report and then into text. runDoctor
 * gathers the facts, waiting for the version and then for the backend check, and formatReport lays
 * them out without asking anything further. Addresses are redacted while the facts are gathered,
 * so the formatter handles the socket address only in its redacted form. The updater's lines are
 * made separately by formatUpdaterLines and passed in ready for printing.
 */
import type { RoomConnection } from '@kelvo/protocol';
import type { WsDiagnostics, WsStatus } from '@kelvo/ws-client';
import type { UpdateDiagEntry, UpdateDiagnostics } from '../../../common/records';
import { redactSupportText } from '../../../common/redaction';
import { fmtDateTime, fmtTime, fmtUpdaterTime } from '../../services/localTime';
import type { ConnectionEvent } from '../../store/room/eventLog';
import { checkBackend, type DoctorCheck } from './backendHealth';

/**
 * The diagnostic report: what support needs to know of the connection, as a text of a fixed form. Its labels are the
 * same in every language, so that support can read each report.
 */

const WS_LABEL: Readonly<Record<WsStatus, string>> = {
  connecting: '連線中',
  open: '已連線',
  reconnecting: '重連中',
  closed: '未連線',
};

/**
 * Partial, because the source may hold other values; those are printed as they are, for example
 * "error".
 */
const SOURCE_LABEL: Readonly<Partial<Record<string, string>>> = {
  connected: '已連上直播間',
  connecting: '連線中',
  reconnecting: '重連中',
  disconnected: '未連直播間',
};

export interface DoctorInput {
  status: WsStatus;
  wsDiagnostics: WsDiagnostics | null;
  wsUrl: string;
  connection: Pick<RoomConnection, 'source' | 'roomId'>;
  /** Oldest first. */
  events: readonly ConnectionEvent[];
  /**
   * Milliseconds since the epoch, passed in so that the report's time does not depend on when the
   * checks end.
   */
  now: number;
  lang: string;
  getVersion?: (() => Promise<string | null>) | undefined;
  platform?: string | undefined;
  updaterLines?: readonly string[] | undefined;
  fetchFn?: typeof fetch;
}

export interface DiagnosticReport {
  meta: { time: string; version: string; platform: string; lang: string };
  ws: DoctorCheck;
  lastClose: string | null;
  backend: DoctorCheck;
  source: DoctorCheck;
  events: readonly ConnectionEvent[];
  updater?: readonly string[];
}

/** Examines the connection. Never fails: what can't be found out is a line of the report, too. */
export async function runDoctor(input: DoctorInput): Promise<DiagnosticReport> {
  const { status, connection, events, now, lang, platform = 'web', updaterLines = [] } = input;
  // A missing getter, a failed call, null and an empty string all end as "web".
  const version = (await input.getVersion?.().catch(() => null)) || 'web';
  const address = shownAddress(input.wsUrl);
  // The real address is used for the request, the redacted one only for the text about an address
  // that can't be parsed.
  const backend = await checkBackend(input.wsUrl, input.fetchFn, address);
  // The count is shown only while reconnecting, and as 0 when there are no diagnostics.
  const attempt = status === 'reconnecting' ? ` attempt=${input.wsDiagnostics?.attempt ?? 0}` : '';
  const { source, roomId } = connection;
  return {
    meta: { time: fmtDateTime(now), version, platform, lang },
    ws: { ok: status === 'open', text: `${WS_LABEL[status]}  ws=${address}${attempt}` },
    lastClose: lastCloseText(input.wsDiagnostics),
    backend,
    source: {
      ok: source === 'connected',
      text: `${SOURCE_LABEL[source] ?? source}  source=${source} room_id=${roomId ?? '—'}`,
    },
    events,
    ...(updaterLines.length > 0 && { updater: updaterLines }),
  };
}

/** Without what would let a reader of the report into the server. */
function shownAddress(wsUrl: string): string {
  return redactSupportText(wsUrl.replace(/\/\/[^/?#]*@/, '//[REDACTED]@'));
}

function lastCloseText(diagnostics: WsDiagnostics | null): string | null {
  if (!diagnostics?.lastClose) return null;
  const { code, reason, at } = diagnostics.lastClose;
  // A close without a reason carries an empty string, hence the dash by || and not by ??.
  return `code=${code} reason=${reason || '—'} at=${fmtTime(at)}`;
}

export function formatReport({
  meta,
  ws,
  lastClose,
  backend,
  source,
  events,
  updater,
}: DiagnosticReport): string {
  const checked = (label: string, { ok, text }: DoctorCheck) => `【${label}】${ok ? '✅' : '❌'} ${text}`;
  // The line for the last close and the updater section vanish when there is nothing to tell,
  // while the events always keep their heading, with a placeholder below it if the list is empty.
  return [
    '=== Kelvo 診斷報告 ===',
    `time=${meta.time}  version=${meta.version}  platform=${meta.platform}  lang=${meta.lang}`,
    checked('連線', ws),
    ...(lastClose === null ? [] : [`【上次斷線】${lastClose}`]),
    checked('後端', backend),
    checked('直播間', source),
    ...(updater ? ['【自動更新】', ...updater] : []),
    '【最近事件】',
    ...(events.length > 0
      ? events.map(({ at, kind, detail }) => `${fmtTime(at)} ${kind} ${detail}`)
      : ['(無)']),
  ].join('\n');
}

/**
 * Counted from the end of the list, so the latest entries are kept if the list runs oldest first.
 */
const SHOWN_ENTRIES = 12;

export function formatUpdaterLines(diagnostics: UpdateDiagnostics): string[] {
  const { currentVersion, platform, arch, pendingInstall, lastCheck, notAppliedTarget, entries } =
    diagnostics;
  const check = lastCheck
    ? `${fmtUpdaterTime(lastCheck.at)} result=${lastCheck.result}${lastCheck.version ? ` v=${lastCheck.version}` : ''}`
    : '—';
  return [
    `version=${currentVersion}  platform=${platform}  arch=${arch}  pending=${pendingInstall ?? '—'}`,
    `上次檢查 ${check}`,
    ...(notAppliedTarget
      ? [`❌ 已下載 ${notAppliedTarget} 但重開後仍是 ${currentVersion}(install-not-applied)`]
      : []),
    ...entries.slice(-SHOWN_ENTRIES).map((entry) => `${fmtUpdaterTime(entry.at)} ${describeEntry(entry)}`),
  ];
}

function describeEntry({ kind, version, stage, message }: UpdateDiagEntry): string {
  // Missing and empty parts drop out before joining, so no double spaces or bare "v=" appear.
  return [kind, version && `v=${version}`, stage && `stage=${stage}`, message && `err=${message}`]
    .filter(Boolean)
    .join(' ');
}

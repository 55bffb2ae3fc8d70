/*
 * Keeps the updater's diary as a plain value: reading it from stored data, adding to it, and
 * settling a pending installation at a start. The functions do no input or output and don't change
 * the record they are given, so a caller has to keep and store the one it gets back. Reading and
 * appending hold to the same limit of entries.
 */
import { isFiniteNumber, isOneOf, isRecord } from '@kelvo/protocol';
import {
  UPDATE_CHECK_RESULTS,
  UPDATE_DIAG_KINDS,
  UPDATE_STAGES,
  type UpdateCheckRecord,
  type UpdateDiagEntry,
} from '../../common/records';
import { isVersionBelow } from '../../common/versions';
import { sanitizeUpdateMessage } from './updateMessages';

/** What the updater did and what went wrong, over several runs. */
export interface UpdateDiagRecord {
  /** Oldest first. */
  entries: UpdateDiagEntry[];
  /** The version that was handed over for installation and was not yet seen running. */
  pendingInstall: string | null;
  lastCheck: UpdateCheckRecord | null;
}

const MAX_ENTRIES = 30;
/** A repetition within this time is not noted again. */
const COALESCE_MS = 5000;

export function emptyUpdateDiagRecord(): UpdateDiagRecord {
  return { entries: [], pendingInstall: null, lastCheck: null };
}

/**
 * Checks only the characters and a length of 1 to 32, not the form: "abc" passes, "1 0" and an
 * empty string don't.
 */
export function isVersionString(value: unknown): value is string {
  return typeof value === 'string' && /^[A-Za-z0-9.+-]{1,32}$/.test(value);
}

/** Reads the stored record; damaged parts are left out one by one. */
export function parseUpdateDiagRecord(raw: unknown): UpdateDiagRecord {
  if (!isRecord(raw)) return emptyUpdateDiagRecord();
  const entries = Array.isArray(raw.entries) ? raw.entries : [];
  // The cut comes after the damaged entries have fallen out, so they take no place from sound
  // ones.
  return {
    entries: entries.flatMap(parseEntry).slice(-MAX_ENTRIES),
    pendingInstall: isVersionString(raw.pendingInstall) ? raw.pendingInstall : null,
    lastCheck: parseCheck(raw.lastCheck),
  };
}

function parseEntry(raw: unknown): UpdateDiagEntry[] {
  if (!isRecord(raw)) return [];
  const { at, kind, version, stage, message } = raw;
  if (!isFiniteNumber(at) || !isOneOf(UPDATE_DIAG_KINDS, kind)) return [];
  // Spreading false adds nothing, so an unusable optional field is absent while its entry stays.
  return [
    {
      at,
      kind,
      ...(isVersionString(version) && { version }),
      ...(isOneOf(UPDATE_STAGES, stage) && { stage }),
      ...(typeof message === 'string' && { message: sanitizeUpdateMessage(message) }),
    },
  ];
}

function parseCheck(raw: unknown): UpdateCheckRecord | null {
  if (!isRecord(raw)) return null;
  const { at, result, version } = raw;
  if (typeof at !== 'number' || !isOneOf(UPDATE_CHECK_RESULTS, result)) return null;
  return { at, result, ...(isVersionString(version) && { version }) };
}

/**
 * A repetition gives back the very same record, and the time of the kept entry does not move: of
 * equal entries at 0, 3000 and 6000, the first and the last stay.
 */
export function appendUpdateDiagEntry(record: UpdateDiagRecord, entry: UpdateDiagEntry): UpdateDiagRecord {
  const last = record.entries.at(-1);
  if (last && isRepetition(last, entry)) return record;
  return { ...record, entries: [...record.entries, entry].slice(-MAX_ENTRIES) };
}

function isRepetition(last: UpdateDiagEntry, entry: UpdateDiagEntry): boolean {
  // After the clock was set back this is negative, and the entry is noted.
  const elapsed = entry.at - last.at;
  const isSame = (['kind', 'stage', 'message', 'version'] as const).every((key) => last[key] === entry[key]);
  return isSame && elapsed >= 0 && elapsed < COALESCE_MS;
}

/** Tells at a start whether the version that was to be installed is the one that runs. */
export function evaluatePendingInstall(
  record: UpdateDiagRecord,
  currentVersion: string,
  now: number,
): { record: UpdateDiagRecord; notAppliedTarget: string | null } {
  const { pendingInstall: version } = record;
  if (version === null) return { record, notAppliedTarget: null };
  // The pending version stays in the record here, so the next start judges it again.
  if (isVersionBelow(currentVersion, version)) {
    const kind = 'install-not-applied';
    const entry: UpdateDiagEntry = { at: now, kind, version, stage: kind };
    return { record: appendUpdateDiagEntry(record, entry), notAppliedTarget: version };
  }
  // The same or a higher version counts as applied. Clearing the pending version keeps later
  // starts from noting it once more.
  const noted = appendUpdateDiagEntry(record, { at: now, kind: 'install-applied', version });
  return { record: { ...noted, pendingInstall: null }, notAppliedTarget: null };
}

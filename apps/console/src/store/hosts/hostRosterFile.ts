import { cutText, type HostRosterEntry, isRecord } from '@kelvo/protocol';
import { parseJson } from '../../services/jsonText';
import { HOST_ROSTER_MAX, handleKey, parseHandleInput } from './hostRoster';

/** The host roster as text: the file that streamers export and import, and the copy kept on this machine. */

export const HOST_ROSTER_FILE_NAME = 'kelvo-host-roster.json';
const KIND = 'kelvo-host-roster';
const VERSION = 1;
const FIELD_MAX = 128;
/** Longer names could be written to a file, but not read back. */
export const HOST_NICKNAME_MAX = FIELD_MAX;

/** What the file keeps of a host. */
export interface SavedHost {
  handle: string;
  nickname: string | null;
  signatureGiftId: string | null;
}

type Host = Pick<HostRosterEntry, 'handle' | 'nickname' | 'signatureGiftId'>;

/** Also tells whether the roster has changed: everything else about a host is found again by the room server. */
export function exportHostRoster(entries: readonly Host[]): string {
  const file = { version: VERSION, kind: KIND, entries: withoutRepeats(entries).map(savedHostOf) };
  return JSON.stringify(file, null, 2);
}

/** A file to hand on. One host that can't be read back would spoil the whole file, so it stays out and is named. */
export function hostRosterFileOf<Entry extends Host>(
  entries: readonly Entry[],
): { text: string; leftOut: Entry[] } {
  const isReadable = (entry: Entry) => parseHost(savedHostOf(entry)) !== undefined;
  return {
    text: exportHostRoster(entries.filter(isReadable)),
    leftOut: entries.filter((entry) => !isReadable(entry)),
  };
}

/** The hosts of a file, in its order; none when any part of it is not as it must be. */
export function parseHostRoster(text: string): SavedHost[] | undefined {
  const entries = entriesIn(text);
  const hosts = entries && readableHosts(entries);
  return hosts?.length === entries?.length ? hosts : undefined;
}

/** The copy on this machine holds whatever the room had: one host that can't be read must not cost the others. */
export function parseHostRosterCopy(text: string): SavedHost[] | undefined {
  const entries = entriesIn(text);
  return entries && readableHosts(entries);
}

function entriesIn(text: string): unknown[] | undefined {
  const file = parseJson(text);
  if (!isRecord(file) || file.version !== VERSION || file.kind !== KIND) return undefined;
  return Array.isArray(file.entries) && file.entries.length <= HOST_ROSTER_MAX ? file.entries : undefined;
}

/** Each account once. */
function readableHosts(entries: readonly unknown[]): SavedHost[] {
  return withoutRepeats(entries.map(parseHost).filter((host) => host !== undefined));
}

function parseHost(raw: unknown): SavedHost | undefined {
  if (!isRecord(raw) || typeof raw.handle !== 'string') return undefined;
  const handle = parseHandleInput(raw.handle);
  const { nickname = null, signatureGiftId = null } = raw;
  return handle && isField(nickname) && isField(signatureGiftId)
    ? { handle, nickname, signatureGiftId }
    : undefined;
}

function isField(value: unknown): value is string | null {
  return value === null || (typeof value === 'string' && value.length <= FIELD_MAX);
}

function savedHostOf({ handle, nickname, signatureGiftId }: Host): SavedHost {
  return {
    handle,
    nickname: nickname == null ? null : cutText(nickname, FIELD_MAX),
    signatureGiftId: signatureGiftId ?? null,
  };
}

/** Old rosters may hold an account twice, in different letters; a file that does is refused. */
function withoutRepeats<Entry extends Host>(entries: readonly Entry[]): Entry[] {
  const first = new Map(entries.toReversed().map((entry) => [handleKey(entry.handle), entry]));
  return entries.filter((entry) => first.get(handleKey(entry.handle)) === entry).slice(0, HOST_ROSTER_MAX);
}

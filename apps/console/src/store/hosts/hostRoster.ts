import {
  accountKey,
  type HostProfile,
  type HostRosterEntry,
  isPkDuelGame,
  ownValue,
  type PkSideLetter,
  type RoomCommand,
  type RoomState,
} from '@kelvo/protocol';

/** The rules of the host roster, from which every scoring game draws its players. */

/** Most hosts of a roster. */
export const HOST_ROSTER_MAX = 100;

// ---------------------------------------------------------------- handles

const HANDLE = /^[a-z0-9_.]{1,64}$/;
/** A link to a TikTok profile, or to a page below it; short share links name no handle. */
const PROFILE_LINK = /^(?:https?:\/\/)?(?:[a-z0-9-]+\.)*tiktok\.com\/@([^/?#\s]+)(?:[/?#]\S*)?$/i;

/** The handle in a typed text or a pasted profile link, in its normal form; none when it is no handle. */
export function parseHandleInput(typed: string): string | undefined {
  const text = typed.trim();
  const handle = normalizeHandle(PROFILE_LINK.exec(text)?.[1] ?? text);
  return HANDLE.test(handle) ? handle : undefined;
}

/** The normal form without any check. */
export const normalizeHandle: (text: string) => string = accountKey;

export const handleKey = accountKey;

// ---------------------------------------------------------------- entries

export function rosterEntryName({
  nickname,
  resolvedNickname,
  handle,
}: Pick<HostRosterEntry, 'nickname' | 'resolvedNickname' | 'handle'>): string {
  return nickname?.trim() || resolvedNickname?.trim() || normalizeHandle(handle);
}

export function rosterEntryAvatar(entry: Pick<HostRosterEntry, 'avatarUrl'>): string | undefined {
  return entry.avatarUrl || undefined;
}

export function canAddHost(entries: readonly HostRosterEntry[]): boolean {
  return entries.length < HOST_ROSTER_MAX;
}

export function findDuplicateEntry(
  entries: readonly HostRosterEntry[],
  handle: string | null | undefined,
  skipId?: string,
): HostRosterEntry | undefined {
  const key = handleKey(handle);
  return key ? entries.find((entry) => entry.id !== skipId && handleKey(entry.handle) === key) : undefined;
}

/** All ids in the order after the entry at `index` changed places with the one `delta` further; none at the ends. */
export function reorderIds(
  entries: readonly HostRosterEntry[],
  index: number,
  delta: number,
): string[] | undefined {
  const ids = entries.map((entry) => entry.id);
  const moved = ids[index];
  const other = ids[index + delta];
  if (moved === undefined || other === undefined) return undefined;
  ids[index] = other;
  ids[index + delta] = moved;
  return ids;
}

// ---------------------------------------------------------------- hosts on the sides of a battle

export interface SlotAssignment {
  slot: PkSideLetter;
  /** The host placed on the side. */
  profile?: HostProfile;
  /** The same host in the roster. */
  entry?: HostRosterEntry;
}

export function slotAssignments(
  sides: readonly PkSideLetter[],
  profiles: readonly HostProfile[],
  entries: readonly HostRosterEntry[],
): SlotAssignment[] {
  return sides.map((slot) => {
    const profile = profiles.find((candidate) => candidate.slot === slot);
    if (!profile || !handleKey(profile.handle)) return { slot };
    const entry = findDuplicateEntry(entries, profile.handle);
    return { slot, profile, ...(entry && { entry }) };
  });
}

/** The hosts who may take the side: all who stand on no other. */
export function selectableEntries(
  entries: readonly HostRosterEntry[],
  profiles: readonly HostProfile[],
  slot: PkSideLetter,
): HostRosterEntry[] {
  const elsewhere = new Set(
    profiles.filter((other) => other.slot !== slot).map((other) => handleKey(other.handle)),
  );
  elsewhere.delete('');
  return entries.filter((entry) => !elsewhere.has(handleKey(entry.handle)));
}

export function assignSlotCmd(slot: PkSideLetter, entry: Pick<HostRosterEntry, 'handle'>): RoomCommand {
  return { cmd: 'hostProfile.setHandle', slot, handle: normalizeHandle(entry.handle) };
}

export function clearSlotCmd(slot: PkSideLetter): RoomCommand {
  return { cmd: 'hostProfile.setHandle', slot, handle: '' };
}

// ---------------------------------------------------------------- signature gifts

/** The gift, who has it, and who gets it. */
export type SignatureGiftNames = Readonly<Record<'gift' | 'from' | 'to', string>>;

/** Puts the names into a text about a signature gift that passes from one host to another. */
export function fill(text: string, names: SignatureGiftNames): string {
  return text.replace(/\{(gift|from|to)\}/g, (_marker, name: keyof SignatureGiftNames) => names[name]);
}

/** A battle under way keeps the gifts that it has bound; the transfer follows after the round. */
export function isSignatureGiftTransferDeferred(
  { activeGame, pk, giftBindings }: Pick<RoomState, 'activeGame' | 'pk' | 'giftBindings'>,
  giftId: string,
): boolean {
  const isUnderWay = pk.phase === 'running' || pk.phase === 'paused' || pk.phase === 'settling';
  return isPkDuelGame(activeGame) && isUnderWay && Boolean(ownValue(giftBindings ?? {}, giftId));
}

import { gauntletLineup, gauntletSeatCount, seatedLineup } from '../games/gauntletSeats';
import { accountKey, type HostRosterEntry } from '../room/hosts';
import type { RoomStatePatch } from '../room/messages';
import { type Changes, storedIn } from './change';

export const roomChanges = {
  'widget.setStyle': (_room, { widget, style }) => ({ widgetStyles: { [widget]: style } }) as RoomStatePatch,
  'text.set'({ customText = [] }, { key, value }) {
    const others = customText.filter((entry) => entry.key !== key);
    return { customText: value === null ? others : [...others, { key, value }] };
  },
  'text.reset': ({ customText = [] }, { group }) => ({
    customText: customText.filter(({ key }) => group !== undefined && !key.startsWith(`${group}.`)),
  }),
  'block.setVisible'({ hiddenBlocks = [] }, { key, visible }) {
    const others = hiddenBlocks.filter((hidden) => hidden !== key);
    return { hiddenBlocks: visible ? others : [...others, key] };
  },
  'display.setFont': (_room, { font }) => ({ overlayFont: font }),
  'sound.set': storedIn('sound'),

  // Whom a new entry stands for, and its id, the room server has to find out.
  'hostLibrary.upsert'({ hostLibrary }, { cmd: _cmd, id, ...fields }) {
    const entries = hostLibrary?.entries ?? [];
    if (!entries.some((entry) => entry.id === id)) return undefined;
    const { handle, signatureGiftId } = fields;
    return roster(
      entries.map((entry) => {
        if (entry.id === id)
          return { ...entry, ...fields, ...(!isSameAccount(entry, handle) && NEW_ACCOUNT) };
        // A gift belongs to one host: it leaves the one that had it.
        return signatureGiftId && entry.signatureGiftId === signatureGiftId
          ? { ...entry, signatureGiftId: null }
          : entry;
      }),
    );
  },
  'hostLibrary.reorder'({ hostLibrary }, { ids }) {
    const entries = hostLibrary?.entries ?? [];
    const inOrder = ids.flatMap((id) => entries.find((entry) => entry.id === id) ?? []);
    return roster([...inOrder, ...entries.filter(({ id }) => !ids.includes(id))]);
  },
  'hostLibrary.remove'({ hostLibrary, gauntlet }, { id }) {
    const patch = roster((hostLibrary?.entries ?? []).filter((entry) => entry.id !== id));
    const lineup = gauntletLineup(gauntlet);
    const staying = lineup.filter(({ hostId }) => hostId !== id);
    if (staying.length === lineup.length) return patch;
    return { ...patch, gauntlet: seatedLineup(staying, gauntletSeatCount(gauntlet)) };
  },
  'hostLibrary.dismissCandidate': ({ hostLibrary }, { userId }) => ({
    hostLibrary: {
      candidates: (hostLibrary?.candidates ?? []).filter((candidate) => candidate.userId !== userId),
    },
  }),
} satisfies Changes;

const isSameAccount = (entry: HostRosterEntry, handle: string) =>
  accountKey(entry.handle) === accountKey(handle);

/** The room server looks it up; nothing of the account before may stand for it. */
const NEW_ACCOUNT = {
  status: 'loading',
  errorKind: null,
  resolvedNickname: null,
  avatarUrl: null,
  tiktokUserId: null,
} as const;

const roster = (entries: HostRosterEntry[]): RoomStatePatch => ({ hostLibrary: { entries } });

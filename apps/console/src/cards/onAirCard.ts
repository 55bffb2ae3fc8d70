import { create } from 'zustand';
import { type PageStorage, pageStorage } from '../services/pageStorage';
import { shape } from '../services/schema';
import { storedRecord } from '../services/storedRecord';
import type { ConsoleState } from '../store/consoleState';
import { type CardData, findSlot, type PresetSlot } from './card';
import { lastLoadedGame } from './cardCommands';
import { migrateLegacyCmds } from './migrations';

/** What viewers see: which card was put into which room, and what it held then. */
export interface OnAirCardRecord {
  room: string;
  slotId: number;
  sig: string;
}

const ON_AIR_CARD = shape({ room: 'string', slotId: 'number', sig: 'string' });

interface OnAirCard {
  record: OnAirCardRecord | null;
  /** The card has gone on air as it is now. */
  note: (room: string, slotId: number, card: CardContent) => void;
  clear: () => void;
}

type CardContent = Pick<CardData, 'cmds' | 'local'>;

export function createOnAirCard(storage: PageStorage | undefined) {
  const stored = storedRecord<OnAirCardRecord>('kelvo.onAirCard.v1', ON_AIR_CARD, storage);
  return create<OnAirCard>()((set, get) => ({
    record: stored.read(),
    note(room, slotId, card) {
      const next = { room, slotId, sig: sigOnAir(card) };
      const { record } = get();
      if (record?.room === room && record.slotId === slotId && record.sig === next.sig) return;
      stored.write(next);
      set({ record: next });
    },
    clear() {
      if (!get().record) return;
      stored.write(null);
      set({ record: null });
    },
  }));
}

export const useOnAirCard = createOnAirCard(pageStorage());

/** Other records of a room have a key of another form: `roomKeyOf`. */
export function onAirRoomKey({ wsUrl, room }: Pick<ConsoleState, 'wsUrl' | 'room'>): string {
  return `${wsUrl}|${room}`;
}

/** Length and 32-bit FNV-1a hash of the card's content, both over UTF-16 code units. */
export function cardContentSig({ cmds, local }: CardContent): string {
  const text = JSON.stringify([cmds ?? null, local ?? null]);
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index += 1) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  return `${text.length}:${(hash >>> 0).toString(16)}`;
}

/** A card is brought up to date when it is next read; that is no change that viewers could miss. */
function sigOnAir({ cmds, local }: CardContent): string {
  return cardContentSig({ cmds: cmds && migrateLegacyCmds(lastLoadedGame(cmds), cmds), local });
}

/** The card that was put on air in this room and has been changed since; null when viewers see it as it is. */
export function savedCardBehindLive(
  record: OnAirCardRecord | null,
  room: string,
  slots: readonly PresetSlot[],
  activeGame: string,
): PresetSlot | null {
  if (record?.room !== room) return null;
  const slot = findSlot(slots, record.slotId);
  if (!slot?.cmds?.length || slot.gameId !== activeGame) return null;
  return sigOnAir(slot) === record.sig ? null : slot;
}

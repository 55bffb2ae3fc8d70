import type { CommandPayload } from '@kelvo/protocol';
import type { PinnedRef } from '../store/consoleState';
import type { SongDraft } from '../store/tools/songDraft';

/** The commands that put a room into the card's configuration, "game.load" first. */
export type PresetCmds = readonly CommandPayload[];

/** What a card holds that no room knows. */
export interface PresetLocal {
  /** Whole minutes, for consoles that know no seconds. */
  durationMinutes: number;
  durationSec?: number;
  widgets: Record<string, { enabled: boolean }>;
  songRound?: Partial<SongDraft>;
}

export interface CardData {
  gameId: string | null;
  cmds: PresetCmds | null;
  local: PresetLocal | null;
}

/** One card: a named place that holds a game's configuration, or nothing. */
export interface PresetSlot extends CardData {
  /** 1 to 10, the card's place. */
  id: number;
  name: string;
  /** The name is the console's own and follows its language. */
  nameAuto?: boolean;
  /** Milliseconds since the epoch; null while the card is empty. */
  savedAt: number | null;
}

/** The card file: all that the streamer keeps on the scoring and home pages. */
export interface PresetsFile {
  version: 2;
  presets: readonly PresetSlot[];
  pinnedOrder: readonly PinnedRef[];
  /** How many places the scoring page shows. */
  visibleSlots: number;
}

export function isSaved({ savedAt }: PresetSlot): boolean {
  return Boolean(savedAt);
}

export function findSlot(slots: readonly PresetSlot[], id: unknown): PresetSlot | undefined {
  return slots.find((slot) => slot.id === id);
}

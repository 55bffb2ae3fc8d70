import {
  isFiniteNumber,
  isRecord,
  oneOf,
  type SongSelection,
  TRIGGER_MODES,
  type TriggerGift,
  type TriggerMode,
} from '@kelvo/protocol';

/** What the streamer has entered for the next signup round of song requests. */
export interface SongDraft {
  /** As typed. */
  threshold: string;
  /** As typed. */
  winners: string;
  selection: SongSelection;
  seconds: number;
  triggerMode: TriggerMode;
  triggerGifts: TriggerGift[];
}

const LEGACY_MINUTES = 3;

export function emptySongDraft(): SongDraft {
  return {
    threshold: '100',
    winners: '3',
    selection: 'rank',
    seconds: 180,
    triggerMode: 'diamonds',
    triggerGifts: [],
  };
}

/** A card's stored round as a draft that can be sent. Older cards hold `minutes`; fields without a rule stay as stored. */
export function normalizeSongDraft(raw: unknown): SongDraft {
  const stored = isRecord(raw) ? raw : {};
  const minutes = isFiniteNumber(stored.minutes) ? stored.minutes : LEGACY_MINUTES;
  const seconds = isFiniteNumber(stored.seconds) ? stored.seconds : minutes * 60;
  return {
    ...(stored as Partial<SongDraft> as SongDraft),
    triggerMode: oneOf(TRIGGER_MODES, stored.triggerMode, 'diamonds'),
    triggerGifts: Array.isArray(stored.triggerGifts) ? stored.triggerGifts.filter(isTriggerGift) : [],
    seconds,
  };
}

function isTriggerGift(gift: unknown): gift is TriggerGift {
  return isRecord(gift) && typeof gift.id === 'string' && typeof gift.name === 'string';
}

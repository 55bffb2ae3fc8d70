import type { TriggerGift, TriggerMode } from '../machines/machineGames';

/** "open": viewers sign up; "closed": winners are still to be picked; "settled": they are. */
export type SongRoundStatus = 'idle' | 'open' | 'closed' | 'settled';

/** Winners are the best of the ranking, or drawn among all who signed up. */
export const SONG_SELECTIONS = ['rank', 'lottery'] as const;
export type SongSelection = (typeof SONG_SELECTIONS)[number];

export interface SongQueueItem {
  id: string;
  title: string;
  requestedBy?: string;
}

export interface SongNowPlaying {
  title: string;
  requestedBy?: string;
  diamonds?: number;
}

/** A viewer who sent gifts in the signup round. */
export interface SongRoundEntry {
  userId: string;
  nickname: string;
  diamonds: number;
  /** Trigger gifts sent; what counts in the mode "gift". */
  giftCount?: number;
  /** When the viewer had signed up; null until then. */
  reachedAt?: number | null;
}

export interface SongRound {
  status: SongRoundStatus;
  /** What one gift must be worth to sign a viewer up, in the mode "diamonds". */
  thresholdDiamonds: number;
  winnerCount: number;
  selection: SongSelection;
  triggerMode?: TriggerMode;
  triggerGifts?: TriggerGift[];
  endsAt: number | null;
  entries: SongRoundEntry[];
  winners: SongRoundEntry[];
}

export interface SongRequestState {
  nowPlaying: SongNowPlaying | null;
  /** Next song first. */
  queue: SongQueueItem[];
  round: SongRound;
}

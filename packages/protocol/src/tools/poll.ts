import { isOneOf } from '../room/values';

export type PollStatus = 'idle' | 'open' | 'paused' | 'closed' | 'revealed';

/** When the overlay orders the options by votes. */
export const POLL_SORT_MODES = ['none', 'reveal', 'live'] as const;
export type PollSortMode = (typeof POLL_SORT_MODES)[number];

export const POLL_RESULT_DISPLAYS = ['both', 'percent', 'count'] as const;
export type PollResultDisplay = (typeof POLL_RESULT_DISPLAYS)[number];

/** Most saved question sets. */
export const POLL_SET_MAX = 20;

export interface PollChoice {
  /** The letter of its position, "a" to "j". */
  id: string;
  label: string;
}

export interface PollOption extends PollChoice {
  votes?: number;
}

/** What the streamer sets up. */
export interface PollSettings {
  question: string;
  /** Null for no time limit. */
  durationSec: number | null;
  multiVote: boolean;
  sortMode: PollSortMode;
  /** The older form of `sortMode`. */
  sortByResult: boolean;
  resultDisplay: PollResultDisplay;
}

export const DEFAULT_POLL_SETTINGS: Readonly<PollSettings> = {
  question: '',
  durationSec: null,
  multiVote: false,
  sortMode: 'live',
  sortByResult: true,
  resultDisplay: 'both',
};

/** The settings alone, out of a poll or a saved set; what is missing gets its default. */
export function pollSettingsOf(poll: Partial<PollSettings> | null | undefined): PollSettings {
  const fields = Object.entries(DEFAULT_POLL_SETTINGS) as [keyof PollSettings, unknown][];
  return Object.fromEntries(
    fields.map(([field, unset]) => [field, poll?.[field] ?? unset]),
  ) as unknown as PollSettings;
}

/** One saved question set. */
export interface PollConfiguration extends Partial<PollSettings> {
  name: string;
  options?: PollChoice[];
  style?: string;
  customText?: Record<string, string>;
  hiddenBlocks?: string[];
}

export interface PollState extends Partial<PollSettings> {
  status?: PollStatus;
  options?: PollOption[];
  /** The option set as the correct answer. */
  winnerId?: string | null;
  endsAt?: number | null;
  pausedRemainingMs?: number | null;
  savedSets?: PollConfiguration[];
  /** Index of the set in use. */
  activeSet?: number;
}

export function pollSortModeOf(
  poll: { readonly sortMode?: unknown; readonly sortByResult?: unknown } | null | undefined,
): PollSortMode {
  if (!poll) return 'live';
  if (isOneOf(POLL_SORT_MODES, poll.sortMode)) return poll.sortMode;
  return poll.sortByResult === true ? 'reveal' : 'none';
}

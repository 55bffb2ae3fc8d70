import {
  POLL_MIN_OPTIONS,
  type PollChoice,
  type PollOption,
  type PollResultDisplay,
  type PollState,
  pollSettingsOf,
  pollSortModeOf,
  pollVotePercent,
  type RoomState,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { useLiveState } from '../../commands/targetContext';

export const MAX_OPTIONS = 10;
export const LETTERS = 'ABCDEFGHIJ';

/** Options are named by their places, in the room too. */
export const choicesOf = (labels: readonly string[]): PollChoice[] =>
  labels.map((label, place) => ({ id: LETTERS.charAt(place).toLowerCase(), label }));

/** A poll shows two options at least. */
export const padded = (labels: readonly string[]): readonly string[] => [
  ...labels,
  ...Array<string>(Math.max(0, POLL_MIN_OPTIONS - labels.length)).fill(''),
];

/** The poll with what a room server may leave out; there is none until somebody sets one up. */
function completePoll(poll: PollState | null | undefined) {
  const options: readonly PollOption[] = poll?.options ?? [];
  return {
    ...pollSettingsOf(poll),
    status: poll?.status ?? 'idle',
    options,
    labels: padded(options.map(({ label }) => label)),
    sortMode: pollSortModeOf(poll),
    winnerId: poll?.winnerId ?? null,
    endsAt: poll?.endsAt ?? null,
    pausedRemainingMs: poll?.pausedRemainingMs ?? null,
  };
}

export type Poll = ReturnType<typeof completePoll>;

export const pollOf = roomReader((room: RoomState) => room.poll, completePoll);

export function usePoll<Field extends keyof Poll>(field: Field): Poll[Field] {
  return useLiveState((room) => pollOf(room)[field]);
}

export const isRunning = (status: Poll['status']) => status === 'open' || status === 'paused';

export function formatResult(votes: number, total: number, display: PollResultDisplay): string {
  const percent = `${pollVotePercent(votes, total)}%`;
  if (display === 'percent') return percent;
  return display === 'count' ? String(votes) : `${percent} · ${votes}`;
}

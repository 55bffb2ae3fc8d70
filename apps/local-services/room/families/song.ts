/*
 * Runs a sign-up round that gifts fill, and beside it a queue of songs that commands edit. While
 * the round is open, each gift updates the entry of its viewer; closing stops that, and settling
 * picks the winners from those who have signed up. The two parts meet only in the songRequest
 * state: winning puts no song in the queue. Patches for the round carry just the fields that
 * change, so the rules set at opening last through the later steps.
 */
import {
  isOneOf,
  type RoomState,
  type SongQueueItem,
  type SongRequestState,
  type SongRound,
  type SongRoundEntry,
  type TriggerGift,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, startClock } from '../clock';
import { type Change, type CommandContext, type CommandFamily, newId, pickFields } from '../commands';

const RULES = ['thresholdDiamonds', 'winnerCount', 'selection', 'triggerMode', 'triggerGifts'] as const;

/** Song requests: who may ask for a song, and the songs that wait. */
export const song: CommandFamily<'song'> = {
  commands: {
    'round.open'(room, command, { now }) {
      // Only an open round blocks a new one. A closed round that was not settled gives way, and
      // its entries are emptied.
      if (roundOf(room).status === 'open') return { error: 'song_round_open' };
      // A missing, zero or non-numeric duration becomes null here, so neither 0 nor NaN reaches
      // the clock.
      const clock = startClock(Number(command.durationMs) || null, now);
      return {
        ...round({
          ...pickFields(command, RULES),
          status: 'open',
          endsAt: clock.endsAt,
          entries: [],
          winners: [],
        }),
        later: atEndOf(clock, now, { cmd: 'song.timeUp' }),
      };
    },
    'round.close': (room) =>
      roundOf(room).status === 'open'
        ? round({ status: 'closed', endsAt: null })
        : { error: 'song_round_not_open' },
    // Whoever has won stays so when somebody else presses, too.
    'round.settle': (room, _command, context) =>
      isOneOf(['idle', 'settled'], roundOf(room).status)
        ? { error: 'song_round_not_open' }
        : round({ status: 'settled', endsAt: null, winners: winnersOf(roundOf(room), context) }),
    'round.reset': () => round({ status: 'idle', endsAt: null, entries: [], winners: [] }),
    // Blanks alone are refused as a title, but an accepted title is stored untrimmed.
    add(room, { title, requestedBy }, context) {
      if (typeof title !== 'string' || title.trim() === '') return { error: 'invalid_title' };
      const item: SongQueueItem = { id: newId(context, 'song-'), title };
      if (typeof requestedBy === 'string') item.requestedBy = requestedBy;
      return changed({ queue: [...queueOf(room), item] });
    },
    // With an empty queue this clears nowPlaying.
    advance(room) {
      const [next, ...queue] = queueOf(room);
      return changed({
        // A patch keeps what it leaves out: the song would take over who asked for the last one.
        nowPlaying: next ? { title: next.title, requestedBy: next.requestedBy ?? '' } : null,
        queue,
      });
    },
    // Swaps the song with its neighbour; a direction other than 'up' means down. An unknown id
    // gives from = -1, and a song at the edge has no neighbour, so both end without a change.
    move(room, { id, direction }) {
      const queue = [...queueOf(room)];
      const from = queue.findIndex((item) => item.id === id);
      const to = from + (direction === 'up' ? -1 : 1);
      const [moved, other] = [queue[from], queue[to]];
      if (!moved || !other) return undefined;
      [queue[from], queue[to]] = [other, moved];
      return changed({ queue });
    },
    remove: (room, { id }) => changed({ queue: queueOf(room).filter((item) => item.id !== id) }),
  },
  steps: {
    // The alarm may come after the round was closed by hand or opened anew, hence the second look
    // at status and clock.
    timeUp: (room, _command, { now }) =>
      roundOf(room).status === 'open' && hasRunOut(roundOf(room), now)
        ? round({ status: 'closed', endsAt: null })
        : undefined,
  },
  onViewerEvent(room, event, { now }) {
    const { status, entries } = roundOf(room);
    if (event.kind !== 'gift' || status !== 'open') return undefined;
    const { viewer, row, count } = event;
    // Diamonds add up over all gifts, but signing up takes one gift that is enough by itself. At a
    // threshold of 100, two gifts of 60 make 120 diamonds and still leave reachedAt null. Once
    // set, reachedAt keeps the time of the first such gift.
    const known = entries.find((entry) => entry.userId === viewer.id);
    // A combo counts as one gift.
    const isTrigger = signsUp(roundOf(room), row.giftId, row.diamonds);
    const entry: SongRoundEntry = {
      userId: viewer.id,
      nickname: viewer.nickname,
      diamonds: (known?.diamonds ?? 0) + row.diamonds,
      giftCount: (known?.giftCount ?? 0) + (isTrigger ? count : 0),
      reachedAt: known?.reachedAt ?? (isTrigger ? now : null),
    };
    const others = entries.filter((each) => each !== known);
    return round({ entries: [...others, entry].sort((a, b) => b.diamonds - a.diamonds) });
  },
};

const roundOf = (room: RoomState): SongRound =>
  room.songRequest?.round ?? {
    status: 'idle',
    thresholdDiamonds: 100,
    winnerCount: 3,
    selection: 'rank',
    endsAt: null,
    entries: [],
    winners: [],
  };
const queueOf = (room: RoomState) => room.songRequest?.queue ?? [];
const changed = (songRequest: Partial<SongRequestState>): Change => ({ patch: { songRequest } });
const round = (fields: Partial<SongRound>): Change => ({ patch: { songRequest: { round: fields } } });

export interface Trigger {
  triggerMode?: string;
  triggerGifts?: readonly TriggerGift[];
  thresholdDiamonds: number;
}

/** Whether one gift is enough: by its price, or because it is one of the chosen gifts. */
export function signsUp(
  { triggerMode, triggerGifts = [], thresholdDiamonds }: Trigger,
  giftId: string,
  price: number,
) {
  return triggerMode === 'gift'
    ? triggerGifts.some((gift) => gift.id === giftId)
    : price >= thresholdDiamonds;
}

function winnersOf({ entries, selection, winnerCount, triggerMode }: SongRound, { random }: CommandContext) {
  // Of equal ones, whoever signed up earlier is first.
  const signedUp = entries
    .filter((entry) => entry.reachedAt)
    .sort((a, b) => (a.reachedAt ?? 0) - (b.reachedAt ?? 0));
  const worth = (entry: SongRoundEntry) => (triggerMode === 'gift' ? (entry.giftCount ?? 0) : entry.diamonds);
  // Each entry gets its lottery number once, before sorting; drawing inside the comparison would
  // give contradictory answers. The sort is stable, so equal worth keeps the order of signing up.
  const order = new Map(signedUp.map((entry) => [entry, selection === 'lottery' ? random() : worth(entry)]));
  return signedUp.sort((a, b) => (order.get(b) ?? 0) - (order.get(a) ?? 0)).slice(0, winnerCount);
}

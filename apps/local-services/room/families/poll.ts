/*
 * Runs a vote by comment that goes from idle to open, may be paused, and is then closed and
 * revealed. Every patch passes through `begun`, which first creates the poll if the room has none.
 * Changes of the question or its settings take the way through `configured`, which also writes
 * them into the saved set in use. Votes count while the poll is open, and the journal remembers
 * who has voted in which run.
 */
import {
  DEFAULT_POLL_SETTINGS,
  mergePatch,
  POLL_SET_MAX,
  type PollChoice,
  type PollConfiguration,
  type PollSettings,
  type PollState,
  presentSets,
  type RoomState,
  type RoomStatePatch,
  pollSets as savedPolls,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import { type Change, type CommandFamily, type Handler, newId, pickFields, rowsOf } from '../commands';
import { addSet, deleteSet, type LimitedSets, renameSet, switchSet } from '../savedSets';

/**
 * Taking `sortByResult` out keeps it from being a setting that `open` and `configure` accept,
 * while `newSet` still fills it with its default.
 */
const { sortByResult: _older, ...SENT_SETTINGS } = DEFAULT_POLL_SETTINGS;
const SETTINGS = Object.keys(SENT_SETTINGS) as (keyof typeof SENT_SETTINGS)[];

function newSet(name: string): PollConfiguration & PollSettings {
  return {
    ...DEFAULT_POLL_SETTINGS,
    name,
    options: [
      { id: 'a', label: '' },
      { id: 'b', label: '' },
    ],
  };
}

/** A question to the audience: viewers write an option's letter. */
export const poll: CommandFamily<'poll'> = {
  commands: {
    // An empty change is enough, because `begun` adds the defaults and the first set.
    ensureSets: (room) => (room.poll ? undefined : changed(room, {})),
    open(room, command, context) {
      const { now } = context;
      if (isRunning(room)) return { error: 'poll_running' };
      const settings = pickFields(command, SETTINGS) as Partial<PollSettings>;
      const options = rowsOf<PollChoice>(command.options).map(({ id, label }) => ({ id, label, votes: 0 }));
      // Seconds become milliseconds, 30 to 30000; a missing or zero duration is passed on as null.
      const clock = startClock(settings.durationSec ? settings.durationSec * 1000 : null, now);
      // The id is part of each vote's key in the journal, so a new run lets the same viewers vote
      // again.
      const run = { runId: newId(context) };
      return {
        ...configured(room, { ...settings, ...run, options, winnerId: null, status: 'open', ...clock }),
        later: atEndOf(clock, now, { cmd: 'poll.timeUp' }),
      };
    },
    pause: (room, _command, { now }) =>
      room.poll?.status === 'open'
        ? changed(room, { status: 'paused', ...pauseClock(room.poll, now) })
        : { error: 'poll_not_open' },
    resume(room, _command, { now }) {
      if (room.poll?.status !== 'paused') return { error: 'poll_not_paused' };
      const clock = resumeClock(room.poll, now);
      return {
        ...changed(room, { status: 'open', ...clock }),
        later: atEndOf(clock, now, { cmd: 'poll.timeUp' }),
      };
    },
    close: (room) => (isRunning(room) ? changed(room, closed) : { error: 'poll_not_open' }),
    reveal: (room, { winnerId }) => changed(room, { winnerId: String(winnerId), status: 'revealed' }),
    // `closed` is spread first for its cleared clock, and `status` must come after it to make the
    // poll idle.
    reset: (room) => changed(room, { ...closed, status: 'idle', winnerId: null, options: unvoted(room) }),
    configure(room, command) {
      // While the poll runs, paused or not, the question and the options are locked, but other
      // settings may still change.
      if (isRunning(room) && (command.question !== undefined || command.options !== undefined)) {
        return { error: 'poll_running' };
      }
      const settings = pickFields(command, SETTINGS) as Partial<PollState>;
      const before = room.poll?.options ?? [];
      // Votes are carried over by id, so a new label keeps its count and a new option begins at 0.
      const options = rowsOf<PollChoice>(command.options).map(({ id, label }) => ({
        id,
        label,
        votes: before.find((option) => option.id === id)?.votes ?? 0,
      }));
      // Options are written when the command has them; otherwise an edit of some other setting
      // would replace the present list.
      return configured(room, { ...settings, ...(command.options !== undefined && { options }) });
    },
    switchSet: whileIdle((room, { index }) => switchSet(pollSets, room, index)),
    addSet: whileIdle((room, command) => addSet(pollSets, room, command, newSet)),
    // Unlike switching, adding or deleting, this is allowed during a poll.
    renameSet: (room, command) => renameSet(pollSets, room, command),
    deleteSet: whileIdle((room, { index }) => deleteSet(pollSets, room, index)),
  },
  steps: {
    timeUp: (room, _command, { now }) =>
      room.poll?.status === 'open' && hasRunOut(room.poll, now) ? changed(room, closed) : undefined,
  },
  onViewerEvent(room, event, { journal }) {
    if (event.kind !== 'comment' || room.poll?.status !== 'open') return undefined;
    const { options = [], multiVote, runId } = room.poll as PollState & { runId?: string };
    const chosen = options.find((option) => option.id === event.text.trim().toLowerCase());
    // One key per viewer, or with `multiVote` one per viewer and option. In run r1, viewer 7 has
    // the key `poll:r1:7` and so one vote, or `poll:r1:7:a` and `poll:r1:7:b` and so one for each
    // option. A repeated vote is dropped, and the first one is not moved.
    const fact = `poll:${runId}:${event.viewer.id}${multiVote ? `:${chosen?.id}` : ''}`;
    if (!chosen || journal.countOf(fact) > 0) return undefined;
    const voted = options.map((option) =>
      option === chosen ? { ...option, votes: (option.votes ?? 0) + 1 } : option,
    );
    return { ...changed(room, { options: voted }), counts: { [fact]: 1 } };
  },
};

/** The saved question sets, also for those who restore them. */
export const pollSets: LimitedSets<PollConfiguration> = {
  ...savedPolls,
  // Sets may be restored before the room has a poll, so this patch needs `begun` too.
  changed: (room, sets, shown) => begun(room, savedPolls.changed(room, sets, shown)),
  max: POLL_SET_MAX,
  errors: {
    full: 'poll_sets_full',
    min: 'poll_sets_min',
    index: 'invalid_poll_set_index',
    configuration: 'invalid_poll_configuration',
  },
};

const closed = { status: 'closed' as const, endsAt: null, pausedRemainingMs: null };

export const isRunning = (room: RoomState) => room.poll?.status === 'open' || room.poll?.status === 'paused';
const unvoted = (room: RoomState) => (room.poll?.options ?? []).map((option) => ({ ...option, votes: 0 }));

/** The poll begins to exist with its first change, and with one set. */
function begun(room: RoomState, patch: RoomStatePatch): RoomStatePatch {
  if (room.poll) return patch;
  const { name: _name, ...settings } = newSet('');
  const fresh = { status: 'idle' as const, ...settings };
  // The caller's patch is merged last, so its fields win over the defaults.
  return mergePatch({ poll: { ...fresh, ...presentSets(savedPolls, { ...room, poll: fresh }) } }, patch);
}

const changed = (room: RoomState, fields: Partial<PollState>): Change => ({
  patch: begun(room, { poll: fields }),
});

/** A change of the question also goes into the set in use. */
function configured(room: RoomState, fields: Partial<PollState>): Change {
  // The sets are worked out from the poll with the new fields already in it; from `room` alone,
  // the set would be stored with the old values.
  const after = { ...room, poll: { ...room.poll, ...fields } };
  return changed(room, { ...fields, ...presentSets(pollSets, after) });
}

/**
 * Must stay a function declaration: it is called while `poll` is being built above, when a `const`
 * down here would not be initialised yet.
 */
function whileIdle<Command>(handle: Handler<Command>): Handler<Command> {
  return (room, command, context) =>
    isRunning(room) ? { error: 'poll_running' } : handle(room, command, context);
}

/*
 * Keeps one goal per track in room.warmup and answers commands, timed steps and viewer events with
 * patches to it. ofTrack lets a handler run only for a valid track, changed builds the patch, and
 * counted alone decides whether an amount reaches the goal. Whatever ends or restarts a round goes
 * through over, which adds a row to warmup.rounds if the round was under way. Viewer events count
 * only while a track is running, but adjust works in any phase. Timed steps may arrive after the
 * state has moved on, so timeUp and litEnough look at it again first.
 */
import {
  findCatalogGift,
  isOneOf,
  type RoomState,
  WARMUP_TRACKS,
  type WarmupRound,
  type WarmupTrack,
  type WarmupTrackState,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import {
  type Change,
  type CommandContext,
  type CommandFamily,
  type Handler,
  pickFields,
  type RoomEvent,
  storeIn,
} from '../commands';

/** The server also keeps when a round began and which one it is. */
type ServerTrack = WarmupTrackState & {
  startedAt?: number | null;
  /**
   * Rises with every start and next round, while a reset keeps it. Once-a-round facts and the
   * litEnough step carry it to tell rounds apart.
   */
  round?: number;
  pausedRemainingMs?: number | null;
};

/**
 * The target is missing here because commands call it targetCount, and giftUnit because it holds
 * for all tracks together.
 */
const TRACK_SETTINGS = [
  'holdUntilReset',
  'continueCounting',
  'autoResetSec',
  'shape',
  'skin',
  'giftId',
  'giftName',
] as const;

/** Goals that the audience fills together with comments, likes, gifts and follows. */
export const warmup: CommandFamily<'warmup'> = {
  commands: {
    start: ofTrack((room, track, { durationMs }, { now }) => {
      if (isOneOf(['running', 'paused'], trackOf(room, track).phase)) return { error: 'warmup_running' };
      // Number would turn an absent duration into NaN, so it goes in as null.
      const clock = startClock(durationMs === undefined ? null : Number(durationMs), now);
      const round = {
        round: (trackOf(room, track).round ?? 0) + 1,
        startedAt: now,
        count: 0,
        reached: false,
      };
      return {
        ...changed(room, track, { phase: 'running', ...clock, ...round }),
        later: atEndOf(clock, now, { cmd: 'warmup.timeUp', track }),
      };
    }),
    // Somebody else may just have ended the round.
    pause: ofTrack((room, track, _command, { now }) =>
      trackOf(room, track).phase === 'running'
        ? changed(room, track, { phase: 'paused', ...pauseClock(trackOf(room, track), now) })
        : undefined,
    ),
    resume: ofTrack((room, track, _command, { now }) => {
      if (trackOf(room, track).phase !== 'paused') return undefined;
      const clock = resumeClock(trackOf(room, track), now);
      // The end has moved by the length of the pause, so the resumed clock needs a step of its
      // own.
      return {
        ...changed(room, track, { phase: 'running', ...clock }),
        later: atEndOf(clock, now, { cmd: 'warmup.timeUp', track }),
      };
    }),
    end: ofTrack((room, track, _command, { now }) =>
      isUnderWay(trackOf(room, track))
        ? over(room, track, 'manual', now, { phase: 'ended', endsAt: null })
        : undefined,
    ),
    reset: ofTrack((room, track, _command, { now }) =>
      over(room, track, 'reset', now, { phase: 'idle', endsAt: null, count: 0, reached: false }),
    ),
    nextRound: ofTrack((room, track, _command, { now }) =>
      over(room, track, 'nextRound', now, nextRound(room, track, now)),
    ),
    adjust: ofTrack((room, track, { delta }, context) => counted(room, track, Number(delta) || 0, context)),
    configure: ofTrack((room, track, command) => {
      const { targetCount, giftUnit, giftId } = command;
      const gift = typeof giftId === 'string' ? findCatalogGift(room.giftCatalog?.items, giftId) : undefined;
      // The order matters: with a giftId in the command, the catalogue's name replaces the
      // giftName sent along. A null or unknown id clears both icon and name. A targetCount of null
      // is kept and takes the goal away.
      const { patch } = changed(room, track, {
        ...pickFields(command, TRACK_SETTINGS),
        ...(targetCount !== undefined && { target: targetCount as number | null }),
        ...(giftId !== undefined && { icon: gift?.icon ?? null, giftName: gift?.name ?? null }),
      });
      return { patch: { warmup: { ...patch?.warmup, ...pickFields({ giftUnit }, ['giftUnit']) } } };
    }),
    setGrouping: storeIn('warmup', ['grouping']),
    setLayout: storeIn('warmup', ['layout']),
    setReachFx: storeIn('warmup', ['reachFx']),
    setOpacity: storeIn('warmup', ['opacity']),
    setScale: storeIn('warmup', ['scale']),
  },
  steps: {
    timeUp: ofTrack((room, track, _command, { now }) => {
      const state = trackOf(room, track);
      // A step left from before a pause does nothing while the track is paused, or when the
      // resumed clock still has time left.
      if (state.phase !== 'running' || !hasRunOut(state, now)) return undefined;
      return over(room, track, 'timeout', now, { phase: 'ended', endsAt: null });
    }),
    litEnough: ofTrack((room, track, { round }, { now }) => {
      const state = trackOf(room, track);
      // A step from round 3 does nothing once round 4 has begun, or when a reset has put the goal
      // out.
      if (!state.reached || state.round !== round) return undefined;
      return over(room, track, 'autoReset', now, nextRound(room, track, now));
    }),
  },
  onViewerEvent(room, event, context) {
    // The kinds of events double as the names of the tracks; only a join has none.
    const track = event.kind === 'join' ? undefined : event.kind;
    if (!track || trackOf(room, track).phase !== 'running') return undefined;
    const { fact, amount } = worthOf(room, event, context);
    if (amount === 0) return undefined;
    return { ...counted(room, track, amount, context), counts: fact ? { [fact]: 1 } : {} };
  },
};

const trackOf = (room: RoomState, track: WarmupTrack): ServerTrack =>
  room.warmup?.[track] ?? { count: 0, phase: 'idle', endsAt: null, target: null };

function changed(room: RoomState, track: WarmupTrack, fields: Partial<ServerTrack>): Change {
  // The first patch of a track carries the defaults too, so that no track is stored with half its
  // fields. Later ones carry just what changes.
  const isNew = !room.warmup?.[track];
  return { patch: { warmup: { [track]: isNew ? { ...trackOf(room, track), ...fields } : fields } } };
}

/** How much an event adds. Followers and givers count once a round. */
function worthOf(
  room: RoomState,
  event: RoomEvent,
  { journal }: CommandContext,
): { amount: number; fact?: string } {
  const once = (track: WarmupTrack) => {
    // With the round's number in the fact, a viewer counts again in the next round without
    // anything being cleared.
    const fact = `warmup:${track}:${trackOf(room, track).round}:${event.viewer.id}`;
    return journal.countOf(fact) > 0 ? { amount: 0 } : { amount: 1, fact };
  };
  if (event.kind === 'like') return { amount: event.count };
  if (event.kind === 'follow') return once('follow');
  if (event.kind !== 'gift') return { amount: 1 };
  const { giftId } = trackOf(room, 'gift');
  // Without a chosen gift, every gift counts.
  if (giftId && giftId !== event.row.giftId) return { amount: 0 };
  const unit = room.warmup?.giftUnit;
  if (unit === 'senders') return once('gift');
  // recordGift has already multiplied the row's diamonds by the count: three gifts of 5 diamonds
  // add 15 here, or 3 where gifts are counted.
  return { amount: unit === 'diamonds' ? event.row.diamonds : event.count };
}

function counted(room: RoomState, track: WarmupTrack, amount: number, { now }: CommandContext): Change {
  const before = trackOf(room, track);
  const { target, reached, continueCounting, holdUntilReset, autoResetSec = 0, round } = before;
  // What comes in while a goal stays lit belongs to no round.
  if (reached && holdUntilReset) return {};
  // A negative adjustment stops at zero: 5 with a delta of -8 gives 0.
  const count = Math.max(0, before.count + amount);
  const isReached = target !== null && target > 0 && count >= target;
  const result = { count, reached: isReached };
  // Only the step across the goal counts as new, so further points do not end the round or
  // schedule a reset again.
  const isNew = isReached && !reached;
  if (isNew && holdUntilReset && autoResetSec > 0) {
    const step = { cmd: 'warmup.litEnough', track, round };
    return { ...changed(room, track, result), later: [{ afterMs: autoResetSec * 1000, step }] };
  }
  // Counting goes on unless continueCounting is exactly false. An adjustment on an idle or ended
  // track can reach the goal, but has no round to end.
  if (isNew && !holdUntilReset && continueCounting === false && isUnderWay(before)) {
    // The result goes in twice, for the room and for the finished round. At 98 of 100, a gift
    // worth 5 is written down as 103, not 98.
    return over(room, track, 'reached', now, { ...result, phase: 'ended', endsAt: null }, result);
  }
  return changed(room, track, result);
}

const isUnderWay = ({ phase }: ServerTrack) => phase === 'running' || phase === 'paused';

/** Counts from 0 again without a pause. */
const nextRound = (room: RoomState, track: WarmupTrack, now: number) => ({
  count: 0,
  reached: false,
  startedAt: now,
  round: (trackOf(room, track).round ?? 0) + 1,
});

/** A round is written down when it ends, whatever ends it. */
function over(
  room: RoomState,
  track: WarmupTrack,
  reason: string,
  now: number,
  fields: Partial<ServerTrack>,
  /** What the round has come to, where the room does not show it yet. */
  result: Partial<ServerTrack> = {},
): Change {
  const last = { ...trackOf(room, track), ...result };
  const { count, target, reached = false, startedAt = null, round = 1 } = last;
  const { patch } = changed(room, track, fields);
  // A reset or next round after the end still changes the track, but adds no second row for the
  // same round.
  if (!isUnderWay(last)) return { patch };
  const finished: WarmupRound = { track, round, count, target, reached, reason, startedAt, endedAt: now };
  return { patch: { warmup: { ...patch?.warmup, rounds: [...(room.warmup?.rounds ?? []), finished] } } };
}

/**
 * It has to be a function declaration: warmup calls it while the module loads, when a const this
 * far down would not be ready.
 */
function ofTrack<Command extends object>(
  handle: (
    room: RoomState,
    track: WarmupTrack,
    command: Command,
    context: CommandContext,
  ) => ReturnType<Handler<Command>>,
): Handler<Command> {
  return (room, command, context) => {
    const track = 'track' in command && command.track;
    return isOneOf(WARMUP_TRACKS, track) ? handle(room, track, command, context) : { error: 'invalid_track' };
  };
}

/*
 * Keeps a list of clocks, each with its settings and the state of its run. Commands for a single
 * clock go through run(), which changes that item and has withAlarms() ask for a timeUp step for
 * the running ones. That step looks at the clocks again and ends those that have run out. Follows,
 * likes and gifts move the end of running marathons, with the likes so far counted in the journal.
 */
import {
  type MarathonConfig,
  type MarathonDirection,
  type RoomState,
  remainingMs,
  stopwatchElapsedMs,
  TIMER_COUNTS,
  TIMER_MAX_ITEMS,
  type TimerItem,
  type TimerRun,
  type TimerSettings,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import {
  type Change,
  type CommandContext,
  type CommandFamily,
  type Refusal,
  type RoomEvent,
  rowsOf,
} from '../commands';

/**
 * Spread over an item, this clears the five fields of its run and leaves the settings alone.
 */
const STOPPED: TimerRun = {
  phase: 'idle',
  endsAt: null,
  pausedRemainingMs: null,
  startedAt: null,
  elapsedMs: 0,
};

/** Up to five clocks on stream. */
export const timer: CommandFamily<'timer'> = {
  commands: {
    setItems(room, command) {
      const settings = rowsOf<TimerSettings>(command.items);
      if (settings.length > TIMER_MAX_ITEMS) return { error: 'timer_limit' };
      const items = settings.map((item) => {
        // A clock keeps running through an edit only if both id and type match; a changed type
        // begins stopped. The run fields come after the spread, so values for them in the command
        // have no effect.
        const known = itemsOf(room).find((each) => each.id === item.id && each.type === item.type);
        const { phase, endsAt, pausedRemainingMs, startedAt, elapsedMs } = known ?? STOPPED;
        return { ...item, phase, endsAt, pausedRemainingMs, startedAt, elapsedMs } as TimerItem;
      });
      return { patch: { timer: { items } } };
    },
    // A paused or ended clock may be started too, and begins from the full duration, since STOPPED
    // wipes what was left.
    start: (room, { id }, context) =>
      itemsOf(room).some((item) => item.id === id && item.phase === 'running')
        ? { error: 'timer_running' }
        : run(room, id, context, (item) => ({
            ...STOPPED,
            phase: 'running',
            ...('durationMs' in item.config && startClock(item.config.durationMs, context.now)),
            ...(TIMER_COUNTS[item.type] === 'up' && { startedAt: context.now }),
          })),
    // Somebody else may just have reset it.
    pause: (room, { id }, context) =>
      run(room, id, context, (item) =>
        item.phase === 'running'
          ? {
              phase: 'paused',
              ...pauseClock(item, context.now),
              startedAt: null,
              elapsedMs: stopwatchElapsedMs(item, context.now),
            }
          : {},
      ),
    // For a clock that counts up, elapsedMs stays as pause left it and startedAt becomes now, so
    // the time spent paused is in neither.
    resume: (room, { id }, context) =>
      run(room, id, context, (item) =>
        item.phase === 'paused'
          ? {
              phase: 'running',
              ...resumeClock(item, context.now),
              startedAt: TIMER_COUNTS[item.type] === 'up' ? context.now : null,
            }
          : {},
      ),
    reset: (room, { id }, context) => run(room, id, context, () => STOPPED),
    adjust: (room, { id, deltaSec }, context) =>
      run(room, id, context, (item) => moved(item, Number(deltaSec) * 1000, context.now)),
  },
  steps: {
    // The step names no clock, so it checks them all. An alarm that has become stale, after a
    // pause or added time, finds nothing to end.
    timeUp(room, _command, { now }) {
      const isOver = (item: TimerItem) => item.phase === 'running' && hasRunOut(item, now);
      if (!itemsOf(room).some(isOver)) return undefined;
      return {
        patch: {
          timer: { items: itemsOf(room).map((item) => (isOver(item) ? { ...item, phase: 'ended' } : item)) },
        },
      };
    },
  },
  onViewerEvent(room, event, context) {
    const likes = context.journal.countOf(LIKES);
    const items = itemsOf(room).map((item) => {
      if (item.type !== 'marathon' || item.phase !== 'running') return item;
      const seconds = secondsFor(item.config, event, likes);
      if (seconds === 0) return item;
      const after = { ...item, ...moved(item, seconds * 1000, context.now) };
      // The limit bounds the time left, counted from now. With a limit of 10 minutes, 9 left and 3
      // added, the end is at 10; with 15 left it stays at 15. Taking time away skips the limit.
      const limitMs = item.config.addLimitOn ? item.config.addLimitMin * 60_000 : 0;
      if (limitMs === 0 || seconds < 0) return after;
      // Beyond the limit nothing is added, but nothing is taken away either.
      const latest = Math.max(item.endsAt ?? 0, context.now + limitMs);
      return { ...after, endsAt: Math.min(after.endsAt ?? 0, latest) };
    });
    // Compares by identity: the map returns untouched items as the same objects, so a new object
    // means a moved end.
    const isMoved = items.some((item, index) => item !== itemsOf(room)[index]);
    return {
      ...(isMoved && withAlarms(items, context)),
      ...(event.kind === 'like' && { counts: { [LIKES]: event.count } }),
    };
  },
};

/** Viewers like in small batches, which add up. */
const LIKES = 'timer:likes';

const itemsOf = (room: RoomState) => room.timer?.items ?? [];

function run(
  room: RoomState,
  id: unknown,
  context: CommandContext,
  change: (item: TimerItem) => Partial<TimerRun>,
): Change | Refusal {
  // An unknown id is refused here, before change() is asked. An empty result from change() leaves
  // the item's values as they were.
  if (!itemsOf(room).some((item) => item.id === id)) return { error: 'timer_not_found' };
  return withAlarms(
    itemsOf(room).map((item) => (item.id === id ? { ...item, ...change(item) } : item)),
    context,
  );
}

function withAlarms(items: TimerItem[], { now }: CommandContext): Change {
  const running = items.filter((item) => item.phase === 'running');
  return {
    patch: { timer: { items } },
    later: running.flatMap((item) => atEndOf(item, now, { cmd: 'timer.timeUp' })),
  };
}

/**
 * Shifts the time left, never below zero: 20 s left and -30 s make the end now. A paused clock
 * keeps its rest in pausedRemainingMs, and one without an end has nothing to shift.
 */
function moved(item: TimerItem, ms: number, now: number): Partial<TimerRun> {
  const left = Math.max(0, remainingMs(item, now) + ms);
  return item.phase === 'paused'
    ? { pausedRemainingMs: left }
    : item.endsAt === null
      ? {}
      : { endsAt: now + left };
}

/** What a follow, some likes or a gift are worth to a marathon. */
function secondsFor(config: MarathonConfig, event: RoomEvent, likesBefore: number): number {
  // The direction is a factor, so a negative one turns the seconds into time taken away.
  const signed = (seconds: number, direction: MarathonDirection) => seconds * direction;
  switch (event.kind) {
    case 'follow':
      return config.followOn ? config.followSeconds : 0;
    case 'like': {
      if (!config.likeOn) return 0;
      // Counts the full steps crossed by this batch. With likePer 100, 250 likes before and 80
      // now, that is 3 - 2 = 1 step; the 30 left over count towards the next.
      const stepsAt = (likes: number) => Math.floor(likes / config.likePer);
      const steps = stepsAt(likesBefore + event.count) - stepsAt(likesBefore);
      return signed(steps * config.likeSeconds, config.likeDirection);
    }
    case 'gift': {
      if (!config.giftOn) return 0;
      const rule = config.giftRules.find((each) => each.giftId === event.row.giftId);
      // In this mode a gift without a rule is worth nothing.
      if (config.giftMode === 'rules') return rule ? signed(rule.seconds * event.count, rule.direction) : 0;
      // Part of a coin step is dropped, not carried over as with likes: 250 diamonds at a step of
      // 100 give 2 units.
      const units =
        config.giftMode === 'count' ? event.count : Math.floor(event.row.diamonds / config.giftCoinStep);
      return signed(units * config.giftSeconds, config.giftDirection);
    }
    default:
      return 0;
  }
}

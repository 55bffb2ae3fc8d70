import {
  freshSolo,
  isOneOf,
  type RoomState,
  type SoloHallOfFameEntry,
  type SoloQueueMember,
  type SoloState,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import { type Change, type CommandFamily, changerOf, fieldsOf, rowsOf } from '../commands';
import { ranked } from '../scoring';
import { isDuration, SETTLING_MS } from './pk';

/** One host after another, each with a goal. */
export const solo: CommandFamily<'solo'> = {
  commands: {
    setQueue: (room, { members }) =>
      changed(room, {
        // A patch keeps what it leaves out: on stage, a guest would take over the picture of the last host.
        queue: rowsOf<SoloQueueMember>(members).map((member) => ({ avatarUrl: null, ...member })),
      }),
    config: (room, command) => changed(room, withGoal(room, fieldsOf(command))),
    start(room, { durationMs }, { now }) {
      if (!isDuration(durationMs)) return { error: 'invalid_duration' };
      const { phase, current } = soloOf(room);
      if (!isOneOf(['idle', 'ended'], phase)) return { error: 'solo_running' };
      const clock = startClock(durationMs, now);
      const isUp = phase === 'idle' && current;
      return {
        ...changed(room, { ...(!isUp && afterTurn(room)), phase: 'running', ...clock }),
        later: atEndOf(clock, now, { cmd: 'solo.timeUp' }),
      };
    },
    pause: (room, _command, { now }) =>
      soloOf(room).phase === 'running'
        ? changed(room, { phase: 'paused', ...pauseClock(soloOf(room), now) })
        : { error: 'solo_not_running' },
    resume(room, _command, { now }) {
      if (soloOf(room).phase !== 'paused') return { error: 'solo_not_paused' };
      const clock = resumeClock(soloOf(room), now);
      return {
        ...changed(room, { phase: 'running', ...clock }),
        later: atEndOf(clock, now, { cmd: 'solo.timeUp' }),
      };
    },
    end: (room, _command, { now }) =>
      isOneOf(['idle', 'ended'], soloOf(room).phase)
        ? { error: 'solo_not_running' }
        : settle(room, now, SETTLING_MS, { isByHand: true }),
    next(room) {
      const { phase, queue = [] } = soloOf(room);
      // Whoever comes next takes the place of who is up; the last one stays.
      return phase === 'idle' && queue.length === 0 ? undefined : changed(room, afterTurn(room));
    },
    reset: (room) =>
      changed(room, {
        phase: 'idle',
        current: null,
        score: 0,
        levelIndex: 0,
        endsAt: null,
        pausedRemainingMs: null,
        queue: [],
        hallOfFame: [],
        roundCredits: [],
        eliminatedMemberIds: [],
        lastVerdict: null,
      }),
    setEliminated(room, { memberId, eliminated }) {
      const others = (soloOf(room).eliminatedMemberIds ?? []).filter((id) => id !== memberId);
      return changed(room, { eliminatedMemberIds: eliminated ? [...others, String(memberId)] : others });
    },
  },
  steps: {
    timeUp: (room, _command, { now, journal }) =>
      soloOf(room).phase === 'running' && hasRunOut(soloOf(room), now)
        ? settle(room, now, journal.bufferMs)
        : undefined,
    settled(room, { isByHand }, { now }) {
      const { phase, queue = [], settlesAt } = soloOf(room);
      if (phase !== 'settling' || !hasRunOut({ endsAt: settlesAt }, now)) return undefined;
      if (queue.length === 0) return changed(room, { ...afterTurn(room), phase: 'ended' });
      // Who has stopped the performance also says when the next host comes up.
      return changed(room, isByHand ? { phase: 'ended', lastVerdict: verdictOf(room) } : afterTurn(room));
    },
  },
  onViewerEvent(room, event) {
    const { levels = [], levelIndex, score = 0 } = soloOf(room);
    if (event.kind !== 'gift' || room.activeGame !== 'solo_spotlight') return undefined;
    const reached = Math.max(0, levels.filter((level) => level.at <= score).length - 1);
    return reached === levelIndex ? undefined : changed(room, { levelIndex: reached });
  },
};

/** The server also keeps until when the last gifts count. */
type ServerSolo = SoloState & { settlesAt?: number | null };

const soloOf = (room: RoomState): ServerSolo => room.solo ?? freshSolo(room.overlayLocale);
const changed = changerOf('solo', freshSolo);

function settle(room: RoomState, now: number, afterMs: number, how?: { isByHand: true }): Change {
  const settling: ServerSolo = {
    phase: 'settling',
    endsAt: null,
    pausedRemainingMs: null,
    settlesAt: now + afterMs,
  };
  return { ...changed(room, settling), later: [{ afterMs, step: { cmd: 'solo.settled', ...how } }] };
}

/** In a chase the goal is the score of the host before. */
function goalOf(room: RoomState): number {
  const { targetMode, chaseFallback, passThreshold = 0, hallOfFame = [] } = soloOf(room);
  if (targetMode !== 'chase') return passThreshold;
  const before = hallOfFame.reduce<SoloHallOfFameEntry | undefined>(
    (last, entry) => ((entry.round ?? 0) > (last?.round ?? 0) ? entry : last),
    undefined,
  );
  // After somebody without points the fixed goal holds.
  return before?.score || (chaseFallback === 'noTarget' ? 0 : passThreshold);
}

/** The next performance has the goal that is set now; who performs or has performed keeps their own. */
function withGoal(room: RoomState, fields: Partial<SoloState>): Partial<SoloState> {
  const solo = { ...soloOf(room), ...fields };
  const isWaiting = solo.phase === 'idle' || !solo.current;
  return isWaiting ? { ...fields, effectiveThreshold: goalOf({ ...room, solo }) } : fields;
}

/** Whoever has performed is ranked, and the next host comes up. */
function afterTurn(room: RoomState): Partial<SoloState> {
  const { phase, current } = soloOf(room);
  // Who was called up and has not performed is not ranked.
  const hasPerformed = current && phase !== 'idle';
  return withGoal(room, {
    phase: 'idle',
    endsAt: null,
    pausedRemainingMs: null,
    ...(hasPerformed && { hallOfFame: withCurrent(room), lastVerdict: verdictOf(room) }),
    ...nextOnStage(room),
  });
}

/** Who has got gifts while waiting begins with them. */
function nextOnStage(room: RoomState): Partial<SoloState> {
  const { queue: [current = null, ...queue] = [], roundCredits = [] } = soloOf(room);
  const own = roundCredits.find(({ memberId }) => memberId === current?.memberId);
  return {
    current,
    queue,
    score: own?.score ?? 0,
    levelIndex: 0,
    roundCredits: roundCredits.filter((credit) => credit !== own),
  };
}

function verdictOf(room: RoomState): SoloState['lastVerdict'] {
  const { current, score = 0, judge } = soloOf(room);
  const goal = soloOf(room).effectiveThreshold ?? goalOf(room);
  return current && judge !== false && goal > 0 ? { name: current.name, passed: score >= goal } : null;
}

function withCurrent(room: RoomState): SoloHallOfFameEntry[] {
  const { current, score = 0, hallOfFame = [] } = soloOf(room);
  if (!current) return hallOfFame;
  const passed = verdictOf(room)?.passed ?? null;
  return ranked([...hallOfFame, { ...current, score, passed, round: hallOfFame.length + 1 }]);
}

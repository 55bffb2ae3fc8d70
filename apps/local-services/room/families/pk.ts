/*
 * Takes a timed duel through the phases idle, running, paused, settling and ended. Commands check
 * the phase, return a patch with the changed fields and, where time matters, a delayed step in
 * `later`. When the time runs out or the round is ended by hand, it first settles, and the
 * `settled` step then names the winner, updates the records and keeps a snapshot of the result.
 * Later corrections by hand work from that snapshot and from the streak stored before it.
 */
import {
  GAUNTLET_GAME,
  isOneOf,
  isPkDuelGame,
  PK_POWERUP_KINDS,
  PK_RECORD_MAX,
  type PkRecord,
  type PkScore,
  type PkState,
  pkPowerupsConfigOf,
  pkSideDisplayName,
  type RoomState,
  type RoomStatePatch,
  roundClampOr,
  usesPkWorkbench,
} from '@kelvo/protocol';
import { atEndOf, type Clock, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import { type CommandFamily, fieldsOf, newId, storeIn } from '../commands';
import type { Journal } from '../journal';
import {
  endsOf,
  freezePowerups,
  noPowerups,
  teamOf,
  thawPowerups,
  usePowerup,
  withoutEnded,
} from '../powerups';
import { leaderOf } from '../scoring';

/** A round that is ended by hand settles by what it has now, but not unseen. */
export const SETTLING_MS = 1_500;

/** The server also keeps the time left of a paused round. */
type ServerPk = PkState & Clock;

/** And the streak before the last result, which may be corrected. */
type ServerRecord = PkRecord & { streakBefore?: number };

const noScores = (room: RoomState) => room.pk.scores.map((row) => ({ ...row, score: 0 }));

/** The battle's rounds and settings. */
export const pk: CommandFamily<'pk'> = {
  commands: {
    // Refused while settling too, because `beginRound` would zero the scores before the winner is
    // decided. A round can start from idle or ended.
    start(room, { durationMs }, context) {
      if (!isDuration(durationMs)) return { error: 'invalid_duration' };
      if (isUnderWay(room) || room.pk.phase === 'settling') return { error: 'pk_already_running' };
      const clock = startClock(durationMs, context.now);
      return {
        patch: { pk: beginRound(room, clock, newId(context)) },
        later: atEndOf(clock, context.now, { cmd: 'pk.timeUp' }),
      };
    },
    pause(room, _command, { now }) {
      if (room.pk.phase !== 'running') return { error: 'pk_not_running' };
      const powerups = freezePowerups(room.pk.powerups, now);
      return { patch: { pk: { phase: 'paused', ...pauseClock(room.pk, now), powerups } } };
    },
    // The clock and the active powerups were frozen together by `pause`, so both are moved to the
    // same `now` and both get new timers here.
    resume(room, _command, { now }) {
      if (room.pk.phase !== 'paused') return { error: 'pk_not_paused' };
      const clock = resumeClock(room.pk as ServerPk, now);
      const powerups = thawPowerups(room.pk.powerups, now);
      return {
        patch: { pk: { phase: 'running', ...clock, powerups } },
        later: [...atEndOf(clock, now, { cmd: 'pk.timeUp' }), ...endsOf(powerups.active, now)],
      };
    },
    end: (room, _command, { now }) =>
      isUnderWay(room) ? settlePk(now, 'pk.settled', SETTLING_MS) : { error: 'pk_not_running' },
    // Works in every phase. If a `settled` step is still to come, it finds the phase idle and does
    // nothing. Records and the last result are not part of the patch.
    reset: (room) => ({
      patch: {
        pk: {
          phase: 'idle',
          endsAt: null,
          settlesAt: null,
          winner: null,
          scores: noScores(room),
          powerups: noPowerups,
        },
      },
    }),
    correctScore,

    setPlayMode: storeIn('pk', ['playMode']),
    setScoreDisplay: storeIn('pk', ['scoreDisplay']),
    setIdentityDisplay: storeIn('pk', ['identityDisplay']),
    setDivider: (_room, command) => ({ patch: { pk: { divider: fieldsOf(command) } } }),
    setEffectsEnabled: storeIn('pk', ['criticalEffectEnabled', 'climaxEffectEnabled', 'mvpEffectEnabled']),
    setEffectThresholds: storeIn('pk', { thresholds: 'effectThresholds' }),
    setEffectStyle: storeIn('pk', ['effectStyle']),
    setClimaxStyle: storeIn('pk', ['climaxStyle']),
    setMvpStyle: storeIn('pk', ['mvpStyle', 'mvpSize', 'mvpDurationSec', 'celebrateMinScore']),
    setScoreSound: storeIn('pk', {
      enabled: 'scoreSoundEnabled',
      volume: 'scoreSoundVolume',
      style: 'scoreSoundStyle',
    }),
    setTimeBonus: (_room, command) => {
      const settings: object = { timeBonus: fieldsOf(command) };
      return { patch: { pk: settings } };
    },

    configurePowerups: (_room, { config }) => ({
      patch: { pk: { powerups: { config: pkPowerupsConfigOf(config) } } },
    }),
    // An unknown kind makes `change` false, so it ends in the same error as a powerup that can't
    // be used now.
    usePowerup(room, { kind, side }, context) {
      if (room.pk.phase !== 'running') return { error: 'pk_not_running' };
      const change = isOneOf(PK_POWERUP_KINDS, kind) && usePowerup(room, kind, String(side), context);
      return change || { error: 'powerup_not_ready' };
    },
    clearPowerups: () => ({ patch: { pk: { powerups: noPowerups } } }),

    setRecordDisplay: storeIn('pk', ['recordDisplay']),
    setRecord: (room, { memberId, wins, streak }) => ({
      patch: {
        pk: {
          records: recordsOf(room).map((record) =>
            record.memberId === memberId ? setByHand(record, wins, streak) : record,
          ),
        },
      },
    }),
    // `recordsOf` also returns the hosts on the bench, so their wins and streaks go to 0 as well.
    resetRecords: (room) => ({
      patch: { pk: { records: recordsOf(room).map((record) => setByHand(record, 0, 0)) } },
    }),
  },
  steps: {
    // The phase and the clock are checked again, so a timer set before a pause does nothing if it
    // fires while the round is paused, or after a resume has moved the end.
    timeUp: (room, _command, { now, journal }) =>
      room.pk.phase === 'running' && hasRunOut(room.pk, now)
        ? settlePk(now, 'pk.settled', journal.bufferMs)
        : undefined,
    powerupOver: ({ pk }, _command, { now }) =>
      pk.phase === 'running'
        ? { patch: { pk: { powerups: { active: withoutEnded(pk.powerups, now) } } } }
        : undefined,
    // The leader is read from the scores as they are now, not as they were when settling began, so
    // points that came in between count. The phase turns to ended in the same patch, so a second
    // `settled` step can't count the win twice. The profiles go into the result because `rejudged`
    // needs to know who sat where.
    settled(room, _command, { now }) {
      if (!hasSettled(room, now)) return undefined;
      const winner = leaderOf(room.pk.scores)?.side ?? null;
      return {
        patch: {
          pk: {
            phase: 'ended',
            settlesAt: null,
            winner,
            powerups: noPowerups,
            records: withResult(recordsOf(room), winner),
            result: {
              roundNo: room.pk.roundNo ?? 0,
              roundToken: room.pk.roundToken ?? '',
              scores: room.pk.scores,
              profiles: room.hostProfiles?.profiles ?? [],
              giftBindings: room.giftBindings,
            },
          },
        },
      };
    },
  },
  onViewerEvent(room, event, context) {
    if (event.kind !== 'gift' || room.pk.phase !== 'running') return undefined;
    const { items } = pkPowerupsConfigOf(room.pk.powerups.config);
    // If two kinds list the same gift, the one that comes first in `PK_POWERUP_KINDS` is used.
    const kind = PK_POWERUP_KINDS.find((each) => items[each].giftIds.includes(event.row.giftId));
    const side = kind && teamOf(event, context.journal);
    return side ? usePowerup(room, kind, side, context) : undefined;
  },
};

/**
 * Whole milliseconds from one second up: 1500 passes, while 999, 1500.5 and NaN don't.
 */
export function isDuration(value: unknown): value is number {
  return typeof value === 'number' && Number.isInteger(value) && value >= 1_000;
}

function isUnderWay(room: RoomState): boolean {
  return room.pk.phase === 'running' || room.pk.phase === 'paused';
}

/** What every new round begins with, the gauntlet's too. */
export function beginRound(room: RoomState, clock: Clock, roundToken: string) {
  // `roundNo` is not set here, as the journal gives it out; `roundNumberAfter` adds it once the
  // journal's open round has another number than the room.
  return {
    phase: 'running' as const,
    ...clock,
    settlesAt: null,
    winner: null,
    roundToken,
    scores: noScores(room),
    powerups: noPowerups,
  };
}

/** The round has the number under which the report lists it. */
export function roundNumberAfter(_before: RoomState, room: RoomState, journal: Journal) {
  const round = journal.openRound();
  const isBattle = usesPkWorkbench(room.activeGame) || room.activeGame === GAUNTLET_GAME;
  return isBattle && round && round.no !== room.pk.roundNo ? { pk: { roundNo: round.no } } : undefined;
}

/** The last gifts may still be on their way; `settled` names the step that then decides the round. */
export function settlePk(now: number, settled: 'pk.settled' | 'gauntlet.settled', afterMs: number) {
  // The stored time and the timer use the same delay: ended at 100000 with 1500 to wait,
  // `settlesAt` is 101500 and the step comes after 1500 ms. `endsAt` becomes `now` even if the
  // round had time left.
  return {
    patch: { pk: { phase: 'settling' as const, endsAt: now, settlesAt: now + afterMs } },
    later: [{ afterMs, step: { cmd: settled } }],
  };
}

export const hasSettled = ({ pk }: RoomState, now: number) =>
  pk.phase === 'settling' && hasRunOut({ endsAt: pk.settlesAt }, now);

/** One record for each seat. A host keeps his on another seat, and on the bench. */
function recordsOf({ pk: { scores, records = [] }, hostProfiles }: RoomState): ServerRecord[] {
  const profiles = hostProfiles?.profiles ?? [];
  const seated = scores.map(({ side, label = side }) => {
    // A seat without a host, or with an empty handle, keeps its record under the name of the side.
    const memberId = profiles.find((profile) => profile.slot === side)?.handle || side;
    const known = records.find((record) => record.memberId === memberId);
    // The order of the spreads matters: zeros for a newcomer, then what is known, then the present
    // seat. A host with 3 wins who moves to another side keeps the 3 and gets the new side and
    // label.
    return { wins: 0, streak: 0, ...known, memberId, side, label: pkSideDisplayName(profiles, side, label) };
  });
  const isSeated = ({ memberId }: PkRecord) => seated.some((record) => record.memberId === memberId);
  // A null side marks the bench, and `withResult` passes over such records.
  const benched = records.filter((record) => !isSeated(record)).map((record) => ({ ...record, side: null }));
  return [...seated, ...benched];
}

/**
 * A streak set by hand also becomes the streak before the last result. If that result is corrected
 * later, `rejudged` goes back to the value set by hand and not to an older one.
 */
function setByHand(record: ServerRecord, wins: unknown, streak: unknown): ServerRecord {
  const { streakBefore = record.streak } = record;
  const among = (value: unknown, before: number) => roundClampOr(value, 0, PK_RECORD_MAX, before);
  return {
    ...record,
    wins: among(wins, record.wins),
    streak: among(streak, record.streak),
    streakBefore: among(streak, streakBefore),
  };
}

/** Whoever comes on stage has a record from then on. */
export function recordsAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const sidesOf = ({ pk }: RoomState) => pk.scores.map(({ side }) => side).join();
  // `hostProfiles` is compared by identity, so a new object counts as a change of stage even if
  // its content is equal.
  const isSameStage = before.hostProfiles === room.hostProfiles && sidesOf(before) === sidesOf(room);
  return isSameStage || !isPkDuelGame(room.activeGame) ? undefined : { pk: { records: recordsOf(room) } };
}

/**
 * With 4 wins and a streak of 2, a win gives 5 and 3, a loss gives 4 and 0, and a round without a
 * winner leaves 4 and 2. In all three cases `streakBefore` becomes 2, which is what a correction
 * needs to undo the result.
 */
function withResult(records: ServerRecord[], winner: string | null): ServerRecord[] {
  return records.map((record) => {
    if (!record.side) return record;
    const { wins, streak } = record;
    const before = { ...record, streakBefore: streak };
    if (winner === null) return before;
    return record.side === winner
      ? { ...before, wins: wins + 1, streak: streak + 1 }
      : { ...before, streak: 0 };
  });
}

/** Points added or taken by hand, in the running round or in the result of the last one. */
function correctScore(room: RoomState, command: Record<string, unknown>) {
  const { side, delta, roundNo, roundToken, target } = command;
  const isResult = target === 'result';
  const round = isResult ? room.pk.result : room.pk;
  const isOpen = isResult ? room.pk.phase === 'ended' : isUnderWay(room) || room.pk.phase === 'settling';
  if (!round || !isOpen) return { error: 'pk_score_correction_unavailable' };
  // Number and token must both match, so a correction meant for an earlier round can't change the
  // one that followed it.
  if (round.roundNo !== roundNo || round.roundToken !== roundToken)
    return { error: 'pk_score_correction_stale' };
  // An unknown side gives NaN, which fails the integer check below and ends in the invalid error.
  const before = round.scores.find((row) => row.side === side)?.score ?? Number.NaN;
  if (!Number.isSafeInteger(delta) || !Number.isSafeInteger(before + Number(delta))) {
    return { error: 'pk_score_correction_invalid' };
  }
  // A score stops at zero: 30 with a delta of -50 becomes 0.
  const scores = round.scores.map((row) =>
    row.side === side ? { ...row, score: Math.max(0, row.score + Number(delta)) } : row,
  );
  // Before the end, the scores are enough, since `settled` has yet to pick the winner. After it,
  // the result, the winner and the records must change along with them.
  if (!isResult) return { patch: { pk: { scores } } };
  const winner = leaderOf<PkScore>(scores)?.side ?? null;
  return { patch: { pk: { scores, result: { scores }, winner, records: rejudged(room, winner) } } };
}

/** The records after the last round has got another winner. Others may stand on the sides by now. */
function rejudged(room: RoomState, winner: string | null): PkRecord[] {
  const { pk } = room;
  if (pk.winner === winner) return recordsOf(room);
  const asPlayed = recordsOf({ ...room, hostProfiles: { profiles: pk.result?.profiles ?? [] } });
  // Takes the old result back before the new one is applied. If the old winner has 5 wins, a
  // streak of 3 and 2 before it, this gives 4 and 2, and losing then makes it 4 and 0.
  // `withResult` stores the restored streak as `streakBefore` again, so repeated corrections don't
  // add up.
  const unplayed = asPlayed.map((record) => {
    const { side, wins, streak, streakBefore = streak } = record;
    if (!side) return record;
    return { ...record, wins: side === pk.winner ? Math.max(0, wins - 1) : wins, streak: streakBefore };
  });
  // The outer `recordsOf` uses the present profiles, so the corrected records return to the seats
  // the hosts have now.
  return recordsOf({ ...room, pk: { ...pk, records: withResult(unplayed, winner) } });
}

import {
  freshGauntlet,
  GAUNTLET_GAME,
  GAUNTLET_SEAT_POSITIONS,
  type GauntletFighter,
  type GauntletRevive,
  type GauntletState,
  gauntletLineup,
  gauntletSeats,
  isOneOf,
  isRecord,
  isSameJson,
  type RoomState,
  type RoomStatePatch,
  seatedLineup,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, startClock } from '../clock';
import { type Change, type CommandFamily, changerOf, newId, pickFields, rowsOf } from '../commands';
import { arenaScores, rotated, winnerOf } from '../gauntletRounds';
import { noPowerups } from '../powerups';
import { isUnlinked } from './hosts';
import { beginRound, hasSettled, isDuration, SETTLING_MS, settlePk } from './pk';

/** A defender against challengers, round after round. The rounds run on the room's PK record. */
export const gauntlet: CommandFamily<'gauntlet'> = {
  commands: {
    configure(room, command) {
      const before = gauntletOf(room);
      const { tieRule, revive, playerCount } = command;
      const { extensions, ...rules } = (isRecord(revive) ? revive : {}) as Record<string, unknown>;
      const renamed = {
        ...(tieRule !== undefined && { judge: tieRule }),
        ...renamedFields(rules, {
          enabled: 'reviveEnabled',
          streakThreshold: 'streakThreshold',
          durationMs: 'reviveDurationMs',
          targetDiamonds: 'reviveTargetDiamonds',
        }),
        ...(extensions !== undefined && { reviveExtensions: extensions }),
      };
      const fields = {
        ...pickFields(command, ['playerCount', 'durationMs', 'rotation', 'displayMode', 'streakBonus']),
        ...pickFields(command, ['identityDisplay', 'boardDisplay']),
        ...renamed,
      } as Partial<GauntletState>;
      if (playerCount === undefined) return changed(room, fields);
      if (isLive(before)) return { error: 'gauntlet_lineup_live_locked' };
      const seats = gauntletSeats({ ...before, ...fields }).length;
      return reseated(room, { ...fields, ...seatedLineup(gauntletLineup(before), seats) });
    },
    setQueue(room, { members }) {
      const before = gauntletOf(room);
      const known = gauntletLineup(before);
      const lineup = rowsOf<GauntletFighter>(members).map((member) => ({
        ...NOTHING_KNOWN,
        winStreak: known.find((fighter) => fighter.memberId === member.memberId)?.winStreak ?? 0,
        ...member,
        rosterUnlinked: isUnlinked(room, member),
      }));
      const seats = gauntletSeats(before);
      if (isLive(before) && seats.some((seat, at) => before[seat]?.memberId !== lineup[at]?.memberId)) {
        return { error: 'gauntlet_lineup_live_locked' };
      }
      const places = { ...seatedLineup(lineup, seats.length), rosterRemovedCount: 0 };
      return isLive(before) ? changed(room, places) : reseated(room, places);
    },
    replaceSeat(room, { position, memberId, confirmed }) {
      const before = gauntletOf(room);
      const next = before.queue.find((fighter) => fighter.memberId === memberId);
      if (!next || !isOneOf(GAUNTLET_SEAT_POSITIONS, position))
        return { error: 'gauntlet_replacement_not_queued' };
      if (isLive(before) && !confirmed) return { error: 'gauntlet_live_replacement_requires_confirmation' };
      const leaving = before[position];
      const waiting = before.queue.filter((fighter) => fighter !== next);
      const scores = room.pk.scores.map((row) =>
        row.side === position ? { ...row, label: next.name, avatarUrl: next.avatarUrl ?? null } : row,
      );
      const change = changed(room, { [position]: next, queue: leaving ? [...waiting, leaving] : waiting });
      return { patch: { ...change.patch, pk: { scores } } };
    },
    start(room, { durationMs }, context) {
      if (!isDuration(durationMs)) return { error: 'invalid_duration' };
      // Its rounds run on the battle's record, which belongs to the game on air.
      if (room.activeGame !== GAUNTLET_GAME) return { error: 'gauntlet_not_on_air' };
      if (isLive(gauntletOf(room))) return { error: 'gauntlet_already_running' };
      const clock = startClock(durationMs, context.now);
      const round = beginRound(room, clock, newId(context));
      return {
        patch: {
          ...changed(room, { phase: 'running', revive: null }).patch,
          pk: { ...round, scores: arenaScores(gauntletOf(room)) },
        },
        later: atEndOf(clock, context.now, { cmd: 'gauntlet.timeUp' }),
      };
    },
    endRound: (room, _command, { now }) =>
      isLive(gauntletOf(room))
        ? settlePk(now, 'gauntlet.settled', SETTLING_MS)
        : { error: 'gauntlet_not_running' },
    skipChallenger(room) {
      const before = gauntletOf(room);
      const [next, ...others] = before.queue;
      if (!next) return { error: 'gauntlet_queue_empty' };
      const queue = before.challenger ? [...others, before.challenger] : others;
      const scores = room.pk.scores.map((row) =>
        row.side === 'challenger'
          ? { ...row, score: 0, label: next.name, avatarUrl: next.avatarUrl ?? null }
          : row,
      );
      return { patch: { ...changed(room, { challenger: next, queue }).patch, pk: { scores } } };
    },
    reset(room) {
      const seats = gauntletSeats(gauntletOf(room)).length;
      const nobody = { ...seatedLineup([], seats), phase: 'idle' as const, revive: null, lastRound: null };
      const { patch } = reseated(room, nobody);
      return {
        patch: { ...patch, pk: { ...patch?.pk, phase: 'idle', endsAt: null, settlesAt: null, winner: null } },
      };
    },
    reviveStart(room, command, { now }) {
      if (gauntletOf(room).phase !== 'revive_offer') return { error: 'gauntlet_no_revive_offer' };
      const targetDiamonds = Number(command.targetDiamonds);
      if (!(targetDiamonds > 0)) return { error: 'invalid_target' };
      const clock = startClock(gauntletOf(room).reviveDurationMs ?? 60_000, now);
      const revive: GauntletRevive = { status: 'running', targetDiamonds, progressDiamonds: 0 };
      return {
        patch: { ...changed(room, { phase: 'reviving', revive }).patch, pk: { phase: 'running', ...clock } },
        later: atEndOf(clock, now, { cmd: 'gauntlet.timeUp' }),
      };
    },
    reviveDecline: (room) => finish(room, false),
  },
  steps: {
    timeUp: (room, _command, { now, journal }) =>
      isLive(gauntletOf(room)) && room.pk.phase === 'running' && hasRunOut(room.pk, now)
        ? settlePk(now, 'gauntlet.settled', journal.bufferMs)
        : undefined,
    settled(room, _command, { now }) {
      const before = gauntletOf(room);
      if (!hasSettled(room, now) || !isLive(before)) return undefined;
      const winner = winnerOf(before, room.pk.scores);
      const streak = before.defender?.winStreak ?? 0;
      const mayRevive =
        before.reviveEnabled && before.phase === 'running' && streak >= (before.streakThreshold ?? 10);
      if (mayRevive && winner !== 'defender' && winner !== 'draw') {
        const lastRound = { winner, revived: false };
        const offer = { phase: 'revive_offer' as const, revive: { status: 'offer' }, lastRound };
        return { patch: { ...changed(room, offer).patch, pk: { phase: 'ended', settlesAt: null } } };
      }
      return finish(room, false);
    },
  },
  onViewerEvent(room, event) {
    const { phase, revive } = gauntletOf(room);
    if (event.kind !== 'gift' || phase !== 'reviving' || !revive) return undefined;
    const progressDiamonds = (revive.progressDiamonds ?? 0) + event.row.diamonds;
    if (progressDiamonds >= (revive.targetDiamonds ?? 0)) return finish(room, true);
    return changed(room, { revive: { ...revive, progressDiamonds } });
  },
};

/** Who has left the roster leaves the gauntlet too, though not in the middle of a round. */
export function lineupAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const { gauntlet } = room;
  if (!gauntlet || before.hostLibrary?.entries === room.hostLibrary?.entries) return undefined;
  const lineup = gauntletLineup(gauntlet);
  const hasLeft = (fighter: GauntletFighter) => !fighter.rosterUnlinked && isUnlinked(room, fighter);
  const staying = lineup
    .filter((fighter) => isLive(gauntlet) || !hasLeft(fighter))
    .map((fighter) => ({ ...fighter, rosterUnlinked: isUnlinked(room, fighter) }));
  if (isSameJson(staying, lineup)) return undefined;
  const left = lineup.length - staying.length;
  const rosterRemovedCount = (gauntlet.rosterRemovedCount ?? 0) + left;
  const places = { ...seatedLineup(staying, gauntletSeats(gauntlet).length), rosterRemovedCount };
  return (left > 0 ? reseated(room, places) : changed(room, places)).patch;
}

/** A patch keeps what it leaves out: a guest would take over the sticker and the account of who had the seat before. */
const NOTHING_KNOWN = { hostId: null, handle: null, tiktokUserId: null, avatarUrl: null, giftId: null };

const gauntletOf = (room: RoomState) => room.gauntlet ?? freshGauntlet();
const changed = changerOf('gauntlet', freshGauntlet);

export function isLive({ phase }: GauntletState): boolean {
  return phase === 'running' || phase === 'revive_offer' || phase === 'reviving';
}

/** Other people on stage: the score board starts anew. */
function reseated(room: RoomState, fields: Partial<GauntletState>): Change {
  const scores = arenaScores({ ...gauntletOf(room), ...fields });
  const isOnAir = room.activeGame === GAUNTLET_GAME;
  return { patch: { ...changed(room, fields).patch, ...(isOnAir && { pk: { scores } }) } };
}

/** The round is decided: the stage changes, and the next one can begin. */
function finish(room: RoomState, revived: boolean): Change {
  const before = gauntletOf(room);
  const winner = revived ? 'defender' : winnerOf(before, room.pk.scores);
  const { patch } = reseated(room, {
    phase: 'ended',
    revive: null,
    lastRound: { winner, revived },
    ...rotated(before, winner, room.pk.scores),
  });
  const end = { phase: 'ended' as const, settlesAt: null, endsAt: null, winner: null, powerups: noPowerups };
  return { patch: { ...patch, pk: { ...patch?.pk, ...end } } };
}

function renamedFields(record: Record<string, unknown>, names: Record<string, keyof GauntletState>) {
  return Object.fromEntries(
    Object.entries(names).flatMap(([from, to]) => (record[from] === undefined ? [] : [[to, record[from]]])),
  );
}

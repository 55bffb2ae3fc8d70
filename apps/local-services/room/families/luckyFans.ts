/*
 * Draws winners from a list of names or from the tickets that viewers earn with gifts. With timed
 * or giftEntry on there are rounds, which go from running, perhaps by way of paused, to locked and
 * drawn; without them a draw needs no round. start and resume arrange luckyFans.timeUp, which
 * locks the round. draw picks through winnersOf and hands the names to roll, which stores them at
 * once and sets the phase to rolling until reveal or the step revealed ends it. Two clocks live
 * side by side: roundEndsAt for the round, endsAt for the reveal.
 */
import {
  emptyRoomState,
  LUCKY_FANS_REVEAL_DELAY_DEFAULT_MS,
  LUCKY_FANS_WINNER_COUNT_MAX,
  type LuckyFansDraw,
  type LuckyFansState,
  type LuckyFansTicketEntry,
  type RoomState,
  rankRangeOf,
} from '@kelvo/protocol';
import { drawIndex } from '../chance';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import { type Change, type CommandContext, type CommandFamily, fieldsOf, textsOf } from '../commands';

/** Winners among the viewers: out of a list of names, or in rounds that viewers enter by giving. */
export const luckyFans: CommandFamily<'luckyFans'> = {
  commands: {
    start(room, _command, { now }) {
      const fans = fansOf(room);
      if (!hasRounds(fans)) return { error: 'lucky_fans_round_mode_off' };
      // A locked round still counts as active: it has to be drawn, ended or reset before the next
      // start, which empties the tickets.
      if (isActive(fans)) return { error: 'lucky_fans_round_running' };
      // A round by gifts alone gets no duration and stays open until it is locked by command. A
      // timed one without a duration of its own lasts 180000 ms, which is 3 minutes.
      const clock = startClock(fans.timed ? (fans.roundDurationMs ?? 180_000) : null, now);
      return {
        ...changed({
          status: 'idle',
          roundStatus: 'running',
          roundEndsAt: clock.endsAt,
          pausedRemainingMs: null,
          ticketEntries: [],
          drawPhase: 'idle',
        }),
        later: atEndOf(clock, now, { cmd: 'luckyFans.timeUp' }),
      };
    },
    lock(room) {
      const { roundStatus } = fansOf(room);
      const isOpen = roundStatus === 'running' || roundStatus === 'paused';
      return isOpen ? changed(locked) : { error: 'lucky_fans_round_not_running' };
    },
    draw(room, _command, context) {
      const fans = fansOf(room);
      if (fans.drawPhase === 'rolling') return { error: 'lucky_fans_rolling' };
      // Asked before the check for locked, because a drawn round isn't locked either and would get
      // the wrong error.
      if (hasRounds(fans) && fans.roundStatus === 'drawn') return { error: 'lucky_fans_round_already_drawn' };
      if (hasRounds(fans) && fans.roundStatus !== 'locked') return { error: 'lucky_fans_round_not_locked' };
      const winners = winnersOf(fans, context);
      // Happens with no names or tickets, and also if everyone in the pool is excluded. Nothing
      // has been stored by then, so the round stays locked.
      if (winners.length === 0) return { error: 'lucky_fans_no_tickets' };
      return roll(fans, winners, context.now);
    },
    reveal: () => changed({ drawPhase: 'idle', endsAt: null }),
    // The draw stays in the history with a mark. If it was the latest one of a drawn round, the
    // round goes back to locked, so it can be drawn again from the same tickets.
    voidDraw(room, { drawnAt }) {
      const { history, roundStatus, lastDrawnAt } = fansOf(room);
      if (!history.some((draw) => draw.drawnAt === drawnAt)) return { error: 'lucky_fans_draw_not_found' };
      return changed({
        history: history.map((draw) => (draw.drawnAt === drawnAt ? { ...draw, voided: true } : draw)),
        ...(roundStatus === 'drawn' && drawnAt === lastDrawnAt && { roundStatus: 'locked' }),
      });
    },
    pause(room, _command, { now }) {
      const fans = fansOf(room);
      if (!hasRounds(fans)) return changed({ status: 'paused' });
      if (fans.roundStatus !== 'running') return { error: 'lucky_fans_round_not_running' };
      // The clock helpers read endsAt, which in this state is the time of the reveal, so the end
      // of the round is passed under that name. resume does the same, and there it must come after
      // the spread.
      const { pausedRemainingMs } = pauseClock({ endsAt: fans.roundEndsAt }, now);
      return changed({ roundStatus: 'paused', roundEndsAt: null, pausedRemainingMs });
    },
    resume(room, _command, { now }) {
      const fans = fansOf(room);
      if (!hasRounds(fans)) return changed({ status: 'idle' });
      if (fans.roundStatus !== 'paused') return { error: 'lucky_fans_round_not_running' };
      const clock = resumeClock({ ...fans, endsAt: fans.roundEndsAt }, now);
      return {
        ...changed({ roundStatus: 'running', roundEndsAt: clock.endsAt, pausedRemainingMs: null }),
        later: atEndOf(clock, now, { cmd: 'luckyFans.timeUp' }),
      };
    },
    // The history and the last winners survive the end; reset clears them too.
    end: () => changed({ ...cleared, status: 'ended' }),
    reset: () => changed({ ...cleared, status: 'idle', lastWinners: null, lastDrawnAt: null, history: [] }),

    setWinnerCount(room, { winnerCount }) {
      const fans = fansOf(room);
      // Anything that is no number, and 0, becomes 1; 2.9 becomes 2 and -3 becomes 1.
      const count = Math.min(LUCKY_FANS_WINNER_COUNT_MAX, Math.max(1, Math.trunc(Number(winnerCount)) || 1));
      // In an active round the count may rise but not fall.
      if (isActive(fans) && count < fans.winnerCount) return { error: 'lucky_fans_winner_count_lower' };
      return changed({ winnerCount: count });
    },
    setReverse: (_room, { reverse }) => changed({ reverse: reverse === true }),
    setEntries(room, { entries }) {
      const refusal = listLock(fansOf(room));
      // entryKeys runs parallel to entries, index by index. Typed names have no id, so they get
      // null.
      return refusal ?? changed({ entries: textsOf(entries), entryKeys: textsOf(entries).map(() => null) });
    },
    importRoster(room, { source, topN, minDiamonds }) {
      const refusal = listLock(fansOf(room));
      if (refusal) return refusal;
      const board = source === 'roundRank' ? room.roundRank : room.topLikers;
      const { from, to } = rankRangeOf(board);
      // Ranks count from 1, so a board that shows ranks 4 to 10 is read from index 3 and gives up
      // to 7 rows. As the filter comes before the cut, rows further down move up for those with
      // too small a count.
      const enough = (board?.entries ?? [])
        .slice(from - 1)
        .filter((entry) => entry.count >= Number(minDiamonds ?? 0));
      // No number, or 0, takes as many as the board shows.
      const rows = enough.slice(0, Number(topN) || to - from + 1);
      if (rows.length === 0) return { error: 'lucky_fans_import_none' };
      return changed({ entries: rows.map((row) => row.nickname), entryKeys: rows.map((row) => row.id) });
    },
    configure(room, command) {
      const fields = fieldsOf(command);
      const fans = fansOf(room);
      // These two fields decide whether there are rounds at all. Naming one is enough for the
      // refusal, even with the value it already has.
      if (isActive(fans) && ('timed' in fields || 'giftEntry' in fields))
        return { error: 'lucky_fans_round_active' };
      return changed(fields);
    },
  },
  steps: {
    // Does nothing if the round was paused, locked or given a later end in the meantime.
    timeUp: (room, _command, { now }) =>
      fansOf(room).roundStatus === 'running' && hasRunOut({ endsAt: fansOf(room).roundEndsAt }, now)
        ? changed(locked)
        : undefined,
    revealed: (room, _command, { now }) =>
      hasRunOut(fansOf(room), now) ? changed({ drawPhase: 'idle', endsAt: null }) : undefined,
  },
  onViewerEvent(room, event) {
    const {
      giftEntry,
      roundStatus,
      thresholdDiamonds = 100,
      ticketEntries = [],
      maxTicketsPerUser,
    } = fansOf(room);
    if (event.kind !== 'gift' || !giftEntry || roundStatus !== 'running') return undefined;
    const { viewer, row } = event;
    // A combo is one gift; apart from that, small ones never add up to a ticket.
    const earned = Math.floor(row.diamonds / thresholdDiamonds);
    if (earned === 0) return undefined;
    const known = ticketEntries.find((entry) => entry.userId === viewer.id);
    // With 4 tickets, 3 more and a limit of 5 the viewer has 5. A limit of 0 or none means no
    // limit.
    const tickets = Math.min((known?.tickets ?? 0) + earned, maxTicketsPerUser || Number.POSITIVE_INFINITY);
    // Tickets belong to the user id, and the nickname is renewed with each gift that earns one.
    const entry: LuckyFansTicketEntry = { userId: viewer.id, nickname: viewer.nickname, tickets };
    return changed({
      ticketEntries: known
        ? ticketEntries.map((each) => (each === known ? entry : each))
        : [...ticketEntries, entry],
    });
  },
};

const fansOf = (room: RoomState): LuckyFansState => room.luckyFans ?? emptyRoomState('').luckyFans;
const changed = (luckyFans: Partial<LuckyFansState>): Change => ({ patch: { luckyFans } });
const hasRounds = ({ timed, giftEntry }: LuckyFansState) => Boolean(timed || giftEntry);
/**
 * drawn is left out, so the next round can start right after a draw.
 */
const isActive = ({ roundStatus }: LuckyFansState) =>
  roundStatus === 'running' || roundStatus === 'paused' || roundStatus === 'locked';

const locked = { roundStatus: 'locked', roundEndsAt: null, pausedRemainingMs: null } as const;
/**
 * roundStatus must come after the spread of locked to replace its value. Settings such as the
 * winner count and the guaranteed names are not in here and stay.
 */
const cleared: Partial<LuckyFansState> = {
  ...locked,
  roundStatus: 'idle',
  drawPhase: 'idle',
  endsAt: null,
  entries: [],
  entryKeys: [],
  ticketEntries: [],
};

/**
 * A refusal for commands that replace the list: names don't count with entry by gifts, and they
 * must not change under a rolling draw or in a locked round.
 */
function listLock(fans: LuckyFansState) {
  if (fans.giftEntry) return { error: 'lucky_fans_gift_entry_names_disabled' };
  if (fans.drawPhase === 'rolling') return { error: 'lucky_fans_rolling' };
  return fans.roundStatus === 'locked' ? { error: 'lucky_fans_round_locked' } : undefined;
}

function roll(fans: LuckyFansState, winners: string[], now: number): Change {
  const isManual = fans.revealMode === 'manual';
  // Without an end time the draw keeps rolling until the command reveal.
  const endsAt = isManual ? null : now + (fans.revealDelayMs ?? LUCKY_FANS_REVEAL_DELAY_DEFAULT_MS);
  // drawnAt also serves as the key by which voidDraw finds this draw.
  const draw: LuckyFansDraw = { winners, drawnAt: now };
  // The winners are stored before they are revealed. A guaranteed name that has won leaves the
  // list, so the guarantee is used up by one draw. Without rounds the roundStatus stays, and the
  // next draw may follow once this one has stopped rolling.
  return {
    ...changed({
      drawPhase: 'rolling',
      endsAt,
      lastWinners: winners,
      lastDrawnAt: now,
      history: [...fans.history, draw],
      guaranteedNames: fans.guaranteedNames.filter((name) => !winners.includes(name)),
      ...(hasRounds(fans) && { roundStatus: 'drawn' }),
    }),
    later: atEndOf({ endsAt }, now, { cmd: 'luckyFans.revealed' }),
  };
}

interface Ticket {
  name: string;
  weight: number;
}

/** The guaranteed names first, where the entry is free; then the draw. */
function winnersOf(fans: LuckyFansState, { random }: CommandContext): string[] {
  const { giftEntry, ticketEntries = [], entries, guaranteedNames, winnerCount, maxWinsPerUser = 1 } = fans;
  const barred = fans.excludedNames ?? [];
  const ticketsOf = (names: readonly string[]) => names.map((name) => ({ name, weight: 1 }));
  // Tickets count as weight unless weighted is explicitly false; left undefined, it is on.
  const holders = ticketEntries.map(({ nickname, tickets }) => ({
    name: nickname,
    weight: fans.weighted === false ? 1 : tickets,
  }));
  const draw = (tickets: readonly Ticket[], places: number, maxWins: number) => {
    // Excluded names are out even if they are guaranteed.
    let pool = tickets.filter(({ name }) => !barred.includes(name));
    const winners: string[] = [];
    // Stops early when the pool is empty: three places, two names and one win each give two
    // winners.
    while (winners.length < places && pool.length > 0) {
      const weights = pool.map(({ weight }) => weight);
      const won = pool[drawIndex(weights, random)];
      if (!won) break;
      winners.push(won.name);
      const wins = winners.filter((name) => name === won.name).length;
      // A winner stays in the pool until the limit is reached. Wins go by name, so all tickets
      // under that name leave together.
      if (wins >= maxWins) pool = pool.filter(({ name }) => name !== won.name);
    }
    return winners;
  };
  // With entry by gifts the guaranteed names have no part in the draw.
  if (giftEntry) return draw(holders, winnerCount, maxWinsPerUser);
  // Each guaranteed name can win once here and is kept out of the second draw. With 3 places and 2
  // guaranteed winners, 1 place is left for the others.
  const first = draw(ticketsOf(guaranteedNames), winnerCount, 1);
  const others = entries.filter((name) => !guaranteedNames.includes(name));
  return [...first, ...draw(ticketsOf(others), winnerCount - first.length, maxWinsPerUser)];
}

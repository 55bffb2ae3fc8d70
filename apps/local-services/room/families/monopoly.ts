import {
  isOneOf,
  isRecord,
  MONOPOLY_DICE_STYLE_IDS,
  MONOPOLY_PLACE_SETS,
  MONOPOLY_STYLE_IDS,
  type MonopolyState,
  PK_SIDE_LETTERS,
  type PkSideLetter,
  type RoomState,
} from '@kelvo/protocol';
import { drawIndex } from '../chance';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import { colourAt } from '../colours';
import {
  type Change,
  type CommandContext,
  type CommandFamily,
  changerOf,
  fieldsOf,
  type Later,
} from '../commands';
import {
  AT_START,
  type BoardSeat,
  bailWindow,
  bought,
  freshBoard,
  jailed,
  landing,
  newMonopoly,
  othersThan,
  RELEASED,
  seatInTurn,
  summaryOf,
  TILES,
  TOP_LEVEL,
  tilesOf,
  wheelOf,
  withSeat,
  withTile,
} from '../monopolyBoard';

const notNow = { error: 'monopoly_not_now' };

/** The board game: the streamer rolls and spins, and the fans of each seat pay for it. */
export const monopoly: CommandFamily<'monopoly'> = {
  commands: {
    setSeats(room, { sides, names }) {
      const named = isRecord(names) ? names : {};
      const seats = PK_SIDE_LETTERS.filter((side) => Array.isArray(sides) && sides.includes(side)).map(
        (side, index): BoardSeat => ({
          side,
          name: typeof named[side] === 'string' ? named[side] : side,
          handle: playerOn(room, side),
          color: colourAt(index),
          ...AT_START,
        }),
      );
      if (!isOver(gameOf(room))) return { error: 'monopoly_running' };
      return changed(room, { seats });
    },
    config: (room, command) => changed(room, fieldsOf(command)),
    setStyle: (room, { style }) =>
      isOneOf(MONOPOLY_STYLE_IDS, style) ? changed(room, { style }) : { error: 'invalid_style' },
    setDiceStyle: (room, { diceStyle }) =>
      isOneOf(MONOPOLY_DICE_STYLE_IDS, diceStyle) ? changed(room, { diceStyle }) : { error: 'invalid_style' },
    setPlaceSet: (room, { placeSet }) =>
      isOneOf(MONOPOLY_PLACE_SETS, placeSet) ? changed(room, { placeSet }) : { error: 'invalid_place_set' },

    start(room) {
      const { seats } = gameOf(room);
      if (seats.length < 2) return { error: 'monopoly_seats' };
      if (!isOver(gameOf(room))) return { error: 'monopoly_running' };
      return changed(room, {
        ...cleared,
        phase: 'awaitingRoll',
        currentSide: seats[0]?.side ?? null,
        turnIndex: 1,
        tiles: freshBoard(),
        seats: seats.map((seat) => ({ ...seat, ...AT_START })),
      });
    },
    roll(room, _command, { random }) {
      const game = gameOf(room);
      const seat = seatInTurn(game);
      const rollsAgain = game.phase === 'awaitingAdvance' && (seat?.extraRolls ?? 0) > 0;
      if (!seat || game.paused || (game.phase !== 'awaitingRoll' && !rollsAgain)) return notNow;
      const steps = 2 + Math.floor(random() * 6) + Math.floor(random() * 6);
      const seats = rollsAgain
        ? withSeat(game, seat.side, { extraRolls: (seat.extraRolls ?? 1) - 1 })
        : game.seats;
      return moving(room, { ...game, seats }, seat, steps);
    },
    next: (room, _command, context) =>
      isOver(gameOf(room)) ? notNow : shown(room, nextTurn(gameOf(room)), context),
    propertyChoice(room, { choice }, context) {
      const { funding } = gameOf(room);
      if (!funding?.propertyChoice) return notNow;
      const targetDiamonds = funding.acquisitionDiamonds ?? funding.targetDiamonds;
      const chosen = choice === 'acquisition' ? { isAcquisition: true, targetDiamonds } : { isBail: true };
      return shown(room, { funding: { ...funding, propertyChoice: false, ...chosen } }, context);
    },
    fundingStart: (room, _command, { now }) => startFunding(room, now),
    spin: (room, _command, context) => spin(room, context),
    pause(room, _command, { now }) {
      const { funding, wheel, paused } = gameOf(room);
      if (paused) return notNow;
      return changed(room, {
        paused: true,
        ...(funding && {
          funding: { ...funding, ...pauseClock(funding, now), autoStartAt: null, settlesAt: null },
        }),
        ...(wheel && { wheel: { ...wheel, autoSpinAt: null } }),
      });
    },
    /** What was under way, or was to come by itself, gets its time again. */
    resume(room, _command, context) {
      const { phase, paused, funding, wheel, moveStepMs = 400, wheelSpinMs = 5_000 } = gameOf(room);
      if (!paused) return notNow;
      const { now } = context;
      if (funding?.started) {
        const clock = resumeClock(funding, now);
        return {
          ...changed(room, { paused: false, funding: { ...funding, ...clock } }),
          later: atEndOf(clock, now, { cmd: 'monopoly.fundingOver' }),
        };
      }
      const change = shown(room, { paused: false, funding, wheel }, context);
      const later = [...(change.later ?? [])];
      if (phase === 'moving') later.push({ afterMs: moveStepMs, step: { cmd: 'monopoly.landed' } });
      if (wheel && wheel.resultIndex !== null)
        later.push({ afterMs: wheelSpinMs, step: { cmd: 'monopoly.stopped' } });
      return { ...change, later };
    },
    finish(room, _command, { journal }) {
      const game = gameOf(room);
      if (isOver(game)) return notNow;
      const round = journal.openRound();
      const given = new Map<string, number>();
      for (const { roundId, row } of journal.gifts) {
        const nickname = row.nickname ?? '';
        if (roundId === round?.id) given.set(nickname, (given.get(nickname) ?? 0) + row.diamonds);
      }
      const [top] = [...given].sort(([, a], [, b]) => b - a);
      const summary = summaryOf(game, top ? { nickname: top[0], diamonds: top[1] } : null);
      return changed(room, { ...cleared, phase: 'finished', summary });
    },
    reset: (room) =>
      changed(room, { ...cleared, phase: 'idle', currentSide: null, turnIndex: 0, tiles: freshBoard() }),
  },
  steps: {
    landed(room, _command, context) {
      const game = gameOf(room);
      const seat = seatInTurn(game);
      if (game.phase !== 'moving' || game.paused || !seat) return undefined;
      return shown(room, landing(game, seat), context);
    },
    fundingAuto: (room, _command, { now }) =>
      hasRunOut({ endsAt: gameOf(room).funding?.autoStartAt }, now) ? startFunding(room, now) : undefined,
    /** The last gifts may still be on their way. */
    fundingOver(room, _command, { now, journal }) {
      const { funding } = gameOf(room);
      if (!funding?.started || funding.settlesAt || !hasRunOut(funding, now)) return undefined;
      return {
        ...changed(room, { funding: { ...funding, settlesAt: now + journal.bufferMs } }),
        later: [{ afterMs: journal.bufferMs, step: { cmd: 'monopoly.fundingFailed' } }],
      };
    },
    fundingFailed(room, _command, context) {
      const { funding, penaltyItems = [], seats, tiles } = gameOf(room);
      if (!funding || !hasRunOut({ endsAt: funding.settlesAt }, context.now)) return undefined;
      const owner = tiles.find(({ index }) => index === funding.tileIndex)?.ownerSide;
      // Nobody is harmed by an open plot, an upgrade or a bail that finds no money.
      if (!owner || owner === funding.side) {
        return changed(room, { phase: 'awaitingAdvance', funding: null });
      }
      const penalties = (seats as BoardSeat[]).find((seat) => seat.side === funding.side)?.penalties ?? 0;
      const failed = {
        phase: 'penalty' as const,
        funding: null,
        wheel: wheelOf(penaltyItems),
        seats: withSeat(gameOf(room), funding.side, { penalties: penalties + 1 }),
      };
      return shown(room, failed, context);
    },
    spinAuto: (room, _command, context) =>
      hasRunOut({ endsAt: gameOf(room).wheel?.autoSpinAt }, context.now) ? spin(room, context) : undefined,
    stopped(room) {
      const game = gameOf(room);
      const { wheel } = game;
      const seat = seatInTurn(game);
      if (!wheel || wheel.resultIndex === null || wheel.settled || game.paused || !seat) return undefined;
      const settled = { wheel: { ...wheel, settled: true } };
      return game.phase === 'chance' ? drawn(room, { ...game, ...settled }, seat) : changed(room, settled);
    },
  },
  onViewerEvent(room, event) {
    if (event.kind !== 'gift' || room.activeGame !== 'monopoly_board') return undefined;
    const game = gameOf(room);
    const { funding } = game;
    if (!funding?.started || game.paused) return undefined;
    const raisedDiamonds = funding.raisedDiamonds + event.row.diamonds;
    const sponsored = game.seats.find((seat) => seat.side === funding.side)?.sponsoredDiamonds ?? 0;
    const seats = withSeat(game, funding.side, { sponsoredDiamonds: sponsored + event.row.diamonds });
    const raised = { ...funding, raisedDiamonds };
    if (raisedDiamonds < funding.targetDiamonds) return changed(room, { seats, funding: raised });
    return changed(room, {
      seats,
      ...bought({ ...game, seats }, raised),
      phase: 'awaitingAdvance',
      funding: null,
    });
  },
};

/** Seats are taken in the order of the roster; behind its end, the host on that side of a battle plays. */
function playerOn({ hostLibrary, hostProfiles }: RoomState, side: PkSideLetter) {
  const host = hostLibrary?.entries[PK_SIDE_LETTERS.indexOf(side)];
  return host?.handle ?? hostProfiles?.profiles.find(({ slot }) => slot === side)?.handle ?? null;
}

const gameOf = (room: RoomState) => room.monopoly ?? newMonopoly();
const changed = changerOf('monopoly', newMonopoly);
const isOver = ({ phase }: MonopolyState) => phase === 'idle' || phase === 'finished' || phase === undefined;
const cleared = {
  paused: false,
  funding: null,
  wheel: null,
  lastChance: null,
  lastRoll: null,
  summary: null,
};

function moving(room: RoomState, game: MonopolyState, seat: BoardSeat, steps: number): Change {
  const passedGo = seat.position + steps >= TILES;
  const position = (seat.position + steps + TILES) % TILES;
  const laps = seat.laps + (passedGo ? 1 : 0);
  return {
    ...changed(room, {
      phase: 'moving',
      wheel: null,
      lastRoll: { passedGo },
      seats: withSeat(game, seat.side, { position, laps }),
    }),
    later: [{ afterMs: Math.abs(steps) * (game.moveStepMs ?? 400), step: { cmd: 'monopoly.landed' } }],
  };
}

/** The next seat rolls, or raises its bail while it sits in jail. */
function nextTurn(game: MonopolyState): Partial<MonopolyState> {
  const at = game.seats.findIndex((seat) => seat.side === game.currentSide);
  const next = game.seats[(at + 1) % game.seats.length];
  if (!next) return {};
  const turn = { ...cleared, currentSide: next.side, turnIndex: (game.turnIndex ?? 0) + 1 };
  const seats = game.seats.map((seat) => ({
    ...seat,
    extraRolls: seat.side === game.currentSide ? 0 : (seat.extraRolls ?? 0),
    jailPendingSides: seat.jailPendingSides?.filter((side) => side !== game.currentSide),
  }));
  const passed = { ...game, seats };
  if (!next.inJail) return { ...turn, seats, phase: 'awaitingRoll' };
  const left = (next.jailRoundsRemaining ?? 1) - 1;
  if (left <= 0) {
    return { ...turn, phase: 'awaitingRoll', seats: withSeat(passed, next.side, RELEASED) };
  }
  return {
    ...turn,
    phase: 'funding',
    funding: bailWindow(game, next.side),
    seats: withSeat(passed, next.side, {
      jailRoundsRemaining: left,
      jailPendingSides: othersThan(game, next.side),
    }),
  };
}

function startFunding(room: RoomState, now: number) {
  const { funding, fundingDurationMs, acquisitionDurationMs } = gameOf(room);
  if (!funding || funding.started || funding.propertyChoice) return notNow;
  const clock = startClock(
    (funding.isAcquisition ? acquisitionDurationMs : fundingDurationMs) ?? 60_000,
    now,
  );
  return {
    ...changed(room, { funding: { ...funding, started: true, autoStartAt: null, ...clock } }),
    later: atEndOf(clock, now, { cmd: 'monopoly.fundingOver' }),
  };
}

/** A window for money or a wheel; they start by themselves where the streamer has set it so. */
function shown(room: RoomState, fields: Partial<MonopolyState>, { now }: CommandContext): Change {
  const game = gameOf(room);
  const { funding, wheel } = fields;
  const startsItself = funding?.isAcquisition ? game.acquisitionAutoStart : game.fundingAutoStart;
  const autoStartAt =
    funding && !funding.propertyChoice && startsItself ? now + (game.fundingAutoStartDelayMs ?? 0) : null;
  const autoSpinAt =
    wheel?.resultIndex === null && game.wheelAutoSpin ? now + (game.wheelAutoSpinDelayMs ?? 0) : null;
  return {
    ...changed(room, {
      ...fields,
      ...(funding && { funding: { ...funding, autoStartAt } }),
      ...(wheel && { wheel: { ...wheel, autoSpinAt } }),
    }),
    later: [
      ...atEndOf({ endsAt: autoStartAt }, now, { cmd: 'monopoly.fundingAuto' }),
      ...atEndOf({ endsAt: autoSpinAt }, now, { cmd: 'monopoly.spinAuto' }),
    ],
  };
}

function spin(room: RoomState, { random }: CommandContext) {
  const { phase, wheel, chanceCards = [], penaltyItems = [], wheelSpinMs = 5_000 } = gameOf(room);
  if (!wheel || wheel.resultIndex !== null) return notNow;
  const weights = (phase === 'chance' ? chanceCards : penaltyItems).map((entry) => entry.weight);
  const later: Later[] = [{ afterMs: wheelSpinMs, step: { cmd: 'monopoly.stopped' } }];
  return {
    ...changed(room, { wheel: { ...wheel, resultIndex: drawIndex(weights, random), autoSpinAt: null } }),
    later,
  };
}

/** What the drawn chance card does. */
function drawn(room: RoomState, game: MonopolyState, seat: BoardSeat): Change {
  const card = game.chanceCards?.[game.wheel?.resultIndex ?? 0];
  const action = card?.action ?? 'none';
  const steps = card?.steps ?? 0;
  const tile = tilesOf(game)[seat.position];
  const own = tilesOf(game).find((each) => each.ownerSide === seat.side && each.level < TOP_LEVEL);
  const event = { side: seat.side, event: action, text: card?.text, steps };
  const done = (fields: Partial<MonopolyState>, more = {}) =>
    changed(room, {
      phase: 'awaitingAdvance',
      wheel: game.wheel,
      lastChance: { ...event, ...more },
      ...fields,
    });
  switch (action) {
    case 'jail':
      return done(jailed(game, seat));
    case 'extraRoll':
      return done({ seats: withSeat(game, seat.side, { extraRolls: (seat.extraRolls ?? 0) + 1 }) });
    case 'upgrade': {
      const upgraded = tile?.ownerSide === seat.side && tile.level < TOP_LEVEL ? tile : own;
      if (!upgraded) return done({}, { applied: false });
      const toLevel = upgraded.level + 1;
      return done({ tiles: withTile(game, upgraded.index, { level: toLevel }) }, { applied: true, toLevel });
    }
    case 'move': {
      const move = moving(room, game, seat, steps);
      return { ...move, patch: { monopoly: { ...move.patch?.monopoly, lastChance: event } } };
    }
    default:
      return done({});
  }
}

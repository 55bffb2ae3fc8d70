/*
 * Turns the state of the song requests, teams, grid, solo and monopoly games into Drawing values,
 * with one function per widget name in GAMES. Each has fallbacks for a game that the room lacks,
 * so a drawing comes out even then. Time enters only as now, from which the grid also picks its
 * page, so the functions keep no state and have to be called again for clocks and pages to move
 * on. The tables and helpers below GAMES are read when a function runs, after the module has
 * loaded.
 */
import {
  DEFAULT_MONOPOLY_STYLE,
  findCatalogGift,
  GRID_ARRANGEMENT_DEFAULT,
  GRID_FX_COLOR_DEFAULT,
  GRID_FX_COLOR_HEX,
  gridSlotsPerPage,
  identityDisplayOf,
  type MonopolyBadge,
  type MonopolySeat,
  type MonopolySummary,
  ownValue,
  resolveGridCellBg,
  type SongRequestState,
} from '@kelvo/protocol';
import { FIRST_PLACE_LOOKS, soloLook } from '../../../console/art/pictures/goals';
import { countdown, type Draw, type Row, shareOf, sideName } from './drawing';
import { LOOKS, lookOf } from './looks';

/** Who has signed up; from the draw on who has won, until the first song is named; then the songs that wait. */
function songRows({ nowPlaying, queue, round }: Partial<SongRequestState> = {}): Row[] {
  if (round?.status === 'open' || round?.status === 'closed') {
    // Where certain gifts sign viewers up, their number counts, whatever they are worth.
    const isByGift = round.triggerMode === 'gift';
    // map makes a new list, so the sort leaves the room's own entries in their order.
    const ranked = round.entries
      .map(({ nickname, diamonds, giftCount = 0 }) => ({
        label: nickname,
        value: isByGift ? giftCount : diamonds,
      }))
      .sort((one, other) => other.value - one.value);
    // A bar is full at the leader's count for gifts, and at the threshold for diamonds: with gift
    // counts 8 and 4, both are measured against 8.
    const full = isByGift ? ranked[0]?.value : round.thresholdDiamonds;
    return ranked.map((row) => ({ ...row, share: shareOf(row.value, full) }));
  }
  // Winners show only while no song plays and none waits. Once one plays, an empty queue gives an
  // empty list instead.
  if (!nowPlaying && !queue?.length) {
    return (round?.winners ?? []).map(({ nickname }) => ({ label: `🎉 ${nickname}` }));
  }
  return (queue ?? []).map(({ title, requestedBy }) => ({ label: title, value: requestedBy ?? '' }));
}

/** Games without a score bar. */
export const GAMES: Readonly<Record<string, Draw>> = {
  song: (room, { now }) => {
    const { nowPlaying, round } = room.songRequest ?? {};
    return {
      kind: 'songs',
      title: nowPlaying ? `♪ ${nowPlaying.title}` : '♪',
      clock: countdown(round?.endsAt, now),
      look: lookOf(room, 'song'),
      rows: songRows(room.songRequest),
    };
  },

  // A team's points are found in the pk scores by its side, and a side without a row there counts
  // as 0.
  teams: (room) => ({
    look: lookOf(room, 'teams'),
    columns: 2,
    shape: 'card',
    rows: (room.teams?.teams ?? []).map(({ side, name, roster, color }) => ({
      label: `${sideName(name)} (${roster.length})`,
      value: room.pk.scores.find((row) => row.side === side)?.score ?? 0,
      colour: color,
      share: 1,
    })),
  }),

  grid(room, { now }) {
    const {
      slots = [],
      phase,
      timerMode,
      showScore,
      fxColor,
      countdownPosition,
      countdownAlign,
      highlightTop,
      top1Style,
    } = room.grid ?? {};
    const { arrangement = GRID_ARRANGEMENT_DEFAULT, pageSize, pages, slotLayout, cellBg } = room.grid ?? {};
    const perPage = pageSize ?? gridSlotsPerPage(arrangement);
    const turnMs = (pages?.[0]?.carouselSec ?? 10) * 1000;
    // The page follows from the time alone, so nothing has to be remembered. 20 slots at 8 a page
    // make 3 pages; at 10 seconds each, a now of 25000 gives page 2, slots 16 to 19. Math.max
    // keeps an empty grid from a remainder by zero.
    const page = Math.floor(now / turnMs) % Math.max(1, Math.ceil(slots.length / perPage));
    const shown = slots.slice(page * perPage, (page + 1) * perPage);
    // Reads the number of rows out of names such as row2; a name without one gives NaN, and so a
    // single column. With two rows, 8 shown slots make 4 columns.
    const rows = Number(/^row(\d)/.exec(arrangement)?.[1]);
    const columns = rows ? Math.ceil(shown.length / rows) : 1;
    // Taken over all pages, so a page without the leader marks nobody. Slots that tie at the top
    // are marked together, and none is while every count is 0.
    const most = Math.max(0, ...slots.map(({ votes = 0 }) => votes));
    // The end of a timed round reveals them.
    const hidesVotes = showScore === false && (timerMode === 'untimed' || phase !== 'ended');
    const clock = countdown(room.grid?.endsAt, now);
    return {
      ...(countdownPosition === 'bottom' ? { note: clock ?? '' } : { clock }),
      look: lookOf(room, 'grid'),
      columns,
      shape: 'card',
      css: {
        'font-size': `${Math.min(1, 5 / columns)}em`,
        '--mark': GRID_FX_COLOR_HEX[fxColor ?? GRID_FX_COLOR_DEFAULT],
        ...(resolveGridCellBg(cellBg) !== 'solid' && {
          '--cell': 'color-mix(in srgb, var(--panel) 45%, #0000)',
        }),
        '--face': slotLayout === 'card' ? '3.4em' : '2.2em',
        '--head': countdownAlign?.split('_')[0] ?? 'center',
      },
      rows: shown.map(
        (slot): Row => ({
          label: `${slot.name}\n${slot.text || slot.giftName || ''}`.trim(),
          value: hidesVotes ? '' : (slot.votes ?? 0),
          picture: slot.avatarUrl ?? findCatalogGift(room.giftCatalog?.items, slot.giftId)?.icon ?? null,
          isMirrored: slot.flipped === true,
          ...(highlightTop !== false &&
            most > 0 &&
            slot.votes === most && { isMarked: true, ring: FIRST_PLACE_LOOKS[top1Style ?? 'classic'] }),
        }),
      ),
    };
  },

  solo({ solo }, { now }) {
    const { current, score = 0, passThreshold, effectiveThreshold, goalText, hallOfFame = [] } = solo ?? {};
    const { levels = [], timeProgress, countdownClock, durationMs } = solo ?? {};
    const { showName, showAvatar } = identityDisplayOf(solo?.identityDisplay);
    // The first value that is set wins: effectiveThreshold, then passThreshold, then the last
    // level's at.
    const goal = effectiveThreshold ?? passThreshold ?? levels.at(-1)?.at;
    // Without an end, left is 0, which rules out the final countdown. That one runs from 10000 ms
    // down to just above 0, and shows the clock even where countdownClock is false.
    const left = (solo?.endsAt ?? now) - now;
    const isFinal = solo?.bigFinalCountdown === true && left > 0 && left <= FINAL_MS;
    const [best] = hallOfFame;
    return {
      title: showName ? (current?.name ?? '') : '',
      ...((countdownClock !== false || isFinal) && { clock: countdown(solo?.endsAt, now) }),
      look: soloLook(solo?.skin ?? 'classic'),
      css: { '--face': '2.6em' },
      kind: isFinal ? 'final' : '',
      rows: [
        {
          label: goalText || `◆ ${goal ?? ''}`,
          value: solo?.hideScore ? '' : score,
          share: shareOf(score, goal),
          picture: showAvatar ? (current?.avatarUrl ?? null) : null,
        },
        ...(timeProgress && durationMs ? [{ label: '⏱', share: shareOf(left, durationMs) }] : []),
      ],
      note: [
        ...levels.filter(({ at }) => at > 0).map(({ at, label }) => `${label} ${at}`),
        ...(best ? [`👑 ${best.name} ${best.score}`] : []),
      ]
        .filter(Boolean)
        .join('  ·  '),
    };
  },

  monopoly({ monopoly }, { now }) {
    const {
      seats = [],
      tiles = [],
      currentSide,
      funding,
      wheel,
      style = DEFAULT_MONOPOLY_STYLE,
      diceStyle,
      placeSet,
      summary,
    } = monopoly ?? {};
    // A wheel counts only once it has settled, so its outcome isn't in the title while it still
    // turns.
    const result = wheel?.settled ? wheel.sectors[wheel.resultIndex ?? 0] : undefined;
    // Stays undefined without funding, so the title falls through to the next choice: summary,
    // money, wheel result, then the seat whose turn it is.
    const money = funding && `${funding.raisedDiamonds} / ${funding.targetDiamonds} ◆`;
    const colourOf = (side: string | null) => seats.find((seat) => seat.side === side)?.color;
    return {
      title:
        (summary && '🏁') ||
        money ||
        result?.label ||
        result?.action ||
        `${wheel ? '🎡' : '🎲'} ${seatName(seats, currentSide)}`,
      clock: countdown(funding?.endsAt, now),
      look: LOOKS.coin_pop,
      figure: {
        tiles: tiles.map(({ index, type, ownerSide }) => ({
          mark: ownValue(TILE_MARKS, type) ?? '',
          colour: colourOf(ownerSide),
          pawns: seats.filter((seat) => seat.position === index).map((seat) => seat.color),
        })),
        middle: [`monopoly/${style}`, ...(diceStyle ? [`monoDice/${diceStyle}`] : [])],
      },
      columns: summary ? 2 : Math.min(4, seats.length),
      shape: 'card',
      rows: summary
        ? summaryRows(seats, summary)
        : seats.map((seat) => ({
            label: `${seat.name}${seat.inJail ? ' ⛓' : ''}`,
            value: `${tiles.filter((tile) => tile.ownerSide === seat.side).length} 🏠`,
            colour: seat.color,
            share: 1,
            isMarked: seat.side === currentSide,
          })),
      note: placeSet && !['none', 'auto'].includes(placeSet) ? placeSet.replaceAll('_', ' ') : '',
    };
  },
};

const BADGES: Readonly<Record<MonopolyBadge, string>> = {
  tycoon: '🏦',
  jailbird: '⛓️',
  unlucky: '🎭',
  beloved: '💖',
  explorer: '🧭',
  clean: '😇',
};

/** How the game went, in signs that every language reads. */
function summaryRows(seats: readonly MonopolySeat[], summary: MonopolySummary): Row[] {
  const { topJail, topPenalty, richestTile, topSponsor } = summary;
  // The values are built even where a record is missing, but a row without a name shows a dash and
  // an empty value, so such text never reaches the page.
  const records: [sign: string, name: string | undefined, value: string][] = [
    [TILE_MARKS.jail ?? '', seatName(seats, topJail?.side), `${topJail?.value} ×`],
    ['🎭', seatName(seats, topPenalty?.side), `${topPenalty?.value} ×`],
    ['🏠', seatName(seats, richestTile?.ownerSide), `${richestTile?.dealDiamonds} ◆`],
    ['💎', topSponsor?.nickname, `${topSponsor?.diamonds} ◆`],
  ];
  return [
    ...records.map(([sign, name, value]) => ({ label: `${sign} ${name || '—'}`, value: name ? value : '' })),
    ...summary.seats.map(({ name, color, badge }) => ({
      label: name,
      value: BADGES[badge],
      colour: color,
      share: 1,
    })),
  ];
}

/** How long the last seconds of a turn are counted in large figures. */
const FINAL_MS = 10_000;

const TILE_MARKS: Readonly<Record<string, string>> = {
  start: '🏁',
  chance: '❓',
  jail: '⛓️',
  rest: '☕',
  goToJail: '🚓',
};

/**
 * An unknown or missing side gives an empty name, which summaryRows takes as a record that nobody
 * holds.
 */
const seatName = (seats: readonly MonopolySeat[], side: string | null | undefined) =>
  seats.find((seat) => seat.side === side)?.name ?? '';

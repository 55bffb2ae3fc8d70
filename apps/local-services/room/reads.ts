import type { GridSlot, RoomState } from '@kelvo/protocol';
import { canGoOn, loadsOf } from './families/show';
import type { FinishedRound, GiftRecord, Journal } from './journal';
import type { Room } from './liveRoom';

/** What the room server tells over HTTP: figures of the show, its boards, and who has given for a cell of the wall. */
export const READS: Readonly<Record<string, (room: Room, query: URLSearchParams, now: number) => object>> = {
  stats: ({ state, journal }, _query, now) => ({
    overview: overviewOf(state, journal, now),
    rounds: journal.rounds.filter((round) => round.game !== 'monopoly_board').map(statsRow),
    monopolySummaries: journal.rounds.filter((round) => round.summary).map(monopolyRow),
    raffleDraws: [],
  }),
  'board-history': ({ state, journal }) => ({
    room: state.connection.room,
    entries: journal.rounds
      .slice(-30)
      .reverse()
      .map((round) => boardRow(round, journal)),
  }),
  'grid-donors': ({ state, journal }, query) => donorsOf(state, journal, query),
};

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);
const diamondsOf = (gifts: readonly GiftRecord[]) => sum(gifts.map((gift) => gift.row.diamonds));
const percentOf = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 1000) / 10);

const WINDOW_MS = 5 * 60_000;

function overviewOf(state: RoomState, journal: Journal, now: number) {
  const { gifts, startedAt, sessionDiamonds, donors } = journal;
  const hosts = new Map<string, { key: string; label: string; diamonds: number }>();
  for (const { key, name, diamonds } of [...donors.values()].flatMap((donor) => [...donor.hosts.values()])) {
    hosts.set(key, { key, label: name, diamonds: (hosts.get(key)?.diamonds ?? 0) + diamonds });
  }
  const timeline = Array.from({ length: Math.ceil((now - startedAt) / WINDOW_MS) || 1 }, (_, index) => {
    const from = startedAt + index * WINDOW_MS;
    const until = from + WINDOW_MS;
    return { startedAt: from, endedAt: until, diamonds: 0 };
  });
  for (const { row } of gifts) {
    const window = timeline[Math.floor((row.ts - startedAt) / WINDOW_MS)];
    if (window) window.diamonds += row.diamonds;
  }
  const peak = timeline.reduce((best, window) => (window.diamonds > best.diamonds ? window : best));
  const best = [...donors.values()].map((donor) =>
    sum([...donor.hosts.values()].map((host) => host.diamonds)),
  );
  const topThree = sum(best.sort((a, b) => b - a).slice(0, 3));
  return {
    status: 'live',
    complete: true,
    tiktokUsername: (state.connection as { handle?: string }).handle ?? '',
    startedAt,
    lastActivityAt: journal.lastActivityAt,
    totals: {
      diamonds: sessionDiamonds,
      donorCount: donors.size,
      giftPieces: sum(gifts.map((gift) => gift.count)),
      durationMs: now - startedAt,
    },
    timeline,
    hosts: [...hosts.values()]
      .sort((a, b) => b.diamonds - a.diamonds)
      .map((host) => ({ ...host, sharePct: percentOf(host.diamonds, sessionDiamonds) })),
    otherHostDiamonds: 0,
    roomWideDiamonds: 0,
    unassignedDiamonds: diamondsOf(gifts.filter((gift) => !gift.row.attributedMemberId)),
    insights: {
      topThreeDonorSharePct: sessionDiamonds > 0 ? percentOf(topThree, sessionDiamonds) : null,
      peak: peak.diamonds > 0 ? peak : null,
    },
    warmupRounds: state.warmup?.rounds ?? [],
  };
}

function statsRow({ game, roundNo, endedAt, voided, winner, sides }: FinishedRound) {
  return {
    segmentId: game,
    roundNo,
    endedAt,
    voided,
    winner: winner?.key ?? (voided || sides.length < 2 ? '' : 'draw'),
    winnerLabel: winner?.label,
    sides: sides.map(({ key, label, score, diamonds }) => ({ key, label, score, diamonds })),
  };
}

function monopolyRow({ endedAt, before }: FinishedRound, index: number) {
  const { seats = [], tiles = [] } = before?.monopoly ?? {};
  const rows = seats.map(({ side, name, color }) => {
    const own = tiles.filter((tile) => tile.ownerSide === side);
    return { side, name, color, dealDiamonds: sum(own.map((tile) => tile.dealDiamonds ?? 0)) };
  });
  return {
    index: index + 1,
    endedAt,
    totalDealDiamonds: sum(rows.map((row) => row.dealDiamonds)),
    seats: rows,
  };
}

function boardRow(round: FinishedRound, journal: Journal) {
  const { id, game, roundNo, startedAt, endedAt, sides, voided, fromId, before } = round;
  return {
    id,
    gameId: game,
    roundNo,
    startedAt,
    endedAt,
    hostCount: sides.length,
    totalDiamonds: sum(sides.map((side) => side.diamonds)),
    sides: sides.map(({ key, label, score }) => ({ key, label, score })),
    voided,
    loads: Array.from({ length: journal.countOf(loadsOf(id)) }, (_, load) => load),
    fromId: fromId ?? null,
    restore: before && canGoOn(game) ? 'progress' : 'roster',
  };
}

const DONORS_PER_PAGE = 10;

function donorsOf({ grid }: RoomState, journal: Journal, query: URLSearchParams) {
  const slotId = query.get('slotId') ?? '';
  const page = Number(query.get('page')) || 0;
  const slot = grid?.slots?.find((each) => each.slotId === slotId);
  const scores = new Map<string, { id: string; name: string; avatarUrl: string | null; score: number }>();
  for (const { roundId, target, viewer, points } of journal.gifts) {
    if (roundId === null || roundId !== journal.roundId || target !== slotId) continue;
    const { id, nickname: name, avatarUrl = null } = viewer;
    scores.set(id, { id, name, avatarUrl, score: (scores.get(id)?.score ?? 0) + points });
  }
  const donors = [...scores.values()].sort((a, b) => b.score - a.score);
  return {
    slotId,
    roundNo: grid?.roundNo ?? null,
    hostKey: slot ? identityOf(slot) : '',
    complete: true,
    entries: donors.slice(page * DONORS_PER_PAGE, (page + 1) * DONORS_PER_PAGE),
    page,
    pageSize: DONORS_PER_PAGE,
    total: donors.length,
  };
}

function identityOf({ hostId, name }: GridSlot): string {
  if (hostId?.trim()) return `id:${hostId.trim()}`;
  return name.trim() ? `name:${name.trim()}` : '';
}

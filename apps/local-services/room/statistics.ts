import { type RoomState, type RoomStatsReply, UNCLASSIFIED_BUCKET_KEY } from '@kelvo/protocol';
import { rosterNames } from './hostNames';
import type { FinishedRound, GiftRecord, Journal } from './journal';
import type { Room } from './liveRoom';

/** The figures of a show, all worked out from the journal's gifts: each diamond is counted in one place. */
export function statisticsOf({ state, journal }: Pick<Room, 'state' | 'journal'>, now: number) {
  const { rounds } = journal;
  return {
    overview: overviewOf(state, journal, now),
    rounds: [
      ...outsideRows(journal.gifts),
      ...rounds.filter(({ game }) => game !== 'monopoly_board').map(roundRow),
    ],
    monopolySummaries: rounds
      .flatMap(({ endedAt, deals }) => (deals ? [{ endedAt, deals }] : []))
      .map(dealsRow),
    raffleDraws: journal.raffleDraws,
  } satisfies RoomStatsReply;
}

const sum = (amounts: Iterable<number>) => [...amounts].reduce((total, amount) => total + amount, 0);
const diamondsOf = (gifts: readonly GiftRecord[]) => sum(gifts.map(({ row }) => row.diamonds));
const percentOf = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 1000) / 10);

function groupsOf<Key>(gifts: readonly GiftRecord[], keyOf: (gift: GiftRecord) => Key) {
  const groups = new Map<Key, GiftRecord[]>();
  for (const gift of gifts) {
    const key = keyOf(gift);
    const group = groups.get(key);
    if (group) group.push(gift);
    else groups.set(key, [gift]);
  }
  return groups;
}

const HOSTS_LISTED = 10;
/** In this game viewers give for songs, not to somebody. */
const isForAll = ({ game }: GiftRecord) => game === 'ride_song_request';

function overviewOf(state: RoomState, journal: Journal, now: number) {
  const { gifts, startedAt, endedAt, lastActivityAt } = journal;
  const until = endedAt ?? now;
  const diamonds = diamondsOf(gifts);
  const timeline = timelineOf(gifts, startedAt, until);
  const peak = timeline.reduce((best, window) => (window.diamonds > best.diamonds ? window : best));
  const donors = [...groupsOf(gifts, ({ viewer }) => viewer.id).values()].map(diamondsOf);
  const topThree = sum(donors.sort((a, b) => b - a).slice(0, 3));
  const hosts = hostsOf(state, gifts, diamonds);
  const toNobody = gifts.filter(({ row }) => !row.attributedHostKey);
  return {
    status: endedAt === null ? 'live' : 'ended',
    complete: true,
    tiktokUsername: (state.connection as { handle?: string }).handle ?? '',
    startedAt,
    lastActivityAt,
    totals: {
      diamonds,
      donorCount: donors.length,
      giftPieces: sum(gifts.map((gift) => gift.count)),
      durationMs: until - startedAt,
    },
    timeline,
    hosts: hosts.slice(0, HOSTS_LISTED),
    otherHostDiamonds: sum(hosts.slice(HOSTS_LISTED).map((host) => host.diamonds)),
    roomWideDiamonds: diamondsOf(toNobody.filter(isForAll)),
    unassignedDiamonds: diamondsOf(toNobody.filter((gift) => !isForAll(gift))),
    insights: {
      topThreeDonorSharePct: diamonds > 0 ? percentOf(topThree, diamonds) : null,
      peak: peak.diamonds > 0 ? peak : null,
    },
    warmupRounds: state.warmup?.rounds ?? [],
  };
}

const WINDOW_MS = 5 * 60_000;

function timelineOf(gifts: readonly GiftRecord[], startedAt: number, until: number) {
  const windowOf = (at: number) => Math.floor((at - startedAt) / WINDOW_MS);
  const given = groupsOf(gifts, ({ row }) => windowOf(row.ts));
  return Array.from({ length: windowOf(until) + 1 }, (_, index) => ({
    startedAt: startedAt + index * WINDOW_MS,
    endedAt: startedAt + (index + 1) * WINDOW_MS,
    diamonds: diamondsOf(given.get(index) ?? []),
  }));
}

/** Who has got most comes first. */
function hostsOf(state: RoomState, gifts: readonly GiftRecord[], whole: number) {
  const names = rosterNames(state);
  return [...groupsOf(gifts, ({ row }) => row.attributedHostKey)]
    .flatMap(([key, own]) => {
      const diamonds = diamondsOf(own);
      const label = names.get(key) ?? own.at(-1)?.row.attributedTo ?? '';
      return key ? [{ key, label, diamonds, sharePct: percentOf(diamonds, whole) }] : [];
    })
    .sort((a, b) => b.diamonds - a.diamonds);
}

function roundRow({ game, roundNo, endedAt, voided, winner, sides }: FinishedRound) {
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

/** What was given in a game while no round ran. It comes first, for it is never the latest round. */
function outsideRows(gifts: readonly GiftRecord[]) {
  const outside = gifts.filter(({ roundId, game }) => roundId === null && game !== 'monopoly_board');
  return [...groupsOf(outside, ({ game }) => game)].map(([game, own]) => ({
    segmentId: game,
    roundNo: 0,
    endedAt: own.at(-1)?.row.ts ?? 0,
    judge: 'outside_round',
    voided: false,
    winner: '',
    sides: [...groupsOf(own, ({ row }) => row.attributedMemberId ?? UNCLASSIFIED_BUCKET_KEY)].map(
      ([key, given]) => ({
        key,
        label: given.at(-1)?.row.attributedTo ?? '',
        score: 0,
        diamonds: diamondsOf(given),
      }),
    ),
  }));
}

function dealsRow({ endedAt, deals }: Required<Pick<FinishedRound, 'endedAt' | 'deals'>>, index: number) {
  return {
    index: index + 1,
    endedAt,
    totalDealDiamonds: sum(deals.map((seat) => seat.dealDiamonds)),
    seats: deals,
  };
}

/*
 * Answers read requests from a room's current state and its journal. Each entry of the table takes
 * the room, the query and the time, and returns a plain object. Past rounds are cut to the last 30
 * and turned round, so the latest stored comes first, while donors are added up afresh from the
 * journal's gifts on each request.
 */
import {
  type BoardHistoryEntry,
  type BoardHistoryReply,
  type GridDonorEntry,
  type GridDonorsPage,
  gridDonorIdentity,
  type RoomState,
} from '@kelvo/protocol';
import { canGoOn, loadsOf } from './families/boardHistory';
import type { FinishedRound, Journal } from './journal';
import type { Room } from './liveRoom';
import { statisticsOf } from './statistics';

/** What the room server tells over HTTP: figures of the show, its boards, and who has given for a cell of the wall. */
export const READS: Readonly<Record<string, (room: Room, query: URLSearchParams, now: number) => object>> = {
  stats: (room, _query, now) => statisticsOf(room, now),
  'board-history': ({ state, journal }): BoardHistoryReply => ({
    room: state.connection.room,
    entries: journal.rounds
      .slice(-30)
      .reverse()
      .map((round) => boardRow(round, journal)),
  }),
  'grid-donors': ({ state, journal }, query) => donorsOf(state, journal, query),
};

/**
 * `loads` numbers the counted loads from 0, so a count of 3 gives [0, 1, 2]. `restore` is
 * 'progress' only if the round kept a `before` and its game can go on.
 */
function boardRow(round: FinishedRound, journal: Journal): BoardHistoryEntry {
  const { id, game, roundNo, startedAt, endedAt, sides, diamonds, voided, fromId, before } = round;
  return {
    id,
    gameId: game,
    roundNo,
    startedAt,
    endedAt,
    hostCount: sides.length,
    totalDiamonds: diamonds,
    sides: sides.map(({ key, label, score }) => ({ key, label, score })),
    voided,
    loads: Array.from({ length: journal.countOf(loadsOf(id)) }, (_, load) => load),
    fromId: fromId ?? null,
    restore: before && canGoOn(game) ? 'progress' : 'roster',
  };
}

const DONORS_PER_PAGE = 10;

function donorsOf({ grid }: RoomState, journal: Journal, query: URLSearchParams): GridDonorsPage {
  const slotId = query.get('slotId') ?? '';
  // Pages count from 0; a missing or unreadable number gives the first.
  const page = Number(query.get('page')) || 0;
  const slot = grid?.slots?.find((each) => each.slotId === slotId);
  const scores = new Map<string, GridDonorEntry>();
  for (const { roundId, target, viewer, points } of journal.gifts) {
    // Without the null check, gifts given outside a round would match whenever no round is under
    // way.
    if (roundId === null || roundId !== journal.roundId || target !== slotId) continue;
    const { id, nickname: name, avatarUrl = null } = viewer;
    // A viewer's later gift replaces name and avatar but adds to the score: 5 and then 7 points
    // give 12.
    scores.set(id, { id, name, avatarUrl, score: (scores.get(id)?.score ?? 0) + points });
  }
  const donors = [...scores.values()].sort((a, b) => b.score - a.score);
  return {
    slotId,
    roundNo: grid?.roundNo ?? null,
    hostKey: slot ? gridDonorIdentity(slot) : '',
    complete: true,
    entries: donors.slice(page * DONORS_PER_PAGE, (page + 1) * DONORS_PER_PAGE),
    page,
    pageSize: DONORS_PER_PAGE,
    total: donors.length,
  };
}

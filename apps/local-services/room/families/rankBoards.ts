/*
 * Ranks viewers on two boards that differ in what an event is worth. The totals live in the
 * journal and the room holds the sorted top, so a viewer who dropped off the list comes back with
 * the full count.
 */
import { RANK_RANGE_MAX, type RankBoardEntry, type RankBoardState, type RoomState } from '@kelvo/protocol';
import { type CommandFamily, type RoomEvent, storeAllIn, storeIn } from '../commands';

/** The viewers who like most, and those who give most in a round. */
export const topLikers = rankBoard('topLikers', (event) => (event.kind === 'like' ? event.count : 0));
export const roundRank = rankBoard('roundRank', (event) => (event.kind === 'gift' ? event.row.diamonds : 0));

/** The server also keeps how often a board was emptied, so that old counts don't come back. */
type ServerBoard = RankBoardState & { resets?: number };

type RankBoard = 'topLikers' | 'roundRank';

/**
 * Must stay a function declaration, since the boards above call it while the module loads.
 */
function rankBoard(board: RankBoard, worth: (event: RoomEvent) => number) {
  const boardOf = (room: RoomState): Partial<ServerBoard> => room[board] ?? {};
  return {
    commands: {
      configure: storeAllIn(board),
      setCounting: storeIn(board, ['counting']),
      // The new number changes the journal keys, so viewers start from 0 again.
      reset: (room) => ({ patch: { [board]: { entries: [], resets: (boardOf(room).resets ?? 0) + 1 } } }),
    },
    onViewerEvent(room, event, { journal }) {
      const { entries = [], counting, resets } = boardOf(room);
      const added = worth(event);
      if (added === 0 || counting === false) return undefined;
      const { id, nickname, avatarUrl = null } = event.viewer;
      const counted = `${board}:${resets}:${id}`;
      // The journal gets this event's points with the returned `counts`, so they are added here:
      // 40 before and 5 now show 45.
      const entry: RankBoardEntry = { id, nickname, avatarUrl, count: journal.countOf(counted) + added };
      const ranked = [...entries.filter((each) => each.id !== id), entry].sort((a, b) => b.count - a.count);
      return {
        patch: { [board]: { entries: ranked.slice(0, RANK_RANGE_MAX) } },
        counts: { [counted]: added },
      };
    },
  } satisfies CommandFamily<RankBoard>;
}

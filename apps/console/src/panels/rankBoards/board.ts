import { rankRangeOf } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { type RoomReader, roomReader } from '../../commands/editing/roomReader';
import { useLiveState } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { type RankBoard, rankBoardPreference, useRankBoardPreview } from '../../store/tools/rankBoardPreview';
import type { SettingsRecord } from '../common/settings';

/** What a board shows of each viewer. */
interface Columns {
  showNickname: boolean;
  showCount: boolean;
  showAvatar: boolean;
}

const columnsOf = (board: RankBoard): SettingsRecord<Columns> => ({
  read: roomReader(
    (room) => room[board],
    (state) => ({
      showNickname: state?.showNickname ?? true,
      showCount: state?.showCount ?? true,
      showAvatar: state?.showAvatar ?? true,
    }),
  ),
  command: (change) => ({ cmd: `${board}.configure`, ...change }),
});

export const COLUMNS: Readonly<Record<RankBoard, SettingsRecord<Columns>>> = {
  topLikers: columnsOf('topLikers'),
  roundRank: columnsOf('roundRank'),
};

const RANGES: Readonly<Record<RankBoard, RoomReader<ReturnType<typeof rankRangeOf>>>> = {
  topLikers: roomReader((room) => room.topLikers, rankRangeOf),
  roundRank: roomReader((room) => room.roundRank, rankRangeOf),
};

/** The ranks that a single board shows. */
export function useRankRange(board: RankBoard) {
  const from = useLiveState((room) => RANGES[board](room).from);
  const to = useLiveState((room) => RANGES[board](room).to);
  const change = (range: { rangeFrom?: number; rangeTo?: number }) =>
    sendCmdChecked({ cmd: `${board}.configure`, ...range });
  return { from, to, change };
}

/** One board or two, which only this console needs to know. */
export function usePreference(board: RankBoard) {
  const room = useConsole((console) => console.room);
  return useRankBoardPreview(({ preferences }) => rankBoardPreference(preferences, room, board));
}

import { toolLabel } from '../../catalogue/interactTools';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { RankBoard } from '../../store/tools/rankBoardPreview';
import type { ToolPanelProps } from '../panelProps';
import { RankBoardLive } from './RankBoardLive';
import { RankBoardSetup } from './RankBoardSetup';

/** The board of those who like most, and the board of those who give most. */
export function RankBoardControl({ tool, mode, pin }: ToolPanelProps) {
  const board: RankBoard = tool === 'topLikers' ? tool : 'roundRank';
  const title = board === 'topLikers' ? toolLabel(board) : STR.interactTools.roundRankPanelTitle;
  return (
    <Panel title={title} action={pin}>
      {mode === 'config' ? <RankBoardSetup board={board} /> : <RankBoardLive board={board} />}
    </Panel>
  );
}

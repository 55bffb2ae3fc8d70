import { RANK_BOARDS } from '../../store/tools/rankBoardPreview';
import { registerToolPanel } from '../registry';

registerToolPanel(RANK_BOARDS, async () => (await import('./RankBoardControl')).RankBoardControl);

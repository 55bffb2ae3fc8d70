import { TEAMS_GAME } from '@kelvo/protocol';
import { STR } from '../../locales';
import type { GamePanelProps } from '../panelProps';
import { DuelSetup } from './DuelSetup';
import { type PkGame, usePkGame } from './game';
import { LivePanel } from './LivePanel';
import { TeamsSetup } from './TeamsSetup';

/** The control panel of all battles: of two to eight hosts, and of two teams of the audience. */
export function PkWorkbench({ mode, configGameId, ...panel }: GamePanelProps) {
  const game = usePkGame(configGameId);
  const title = titleOf(game);
  if (mode === 'live') return <LivePanel {...panel} title={title} game={game} />;
  if (game.activeGame === TEAMS_GAME) return <TeamsSetup {...panel} title={title} />;
  return <DuelSetup {...panel} title={title} game={game} />;
}

function titleOf({ activeGame, sides }: PkGame): string {
  const { panelTitle, panelTitleTeams } = STR.pkWorkbench;
  return activeGame === TEAMS_GAME ? panelTitleTeams : panelTitle(sides);
}

import { isPkDuelGame } from '@kelvo/protocol';
import { useLiveActions } from '../../commands/editing/liveActions';
import { pkStartCmd } from '../../commands/pkStartCmd';
import { useConfigState } from '../../commands/targetContext';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { isLeftoverRound, useRoundStartedThisSession } from '../../store/room/round';
import { ResetRow } from '../common/live/ResetRow';
import { PkPowerupsPanel } from '../common/powerups/PkPowerupsPanel';
import type { GamePanelProps } from '../panelProps';
import type { PkGame } from './game';
import { usePkHostSeatLabels } from './hosts';
import styles from './LivePanel.module.css';
import { RoundActions } from './live/RoundActions';
import { PkLiveClock, PkLiveStatusBar } from './live/status';
import { pkLiveSummary } from './live/summary';
import { TeamCards } from './live/TeamCards';
import { PkRecordsLiveControls } from './rounds/PkRecordsLiveControls';
import { PkScoreCorrectionControls } from './rounds/PkScoreCorrectionControls';
import { HostSlotAssignmentWarning } from './teams/HostSlotAssignmentWarning';

interface LivePanelProps extends Pick<GamePanelProps, 'durationSec' | 'lineup'> {
  title: string;
  game: PkGame;
}

/** Runs the rounds of a battle, with one hand. */
export function LivePanel({ title, game, durationSec, lineup }: LivePanelProps) {
  const { activeGame, sides, isOfficial } = game;
  const teamsAssignMode = useConfigState(({ teams }) => teams?.assignMode ?? 'byHost');
  const isLeftover = useLeftover();
  const seatLabels = usePkHostSeatLabels();
  const { durationMs } = pkStartCmd(durationSec);
  return (
    <Panel
      title={title}
      helpHint={STR.pkWorkbench.panelHelpHint}
      subtitle={pkLiveSummary({ activeGame, sides, isOfficial, teamsAssignMode, durationMs })}
      status={
        <>
          <HostSlotAssignmentWarning isConfig={false} />
          <PkLiveStatusBar />
        </>
      }
      action={<PkLiveClock />}
    >
      <TeamCards isOfficial={isOfficial} />
      <RoundActions
        durationSec={durationSec}
        isLeftover={isLeftover}
        trailing={<PkScoreCorrectionControls />}
      />
      <div className={styles.folds}>
        {lineup}
        {isPkDuelGame(activeGame) && !isOfficial && <PkRecordsLiveControls />}
      </div>
      {isPkDuelGame(activeGame) && <PkPowerupsPanel mode="operate" seatLabels={seatLabels} />}
      <Reset isLeftover={isLeftover} />
    </Panel>
  );
}

/** Whether the round was left behind by an earlier session: this console has seen neither its start nor it running. */
function useLeftover(): boolean {
  const phase = useConfigState(({ pk }) => pk.phase);
  return isLeftoverRound(phase, useRoundStartedThisSession());
}

function Reset({ isLeftover }: { isLeftover: boolean }) {
  const { run } = useLiveActions();
  const { reset, resetConfirm } = STR.components.controlPanel;
  const { clearLeftover, clearLeftoverConfirm } = STR.roundControls;
  return (
    <ResetRow
      label={isLeftover ? clearLeftover : reset}
      confirmLabel={isLeftover ? clearLeftoverConfirm : resetConfirm}
      onReset={() => run({ cmd: 'pk.reset' })}
    />
  );
}

import { isSameJson } from '@kelvo/protocol';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useScoringStartBlock } from '../../../commands/issues/startBlocks';
import { useConfigState } from '../../../commands/targetContext';
import { roundRestartLabel } from '../../../commands/texts';
import { PanelRoundButtons } from '../../../components/blocks/round/PanelRoundButtons';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { ConfirmButton, formatDurationMs } from '../../../components/kit';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { RoundRow } from '../../common/live/RoundRow';
import { isRoundOn, phaseOf, settings } from '../wall';
import { gridStartOutsideSummary } from './leader';
import type { Restart } from './restart';

/** Starts a round, holds it, and ends it. A wall without a clock always counts: it has no start. */
export function RoundActions({ restart }: { restart: Restart }) {
  const phase = useConfigState((room) => toPanelPhase(phaseOf(room)));
  const canEnd = useConfigState(isRoundOn);
  const { timerMode, durationMs } = useConfigState((room) => settings.read(room), isSameJson);
  const outside = useConfigState(gridStartOutsideSummary, isSameJson);
  const block = useScoringStartBlock('cheer_grid');
  const { isBusy, run } = useLiveActions(phase);
  const { run: order } = useLiveActions();
  const hasEnded = phase === 'ended';
  const hasSteps = timerMode === 'timed' || phase === 'paused';
  const { endRound, endRoundConfirm } = STR.components.controlPanel;
  const end = canEnd && (
    <ConfirmButton confirmLabel={endRoundConfirm} onConfirm={() => order({ cmd: 'grid.end' })}>
      {endRound}
    </ConfirmButton>
  );
  return (
    <RoundRow
      next={
        hasSteps ? (
          <PanelRoundButtons
            phase={phase}
            startWhenEnded
            startLabel={
              hasEnded ? roundRestartLabel() : STR.roundControls.start(formatDurationMs(durationMs))
            }
            startConfirmLabel={
              outside &&
              STR.grid.startOutsideConfirm(groupDigits(outside.diamonds), groupDigits(outside.votes))
            }
            startBlockedReason={block}
            disabled={isBusy || restart.isPending}
            onStart={() => (hasEnded ? restart.run() : run({ cmd: 'grid.start' }))}
            onPause={() => run({ cmd: 'grid.pause' })}
            onResume={() => run({ cmd: 'grid.resume' })}
          />
        ) : (
          end
        )
      }
      end={hasSteps && end}
    />
  );
}

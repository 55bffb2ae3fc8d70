import type { RoomCommand } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { usePkStartWarning, useScoringStartBlock } from '../../../commands/issues/startBlocks';
import { pkStartCmd } from '../../../commands/pkStartCmd';
import { useConfigState } from '../../../commands/targetContext';
import { roundRestartLabel } from '../../../commands/texts';
import { PanelRoundButtons } from '../../../components/blocks/round/PanelRoundButtons';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { ConfirmButton, formatDurationMs } from '../../../components/kit';
import { STR } from '../../../locales';
import { markRoundStartedThisSession } from '../../../store/room/round';
import { RoundRow } from '../../common/live/RoundRow';

interface RoundActionsProps {
  durationSec: number;
  isLeftover: boolean;
  /** Stands at the row's end. */
  trailing?: ReactNode;
}

/** What can be done with the round, each button always at its own place. */
export function RoundActions({ durationSec, isLeftover, trailing }: RoundActionsProps) {
  const activeGame = useConfigState((room) => room.activeGame);
  const phase = useConfigState(({ pk }) => toPanelPhase(pk.phase));
  const block = useScoringStartBlock(activeGame);
  const warning = usePkStartWarning(activeGame);
  const { isBusy, run } = useLiveActions(phase);
  // It asks first: no press can fall on it by mistake.
  const { run: end } = useLiveActions();
  const command = pkStartCmd(durationSec);
  const { start, leftoverBadge } = STR.roundControls;
  const { endRound, endRoundConfirm } = STR.components.controlPanel;

  async function steer(order: RoomCommand) {
    if (await run(order)) markRoundStartedThisSession();
  }

  return (
    <RoundRow
      note={isLeftover && leftoverBadge}
      next={
        <PanelRoundButtons
          phase={phase}
          startWhenEnded
          startLabel={phase === 'ended' ? roundRestartLabel() : start(formatDurationMs(command.durationMs))}
          startBlockedReason={block}
          startWarning={warning}
          disabled={isBusy}
          onStart={() => steer(command)}
          onPause={() => steer({ cmd: 'pk.pause' })}
          onResume={() => steer({ cmd: 'pk.resume' })}
        />
      }
      end={
        (phase === 'running' || phase === 'paused') && (
          <ConfirmButton confirmLabel={endRoundConfirm} onConfirm={() => end({ cmd: 'pk.end' })}>
            {endRound}
          </ConfirmButton>
        )
      }
      trailing={trailing}
    />
  );
}

import { useLiveActions } from '../../../commands/editing/liveActions';
import { useScoringStartBlock } from '../../../commands/issues/startBlocks';
import { useConfigState } from '../../../commands/targetContext';
import { PanelRoundButtons } from '../../../components/blocks/round/PanelRoundButtons';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { Button, ConfirmButton, formatDurationMs } from '../../../components/kit';
import { STR } from '../../../locales';
import { RoundRow } from '../../common/live/RoundRow';
import { isRoundOn, settings, soloOf } from '../record';

/** Runs a performance, ends it, and brings the next host on stage. */
export function RoundActions() {
  const phase = useConfigState((room) => toPanelPhase(soloOf(room).phase));
  const canEnd = useConfigState(isRoundOn);
  const canGoOn = useConfigState((room) => {
    const { phase = 'idle', current, queue = [] } = soloOf(room);
    if (phase === 'idle') return Boolean(current) && queue.length > 0;
    return phase !== 'ended' || queue.length > 0;
  });
  const durationMs = useConfigState((room) => settings.read(room).durationMs);
  const block = useScoringStartBlock('solo_spotlight');
  const hasButton = phase === 'preparing' || phase === 'running' || phase === 'paused';
  const { isBusy, run } = useLiveActions(hasButton ? phase : null);
  const guest = useConfigState((room) => soloOf(room).current?.memberId ?? '');
  const next = useLiveActions(guest);
  // It asks first: no press can fall on it by mistake.
  const { run: order } = useLiveActions();
  const { endRound, endRoundConfirm } = STR.components.controlPanel;
  return (
    <RoundRow
      next={
        <PanelRoundButtons
          phase={phase}
          startLabel={STR.roundControls.start(formatDurationMs(durationMs))}
          startBlockedReason={block}
          disabled={isBusy}
          onStart={() => run({ cmd: 'solo.start', durationMs })}
          onPause={() => run({ cmd: 'solo.pause' })}
          onResume={() => run({ cmd: 'solo.resume' })}
        />
      }
      end={
        canEnd && (
          <ConfirmButton confirmLabel={endRoundConfirm} onConfirm={() => order({ cmd: 'solo.end' })}>
            {endRound}
          </ConfirmButton>
        )
      }
      trailing={
        <Button
          tone="danger"
          disabled={!canGoOn || next.isBusy}
          onClick={() => next.run({ cmd: 'solo.next' })}
        >
          {STR.solo.nextButton}
        </Button>
      }
    />
  );
}

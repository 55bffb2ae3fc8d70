import { useState } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { configIssueText } from '../../../commands/issues/configIssues';
import { useConfigSend } from '../../../commands/targetContext';
import { roundRestartLabel } from '../../../commands/texts';
import { PanelRoundButtons } from '../../../components/blocks/round/PanelRoundButtons';
import { ConfirmButton } from '../../../components/kit';
import { STR } from '../../../locales';
import { toast } from '../../../store/toasts';
import { ResetRow } from '../../common/live/ResetRow';
import { RoundRow } from '../../common/live/RoundRow';
import { MIN_SEATS } from '../seats/rosterSeats';
import { useRosterSeats, useSeating } from '../seats/useRosterSeats';
import { phaseOf, useGame } from './game';
import { Steps } from './Steps';
import { usePanelPhase } from './status';

const texts = STR.monopolyPanel;

/** The next step, and what can be done with the game as a whole. */
export function RoundActions() {
  const phase = usePanelPhase();
  const isOver = useGame((game) => phaseOf(game) === 'idle' || phaseOf(game) === 'finished');
  const hasTooFew = useRosterSeats().length < MIN_SEATS;
  const { isBusy, run } = useLiveActions(phase);
  const { run: end } = useLiveActions();
  const { isSeating, seatAnd } = useSeatingFirst();
  const { endRound, endRoundConfirm } = STR.components.controlPanel;

  async function finish() {
    if (await end({ cmd: 'monopoly.finish' })) toast(texts.finish);
  }

  return (
    <RoundRow
      steps={<Steps />}
      next={
        <PanelRoundButtons
          phase={phase}
          startWhenEnded
          startLabel={phase === 'ended' ? roundRestartLabel() : undefined}
          startBlockedReason={isOver && hasTooFew ? configIssueText('monopolySeats') : undefined}
          disabled={isBusy || isSeating}
          onStart={() => seatAnd(() => run({ cmd: 'monopoly.start' }))}
          onPause={() => run({ cmd: 'monopoly.pause' })}
          onResume={() => run({ cmd: 'monopoly.resume' })}
        />
      }
      end={
        (phase === 'running' || phase === 'paused') && (
          <ConfirmButton confirmLabel={endRoundConfirm} onConfirm={finish}>
            {endRound}
          </ConfirmButton>
        )
      }
    />
  );
}

/** Since the last game the roster may have changed: its hosts sit down before the next one begins. */
function useSeatingFirst() {
  const seating = useSeating();
  const { sendChecked } = useConfigSend();
  const [isSeating, setSeating] = useState(false);

  async function seatAnd(start: () => void) {
    if (!seating) return start();
    setSeating(true);
    const isSeated = await sendChecked(seating);
    setSeating(false);
    if (isSeated) start();
  }

  return { isSeating, seatAnd };
}

export function MonopolyReset() {
  const { run } = useLiveActions();
  return (
    <ResetRow
      label={STR.components.controlPanel.reset}
      confirmLabel={texts.resetConfirmText}
      onReset={async () => {
        if (await run({ cmd: 'monopoly.reset' })) toast(STR.feedback.reset);
      }}
    />
  );
}

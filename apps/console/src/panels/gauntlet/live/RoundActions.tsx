/*
 * Holds the buttons that drive a live round: start, end, skip the challenger, and reset. What is
 * offered follows from the room's phase, queue and challenger; a press sends a command, and the
 * buttons change when the room does. Starting, ending and skipping each have a runner of their
 * own, so that the busy state of the start button is not tied to the other two.
 */
import { GAUNTLET_GAME } from '@kelvo/protocol';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useScoringStartBlock } from '../../../commands/issues/startBlocks';
import { useConfigState } from '../../../commands/targetContext';
import { PanelRoundButtons } from '../../../components/blocks/round/PanelRoundButtons';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { ConfirmButton, formatDurationMs } from '../../../components/kit';
import { STR } from '../../../locales';
import { ResetRow } from '../../common/live/ResetRow';
import { RoundRow } from '../../common/live/RoundRow';
import { isRoundOn, phaseOf, rules } from '../rules';

const texts = STR.gauntlet;

/** Starts a round, ends it, or sends the challenger back to the queue. */
export function RoundActions() {
  const phase = useConfigState((room) => toPanelPhase(phaseOf(room)));
  // While a revive is only offered there is no end button: that phase is answered by starting or
  // declining the revive. Once the battle is settling, the scores are already being counted, so
  // the button goes as well.
  const canEnd = useConfigState(
    (room) => (phaseOf(room) === 'running' || phaseOf(room) === 'reviving') && room.pk.phase !== 'settling',
  );
  // Skipping needs somebody to take the place, so an empty queue hides the button.
  const hasWaiting = useConfigState(({ gauntlet }) => Boolean(gauntlet?.queue?.length));
  const challenger = useConfigState(({ gauntlet }) => gauntlet?.challenger?.memberId);
  // The same value goes into the label and the command, so the streamer starts what the button
  // says: 90 000 ms reads "1 min 30 sec".
  const durationMs = useConfigState((room) => rules.read(room).durationMs);
  // A block concerns the next start, so its reason is withheld during a round.
  const isLocked = useConfigState(isRoundOn);
  const block = useScoringStartBlock(GAUNTLET_GAME);
  const { isBusy, run } = useLiveActions(phase);
  // They ask first: no press can fall on them by mistake.
  const { run: end } = useLiveActions();
  // Tied to the challenger like the key of its button below; the empty string stands in while
  // nobody has that seat.
  const { run: skip } = useLiveActions(challenger ?? '');
  return (
    <RoundRow
      next={
        <PanelRoundButtons
          phase={phase}
          startWhenEnded
          startLabel={STR.roundControls.start(formatDurationMs(durationMs))}
          startBlockedReason={isLocked ? undefined : block}
          disabled={isBusy}
          onStart={() => run({ cmd: 'gauntlet.start', durationMs })}
        />
      }
      end={
        canEnd && (
          <ConfirmButton confirmLabel={texts.endConfirm} onConfirm={() => end({ cmd: 'gauntlet.endRound' })}>
            {STR.components.controlPanel.endRound}
          </ConfirmButton>
        )
      }
      trailing={
        hasWaiting && (
          <ConfirmButton
            // What was asked about one challenger is not answered for the next.
            key={challenger}
            confirmLabel={texts.skipConfirm}
            onConfirm={() => skip({ cmd: 'gauntlet.skipChallenger' })}
          >
            {texts.skipButton}
          </ConfirmButton>
        )
      }
    />
  );
}

export function GauntletReset() {
  const { run } = useLiveActions();
  return (
    <ResetRow
      label={STR.components.controlPanel.reset}
      confirmLabel={texts.resetConfirm}
      onReset={() => run({ cmd: 'gauntlet.reset' })}
    />
  );
}

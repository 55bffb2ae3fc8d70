import { useLiveActions } from '../../../commands/editing/liveActions';
import { useLiveState } from '../../../commands/targetContext';
import { PanelRoundButtons } from '../../../components/blocks/round/PanelRoundButtons';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { Button, ConfirmButton, PauseIcon, PlayIcon } from '../../../components/kit';
import { STR } from '../../../locales';
import { type Fans, fansOf, hasRounds, useFans } from '../fans';
import styles from './live.module.css';

const { luckyFans: texts, feedback } = STR;

/** What runs the draw, each button at a place of its own. */
export function FansActions() {
  const inRounds = useLiveState((room) => hasRounds(fansOf(room)));
  const status = useFans('status');
  const { run: end } = useLiveActions();
  const { run: reset } = useLiveActions();
  return (
    <div className={styles.actions}>
      {inRounds && <RoundButtons />}
      <div className={styles.draw}>
        <DrawButton />
      </div>
      {!inRounds && <PauseButton />}
      <div className={styles.end}>
        {status !== 'ended' && (
          <ConfirmButton confirmLabel={texts.endConfirm} onConfirm={() => end({ cmd: 'luckyFans.end' })}>
            {texts.end}
          </ConfirmButton>
        )}
      </div>
      <ConfirmButton
        confirmLabel={texts.resetConfirm}
        onConfirm={() => reset({ cmd: 'luckyFans.reset' }, { okMessage: feedback.reset })}
      >
        {texts.resetButton}
      </ConfirmButton>
    </div>
  );
}

/** Opens a round and closes its entries. */
function RoundButtons() {
  const roundStatus = useFans('roundStatus');
  const isRolling = useFans('drawPhase') === 'rolling';
  const { isBusy, run } = useLiveActions(roundStatus);
  const isOpen = roundStatus === 'running' || roundStatus === 'paused';
  return (
    <div className={styles.round}>
      <PanelRoundButtons
        phase={toPanelPhase(roundStatus)}
        startLabel={texts.round.start}
        startWhenEnded
        disabled={isBusy || isRolling}
        onStart={() => run({ cmd: 'luckyFans.start' })}
        onPause={() => run({ cmd: 'luckyFans.pause' })}
        onResume={() => run({ cmd: 'luckyFans.resume' })}
      />
      {isOpen && <LockButton />}
    </div>
  );
}

function LockButton() {
  const { lock, lockNoTimer } = texts.round;
  const label = useFans('timed') ? lock : lockNoTimer;
  const { isBusy, run } = useLiveActions();
  return (
    <div className={styles.lock}>
      <Button disabled={isBusy} onClick={() => run({ cmd: 'luckyFans.lock' })}>
        {label}
      </Button>
    </div>
  );
}

function DrawButton() {
  const drawPhase = useFans('drawPhase');
  const isManual = useFans('revealMode') === 'manual';
  const inRounds = useLiveState((room) => hasRounds(fansOf(room)));
  const canPress = useLiveState((room) => canDrawOrReveal(fansOf(room)));
  const isRolling = drawPhase === 'rolling';
  const reveals = isRolling && isManual;
  const { isBusy, run } = useLiveActions(drawPhase);
  const usualLabel = inRounds ? texts.round.draw : texts.drawButton;
  return (
    <Button
      tone="primary"
      pending={isBusy && !isRolling}
      disabled={isBusy || !canPress}
      onClick={() =>
        run({ cmd: reveals ? 'luckyFans.reveal' : 'luckyFans.draw' }, { okMessage: feedback.sent })
      }
    >
      {reveals ? texts.revealButton : isManual ? texts.startButton : usualLabel}
    </Button>
  );
}

function canDrawOrReveal(fans: Fans): boolean {
  const { drawPhase, revealMode, status, roundStatus, giftEntry, ticketEntries, entries, guaranteedNames } =
    fans;
  if (!hasRounds(fans) && status !== 'idle') return false;
  if (drawPhase === 'rolling') return revealMode === 'manual';
  if (!hasRounds(fans)) return entries.length + guaranteedNames.length > 0;
  return roundStatus === 'locked' && (giftEntry ? ticketEntries : entries).length > 0;
}

/** For draws from a list. */
function PauseButton() {
  const status = useFans('status');
  const isRolling = useFans('drawPhase') === 'rolling';
  const { isBusy, run } = useLiveActions(status);
  if (status === 'paused') {
    return (
      <Button disabled={isBusy} onClick={() => run({ cmd: 'luckyFans.resume' })}>
        <PlayIcon />
        {texts.resume}
      </Button>
    );
  }
  return (
    <Button
      disabled={isBusy || isRolling || status === 'ended'}
      onClick={() => run({ cmd: 'luckyFans.pause' })}
    >
      <PauseIcon />
      {texts.pause}
    </Button>
  );
}

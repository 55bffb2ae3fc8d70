import { isClock, TIMER_COUNTS, type TimerItem } from '@kelvo/protocol';
import { useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveActions } from '../../commands/editing/liveActions';
import { useLiveState } from '../../commands/targetContext';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { Button, ConfirmButton, PauseIcon, PlayIcon } from '../../components/kit';
import { timerName } from '../../components/stage/stageItem';
import { STR } from '../../locales';
import styles from './TimerLive.module.css';
import { liveTimerOnStage, useTimerOnStage } from './timerOnStage';
import { isTimerLocked, timersOf } from './timers';

const { timer: texts, components } = STR;

/** Runs the timers. Their time is on the stage, as viewers see it. */
export function TimerLive() {
  const timers = useLiveState(timersOf);
  const [touched, touch] = useState<number | null>(null);
  useTimerOnStage(liveTimerOnStage(timers, touched));
  if (timers.length === 0) return <ConfigIssueHint>{texts.empty}</ConfigIssueHint>;
  return (
    <ul>
      {timers.map((timer) => (
        <li
          key={timer.id}
          className={styles.timer}
          onPointerDownCapture={() => touch(timer.id)}
          onFocusCapture={() => touch(timer.id)}
        >
          <div className={styles.head}>
            <b dir="auto" className={styles.name}>
              {timerName(timer)}
            </b>
            <span className={styles.phase}>
              {texts.types[timer.type]} · {texts.phase[timer.phase]}
            </span>
          </div>
          {isClock(timer) ? <p>{texts.clockNoControls}</p> : <RunButtons timer={timer} />}
        </li>
      ))}
    </ul>
  );
}

/** Each at a place of its own, whether the others are there or not. */
function RunButtons({ timer }: { timer: TimerItem }) {
  const { id, type, phase } = timer;
  const { isBusy, run } = useLiveActions(phase);
  // It asks first: no press can fall on it by mistake.
  const { run: reset } = useLiveActions();
  const hasSteps = TIMER_COUNTS[type] === 'down';
  return (
    <div className={styles.buttons} data-has-steps={hasSteps || undefined}>
      {phase === 'running' ? (
        <Button disabled={isBusy} onClick={() => run({ cmd: 'timer.pause', id })}>
          <PauseIcon />
          {texts.pause}
        </Button>
      ) : (
        <Button
          tone="primary"
          disabled={isBusy}
          onClick={() => run({ cmd: phase === 'paused' ? 'timer.resume' : 'timer.start', id })}
        >
          <PlayIcon />
          {phase === 'paused' ? texts.resume : texts.start}
        </Button>
      )}
      {hasSteps && isTimerLocked(timer) && <TimeSteps id={id} />}
      <div className={styles.reset}>
        <ConfirmButton
          confirmLabel={components.controlPanel.resetConfirm}
          disabled={phase === 'idle'}
          onConfirm={() => reset({ cmd: 'timer.reset', id })}
        >
          {texts.reset}
        </ConfirmButton>
      </div>
    </div>
  );
}

const STEPS_SEC = [10, 30, 60, -10];

/** Every press counts, however fast they follow each other. */
function TimeSteps({ id }: { id: number }) {
  return (
    <fieldset className={styles.steps}>
      <legend>{texts.adjustLabel}</legend>
      {STEPS_SEC.map((deltaSec) => (
        <Button
          key={deltaSec}
          tone="ghost"
          onClick={() => void sendCmdChecked({ cmd: 'timer.adjust', id, deltaSec })}
        >
          {`${deltaSec > 0 ? '+' : ''}${deltaSec}${texts.secondsShort}`}
        </Button>
      ))}
    </fieldset>
  );
}

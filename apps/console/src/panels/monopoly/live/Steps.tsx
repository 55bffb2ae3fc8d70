import { isOneOf, isSameJson, ownValue, type RoomCommand } from '@kelvo/protocol';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useServerNow } from '../../../components/blocks/round/countdown';
import { Button, type ButtonTone, ConfirmButton } from '../../../components/kit';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { phaseOf, type Step, stepOf, useGame } from './game';
import styles from './live.module.css';
import { FundingClock, secondsUntil, useStepText } from './status';

const texts = STR.monopolyPanel;

/**
 * The next step of the game: one button stands out, always at the same place. While the game goes on by itself, its
 * place says so.
 */
export function Steps() {
  const step = useGame(stepOf, isSameJson);
  const isPaused = useGame(({ paused }) => paused === true);
  return (
    <div className={styles.steps}>
      {!isPaused && hasButtons(step) ? <StepButtons step={step} /> : <WhatGoesOn />}
    </div>
  );
}

function hasButtons({ phase, pending, wheel }: Step): boolean {
  return (
    isOneOf(['awaitingRoll', 'awaitingAdvance', 'penalty'], phase) ||
    pending !== null ||
    wheel === 'idle' ||
    wheel === 'spinning'
  );
}

function WhatGoesOn() {
  const phase = useGame(phaseOf);
  const isPaused = useGame(({ paused }) => paused === true);
  // The clock would say that no time is left, though gifts still come in.
  const isFunding = useGame(({ funding }) => funding?.started === true && funding.settlesAt == null);
  const step = useStepText();
  const resting = { idle: texts.statusIdle, finished: texts.statusFinished };
  const text = isPaused ? STR.components.controlPanel.phase.paused : (ownValue(resting, phase) ?? step);
  return <span className={styles.waiting}>{isFunding ? <FundingClock /> : text}</span>;
}

function StepButtons({ step }: { step: Step }) {
  const { phase, pending, wheel, canRollAgain } = step;
  const price = useGame(({ funding }) => funding?.acquisitionDiamonds ?? 0);
  const fundingAt = useGame(({ funding }) => funding?.autoStartAt);
  const wheelAt = useGame((game) => game.wheel?.autoSpinAt);
  const { isBusy, run } = useLiveActions(JSON.stringify(step));
  const side = useGame(({ currentSide }) => currentSide);
  // It asks first: no press can fall on it by mistake.
  const { run: skip } = useLiveActions();
  const button = (label: string, command: RoomCommand, tone: ButtonTone = 'primary') => (
    <Button tone={tone} pending={isBusy} onClick={() => run(command)}>
      {label}
    </Button>
  );
  const isWheelDone = wheel === null || wheel === 'settled';
  return (
    <>
      {phase === 'awaitingRoll' && button(texts.roll, { cmd: 'monopoly.roll' })}
      {pending === 'choice' && (
        <>
          {button(texts.chooseRansom, { cmd: 'monopoly.propertyChoice', choice: 'ransom' })}
          {button(
            `${texts.chooseAcquisition} · ${groupDigits(price)} ♦`,
            { cmd: 'monopoly.propertyChoice', choice: 'acquisition' },
            'default',
          )}
        </>
      )}
      {pending &&
        pending !== 'choice' &&
        fundingAt == null &&
        button(pending === 'acquisition' ? texts.acquisitionStart : texts.fundingStart, {
          cmd: 'monopoly.fundingStart',
        })}
      {pending && fundingAt != null && <StartsBySelf at={fundingAt} />}
      {wheel === 'idle' && wheelAt == null && button(texts.wheelSpin, { cmd: 'monopoly.spin' })}
      {wheel === 'idle' && wheelAt != null && <StartsBySelf at={wheelAt} />}
      {wheel === 'spinning' && (
        <Button tone="ghost" disabled>
          {texts.wheelSpinning}
        </Button>
      )}
      {canRollAgain && button(texts.rollAgain, { cmd: 'monopoly.roll' })}
      {phase === 'awaitingAdvance' &&
        button(texts.next, { cmd: 'monopoly.next' }, canRollAgain ? 'ghost' : 'primary')}
      {phase === 'awaitingRoll' && (
        <ConfirmButton
          // What was asked about one seat is not answered for the next.
          key={side}
          confirmLabel={texts.skipSeatConfirm}
          onConfirm={() => skip({ cmd: 'monopoly.next' })}
        >
          {texts.skipSeat}
        </ConfirmButton>
      )}
      {phase === 'penalty' &&
        button(texts.penaltyFinish, { cmd: 'monopoly.next' }, isWheelDone ? 'primary' : 'ghost')}
    </>
  );
}

function StartsBySelf({ at }: { at: number }) {
  const now = useServerNow(true);
  return <span className={styles.waiting}>{texts.autoStartIn(secondsUntil(at, now))}</span>;
}

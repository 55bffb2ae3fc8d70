import { useId, useState } from 'react';
import { useLiveActions } from '../../commands/editing/liveActions';
import { useLiveState } from '../../commands/targetContext';
import { Button, FieldGrid, Hint, Input, SettingsField } from '../../components/kit';
import { isolated } from '../../components/kit/direction';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { ERROR_TOAST_MS, toast } from '../../store/toasts';
import { RoundRow } from '../common/live/RoundRow';
import { useRemembered } from '../common/panelMemory';
import styles from './divination.module.css';
import { PersonFields } from './PersonFields';
import { usePerson } from './person';
import { ScoreFloorControl } from './ScoreFloorControl';
import { FLOOR_OFF, HIGHEST_SCORE, LOWEST_SCORE, wholeNumberWithin } from './scores';

const texts = STR.divination;

/** The two people stay for the next reading; a score that was typed counts once. */
export function DivinationLive() {
  const viewer = usePerson('viewer');
  const host = usePerson('host');
  const minScore = useLiveState(({ divination }) => divination?.minScore ?? FLOOR_OFF);
  const hasFloor = minScore > FLOOR_OFF;
  const [scoreText, setScoreText] = useRemembered('divination.score', '');
  if (hasFloor && scoreText) setScoreText('');
  const [isPending, setPending] = useState(false);
  const score = wholeNumberWithin(scoreText, LOWEST_SCORE, HIGHEST_SCORE);
  const isScoreValid = scoreText === '' || score !== undefined;
  const isComplete = isScoreValid && viewer.isComplete && host.isComplete;

  async function draw() {
    if (!isComplete) return toast(texts.incompleteCustom, { tone: 'error' });
    if (isPending) return;
    setPending(true);
    const { ok, error } = await useConsole.getState().sendCmdAwaitAck({
      cmd: 'divination.draw',
      ...(score !== undefined && { score }),
      viewer: viewer.input(),
      host: host.input(),
    });
    setPending(false);
    if (ok) return setScoreText('');
    const isOutOfRange = error === 'divination_score_out_of_range';
    toast(isOutOfRange ? texts.manualScoreError : texts.failed, {
      tone: 'error',
      durationMs: ERROR_TOAST_MS,
    });
  }

  return (
    <>
      <FieldGrid columns={2}>
        <PersonFields label={texts.viewer} person={viewer} rosterPicker={false} disabled={isPending} />
        <PersonFields label={texts.host} person={host} rosterPicker disabled={isPending} />
      </FieldGrid>
      <div className={styles.scores}>
        <ScoreFloorControl minScore={minScore} disabled={isPending} locked={scoreText !== ''} />
        <ManualScore
          text={scoreText}
          onChange={setScoreText}
          isValid={isScoreValid}
          isLocked={hasFloor}
          disabled={isPending}
        />
      </div>
      <CurrentReading />
      <ReadingActions canDraw={isComplete} isPending={isPending} onDraw={draw} />
      {!isComplete && isScoreValid && <Hint role="status">{texts.incompleteCustom}</Hint>}
    </>
  );
}

interface ManualScoreProps {
  text: string;
  onChange: (text: string) => void;
  isValid: boolean;
  /** There is a lowest score. */
  isLocked: boolean;
  disabled: boolean;
}

function ManualScore({ text, onChange, isValid, isLocked, disabled }: ManualScoreProps) {
  const id = useId();
  return (
    <SettingsField label={texts.manualScoreLabel} help={texts.manualScoreHint} controlId={id}>
      <Input
        id={id}
        inputMode="numeric"
        value={text}
        placeholder={isLocked ? texts.manualScoreLockedPlaceholder : texts.manualScorePlaceholder}
        disabled={disabled || isLocked}
        aria-invalid={!isValid}
        onChange={({ target }) => onChange(target.value)}
      />
      {!isValid && (
        <p role="alert" className={styles.problem}>
          {texts.manualScoreError}
        </p>
      )}
    </SettingsField>
  );
}

function CurrentReading() {
  const reading = useLiveState(({ divination }) => divination?.current);
  return (
    <p role="status" dir="auto" className={styles.current}>
      {reading && texts.current(isolated(reading.viewer.name), isolated(reading.host.name), reading.score)}
    </p>
  );
}

interface ReadingActionsProps {
  canDraw: boolean;
  isPending: boolean;
  onDraw: () => Promise<unknown>;
}

function ReadingActions({ canDraw, isPending, onDraw }: ReadingActionsProps) {
  const isShown = useLiveState(({ divination }) => Boolean(divination?.current));
  const { isBusy, run } = useLiveActions();
  const isHeld = !isShown || isBusy;
  return (
    <RoundRow
      next={
        <Button tone="primary" disabled={!canDraw} pending={isPending} onClick={() => void onDraw()}>
          {texts.draw}
        </Button>
      }
      end={
        <Button disabled={isHeld} onClick={() => run({ cmd: 'divination.again' })}>
          {texts.again}
        </Button>
      }
      trailing={
        <Button tone="ghost" disabled={isHeld} onClick={() => run({ cmd: 'divination.clear' })}>
          {texts.clear}
        </Button>
      }
    />
  );
}

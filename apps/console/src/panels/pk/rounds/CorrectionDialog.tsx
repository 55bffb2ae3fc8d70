/*
 * Lets the streamer add or subtract points for one side of one particular round. CorrectionDialog
 * compares the ticket it was opened with against the current room on each render, and shows either
 * the form or a notice that the round is gone. CorrectionForm turns the typed text into a signed
 * delta, and useCorrecting sends it and tracks whether it is pending or has failed. The dialog
 * closes itself only after a confirmed correction.
 */
import { isSameJson, type PkSide } from '@kelvo/protocol';
import { type ReactNode, useId, useRef, useState } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useConfigState } from '../../../commands/targetContext';
import { pkScoreCorrectionCopy } from '../../../commands/texts';
import {
  Banner,
  Button,
  FieldGrid,
  Figure,
  Input,
  Modal,
  ModalButtons,
  Segmented,
  SettingsField,
} from '../../../components/kit';
import { useConsole } from '../../../store/console';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
import { sideLabel } from '../../common/pkSides';
import { useLiveHosts } from '../hosts';
import { type CorrectionTicket, correctionContext, pointsOf } from './correction';
import styles from './rounds.module.css';

const texts = pkScoreCorrectionCopy();

interface CorrectionDialogProps {
  /** The round that the streamer saw when the dialog opened; it never passes on to another one. */
  ticket: CorrectionTicket;
  onClose: () => void;
}

export function CorrectionDialog({ ticket, onClose }: CorrectionDialogProps) {
  const pk = useConfigState((room) => room.pk);
  const { scores, participants, ...current } = correctionContext(pk, useLiveHosts().profiles);
  // The ticket holds target, round number, token and lineup, so a change in any of them expires
  // the dialog. When the round ends with a result, for one, the target goes from live to result
  // and the form disappears.
  const isExpired = !current.isEligible || !isSameJson(ticket, current.ticket);
  const { isPending, hasFailed, correct } = useCorrecting(ticket, onClose);
  const isResult = ticket.target === 'result';
  // Closing is ignored while a correction is pending, so its outcome can still be shown here.
  const close = () => !isPending && onClose();
  // Built once for both branches below, because the round can change while a correction is on its
  // way, and its failure must still be told.
  const failure = hasFailed && (
    <Banner tone="danger" role="alert">
      {texts.failed}
    </Banner>
  );
  const cancel = (
    <Button tone="ghost" disabled={isPending} onClick={close}>
      {texts.cancel}
    </Button>
  );
  return (
    <Modal open title={isResult ? texts.resultTitle : texts.liveTitle} onClose={close}>
      {isExpired ? (
        <>
          <Banner tone="warning" role="alert">
            {texts.expired}
          </Banner>
          {failure}
          <ModalButtons>{cancel}</ModalButtons>
        </>
      ) : (
        <>
          <p>{isResult ? texts.resultHint : texts.liveHint}</p>
          <CorrectionForm
            choices={scores.map(({ side, label, score }) => ({
              side,
              score,
              label: `${side} · ${pkSideHostName(side, participants, []) || sideLabel(side, label)}`,
            }))}
            isPending={isPending}
            onCorrect={correct}
            failure={failure}
            cancel={cancel}
          />
        </>
      )}
    </Modal>
  );
}

interface CorrectionFormProps {
  choices: readonly { side: PkSide; label: string; score: number }[];
  isPending: boolean;
  onCorrect: (side: PkSide, delta: number) => void;
  failure: ReactNode;
  cancel: ReactNode;
}

function CorrectionForm({ choices, isPending, onCorrect, failure, cancel }: CorrectionFormProps) {
  const isConnected = useConsole(({ status }) => status === 'open');
  // The first choice is only the starting value; later changes of the list do not move the
  // selection.
  const [side, chooseSide] = useState(choices[0]?.side);
  const [typed, type] = useState('');
  // Undefined when the chosen side is no longer in the list, which blocks both buttons through
  // canCorrect.
  const score = choices.find((choice) => choice.side === side)?.score;
  const points = pointsOf(typed);
  const canCorrect = !isPending && isConnected && score !== undefined && points !== undefined;

  function correct(direction: 1 | -1) {
    // The typed amount is always positive and the button gives the sign: 50 with subtract becomes
    // -50.
    if (canCorrect && side) onCorrect(side, direction * points);
  }

  // Subtract is off at a score of 0, but a larger amount than the score is let through: 40 off a
  // score of 30 is sent as -40. An empty field blocks the buttons without being marked as wrong.
  return (
    <>
      <SettingsField label={texts.participant}>
        <Segmented
          ariaLabel={texts.participant}
          value={side ?? null}
          options={choices.map(({ side: value, label }) => ({ value, label }))}
          onChange={chooseSide}
          disabled={isPending}
        />
      </SettingsField>
      <FieldGrid columns={2}>
        <SettingsField label={texts.currentScore}>
          <Figure size={24} value={score ?? '—'} />
        </SettingsField>
        <PointsField
          value={typed}
          onChange={type}
          isInvalid={typed !== '' && points === undefined}
          disabled={isPending}
        />
      </FieldGrid>
      {failure}
      <ModalButtons>
        {cancel}
        <div className={styles.directions}>
          <Button disabled={!canCorrect || score === 0} onClick={() => correct(-1)}>
            {texts.subtract}
          </Button>
          <Button tone="primary" disabled={!canCorrect} onClick={() => correct(1)}>
            {isPending ? texts.pending : texts.add}
          </Button>
        </div>
      </ModalButtons>
    </>
  );
}

interface PointsFieldProps {
  value: string;
  onChange: (typed: string) => void;
  isInvalid: boolean;
  disabled: boolean;
}

/**
 * The hint is always on the page, as the input points to it by id; data-wrong only marks it, and
 * is left out entirely when the input is valid.
 */
function PointsField({ onChange, isInvalid, ...input }: PointsFieldProps) {
  const id = useId();
  const hintId = useId();
  return (
    <SettingsField label={texts.amount} controlId={id}>
      <Input
        {...input}
        id={id}
        autoFocus
        autoComplete="off"
        inputMode="numeric"
        onChange={({ target }) => onChange(target.value)}
        aria-invalid={isInvalid}
        aria-describedby={hintId}
      />
      <p id={hintId} className={styles.hint} data-wrong={isInvalid || undefined}>
        {texts.invalidAmount}
      </p>
    </SettingsField>
  );
}

/** So long that the second press of a double press falls on the dialog, not on what lies below it. */
const LEAST_PENDING_MS = 400;

/** Sends one correction at a time. What the room server has not confirmed counts as failed, though it may have arrived. */
function useCorrecting(round: CorrectionTicket, onDone: () => void) {
  const [state, setState] = useState<'idle' | 'pending' | 'failed'>('idle');
  /** Readable at once: two presses may come between two drawings. */
  const isSending = useRef(false);

  async function correct(side: PkSide, delta: number) {
    // The state from the last drawing may still say idle here, so the ref is what stops a second
    // press.
    if (isSending.current) return;
    isSending.current = true;
    setState('pending');
    // The round comes from the ticket and not from the current state, so a late press can't hit a
    // newer round. The ticket's identity is left out, being only for the comparison in the dialog.
    const { target, roundNo, roundToken } = round;
    // Waits for both the answer and the minimum time: an answer after 50 ms ends the wait at 400
    // ms, one after 900 ms at 900 ms. The catch turns a rejection into false, so the lines below
    // still run and free the ref.
    const [isDone] = await Promise.all([
      sendCmdChecked(
        { cmd: 'pk.correctScore', side, delta, roundNo, roundToken, target },
        { okMessage: texts.saved },
      ).catch(() => false),
      new Promise((resolve) => setTimeout(resolve, LEAST_PENDING_MS)),
    ]);
    isSending.current = false;
    // After a success the state stays pending, so onDone has to take the dialog away.
    if (isDone) onDone();
    else setState('failed');
  }

  return { isPending: state === 'pending', hasFailed: state === 'failed', correct };
}

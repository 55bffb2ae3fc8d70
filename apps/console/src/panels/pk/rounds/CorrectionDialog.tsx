import { isSameJson, type PkSide } from '@kelvo/protocol';
import { useId, useRef, useState } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useConfigState } from '../../../commands/targetContext';
import { pkScoreCorrectionCopy } from '../../../commands/texts';
import {
  Banner,
  Button,
  ButtonRow,
  FieldGrid,
  Figure,
  Input,
  Modal,
  Segmented,
  SettingsField,
} from '../../../components/kit';
import { useConsole } from '../../../store/console';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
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
  const isExpired = !current.isEligible || !isSameJson(ticket, current.ticket);
  const isConnected = useConsole(({ status }) => status === 'open');
  const [side, chooseSide] = useState(scores[0]?.side);
  const [typed, type] = useState('');
  const { isPending, hasFailed, correct } = useCorrecting(ticket, onClose);

  const score = scores.find((each) => each.side === side)?.score;
  const points = pointsOf(typed);
  const correction = side && score !== undefined && points ? { side, points } : undefined;
  const isBlocked = isPending || !isConnected || !correction;
  const close = () => !isPending && onClose();
  const isResult = ticket.target === 'result';
  return (
    <Modal open title={isResult ? texts.resultTitle : texts.liveTitle} onClose={close}>
      <p>{isResult ? texts.resultHint : texts.liveHint}</p>
      {isExpired ? (
        <Banner tone="warning" role="alert">
          {texts.expired}
        </Banner>
      ) : (
        <>
          <SettingsField label={texts.participant}>
            <Segmented
              ariaLabel={texts.participant}
              value={side ?? null}
              options={scores.map(({ side, label }) => ({
                value: side,
                label: `${side} · ${pkSideHostName(side, participants, []) || label || side}`,
              }))}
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
              isInvalid={typed !== '' && !points}
              disabled={isPending}
            />
          </FieldGrid>
        </>
      )}
      {hasFailed && (
        <Banner tone="danger" role="alert">
          {texts.failed}
        </Banner>
      )}
      <ButtonRow
        trailing={
          !isExpired && (
            <div className={styles.directions}>
              <Button
                disabled={isBlocked || score === 0}
                onClick={() => correction && correct(correction, -1)}
              >
                {texts.subtract}
              </Button>
              <Button
                tone="primary"
                disabled={isBlocked}
                onClick={() => correction && correct(correction, 1)}
              >
                {isPending ? texts.pending : texts.add}
              </Button>
            </div>
          )
        }
      >
        <Button tone="ghost" disabled={isPending} onClick={close}>
          {texts.cancel}
        </Button>
      </ButtonRow>
    </Modal>
  );
}

interface PointsFieldProps {
  value: string;
  onChange: (typed: string) => void;
  isInvalid: boolean;
  disabled: boolean;
}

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

  async function correct({ side, points }: { side: PkSide; points: number }, direction: 1 | -1) {
    if (isSending.current) return;
    isSending.current = true;
    setState('pending');
    const { target, roundNo, roundToken } = round;
    const delta = direction * points;
    const [isDone] = await Promise.all([
      sendCmdChecked(
        { cmd: 'pk.correctScore', side, delta, roundNo, roundToken, target },
        { okMessage: texts.saved },
      ).catch(() => false),
      new Promise((resolve) => setTimeout(resolve, LEAST_PENDING_MS)),
    ]);
    isSending.current = false;
    if (isDone) onDone();
    else setState('failed');
  }

  return { isPending: state === 'pending', hasFailed: state === 'failed', correct };
}

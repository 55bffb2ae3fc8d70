import { type FocusEvent, type ReactNode, useEffect, useRef } from 'react';
import { STR } from '../../../locales';
import styles from './RoundRow.module.css';

interface RoundRowProps {
  /** For a game that also has steps within its round. */
  steps?: ReactNode;
  /** The button of the next step, and what there is to say about it. */
  next: ReactNode;
  /** The button that ends the round; it never takes the place of the next step's button. */
  end?: ReactNode;
  /** What the end is called: its place has room for that, also while there is none. */
  endLabel?: string;
  /** What is rarely used. */
  trailing?: ReactNode;
  /** What there is to say about the round. */
  note?: ReactNode;
}

/** What can be done with a running game, each button always at its own place and in sight. */
export function RoundRow({
  steps,
  next,
  end,
  endLabel = STR.components.controlPanel.endRound,
  trailing,
  note,
}: RoundRowProps) {
  const { nextStep, ...row } = useFocusOfNextStep();
  return (
    <div {...row} tabIndex={-1} className={styles.row}>
      {steps}
      <div className={styles.actions} data-end-label={endLabel} data-steps={steps !== undefined || undefined}>
        {note && <span className={styles.note}>{note}</span>}
        <div ref={nextStep} className={styles.next}>
          {next}
        </div>
        {end && <div className={styles.end}>{end}</div>}
        {trailing && <div className={styles.trailing}>{trailing}</div>}
      </div>
    </div>
  );
}

/**
 * When the button that the keyboard is on gives way, be it that the time runs out, the focus goes to the next step.
 * While the result is awaited there is none: the row holds the focus until it comes.
 */
function useFocusOfNextStep() {
  const ref = useRef<HTMLDivElement>(null);
  const nextStep = useRef<HTMLDivElement>(null);
  const focused = useRef<Element>(null);
  const isAwaited = useRef(false);
  useEffect(() => {
    const isLost = focused.current?.isConnected === false && document.activeElement === document.body;
    if (!isLost && !isAwaited.current) return;
    const next = nextStep.current?.querySelector<HTMLElement>('button:not(:disabled)');
    (next ?? ref.current)?.focus({ preventScroll: true });
    isAwaited.current = !next;
  });
  return {
    ref,
    nextStep,
    onFocus({ target }: FocusEvent) {
      focused.current = target.matches(':focus-visible') ? target : null;
    },
    onBlur() {
      focused.current = null;
      isAwaited.current = false;
    },
  };
}

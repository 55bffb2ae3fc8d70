import type { ReactNode } from 'react';
import styles from './RoundRow.module.css';

interface RoundRowProps {
  /** For a game that also has steps within its round. */
  steps?: ReactNode;
  /** The button of the next step, and what there is to say about it. */
  next: ReactNode;
  /** Ends the round; never stands where the next step was. */
  end?: ReactNode;
  /** What is rarely used. */
  trailing?: ReactNode;
  /** What there is to say about the round. */
  note?: ReactNode;
  /** A button that asks for a second press does so in a whole sentence. */
  asksAtLength?: boolean;
}

/** What can be done with a running game, each button always at its own place and in sight. */
export function RoundRow({ steps, next, end, trailing, note, asksAtLength = false }: RoundRowProps) {
  return (
    <div className={styles.row}>
      {steps}
      <div
        className={styles.actions}
        data-asks-at-length={asksAtLength || undefined}
        data-steps={steps !== undefined || undefined}
      >
        {note && <span className={styles.note}>{note}</span>}
        <div className={styles.next}>{next}</div>
        {end && <div className={styles.end}>{end}</div>}
        {trailing && <div className={styles.trailing}>{trailing}</div>}
      </div>
    </div>
  );
}

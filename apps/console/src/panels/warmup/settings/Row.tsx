import type { ReactNode } from 'react';
import { HelpHint } from '../../../components/kit';
import styles from './settings.module.css';

interface RowProps {
  label: string;
  /** The id of the control, when a click on the label should lead to it. */
  controlId?: string;
  help?: string;
  /** Leaves room for another one beside it. */
  short?: boolean;
  /** The control is a choice of pictures. */
  pictures?: boolean;
  children: ReactNode;
}

/** One setting. The labels stand in a column of their own, so that four goals can be compared at a glance. */
export function Row({ label, controlId, help, short, pictures, children }: RowProps) {
  return (
    <div className={styles.row} data-short={short || undefined}>
      {controlId ? <label htmlFor={controlId}>{label}</label> : <span>{label}</span>}
      <div className={styles.content} data-pictures={pictures || undefined}>
        {children}
        {help && <HelpHint text={help} />}
      </div>
    </div>
  );
}

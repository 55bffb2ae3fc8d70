import type { ReactNode } from 'react';
import styles from './CheckRow.module.css';

/** The check boxes of one field, one after the other. */
export function CheckRow({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>;
}

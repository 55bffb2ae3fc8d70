import type { ReactNode } from 'react';
import styles from './CheckRow.module.css';

/** Check boxes or switches that belong together, one after the other. */
export function CheckRow({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>;
}

import type { ReactNode } from 'react';
import styles from './SwitchRows.module.css';

/** The switches of one field, all ending at the same edge. */
export function SwitchRows({ children }: { children: ReactNode }) {
  return <div className={styles.rows}>{children}</div>;
}

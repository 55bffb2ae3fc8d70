import type { ReactNode } from 'react';
import styles from './Column.module.css';

/** The one column of cards that a page consists of. */
export function Column({ children }: { children: ReactNode }) {
  return <div className={styles.column}>{children}</div>;
}

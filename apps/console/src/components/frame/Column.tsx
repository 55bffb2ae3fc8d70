import type { ReactNode } from 'react';
import styles from './Column.module.css';

interface ColumnProps {
  children: ReactNode;
  /** As wide as the page, for pages that set short fields side by side. */
  wide?: boolean;
}

/** The one column of cards that a page consists of. */
export function Column({ children, wide = false }: ColumnProps) {
  return (
    <div className={styles.column} data-wide={wide || undefined}>
      {children}
    </div>
  );
}

/*
 * Draws a dot before a label; `data-ok` is left out when `ok` is null or undefined, but false is
 * written.
 */
import type { ReactNode } from 'react';
import styles from './StatusDot.module.css';

interface StatusDotProps {
  /** Left out while the state is unknown. */
  ok?: boolean | null;
  label: ReactNode;
}

export function StatusDot({ ok, label }: StatusDotProps) {
  return (
    <span className={styles.status}>
      <span className={styles.dot} data-ok={ok ?? undefined} />
      {label}
    </span>
  );
}

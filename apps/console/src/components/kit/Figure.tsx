import type { ReactNode } from 'react';
import { groupDigits } from '../../locales/digits';
import styles from './Figure.module.css';

interface FigureProps {
  /** A number is grouped. */
  value: ReactNode;
  /** Stands above. */
  label?: string;
  /** Small, after the value. */
  unit?: string;
  /** Height of the digits in px. */
  size?: 14 | 16 | 20 | 24 | 36 | 48;
  /** The colour of the value; names a side. */
  tone?: string;
}

export function Figure({ value, label, unit, size = 20, tone }: FigureProps) {
  return (
    <div className={styles.figure} data-size={size}>
      {label && (
        <bdi className={styles.label} title={label}>
          {label}
        </bdi>
      )}
      <bdi className={styles.value} style={{ color: tone }}>
        {typeof value === 'number' ? groupDigits(value) : value}
        {unit && <span className={styles.unit}> {unit}</span>}
      </bdi>
    </div>
  );
}

/** Figures side by side, of whatever size, on one line. */
export function FigureRow({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>;
}

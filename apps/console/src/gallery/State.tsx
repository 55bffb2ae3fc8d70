import type { ReactNode } from 'react';
import styles from './gallery.module.css';

/** A named state of a piece, or a few that belong side by side. */
export function State({ name, children }: { name: string; children: ReactNode }) {
  return (
    <div className={styles.state}>
      <span className={styles.stateName}>{name}</span>
      <div className={styles.stateBody}>{children}</div>
    </div>
  );
}

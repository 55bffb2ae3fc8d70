import type { ComponentProps } from 'react';
import styles from './Hint.module.css';

/** A quiet line that explains what stands around it. */
export function Hint(props: Omit<ComponentProps<'p'>, 'className'>) {
  return <p {...props} className={styles.hint} />;
}

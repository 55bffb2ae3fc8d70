import type { ComponentProps } from 'react';
import styles from './Unseen.module.css';

/** For screen readers alone: what others see from where it stands. */
export function Unseen(box: Omit<ComponentProps<'div'>, 'className'>) {
  return <div {...box} className={styles.unseen} />;
}

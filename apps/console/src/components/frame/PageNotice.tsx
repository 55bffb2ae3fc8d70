import type { ReactNode } from 'react';
import styles from './PageNotice.module.css';

interface PageNoticeProps {
  icon?: ReactNode;
  title?: string;
  text: string;
  action?: ReactNode;
}

/** Stands in the place of a page's content while there is none: why, and what to do next. */
export function PageNotice({ icon, title, text, action }: PageNoticeProps) {
  return (
    <section className={styles.notice}>
      {icon && <span className={styles.icon}>{icon}</span>}
      {title && <h2 className={styles.title}>{title}</h2>}
      <p className={styles.text}>{text}</p>
      {action}
    </section>
  );
}

import type { CSSProperties, ReactNode } from 'react';
import styles from './Banner.module.css';

interface BannerProps {
  tone?: 'info' | 'warning' | 'danger';
  children: ReactNode;
  /** Stands beside the text, or below it where there is no room. */
  action?: ReactNode;
  /** For a notice that comes by itself and is to be read out. */
  role?: 'status' | 'alert';
  style?: CSSProperties;
}

export function Banner({ tone = 'info', children, action, role, style }: BannerProps) {
  return (
    <div role={role} className={styles.banner} data-tone={tone} style={style}>
      {action ? (
        <div className={styles.row}>
          <span className={styles.text}>{children}</span>
          {action}
        </div>
      ) : (
        children
      )}
    </div>
  );
}

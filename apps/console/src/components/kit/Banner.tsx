import type { ReactNode } from 'react';
import styles from './Banner.module.css';

interface BannerProps {
  tone?: 'info' | 'warning' | 'danger';
  children: ReactNode;
}

export function Banner({ tone = 'info', children }: BannerProps) {
  return (
    <div className={styles.banner} data-tone={tone}>
      {children}
    </div>
  );
}

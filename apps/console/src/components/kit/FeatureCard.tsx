import type { ReactNode } from 'react';
import { STR } from '../../locales/first';
import { classNames } from './classNames';
import { Switch } from './Switch';
import styles from './settings.module.css';

interface FeatureCardProps {
  title: string;
  /** One line that says what the feature does. */
  subtitle: ReactNode;
  /** Stands after the title. */
  help?: ReactNode;
  enabled: boolean;
  /** Without it there is no switch, and the feature is always on. */
  onToggle?: (enabled: boolean) => unknown;
  /** Its settings, in sight while it is on. They start afresh each time. */
  children?: ReactNode;
}

/** Something the streamer can switch on, and its settings. */
export function FeatureCard({ title, subtitle, help, enabled, onToggle, children }: FeatureCardProps) {
  const isOff = onToggle !== undefined && !enabled;
  return (
    <section className={classNames(styles.group, styles.feature)} data-group="">
      <header className={styles.line}>
        <div className={styles.head}>
          <div className={styles.line}>
            <h3 className={styles.groupTitle} data-off={isOff || undefined}>
              {title}
            </h3>
            {help}
          </div>
          <p className={styles.hint}>{subtitle}</p>
        </div>
        {onToggle && (
          <div className={styles.action}>
            {isOff && <span className={styles.hint}>{STR.pkWorkbench.featureCardOff}</span>}
            <Switch checked={enabled} onChange={onToggle} label={title} />
          </div>
        )}
      </header>
      {enabled && children && <div className={styles.featureBody}>{children}</div>}
    </section>
  );
}

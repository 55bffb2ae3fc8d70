import { type ReactNode, useState } from 'react';
import { STR } from '../../locales';
import { HelpHint } from './HelpHint';
import { Switch } from './Switch';
import styles from './settings.module.css';

interface SettingsGroupProps {
  title: string;
  /** One line under the title, always in sight. */
  hint?: ReactNode;
  help?: string;
  action?: ReactNode;
  children: ReactNode;
}

/** Settings that serve one purpose of the streamer. */
export function SettingsGroup({ title, hint, help, action, children }: SettingsGroupProps) {
  return (
    <section className={styles.group}>
      <header className={styles.line}>
        <div className={styles.head}>
          <div className={styles.line}>
            <h3 className={styles.groupTitle}>{title}</h3>
            {help && <HelpHint text={help} />}
          </div>
          {hint && <p className={styles.hint}>{hint}</p>}
        </div>
        {action && <div className={styles.action}>{action}</div>}
      </header>
      {children}
    </section>
  );
}

interface SettingsFieldProps {
  label: string;
  help?: string;
  action?: ReactNode;
  children: ReactNode;
  /** The id of the control, when a click on the label should lead to it. */
  controlId?: string;
}

/** One setting: its label, and its control below. */
export function SettingsField({ label, help, action, children, controlId }: SettingsFieldProps) {
  return (
    <div className={styles.field}>
      <div className={styles.line}>
        {controlId ? (
          <label className={styles.label} htmlFor={controlId}>
            {label}
          </label>
        ) : (
          <span className={styles.label}>{label}</span>
        )}
        {help && <HelpHint text={help} />}
        {action && <div className={styles.action}>{action}</div>}
      </div>
      {children}
    </div>
  );
}

interface ToggleRowProps {
  label: string;
  help?: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  disabled?: boolean;
}

export function ToggleRow({ label, help, ...control }: ToggleRowProps) {
  return (
    <div className={styles.toggle}>
      <span className={styles.label}>{label}</span>
      {help && <HelpHint text={help} />}
      <Switch {...control} label={label} />
    </div>
  );
}

interface SettingsAdvancedProps {
  title?: string;
  defaultOpen?: boolean;
  children: ReactNode;
}

/** Rare settings, folded away. What is inside starts afresh each time it unfolds. */
export function SettingsAdvanced({
  title = STR.components.settingsKit.advanced,
  defaultOpen = false,
  children,
}: SettingsAdvancedProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  return (
    <section className={styles.group}>
      <button type="button" className={styles.unfold} aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <span className={styles.groupTitle}>{title}</span>
        <span className={styles.marker} data-open={isOpen} aria-hidden="true">
          ▸
        </span>
      </button>
      {isOpen && children}
    </section>
  );
}

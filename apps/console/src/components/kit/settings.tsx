import { type ReactNode, useState } from 'react';
import { STR } from '../../locales/first';
import { FoldMark } from './FoldMark';
import { HelpHint } from './HelpHint';
import { Switch } from './Switch';
import styles from './settings.module.css';

/** A name and its help, which follows the last word, on whichever line that is. */
function Explained({ help, children }: { help: string | undefined; children: ReactNode }) {
  return (
    <div className={styles.explained}>
      {children}
      {help && (
        <span className={styles.help}>
          <HelpHint text={help} />
        </span>
      )}
    </div>
  );
}

interface SettingsGroupProps {
  title: string;
  /** One line under the title, always in sight. */
  hint?: ReactNode;
  help?: string;
  action?: ReactNode;
  testId?: string | undefined;
  children?: ReactNode;
}

/** Settings that serve one purpose of the streamer. */
export function SettingsGroup({ title, hint, help, action, testId, children }: SettingsGroupProps) {
  return (
    <section className={styles.group} data-group="" data-testid={testId}>
      <header className={styles.line}>
        <div className={styles.head}>
          <Explained help={help}>
            <h3 className={styles.groupTitle}>{title}</h3>
          </Explained>
          {hint && <p className={styles.hint}>{hint}</p>}
        </div>
        {action && <div className={styles.action}>{action}</div>}
      </header>
      {children}
    </section>
  );
}

interface FieldGridProps {
  children: ReactNode;
  /** As many as there are on a wide page; 4 is for numbers and the like. */
  columns?: 2 | 3 | 4;
}

/**
 * Short fields side by side, as many as have room; a `wide` one takes a line of its own. Other pieces, such as a table,
 * stand outside.
 */
export function FieldGrid({ children, columns = 3 }: FieldGridProps) {
  return (
    <div className={styles.grid} data-columns={columns}>
      {children}
    </div>
  );
}

interface SettingsFieldProps {
  label: string;
  help?: string;
  action?: ReactNode;
  children: ReactNode;
  /** The id of the control, when a click on the label should lead to it. */
  controlId?: string;
  /** Takes a line of its own in a `FieldGrid`. */
  wide?: boolean;
}

/** One setting: its label, and its control below. */
export function SettingsField({
  label,
  help,
  action,
  children,
  controlId,
  wide = false,
}: SettingsFieldProps) {
  return (
    <div className={styles.field} data-wide={wide || undefined}>
      <div className={styles.line}>
        <Explained help={help}>
          {controlId ? (
            <label className={styles.label} htmlFor={controlId}>
              {label}
            </label>
          ) : (
            <span className={styles.label}>{label}</span>
          )}
        </Explained>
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
      <Explained help={help}>
        <span className={styles.label}>{label}</span>
      </Explained>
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
    <section className={styles.group} data-group="">
      <button type="button" className={styles.unfold} aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <span className={styles.groupTitle}>{title}</span>
        <FoldMark isOpen={isOpen} sign="▸" />
      </button>
      {isOpen && children}
    </section>
  );
}

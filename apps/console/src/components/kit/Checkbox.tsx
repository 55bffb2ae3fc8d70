import type { ReactNode } from 'react';
import styles from './Checkbox.module.css';

interface CheckboxProps {
  /** The text beside the box; a press on it counts too. */
  label: ReactNode;
  checked: boolean;
  onChange: (checked: boolean) => void;
  disabled?: boolean;
  title?: string;
}

/** One of several things that are each wanted or not. What is switched on by itself has a `Switch`. */
export function Checkbox({ label, checked, onChange, disabled, title }: CheckboxProps) {
  return (
    <label className={styles.choice} title={title}>
      <input
        type="checkbox"
        className={styles.box}
        checked={checked}
        disabled={disabled}
        onChange={({ target }) => onChange(target.checked)}
      />
      {label}
    </label>
  );
}

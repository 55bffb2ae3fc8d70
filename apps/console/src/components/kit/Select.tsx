import type { CSSProperties } from 'react';
import styles from './Select.module.css';

export interface SelectOption {
  value: string | number;
  label: string;
  /** Shown, but not to be chosen. */
  disabled?: boolean;
}

interface SelectProps {
  value: string | number;
  /** Gets the option's value as text, also when it is a number. */
  onChange: (value: string) => void;
  options: readonly SelectOption[];
  style?: CSSProperties;
  disabled?: boolean;
  ariaLabel?: string;
  id?: string;
}

export function Select({ value, onChange, options, style, disabled, ariaLabel, id }: SelectProps) {
  return (
    <span className={styles.frame} style={style}>
      <select
        id={id}
        className={styles.select}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        disabled={disabled}
        aria-label={ariaLabel}
        // Chromium takes a click on a drop-down for the keyboard, and would show the focus ring.
        onPointerDown={({ currentTarget }) => currentTarget.setAttribute('data-clicked', '')}
        onBlur={({ currentTarget }) => currentTarget.removeAttribute('data-clicked')}
      >
        {options.map((option) => (
          <option key={option.value} value={option.value} disabled={option.disabled}>
            {option.label}
          </option>
        ))}
      </select>
    </span>
  );
}

import { type CSSProperties, useState } from 'react';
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

/** More than any list that a streamer can make. Thousands of options would hold up the page for seconds. */
const PART = 500;
/** Goes on behind them. */
const MORE: SelectOption = { value: '\uE000more', label: '…' };

export function Select({ value, onChange, options, style, disabled, ariaLabel, id }: SelectProps) {
  const [parts, setParts] = useState(1);
  const end = parts * PART;
  const isLong = options.length > end;
  const chosen = isLong && options.slice(end).find((option) => String(option.value) === String(value));
  const offered = isLong ? [...options.slice(0, end), ...(chosen ? [chosen] : []), MORE] : options;
  return (
    <span className={styles.frame} style={style}>
      <select
        id={id}
        className={styles.select}
        value={value}
        onChange={({ target }) =>
          target.value === MORE.value ? setParts(parts + 1) : onChange(target.value)
        }
        disabled={disabled}
        aria-label={ariaLabel}
        // Chromium takes a click on a drop-down for the keyboard, and would show the focus ring.
        onPointerDown={({ currentTarget }) => currentTarget.setAttribute('data-clicked', '')}
        onBlur={({ currentTarget }) => currentTarget.removeAttribute('data-clicked')}
      >
        {offered.map((option) => (
          <option key={option.value} dir="auto" value={option.value} disabled={option.disabled}>
            {option.label}
          </option>
        ))}
      </select>
    </span>
  );
}

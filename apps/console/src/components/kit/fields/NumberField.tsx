import { useId } from 'react';
import { unitAfter } from '../../../locales/units';
import { useCommitOnBlur } from '../drafts';
import { Input } from '../Input';
import { SettingsField } from '../settings';
import type { FieldProps } from './field';
import styles from './fields.module.css';

interface NumberFieldProps extends FieldProps<number> {
  min: number;
  max?: number;
  /** Text after the number. */
  unit?: string;
  /** Its name for assistive technology, where the label alone says too little. */
  ariaLabel?: string;
  /** Takes fractions too. */
  decimal?: boolean;
  /** What an arrow key adds. */
  step?: number | 'any';
}

/** Reports a number within its limits when the field is left or Enter is pressed. */
export function NumberField({
  label,
  help,
  value,
  onChange,
  disabled,
  min,
  max,
  unit,
  ariaLabel,
  decimal = false,
  step = decimal ? 'any' : 1,
}: NumberFieldProps) {
  const id = useId();
  const draft = useCommitOnBlur(value, min, onChange, max, { decimal });
  return (
    <SettingsField label={label} help={help} controlId={id}>
      <span className={styles.line}>
        <Input
          {...draft}
          id={id}
          aria-label={ariaLabel}
          type="number"
          min={min}
          max={max}
          step={step}
          disabled={disabled}
        />
        {unit && <span className={styles.unit}>{unitAfter(value, unit)}</span>}
      </span>
    </SettingsField>
  );
}

import { useId } from 'react';
import { useCommitOnBlur } from '../drafts';
import { Input } from '../Input';
import { SettingsField } from '../settings';
import { type FieldProps, useHeldValue } from './field';
import styles from './fields.module.css';

interface NumberFieldProps extends FieldProps<number> {
  min: number;
  max?: number;
  /** Text after the number. */
  unit?: string;
  /** Takes fractions too. */
  decimal?: boolean;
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
  decimal = false,
}: NumberFieldProps) {
  const id = useId();
  const [shown, hold] = useHeldValue(value);
  function commit(next: number) {
    hold(next);
    onChange(next);
  }
  const draft = useCommitOnBlur(shown, min, commit, max, { decimal });
  return (
    <SettingsField label={label} help={help} controlId={id}>
      <span className={styles.line}>
        <Input
          {...draft}
          id={id}
          type="number"
          min={min}
          max={max}
          step={decimal ? 'any' : 1}
          disabled={disabled}
        />
        {unit}
      </span>
    </SettingsField>
  );
}

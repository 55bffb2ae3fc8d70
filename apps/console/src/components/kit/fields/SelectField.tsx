import { useId } from 'react';
import { Select, type SelectOption } from '../Select';
import { SettingsField } from '../settings';
import type { FieldProps } from './field';
import styles from './fields.module.css';

interface SelectFieldProps<Value extends string | number> extends FieldProps<Value> {
  options: readonly (SelectOption & { value: Value })[];
}

/** For a choice among many; a few go into a `SegmentedField`. */
export function SelectField<Value extends string | number>({
  label,
  help,
  options,
  value,
  onChange,
  ...select
}: SelectFieldProps<Value>) {
  const id = useId();
  function choose(text: string) {
    const chosen = options.find(({ value }) => String(value) === text);
    if (chosen) onChange(chosen.value);
  }
  return (
    <SettingsField label={label} help={help} controlId={id}>
      <span className={styles.wide}>
        <Select
          {...select}
          value={value}
          id={id}
          options={options}
          onChange={choose}
          style={{ inlineSize: '100%' }}
        />
      </span>
    </SettingsField>
  );
}

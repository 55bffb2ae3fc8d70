import { useId } from 'react';
import { Input } from '../Input';
import { SettingsField } from '../settings';

interface TypedFieldProps {
  label: string;
  value: string;
  onChange: (typed: string) => void;
  placeholder?: string;
  maxLength?: number;
  disabled?: boolean;
}

/** Reports every key: for a form whose button says when it counts. */
export function TypedField({ label, onChange, ...input }: TypedFieldProps) {
  const id = useId();
  return (
    <SettingsField label={label} controlId={id}>
      <Input {...input} id={id} onChange={({ target }) => onChange(target.value)} />
    </SettingsField>
  );
}

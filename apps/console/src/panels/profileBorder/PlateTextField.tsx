import { type KeyboardEvent, useId } from 'react';
import { Input, SettingsField } from '../../components/kit';
import styles from './profileBorder.module.css';

interface PlateTextFieldProps {
  label: string;
  placeholder: string;
  value: string;
  onType: (text: string) => void;
  /** Gets null for a text of blanks. */
  onCommit: (text: string | null) => void;
}

/** The text of a plate. It goes out as it was typed when the field is left, or at Enter. */
export function PlateTextField({ label, placeholder, value, onType, onCommit }: PlateTextFieldProps) {
  const id = useId();

  function commit() {
    const isBlank = value.trim() === '';
    if (isBlank) onType('');
    onCommit(isBlank ? null : value);
  }

  function answerKey({ key, nativeEvent }: KeyboardEvent) {
    if (key === 'Enter' && !nativeEvent.isComposing) commit();
  }

  return (
    <SettingsField label={label} controlId={id}>
      <span className={styles.wide}>
        <Input
          id={id}
          value={value}
          placeholder={placeholder}
          onChange={({ target }) => onType(target.value)}
          onBlur={commit}
          onKeyDown={answerKey}
        />
      </span>
    </SettingsField>
  );
}

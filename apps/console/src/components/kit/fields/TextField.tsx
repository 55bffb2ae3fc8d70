import { cutText } from '@kelvo/protocol';
import { useId } from 'react';
import { useTextDraft } from '../drafts';
import { Input } from '../Input';
import { SettingsField } from '../settings';
import { type FieldProps, useHeldValue } from './field';
import styles from './fields.module.css';

interface TextFieldProps extends FieldProps<string> {
  maxLength: number;
  placeholder?: string;
}

/** Reports the text as typed when the field is left or Enter is pressed. */
export function TextField({ label, help, value, onChange, maxLength, ...input }: TextFieldProps) {
  const id = useId();
  const [shown, hold] = useHeldValue(value);
  const draft = useTextDraft(shown, (typed) => {
    const text = cutText(typed, maxLength);
    if (text === shown) return;
    hold(text);
    onChange(text);
  });
  return (
    <SettingsField label={label} help={help} controlId={id}>
      <span className={styles.wide}>
        <Input {...input} {...draft} id={id} maxLength={maxLength} />
      </span>
    </SettingsField>
  );
}

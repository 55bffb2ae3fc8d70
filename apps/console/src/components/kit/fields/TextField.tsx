import { cutText } from '@kelvo/protocol';
import { type ReactNode, useId } from 'react';
import { useTextDraft } from '../drafts';
import { Input } from '../Input';
import { SettingsField } from '../settings';
import type { FieldProps } from './field';
import styles from './fields.module.css';

interface TextFieldProps extends FieldProps<string> {
  /** Takes a line of its own in a `FieldGrid`. */
  wide?: boolean;
  maxLength?: number;
  /** Like `maxLength`, but an emoji counts as one. */
  maxCharacters?: number;
  placeholder?: string;
  /** Drops blanks at both ends. */
  trim?: boolean;
  /** Why a text can't be taken, told as long as it stands in the field; such a text is not reported. */
  check?: (typed: string) => string | undefined;
  /** Stands at the end of the label's line. */
  action?: ReactNode;
}

/** Reports the text when the field is left or Enter is pressed. */
export function TextField({
  label,
  help,
  wide,
  value,
  onChange,
  maxLength,
  trim = false,
  check,
  action,
  ...input
}: TextFieldProps) {
  const id = useId();
  const draft = useTextDraft(value, (typed) => {
    const text = cutText(trim ? typed.trim() : typed, maxLength ?? Number.POSITIVE_INFINITY);
    return check?.(typed) === undefined && (text === value || onChange(text));
  });
  const problem = draft.value === value ? undefined : check?.(draft.value);
  return (
    <SettingsField label={label} help={help} wide={wide} action={action} controlId={id}>
      <span className={styles.wide}>
        <Input
          {...input}
          {...draft}
          id={id}
          maxLength={maxLength}
          aria-invalid={problem !== undefined || draft['aria-invalid']}
        />
      </span>
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
    </SettingsField>
  );
}

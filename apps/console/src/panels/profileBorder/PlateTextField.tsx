import { useId } from 'react';
import { Input, SettingsField } from '../../components/kit';
import { useTextDraft } from '../../components/kit/drafts';
import styles from './profileBorder.module.css';

interface PlateTextFieldProps {
  label: string;
  placeholder: string;
  value: string;
  /** Gets null for a text of blanks. */
  onCommit: (text: string | null) => void;
}

/** The text of a plate. It goes out as it was typed when the field is left, or at Enter. */
export function PlateTextField({ label, placeholder, value, onCommit }: PlateTextFieldProps) {
  const id = useId();
  const draft = useTextDraft(value, (text) => {
    const next = text.trim() === '' ? '' : text;
    if (next !== value) onCommit(next || null);
  });
  return (
    <SettingsField label={label} controlId={id}>
      <span className={styles.wide}>
        <Input {...draft} id={id} placeholder={placeholder} />
      </span>
    </SettingsField>
  );
}

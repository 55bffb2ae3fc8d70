import { useId } from 'react';
import { Input, SettingsField } from '../../components/kit';
import { useTextDraft } from '../../components/kit/drafts';
import styles from './profileBorder.module.css';

type Draft = ReturnType<typeof useTextDraft>;

/**
 * The text of a plate while it is typed. It goes out as it was typed when the field is left, or at Enter; null for a text of
 * blanks.
 */
export function usePlateText(
  stored: string | null | undefined,
  onCommit: (text: string | null) => Promise<boolean>,
): Draft {
  const value = stored ?? '';
  return useTextDraft(value, (text) => {
    const next = text.trim() === '' ? '' : text;
    return next === value || onCommit(next || null);
  });
}

interface PlateTextFieldProps {
  label: string;
  placeholder: string;
  draft: Draft;
}

export function PlateTextField({ label, placeholder, draft }: PlateTextFieldProps) {
  const id = useId();
  return (
    <SettingsField label={label} controlId={id}>
      <span className={styles.wide}>
        <Input {...draft} id={id} placeholder={placeholder} />
      </span>
    </SettingsField>
  );
}

import { useState } from 'react';
import { STR } from '../../locales';
import { toast } from '../../store/toasts';
import styles from './ConfigNameValue.module.css';
import { RenameField } from './RenameField';

interface ConfigNameValueProps {
  name: string;
  editable?: boolean;
  /** Takes the text as typed; tells whether the name is stored. */
  onRename: (text: string) => Promise<boolean>;
}

/** The name of the card, and a pencil to change it. */
export function ConfigNameValue({ name, editable = false, onRename }: ConfigNameValueProps) {
  const [isRenaming, setRenaming] = useState(false);
  const { renameHint } = STR.presetRail;

  async function rename(text: string) {
    setRenaming(false);
    const next = text.trim();
    if ((await onRename(text)) && next && next !== name) toast(STR.feedback.saved, { tone: 'success' });
  }

  if (isRenaming) {
    const { configNamePlaceholder } = STR.scoringPage;
    return (
      <RenameField name={name} placeholder={configNamePlaceholder} onDone={(text) => void rename(text)} />
    );
  }
  return (
    <span className={styles.value}>
      <bdi className={styles.name}>{name}</bdi>
      {editable && (
        <button
          type="button"
          className={styles.pencil}
          title={renameHint}
          aria-label={renameHint}
          onClick={() => setRenaming(true)}
        >
          ✎
        </button>
      )}
    </span>
  );
}

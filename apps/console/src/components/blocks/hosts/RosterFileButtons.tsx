/*
 * Exports the roster to a file and imports one, leaving both jobs to `rosterFile` and keeping only
 * the pending state here.
 */
import { useRef, useState } from 'react';
import { STR } from '../../../locales';
import { Button, FileInput } from '../../kit';
import styles from './HostRosterBody.module.css';
import { useRoster } from './roster';
import { exportRoster, importRoster } from './rosterFile';

export function RosterFileButtons() {
  const isEmpty = useRoster().length === 0;
  const [isImporting, setImporting] = useState(false);
  // The visible button opens the file chooser by clicking this input.
  const chooser = useRef<HTMLInputElement>(null);
  const texts = STR.settingsTransfer;

  async function importChosen(file: File) {
    // A second file chosen during an import is dropped, so two imports never overlap.
    if (isImporting) return;
    setImporting(true);
    // `finally` frees the button after a failed import too.
    await importRoster(file).finally(() => setImporting(false));
  }

  return (
    <div className={styles.files}>
      <Button tone="ghost" disabled={isEmpty} onClick={exportRoster}>
        {texts.export}
      </Button>
      <Button tone="ghost" pending={isImporting} onClick={() => chooser.current?.click()}>
        {texts.import}
      </Button>
      <FileInput
        ref={chooser}
        accept="application/json,.json"
        label={texts.import}
        onFile={(file) => void importChosen(file)}
      />
    </div>
  );
}

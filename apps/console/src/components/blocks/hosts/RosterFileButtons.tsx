import { type ChangeEvent, useRef, useState } from 'react';
import { STR } from '../../../locales';
import { Button } from '../../kit';
import styles from './HostRosterBody.module.css';
import { useRoster } from './roster';
import { exportRoster, importRoster } from './rosterFile';

export function RosterFileButtons() {
  const isEmpty = useRoster().length === 0;
  const [isImporting, setImporting] = useState(false);
  const chooser = useRef<HTMLInputElement>(null);
  const texts = STR.settingsTransfer;

  async function importChosen({ target }: ChangeEvent<HTMLInputElement>) {
    const [file] = target.files ?? [];
    if (!file || isImporting) return;
    setImporting(true);
    await importRoster(file).finally(() => setImporting(false));
    // The same file can then be chosen again.
    target.value = '';
  }

  return (
    <div className={styles.files}>
      <Button tone="ghost" disabled={isEmpty} onClick={exportRoster}>
        {texts.export}
      </Button>
      <Button tone="ghost" pending={isImporting} onClick={() => chooser.current?.click()}>
        {texts.import}
      </Button>
      <input
        ref={chooser}
        type="file"
        hidden
        accept="application/json,.json"
        aria-label={texts.import}
        onChange={importChosen}
      />
    </div>
  );
}

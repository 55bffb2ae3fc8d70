import { type ChangeEvent, useRef, useState } from 'react';
import { Button, ButtonRow, Modal, Panel } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import { exportFile, readChosenFile } from './backupFile';
import { readFromCloud, saveToCloud } from './cloudBackup';
import { type ConfirmRestore, restore } from './restore';
import styles from './transfer.module.css';
import { transferErrorMessage } from './transferErrors';

/** Takes the streamer's set-up from one computer to another, through the account or as a file. */
export function SettingsTransferPanel() {
  const [isBusy, setBusy] = useState(false);
  const [outcome, setOutcome] = useState('');
  const [isOpen, setOpen] = useState(false);
  const chooser = useRef<HTMLInputElement>(null);
  const { question, confirm } = useConfirmation();
  const t = STR.settingsTransfer;

  async function run(task: () => Promise<void>) {
    setBusy(true);
    setOutcome('');
    try {
      await task();
      setOutcome(t.done);
    } catch (error) {
      console.warn('Settings transfer:', error);
      setOutcome(transferErrorMessage(error));
    } finally {
      setBusy(false);
    }
  }

  function importFile({ target }: ChangeEvent<HTMLInputElement>) {
    const [file] = target.files ?? [];
    // The same file can then be chosen again.
    target.value = '';
    if (file) void run(async () => restore(await readChosenFile(file), confirm));
  }

  const action = (label: string, onClick: () => void) => (
    <button type="button" className={styles.action} disabled={isBusy} onClick={onClick}>
      {label}
    </button>
  );
  return (
    <Panel title={t.title}>
      <p>{t.includes}</p>
      <div className={styles.row}>
        {action(t.backup, () => void run(saveToCloud))}
        {action(t.restore, () => void run(async () => restore(await readFromCloud(), confirm)))}
      </div>
      <button
        type="button"
        className={styles.toggle}
        aria-expanded={isOpen}
        onClick={() => setOpen((wasOpen) => !wasOpen)}
      >
        {readingArrows(isOpen ? '▾' : '▸')} {t.advancedToggle}
      </button>
      {isOpen && (
        <div className={styles.row}>
          {action(t.export, () => void run(exportFile))}
          {action(t.import, () => chooser.current?.click())}
          <input
            ref={chooser}
            type="file"
            hidden
            accept="application/json,.json"
            aria-label={t.import}
            disabled={isBusy}
            onChange={importFile}
          />
        </div>
      )}
      <p role="status" hidden={!outcome}>
        {outcome}
      </p>
      {question}
    </Panel>
  );
}

/** A question in the middle of a task, which waits for the answer. */
function useConfirmation() {
  const [asked, setAsked] = useState<{ leftOut: readonly string[]; answer: (yes: boolean) => void } | null>(
    null,
  );
  const { title, confirm: text, leftOut } = STR.settingsTransfer;
  const confirm: ConfirmRestore = (lines) =>
    new Promise((resolve) => {
      const answer = (yes: boolean) => {
        setAsked(null);
        resolve(yes);
      };
      setAsked({ leftOut: lines, answer });
    });
  const question = asked && (
    <Modal open onClose={() => asked.answer(false)} title={title}>
      <p>{text}</p>
      {asked.leftOut.length > 0 && (
        <div className={styles.leftOut}>
          <strong>{leftOut.title}</strong>
          <ul>
            {asked.leftOut.map((line) => (
              <li key={line}>{line}</li>
            ))}
          </ul>
        </div>
      )}
      <ButtonRow>
        <Button onClick={() => asked.answer(false)}>{STR.common.cancel}</Button>
        <Button tone="primary" onClick={() => asked.answer(true)}>
          {STR.common.confirm}
        </Button>
      </ButtonRow>
    </Modal>
  );
  return { question, confirm };
}

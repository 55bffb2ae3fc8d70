import { useRef, useState } from 'react';
import { Button, ButtonRow, FileInput, Modal, Panel } from '../../../components/kit';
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
  const texts = STR.settingsTransfer;

  async function run(task: () => Promise<void>) {
    setBusy(true);
    setOutcome('');
    try {
      await task();
      setOutcome(texts.done);
    } catch (error) {
      console.warn('Settings transfer:', error);
      setOutcome(transferErrorMessage(error));
    } finally {
      setBusy(false);
    }
  }

  const importFile = (file: File) => void run(async () => restore(await readChosenFile(file), confirm));

  const action = (label: string, onClick: () => void) => (
    // Not disabled: it gets the focus back after a question.
    <button
      type="button"
      className={styles.action}
      aria-disabled={isBusy}
      onClick={() => {
        if (!isBusy) onClick();
      }}
    >
      {label}
    </button>
  );
  return (
    <Panel title={texts.title}>
      <p>{texts.includes}</p>
      <div className={styles.row}>
        {action(texts.backup, () => void run(saveToCloud))}
        {action(texts.restore, () => void run(async () => restore(await readFromCloud(), confirm)))}
      </div>
      <button
        type="button"
        className={styles.toggle}
        aria-expanded={isOpen}
        onClick={() => setOpen((wasOpen) => !wasOpen)}
      >
        {readingArrows(isOpen ? '▾' : '▸')} {texts.advancedToggle}
      </button>
      {isOpen && (
        <div className={styles.row}>
          {action(texts.export, () => void run(exportFile))}
          {action(texts.import, () => chooser.current?.click())}
          <FileInput
            ref={chooser}
            accept="application/json,.json"
            label={texts.import}
            disabled={isBusy}
            onFile={importFile}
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

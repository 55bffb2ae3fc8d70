/*
 * Runs backup, restore, export and import of the settings, one at a time, and reports how each
 * ended. Every action goes through one runner that sets the busy flag, awaits the task and turns
 * its result or error into the status line. Backup and restore can stop halfway to ask the user
 * something: they are given a callback whose promise settles when the dialog is answered. The
 * dialog is drawn by this panel, so it must stay mounted while a task waits.
 */
import { useRef, useState } from 'react';
import { Button, ButtonRow, FileInput, Modal, Panel } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import { exportFile, readChosenFile } from './backupFile';
import { readFromCloud, saveToCloud } from './cloudBackup';
import { restore } from './restore';
import styles from './transfer.module.css';
import { transferErrorMessage } from './transferErrors';

/** Takes the streamer's set-up from one computer to another, through the account or as a file. */
export function SettingsTransferPanel() {
  const [isBusy, setBusy] = useState(false);
  // Empty means there is nothing to report, and the status line is hidden.
  const [outcome, setOutcome] = useState('');
  const [isOpen, setOpen] = useState(false);
  const chooser = useRef<HTMLInputElement>(null);
  const { question, ask } = useQuestion();
  const texts = STR.settingsTransfer;

  // Errors end here as a message, so callers can drop the promise. The old outcome is cleared
  // first, and the busy flag falls on success and failure alike.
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

  // The backup is passed as a function and read inside the task, so a failed download or an
  // unreadable file is reported like a failed restore.
  const restoreFrom = (backup: () => Promise<string>) =>
    void run(async () =>
      restore(await backup(), (leftOut) => ask(texts.confirm, leftOut, texts.leftOut.title)),
    );
  const backUp = () => void run(() => saveToCloud((lost) => ask(texts.confirmLoss, lost)));

  const action = (label: string, onClick: () => void) => (
    // Not disabled: it gets the focus back after a question.
    <button
      type="button"
      className={styles.action}
      aria-disabled={isBusy}
      onClick={() => {
        // `aria-disabled` does not stop clicks, so a second task is held off here.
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
        {action(texts.backup, backUp)}
        {action(texts.restore, () => restoreFrom(readFromCloud))}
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
            onFile={(file) => restoreFrom(() => readChosenFile(file))}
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

interface Question {
  text: string;
  /** What it is about. */
  items: readonly string[];
  /**
   * Undefined for the question before a backup, which lists its items without a title.
   */
  itemsTitle: string | undefined;
  answer: (yes: boolean) => void;
}

/** A question in the middle of a task, which waits for the answer. */
function useQuestion() {
  const [asked, setAsked] = useState<Question | null>(null);
  // Gives a promise that stays open until the dialog is answered. There is room for one question:
  // another would replace it and leave the first promise waiting forever, which the busy flag
  // prevents by letting one task run at a time.
  const ask = (text: string, items: readonly string[], itemsTitle?: string) =>
    new Promise<boolean>((resolve) => {
      // Takes the dialog away before the waiting task goes on, so a following question can't be
      // wiped by this one's answer.
      const answer = (yes: boolean) => {
        setAsked(null);
        resolve(yes);
      };
      setAsked({ text, items, itemsTitle, answer });
    });
  // Closing the dialog in any way counts as a no, so the task is not left hanging.
  const question = asked && (
    <Modal open onClose={() => asked.answer(false)} title={STR.settingsTransfer.title}>
      <p>{asked.text}</p>
      {asked.items.length > 0 && (
        <div className={styles.items}>
          <strong>{asked.itemsTitle}</strong>
          <ul>
            {asked.items.map((item) => (
              <li key={item}>{item}</li>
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
  return { question, ask };
}

/*
 * Turns pasted text into a plan of hosts to add and lines to skip, sends the lines, and then shows
 * the room's result in place of the form. Until the send, the plan follows the text and the
 * roster; from then on it is frozen. The result is read from the live room state and not from the
 * answer to the command, so it is found even if that answer gets lost.
 */
import type { BulkAddResult, BulkSkip } from '@kelvo/protocol';
import { useMemo, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import { useLiveState } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import {
  bulkReasonLabel,
  HOST_ROSTER_BULK_MAX_LINES,
  planBulkAdd,
} from '../../../store/hosts/hostRosterBulk';
import { isUnanswered } from '../../../store/sending/outcome';
import { toastNotConnected } from '../../../store/sending/sending';
import { Button, Modal, TextArea } from '../../kit';
import styles from './BulkAddHostModal.module.css';
import { useRoster } from './roster';

const texts = STR.hostRoster;

/** Adds many hosts from a pasted list. What becomes of each line is told before anything is sent, and after it. */
export function BulkAddHostModal({ onClose }: { onClose: () => void }) {
  const [text, setText] = useState('');
  /** What is on its way: once its hosts stand in the roster, it would read as nothing to add. */
  const [sent, setSent] = useState<ReturnType<typeof planBulkAdd>>();
  /** The result that stood before the send that the room has, or may have; null for none. */
  const [sentAfter, setSentAfter] = useState<string | number | null>();
  const entries = useRoster();
  // The roster counts as input too: a host that a colleague adds meanwhile moves the line from
  // those to add to those to skip.
  const typed = useMemo(() => planBulkAdd(text, entries), [text, entries]);
  const plan = sent ?? typed;
  const latest = useLiveState(({ hostLibrary }) => hostLibrary?.bulkResult);
  const [result, setResult] = useState<BulkAddResult>();
  // The first new one: those of others may follow it.
  if (!result && latest && sentAfter !== undefined && latest.at !== sentAfter) setResult(latest);
  // Exactly the maximum is still allowed; one line more disables the submit button.
  const isTooLong = plan.lines.length > HOST_ROSTER_BULK_MAX_LINES;
  // Stays true after a good answer, as only a failed one clears `sent`. The form thus remains
  // locked until the result replaces it.
  const isBusy = sent !== undefined;

  async function send() {
    const { status, state, sendCmdAwaitAck } = useConsole.getState();
    if (status !== 'open') return toastNotConnected();
    // Has to be read before the command goes out, as later it may already be the new result. If
    // the old one is marked 7, a result marked 7 is ignored and the next mark is taken; null lets
    // any result count as new.
    const before = state.hostLibrary?.bulkResult?.at ?? null;
    setSent(plan);
    // Sends the lines of the plan and not only the hosts to add, so the room judges them itself
    // and reports on each skipped one.
    const ack = await sendCmdAwaitAck({ cmd: 'hostLibrary.bulkAdd', lines: plan.lines });
    // A command without an answer may have been carried out all the same. The form opens again for
    // another try, but a new result still replaces it if one turns up.
    if (ack.ok || isUnanswered(ack)) setSentAfter(before);
    if (ack.ok) return;
    setSent(undefined);
    toastAckFailure(ack.error, ack.code);
  }

  return (
    <Modal open title={texts.bulkTitle} onClose={onClose}>
      {result ? (
        <>
          <strong>{texts.bulkResultSummary(result.added.length, result.skipped.length)}</strong>
          <p className={styles.hint}>{texts.bulkResultHint}</p>
          <SkippedList skipped={result.skipped} />
          <div className={styles.footer}>
            <Button tone="primary" onClick={onClose}>
              {texts.bulkDone}
            </Button>
          </div>
        </>
      ) : (
        <>
          <p className={styles.hint}>{texts.bulkHint}</p>
          <TextArea
            autoFocus
            rows={10}
            aria-label={texts.bulkTitle}
            placeholder={texts.bulkPlaceholder}
            value={text}
            disabled={isBusy}
            onChange={({ target }) => setText(target.value)}
          />
          <p role="status" className={styles.preview} data-problem={isTooLong || undefined}>
            {isTooLong
              ? texts.bulkTooManyLines(HOST_ROSTER_BULK_MAX_LINES)
              : texts.bulkPreview(plan.toAdd.length, plan.skipped.length)}
          </p>
          <SkippedList skipped={plan.skipped} />
          <div className={styles.footer}>
            <Button tone="ghost" onClick={onClose}>
              {STR.common.cancel}
            </Button>
            <Button
              tone="primary"
              disabled={plan.toAdd.length === 0 || isTooLong}
              pending={isBusy}
              onClick={send}
            >
              {texts.bulkSubmit(plan.toAdd.length)}
            </Button>
          </div>
        </>
      )}
    </Modal>
  );
}

/**
 * Serves both the plan before the send and the room's result after it. The line number is the key,
 * so it may occur only once in a list.
 */
export function SkippedList({ skipped }: { skipped: readonly BulkSkip[] }) {
  if (skipped.length === 0) return null;
  return (
    <ul className={styles.skipped}>
      {skipped.map(({ line, input, reason }) => (
        <li key={line}>
          <span className={styles.line}>{texts.bulkSkipLine(line)}</span>
          <span dir="auto" className={styles.input}>
            {input}
          </span>
          <span className={styles.reason}>{bulkReasonLabel(reason)}</span>
        </li>
      ))}
    </ul>
  );
}

/*
 * Shows the button that starts a diagnosis and, once there is one, the report with a button to
 * copy it. The report and the running flag come from the parent; the outcome of copying is kept
 * here, per report. The report is keyed by its text, so a different one starts with fresh copy
 * flags.
 */
import { useState } from 'react';
import { Button, Hint } from '../../../components/kit';
import { usePendingFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import styles from './connection.module.css';
import type { Diagnosis } from './diagnosis';

const COPIED_MS = 2000;

export function DiagnosisSection({ diagnosis }: { diagnosis: Diagnosis }) {
  const { report, isRunning, run } = diagnosis;
  const { title, hint, runButton, running } = STR.connection.diag;
  return (
    <section className={styles.section}>
      <div>
        <h3 className={styles.heading}>{title}</h3>
        <Hint>{hint}</Hint>
      </div>
      <div>
        <Button disabled={isRunning} onClick={() => void run()}>
          {isRunning ? running : runButton}
        </Button>
      </div>
      {report !== null && <Report key={report} text={report} />}
    </section>
  );
}

function Report({ text }: { text: string }) {
  const [isCopied, flashCopied] = usePendingFlash(COPIED_MS);
  const [hasFailed, setFailed] = useState(false);
  const { copyButton, copied, copyFailedHint } = STR.connection.diag;

  // The two callbacks of `then` keep a refused clipboard from becoming an unhandled rejection. The
  // failure line stays until a later copy succeeds.
  function copy() {
    navigator.clipboard.writeText(text).then(
      () => {
        flashCopied();
        setFailed(false);
      },
      () => setFailed(true),
    );
  }

  return (
    <>
      <pre className={styles.report}>{text}</pre>
      <div>
        <Button onClick={copy}>{isCopied ? copied : copyButton}</Button>
      </div>
      {hasFailed && (
        <p role="alert" className={styles.failure}>
          {copyFailedHint}
        </p>
      )}
    </>
  );
}

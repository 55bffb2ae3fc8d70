/*
 * Offers a button that uploads the logs and then shows either the resulting code, with a copy
 * button, or an error. Each upload first clears the outcome of the one before, so code and error
 * never stand side by side.
 */
import { useState } from 'react';
import { STR } from '../../locales';
import { Button, Hint } from '../kit';
import styles from './support.module.css';
import { uploadSupportLogs } from './supportLogs';

/** Sends the logs, and shows the code that the streamer tells support. */
export function SupportLogUpload() {
  const [isPending, setPending] = useState(false);
  const [code, setCode] = useState<string | null>(null);
  const [hasFailed, setFailed] = useState(false);
  // Belongs to the code on display, so a new upload resets it.
  const [isCopied, setCopied] = useState(false);
  const { hint, button, uploading, success, copy, error } = STR.supportUpload;

  async function upload() {
    setPending(true);
    setFailed(false);
    setCode(null);
    setCopied(false);
    try {
      setCode(await uploadSupportLogs());
    } catch (failure) {
      // The reason goes to the console only; the user sees one general error text.
      console.warn('The logs were not sent', failure);
      setFailed(true);
    } finally {
      setPending(false);
    }
  }

  async function copyCode(text: string) {
    // Both outcomes become a boolean, so a refused write leaves the button with its copy label
    // instead of raising an unhandled rejection.
    setCopied(
      await navigator.clipboard.writeText(text).then(
        () => true,
        () => false,
      ),
    );
  }

  return (
    <div className={styles.upload}>
      <Hint>{hint}</Hint>
      <div>
        <Button tone="ghost" edge="start" disabled={isPending} onClick={() => void upload()}>
          {isPending ? uploading : button}
        </Button>
      </div>
      {code && (
        <p role="status">
          {success}{' '}
          <span className={styles.result}>
            <strong className={styles.code}>{code}</strong>
            <Button tone="ghost" onClick={() => void copyCode(code)}>
              {isCopied ? STR.connection.diag.copied : copy}
            </Button>
          </span>
        </p>
      )}
      {hasFailed && (
        <p role="alert" className={styles.failure}>
          {error}
        </p>
      )}
    </div>
  );
}

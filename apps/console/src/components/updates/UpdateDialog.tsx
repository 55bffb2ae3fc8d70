/*
 * Draws the dialog that compares the running version with the new one, lists the notes and offers
 * a single main button. The update store holds both the content and whether the dialog is open, so
 * other components open it through the store. The phase chooses the button: restart once the
 * update is downloaded, otherwise download, progress or retry. Failure texts and the progress text
 * are shared with the banner.
 */
import { getLanguage, STR } from '../../locales';
import { isDesktop } from '../../services/desktop';
import { pickNotes, type UpdateUi, useUpdate } from '../../store/machine/update';
import { Button, Modal } from '../kit';
import { usePendingFlash } from '../kit/flash';
import { useInstall } from './installing';
import { NoteLines } from './NoteLines';
import { downloadProgress, failureText } from './UpdateBanner';
import { UpdateNetworkHint } from './UpdateNetworkHint';
import styles from './updates.module.css';

/** Shows what the update brings, and takes it one step on. It opens as soon as an update is known. */
export function UpdateDialog() {
  // Three narrow selectors instead of one that builds an object: a fresh object on each call would
  // count as a change every time.
  const ui = useUpdate((update) => update.ui);
  const currentVersion = useUpdate((update) => update.currentVersion);
  const isOpen = useUpdate((update) => update.dialogOpen);
  const { closeDialog } = useUpdate.getState();
  // An open flag is not enough: without a known version there is nothing to compare, so nothing is
  // drawn even if the dialog was asked for.
  if (!isDesktop || ui.phase === 'idle' || !ui.version) return null;

  const { dialogTitle, changelogTitle } = STR.update;
  // When no notes are found for the language, the whole section goes, heading included.
  const notes = pickNotes(ui.notes, getLanguage());
  return (
    <Modal open={isOpen} onClose={closeDialog} title={dialogTitle}>
      <p className={styles.versions} dir="ltr">
        <span className={styles.oldVersion}>v{currentVersion ?? '—'}</span>
        <span aria-hidden="true">→</span>
        <span className={styles.newVersion}>v{ui.version}</span>
        <span className={styles.tag}>NEW</span>
      </p>
      {notes && (
        <section>
          <h3 className={styles.heading}>{changelogTitle}</h3>
          <div className={styles.notes}>
            <NoteLines lines={notes} />
          </div>
        </section>
      )}
      {ui.phase === 'error' &&
        (ui.errorKind === 'network' ? (
          <UpdateNetworkHint align="center" />
        ) : (
          <p className={styles.failure}>{failureText(ui)}</p>
        ))}
      <div className={styles.wide}>{ui.phase === 'downloaded' ? <Restart /> : <Download ui={ui} />}</div>
    </Modal>
  );
}

function Download({ ui }: { ui: UpdateUi }) {
  const [isFlashing, flash] = usePendingFlash();
  // While loading, the button only carries the percentage; being disabled, it can't start a second
  // download.
  if (ui.phase === 'downloading') {
    return (
      <Button tone="primary" disabled>
        {downloadProgress(ui)}
      </Button>
    );
  }
  return (
    <Button
      tone="primary"
      disabled={isFlashing}
      onClick={() => {
        // Disables the button straight away, which covers the time until the store reports the
        // downloading phase.
        flash();
        useUpdate.getState().download();
      }}
    >
      {ui.phase === 'error' ? STR.update.retry : STR.update.updateNow}
    </Button>
  );
}

/**
 * Mounted only in the downloaded phase, so its installing flag starts as false again after a
 * failed attempt. The banner's restart button keeps a flag of its own.
 */
function Restart() {
  const { isRoundRunning, isInstalling, label, install } = useInstall();
  return (
    <div className={styles.wide} aria-busy={isInstalling}>
      <Button tone="primary" disabled={isInstalling || isRoundRunning} onClick={install}>
        {label}
      </Button>
      {isRoundRunning && <p role="status">{STR.update.roundRunning}</p>}
      <p className={styles.secondary}>{STR.update.restartHint}</p>
    </div>
  );
}

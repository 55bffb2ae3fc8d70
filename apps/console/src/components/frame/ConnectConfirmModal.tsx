/*
 * Asks the streamer to confirm an account before connecting to it. The parent owns the lookup and
 * hands in its progress as one confirmation, from which the caption, the avatar and the button's
 * label follow. The main button is pending while the lookup runs. A failed lookup ends that wait,
 * and so does a timer kept here, so that an answer that does not come cannot block connecting.
 */
import { useEffect, useState } from 'react';
import { STR } from '../../locales/first';
import { Button, Modal, ModalButtons } from '../kit';
import styles from './ConnectConfirmModal.module.css';
import type { ConnectConfirmation } from './roomConnect';

/** After this the streamer may connect without an answer. */
export const LOOKUP_GIVE_UP_MS = 15_000;

interface ConnectConfirmModalProps {
  confirm: ConnectConfirmation;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Shows whom the typed account belongs to: a wrong one would count the gifts of another live room. */
export function ConnectConfirmModal({ confirm, onConfirm, onCancel }: ConnectConfirmModalProps) {
  const { handle, status, nickname, errorKind } = confirm;
  const gaveUp = useLookupTimeout(handle, status === 'loading');
  const texts = STR.connectConfirm;
  // For an error, whatever is not 'notFound' reads as a failed fetch, which leaves open whether
  // the account exists.
  const captions = {
    loading: texts.checking,
    ok: texts.confirmQuestion,
    error: errorKind === 'notFound' ? texts.notFound : texts.fetchFailed,
  };
  return (
    <Modal open onClose={onCancel} title={texts.title}>
      <div className={styles.account}>
        <Avatar {...confirm} key={confirm.avatarUrl} />
        <div className={styles.text}>
          <div className={styles.name}>
            <bdi>{nickname || `@${handle}`}</bdi>
          </div>
          {nickname && (
            <div className={styles.handle}>
              <bdi dir="ltr">@{handle}</bdi>
            </div>
          )}
          <p
            className={styles.caption}
            data-tone={errorKind === 'notFound' ? 'danger' : undefined}
            role="status"
          >
            {captions[status]}
          </p>
        </div>
      </div>
      <ModalButtons>
        <Button tone="ghost" onClick={onCancel}>
          {STR.common.cancel}
        </Button>
        <Button tone="primary" pending={status === 'loading' && !gaveUp} onClick={onConfirm}>
          {status === 'error' || gaveUp ? texts.connectAnyway : texts.connect}
        </Button>
      </ModalButtons>
    </Modal>
  );
}

function useLookupTimeout(handle: string, isWaiting: boolean): boolean {
  const [gaveUpOn, setGaveUpOn] = useState<string | null>(null);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setGaveUpOn(handle), LOOKUP_GIVE_UP_MS);
    // Runs when the handle changes or the wait ends. The handle is forgotten here because the same
    // one may be looked up again: otherwise that second wait would count as given up from its
    // start.
    return () => {
      clearTimeout(timer);
      setGaveUpOn(null);
    };
  }, [handle, isWaiting]);
  // Comparing the handles keeps the timeout of one account from counting for the next one in the
  // render before the cleanup has run.
  return isWaiting && gaveUpOn === handle;
}

/** Begins anew for each picture, so that one that failed does not hide the next. */
function Avatar({ status, avatarUrl }: ConnectConfirmation) {
  const [hasFailed, setFailed] = useState(false);
  return (
    <div className={styles.avatar}>
      {avatarUrl && !hasFailed ? (
        <img src={avatarUrl} alt="" onError={() => setFailed(true)} />
      ) : (
        <span aria-hidden="true">{status === 'loading' ? '…' : '@'}</span>
      )}
    </div>
  );
}

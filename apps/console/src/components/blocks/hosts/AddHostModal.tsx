/*
 * Shows the dialog for adding or editing a host. The account and the gift each live in a hook of
 * their own, and both are handed with the nickname to useHostSaving, which tells whether saving is
 * possible and which question has to be answered first. Such a question is either about moving a
 * gift from another host or about the person behind the account, and opens as a second dialog
 * inside this one. Cancelling, dismissing and a finished save all run through close.
 */
import type { HostRosterEntry } from '@kelvo/protocol';
import { useId, useState } from 'react';
import { STR } from '../../../locales';
import { HOST_NICKNAME_MAX } from '../../../store/hosts/hostRosterFile';
import { Button, Input, Modal, ModalButtons, SettingsField } from '../../kit';
import { AccountField, accountCaption, RecentHosts } from './AccountField';
import { AccountPortrait } from './AccountPortrait';
import styles from './AddHostModal.module.css';
import { type HostAccount, useHostAccount } from './hostAccount';
import { type SavedHost, useHostSaving } from './hostSaving';
import { clearLookup } from './liveLookup';
import { SignatureGiftField, SignatureGiftTransfer, useSignatureGift } from './SignatureGift';

const texts = STR.addHostModal;

interface AddHostModalProps {
  /** The host to edit; without one a host is added. */
  entry?: HostRosterEntry | undefined;
  /**
   * Called after the lookup has been cleared; the parent is expected to take the dialog away.
   */
  onClose: () => void;
  /**
   * Receives the host as saved, with the handle in lower case: 'ann' for an entry spelt 'Ann'.
   */
  onSaved?: ((saved: SavedHost) => void) | undefined;
}

/**
 * Adds a host to the roster or edits one. The account is looked up first, and a new one confirmed by its picture, so
 * that the right person is there, and only once.
 */
export function AddHostModal({ entry, onClose, onSaved }: AddHostModalProps) {
  const account = useHostAccount(entry);
  // The entry is read on the first render only, so a change that reaches the roster later does not
  // overwrite what is being typed.
  const [nickname, setNickname] = useState(entry?.nickname ?? '');
  // ' Annie ' is saved as 'Annie', and a nickname of blanks counts as none.
  const ownName = nickname.trim();
  const name = ownName || account.nickname;
  const gift = useSignatureGift(entry, name || (account.handle && `@${account.handle}`));
  const nicknameId = useId();
  // close is declared further down, which works because function declarations are hoisted.
  const { canSave, isSaving, question, asked, save, saveConfirmed, dismissQuestion } = useHostSaving({
    entry,
    account,
    nickname: ownName,
    gift,
    onSaved,
    onDone: close,
  });

  // The host that is being saved may stand in the roster before the room has answered, and have the gift.
  const shown = isSaving
    ? { account: { ...account, duplicate: undefined }, gift: { ...gift, transfer: undefined } }
    : { account, gift };

  // The lookup is cleared before the parent hears of the closing, so it does not outlive the
  // dialog.
  function close() {
    clearLookup();
    onClose();
  }

  return (
    <Modal open title={entry ? texts.editHost : texts.addHost} onClose={close}>
      <div className={styles.columns}>
        <AccountPortrait
          size={88}
          avatarUrl={account.avatarUrl}
          isLoading={account.status === 'loading'}
          caption={accountCaption(account)}
          isProblem={account.status === 'error'}
        />
        <div className={styles.fields}>
          <AccountField account={shown.account} />
          <RecentHosts account={account} />
          <SignatureGiftField gift={shown.gift} />
          <SettingsField label={texts.hostNickname} controlId={nicknameId}>
            <Input
              id={nicknameId}
              value={nickname}
              maxLength={HOST_NICKNAME_MAX}
              placeholder={account.nickname ?? texts.nicknamePlaceholder}
              onChange={({ target }) => setNickname(target.value)}
            />
          </SettingsField>
        </div>
      </div>
      {account.status === 'error' && <p className={styles.warning}>{texts.unverifiedWarning}</p>}
      <ModalButtons>
        <Button tone="ghost" onClick={close}>
          {STR.common.cancel}
        </Button>
        <Button tone="primary" disabled={!canSave} pending={isSaving} onClick={() => save()}>
          {STR.common.save}
        </Button>
      </ModalButtons>
      {question === 'transfer' && gift.transfer && (
        <SignatureGiftTransfer
          texts={gift.transfer}
          onClose={dismissQuestion}
          onConfirm={() => {
            // The dismissal comes first, since after save it could take away a further question
            // that save has raised. The argument true says that the move is agreed to.
            dismissQuestion();
            save(true);
          }}
        />
      )}
      {question === 'account' && (
        <AccountConfirmation
          account={asked}
          confirmLabel={entry ? texts.confirmSaveEdit : texts.confirmSaveAdd}
          isSaving={isSaving}
          onClose={dismissQuestion}
          onConfirm={saveConfirmed}
        />
      )}
    </Modal>
  );
}

interface AccountConfirmationProps {
  /**
   * The dialog passes `asked` and not the account it follows live, so a lookup that starts behind
   * the question does not disturb what is being confirmed.
   */
  account: HostAccount;
  confirmLabel: string;
  isSaving: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

/**
 * Asks whether the account that was found is the right person. Without a nickname the card uses
 * '@' and the handle as the name. While a save is under way the back button is disabled; if the
 * line cuts the save off, the question stays for another try.
 */
function AccountConfirmation({
  account: { handle, nickname, avatarUrl },
  confirmLabel,
  isSaving,
  onClose,
  onConfirm,
}: AccountConfirmationProps) {
  return (
    <Modal open title={texts.confirmTitle} onClose={onClose}>
      <p>{texts.confirmPrompt}</p>
      <div className={styles.card}>
        {avatarUrl && <img className={styles.face} src={avatarUrl} alt="" />}
        <div className={styles.who}>
          <bdi className={styles.name}>{nickname ?? `@${handle}`}</bdi>
          <bdi dir="ltr" className={styles.account}>
            @{handle}
          </bdi>
        </div>
      </div>
      <ModalButtons>
        <Button tone="ghost" disabled={isSaving} onClick={onClose}>
          {texts.confirmBack}
        </Button>
        <Button tone="primary" pending={isSaving} onClick={onConfirm}>
          {confirmLabel}
        </Button>
      </ModalButtons>
    </Modal>
  );
}

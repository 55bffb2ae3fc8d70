import type { HostRosterEntry } from '@kelvo/protocol';
import { type KeyboardEvent, useId, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { HOST_ROSTER_MAX, handleKey } from '../../../store/hosts/hostRoster';
import { HOST_NICKNAME_MAX } from '../../../store/hosts/hostRosterFile';
import { recentHosts, useRecentHosts } from '../../../store/hosts/recentAccounts';
import { toastNotConnected } from '../../../store/sending/sending';
import { toast } from '../../../store/toasts';
import { Button, Input, Modal, SettingsField } from '../../kit';
import { readingAccounts } from '../../kit/direction';
import { useLatest } from '../../kit/latest';
import { RecentAccountPicker } from '../RecentAccountPicker';
import { AccountPortrait } from './AccountPortrait';
import styles from './AddHostModal.module.css';
import { useRecentHostAvatarRefresh } from './avatarRefresh';
import { type HostAccount, useHostAccount } from './hostAccount';
import { clearLookup } from './liveLookup';
import { useRoomRequest } from './roomRequest';
import { useRoster } from './roster';
import { SignatureGiftField, SignatureGiftTransfer, useSignatureGift } from './SignatureGift';

const texts = STR.addHostModal;

/** A host as it went into the roster. */
export interface SavedHost {
  id: string;
  name: string;
  avatarUrl: string | null;
  handle: string;
  signatureGiftId: string | null;
}

interface AddHostModalProps {
  /** The host to edit; without one a host is added. */
  entry?: HostRosterEntry | undefined;
  onClose: () => void;
  onSaved?: ((saved: SavedHost) => void) | undefined;
}

/**
 * Adds a host to the roster or edits one. The account is looked up first, and a new one confirmed by its picture, so
 * that the right person is there, and only once.
 */
export function AddHostModal({ entry, onClose, onSaved }: AddHostModalProps) {
  const account = useHostAccount(entry);
  const [nickname, setNickname] = useState(entry?.nickname ?? '');
  const ownName = nickname.trim();
  const name = ownName || account.nickname;
  const gift = useSignatureGift(entry, name || (account.handle && `@${account.handle}`));
  const [question, setQuestion] = useState<'transfer' | 'account' | null>(null);
  const request = useRoomRequest();
  const tellSaved = useLatest(onSaved);
  const nicknameId = useId();

  const isLookedUp = account.status === 'ok' || account.status === 'error';
  const canSave = account.handle !== '' && isLookedUp && !account.duplicate;

  function close() {
    clearLookup();
    onClose();
  }

  function save(isTransferConfirmed = false) {
    if (!canSave || request.isPending) return;
    if (!isConnected()) return toastNotConnected();
    const isUnknown = account.status === 'ok' && !account.isAlreadyResolved;
    if (gift.transfer && !isTransferConfirmed) setQuestion('transfer');
    else if (isUnknown) setQuestion('account');
    else void saveConfirmed();
  }

  async function saveConfirmed() {
    if (!canSave) return;
    const { handle, avatarUrl } = account;
    const id = entry?.id ?? (onSaved && crypto.randomUUID().slice(0, 8));
    const ack = await request.send({
      cmd: 'hostLibrary.upsert',
      ...(id !== undefined && { id }),
      // Any other letter would make the room forget the account that it has found.
      handle: entry && account.isSameAsSaved ? entry.handle : handle,
      nickname: ownName || null,
      ...((gift.id || entry?.signatureGiftId) && { signatureGiftId: gift.id }),
    });
    if (!ack) return;
    if (!ack.ok) return toastAckFailure(ack.error, ack.code);
    void recentHosts.record(handle, { nickname: name, avatarUrl });
    toast(STR.feedback.saved, { tone: 'success' });
    tellSaved.current?.({
      id: id ?? handle,
      name: name || handle,
      avatarUrl,
      handle,
      signatureGiftId: gift.id,
    });
    close();
  }

  return (
    <Modal open title={entry ? texts.editHost : texts.addHost} onClose={close}>
      <div className={styles.columns}>
        <AccountPortrait
          size={88}
          avatarUrl={account.avatarUrl}
          isLoading={account.status === 'loading'}
          caption={captionOf(account)}
          isProblem={account.status === 'error'}
        />
        <div className={styles.fields}>
          <AccountField account={account} />
          <RecentHosts account={account} />
          <SignatureGiftField gift={gift} />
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
      <div className={styles.footer}>
        <Button tone="ghost" onClick={close}>
          {STR.common.cancel}
        </Button>
        <Button tone="primary" disabled={!canSave} pending={request.isPending} onClick={() => save()}>
          {STR.common.save}
        </Button>
      </div>
      {question === 'transfer' && gift.transfer && (
        <SignatureGiftTransfer
          texts={gift.transfer}
          onClose={() => setQuestion(null)}
          onConfirm={() => {
            setQuestion(null);
            save(true);
          }}
        />
      )}
      {question === 'account' && (
        <AccountConfirmation
          account={account}
          confirmLabel={entry ? texts.confirmSaveEdit : texts.confirmSaveAdd}
          isSaving={request.isPending}
          onClose={() => setQuestion(null)}
          onConfirm={saveConfirmed}
        />
      )}
    </Modal>
  );
}

const isConnected = () => useConsole.getState().status === 'open';

// ---------------------------------------------------------------- the account

function AccountField({ account }: { account: HostAccount }) {
  const { text, handle, isInvalid, duplicate } = account;
  const id = useId();

  function enter(event: KeyboardEvent) {
    // Enter also ends the choice of a Chinese or Japanese word.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
    event.preventDefault();
    account.enter();
  }

  return (
    <SettingsField label={texts.tiktokAccount} controlId={id}>
      <div className={styles.handle}>
        <span aria-hidden="true">@</span>
        <Input
          id={id}
          autoFocus
          autoCapitalize="off"
          spellCheck={false}
          value={text}
          placeholder={texts.accountPlaceholder}
          onChange={({ target }) => account.type(target.value)}
          onBlur={account.enter}
          onKeyDown={enter}
        />
      </div>
      {isInvalid && (
        <p role="alert" className={styles.problem}>
          {texts.invalidHint}
        </p>
      )}
      {duplicate && (
        <p role="alert" className={styles.problem}>
          {readingAccounts(texts.duplicateHint(handle))}
        </p>
      )}
    </SettingsField>
  );
}

function captionOf({ status, errorKind, handle }: HostAccount): string {
  if (status === 'loading') return texts.resolvingAvatar;
  if (status === 'error') {
    if (errorKind === 'notFound') return texts.resolveNotFound;
    if (errorKind === 'restricted') return texts.resolveRestricted;
    const isTryingLater = errorKind === 'fetchFailed' || errorKind === 'rateLimited';
    return isTryingLater ? texts.resolveFetchFailed : texts.resolveFailed;
  }
  return status === 'idle' && handle ? texts.lookupHint : texts.avatarAutoHint;
}

/** The hosts that this machine remembers and the roster lacks. */
function RecentHosts({ account }: { account: HostAccount }) {
  const onRoster = new Set(useRoster().map((host) => handleKey(host.handle)));
  const accounts = useRecentHosts().filter(({ handle }) => !onRoster.has(handle));
  const isOpen = useConsole(({ status }) => status === 'open');
  useRecentHostAvatarRefresh(accounts, isOpen && !account.handle);

  function pick(handle: string) {
    if (!isConnected()) toastNotConnected();
    account.pick(handle);
  }

  return (
    <div className={styles.recent}>
      <RecentAccountPicker
        accounts={accounts}
        onPick={pick}
        side="bottom"
        label={texts.recentHosts}
        maxShown={HOST_ROSTER_MAX}
      />
    </div>
  );
}

interface AccountConfirmationProps {
  account: HostAccount;
  confirmLabel: string;
  isSaving: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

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
      <div className={styles.footer}>
        <Button tone="ghost" disabled={isSaving} onClick={onClose}>
          {texts.confirmBack}
        </Button>
        <Button tone="primary" pending={isSaving} onClick={onConfirm}>
          {confirmLabel}
        </Button>
      </div>
    </Modal>
  );
}

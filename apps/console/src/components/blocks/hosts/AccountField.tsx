/*
 * Draws the account part of the host dialog: the handle box with its alerts, the caption that sums
 * up the lookup, and the picker of remembered accounts. What is typed, entered or picked goes back
 * to the HostAccount that the parent passes in, and what is shown is read from it, so the account
 * and its lookup state are kept outside these components.
 */
import { type KeyboardEvent, useId } from 'react';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { HOST_ROSTER_MAX, handleKey } from '../../../store/hosts/hostRoster';
import { useRecentHosts } from '../../../store/hosts/recentAccounts';
import { toastNotConnected } from '../../../store/sending/sending';
import { Input, SettingsField } from '../../kit';
import { readingAccounts } from '../../kit/direction';
import { RecentAccountPicker } from '../RecentAccountPicker';
import styles from './AddHostModal.module.css';
import { useRecentHostAvatarRefresh } from './avatarRefresh';
import type { HostAccount } from './hostAccount';
import { useRoster } from './roster';

const texts = STR.addHostModal;

/** Where the streamer says whose account it is. */
export function AccountField({ account }: { account: HostAccount }) {
  const { text, handle, isInvalid, duplicate } = account;
  const id = useId();

  // Leaving the box calls account.enter as well, so the same handle may be entered twice in a row;
  // the account has to bear that.
  function enter(event: KeyboardEvent) {
    // Enter also ends the choice of a Chinese or Japanese word.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
    // Keeps the browser from its own action on Enter, such as submitting a form around the box.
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

/** What is known about the account. */
export function accountCaption({ status, errorKind, handle }: HostAccount): string {
  if (status === 'loading') return texts.resolvingAvatar;
  if (status === 'error') {
    if (errorKind === 'notFound') return texts.resolveNotFound;
    if (errorKind === 'restricted') return texts.resolveRestricted;
    // Both kinds share one text. An error of any other kind, or without a kind, gets the general
    // one.
    const isTryingLater = errorKind === 'fetchFailed' || errorKind === 'rateLimited';
    return isTryingLater ? texts.resolveFetchFailed : texts.resolveFailed;
  }
  // A handle that still waits to be looked up gets the hint on how to do so; an empty box gets the
  // general hint.
  return status === 'idle' && handle ? texts.lookupHint : texts.avatarAutoHint;
}

/** The hosts that this machine remembers and the roster lacks. */
export function RecentHosts({ account }: { account: HostAccount }) {
  // The roster may spell a handle 'Ann', so it goes through handleKey before the comparison.
  // Remembered handles are compared as they stand and must already have that form.
  const onRoster = new Set(useRoster().map((host) => handleKey(host.handle)));
  const accounts = useRecentHosts().filter(({ handle }) => !onRoster.has(handle));
  const isOpen = useConsole(({ status }) => status === 'open');
  useRecentHostAvatarRefresh(accounts, isOpen && !account.handle);

  function pick(handle: string) {
    // Nothing returns here: without a connection the toast appears and the account is picked all
    // the same.
    if (!isOpen) toastNotConnected();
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

import type { AccountLookupStatus, HostLookupPreview } from '@kelvo/protocol';
import { type KeyboardEvent, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { STR } from '../../../locales';
import { findDuplicateEntry, normalizeHandle, rosterEntryAvatar } from '../../../store/hosts/hostRoster';
import { Input } from '../../kit';
import { AccountPortrait } from './AccountPortrait';
import styles from './HandleField.module.css';
import { useLiveLookup } from './liveLookup';
import { useRoster } from './roster';
import { RosterHandlePicker } from './rosterPickers';

/** An account as far as it is known. */
export interface HandleProfile extends HostLookupPreview {
  /** What to say about an error, from a caller that knows better. */
  errorText?: string;
}

/** What the field knows about the handle in it. */
export interface LookupReport {
  handle: string;
  status: AccountLookupStatus | 'idle';
  nickname: string | null;
  avatarUrl: string | null;
  errorKind: string | null;
}

interface HandleFieldProps {
  value: string;
  /** The text is not in force. */
  isRefused?: boolean;
  onChange: (text: string) => void;
  onBlur?: () => void;
  /** Gets a handle chosen from the roster; without it the choice is a change of the text. */
  onPick?: (handle: string) => void;
  /** The caller's own knowledge, null for none. The field then asks neither the roster nor the room. */
  profile?: HandleProfile | null;
  /** The account once it is found, else null. */
  onProfile?: (profile: Pick<HandleProfile, 'handle' | 'status' | 'nickname'> | null) => void;
  onLookup?: (report: LookupReport) => void;
  ariaLabel: string;
  placeholder?: string;
  autoFocus?: boolean;
  rosterPicker?: boolean;
  /** Hosts that the caller can't take. */
  isRosterTaken?: (handle: string) => boolean;
  /** Stands below the box. */
  children?: ReactNode;
}

/**
 * A TikTok handle, typed or chosen, with the account's picture and name. A handle is looked up once it is entered, not
 * while it is being typed.
 */
export function HandleField({
  value,
  isRefused = false,
  onChange,
  onBlur,
  onPick = onChange,
  profile,
  onProfile,
  onLookup,
  ariaLabel,
  placeholder = STR.addHostModal.accountPlaceholder,
  autoFocus,
  rosterPicker = true,
  isRosterTaken,
  children,
}: HandleFieldProps) {
  const typed = normalizeHandle(value);
  const [committed, setCommitted] = useState(typed);
  const isCommitted = typed !== '' && typed === committed;
  const found = useProfileOf(typed, isCommitted, profile);
  const status = statusOf(typed, found, profile === undefined && isCommitted);

  useReports({ typed, found, status, onProfile, onLookup });

  function enter(event: KeyboardEvent) {
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
    // A form around the field stays open; a dialog may still answer the key.
    event.preventDefault();
    setCommitted(typed);
  }

  return (
    <div className={styles.field}>
      <AccountPortrait
        size={56}
        avatarUrl={status === 'ok' ? found?.avatarUrl : null}
        isLoading={status === 'loading'}
        {...captionOf(found, status, typed !== '' && !isCommitted)}
      />
      <div className={styles.box}>
        <div className={styles.line}>
          <Input
            value={value}
            aria-label={ariaLabel}
            aria-invalid={isRefused}
            placeholder={placeholder}
            autoFocus={autoFocus}
            autoCapitalize="off"
            spellCheck={false}
            onChange={({ target }) => {
              setCommitted('');
              onChange(target.value);
            }}
            onBlur={() => {
              setCommitted(typed);
              onBlur?.();
            }}
            onKeyDown={enter}
          />
          {rosterPicker && (
            <RosterHandlePicker
              isTaken={isRosterTaken}
              onPick={(handle) => {
                setCommitted(handle);
                onPick(handle);
              }}
            />
          )}
        </div>
        {children}
      </div>
    </div>
  );
}

// ---------------------------------------------------------------- where the profile comes from

function useProfileOf(
  typed: string,
  isCommitted: boolean,
  own: HandleProfile | null | undefined,
): HandleProfile | undefined {
  const isOwn = own !== undefined;
  const onRoster = useRosterProfile(isOwn ? '' : typed);
  const lookedUp = useLiveLookup(isCommitted && !isOwn && !onRoster ? typed : '');
  const profile = own ?? onRoster ?? lookedUp;
  return profile && typed && profile.handle === typed ? profile : undefined;
}

/** A host of the roster whose account was found. The TikTok nickname comes first, as in a looked up profile. */
export function useRosterProfile(handle: string): HandleProfile | undefined {
  const resolved = useRoster().filter(
    (entry) =>
      entry.status === 'ok' && (rosterEntryAvatar(entry) !== undefined || Boolean(entry.resolvedNickname)),
  );
  const entry = findDuplicateEntry(resolved, handle);
  return (
    entry && {
      handle,
      status: 'ok',
      nickname: entry.resolvedNickname?.trim() || entry.nickname?.trim() || null,
      avatarUrl: rosterEntryAvatar(entry) ?? null,
    }
  );
}

// ---------------------------------------------------------------- what is told about it

type Status = LookupReport['status'];

function statusOf(typed: string, found: HandleProfile | undefined, isAsked: boolean): Status {
  if (!typed) return 'idle';
  return found?.status ?? (isAsked ? 'loading' : 'idle');
}

function captionOf(
  found: HandleProfile | undefined,
  status: Status,
  isBeingTyped: boolean,
): { caption: string; isProblem?: boolean } {
  const texts = STR.addHostModal;
  const isError = status === 'error';
  if (status === 'loading') return { caption: texts.resolvingAvatar };
  if (status === 'ok' && found?.nickname) return { caption: found.nickname };
  if (found?.errorKind === 'restricted') return { caption: texts.resolveRestricted, isProblem: isError };
  if (isError && found?.errorKind === 'notFound') return { caption: texts.resolveNotFound, isProblem: true };
  if (isError && found?.errorText) return { caption: found.errorText, isProblem: true };
  return { caption: isBeingTyped ? texts.lookupHint : texts.avatarAutoHint };
}

interface Reported extends Pick<HandleFieldProps, 'onProfile' | 'onLookup'> {
  typed: string;
  found: HandleProfile | undefined;
  status: Status;
}

function useReports({ typed, found, status, onProfile, onLookup }: Reported) {
  const isFound = found?.status === 'ok';
  const nickname = found?.nickname ?? null;
  const avatarUrl = (status === 'ok' && found?.avatarUrl) || null;
  const errorKind = found?.errorKind ?? null;

  const tellProfile = useEffectEvent(() =>
    onProfile?.(isFound ? { handle: typed, status: 'ok', nickname } : null),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: told again when any of them changes
  useEffect(() => tellProfile(), [typed, isFound, nickname]);

  const tellLookup = useEffectEvent(() =>
    onLookup?.({ handle: typed, status, nickname, avatarUrl, errorKind }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: told again when any of them changes
  useEffect(() => tellLookup(), [typed, status, nickname, avatarUrl, errorKind]);
}

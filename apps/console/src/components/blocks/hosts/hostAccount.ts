import type { HostLookupPreview, HostRosterEntry } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveState } from '../../../commands/targetContext';
import { findDuplicateEntry, parseHandleInput } from '../../../store/hosts/hostRoster';
import { useLiveLookup } from './liveLookup';
import { useRoster } from './roster';

/** The account that is typed into the dialog for a host, and what is known about it. */
export interface HostAccount {
  text: string;
  /** The handle in the text, empty when there is none. */
  handle: string;
  isInvalid: boolean;
  /** The handle is that of the host being edited. */
  isSameAsSaved: boolean;
  /** The host being edited has been found before, and its account stays. */
  isAlreadyResolved: boolean;
  /** Another host of the roster with the same account. */
  duplicate: HostRosterEntry | undefined;
  status: HostLookupPreview['status'] | 'idle';
  errorKind: string | null | undefined;
  nickname: string | null;
  avatarUrl: string | null;
  type: (text: string) => void;
  /** Looks the typed handle up. */
  enter: () => void;
  /** Takes a handle that was chosen, and looks it up. */
  pick: (handle: string) => void;
}

export function useHostAccount(entry: HostRosterEntry | undefined): HostAccount {
  const roster = useRoster();
  const preview = useLiveState(({ hostLibrary }) => hostLibrary?.preview);
  const savedHandle = entry && parseHandleInput(entry.handle);
  const [text, setText] = useState(entry?.handle ?? '');
  /** A handle that the streamer has asked for. */
  const [asked, setAsked] = useState((!entry?.avatarUrl && savedHandle) || '');
  /** A handle that is typed once more is looked up once more. */
  const [round, setRound] = useState(0);

  const handle = parseHandleInput(text) ?? '';
  const isSameAsSaved = handle !== '' && handle === savedHandle;
  const resolved = isSameAsSaved && entry?.avatarUrl ? entry : undefined;
  const isDue = asked === handle && (!resolved || round > 0);
  const lookedUp = useLiveLookup(isDue ? asked : '', 0, round);
  const found = handle && preview?.handle === handle ? preview : lookedUp;

  function statusOf(): HostAccount['status'] {
    if (!handle) return 'idle';
    if (found) return found.status;
    if (resolved) return 'ok';
    return asked === handle ? 'loading' : 'idle';
  }

  function type(typed: string) {
    // A link gives way to the handle in it.
    const next = (typed.includes('/@') && parseHandleInput(typed)) || typed;
    if (!parseHandleInput(next)) setRound(round + 1);
    setText(next);
    setAsked('');
  }

  return {
    text,
    handle,
    isInvalid: text.trim() !== '' && !handle,
    isSameAsSaved,
    isAlreadyResolved: resolved !== undefined,
    duplicate: isSameAsSaved ? undefined : findDuplicateEntry(roster, handle, entry?.id),
    status: statusOf(),
    errorKind: found?.errorKind ?? resolved?.errorKind,
    nickname: found?.nickname || resolved?.resolvedNickname || null,
    avatarUrl: found?.avatarUrl || resolved?.avatarUrl || null,
    type,
    enter: () => setAsked(handle),
    pick(picked) {
      setText(picked);
      setAsked(picked);
    },
  };
}

import { clamp } from '@kelvo/protocol';
import { type FocusEvent, type KeyboardEvent, useRef, useState } from 'react';
import { STR } from '../../locales/first';
import {
  type DurationDraft,
  draftToMs,
  EMPTY_DRAFT,
  formatDurationMs,
  isEmptyish,
  splitMs,
} from './duration';

interface DurationEntryProps {
  valueMs: number | null;
  onChangeMs: (ms: number | null) => unknown;
  minMs: number;
  maxMs: number;
  commit: 'change' | 'blur';
  allowEmpty: boolean;
  startsOpen: boolean;
  /** Fields that are left empty fold away. */
  foldsWhenEmpty: boolean;
}

interface EntryState {
  draft: DurationDraft;
  /** What was typed has yet to go out, or was refused. */
  unsent: 'typed' | 'refused' | null;
  isOpen: boolean;
  notice: string | null;
  /** The value that the owner last handed in. */
  given: number | null;
  /** What was reported since then, oldest first; the last entry is in force. The owner may hand it back late. */
  emitted: readonly (number | null)[];
}

/** What stands in the two fields of a duration, and what of it is reported. */
export function useDurationEntry({
  valueMs,
  onChangeMs,
  minMs,
  maxMs,
  commit,
  allowEmpty,
  startsOpen,
  foldsWhenEmpty,
}: DurationEntryProps) {
  const [state, setState] = useState<EntryState>(() => ({
    draft: splitMs(valueMs),
    unsent: null,
    isOpen: startsOpen,
    notice: null,
    given: valueMs,
    emitted: [valueMs],
  }));
  const emissions = useRef(0);
  if (valueMs !== state.given) setState(takeOver(state, valueMs));

  const { draft, unsent, isOpen, notice, emitted } = state;
  const inForce = emitted.at(-1) ?? null;
  const withinLimits = (ms: number) => clamp(ms, minMs, maxMs);
  const change = (next: Partial<EntryState>) => setState((last) => ({ ...last, ...next }));

  async function emit(ms: number | null, typed?: DurationDraft) {
    emissions.current += 1;
    const own = emissions.current;
    setState((last) => ({ ...last, unsent: null, emitted: [...last.emitted, ms] }));
    const isRefused = (await onChangeMs(ms)) === false;
    if (isRefused && own === emissions.current) setState((last) => takeBack(last, typed));
  }

  const msOf = (next: DurationDraft) =>
    allowEmpty && isEmptyish(next) ? null : withinLimits(draftToMs(next));

  function type(typed: Partial<DurationDraft>) {
    const next = { ...draft, ...typed };
    change({ draft: next, unsent: 'typed', notice: null });
    if (commit === 'change') void emit(msOf(next), next);
  }

  function leaveField({ currentTarget, relatedTarget }: FocusEvent) {
    const staysInside = currentTarget.parentElement?.contains(relatedTarget) ?? false;
    if (staysInside && commit === 'blur') return;
    const typed = draftToMs(draft);
    const isEmptied = allowEmpty && isEmptyish(draft);
    const kept = withinLimits(typed);
    if (isEmptied && foldsWhenEmpty && !staysInside) change({ isOpen: false });
    if (!isEmptied && kept !== typed) {
      change({ notice: STR.components.roundControl.adjustedTo(formatDurationMs(kept)) });
    }
    if (commit === 'change' && unsent === null) return change({ draft: splitMs(inForce) });
    const next = isEmptied ? null : kept;
    change({ draft: splitMs(next), unsent: null });
    if (next !== inForce) void emit(next, isEmptied ? undefined : draft);
  }

  function answerKey({ key, currentTarget, nativeEvent }: KeyboardEvent<HTMLElement>) {
    if (commit !== 'blur' || nativeEvent.isComposing) return;
    if (key === 'Enter') currentTarget.blur();
    if (key === 'Escape') change({ draft: splitMs(inForce), unsent: null });
  }

  function choose(ms: number | null) {
    const next = ms === null ? EMPTY_DRAFT : splitMs(withinLimits(ms));
    change({ draft: next, notice: null, isOpen: false });
    void emit(msOf(next));
  }

  const isRefused = unsent === 'refused';
  return {
    draft,
    isRefused,
    isOpen,
    notice,
    open: () => change({ isOpen: true }),
    type,
    leaveField,
    answerKey,
    choose,
  };
}

/**
 * The picker's own reports come back and change nothing; any other value replaces what was typed and sent. A refused
 * duration may have been sent once more elsewhere: then it is no longer that.
 */
function takeOver(state: EntryState, valueMs: number | null): EntryState {
  const echo = state.emitted.indexOf(valueMs);
  if (echo >= 0) return { ...state, given: valueMs, emitted: state.emitted.slice(echo) };
  const next = { ...state, given: valueMs, emitted: [valueMs] };
  const hasCome = state.unsent === 'refused' && draftToMs(state.draft) === valueMs;
  return state.unsent && !hasCome ? next : { ...next, draft: splitMs(valueMs), unsent: null, notice: null };
}

/** What was set or typed since the refused duration stays. If that was typed itself, it stands in the fields again. */
function takeBack(state: EntryState, typed: DurationDraft | undefined): EntryState {
  const { given, unsent } = state;
  const next = { ...state, emitted: [given] };
  if (unsent) return next;
  return { ...next, draft: typed ?? splitMs(given), unsent: typed ? 'refused' : null, notice: null };
}

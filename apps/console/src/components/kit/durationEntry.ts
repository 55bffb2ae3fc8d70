import { clamp } from '@kelvo/protocol';
import { type FocusEvent, type KeyboardEvent, useState } from 'react';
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
    isOpen: startsOpen,
    notice: null,
    given: valueMs,
    emitted: [valueMs],
  }));
  if (valueMs !== state.given) setState(takeOver(state, valueMs));

  const { draft, isOpen, notice, emitted } = state;
  const inForce = emitted.at(-1) ?? null;
  const withinLimits = (ms: number) => clamp(ms, minMs, maxMs);
  const change = (next: Partial<EntryState>) => setState((last) => ({ ...last, ...next }));

  async function emit(ms: number | null) {
    setState((last) => ({ ...last, emitted: [...last.emitted, ms] }));
    if ((await onChangeMs(ms)) === false) setState((last) => takeBack(last, ms));
  }

  function emitDraft(next: DurationDraft) {
    void emit(allowEmpty && isEmptyish(next) ? null : withinLimits(draftToMs(next)));
  }

  function type(typed: Partial<DurationDraft>) {
    const next = { ...draft, ...typed };
    change({ draft: next, notice: null });
    if (commit === 'change') emitDraft(next);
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
    if (commit === 'change') {
      change({ draft: splitMs(inForce) });
    } else if (isEmptied) {
      change({ draft: EMPTY_DRAFT });
      if (inForce !== null) void emit(null);
    } else {
      change({ draft: splitMs(kept) });
      if (kept !== inForce) void emit(kept);
    }
  }

  function answerKey({ key, currentTarget, nativeEvent }: KeyboardEvent<HTMLElement>) {
    if (commit !== 'blur' || nativeEvent.isComposing) return;
    if (key === 'Enter') currentTarget.blur();
    if (key === 'Escape') change({ draft: splitMs(inForce) });
  }

  function choose(ms: number | null) {
    const next = ms === null ? EMPTY_DRAFT : splitMs(withinLimits(ms));
    change({ draft: next, notice: null, isOpen: false });
    emitDraft(next);
  }

  return { draft, isOpen, notice, open: () => change({ isOpen: true }), type, leaveField, answerKey, choose };
}

/** The picker's own reports come back and change nothing; any other value replaces what is typed. */
function takeOver(state: EntryState, valueMs: number | null): EntryState {
  const echo = state.emitted.indexOf(valueMs);
  if (echo >= 0) return { ...state, given: valueMs, emitted: state.emitted.slice(echo) };
  return { ...state, given: valueMs, emitted: [valueMs], draft: splitMs(valueMs), notice: null };
}

/** What was set or typed since the refused duration stays. */
function takeBack(state: EntryState, refused: number | null): EntryState {
  const { draft, given, emitted } = state;
  if (emitted.at(-1) !== refused) return state;
  const isShown = draftToMs(draft) === (refused ?? 0);
  return { ...state, emitted: [given], ...(isShown && { draft: splitMs(given), notice: null }) };
}

import { clamp } from '@kelvo/protocol';
import { type FocusEvent, type FormEvent, type KeyboardEvent, type ReactNode, useState } from 'react';
import { STR } from '../../locales/first';
import { Button } from './Button';
import styles from './DurationPicker.module.css';
import {
  DEFAULT_PRESETS_MS,
  type DurationDraft,
  draftToMs,
  EMPTY_DRAFT,
  formatDurationMs,
  isEmptyish,
  splitMs,
} from './duration';
import { Input } from './Input';

/** Says under or beside a field what became of the entry. */
export function InputNotice({ children }: { children: ReactNode }) {
  return (
    <span role="status" className={styles.notice}>
      {children}
    </span>
  );
}

interface DurationPickerProps {
  /** Null for no duration. */
  valueMs: number | null;
  onChangeMs: (ms: number | null) => void;
  presetsMs?: readonly number[];
  /** Whether a duration may be typed too. */
  allowInput?: boolean;
  minMs?: number;
  maxMs?: number;
  /** "change" reports at every key, "blur" when the fields are left. */
  commit?: 'change' | 'blur';
  /** Hides the fields behind a button of this name. */
  customLabel?: string;
  allowEmpty?: boolean;
  /** Names the button for no duration; only with `allowEmpty`. */
  emptyLabel?: string;
  disabled?: boolean;
}

interface PickerState {
  draft: DurationDraft;
  isCustomOpen: boolean;
  notice: string | null;
  /** The value that the owner last handed in. */
  given: number | null;
  /** What was reported since then, oldest first; the last entry is in force. The owner may hand it back late. */
  emitted: readonly (number | null)[];
}

export function DurationPicker({
  valueMs,
  onChangeMs,
  presetsMs = DEFAULT_PRESETS_MS,
  allowInput = true,
  minMs = 0,
  maxMs = Number.MAX_SAFE_INTEGER,
  commit = 'change',
  customLabel,
  allowEmpty = false,
  emptyLabel,
  disabled = false,
}: DurationPickerProps) {
  const isPreset = valueMs !== null && presetsMs.includes(valueMs);
  const [state, setState] = useState<PickerState>(() => ({
    draft: splitMs(valueMs),
    isCustomOpen: valueMs !== null && !isPreset,
    notice: null,
    given: valueMs,
    emitted: [valueMs],
  }));
  if (valueMs !== state.given) setState(takeOver(state, valueMs));

  const { draft, notice, emitted } = state;
  const inForce = emitted.at(-1) ?? null;
  const { unitMin, unitSec, adjustedTo } = STR.components.roundControl;
  const hasEmptyChoice = allowEmpty && emptyLabel !== undefined;
  const hidesFields = customLabel !== undefined;
  const showsFields = allowInput && (!hidesFields || state.isCustomOpen);
  const withinLimits = (ms: number) => clamp(ms, minMs, maxMs);
  const change = (next: Partial<PickerState>) => setState((last) => ({ ...last, ...next }));

  function emit(ms: number | null) {
    setState((last) => ({ ...last, emitted: [...last.emitted, ms] }));
    onChangeMs(ms);
  }

  function emitDraft(next: DurationDraft) {
    emit(allowEmpty && isEmptyish(next) ? null : withinLimits(draftToMs(next)));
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
    if (isEmptied && hasEmptyChoice && hidesFields && !staysInside) change({ isCustomOpen: false });
    if (!isEmptied && kept !== typed) change({ notice: adjustedTo(formatDurationMs(kept)) });
    if (commit === 'change') {
      change({ draft: splitMs(inForce) });
    } else if (isEmptied) {
      change({ draft: EMPTY_DRAFT });
      if (inForce !== null) emit(null);
    } else {
      change({ draft: splitMs(kept) });
      if (kept !== inForce) emit(kept);
    }
  }

  function answerKey({ key, currentTarget, nativeEvent }: KeyboardEvent<HTMLElement>) {
    if (commit !== 'blur' || nativeEvent.isComposing) return;
    if (key === 'Enter') currentTarget.blur();
    if (key === 'Escape') change({ draft: splitMs(inForce) });
  }

  function choose(next: DurationDraft) {
    change({ draft: next, notice: null, isCustomOpen: false });
    emitDraft(next);
  }

  const field = (part: keyof DurationDraft, unit: string) => (
    <>
      <Input
        type="number"
        min={0}
        step={1}
        aria-label={unit}
        value={draft[part]}
        disabled={disabled}
        onBeforeInput={refuseOtherThanDigits}
        onChange={({ target }) => type({ [part]: target.value.replace(/\D/g, '') })}
        onBlur={leaveField}
        onKeyDown={answerKey}
      />
      {unit}
    </>
  );

  const choice = (label: string, isChosen: boolean, onClick: () => void) => (
    <Button
      key={label}
      tone={isChosen ? 'primary' : 'ghost'}
      aria-pressed={isChosen}
      disabled={disabled}
      onClick={onClick}
    >
      {label}
    </Button>
  );

  return (
    <div className={styles.picker}>
      <span className={styles.choices}>
        {hasEmptyChoice &&
          choice(emptyLabel, valueMs === null && !state.isCustomOpen, () => choose(EMPTY_DRAFT))}
        {presetsMs.map((preset) =>
          choice(formatDurationMs(preset), preset === valueMs, () => choose(splitMs(withinLimits(preset)))),
        )}
        {allowInput &&
          hidesFields &&
          choice(customLabel, state.isCustomOpen && !isPreset, () => change({ isCustomOpen: true }))}
      </span>
      {showsFields && (
        <span className={styles.fields}>
          {field('min', unitMin)}
          {field('sec', unitSec)}
        </span>
      )}
      {showsFields && notice && <InputNotice>{notice}</InputNotice>}
    </div>
  );
}

/** The picker's own reports come back and change nothing; any other value replaces what is typed. */
function takeOver(state: PickerState, valueMs: number | null): PickerState {
  const echo = state.emitted.indexOf(valueMs);
  if (echo >= 0) return { ...state, given: valueMs, emitted: state.emitted.slice(echo) };
  return { ...state, given: valueMs, emitted: [valueMs], draft: splitMs(valueMs), notice: null };
}

/** A number field also lets signs and exponents through, and then hides what was typed from its page. */
function refuseOtherThanDigits(event: FormEvent) {
  const { data } = event.nativeEvent as InputEvent;
  if (data && /\D/.test(data)) event.preventDefault();
}

import type { FormEvent, PointerEvent, ReactNode } from 'react';
import { STR } from '../../locales/first';
import { unitAfter } from '../../locales/units';
import { Button } from './Button';
import styles from './DurationPicker.module.css';
import { DEFAULT_PRESETS_MS, type DurationDraft, formatDurationMs } from './duration';
import { useDurationEntry } from './durationEntry';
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
  /** May promise whether the duration was taken: a refused one is taken back. */
  onChangeMs: (ms: number | null) => unknown;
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
  const hasEmptyChoice = allowEmpty && emptyLabel !== undefined;
  const hidesFields = customLabel !== undefined;
  const entry = useDurationEntry({
    valueMs,
    onChangeMs,
    minMs,
    maxMs,
    commit,
    allowEmpty,
    startsOpen: valueMs !== null && !isPreset,
    foldsWhenEmpty: hasEmptyChoice && hidesFields,
  });
  const showsFields = allowInput && (!hidesFields || entry.isOpen);
  const { unitMin, unitSec } = STR.components.roundControl;

  const field = (part: keyof DurationDraft, unit: string) => (
    <>
      <Input
        type="number"
        min={0}
        step={1}
        aria-label={unit}
        value={entry.draft[part]}
        disabled={disabled}
        aria-invalid={entry.isRefused}
        onPointerDown={selectAtFirstPress}
        onBeforeInput={refuseOtherThanDigits}
        onChange={({ target }) => entry.type({ [part]: target.value.replace(/\D/g, '') })}
        onBlur={entry.leaveField}
        onKeyDown={entry.answerKey}
      />
      {unitAfter(Number(entry.draft[part]), unit)}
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
        {hasEmptyChoice && choice(emptyLabel, valueMs === null && !entry.isOpen, () => entry.choose(null))}
        {presetsMs.map((preset) =>
          choice(formatDurationMs(preset), preset === valueMs, () => entry.choose(preset)),
        )}
        {allowInput && hidesFields && choice(customLabel, entry.isOpen && !isPreset, entry.open)}
      </span>
      {showsFields && (
        <span className={styles.fields}>
          {field('min', unitMin)}
          {field('sec', unitSec)}
        </span>
      )}
      {showsFields && entry.notice && <InputNotice>{entry.notice}</InputNotice>}
    </div>
  );
}

/** As Tab does: what is typed takes the place of a number that may just have been changed, rather than joining it. */
function selectAtFirstPress({ currentTarget }: PointerEvent<HTMLInputElement>) {
  if (document.activeElement === currentTarget) return;
  currentTarget.addEventListener('click', () => currentTarget.select(), { once: true });
}

/** A number field also lets signs and exponents through, and then hides what was typed from its page. */
function refuseOtherThanDigits(event: FormEvent) {
  const { data } = event.nativeEvent as InputEvent;
  if (data && /\D/.test(data)) event.preventDefault();
}

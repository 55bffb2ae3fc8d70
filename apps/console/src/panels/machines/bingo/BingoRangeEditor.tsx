import {
  BINGO_DEFAULT_MAX_NUMBER,
  BINGO_MAX_NUMBER_MAX,
  BINGO_MAX_NUMBER_MIN,
  isIntegerWithin,
  UK_MAX_NUMBER,
} from '@kelvo/protocol';
import { type ChangeEvent, type ComponentProps, type KeyboardEvent, useId, useState } from 'react';
import { describeAckError } from '../../../commands/ackErrors';
import { Banner, Button, Input } from '../../../components/kit';
import { useHeldValue } from '../../../components/kit/fields/field';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { useBingo } from '../useBingo';
import styles from './bingo.module.css';

const { bingo: texts } = STR;

const PRESETS = [
  { label: texts.rangePresetUs, end: BINGO_DEFAULT_MAX_NUMBER },
  { label: texts.rangePresetUk, end: UK_MAX_NUMBER },
];

/** Both ends as text, as they stand in their fields. */
type Range = readonly [start: string, end: string];

const isNumber = (value: number) => isIntegerWithin(value, BINGO_MAX_NUMBER_MIN, BINGO_MAX_NUMBER_MAX);

/** Which numbers there are. Once one of them is drawn, there can only be more of them. */
export function BingoRangeEditor() {
  const { minNumber, maxNumber, drawn } = useBingo();
  const [current, hold] = useHeldValue(`${minNumber} ${maxNumber}`);
  const [first = 0, last = 0] = current.split(' ').map(Number);
  const [typed, setTyped] = useState<Range | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [isSaving, setSaving] = useState(false);
  const shown: Range = typed ?? [String(first), String(last)];
  const isLocked = drawn.length > 0;
  const isOpen = (from: number, to: number) => !isLocked || (from <= first && to >= last);

  function submit(from: number, to: number) {
    if (isSaving) return;
    if (!isNumber(from) || !isNumber(to) || from > to) return setError(texts.rangeInvalid);
    if (!isOpen(from, to)) return setError(texts.rangeShrinkLocked);
    if (from === first && to === last) return settle();
    hold(`${from} ${to}`, save(from, to));
  }

  function settle() {
    setError(null);
    setTyped(null);
  }

  async function save(from: number, to: number): Promise<boolean> {
    setSaving(true);
    const { sendCmdAwaitAck } = useConsole.getState();
    const ack = await sendCmdAwaitAck({ cmd: 'bingo.setMaxNumber', minNumber: from, maxNumber: to });
    setSaving(false);
    if (ack.ok) settle();
    else setError(describeAckError(ack.error, ack.code));
    return ack.ok;
  }

  const read = (text: string) => (text.trim() === '' ? Number.NaN : Number(text));
  const submitTyped = () => submit(read(shown[0]), read(shown[1]));
  const end = (place: 0 | 1) => ({
    value: shown[place],
    disabled: isSaving,
    'aria-invalid': error !== null,
    onChange: ({ target }: ChangeEvent<HTMLInputElement>) =>
      setTyped(place === 0 ? [target.value, shown[1]] : [shown[0], target.value]),
    onKeyDown: ({ key }: KeyboardEvent) => key === 'Enter' && submitTyped(),
  });

  return (
    <>
      <div className={styles.range}>
        {PRESETS.map((preset) => {
          const isCurrent = first === BINGO_MAX_NUMBER_MIN && last === preset.end;
          return (
            <Button
              key={preset.end}
              tone={isCurrent ? 'primary' : 'ghost'}
              aria-pressed={isCurrent}
              disabled={isSaving || !isOpen(BINGO_MAX_NUMBER_MIN, preset.end)}
              onClick={() => submit(BINGO_MAX_NUMBER_MIN, preset.end)}
            >
              {preset.label}
            </Button>
          );
        })}
        <RangeEnd
          {...end(0)}
          label={texts.rangeStartLabel}
          min={BINGO_MAX_NUMBER_MIN}
          max={isLocked ? first : BINGO_MAX_NUMBER_MAX}
        />
        <RangeEnd
          {...end(1)}
          label={texts.rangeEndLabel}
          min={isLocked ? last : BINGO_MAX_NUMBER_MIN}
          max={BINGO_MAX_NUMBER_MAX}
        />
        <Button disabled={isSaving || typed === null} onClick={submitTyped}>
          {texts.rangeApply}
        </Button>
      </div>
      {error && (
        <p role="alert" className={styles.error}>
          {error}
        </p>
      )}
      {isLocked && <Banner tone="warning">{texts.rangeShrinkLocked}</Banner>}
    </>
  );
}

function RangeEnd({ label, ...input }: ComponentProps<typeof Input> & { label: string }) {
  const id = useId();
  return (
    <span className={styles.end}>
      <label htmlFor={id}>{label}</label>
      <Input {...input} id={id} type="number" step={1} />
    </span>
  );
}

import {
  BINGO_DEFAULT_MAX_NUMBER,
  BINGO_MAX_NUMBER_MAX,
  BINGO_MAX_NUMBER_MIN,
  UK_MAX_NUMBER,
} from '@kelvo/protocol';
import { type ChangeEvent, type ComponentProps, type KeyboardEvent, useId } from 'react';
import { Banner, Button, Input } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './bingo.module.css';
import { useRangeEditing } from './rangeEditing';

const texts = STR.bingo;

const PRESETS = [
  { label: texts.rangePresetUs, end: BINGO_DEFAULT_MAX_NUMBER },
  { label: texts.rangePresetUk, end: UK_MAX_NUMBER },
];

/** Which numbers there are. Once one of them is drawn, there can only be more of them. */
export function BingoRangeEditor() {
  const { first, last, shown, isTyped, isLocked, isSaving, error, isOpen, submit, submitTyped, type } =
    useRangeEditing();
  const end = (place: 0 | 1) => ({
    value: shown[place],
    disabled: isSaving,
    'aria-invalid': error !== null,
    onChange: ({ target }: ChangeEvent<HTMLInputElement>) => type(place, target.value),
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
        <Button disabled={isSaving || !isTyped} onClick={submitTyped}>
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

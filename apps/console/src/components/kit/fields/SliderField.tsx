import { type ReactNode, useId, useState } from 'react';
import { useCommitOnBlur } from '../drafts';
import { Input } from '../Input';
import { Slider } from '../Slider';
import { SettingsField } from '../settings';
import type { FieldProps } from './field';
import styles from './fields.module.css';

interface SliderFieldProps extends FieldProps<number> {
  min: number;
  max: number;
  step?: number;
  /** The text beside the slider. */
  format?: (value: number) => string;
  /** The number can be typed too, in a box with this unit after it. */
  typedUnit?: string;
  /** Stands in place of that box, such as while nobody has chosen a number. */
  readout?: string | undefined;
  /** Called for every number that the slider passes over; where it is let go, `onChange` follows in any case. */
  onMove?: (value: number) => void;
  /** Stands at the end of the label's line. */
  action?: ReactNode;
}

/** Reports where the slider is let go. */
export function SliderField({
  label,
  help,
  value,
  onChange,
  format = String,
  typedUnit,
  readout,
  onMove,
  action,
  ...slider
}: SliderFieldProps) {
  const id = useId();
  const [dragged, setDragged] = useState<number | null>(null);
  /** What was typed before counts no more. */
  const [drags, setDrags] = useState(0);
  const position = dragged ?? value;

  function move(to: number) {
    setDragged(to);
    onMove?.(to);
  }

  function release() {
    if (dragged === null) return;
    setDragged(null);
    setDrags(drags + 1);
    if (onMove || dragged !== value) onChange(dragged);
  }

  return (
    <SettingsField label={label} help={help} action={action} controlId={id}>
      <span className={styles.wide}>
        <Slider
          {...slider}
          id={id}
          value={position}
          onChange={(event) => move(event.target.valueAsNumber)}
          onPointerUp={release}
          onPointerCancel={release}
          onLostPointerCapture={release}
          onKeyUp={release}
          onBlur={release}
          aria-valuetext={format(position)}
        />
        {typedUnit !== undefined ? (
          <span className={styles.typed}>
            {readout ?? (
              <TypedNumber
                key={drags}
                {...slider}
                label={label}
                unit={typedUnit}
                value={position}
                onChange={onChange}
              />
            )}
          </span>
        ) : (
          <output className={styles.readout} htmlFor={id}>
            {format(position)}
          </output>
        )}
      </span>
    </SettingsField>
  );
}

interface TypedNumberProps extends Pick<FieldProps<number>, 'label' | 'value' | 'onChange' | 'disabled'> {
  min: number;
  max: number;
  unit: string;
}

function TypedNumber({ label, unit, value, onChange, min, max, disabled }: TypedNumberProps) {
  const draft = useCommitOnBlur(value, min, onChange, max);
  return (
    <>
      <Input
        {...draft}
        type="number"
        className={styles.box}
        aria-label={`${label} (${unit})`}
        min={min}
        max={max}
        disabled={disabled}
      />
      <span className={styles.unit}>{unit}</span>
    </>
  );
}

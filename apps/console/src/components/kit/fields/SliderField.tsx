import { useId, useState } from 'react';
import { Slider } from '../Slider';
import { SettingsField } from '../settings';
import { type FieldProps, useHeldChange } from './field';
import styles from './fields.module.css';

interface SliderFieldProps extends FieldProps<number> {
  min: number;
  max: number;
  step?: number;
  /** The text beside the slider. */
  format?: (value: number) => string;
}

/** Reports where the slider is let go. */
export function SliderField({
  label,
  help,
  wide,
  value,
  onChange,
  format = String,
  ...slider
}: SliderFieldProps) {
  const id = useId();
  const [shown, change] = useHeldChange({ value, onChange });
  const [dragged, setDragged] = useState<number | null>(null);
  const position = dragged ?? shown;

  function release() {
    if (dragged === null) return;
    setDragged(null);
    if (dragged !== shown) change(dragged);
  }

  return (
    <SettingsField label={label} help={help} wide={wide} controlId={id}>
      <span className={styles.wide}>
        <Slider
          {...slider}
          id={id}
          value={position}
          onChange={(event) => setDragged(event.target.valueAsNumber)}
          onPointerUp={release}
          onKeyUp={release}
          onBlur={release}
          aria-valuetext={format(position)}
        />
        <output className={styles.readout} htmlFor={id}>
          {format(position)}
        </output>
      </span>
    </SettingsField>
  );
}

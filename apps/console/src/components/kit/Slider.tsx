/*
 * Draws a native range input and passes its filled share to the styles as `--filled`.
 */
import type { ComponentProps, CSSProperties } from 'react';
import styles from './Slider.module.css';

type SliderProps = Omit<ComponentProps<'input'>, 'type' | 'className' | 'value' | 'min' | 'max'> & {
  value: number;
  min: number;
  max: number;
};

/** The bare slider; takes every attribute of a native one. */
export function Slider({ style, ...slider }: SliderProps) {
  const { value, min, max } = slider;
  // With 30 between 20 and 40 this is 0.5; equal bounds give 0 instead of a division by zero.
  const filled = max > min ? (value - min) / (max - min) : 0;
  return (
    <input
      {...slider}
      type="range"
      className={styles.slider}
      style={{ '--filled': filled, ...style } as CSSProperties}
    />
  );
}

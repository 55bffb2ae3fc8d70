import type { ReactNode } from 'react';
import { moveFocusWithArrows } from './roving';
import styles from './Segmented.module.css';

export interface SegmentedOption<Value extends string | number> {
  value: Value;
  label: string;
  disabled?: boolean;
}

interface SegmentedProps<Value extends string | number> {
  ariaLabel: string;
  value: Value | null;
  options: readonly SegmentedOption<Value>[];
  onChange: (value: Value) => void;
  disabled?: boolean;
  /** For a choice that must not draw the eye: what is chosen is raised, not coloured. */
  quiet?: boolean;
  /** A mark after an option's label. */
  renderBadge?: (value: Value) => ReactNode;
}

/** A choice among a few, all in sight. */
export function Segmented<Value extends string | number>({
  ariaLabel,
  value,
  options,
  onChange,
  disabled = false,
  quiet = false,
  renderBadge,
}: SegmentedProps<Value>) {
  const usable = options.filter((option) => !option.disabled);
  const tabStop = usable.find((option) => option.value === value) ?? usable[0];
  return (
    <div
      role="radiogroup"
      aria-label={ariaLabel}
      aria-disabled={disabled || undefined}
      data-quiet={quiet || undefined}
      className={styles.group}
      onKeyDown={moveFocusWithArrows}
    >
      {options.map((option) => {
        const isChecked = option.value === value;
        return (
          // biome-ignore lint/a11y/useSemanticElements: native radio buttons choose as the arrow keys pass them
          <button
            key={option.value}
            type="button"
            role="radio"
            aria-checked={isChecked}
            tabIndex={option === tabStop ? 0 : -1}
            disabled={disabled || option.disabled}
            className={styles.option}
            onClick={() => {
              if (!isChecked) onChange(option.value);
            }}
          >
            {option.label}
            {renderBadge?.(option.value)}
          </button>
        );
      })}
    </div>
  );
}

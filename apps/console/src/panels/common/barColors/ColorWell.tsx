/*
 * Lets one colour be chosen from presets, from the system's chooser or as null, which means that
 * the style decides. The trigger shows the current value and toggles a popover; choices in it pass
 * through change, which reports only real differences. Presets and the "follow" line also close
 * the popover, while the system's chooser leaves it open because it reports many colours in a row.
 * Swatch draws the little sample for all of these and for the folded summary of the editor.
 */
import type { PkBarColor } from '@kelvo/protocol';
import { useRef, useState } from 'react';
import { BareButton, HelpHint } from '../../../components/kit';
import { useDismissal } from '../../../components/kit/dismissal';
import { STR } from '../../../locales';
import styles from './ColorWell.module.css';

/**
 * Written in lower case because presets are compared letter by letter.
 */
const BAR_COLOR_PRESETS = [
  '#ff3d6e',
  '#3aa0ff',
  '#35d07f',
  '#ffb020',
  '#9b5cff',
  '#00c2c7',
  '#ffffff',
  '#111111',
] as const;

/**
 * True for a colour that is neither null nor a preset. The comparison is exact: "#3aa0ff" is a
 * preset, "#3AA0FF" would count as custom, which is why the chooser's value is put into lower case
 * first.
 */
function isCustom(color: PkBarColor): color is string {
  return color !== null && !BAR_COLOR_PRESETS.some((preset) => preset === color);
}

interface ColorWellProps {
  label: string;
  hint?: string;
  value: PkBarColor;
  /** Called for every colour that the system's colour chooser passes over, too. */
  onChange: (color: PkBarColor) => void;
}

/** One colour: a preset, any other, or the one that the art style brings. */
export function ColorWell({ label, hint, value, onChange }: ColorWellProps) {
  const [isOpen, setOpen] = useState(false);
  // Encloses the trigger and the popover, so both belong to the same element for the dismissal.
  const well = useRef<HTMLDivElement>(null);
  const { follow, swatch, custom } = STR.barColors;
  useDismissal(isOpen, well, () => setOpen(false), 'scroll resize');

  // Choosing the colour that is already set reports nothing. For a preset or "follow" the popover
  // still closes, since pick does that separately.
  function change(color: PkBarColor) {
    if (color !== value) onChange(color);
  }

  function pick(color: PkBarColor) {
    change(color);
    setOpen(false);
  }

  return (
    <div ref={well} className={styles.well}>
      <span className={styles.label}>
        <span dir="auto" className={styles.name} title={label}>
          {label}
        </span>
        {hint && <HelpHint text={hint} />}
      </span>
      <BareButton
        className={styles.trigger}
        aria-label={`${label} ${value ?? follow}`}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <Swatch color={value} />
        <span className={styles.value} data-follows={value === null || undefined}>
          {value?.toUpperCase() ?? follow}
        </span>
      </BareButton>
      {isOpen && (
        <div popover="manual" ref={(box) => box?.showPopover?.()} className={styles.popover}>
          <strong>{label}</strong>
          <div className={styles.presets}>
            {BAR_COLOR_PRESETS.map((preset) => (
              <BareButton
                key={preset}
                className={styles.preset}
                aria-label={`${swatch} ${preset}`}
                aria-pressed={preset === value}
                onClick={() => pick(preset)}
              >
                <Swatch color={preset} size={24} />
              </BareButton>
            ))}
          </div>
          <BareButton className={styles.line} aria-pressed={value === null} onClick={() => pick(null)}>
            <Swatch color={null} />
            {follow}
          </BareButton>
          <label className={styles.line} data-chosen={isCustom(value) || undefined}>
            <Swatch color={isCustom(value) ? value : 'any'} />
            {custom}
            <input
              type="color"
              className={styles.chooser}
              value={value ?? '#ffffff'}
              onChange={(event) => change(event.target.value.toLowerCase())}
            />
          </label>
        </div>
      )}
    </div>
  );
}

/** "any" stands for the choice among all colours. */
export function Swatch({ color, size = 16 }: { color: PkBarColor | 'any'; size?: number }) {
  // Both "any" and null leave the background unset, so data-kind is what tells them apart for the
  // style sheet. A real colour has no data-kind and is painted directly.
  return (
    <span
      className={styles.swatch}
      data-kind={color === 'any' ? 'any' : color === null ? 'follow' : undefined}
      style={{
        inlineSize: size,
        blockSize: size,
        backgroundColor: color === 'any' ? undefined : (color ?? undefined),
      }}
    />
  );
}

import { clamp } from '@kelvo/protocol';
import { Input, SettingsField, useCommitOnBlur } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './editor.module.css';
import type { Configure } from './edits';

const texts = STR.timer;

const SHORTEST_MS = 10_000;
const LONGEST_MIN = 24 * 60;

interface Parts {
  minutes: number;
  seconds: number;
}

/** With other minutes or other seconds. */
function changedDuration(ms: number, part: Partial<Parts>): number {
  const { minutes, seconds } = { ...partsOf(ms), ...part };
  return clamp((minutes * 60 + seconds) * 1000, SHORTEST_MS, LONGEST_MIN * 60_000);
}

function partsOf(ms: number): Parts {
  const total = Math.round(ms / 1000);
  return { minutes: Math.floor(total / 60), seconds: total % 60 };
}

interface DurationFieldProps {
  valueMs: number;
  disabled: boolean;
  configure: Configure<{ durationMs: number }>;
}

/** How long a timer runs. */
export function DurationField({ valueMs, disabled, configure }: DurationFieldProps) {
  const { minutes, seconds } = partsOf(valueMs);
  const change = (part: Partial<Parts>) =>
    configure(({ durationMs }) => ({ durationMs: changedDuration(durationMs, part) }));
  return (
    <SettingsField label={texts.durationLabel}>
      <span className={styles.duration}>
        <Part
          unit={texts.minutesUnit}
          value={minutes}
          max={LONGEST_MIN}
          disabled={disabled}
          onChange={(next) => change({ minutes: next })}
        />
        <Part
          unit={texts.secondsUnit}
          value={seconds}
          max={59}
          disabled={disabled}
          onChange={(next) => change({ seconds: next })}
        />
      </span>
    </SettingsField>
  );
}

interface PartProps {
  unit: string;
  value: number;
  max: number;
  disabled: boolean;
  onChange: (value: number) => void;
}

function Part({ unit, value, max, disabled, onChange }: PartProps) {
  const draft = useCommitOnBlur(value, 0, onChange, max);
  return (
    <>
      <Input
        {...draft}
        type="number"
        aria-label={`${texts.durationLabel} (${unit})`}
        min={0}
        max={max}
        disabled={disabled}
      />
      {unit}
    </>
  );
}

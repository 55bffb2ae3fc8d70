import { STR } from '../../locales/first';
import { withUnit } from '../../locales/units';

const SEC_MS = 1000;
const MIN_MS = 60_000;

export const DEFAULT_PRESETS_MS: readonly number[] = [1 * MIN_MS, 3 * MIN_MS, 5 * MIN_MS];
/** For short rounds, such as those of a poll. */
export const ROUND_PRESETS_MS: readonly number[] = [0.5, 1, 2, 3, 5].map((minutes) => minutes * MIN_MS);

const wholeSeconds = (ms: number) => Math.max(0, Math.round(ms / SEC_MS));

/** Such as "1 min 30 sec". */
export function formatDurationMs(ms: number): string {
  const { unitMin, unitSec } = STR.components.roundControl;
  const total = wholeSeconds(ms);
  const [minutes, seconds] = [Math.floor(total / 60), total % 60];
  const parts = [
    minutes > 0 && withUnit(minutes, unitMin),
    (seconds > 0 || total === 0) && withUnit(seconds, unitSec),
  ];
  return parts.filter(Boolean).join(' ');
}

/** What stands in the two fields: digits or nothing. */
export interface DurationDraft {
  min: string;
  sec: string;
}

export const EMPTY_DRAFT: DurationDraft = { min: '', sec: '' };

export function splitMs(ms: number | null): DurationDraft {
  if (ms === null) return EMPTY_DRAFT;
  const total = wholeSeconds(ms);
  return { min: String(Math.floor(total / 60)), sec: String(total % 60) };
}

export function draftToMs({ min, sec }: DurationDraft): number {
  return Number(min) * MIN_MS + Number(sec) * SEC_MS;
}

/** Nothing typed, or a duration of nothing. */
export function isEmptyish(draft: DurationDraft): boolean {
  return draftToMs(draft) === 0;
}

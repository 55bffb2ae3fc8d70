/**
 * The few questions that every reader of outside data asks. A reader takes any JSON value, never throws and
 * gives a complete value; these are its building stones.
 */

export type JsonRecord = Record<string, unknown>;

/** A JSON object, neither null nor a list. */
export function isRecord(value: unknown): value is JsonRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** A finite number; text that looks like a number is not one. */
export function isFiniteNumber(value: unknown): value is number {
  return typeof value === 'number' && Number.isFinite(value);
}

/** True when `value` is one of the allowed values; the list is what the type is derived from. */
export function isOneOf<T extends string | number>(list: readonly T[], value: unknown): value is T {
  return (list as readonly unknown[]).includes(value);
}

export function oneOf<T extends string | number>(list: readonly T[], value: unknown, fallback: T): T {
  return isOneOf(list, value) ? value : fallback;
}

export function booleanOr(value: unknown, fallback: boolean): boolean {
  return typeof value === 'boolean' ? value : fallback;
}

export function textOr(value: unknown, fallback: string): string {
  return typeof value === 'string' ? value : fallback;
}

export function clamp(value: number, min: number, max: number): number {
  return Math.min(max, Math.max(min, value));
}

/** A finite number rounded and held within its limits, else the fallback. */
export function roundClampOr(value: unknown, min: number, max: number, fallback: number): number {
  return isFiniteNumber(value) ? clamp(Math.round(value), min, max) : fallback;
}

/** Two JSON values are the same when they read the same as text. */
export function isSameJson(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}

/** The value of an own field, so that keys from outside such as "constructor" find nothing. */
export function ownValue<T>(map: { readonly [key: string]: T }, key: unknown): T | undefined {
  return typeof key === 'string' && Object.hasOwn(map, key) ? map[key] : undefined;
}

/** The first `max` UTF-16 code units; an emoji that the limit cuts in half is dropped whole. */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text;
  const last = text.charCodeAt(max - 1);
  const endsInHalfAPair = last >= 0xd800 && last <= 0xdbff;
  return text.slice(0, endsInHalfAPair ? max - 1 : max);
}

/** The first `max` code points; an emoji of one code point counts as one. */
export function cutCodePoints(text: string, max: number): string {
  const points = Array.from(text);
  return points.length > max ? points.slice(0, max).join('') : text;
}

/** How many things to lay out: the whole part of `value`, at least 1; 1 for what is no number. */
export function wholeCount(value: number, max = Number.POSITIVE_INFINITY): number {
  return clamp(Math.floor(value) || 1, 1, max);
}

export function isIntegerWithin(value: unknown, min: number, max: number): value is number {
  return typeof value === 'number' && Number.isInteger(value) && value >= min && value <= max;
}

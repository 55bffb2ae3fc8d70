/*
 * Small checks that combine into one exact check of a parsed JSON value. A shape is a plain
 * predicate, so recordOf and listOf take shapes and return one, and nesting them describes a whole
 * file. The answer is just yes or no, without telling which field failed.
 */
import { isFiniteNumber, isIntegerWithin, isOneOf, isRecord } from '@kelvo/protocol';

/** Building stones for the exact check of a file that left the console and comes back. */

export type Shape = (value: unknown) => boolean;

type Fields = Readonly<Record<string, Shape>>;

/** Every required field, any of the optional ones, and nothing else. */
export function recordOf(required: Fields, optional: Fields = {}): Shape {
  // An optional field may be absent, but once present it must pass its shape. Unknown names are
  // refused, also inherited ones such as toString, as own names alone count.
  const known: Fields = { ...required, ...optional };
  return (value) =>
    isRecord(value) &&
    Object.keys(required).every((name) => Object.hasOwn(value, name)) &&
    Object.entries(value).every(([name, field]) => Object.hasOwn(known, name) && known[name]?.(field));
}

interface ListRules {
  min?: number;
  max?: number;
  /** No two items may have the same key. */
  uniqueBy?: (item: unknown) => unknown;
}

export function listOf(
  item: Shape,
  { min = 0, max = Number.POSITIVE_INFINITY, uniqueBy }: ListRules = {},
): Shape {
  // Keys are compared last, when the items have passed their own shape. Keys that are objects
  // count as equal only if they are the same object.
  return (value) =>
    Array.isArray(value) &&
    value.length >= min &&
    value.length <= max &&
    value.every(item) &&
    (!uniqueBy || new Set(value.map(uniqueBy)).size === value.length);
}

export const itself = (item: unknown) => item;
/**
 * Gives false for what is no record, so two such items would clash as duplicates.
 */
export const byId = (item: unknown) => isRecord(item) && item.id;

export const anyText: Shape = (value) => typeof value === 'string';
export const filledText: Shape = (value) => typeof value === 'string' && value !== '';
export const flag: Shape = (value) => typeof value === 'boolean';

/**
 * Counts code points, not UTF-16 units: an emoji of two units counts as one.
 */
export const textUpTo =
  (maxCodePoints: number): Shape =>
  (value) =>
    typeof value === 'string' && Array.from(value).length <= maxCodePoints;

export const numberWithin =
  (min: number, max = Number.POSITIVE_INFINITY): Shape =>
  (value) =>
    isFiniteNumber(value) && value >= min && value <= max;

export const integerWithin =
  (min: number, max = Number.POSITIVE_INFINITY): Shape =>
  (value) =>
    isIntegerWithin(value, min, max);

export const among =
  (list: readonly (string | number)[]): Shape =>
  (value) =>
    isOneOf(list, value);

export const orNull =
  (shape: Shape): Shape =>
  (value) =>
    value === null || shape(value);

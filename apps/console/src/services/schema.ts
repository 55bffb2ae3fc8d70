import {
  isFiniteNumber,
  isIntegerWithin,
  isOneOf,
  isRecord,
  type JsonRecord,
  ownValue,
} from '@kelvo/protocol';

/**
 * How data looks that left the console and comes back, such as a file. The same description serves an exact check and a
 * repair that keeps what fits.
 */
export type SchemaNode =
  | 'number'
  | 'string'
  | { literal: Literal }
  | { union: readonly SchemaNode[] }
  | ({ array: SchemaNode } & ListRules)
  | { test: (value: unknown) => boolean }
  | Shape;

type Literal = string | number | boolean | null;

/** A record: every required field, any of the optional ones, and nothing else, unless `index` describes the rest. */
export interface Shape {
  properties: Readonly<Record<string, Property>>;
  index?: SchemaNode;
}

interface Property {
  optional: boolean;
  value: SchemaNode;
}

interface ListRules {
  min?: number;
  max?: number;
  /** No two items may have the same key. */
  uniqueBy?: (item: unknown) => unknown;
}

// ---------------------------------------------------------------- writing a schema

type Fields = Readonly<Record<string, SchemaNode>>;

export function shape(required: Fields, optional: Fields = {}): Shape {
  const properties = (fields: Fields, isOptional: boolean) =>
    Object.entries(fields).map(([name, value]) => [name, { optional: isOptional, value }]);
  return { properties: Object.fromEntries([...properties(required, false), ...properties(optional, true)]) };
}

/** Any keys, all with values of one kind. */
export const mapOf = (index: SchemaNode): Shape => ({ properties: {}, index });
export const list = (array: SchemaNode, rules: ListRules = {}): SchemaNode => ({ array, ...rules });
export const anyOf = (...union: SchemaNode[]): SchemaNode => ({ union });
export const choice = (...values: readonly Literal[]): SchemaNode =>
  anyOf(...values.map((literal) => ({ literal })));
export const orNull = (node: SchemaNode): SchemaNode => anyOf({ literal: null }, node);
export const flag = choice(true, false);
export const passing = (test: (value: unknown) => boolean): SchemaNode => ({ test });

/** All of it or nothing: a repair leaves no part of it out. */
export const whole = (node: SchemaNode) => passing((value) => matches(value, node));

export const filledText = passing((value) => typeof value === 'string' && value !== '');
export const textUpTo = (maxCodePoints: number) =>
  passing((value) => typeof value === 'string' && Array.from(value).length <= maxCodePoints);
export const numberWithin = (min: number, max = Number.POSITIVE_INFINITY) =>
  passing((value) => isFiniteNumber(value) && value >= min && value <= max);
export const integerWithin = (min: number, max = Number.POSITIVE_INFINITY) =>
  passing((value) => isIntegerWithin(value, min, max));

export const itself = (item: unknown) => item;
export const byId = (item: unknown) => isRecord(item) && item.id;

export function without({ properties }: Shape, ...names: readonly string[]): Shape {
  return {
    properties: Object.fromEntries(Object.entries(properties).filter(([name]) => !names.includes(name))),
  };
}

/** The shape with more optional fields, or with other values for fields that it has. */
export function withFields({ properties }: Shape, fields: Fields): Shape {
  const changed = Object.entries(fields).map(([name, value]) => [
    name,
    { optional: properties[name]?.optional ?? true, value },
  ]);
  return { properties: { ...properties, ...Object.fromEntries(changed) } };
}

// ---------------------------------------------------------------- exact check

export function matches(value: unknown, node: SchemaNode): boolean {
  if (node === 'number') return isFiniteNumber(value);
  if (node === 'string') return typeof value === 'string';
  if ('test' in node) return node.test(value);
  if ('literal' in node) return value === node.literal;
  if ('union' in node) return node.union.some((member) => matches(value, member));
  if ('array' in node) {
    return (
      Array.isArray(value) && value.every((item) => matches(item, node.array)) && keepsRules(value, node)
    );
  }
  return (
    isRecord(value) &&
    Object.entries(value).every(([key, field]) => {
      const known = nodeFor(node, key);
      return known !== undefined && matches(field, known);
    }) &&
    hasAllRequired(value, node)
  );
}

const nodeFor = ({ properties, index }: Shape, key: string) => ownValue(properties, key)?.value ?? index;

function hasAllRequired(record: JsonRecord, { properties }: Shape): boolean {
  return Object.entries(properties).every(([name, { optional }]) => optional || Object.hasOwn(record, name));
}

function keepsRules(items: readonly unknown[], { min = 0, max, uniqueBy }: ListRules): boolean {
  if (items.length < min || items.length > (max ?? items.length)) return false;
  return !uniqueBy || new Set(items.map(uniqueBy)).size === items.length;
}

// ---------------------------------------------------------------- limits

const MAX_TEXT = 10_000;
const MAX_ITEMS = 1000;

/** Secrets, and names that would reach an object's prototype; compared in lower case. */
const FORBIDDEN_KEYS = [
  '__proto__',
  'prototype',
  'constructor',
  'token',
  'password',
  'secret',
  'deviceid',
  'device_id',
  'serial',
  'license',
] as const;

/** Whether a value that matches its schema may also be passed on: no text or list is too long, and no secret in it. */
export function isFitToPassOn(value: unknown): boolean {
  if (!isShort(value)) return false;
  if (Array.isArray(value)) return value.every(isFitToPassOn);
  if (!isRecord(value)) return true;
  const keys = Object.keys(value);
  return (
    keys.length <= MAX_ITEMS &&
    keys.every((key) => !isOneOf(FORBIDDEN_KEYS, key.toLowerCase()) && isFitToPassOn(value[key]))
  );
}

function isShort(value: unknown): boolean {
  if (typeof value === 'string') return value.length <= MAX_TEXT;
  return !Array.isArray(value) || value.length <= MAX_ITEMS;
}

// ---------------------------------------------------------------- repair

/** What the repair gives for a value that fits nowhere. No JSON value equals it. */
export const DROP = Symbol('does not fit');

/**
 * A copy of the value with everything left out that does not fit or is too long; `DROP` when too little remains. It
 * knows no forbidden keys: the exact check follows it.
 */
export function fix(value: unknown, node: SchemaNode): unknown {
  if (!isShort(value)) return DROP;
  if (typeof node === 'string' || 'literal' in node || 'test' in node) {
    return matches(value, node) ? value : DROP;
  }
  if ('union' in node) return firstFix(value, node.union);
  if ('array' in node) {
    if (!Array.isArray(value)) return DROP;
    const fixed = value.map((item) => fix(item, node.array)).filter((item) => item !== DROP);
    return keepsRules(fixed, node) ? fixed : DROP;
  }
  return isRecord(value) ? fixRecord(value, node) : DROP;
}

function firstFix(value: unknown, union: readonly SchemaNode[]): unknown {
  for (const member of union) {
    const fixed = cmdMatches(value, member) ? fix(value, member) : DROP;
    if (fixed !== DROP) return fixed;
  }
  return DROP;
}

/** Of the many commands of a union, only the one of that name is worth a try. */
function cmdMatches(value: unknown, member: SchemaNode): boolean {
  if (!isRecord(value) || typeof member === 'string' || !('properties' in member)) return true;
  const name = member.properties.cmd?.value;
  return typeof name !== 'object' || !('literal' in name) || name.literal === value.cmd;
}

function fixRecord(record: JsonRecord, wanted: Shape): unknown {
  const fixed = Object.entries(record).flatMap(([key, value]) => {
    const node = nodeFor(wanted, key);
    const fixedValue = node ? fix(value, node) : DROP;
    return fixedValue === DROP ? [] : [[key, fixedValue]];
  });
  const result = Object.fromEntries(fixed);
  return hasAllRequired(result, wanted) ? result : DROP;
}

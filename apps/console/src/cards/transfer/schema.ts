import { isFiniteNumber, isOneOf, isRecord, type JsonRecord, ownValue } from '@kelvo/protocol';

/**
 * A small schema for files that left the console and come back. The same nodes serve an exact check and a repair that
 * keeps what fits.
 */
export type SchemaNode =
  | 'number'
  | 'string'
  | { literal: Literal }
  | { union: readonly SchemaNode[] }
  | { array: SchemaNode }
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

// ---------------------------------------------------------------- writing a schema

type Fields = Readonly<Record<string, SchemaNode>>;

export function shape(required: Fields, optional: Fields = {}): Shape {
  const properties = (fields: Fields, isOptional: boolean) =>
    Object.entries(fields).map(([name, value]) => [name, { optional: isOptional, value }]);
  return { properties: Object.fromEntries([...properties(required, false), ...properties(optional, true)]) };
}

/** Any keys, all with values of one kind. */
export const mapOf = (index: SchemaNode): Shape => ({ properties: {}, index });
export const list = (array: SchemaNode): SchemaNode => ({ array });
export const anyOf = (...union: SchemaNode[]): SchemaNode => ({ union });
export const choice = (...values: readonly Literal[]): SchemaNode =>
  anyOf(...values.map((literal) => ({ literal })));
export const orNull = (node: SchemaNode): SchemaNode => anyOf({ literal: null }, node);
export const flag = choice(true, false);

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

// ---------------------------------------------------------------- limits

const MAX_TEXT = 10_000;
const MAX_ITEMS = 1000;
const MAX_KEYS = 1000;
const MAX_DEPTH = 30;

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

const isText = (value: unknown) => typeof value === 'string' && value.length <= MAX_TEXT;
const isList = (value: unknown): value is unknown[] => Array.isArray(value) && value.length <= MAX_ITEMS;

const nodeFor = ({ properties, index }: Shape, key: string) => ownValue(properties, key)?.value ?? index;

function hasAllRequired(record: JsonRecord, { properties }: Shape): boolean {
  return Object.entries(properties).every(([name, { optional }]) => optional || Object.hasOwn(record, name));
}

// ---------------------------------------------------------------- exact check

export function matches(value: unknown, node: SchemaNode, depth = 0): boolean {
  if (depth > MAX_DEPTH) return false;
  if (node === 'number') return isFiniteNumber(value);
  if (node === 'string') return isText(value);
  if ('literal' in node) return value === node.literal;
  if ('union' in node) return node.union.some((member) => matches(value, member, depth + 1));
  if ('array' in node) return isList(value) && value.every((item) => matches(item, node.array, depth + 1));
  return isRecord(value) && recordMatches(value, node, depth);
}

function recordMatches(record: JsonRecord, wanted: Shape, depth: number): boolean {
  const keys = Object.keys(record);
  return (
    keys.length <= MAX_KEYS &&
    keys.every((key) => {
      const node = nodeFor(wanted, key);
      return node && !isOneOf(FORBIDDEN_KEYS, key.toLowerCase()) && matches(record[key], node, depth + 1);
    }) &&
    hasAllRequired(record, wanted)
  );
}

// ---------------------------------------------------------------- repair

/** What the repair gives for a value that fits nowhere. No JSON value equals it. */
export const DROP = Symbol('does not fit');

/**
 * A copy of the value with everything left out that does not fit; `DROP` when too little remains. It knows neither
 * forbidden keys nor the limit of keys: the exact check follows it.
 */
export function fix(value: unknown, node: SchemaNode, depth = 0): unknown {
  if (depth > MAX_DEPTH) return DROP;
  if (typeof node === 'string' || 'literal' in node) return matches(value, node, depth) ? value : DROP;
  if ('union' in node) return firstFix(value, node.union, depth + 1);
  if ('array' in node) {
    if (!isList(value)) return DROP;
    return value.map((item) => fix(item, node.array, depth + 1)).filter((item) => item !== DROP);
  }
  return isRecord(value) ? fixRecord(value, node, depth + 1) : DROP;
}

function firstFix(value: unknown, union: readonly SchemaNode[], depth: number): unknown {
  for (const member of union) {
    const fixed = cmdMatches(value, member) ? fix(value, member, depth) : DROP;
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

function fixRecord(record: JsonRecord, wanted: Shape, depth: number): unknown {
  const fixed = Object.entries(record).flatMap(([key, value]) => {
    const node = nodeFor(wanted, key);
    const fixedValue = node ? fix(value, node, depth) : DROP;
    return fixedValue === DROP ? [] : [[key, fixedValue]];
  });
  const result = Object.fromEntries(fixed);
  return hasAllRequired(result, wanted) ? result : DROP;
}

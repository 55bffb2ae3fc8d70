import fc from 'fast-check';
import { expect, test } from 'vitest';
import * as protocol from '.';

type Reader = (value: unknown) => unknown;

/** Tests of whole messages and records from outside. */
const GUARDS = [
  'isConsoleGiftLedger',
  'isConsoleVoteRow',
  'isSandboxConfigCmd',
  'isRoomStateCore',
  'isValidServerMessage',
];

/** Functions with a reader's name that take a value of a known type, or look up rows of a fixed table. */
const NOT_READERS = ['isOneOf', 'oneOf', 'normalizeVipEntranceHandle', 'textSlotsOf', 'blockSlotsOf'];

/** By the package's convention these names take any value, so a new reader is tested without a line here. */
const isReaderName = (name: string) =>
  GUARDS.includes(name) || (/^(resolve|normalize)[A-Z]|Of$/.test(name) && !NOT_READERS.includes(name));

const readers = Object.entries<unknown>(protocol).filter(
  (entry): entry is [string, Reader] => typeof entry[1] === 'function' && isReaderName(entry[0]),
);

/** Every record and list within a value, once for each place that holds it. */
function partsOf(value: unknown): object[] {
  if (typeof value !== 'object' || value === null) return [];
  return [value, ...Object.values(value).flatMap(partsOf)];
}

/** The fields that a reader asks for, also of the records in its record. */
function fieldsReadBy(read: Reader): string[] {
  const names = new Set<string>();
  const spy: object = new Proxy({}, { get: (_target, name) => names.add(String(name)) && spy });
  read(spy);
  return [...names];
}

/** JSON as text, because only text can hold 1e999 or an own field named `__proto__`. */
function jsonWithFields(names: string[]): fc.Arbitrary<string> {
  const plain = [
    'null',
    'true',
    'false',
    '1e999',
    '-1',
    '0.5',
    '7',
    '"7"',
    '""',
    '"constructor"',
    '[]',
    '{}',
  ];
  return fc.letrec<{ json: string }>((tie) => {
    const field = fc.tuple(fc.constantFrom(...names, '__proto__', 'constructor'), tie('json'));
    return {
      json: fc.oneof(
        { depthSize: 'medium' },
        fc.constantFrom(...plain),
        fc.array(tie('json'), { maxLength: 4 }).map((items) => `[${items}]`),
        fc
          .array(field, { maxLength: 12 })
          .map((fields) => `{${fields.map(([name, json]) => `"${name}":${json}`)}}`),
      ),
    };
  }).json;
}

/** Whether a result has every field of the default one, and as many entries where the default list has some. */
function isComplete(fallback: unknown, result: unknown): boolean {
  if (typeof result === 'function') return false;
  if (Array.isArray(fallback))
    return Array.isArray(result) && (fallback.length === 0 || result.length === fallback.length);
  if (!protocol.isRecord(fallback)) return fallback === undefined || result !== undefined;
  return (
    protocol.isRecord(result) &&
    Object.entries(fallback).every(([name, value]) => isComplete(value, result[name]))
  );
}

test.each(readers)('%s takes any JSON value and gives a complete result of its own', (_name, read) => {
  const fallback = read(undefined);
  const names = [...fieldsReadBy(read), ...partsOf(fallback).flatMap(Object.keys)];
  fc.assert(
    fc.property(jsonWithFields(names), (json) => {
      const result = read(JSON.parse(json));
      expect(isComplete(fallback, result)).toBe(true);
      const parts = partsOf([result, read(JSON.parse(json))]);
      expect(new Set(parts).size).toBe(parts.length);
    }),
  );
});

test('two rooms share no list or record', () => {
  const parts = partsOf([protocol.emptyRoomState('a'), protocol.emptyRoomState('b')]);
  expect(new Set(parts).size).toBe(parts.length);
});

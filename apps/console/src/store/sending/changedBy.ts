import type { CommandPayload } from '@kelvo/protocol';
import { type Difference, differenceBetween, smallestParts } from './difference';

/**
 * Each thing that the command itself changes. What the room server fills in, such as the face of a new host or the name of
 * a gift, it changes on its own.
 */
export function changedBy(command: CommandPayload, before: object, after: object): Difference[] {
  const sent = new Set(valuesIn(command));
  const isSent = (value: unknown) => sent.has(JSON.stringify(value ?? null));
  return smallestParts(differenceBetween(before, after), isSent);
}

/** Each value by itself, and all that they are part of. */
const valuesIn = (value: unknown): string[] => [
  JSON.stringify(value ?? null),
  ...(typeof value === 'object' && value !== null ? Object.values(value).flatMap(valuesIn) : []),
];

import { isIntegerWithin, isRecord } from '@kelvo/protocol';
import type { CollectorAssignment } from '../../common/records';

/** A collection that lasts longer lives on renewals. */
const MAX_LEASE_MS = 16_000;
const MAX_FRAME_LENGTH = 4096;

/** Whether the room server's order may be followed now. It comes through the page, so every field is checked. */
export function validAssignment(value: unknown, now = Date.now()): value is CollectorAssignment {
  if (!isRecord(value) || value.version !== 1 || value.kind !== 'collector.assignment') return false;
  const { phase, roomId } = value;
  return (
    isIntegerWithin(value.epoch, 1, Number.MAX_SAFE_INTEGER) &&
    isTextLike(value.lease, /^[0-9a-f]{32}$/) &&
    isTextLike(value.uniqueId, /^[A-Za-z0-9_.]{1,32}$/) &&
    isTextLike(roomId, /^\d{0,20}$/) &&
    isIntegerWithin(value.expiresAt, now + 1, now + MAX_LEASE_MS) &&
    (phase === 'bootstrap' ||
      (phase === 'collect' && roomId !== '' && isFrame(value.enterFrame) && isFrame(value.heartbeatFrame)))
  );
}

function isTextLike(value: unknown, form: RegExp): boolean {
  return typeof value === 'string' && form.test(value);
}

function isFrame(value: unknown): boolean {
  return typeof value === 'string' && value.length < MAX_FRAME_LENGTH;
}

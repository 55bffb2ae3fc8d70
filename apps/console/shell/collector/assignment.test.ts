/*
 * Checks `validAssignment` at its limits: each row takes a valid order, applies one change at a
 * time and expects the same verdict for all of them, with 0 as the second argument.
 */
import { expect, test } from 'vitest';
import { validAssignment } from './assignment';

const bootstrap = {
  version: 1,
  kind: 'collector.assignment',
  epoch: 1,
  lease: '0123456789abcdef0123456789abcdef',
  uniqueId: 'Ann_b.1',
  roomId: '',
  expiresAt: 16_000,
  phase: 'bootstrap',
};
/**
 * The longest frame accepted: one character more is refused below.
 */
const frame = 'A'.repeat(4095);
const collect = { ...bootstrap, phase: 'collect', roomId: '7', enterFrame: frame, heartbeatFrame: frame };

// Limits come in pairs: `expiresAt` passes at 1 and 16,000 but not at 0 or 16,001, and `roomId`
// passes with 20 digits but not 21.
test.each<[boolean, object, object[]]>([
  [true, bootstrap, [{}, { expiresAt: 1 }, { roomId: '1'.repeat(20) }, { epoch: 2 ** 53 - 1 }]],
  [
    false,
    bootstrap,
    [{ version: 2 }, { kind: 'other' }, { phase: 'stop' }, { epoch: 0 }, { epoch: 2 ** 53 }],
  ],
  [false, bootstrap, [{ expiresAt: 0 }, { expiresAt: 16_001 }, { expiresAt: '9' }]],
  [false, bootstrap, [{ lease: 'A'.repeat(32) }, { lease: `${bootstrap.lease}\n` }, { lease: 'a' }]],
  [false, bootstrap, [{ uniqueId: '' }, { uniqueId: 'a/b' }, { uniqueId: 'a'.repeat(33) }]],
  [false, bootstrap, [{ roomId: 7 }, { roomId: '1'.repeat(21) }]],
  [true, collect, [{}]],
  [false, collect, [{ roomId: '' }, { enterFrame: undefined }, { heartbeatFrame: `${frame}A` }]],
])('valid is %s for %o with any of %o', (isValid, order, changes) => {
  const verdicts = changes.map((change) => validAssignment({ ...order, ...change }, 0));
  expect(verdicts).toEqual(changes.map(() => isValid));
});

/*
 * Checks that stored power-up rules are laid over the defaults, and that unusable input gives the
 * plain defaults.
 */
import { expect, test } from 'vitest';
import { defaultPkPowerupsConfig, pkPowerupsConfigOf } from './pkPowerups';

test('stored rules lie over the default ones, without targets and with one gift', () => {
  const defaults = defaultPkPowerupsConfig();
  // The second gift id falls to the limit of MAX_PK_POWERUP_GIFTS, targets are emptied, and
  // newField survives because the stored rule is spread whole.
  const boost = { giftIds: ['1', '2'], targets: { A: 'B' }, durationMs: 15_000, newField: 'kept' };
  const stored = {
    enabled: false,
    stunHammerStyle: 3,
    dropped: 1,
    items: { boost, steal: { giftIds: 'x' }, mist: 7, bomb: {} },
  };
  // Steal equals its default because a giftIds that is no array reads as an empty list; mist is no
  // record, and bomb is no known kind.
  expect(pkPowerupsConfigOf(stored)).toEqual({
    enabled: true,
    stunHammerStyle: 3,
    items: {
      ...defaults.items,
      boost: { ...defaults.items.boost, durationMs: 15_000, newField: 'kept', giftIds: ['1'] },
    },
  });
});

test('what holds no rules gives the defaults, new on every call', () => {
  // A style must match 1, 2 or 3 as a number, so the text '2' is refused like 4.
  for (const value of [null, [], 'text', { items: [] }, { stunHammerStyle: '2' }, { stunHammerStyle: 4 }])
    expect(pkPowerupsConfigOf(value)).toEqual(defaultPkPowerupsConfig());
  // Changes one result in place; a default list shared between calls would carry the '1' into the
  // next config.
  pkPowerupsConfigOf(null).items.stun.giftIds.push('1');
  expect(defaultPkPowerupsConfig().items.stun.giftIds).toEqual([]);
});

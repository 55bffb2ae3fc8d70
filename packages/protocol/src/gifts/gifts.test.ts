/*
 * Checks how a catalogue gift is found by id or alias, and which keys it answers to.
 */
import { expect, test } from 'vitest';
import { findCatalogGift, giftCatalogKeys } from './gifts';

/**
 * Its aliases include the other gift's id and its own, for the precedence and the duplicate case.
 */
const rose = { id: '4', aliasIds: ['5', '4', '6'] };
const heart = { id: '5' };

test('an exact id wins over an alias of an earlier gift', () => {
  expect(findCatalogGift([rose, heart], '5')).toBe(heart);
  expect(findCatalogGift([rose, heart], '6')).toBe(rose);
  expect(findCatalogGift([rose, heart], '7')).toBeUndefined();
  expect(findCatalogGift(undefined, '5')).toBeUndefined();
  expect(findCatalogGift([rose], null)).toBeUndefined();
});

test('the keys of a gift name its own id once', () => {
  expect(giftCatalogKeys(rose)).toEqual(['4', '5', '6']);
  expect(giftCatalogKeys(heart)).toEqual(['5']);
});

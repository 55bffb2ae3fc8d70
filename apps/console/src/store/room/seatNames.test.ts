import { expect, test } from 'vitest';
import { seatNamesFor } from './seatNames';

test('a seat is called by its host: the nickname, else the handle with one "@", else the fallback', () => {
  const profiles = [
    { slot: 'A', handle: 'mia', nickname: 'Mia' },
    { slot: 'B', handle: '@Bob', nickname: '' },
    { slot: 'C', handle: '@' },
  ] as const;
  expect(seatNamesFor(['A', 'B', 'C', 'D'], profiles, (slot) => `Seat ${slot}`)).toEqual({
    A: 'Mia',
    B: '@bob',
    C: 'Seat C',
    D: 'Seat D',
  });
});

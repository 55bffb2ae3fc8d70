import { expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { BUILTIN_SOUNDS } from './sounds';

test.each([
  [null, 0.8],
  ['loud', 0.8],
  ['0.35', 0.35],
  ['1.5', 1],
  ['-2', 0],
])('a stored volume of %o reads as %d', async (stored, volume) => {
  vi.resetModules();
  vi.stubGlobal('localStorage', { getItem: () => stored });
  const { useSoundLibraryVolume } = await import('./volume');
  expect(useSoundLibraryVolume.getState()).toBe(volume);
});

test('every built-in sound has a name, and every name a sound', () => {
  expect(BUILTIN_SOUNDS.map(({ id }) => id)).toEqual(Object.keys(STR.soundLibrary.sounds));
});

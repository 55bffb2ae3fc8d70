/*
 * Runs the same names through displayInitial with Intl.Segmenter and without it, so that both ways
 * must cut the same first character.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => {
  vi.unstubAllGlobals();
  // The module keeps its segmenter after first use, so each case needs a newly loaded copy.
  vi.resetModules();
});

test.each(['with', 'without'])('the first visible character %s a system segmenter', async (mode) => {
  // Constructing the missing Segmenter throws, which leads to the code point path.
  if (mode === 'without') vi.stubGlobal('Intl', {});
  const { displayInitial } = await import('./displayInitial');
  const family = '👨‍👩‍👧';
  for (const [text, initial] of [
    [null, ''],
    ['   ', ''],
    [' Ann', 'A'],
    ['🇹🇼🇯🇵 live', '🇹🇼'],
    [`${family}${family}`, family],
    ['👍🏽 yes', '👍🏽'],
    ['e\u0301lan', 'e\u0301'],
  ] as const)
    expect(displayInitial(text)).toBe(initial);
});

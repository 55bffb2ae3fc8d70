/*
 * Checks the scoring and colour rules directly, then the preview with faked time.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { mix, NO_PULSES, pulsesAfter } from './barMotion';
import { PkBarMotionPreview } from './PkBarMotionPreview';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('only a side that gains points pulses, and each time anew', () => {
  const first = pulsesAfter(
    NO_PULSES,
    [{ side: 'A', score: 5 }],
    [
      { side: 'A', score: 8 },
      { side: 'B', score: 9 },
    ],
    1,
  );
  // Side B has no earlier score, so its 9 points are no gain.
  expect(first).toEqual({ A: { seq: 1, amount: 3, at: 1 } });
  // A falling score gives back the very same object, which spares a render.
  expect(pulsesAfter(first, [{ side: 'A', score: 8 }], [{ side: 'A', score: 2 }], 2)).toBe(first);
  expect(pulsesAfter(first, [{ side: 'A', score: 2 }], [{ side: 'A', score: 3 }], 3).A?.seq).toBe(2);
});

test('a colour mixes channel by channel; a name stays a name', () => {
  // Channel 39 is 57, and 57 + (255 - 57) * 0.4 rounds to 136, which is 88. The leading space is
  // trimmed.
  expect([mix(' #FF3977', 255, 0.4), mix('red', 255, 0.4)]).toEqual(['#ff88ad', 'red']);
});

test('the live sample scores again and again; the still one never does', async () => {
  vi.useFakeTimers();
  const { rerender } = render(<PkBarMotionPreview motion="combo_bold" live />);
  await act(() => vi.advanceTimersByTimeAsync(120));
  expect([screen.getByText('1,320'), screen.getByText('+80')]).toHaveLength(2);
  await act(() => vi.advanceTimersByTimeAsync(1300));
  expect(screen.getByText('1,400')).toBeDefined();
  // The other key mounts a new preview, so counting starts again from 1,240 and must stay there.
  rerender(<PkBarMotionPreview key="still" motion="combo_bold" />);
  await act(() => vi.advanceTimersByTimeAsync(3000));
  expect(screen.getByText('1,240')).toBeDefined();
});

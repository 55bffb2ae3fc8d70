/*
 * Tests the colour editor together with useLiveValue, from the clicks in the wells to the calls
 * that reach the room. A small Editor component plays the room: it stores a change at once and
 * takes it back when send answers false. Time is faked, so the 80 ms pace can be stepped through
 * exactly.
 */
import { PK_BAR_COLORS_DEFAULT, type PkBarColors } from '@kelvo/protocol';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useLiveValue } from '../liveValue';
import { BarColorsEditor } from './BarColorsEditor';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const BLUE = '#3aa0ff';
const withColors = (change: Partial<PkBarColors>): PkBarColors => ({ ...PK_BAR_COLORS_DEFAULT, ...change });
/**
 * Builds a full seat list as long as the default one; places without a colour are null. With two
 * seats given, seats('#aa0002', BLUE) fills the first two and leaves the others to the style.
 */
const seats = (...colors: (string | null)[]) => withColors({}).seats.map((_, seat) => colors[seat] ?? null);

interface EditorProps {
  inRoom: PkBarColors;
  /** False is a refusal. */
  send: (colors: PkBarColors) => Promise<boolean>;
}

function Editor({ inRoom, send }: EditorProps) {
  const [stored, setStored] = useState(inRoom);
  const [colors, change] = useLiveValue(stored, () => async (next) => {
    // As the room with all edits under way.
    setStored(next);
    // Here stored is still the value from the render that made this function, so a refusal
    // restores what stood before the change.
    if (!(await send(next))) setStored(stored);
  });
  return <BarColorsEditor value={colors} seats={2} seatLabels={['Ann']} onChange={change} />;
}

const pick = (well: string, color: string) => {
  fireEvent.click(screen.getByRole('button', { name: well }));
  fireEvent.click(screen.getByRole('button', { name: color }));
};

test('a dragged colour goes out every 80 ms and at its end, and later changes build on it', async () => {
  const send = vi.fn(async (_colors: PkBarColors) => true);
  render(<Editor inRoom={withColors({ track: BLUE })} send={send} />);
  fireEvent.click(screen.getByRole('button', { name: 'Score bar colors' }));
  fireEvent.click(screen.getByRole('button', { name: 'Ann Follow style' }));
  const chooser = screen.getByLabelText('Custom color');
  // The first value is in upper case to show that it goes out in lower case. The clock goes back
  // an hour after each one, so the pace must not depend on the time of day.
  for (const value of ['#AA0000', '#aa0001', '#aa0002']) {
    fireEvent.change(chooser, { target: { value } });
    // The computer's clock is set back.
    vi.setSystemTime(Date.now() - 3_600_000);
  }
  // The first colour leaves at once; the other two wait and together make a single further call.
  expect(send.mock.calls.map(([colors]) => colors.seats[0])).toEqual(['#aa0000']);
  act(() => vi.advanceTimersByTime(80));
  expect(send).toHaveBeenCalledTimes(2);
  // Must close the first popover: pick looks for a preset by its name, and getByRole throws when
  // two open popovers both have it.
  fireEvent.keyDown(chooser, { key: 'Escape' });
  pick('Host 2 Follow style', `Color ${BLUE}`);
  act(() => vi.advanceTimersByTime(80));
  const { calls } = send.mock;
  expect(calls).toHaveLength(3);
  // The last call holds the dragged colour as well as the new one, and the track colour is
  // untouched.
  expect(calls[2]).toEqual([withColors({ track: BLUE, seats: seats('#aa0002', BLUE) })]);
});

test('a change that the room refuses is taken back; one that still waits goes out with the view', async () => {
  const send = vi.fn(async () => false);
  const { unmount } = render(<Editor inRoom={withColors({ score: BLUE })} send={send} />);
  fireEvent.click(screen.getByRole('button', { name: 'Score bar colors' }));
  fireEvent.click(screen.getByRole('button', { name: 'Reset to style defaults' }));
  // The reset shows before the room has answered.
  expect(screen.getByRole('button', { name: 'Score text Follow style' })).toBeDefined();
  // The async variant also lets promises settle, so the refusal arrives and the old colour
  // returns.
  await act(() => vi.advanceTimersByTimeAsync(10));
  expect(screen.getByRole('button', { name: `Score text ${BLUE}` })).toBeDefined();
  // Only 10 ms have passed since the reset, so this change is still waiting when the view goes
  // away.
  pick('Name text Follow style', `Color ${BLUE}`);
  unmount();
  expect(send).toHaveBeenLastCalledWith(withColors({ score: BLUE, name: BLUE }));
});

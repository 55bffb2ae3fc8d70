/*
 * Drives the save button of HomeBar through its labels, with fake timers and with promises that
 * the tests settle by hand. The buttons are compared as pairs of text and disabled flag, the way
 * home first and the save button second. One test follows saves that succeed; the other follows
 * saves that give false, reject, or finish after the reset signal has changed.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HomeBar } from './HomeBar';

beforeEach(() => {
  vi.useFakeTimers();
});
// Unmounting comes first, so that the component clears its timeout on the fake clock that set it.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const buttons = () =>
  screen
    .getAllByRole<HTMLButtonElement>('button')
    .map(({ textContent, disabled }) => [textContent, disabled]);
/**
 * Even 0 ms lets the callbacks of settled promises run, so an answer of onSave reaches the state
 * inside act.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('the button says what becomes of a save, for a moment', async () => {
  // Does nothing until onSave is called; each call then puts the resolver of its own promise here,
  // so finish belongs after the click.
  let finish = (_isSaved: boolean) => {};
  const onSave = vi.fn(() => new Promise<boolean>((answer) => (finish = answer)));
  const bar = (pinned: boolean) => <HomeBar onSave={onSave} pinned={pinned} resetSignal="1" />;
  const { rerender } = render(bar(false));
  fireEvent.click(screen.getByRole('button', { name: 'Save to Home' }));
  expect(buttons()).toEqual([
    ['Back to Home', true],
    ['Saving…', true],
  ]);
  // The pin arrives while the save is still running, yet the label must speak of a first save:
  // what counts is how things stood at the press.
  rerender(bar(true));
  finish(true);
  await pass(0);
  // One millisecond short of the 2000 for which the label stays; pass(1) below completes them.
  await pass(1999);
  expect(buttons()).toEqual([
    ['Back to Home', false],
    ['✓ Now on Home', true],
  ]);
  await pass(1);
  fireEvent.click(screen.getByRole('button', { name: 'Save' }));
  finish(true);
  await pass(0);
  expect(buttons()[1]).toEqual(['✓ Saved', true]);
});

test('a save that failed, or that was of something else, is not called saved', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const broken = new Error('broken');
  let finish = (_isSaved: boolean) => {};
  const onSave = vi
    .fn<() => Promise<boolean>>()
    .mockResolvedValueOnce(false)
    .mockRejectedValueOnce(broken)
    .mockImplementationOnce(() => new Promise((answer) => (finish = answer)));
  const { rerender } = render(<HomeBar onSave={onSave} resetSignal="1" />);
  const save = async () => {
    fireEvent.click(screen.getByRole('button', { name: 'Save to Home' }));
    await pass(0);
    return buttons()[1];
  };
  const idle = ['Save to Home', false];
  expect([await save(), await save()]).toEqual([idle, idle]);
  expect(error).toHaveBeenCalledWith('HomeBar onSave failed', broken);
  expect(await save()).toEqual(['Saving…', true]);
  // A new signal remounts the buttons, so the late answer reaches a component that is gone.
  rerender(<HomeBar onSave={onSave} resetSignal="2" />);
  finish(true);
  await pass(0);
  expect(buttons()[1]).toEqual(idle);
});

/*
 * Checks how a typed text becomes a commit, or comes back. The first tests drive a real field
 * through change, key and blur events, and the last two call the hooks directly, so that they
 * decide when and how a commit is refused. The committed value changes only where a test renders
 * again with another one.
 */
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import type { ChangeEvent } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { ControlGroup } from './ControlGroup';
import { useCommitOnBlur, useDraft, useTextDraft } from './drafts';
import { Input } from './Input';

afterEach(cleanup);

type Settings = Partial<{ max: number; decimal: boolean; commitUnchanged: boolean }>;
type FieldProps = Settings & { onCommit: (value: number) => void; disabled?: boolean };

/**
 * The value in force is always 5 and the least one 1, whatever is committed.
 */
function Field({ onCommit, max, disabled, ...options }: FieldProps) {
  return <Input aria-label="Rounds" disabled={disabled} {...useCommitOnBlur(5, 1, onCommit, max, options)} />;
}

function renderField(settings?: Settings) {
  const onCommit = vi.fn();
  render(<Field {...settings} onCommit={onCommit} />);
  const field = screen.getByRole<HTMLInputElement>('textbox');
  return { field, onCommit, type: (value: string) => fireEvent.change(field, { target: { value } }) };
}

// Null stands for no commit. "5.4" rounds to 5, which is already in force; "-3" is raised to 1;
// "1e999" is dropped because it reads as Infinity.
test.each<[typed: string, committed: number | null, settings?: Settings]>([
  ['5.4', null],
  ['0', 1],
  ['7.5', 8],
  ['-3', 1],
  [' +1.2e1 ', 12],
  ['', null],
  ['8 people', null],
  ['0x10', null],
  ['1e999', null],
  ['7.5', 7.5, { decimal: true }],
  ['12', 10, { max: 10 }],
  ['5', 5, { commitUnchanged: true }],
])('"%s" commits %s', (typed, committed, settings) => {
  const { field, onCommit, type } = renderField(settings);
  // React reports no change when a field gets the text it already shows, so "5" needs another text
  // before it.
  type('6');
  type(typed);
  expect(field.value).toBe(typed);
  fireEvent.blur(field);
  expect(onCommit.mock.calls).toEqual(committed === null ? [] : [[committed]]);
  expect(field.value).toBe('5');
});

test('Enter commits once, also when the field is left after it; Escape commits nothing', () => {
  const { field, onCommit, type } = renderField();
  type('9');
  fireEvent.keyDown(field, { key: 'Enter', isComposing: true });
  expect(onCommit).not.toHaveBeenCalled();
  fireEvent.keyDown(field, { key: 'Enter' });
  // Enter has already emptied the draft, so this blur finds nothing to commit.
  fireEvent.blur(field);
  expect(onCommit.mock.calls).toEqual([[9]]);

  type('7');
  fireEvent.keyDown(field, { key: 'Escape' });
  expect(field.value).toBe('5');
  fireEvent.blur(field);
  expect(onCommit).toHaveBeenCalledTimes(1);
});

test('a field is not disabled under the typing hand, alone or among others, but when it is left', () => {
  const onCommit = vi.fn();
  const page = (isDisabled: boolean) => (
    <>
      <Field onCommit={onCommit} disabled={isDisabled} />
      <ControlGroup disabled={isDisabled}>
        <Field onCommit={onCommit} />
        <button type="button">Other</button>
      </ControlGroup>
    </>
  );
  const { rerender } = render(page(false));
  // Place 0 is the field on its own, place 1 the one in the group.
  for (const [place, typed] of ['7', '8'].entries()) {
    const field = screen.getAllByRole<HTMLInputElement>('textbox')[place]!;
    act(() => field.focus());
    fireEvent.change(field, { target: { value: typed } });
    rerender(page(true));
    expect([document.activeElement, field.matches(':disabled'), field.value]).toEqual([field, false, typed]);
    act(() => field.blur());
    // `closest` also finds a disabled ancestor, so the check fits both fields.
    expect(field.closest(':disabled')).not.toBeNull();
    rerender(page(false));
  }
  expect(onCommit.mock.calls).toEqual([[7], [8]]);
});

test('a refused text comes back, unless another one was sent or set since', async () => {
  // Holds the open answers in the order of sending, so that each can be refused at a chosen
  // moment.
  const answers: ((isTaken: boolean) => void)[] = [];
  const { result } = renderHook(() => useDraft(() => new Promise<boolean>((answer) => answers.push(answer))));
  const refuse = (place: number) => act(async () => answers[place]!(false));
  act(() => result.current.finish('first'));
  act(() => result.current.finish('second'));
  // "second" is the latest text sent by now, so the refusal of "first" brings nothing back.
  await refuse(0);
  expect(result.current.text).toBeNull();
  await refuse(1);
  expect([result.current.text, result.current.isRefused]).toEqual(['second', true]);
  // Sends the refused "second" once more; dropping it then makes the third answer count for
  // nothing.
  act(() => result.current.finish());
  act(() => result.current.drop());
  await refuse(2);
  expect(result.current.text).toBeNull();
});

test('a refused text that has come into force after all gives way to the next one', () => {
  const { result, rerender } = renderHook(({ name }) => useTextDraft(name, () => false), {
    initialProps: { name: 'Hug' },
  });
  const shown = () => [result.current.value, result.current['aria-invalid']];
  act(() => result.current.onChange({ target: { value: 'Sing' } } as ChangeEvent<HTMLInputElement>));
  act(() => result.current.onBlur());
  expect(shown()).toEqual(['Sing', true]);
  // The refused text now equals the one in force, so the draft is dropped. Otherwise "Sing" would
  // go on hiding "Dance".
  rerender({ name: 'Sing' });
  rerender({ name: 'Dance' });
  expect(shown()).toEqual(['Dance', false]);
});

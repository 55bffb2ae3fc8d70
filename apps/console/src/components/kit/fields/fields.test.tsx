/*
 * Renders single fields and drives them with DOM events, checking what reaches `onChange` and what
 * the field shows afterwards. Nothing feeds a reported value back, so `value` stays as first given
 * throughout each test.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { SelectField, SliderField, TextField } from '.';

afterEach(cleanup);

test('a slider reports once, where it is let go', () => {
  const onChange = vi.fn();
  render(<SliderField label="Volume" value={70} min={0} max={100} onChange={onChange} />);
  const slider = screen.getByRole<HTMLInputElement>('slider');
  for (const value of [60, 40, 30]) fireEvent.change(slider, { target: { value } });
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.pointerUp(slider);
  // Letting go fires several events in a browser. The first release sets `dragged` back to null,
  // so this second one returns early and 30 is not reported twice.
  fireEvent.blur(slider);
  expect(onChange.mock.calls).toEqual([[30]]);
});

test('a drop-down gives back the number that it was given; a text is cut between characters', () => {
  const onSeconds = vi.fn();
  const onTitle = vi.fn();
  const options = [60, 180].map((value) => ({ value, label: `${value} s` }));
  render(
    <>
      <SelectField label="Round" value={60} options={options} onChange={onSeconds} />
      <TextField label="Title" value="" maxLength={3} onChange={onTitle} />
    </>,
  );
  fireEvent.change(screen.getByLabelText('Round'), { target: { value: '180' } });
  expect(onSeconds.mock.calls).toEqual([[180]]);
  const title = screen.getByLabelText('Title');
  // The gift takes two UTF-16 units, so the text is four long. A plain cut at 3 would leave half a
  // character, hence 'ab'.
  fireEvent.change(title, { target: { value: 'ab🎁' } });
  fireEvent.keyDown(title, { key: 'Enter' });
  expect(onTitle.mock.calls).toEqual([['ab']]);
});

test('what is wrong with a text is told as long as that stands in its field', () => {
  const check = (typed: string) => (typed === '' ? 'Needs a name' : undefined);
  render(<TextField label="Title" value="King" check={check} onChange={vi.fn()} />);
  const field = screen.getByLabelText<HTMLInputElement>('Title');
  fireEvent.change(field, { target: { value: '' } });
  expect(screen.getByRole('alert').textContent).toBe('Needs a name');
  // The refused text is not reported; the field falls back to `value`, and as the draft equals it
  // again, the alert goes.
  fireEvent.blur(field);
  expect([field.value, screen.queryByRole('alert')]).toEqual(['King', null]);
});

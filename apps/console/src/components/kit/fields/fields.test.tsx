import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { NumberField, SelectField, SliderField, SwitchField, TextField } from '.';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a field keeps what was set until its value follows, or gives it up after three seconds', async () => {
  vi.useFakeTimers();
  const onChange = vi.fn();
  const field = (value: number) => (
    <NumberField label="Winners" value={value} min={1} max={20} onChange={onChange} />
  );
  const { rerender } = render(field(3));
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const input = screen.getByLabelText<HTMLInputElement>('Winners');
  const enter = (value: string) => {
    fireEvent.change(input, { target: { value } });
    fireEvent.blur(input);
  };

  enter('50');
  expect([onChange.mock.calls, input.value]).toEqual([[[20]], '20']);
  rerender(field(20));
  rerender(field(7));
  expect(input.value).toBe('7');

  enter('9');
  await pass(2000);
  enter('8');
  await pass(2000);
  expect(input.value).toBe('8');
  await pass(1000);
  expect(input.value).toBe('7');
});

test('two quick changes show the last one throughout; a refused one is taken back at once', async () => {
  const answers: ((isTaken: boolean) => void)[] = [];
  const onChange = () => new Promise<boolean>((resolve) => answers.push(resolve));
  const field = (value: boolean) => <SwitchField label="Sound" value={value} onChange={onChange} />;
  const { rerender } = render(field(false));
  const shown = () => screen.getByRole('switch').getAttribute('aria-checked');
  const answer = (index: number, isTaken: boolean) => act(async () => answers[index]?.(isTaken));
  fireEvent.click(screen.getByRole('switch'));
  fireEvent.click(screen.getByRole('switch'));
  rerender(field(true));
  expect(shown()).toBe('false');
  await answer(0, true);
  rerender(field(false));
  fireEvent.click(screen.getByRole('switch'));
  expect(shown()).toBe('true');
  await answer(2, false);
  expect(shown()).toBe('false');
});

test('a slider reports once, where it is let go', () => {
  const onChange = vi.fn();
  render(<SliderField label="Volume" value={70} min={0} max={100} onChange={onChange} />);
  const slider = screen.getByRole<HTMLInputElement>('slider');
  for (const value of [60, 40, 30]) fireEvent.change(slider, { target: { value } });
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.pointerUp(slider);
  fireEvent.blur(slider);
  expect([onChange.mock.calls, slider.value]).toEqual([[[30]], '30']);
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
  fireEvent.blur(field);
  expect([field.value, screen.queryByRole('alert')]).toEqual(['King', null]);
});

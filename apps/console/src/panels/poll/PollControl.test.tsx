import type { CommandPayload } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { enter, press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { PollControl } from './PollControl';

const asked = (...labels: string[]): CommandPayload => ({
  cmd: 'poll.configure',
  question: 'Tea?',
  options: labels.map((label, place) => ({ id: 'abcdefghij'.charAt(place), label })),
});
const show = (mode: 'live' | 'config', ...setup: CommandPayload[]) =>
  showPanel(<PollControl tool="poll" mode={mode} />, { setup });

const buttons = () => screen.getAllByRole('button').map(({ textContent }) => textContent);
const question = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Question' });
const options = () => screen.getAllByRole<HTMLInputElement>('textbox', { name: /^Option [A-J]$/ });
const labels = () => options().map(({ value }) => value);
const type = (field: HTMLElement, value: string) => fireEvent.change(field, { target: { value } });
const vote = (id: string, text: string) => ({
  kind: 'comment' as const,
  viewer: { id, handle: id, nickname: id },
  text,
});
const CLOSE = 'End round? Tap again';

test('a poll that nobody has set up is asked, voted on, closed, answered and reset', async () => {
  const room = await show('live');
  screen.getByText('（2）', { exact: false });
  press('Start Poll');
  await room.settle();
  const choices = [
    { id: 'a', label: 'Option A' },
    { id: 'b', label: 'Option B' },
  ];
  expect(room.sent).toEqual([
    {
      ...{ cmd: 'poll.open', question: 'Poll', options: choices, durationSec: null },
      ...{ multiVote: false, sortMode: 'live', resultDisplay: 'both' },
    },
  ]);
  for (const [viewer, text] of ['a', 'B', 'b', 'x'].entries()) {
    await room.experience(vote(`v${viewer}`, text));
  }
  expect(screen.getByText('3 voted')).toBeDefined();
  expect(screen.getByText('67% · 2')).toBeDefined();
  press('Close Poll');
  press(CLOSE);
  await room.settle();
  // A press that was meant for "Pause" must not ask anew: all votes would be gone.
  press('Start Poll');
  await room.pass(500);
  expect(room.state.poll?.status).toBe('closed');
  fireEvent.click(screen.getAllByRole('button', { name: 'Set as Correct Answer' })[1]!);
  await room.settle();
  expect(room.state.poll).toMatchObject({ status: 'revealed', winnerId: 'b' });
  room.refuseOnce('poll.reset', 'poll_running');
  for (const _ of [1, 2]) {
    press('Reset');
    press('Reset? Votes and results go back to zero; the question and options stay');
    await room.pass(800);
  }
  expect(toastTexts()).toHaveLength(1);
  expect([room.state.poll?.status, buttons()]).toEqual(['idle', ['?', 'Start Poll', 'Reset']]);
});

test('a timed poll is paused, goes on, and closes by itself', async () => {
  const room = await show('live', asked('Yes', 'No'), { cmd: 'poll.configure', durationSec: 30 });
  press('Start Poll');
  await room.pass(10_150);
  press('Pause');
  await room.pass(60_000);
  expect(screen.getByRole('timer').textContent).toBe('00:20');
  press('Resume');
  await room.pass(21_000);
  expect(room.state.poll?.status).toBe('closed');
});

test('a poll is closed though the room has not answered the press before', async () => {
  const room = await show('live', { cmd: 'poll.open', question: 'Tea?' });
  for (const name of ['Pause', 'Close Poll', CLOSE]) press(name);
  await room.settle();
  expect(room.state.poll?.status).toBe('closed');
});

test('options typed in quick succession all arrive, and keep the letters of their places', async () => {
  const room = await show('config', asked('Yes', 'No'));
  enter(options()[1]!, 'Never');
  press('+ Add Option');
  enter(options()[2]!, 'Maybe');
  fireEvent.click(screen.getAllByTitle('Remove')[0]!);
  expect(labels()).toEqual(['Never', 'Maybe']);
  await room.settle();
  expect(room.state.poll?.options).toMatchObject([
    { id: 'a', label: 'Never' },
    { id: 'b', label: 'Maybe' },
  ]);
  await room.pass(11_000);
  expect([labels(), toastTexts()]).toEqual([['Never', 'Maybe'], []]);
});

test('what is being typed stands while another console changes the rest', async () => {
  const room = await show('config', asked('Yes', 'No'));
  type(question(), 'Coffee?');
  type(options()[1]!, 'Never');
  room.server.live.carryOut(asked('Sure', 'No'));
  await room.settle();
  expect([question().value, labels()]).toEqual(['Coffee?', ['Sure', 'Never']]);
  fireEvent.blur(options()[1]!);
  fireEvent.blur(question());
  await room.settle();
  expect(room.state.poll).toMatchObject({
    question: 'Coffee?',
    options: [{ label: 'Sure' }, { label: 'Never' }],
  });
  type(question(), 'Milk?');
  room.server.live.carryOut({ ...asked('Sure', 'Never'), cmd: 'poll.open' });
  await room.settle();
  expect([question().value, question().matches(':disabled')]).toEqual(['Tea?', true]);
  screen.getByText(/^This poll hasn't been reset/);
});

test('an option that another console takes away while it is typed into is gone', async () => {
  const room = await show('config', asked('Yes', 'No', 'Maybe'));
  options()[2]!.focus();
  type(options()[2]!, 'Never');
  room.server.live.carryOut(asked('Yes', 'No'));
  await room.settle();
  expect([labels(), toastTexts()]).toEqual([['Yes', 'No'], []]);
});

test('half a question and half an option outlive a broken line', async () => {
  const room = await show('config', asked('Yes', 'No'));
  type(question(), 'Coffee?');
  type(options()[0]!, 'Black');
  room.drop();
  await room.reconnect();
  fireEvent.blur(question());
  fireEvent.blur(options()[0]!);
  await room.settle();
  expect(room.state.poll).toMatchObject({
    question: 'Coffee?',
    options: [{ label: 'Black' }, { label: 'No' }],
  });
});

test.each([
  ['refused', 'Couldn’t save: a poll is running, so the style and title can’t be changed.'],
  ['never shown', 'Connection dropped — not sure this took effect; check the overlay'],
])('options that are %s are taken back', async (fate, notice) => {
  const room = await show('config', asked('Yes', 'No'));
  if (fate === 'refused') room.refuse('poll.configure', 'poll_running');
  else room.server.changesBehindMs = 60_000;
  press('+ Add Option');
  await room.pass(1000);
  if (fate !== 'refused') expect(labels()).toEqual(['Yes', 'No', '']);
  if (fate !== 'refused') await room.pass(5000);
  expect(labels()).toEqual(['Yes', 'No']);
  expect([...toastTexts(), screen.getByRole('status').textContent]).toContain(notice);
});

test('an option that comes and goes before the room shows it leaves no doubt behind', async () => {
  const room = await show('config', asked('Yes', 'No'));
  press('+ Add Option');
  fireEvent.click(screen.getAllByTitle('Remove')[2]!);
  await room.pass(11_000);
  expect([labels(), toastTexts()]).toEqual([['Yes', 'No'], []]);
});

test('an option typed before the room shows the set just chosen joins those of that set', async () => {
  const room = await show('config', asked('a', 'b'), { cmd: 'poll.addSet', name: 'Two' }, asked('c', 'd'));
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '0' } });
  await room.pass(50);
  enter(options()[1]!, 'x');
  await room.settle();
  expect(room.state.poll?.options?.map(({ label }) => label)).toEqual(['a', 'x']);
});

test('a duration of nothing means no limit', async () => {
  const room = await show('config', asked('Yes', 'No'));
  const [minutes, seconds] = screen.getAllByRole('spinbutton');
  type(minutes!, '1');
  enter(seconds!, '30');
  await room.settle();
  type(minutes!, '0');
  enter(seconds!, '');
  await room.settle();
  expect(room.sent).toEqual([
    { cmd: 'poll.configure', durationSec: 90 },
    { cmd: 'poll.configure', durationSec: null },
  ]);
});

test('whoever types on while another set comes is not called to the sets', async () => {
  const room = await show('config', asked('Yes', 'No'), { cmd: 'poll.addSet', name: 'Two' });
  room.delayMs = 600;
  press('1 min');
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '0' } });
  await room.pass(100);
  question().focus();
  await room.pass(3000);
  expect(room.state.poll?.activeSet).toBe(0);
  expect(document.activeElement).not.toBe(screen.getByRole('combobox', { name: 'My settings' }));
});

test('what is pressed right after another set was chosen does not get into the set before', async () => {
  const room = await showPanel(<PollControl tool="poll" mode="config" />, {
    setup: [
      { cmd: 'poll.configure', question: 'One?' },
      { cmd: 'poll.addSet', name: 'Two' },
    ],
  });
  room.delayMs = 900;
  press('1 min'); // An edit of the second set, still on its way.
  await room.pass(200);
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '0' } });
  await room.pass(300);
  fireEvent.click(screen.getByRole('radio', { name: 'Votes only' }));
  await room.pass(8000);
  expect(room.state.poll?.activeSet).toBe(0);
  expect(room.state.poll?.savedSets?.[1]?.resultDisplay).not.toBe('count');
});

test('what is typed into the set just chosen stays when the room comes to show it', async () => {
  const room = await showPanel(<PollControl tool="poll" mode="config" />, {
    setup: [
      {
        cmd: 'poll.configure',
        question: 'One?',
        options: [
          { id: 'a', label: 'x' },
          { id: 'b', label: 'y' },
        ],
      },
      { cmd: 'poll.addSet', name: 'Two' },
    ] as never,
  });
  await room.settle();
  room.delayMs = 600;
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '0' } });
  await room.pass(100);
  const field = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Option A' });
  expect(field().value).toBe('x');
  field().focus();
  fireEvent.change(field(), { target: { value: 'Sing' } });
  await room.pass(1500);
  expect(field().value).toBe('Sing');
});

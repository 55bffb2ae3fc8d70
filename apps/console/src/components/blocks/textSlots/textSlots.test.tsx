import type { CommandPayload, TextSlotKey } from '@kelvo/protocol';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { textSlotByKey } from '../../../commands/textSlots';
import { STR } from '../../../locales';
import { changeRoom, playRoom, toastTexts } from '../../../testing/playedRoom';
import { CustomizePanel } from './CustomizePanel';
import { TextSlotField } from './TextSlotField';

afterEach(cleanup);

const { customize, feedback, poll, wheel } = STR;

const field = () => screen.getByRole<HTMLInputElement>('textbox');
const button = (name: string) => screen.queryByRole<HTMLButtonElement>('button', { name });

async function enter(text: string) {
  await act(async () => {
    fireEvent.change(field(), { target: { value: text } });
    fireEvent.blur(field());
  });
}

function showSlot(key: TextSlotKey, answer?: (command: CommandPayload) => { error?: string }) {
  const sent = playRoom({}, answer);
  render(<TextSlotField slot={textSlotByKey(key)} />);
  return sent;
}

test('"Saved" appears only when the text has reached the room', async () => {
  const sent = showSlot('warmup.title', ({ value }) => (value === 'Hi ' ? {} : { error: 'poll_running' }));
  const { value } = field();
  await enter(value);
  expect(sent).toEqual([]);
  await enter('Hello');
  expect(toastTexts()).toEqual([poll.setRunningHint]);
  await enter('Hi ');
  expect(sent.at(-1)).toEqual({ cmd: 'text.set', key: 'warmup.title', value: 'Hi ' });
  expect(toastTexts()).toEqual([poll.setRunningHint, feedback.saved]);
});

test('a text that viewers need keeps its variables, or stays in the field for correction', async () => {
  const sent = showSlot('luckyFans.winnerCountValue');
  expect(button(customize.clearButton)).toBeNull();
  await enter('winners');
  expect([sent, field().value]).toEqual([[], 'winners']);
  expect(toastTexts()).toEqual([customize.varsRequiredError(['n'])]);
  await enter('{n} winners');
  await enter('');
  expect(sent.map(({ value }) => value)).toEqual(['{n} winners', '']);
});

test('no text grows longer than the copies of a room take', async () => {
  const sent = showSlot('poll.header');
  await enter('🎡'.repeat(201));
  expect(sent[0]?.value).toBe('🎡'.repeat(200));
});

test('a title can be taken off the overlay and be given back', async () => {
  const sent = showSlot('divination.title');
  await act(async () => button(wheel.titleClearButton)?.click());
  expect(sent).toEqual([{ cmd: 'text.set', key: 'divination.title', value: '' }]);
  act(() => changeRoom({ customText: [{ key: 'divination.title', value: '' }] }));
  expect([field().value, field().placeholder]).toEqual(['', wheel.titleClearedPlaceholder]);
  expect(button(wheel.titleClearButton)?.disabled).toBe(true);
  await act(async () => button(customize.restoreDefault)?.click());
  expect(sent.at(-1)).toEqual({ cmd: 'text.set', key: 'divination.title', value: null });
  expect(toastTexts()).toEqual([feedback.saved, customize.restored]);
});

test('all texts of one tool can be given back, while one of them is the streamer’s', async () => {
  let answer = { error: 'ack_timeout' } as { error?: string };
  const sent = playRoom({ customText: [{ key: 'poll.header', value: 'Vote!' }] }, () => answer);
  render(<CustomizePanel group="warmup" />);
  expect(button(customize.restoreAll)).toBeNull();
  act(() => changeRoom({ customText: [{ key: 'warmup.title', value: 'Hi' }] }));
  await act(async () => button(customize.restoreAll)?.click());
  expect(toastTexts()).toEqual([feedback.cmdUncertain]);
  answer = {};
  await act(async () => button(customize.restoreAll)?.click());
  expect(sent.at(-1)).toEqual({ cmd: 'text.reset', group: 'warmup' });
  expect(toastTexts()).toEqual([feedback.cmdUncertain, customize.restoredAll]);
});

test('an old key hides both of its blocks, and a switch hides one', () => {
  const sent = playRoom({ hiddenBlocks: ['warmup.reached'] });
  render(<CustomizePanel group="warmup" lockedHint="Later" />);
  const switches = screen.getAllByRole('switch');
  const checked = switches.map((block) => block.getAttribute('aria-checked'));
  expect(checked.filter((state) => state === 'false')).toHaveLength(2);
  fireEvent.click(switches[0]!);
  expect(sent).toEqual([{ cmd: 'block.setVisible', key: 'warmup.comment', visible: false }]);
  expect(screen.getAllByRole<HTMLInputElement>('textbox').every(({ disabled }) => disabled)).toBe(true);
});

test('texts behind a closed gate give way to a hint, and a panel without anything is not there', () => {
  playRoom();
  const gate = { key: 'luckyFans.giftEntry', closedHint: 'Turn on gifts' } as const;
  const { rerender, container } = render(
    <CustomizePanel group="luckyFans" gates={[{ ...gate, open: false }]} />,
  );
  expect(screen.getAllByRole('textbox')).toHaveLength(1);
  expect(screen.getByText('Turn on gifts')).toBeTruthy();
  rerender(
    <CustomizePanel group="luckyFans" gates={[{ ...gate, open: true }]} exclude={['luckyFans.title']} />,
  );
  expect(screen.getAllByRole('textbox')).toHaveLength(3);
  expect(screen.queryByText('Turn on gifts')).toBeNull();
  rerender(<CustomizePanel group="luckyFans" exclude={['luckyFans.title']} />);
  expect(container.innerHTML).toBe('');
});

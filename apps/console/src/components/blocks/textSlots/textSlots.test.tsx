/*
 * Runs the text fields and the customize panel against a played room with controllable time. Input
 * is typed and blurred, settle or pass lets the room answer, and then the sent commands, the
 * room's customText and the toasts are compared. Since toasts pile up within a test, the expected
 * lists grow from step to step.
 */
import type { TextSlotKey } from '@kelvo/protocol';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { textSlotByKey } from '../../../commands/textSlots';
import { STR } from '../../../locales';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { CustomizePanel } from './CustomizePanel';
import { TextSlotField } from './TextSlotField';

const { customize, feedback, poll, wheel } = STR;

/**
 * getByRole throws unless there is exactly one textbox, so this suits single fields only; button
 * below gives null instead, which lets a test assert absence.
 */
const field = () => screen.getByRole<HTMLInputElement>('textbox');
const button = (name: string) => screen.queryByRole<HTMLButtonElement>('button', { name });

/**
 * The blur matters: a change alone leaves the text a draft.
 */
function enter(text: string) {
  fireEvent.change(field(), { target: { value: text } });
  fireEvent.blur(field());
}

const showSlot = (key: TextSlotKey) => showPanel(<TextSlotField slot={textSlotByKey(key)} />);

test('"Saved" appears only when the text has reached the room', async () => {
  const room = await showSlot('warmup.title');
  const { value } = field();
  fireEvent.change(field(), { target: { value: 'Hello' } });
  // Going back to the value in force before the blur sends nothing, because the field compares the
  // text with it first.
  enter(value);
  await room.settle();
  expect(room.sent).toEqual([]);
  // One refusal: the streamer gets its reason and no "Saved".
  room.refuseOnce('text.set', 'poll_running');
  enter('Hello');
  await room.settle();
  expect(toastTexts()).toEqual([poll.setRunningHint]);
  // The blank at the end must survive, as slots are edited with trim off.
  enter('Hi ');
  await room.pass(200);
  // After 200 ms the room has not confirmed yet, so the list still holds the refusal alone.
  expect(toastTexts()).toEqual([poll.setRunningHint]);
  await room.settle();
  expect(room.state.customText).toEqual([{ key: 'warmup.title', value: 'Hi ' }]);
  expect(toastTexts()).toEqual([poll.setRunningHint, feedback.saved]);
});

test('a text that viewers need keeps its variables, or stays in the field for correction', async () => {
  const room = await showSlot('luckyFans.winnerCountValue');
  expect(button(customize.clearButton)).toBeNull();
  // "winners" lacks {n}: it is held back with an error and stays in the field. An empty text below
  // needs no variable and is sent.
  enter('winners');
  await room.settle();
  expect([room.sent, field().value]).toEqual([[], 'winners']);
  expect(toastTexts()).toEqual([customize.varsRequiredError(['n'])]);
  enter('{n} winners');
  await room.settle();
  enter('');
  await room.settle();
  expect(room.sent.map(({ value }) => value)).toEqual(['{n} winners', '']);
});

test('no text grows longer than the copies of a room take', async () => {
  const room = await showSlot('poll.header');
  // Each wheel is one code point but two UTF-16 units, so 200 of them have a string length of 400;
  // counting units would cut the text at half.
  enter('🎡'.repeat(201));
  await room.settle();
  expect(room.sent[0]?.value).toBe('🎡'.repeat(200));
});

test('a title can be taken off the overlay and be given back', async () => {
  const room = await showSlot('divination.title');
  act(() => button(wheel.titleClearButton)?.click());
  await room.settle();
  // An empty value is stored as an entry of its own, unlike the missing entry after the restore,
  // which means the default.
  expect(room.state.customText).toEqual([{ key: 'divination.title', value: '' }]);
  expect([field().value, field().placeholder]).toEqual(['', wheel.titleClearedPlaceholder]);
  expect(button(wheel.titleClearButton)?.disabled).toBe(true);
  act(() => button(customize.restoreDefault)?.click());
  await room.settle();
  expect(room.state.customText).toEqual([]);
  expect(toastTexts()).toEqual([feedback.saved, customize.restored]);
});

test('all texts of one tool can be given back, while one of them is the streamer’s', async () => {
  const setText = (key: TextSlotKey, value: string) => ({ cmd: 'text.set', key, value });
  // The custom text belongs to poll, so its key does not start with "warmup." and the button stays
  // away.
  const room = await showPanel(<CustomizePanel group="warmup" />, {
    setup: [setText('poll.header', 'Vote!')],
  });
  expect(button(customize.restoreAll)).toBeNull();
  room.server.live.carryOut(setText('warmup.title', 'Hi'));
  await room.settle();
  // The reset gets no answer; after 5000 ms the toast says that the outcome is uncertain.
  room.ignore('text.reset');
  act(() => button(customize.restoreAll)?.click());
  await room.pass(5000);
  expect(toastTexts()).toEqual([feedback.cmdUncertain]);
  await room.pass(60_000);
  room.server.ignores = () => false;
  act(() => button(customize.restoreAll)?.click());
  await room.settle();
  // Only the warmup entry is gone; the text of the other group survives.
  expect(room.state.customText).toEqual([{ key: 'poll.header', value: 'Vote!' }]);
  expect([button(customize.restoreAll), toastTexts().at(-1)]).toEqual([null, customize.restoredAll]);
});

test('an old key hides both of its blocks, and a switch gives one back', async () => {
  const panel = <CustomizePanel group="warmup" lockedHint="Later" />;
  // A single stored key switches off two blocks here. Turning on the first of them must leave the
  // other one hidden.
  const room = await showPanel(panel, { target: 'sandbox', patch: { hiddenBlocks: ['warmup.reached'] } });
  const states = () =>
    screen.getAllByRole('switch').map((block) => block.getAttribute('aria-checked') === 'true');
  const before = states();
  expect(before.filter((isShown) => !isShown)).toHaveLength(2);
  fireEvent.click(screen.getAllByRole('switch')[before.indexOf(false)]!);
  await room.settle();
  expect(states().filter((isShown) => !isShown)).toHaveLength(1);
  // lockedHint locks the texts only; the switch above could still be used.
  expect(screen.getAllByRole<HTMLInputElement>('textbox').every(({ disabled }) => disabled)).toBe(true);
});

test('texts behind a closed gate give way to a hint, and a panel without anything is not there', async () => {
  const gate = { key: 'luckyFans.giftEntry', closedHint: 'Turn on gifts' } as const;
  const shut = await showPanel(<CustomizePanel group="luckyFans" gates={[{ ...gate, open: false }]} />);
  // With the gate closed just the title is left. Opened and with the title excluded, the three
  // texts behind the gate remain.
  expect(screen.getAllByRole('textbox')).toHaveLength(1);
  expect(screen.getByText('Turn on gifts')).toBeTruthy();
  shut.show(
    <CustomizePanel group="luckyFans" gates={[{ ...gate, open: true }]} exclude={['luckyFans.title']} />,
  );
  expect(screen.getAllByRole('textbox')).toHaveLength(3);
  expect(screen.queryByText('Turn on gifts')).toBeNull();
  // An unlisted gate is closed and has no hint to show, so with the title excluded nothing is left
  // and the panel renders null.
  shut.show(<CustomizePanel group="luckyFans" exclude={['luckyFans.title']} />);
  expect(document.body.textContent).toBe('');
});

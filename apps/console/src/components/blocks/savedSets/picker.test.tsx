import { emptyDrawTools } from '@kelvo/protocol';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { StrictMode } from 'react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { configurationStrings } from '../../../commands/texts';
import { useConsole } from '../../../store/console';
import {
  activeConfigurationScope,
  resetConfigurationSaves,
  trackConfigurationWrite,
} from '../../../store/sending/configurationSaves';
import { showPanel } from '../../../testing/panelRoom';
import { changeRoom, playRoom, toastTexts } from '../../../testing/playedRoom';
import { ConfigurationEditor } from './ConfigurationEditor';
import { InteractionConfigurationPicker } from './InteractionConfigurationPicker';

beforeEach(resetConfigurationSaves);
afterEach(cleanup);

const texts = configurationStrings();

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const click = (element: HTMLElement) => act(async () => element.click());
const pollWith = (count: number) => ({
  poll: { savedSets: Array.from({ length: count }, () => ({ name: '' })) },
});

async function choose(action: string) {
  await click(button(texts.more));
  await click(screen.getByRole('menuitem', { name: action }));
}

test('with twenty sets no further one can be made; the last one cannot be deleted', async () => {
  playRoom(pollWith(20));
  render(
    <StrictMode>
      <InteractionConfigurationPicker tool="poll" />
    </StrictMode>,
  );
  expect([button(texts.add).disabled, button(texts.add).title]).toEqual([true, texts.fullHint]);
  await click(button(texts.more));
  const items = screen.getAllByRole<HTMLButtonElement>('menuitem');
  expect(items.map(({ disabled }) => disabled)).toEqual([false, true, false]);
  fireEvent.keyDown(items[0]!, { key: 'ArrowDown' });
  expect(document.activeElement).toBe(items[2]);
  fireEvent.keyDown(items[2]!, { key: 'Escape' });
  expect(document.activeElement).toBe(button(texts.more));
  await click(button(texts.more));
  fireEvent.keyDown(screen.getAllByRole('menuitem')[0]!, { key: 'Tab' });
  expect([document.activeElement, screen.queryByRole('menu')]).toEqual([button(texts.more), null]);

  await choose(texts.rename);
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe(texts.defaultName);
  expect(document.activeElement).toBe(screen.getByRole('textbox'));
  expect(button(texts.done).disabled).toBe(false);
  await click(button(texts.cancel));

  act(() => changeRoom(pollWith(1)));
  await choose(texts.manage);
  expect([button(texts.delete).disabled, button(texts.delete).title]).toEqual([true, texts.minHint]);
});

test.each(['patch', 'answer'])(
  'after a copy the keyboard stands at the new picker, though the %s comes first',
  async (first) => {
    const answers: ((ack: object) => void)[] = [];
    playRoom(pollWith(1), () => new Promise((answer) => answers.push(answer)));
    // As in the tools' panels: another set is another panel.
    const panel = (set: number) => <InteractionConfigurationPicker key={set} tool="poll" />;
    const { rerender } = render(panel(1));
    await choose(texts.duplicate);
    await click(button(texts.create));
    const steps = [async () => rerender(panel(2)), () => act(async () => answers[0]?.({}))];
    for (const step of first === 'patch' ? steps : steps.toReversed()) await step();
    expect(screen.queryByRole('dialog')).toBeNull();
    expect(document.activeElement?.getAttribute('aria-label')).toBe(texts.mySettings);
  },
);

test('two presses start one action, and a refusal leaves the dialog open', async () => {
  const sent = playRoom(pollWith(2), () => ({ error: 'poll_sets_full' }));
  render(<InteractionConfigurationPicker tool="poll" />);
  await choose(texts.duplicate);
  await act(async () => {
    for (let press = 0; press < 2; press++) button(texts.create).click();
  });
  expect([sent.length, screen.getAllByRole('alert').map(({ textContent }) => textContent)]).toEqual([
    1,
    [texts.failed],
  ]);
});

test('a name that stays the same is not sent, and none of blanks is taken', async () => {
  const sent = playRoom(pollWith(2));
  render(<InteractionConfigurationPicker tool="poll" />);
  const name = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  await click(button(texts.add));
  name('  ');
  fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Enter' });
  expect(button(texts.create).disabled).toBe(true);
  await click(button(texts.cancel));
  await choose(texts.rename);
  name(` ${texts.defaultName} `);
  await click(button(texts.done));
  expect([screen.queryByRole('dialog'), sent]).toEqual([null, []]);
});

test.each([
  [9000, 1],
  [11_000, 0],
])(
  '%i ms after a deletion the next picker goes on managing in %i cases, and only once',
  async (ms, count) => {
    // The word to the streamer comes a second later, and would reach another test.
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    playRoom(pollWith(2));
    const panel = (set: number) => <InteractionConfigurationPicker key={set} tool="poll" />;
    const { rerender } = render(panel(1));
    await choose(texts.manage);
    await click(screen.getAllByRole('button', { name: texts.delete })[1]!);
    const now = performance.now() + ms;
    vi.spyOn(performance, 'now').mockReturnValue(now);
    const dialogs = [2, 3].map((set) => {
      rerender(panel(set));
      return screen.queryAllByRole('dialog').length;
    });
    vi.restoreAllMocks();
    expect(dialogs).toEqual([count, 0]);
  },
);

test('a running poll or a lost connection closes the dialog for good', async () => {
  playRoom(pollWith(2));
  const { rerender } = render(<InteractionConfigurationPicker tool="poll" />);
  const happenings = [
    () => rerender(<InteractionConfigurationPicker tool="poll" locked />),
    () => act(() => useConsole.setState({ status: 'reconnecting' })),
  ];
  for (const happen of happenings) {
    await choose(texts.manage);
    happen();
    expect(screen.queryByRole('dialog')).toBeNull();
    expect(button(texts.add).disabled).toBe(true);
    rerender(<InteractionConfigurationPicker tool="poll" />);
    act(() => useConsole.setState({ status: 'open' }));
    expect(screen.queryByRole('dialog')).toBeNull();
  }
});

test('a room server without sets is named as the reason, once there is one', async () => {
  const sent = playRoom({ poll: null, drawTools: emptyDrawTools() }, () => ({
    error: 'unknown cmd: poll.ensureSets',
  }));
  useConsole.setState({ status: 'connecting' });
  render(
    <>
      <InteractionConfigurationPicker tool="poll" />
      <InteractionConfigurationPicker tool="wheel" />
    </>,
  );
  expect([sent, screen.queryAllByText(texts.unavailable)]).toEqual([[], []]);
  await act(async () => useConsole.setState({ status: 'open' }));
  expect(sent).toEqual([{ cmd: 'poll.ensureSets' }]);
  expect(screen.getAllByText(texts.unavailable)).toHaveLength(2);
});

test('the status tells first what matters most', async () => {
  playRoom(pollWith(1));
  render(
    <ConfigurationEditor tool="poll">
      <InteractionConfigurationPicker tool="poll" />
      <input type="search" />
    </ConfigurationEditor>,
  );
  const status = () => screen.getByRole('status').textContent;
  expect(status()).toBe(texts.saved);
  fireEvent.focus(screen.getByRole('searchbox'));
  expect(status()).toBe(texts.unsaved);

  const { room, wsUrl, state } = useConsole.getState();
  const scope = activeConfigurationScope(room, wsUrl, 'poll', state);
  const ack = Promise.resolve({ id: '', ok: false });
  act(() => trackConfigurationWrite(scope, { cmd: 'poll.configure', question: '?' }, ack));
  expect(status()).toBe(texts.saving);
  await act(() => ack);
  expect(status()).toBe(texts.failed);
  expect(button(texts.retry).disabled).toBe(false);
  act(() => useConsole.setState({ status: 'closed' }));
  expect(status()).toBe(texts.disconnected);
});

test.each([
  ['at once', { delayMs: 60 }],
  ['slowly', { delayMs: 900 }],
  ['and tells of it later', { delayMs: 60, answersFirst: true, changesBehindMs: 500 }],
])('a double click deletes one set, when the room answers %s', async (_when, line) => {
  const addSet = { cmd: 'drawTool.addSet', tool: 'wheel', blank: true, name: 'Party' };
  const room = await showPanel(<InteractionConfigurationPicker tool="wheel" />, {
    setup: [addSet, addSet, addSet],
  });
  const sets = () => room.state.drawTools?.wheel.savedSets?.length;
  await choose(texts.manage);
  Object.assign(room.server, line);
  for (let presses = 1; sets() === 4 || presses < 3; presses++) {
    const [first] = screen.queryAllByRole('button', { name: texts.delete });
    if (first) fireEvent.click(first, { detail: presses });
    await room.pass(100);
  }
  await room.pass(3000);
  expect(sets()).toBe(3);
});

test('the dialog covers the panel of a deleted set until the next one is there', async () => {
  const room = await showPanel(
    <ConfigurationEditor tool="wheel">
      <InteractionConfigurationPicker tool="wheel" />
    </ConfigurationEditor>,
    { setup: [{ cmd: 'drawTool.addSet', tool: 'wheel', blank: true, name: 'Party' }] },
  );
  room.delayMs = 1000;
  await choose(texts.manage);
  fireEvent.click(screen.getAllByRole('button', { name: texts.delete })[1]!);
  await room.pass(500);
  fireEvent.click(button(texts.done));
  fireEvent.keyDown(window, { key: 'Escape' });
  expect(screen.queryByRole('dialog')).not.toBeNull();
  await room.pass(2500);
  fireEvent.click(button(texts.done));
  expect([screen.queryByRole('dialog'), toastTexts().length]).toEqual([null, 1]);
});

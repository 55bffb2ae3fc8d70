import { type CmdAck, emptyDrawTools, type PollState } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useConsole } from '../../store/console';
import {
  activeConfigurationScope,
  resetConfigurationSaves,
  trackConfigurationWrite,
} from '../../store/sending/configurationSaves';
import { CHANGE_BEHIND_MS } from '../../store/sending/sending';
import { getToasts } from '../../store/toasts';
import { changeRoom, playRoom, toastTexts } from '../../testing/playedRoom';
import { configurationStrings } from '../texts';
import {
  configurationDisplayName,
  copyNameOf,
  drawToolHasNothingToLose,
  pollHasNothingToLose,
} from './savedSets';
import { describeSaveFailure } from './saveStatus';
import { createSetPicker } from './setPicker';

const texts = configurationStrings();

beforeEach(() => {
  vi.useFakeTimers();
  resetConfigurationSaves();
});

afterEach(() => {
  vi.runOnlyPendingTimers();
  vi.useRealTimers();
});

function wheelWith(names: string[], activeSet = 0) {
  const tools = emptyDrawTools();
  const savedSets = names.map((name) => ({ ...tools.wheel, name, customText: {}, hiddenBlocks: [] }));
  return { drawTools: { ...tools, wheel: { ...tools.wheel, savedSets, activeSet } } };
}

function shownPicker(tool: 'wheel' | 'poll' = 'wheel') {
  const picker = createSetPicker(tool);
  return { ...picker, hide: picker.show(), view: picker.store.getState };
}

test('a set without a name goes by its position, and the name of a copy keeps its emojis whole', () => {
  expect(configurationDisplayName(' ', 0)).toBe(texts.defaultName);
  expect(configurationDisplayName(undefined, 2)).toBe(`${texts.unnamedName} 3`);
  expect(copyNameOf('x'.repeat(18))).toBe(`${'x'.repeat(18)} ${texts.copySuffix[0]}`);
  expect(copyNameOf(`${'x'.repeat(19)}🎡`)).toBe('x'.repeat(19));
});

test('making, copying and renaming a set', async () => {
  const sent = playRoom({ ...wheelWith(['', 'Party'], 1), poll: { savedSets: [{ name: 'Quiz' }] } });
  const wheel = shownPicker();
  const poll = shownPicker('poll');
  const asked = async (
    { open, change, confirm }: typeof wheel,
    ...[dialog, choice]: [Parameters<typeof open>[0], object?]
  ) => {
    sent.length = 0;
    await open(dialog);
    change({ ...choice });
    // This room shows no change.
    await Promise.all([confirm(), vi.advanceTimersByTimeAsync(CHANGE_BEHIND_MS)]);
    return sent[0];
  };
  const name = ' Show ';
  const add = { cmd: 'drawTool.addSet', tool: 'wheel', name: 'Show' };

  expect(await asked(wheel, 'new', { name })).toEqual({ ...add, blank: true });
  expect(await asked(wheel, 'new', { name, template: 'lucky_wheel' })).toEqual({
    ...add,
    preset: 'lucky_wheel',
  });
  expect(await asked(wheel, 'copy')).toEqual({ ...add, name: `Party ${texts.copySuffix}`, copyFrom: 1 });
  expect(await asked(wheel, 'rename', { name })).toEqual({ ...add, cmd: 'drawTool.renameSet', index: 1 });
  expect(await asked(poll, 'new', { name })).toEqual({ cmd: 'poll.addSet', name: 'Show' });
  expect(await asked(poll, 'copy', { name })).toEqual({ cmd: 'poll.addSet', name: 'Show', copyFrom: 0 });
  expect(wheel.view().dialog).toBeNull();

  expect(await asked(wheel, 'rename', { name: ' Party ' })).toBeUndefined();
  expect(wheel.view().dialog).toBeNull();
  expect(await asked(wheel, 'new', { name: '  ' })).toBeUndefined();
  expect(wheel.view().dialog).toBe('new');
});

test('two clicks start one action, and a refusal leaves the dialog open', async () => {
  const sent = playRoom(wheelWith(['', 'Party']), () => ({ error: 'draw_tool_sets_full' }));
  const picker = shownPicker();
  await Promise.all([picker.switchTo(1), picker.switchTo(1)]);
  expect(sent).toEqual([{ cmd: 'drawTool.switchSet', tool: 'wheel', index: 1 }]);

  await picker.open('copy');
  await picker.confirm();
  expect(picker.view()).toMatchObject({ dialog: 'copy', error: texts.failed, isBusy: false });
  expect(toastTexts()).toContain(texts.fullHint);
});

test('no set is made before the one in use is saved; what failed keeps that in use, and a retry stops at the first refusal', async () => {
  const sent = playRoom(wheelWith(['', 'Party']), ({ cmd }) =>
    cmd === 'drawTool.setTitle' ? { error: 'ack_timeout' } : {},
  );
  const picker = shownPicker();
  const { room, wsUrl, state } = useConsole.getState();
  const scope = activeConfigurationScope(room, wsUrl, 'wheel', state);
  let fail = () => {};
  const ack = new Promise<CmdAck>((answer) => {
    fail = () => answer({ id: '', ok: false, error: 'connection_changed' });
  });
  for (const cmd of ['drawTool.setSectors', 'drawTool.setTitle', 'drawTool.setDiceCount']) {
    trackConfigurationWrite(scope, { cmd, tool: 'wheel' }, ack);
  }

  await picker.open('copy');
  const copying = picker.confirm();
  await vi.advanceTimersByTimeAsync(1000);
  expect([picker.view().isBusy, sent]).toEqual([true, []]);
  fail();
  await copying;
  expect(picker.view()).toMatchObject({ dialog: 'copy', error: texts.failedPrefix + texts.noAck });
  await picker.switchTo(1);
  expect(sent).toEqual([]);

  await picker.retry();
  expect(sent.map(({ cmd }) => cmd)).toEqual(['drawTool.setSectors', 'drawTool.setTitle']);
  expect(picker.view().error).toBe(texts.failedPrefix + texts.noAck);
});

test('an action is dropped when the room changes while it waits, but a dialog opens', async () => {
  const sent = playRoom(wheelWith(['', 'Party', 'Quiz']));
  const picker = shownPicker();
  const deleting = picker.deleteSet(2);
  changeRoom(wheelWith(['', 'Quiz']));
  await deleting;
  expect([sent, picker.view().error]).toEqual([[], '']);
  const opening = picker.open('new');
  changeRoom(wheelWith(['', 'Quiz', 'New'], 2));
  await opening;
  expect(picker.view().dialog).toBe('new');
});

test('a deleted set can be brought back, and takes over again only where nothing is lost', async () => {
  const sent = playRoom(wheelWith(['A', 'B', 'C'], 2));
  const picker = shownPicker();
  const deleted = useConsole.getState().state.drawTools?.wheel.savedSets[2];
  await picker.deleteSet(2);
  expect(sent).toEqual([{ cmd: 'drawTool.deleteSet', tool: 'wheel', index: 2 }]);
  expect(toastTexts()).toEqual([texts.removedActive.replace('{name}', 'B')]);
  const undo = () =>
    getToasts()
      .find(({ action }) => action)
      ?.action?.onClick();

  changeRoom(wheelWith(['A']));
  undo();
  const back = {
    cmd: 'drawTool.addSet',
    tool: 'wheel',
    configuration: deleted,
    insertAt: 1,
    activateIfPristine: true,
  };
  expect(sent.at(-1)).toEqual({ ...back, activate: true });
  const { drawTools } = wheelWith(['A']);
  const wheel = { ...drawTools.wheel, lastResult: { label: 'Sing', at: 1 } };
  changeRoom({ drawTools: { ...drawTools, wheel } });
  undo();
  expect(sent.at(-1)).toEqual({ ...back, activate: false });

  sent.length = 0;
  useConsole.setState({ room: 'r2' });
  undo();
  expect([sent, toastTexts().at(-1)]).toEqual([[], texts.failed]);
});

test('after a deletion the next picker goes on managing, once and for ten seconds', async () => {
  const dialogAfter = async (ms: number) => {
    playRoom(wheelWith(['A', 'B']));
    const first = shownPicker();
    await first.open('manage');
    await first.deleteSet(1);
    vi.advanceTimersByTime(ms);
    // The new one is made before the old one goes.
    const next = createSetPicker('wheel');
    first.hide();
    next.show();
    return [next.store.getState().dialog, createSetPicker('wheel').store.getState().dialog];
  };
  expect(await dialogAfter(9000)).toEqual(['manage', null]);
  expect(await dialogAfter(11_000)).toEqual([null, null]);
});

test('what a tool would lose', () => {
  const poll = (fields: PollState) => pollHasNothingToLose(fields);
  expect([poll({}), pollHasNothingToLose(null)]).toEqual([true, true]);
  expect([poll({ status: 'closed' }), poll({ winnerId: 'a' })]).toEqual([false, false]);
  expect(poll({ options: [{ id: 'a', label: '', votes: 1 }] })).toBe(false);
  const spinEndsAt = Date.now() - 1000;
  expect(drawToolHasNothingToLose({ lastResult: null, spinEndsAt })).toBe(true);
  expect(drawToolHasNothingToLose({ lastResult: null, spinEndsAt: spinEndsAt + 60_000 })).toBe(false);
});

test.each([
  [undefined, texts.failed],
  ['internal error', texts.failed],
  ['poll_running', texts.failedPrefix + texts.pollRunningSave],
  ['draw_tool_spinning', texts.failedPrefix + texts.lockedDraw],
])('a save that failed with %s', (error, text) => {
  expect(describeSaveFailure(error)).toBe(text);
});

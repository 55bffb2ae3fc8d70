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
import { copySet, deleteSet, newSet, renameSet, saveAgain, switchSet } from './setActions';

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

/** The rooms of these tests show no change. */
const ended = async <Result>(action: Promise<Result>) => {
  await vi.advanceTimersByTimeAsync(CHANGE_BEHIND_MS);
  return action;
};

test('a set without a name goes by its position, and the name of a copy keeps its emojis whole', () => {
  expect(configurationDisplayName(' ', 0)).toBe(texts.defaultName);
  expect(configurationDisplayName(undefined, 2)).toBe(`${texts.unnamedName} 3`);
  expect(copyNameOf('x'.repeat(18))).toBe(`${'x'.repeat(18)} ${texts.copySuffix[0]}`);
  expect(copyNameOf(`${'x'.repeat(19)}🎡`)).toBe('x'.repeat(19));
});

test('making, copying and renaming a set', async () => {
  const sent = playRoom({ ...wheelWith(['', 'Party'], 1), poll: { savedSets: [{ name: 'Quiz' }] } });
  const name = 'Show';
  const add = { cmd: 'drawTool.addSet', tool: 'wheel', name };
  const actions = [
    [newSet('wheel', name, null), { ...add, blank: true }],
    [newSet('wheel', name, 'lucky_wheel'), { ...add, preset: 'lucky_wheel' }],
    [copySet('wheel', name), { ...add, copyFrom: 1 }],
    [renameSet('wheel', name), { ...add, cmd: 'drawTool.renameSet', index: 1 }],
    [newSet('poll', name, null), { cmd: 'poll.addSet', name }],
    [copySet('poll', name), { cmd: 'poll.addSet', name, copyFrom: 0 }],
  ] as const;
  for (const [action] of actions) expect(await ended(action)).toBeUndefined();
  expect(sent).toEqual(actions.map(([, command]) => command));
});

test('no set is made before the one in use is saved; what failed keeps that in use, and is sent again up to a refusal', async () => {
  const sent = playRoom(wheelWith(['', 'Party']), ({ cmd }) =>
    cmd === 'drawTool.setTitle' ? { error: 'ack_timeout' } : {},
  );
  const { room, wsUrl, state } = useConsole.getState();
  const scope = activeConfigurationScope(room, wsUrl, 'wheel', state);
  let fail = () => {};
  const ack = new Promise<CmdAck>((answer) => {
    fail = () => answer({ id: '', ok: false, error: 'connection_changed' });
  });
  for (const cmd of ['drawTool.setSectors', 'drawTool.setTitle', 'drawTool.setDiceCount']) {
    trackConfigurationWrite(scope, { cmd, tool: 'wheel' }, ack);
  }
  const problem = texts.failedPrefix + texts.noAck;

  const copying = copySet('wheel', 'Copy');
  await vi.advanceTimersByTimeAsync(1000);
  expect(sent).toEqual([]);
  fail();
  expect([await copying, await switchSet('wheel', 1), sent]).toEqual([problem, problem, []]);

  expect(await saveAgain('wheel')).toBe(problem);
  expect(sent.map(({ cmd }) => cmd)).toEqual(['drawTool.setSectors', 'drawTool.setTitle']);
});

test('an answer that got lost holds up no action for longer than five seconds', async () => {
  const sent = playRoom(wheelWith(['', 'Party']));
  const { room, wsUrl, state } = useConsole.getState();
  const scope = activeConfigurationScope(room, wsUrl, 'wheel', state);
  trackConfigurationWrite(scope, { cmd: 'drawTool.setTitle', tool: 'wheel' }, new Promise(() => {}));
  void renameSet('wheel', 'Show');
  await vi.advanceTimersByTimeAsync(4900);
  expect(sent).toEqual([]);
  await vi.advanceTimersByTimeAsync(100);
  expect(sent).toHaveLength(1);
});

test('no set is deleted when the sets have changed meanwhile', async () => {
  const sent = playRoom(wheelWith(['', 'Party', 'Quiz']));
  const deleting = deleteSet('wheel', 2);
  changeRoom(wheelWith(['', 'Quiz']));
  expect([await deleting, sent]).toEqual([texts.failed, []]);
});

test('a deleted set can be brought back, and takes over again only where nothing is lost', async () => {
  const sent = playRoom(wheelWith(['A', 'B', 'C'], 2));
  const deleted = useConsole.getState().state.drawTools?.wheel.savedSets[2];
  await ended(deleteSet('wheel', 2));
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

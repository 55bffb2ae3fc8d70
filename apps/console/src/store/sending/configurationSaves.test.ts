import { type CmdAck, type CommandPayload, emptyRoomState, type RoomState } from '@kelvo/protocol';
import { beforeEach, expect, test, vi } from 'vitest';
import {
  activeConfigurationScope,
  configurationSaveEpoch,
  configurationSaveState,
  configurationScope,
  reconcileConfigurationSaves,
  resetConfigurationSaves,
  settleConfigurationWrites,
  subscribeConfigurationSaves,
  trackConfigurationWrite,
} from './configurationSaves';
import { savedSetTool } from './toolSets';

beforeEach(resetConfigurationSaves);

const scope = configurationScope('r', 'ws', 'poll', 0, 1);

/** Tracks a command and gives the function that answers it. */
function write(payload: CommandPayload, inScope = scope) {
  let resolve: (ack: CmdAck) => void = () => {};
  const promise = new Promise<CmdAck>((done) => {
    resolve = done;
  });
  trackConfigurationWrite(inScope, payload, promise);
  return async (error?: string) => {
    resolve({ id: 'c', ok: error === undefined, ...(error && { error }) });
    await promise;
    await Promise.resolve();
  };
}

test.each<[CommandPayload, string | undefined]>([
  [{ cmd: 'poll.configure', question: 'q' }, 'poll'],
  [{ cmd: 'widget.setStyle', widget: 'poll' }, 'poll'],
  [{ cmd: 'widget.setStyle', widget: 'pk' }, undefined],
  [{ cmd: 'text.set', key: 'poll.header' }, 'poll'],
  [{ cmd: 'text.set', key: 'warmup.title' }, undefined],
  [{ cmd: 'text.reset', group: 'omikuji' }, 'omikuji'],
  [{ cmd: 'block.setVisible', key: 'warmup.gift' }, undefined],
  [{ cmd: 'drawTool.setTitle', tool: 'dice' }, 'dice'],
  [{ cmd: 'drawTool.setDiceCount' }, 'dice'],
  [{ cmd: 'drawTool.loadPreset', tool: 'wheel' }, 'wheel'],
  [{ cmd: 'drawTool.spin', tool: 'wheel' }, undefined],
])('%o changes the set of %s', (payload, tool) => expect(savedSetTool(payload)).toBe(tool));

test('the latest write of a part decides about it, in whatever order the acks arrive', async () => {
  const first = write({ cmd: 'text.set', key: 'poll.header', value: 'a' });
  const second = write({ cmd: 'text.set', key: 'poll.header', value: 'b' });
  expect(configurationSaveState(scope).pending).toBe(2);
  await second();
  await first('late failure');
  expect(configurationSaveState(scope)).toEqual({ pending: 0, failed: [] });
});

test("the poll's fields fail and recover one by one", async () => {
  await write({ cmd: 'poll.configure', question: 'q', options: [] })('poll_running');
  await write({ cmd: 'widget.setStyle', widget: 'poll' })();
  const question = { cmd: 'poll.configure', question: 'q' };
  const options = { cmd: 'poll.configure', options: [] };
  expect(configurationSaveState(scope)).toEqual({
    pending: 0,
    failed: [question, options],
    error: 'poll_running',
  });
  await write(question)();
  expect(configurationSaveState(scope)).toEqual({ pending: 0, failed: [options], error: 'poll_running' });
  expect(await settleConfigurationWrites(scope)).toBe(false);
  await write(options)();
  expect(await settleConfigurationWrites(scope)).toBe(true);
});

test('settling waits for writes that begin meanwhile', async () => {
  const first = write({ cmd: 'text.set', key: 'poll.header' });
  const settled = vi.fn();
  void settleConfigurationWrites(scope).then(settled);
  const second = write({ cmd: 'widget.setStyle', widget: 'poll' });
  await first();
  await new Promise((resolve) => setTimeout(resolve));
  expect(settled).not.toHaveBeenCalled();
  await second();
  await vi.waitFor(() => expect(settled).toHaveBeenCalledWith(true));
});

test('a change of its sets drops what was tracked for a tool, in this room only', async () => {
  const before: RoomState = emptyRoomState('r');
  const { drawTools } = emptyRoomState('r');
  const after = {
    ...before,
    drawTools: { ...drawTools, wheel: { ...drawTools.wheel, savedSets: [{} as never] } },
  };
  const scopes = [
    activeConfigurationScope('r', 'ws', 'wheel', before),
    activeConfigurationScope('r', 'ws', 'dice', before),
    activeConfigurationScope('r2', 'ws', 'wheel', before),
  ];
  for (const each of scopes) await write({ cmd: 'drawTool.setTitle' }, each)('refused');
  const listener = vi.fn();
  const unsubscribe = subscribeConfigurationSaves(listener);
  const epoch = configurationSaveEpoch();

  reconcileConfigurationSaves('r', 'ws', before, before);
  expect(configurationSaveEpoch()).toBe(epoch);
  reconcileConfigurationSaves('r', 'ws', before, after);
  unsubscribe();

  expect(scopes.map((each) => configurationSaveState(each).failed.length)).toEqual([0, 1, 1]);
  expect(configurationSaveEpoch()).toBe(epoch + 1);
  expect(listener).toHaveBeenCalledTimes(1);
});

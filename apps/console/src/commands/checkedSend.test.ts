import { type CmdAck, emptyRoomState } from '@kelvo/protocol';
import { afterEach, expect, test, vi } from 'vitest';
import { STR } from '../locales';
import { useConsole } from '../store/console';
import { changeRoom, playRoom, toastTexts } from '../testing/playedRoom';
import { describeAckError } from './ackErrors';
import { sendCmdChecked, sendCmdsChecked } from './checkedSend';
import { configurationStrings, pkScoreCorrectionCopy } from './texts';

afterEach(() => vi.useRealTimers());

const { feedback, poll, update } = STR;

test('all commands go out at once, and one notice tells how they went', async () => {
  vi.useFakeTimers();
  const answers = [{}, { error: 'poll_running' }, { error: 'poll_sets_full' }];
  const sent = playRoom({}, ({ index }) => answers[Number(index)]!);
  const commands = answers.map((_, index) => ({ cmd: 'poll.switchSet', index }) as const);

  const sending = sendCmdsChecked(commands, { okMessage: 'Done' });
  expect(sent).toEqual(commands);
  expect(await sending).toBe(false);
  expect(toastTexts()).toEqual([poll.setRunningHint]);
  vi.advanceTimersByTime(4999);
  expect(toastTexts()).toHaveLength(1);
  vi.advanceTimersByTime(1);
  expect(toastTexts()).toEqual([]);

  expect(await sendCmdsChecked([], { okMessage: 'Done' })).toBe(true);
  expect(toastTexts()).toEqual([]);
  playRoom();
  expect(await sendCmdChecked(commands[0]!, { okMessage: 'Done' })).toBe(true);
  expect(toastTexts()).toEqual(['Done']);
});

test.each([
  ['the round is over by then', 'ended', 0, 'pk_not_running', []],
  ['the room tells a moment later that the round is over', 'ended', 600, 'pk_not_running', []],
  ['the round is over, and there is more to say', 'ended', 0, 'poll_running', [poll.setRunningHint]],
  ['the round goes on', 'running', 0, 'pk_not_running', ['pk_not_running']],
] as const)('a press is refused: %s', async (_, phase, behindMs, error, told) => {
  vi.useFakeTimers();
  const { pk } = emptyRoomState('r1');
  playRoom({ pk: { ...pk, phase: 'running' } }, () => {
    setTimeout(() => changeRoom({ pk: { ...pk, phase } }), behindMs);
    return { error };
  });
  expect(await sendCmdChecked({ cmd: 'pk.end' })).toBe(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual(told);
});

test('who makes a wall longer just as its round begins is told that this failed', async () => {
  vi.useFakeTimers();
  playRoom({ grid: { phase: 'idle' } }, () => {
    changeRoom({ grid: { phase: 'running' } });
    return { error: 'grid_running' };
  });
  expect(await sendCmdChecked({ cmd: 'grid.configure', durationMs: 5000 })).toBe(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual(['grid_running']);
});

test('who removes what somebody else has just removed has lost nothing', async () => {
  vi.useFakeTimers();
  playRoom({ hostLibrary: { entries: [{ id: 'h1', handle: 'ann' }], candidates: [] } }, () => {
    changeRoom({ hostLibrary: { entries: [], candidates: [] } });
    return { error: 'host_not_found' };
  });
  expect(await sendCmdChecked({ cmd: 'hostLibrary.remove', id: 'h1' })).toBe(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual([]);
});

test.each([
  ['the line stands still', 'open', 'ack_timeout', [describeAckError('ack_timeout')]],
  ['there is no line', 'reconnecting', 'not_connected', [configurationStrings().disconnected]],
  ['the room is about to take it', 'open', 'not_connected', []],
] as const)(
  'what is said of a setting that waits, because %s, goes with its answer',
  async (_, status, error, told) => {
    let end: (ack: CmdAck) => void = () => {};
    const later = new Promise<CmdAck>((answer) => {
      end = answer;
    });
    playRoom({}, () => ({ error, later }) as Partial<CmdAck>);
    useConsole.setState({ status });
    expect(await sendCmdChecked({ cmd: 'sound.set', volume: 1 })).toBe(true);
    expect(toastTexts()).toEqual(told);
    end({ id: 'c', ok: true });
    await vi.waitFor(() => expect(toastTexts()).toEqual([]));
  },
);

test('a console that is too old is told so once', async () => {
  playRoom({}, () => ({ error: 'refused', code: 'client_update_required' }));
  await sendCmdChecked({ cmd: 'pk.end' });
  await sendCmdChecked({ cmd: 'pk.end' });
  expect(toastTexts()).toEqual([update.serverRequiredNotice]);
});

test.each([
  ['poll_running', 'pk_score_correction_stale', pkScoreCorrectionCopy().expired],
  ['poll_running', 'some_new_code', poll.setRunningHint],
  ['ack_timeout', undefined, feedback.cmdUncertain],
  ['sandbox_not_open', undefined, feedback.actionFailed],
  [undefined, undefined, feedback.actionFailed],
  ['', '', feedback.actionFailed],
  ['unknown cmd: pk.fly', undefined, 'unknown cmd: pk.fly'],
  ['constructor', 'constructor', 'constructor'],
])('error %o with code %o reads well', (error, code, text) => {
  expect(describeAckError(error, code)).toBe(text);
});

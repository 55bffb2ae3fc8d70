import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { playRoom, toastTexts } from '../../testing/playedRoom';
import { answerPkHotkey } from './startup';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ['refuses', { error: 'pk_settling_switch_locked' }],
  ['does not answer', { error: 'ack_timeout' }],
])('a hotkey says so when the room server %s', async (_, answer) => {
  playRoom({ activeGame: 'pk_duel_3' }, () => answer);
  answerPkHotkey('pk.pause');
  await vi.advanceTimersByTimeAsync(10);
  expect(toastTexts()).toHaveLength(1);
});

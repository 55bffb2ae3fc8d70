import { expect, test, vi } from 'vitest';
import { nativeCollectorMaker } from './nativeCollectorMaker';

test('every failure is told to the page, but the same kind only once a minute to the support log', async () => {
  vi.useFakeTimers();
  const [emit, log] = [vi.fn(), vi.fn()];
  const collector = nativeCollectorMaker(true)(emit, log);
  const failToCollect = () =>
    collector.start({
      version: 1,
      kind: 'collector.assignment',
      epoch: 1,
      lease: 'a'.repeat(32),
      uniqueId: 'ann',
      roomId: '7',
      expiresAt: Date.now() + 1000,
      phase: 'collect',
      enterFrame: '',
      heartbeatFrame: '',
    });
  await failToCollect();
  vi.advanceTimersByTime(59_999);
  await failToCollect();
  expect(emit).toHaveBeenCalledTimes(2);
  expect(log.mock.calls).toEqual([['collector failure stage=socket reason=socket_failed']]);
  vi.advanceTimersByTime(1);
  await failToCollect();
  expect(log).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

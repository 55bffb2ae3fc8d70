/*
 * Follows a server's update notice from the hello to the banner, the update button through its
 * phases, and failed updates from the host to the room server. The forwarder runs against a fake
 * host that holds a queue of problems and one listener. Commands leave only while a sender is set,
 * so the order of setting the sender, reporting and flushing matters in those tests.
 */
import { expect, test, vi } from 'vitest';
import type { UpdateProblem } from '../../../common/records';
import {
  clientUpdateBannerKind,
  createUpdateProblemForwarder,
  readClientUpdate,
  startConsoleUpdate,
} from './clientUpdate';

// A notice needs a record with a known level. A version that is not a string is left out without
// costing the notice: the number 3 vanishes, '2.0.0' stays.
test.each([
  [{}, null],
  [{ clientUpdate: 'required' }, null],
  [{ clientUpdate: { level: 'optional' } }, null],
  [
    { clientUpdate: { level: 'required', minimumVersion: '2.0.0', recommendedVersion: 3 } },
    { level: 'required', minimumVersion: '2.0.0' },
  ],
])('the notice in the hello %j', (hello, notice) => {
  expect(readClientUpdate(hello)).toEqual(notice);
});

test('a recommendation waits until the show is over, a requirement does not', () => {
  const free = { source: 'disconnected', dismissed: false, updaterBannerVisible: false } as const;
  const contexts = [
    free,
    { ...free, source: 'connected' },
    { ...free, dismissed: true },
    { ...free, updaterBannerVisible: true },
  ] as const;
  const kinds = (level: 'required' | 'recommended') =>
    contexts.map((context) => clientUpdateBannerKind({ level }, context));
  // Each context after the first changes one condition, and one is enough to hold a recommendation
  // back.
  expect(kinds('recommended')).toEqual(['recommended', null, null, null]);
  expect(kinds('required')).toEqual(Array(4).fill('required'));
  expect(clientUpdateBannerKind(null, free)).toBeNull();
});

// The offered version counts only in phase `idle`: 1.1.0 is above the running 1.0.0, while an
// equal version or none leaves nothing to start.
test.each([
  ['downloaded', null, 'started', ['install']],
  ['available', null, 'started', ['download', 'openDialog']],
  ['error', null, 'started', ['download', 'openDialog']],
  ['downloading', null, 'started', ['openDialog']],
  ['idle', '1.1.0', 'started', ['openDialog']],
  ['idle', '1.0.0', 'unavailable', []],
  ['idle', null, 'unavailable', []],
] as const)(
  'the update button in phase %s with version %s on offer',
  async (phase, offered, result, done) => {
    const calls: string[] = [];
    const actions = {
      install: () => calls.push('install'),
      download: () => calls.push('download'),
      openDialog: () => calls.push('openDialog'),
      check: async () => offered,
    };
    expect(await startConsoleUpdate({ phase }, actions, '1.0.0')).toBe(result);
    // The order counts: a download is started before the dialog opens, and an install opens no
    // dialog.
    expect(calls).toEqual(done);
  },
);

const problem: UpdateProblem = { stage: 'download', message: 'disk full', pending: null, latest: '1.4.0' };

function forwarder() {
  const host = { queue: [problem], report: () => {} };
  // `splice(0)` empties the queue as it hands it over, so no problem can be taken twice.
  const takeProblems = vi.fn(async () => host.queue.splice(0));
  const onProblem = (listener: () => void) => {
    host.report = listener;
    return () => {};
  };
  return { host, takeProblems, ...createUpdateProblemForwarder({ takeProblems, onProblem }) };
}

test('problems go out when the connection opens and whenever the host reports one, each once', async () => {
  const { host, takeProblems, setUpdateProblemSender, flushUpdateProblems } = forwarder();
  const sent = vi.fn();
  // Even without a sender this subscribes to the host, so the report below does arrive but must
  // leave the queue alone.
  setUpdateProblemSender(null);
  host.report();
  expect(takeProblems).not.toHaveBeenCalled();

  setUpdateProblemSender(sent);
  // This report comes while the flush begun by the line above still runs. Both share it with the
  // awaited call, hence a single `takeProblems`.
  host.report();
  await flushUpdateProblems();
  expect(takeProblems).toHaveBeenCalledTimes(1);
  host.queue.push({ ...problem, pending: '1.3.0' });
  host.report();
  await flushUpdateProblems();
  // `pending` is null in the first problem, so its command has no such key.
  const command = { cmd: 'console.updateProblem', stage: 'download', message: 'disk full', latest: '1.4.0' };
  expect(sent.mock.calls).toEqual([[command], [{ ...command, pending: '1.3.0' }]]);
});

test('nothing is sent on a connection that closed while the host answered', async () => {
  const { setUpdateProblemSender, flushUpdateProblems } = forwarder();
  const sent = vi.fn();
  setUpdateProblemSender(sent);
  const flushed = flushUpdateProblems();
  // The host has been asked but has not answered yet. The sender is looked up again for each
  // problem, so none goes out.
  setUpdateProblemSender(null);
  await flushed;
  expect(sent).not.toHaveBeenCalled();
});

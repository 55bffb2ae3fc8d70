import { expect, test } from 'vitest';
import { UpdateSnapshotTracker } from './updateSnapshotTracker';

/** Each step in turn, with the phase, version and percent after it. */
function play(steps: [(tracker: UpdateSnapshotTracker) => unknown, string][]) {
  const tracker = new UpdateSnapshotTracker();
  const seen = steps.map(([step]) => {
    step(tracker);
    const { phase = 'none', version = '-', percent = '-' } = tracker.getState()?.snapshot ?? {};
    return `${phase} ${version} ${percent}`;
  });
  expect(seen).toEqual(steps.map(([, state]) => state));
  return tracker;
}

test('the phases of an update', () => {
  play([
    [(t) => t.record('progress', 30), 'none - -'],
    [(t) => t.startDownload(), 'none - -'],
    [(t) => t.record('available', '2'), 'available 2 0'],
    [(t) => t.record('progress', 30), 'available 2 0'],
    [(t) => t.failDownload('network'), 'available 2 0'],
    [(t) => t.startDownload(), 'downloading 2 0'],
    [(t) => t.record('progress', 130), 'downloading 2 100'],
    [(t) => t.record('progress', Number.NaN), 'downloading 2 0'],
    [(t) => t.record('available', '3'), 'downloading 2 0'],
    [(t) => t.record('error', 'other'), 'downloading 2 0'],
    [(t) => t.failDownload('network'), 'error 2 0'],
    [(t) => t.record('progress', 40), 'error 2 0'],
    [(t) => t.startDownload(), 'downloading 3 0'],
    [(t) => t.record('downloaded', undefined), 'downloaded 3 100'],
    [(t) => t.record('progress', 40), 'downloaded 3 100'],
    [(t) => t.record('available', '3'), 'downloaded 3 100'],
    [(t) => t.record('available', '4'), 'available 4 0'],
  ]);
});

test('notes and the requirement stay with their version', () => {
  const tracker = play([
    [(t) => t.record('available', '2', 'notes of 2', true), 'available 2 0'],
    [(t) => t.record('available', '2', undefined, true), 'available 2 0'],
    [(t) => t.startDownload(), 'downloading 2 0'],
    [(t) => t.record('available', '3', 'notes of 3', false), 'downloading 2 0'],
    [(t) => t.record('downloaded', '2'), 'downloaded 2 100'],
  ]);
  expect(tracker.getState()).toMatchObject({
    type: 'downloaded',
    required: true,
    snapshot: { notes: 'notes of 2', required: true, revision: 5 },
  });
});

test('every publication is a state of its own with a higher revision', () => {
  const tracker = new UpdateSnapshotTracker();
  const events = [
    tracker.record('available', '2'),
    tracker.record('error', 'other'),
    tracker.startDownload('2.1', 'notes', true),
    tracker.failDownload('network'),
    tracker.record('available', '2'),
  ];
  expect(events.map(({ snapshot }) => [snapshot?.revision, snapshot?.phase, snapshot?.errorKind])).toEqual([
    [1, 'available', 'other'],
    [2, 'available', 'other'],
    [3, 'downloading', 'other'],
    [4, 'error', 'network'],
    [5, 'available', 'other'],
  ]);
});

/*
 * Tests the benchmark, the frame statistics, the verdict and the automatic check. Animation frames
 * are replaced by a single slot that the tests play by hand with made-up times, so six seconds of
 * drawing pass at once and the sample counts are exact. A run has to have asked for its first
 * frame before it is played.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useConsole } from '../../store/console';
import type { FrameSummary, HwCheckResult } from '../../store/machine/localRecords';
import { changeRoom, playRoom, toastTexts } from '../../testing/playedRoom';
import { runFrameBenchmark } from './benchmark';
import { autoCheckOnce } from './check';
import { percentile, summarizeFrames } from './frames';
import { decideHwLevel, emptyHardwareInfo, machineKey, shouldAutoCheck } from './verdict';

let frame: FrameRequestCallback | undefined;
beforeEach(() => {
  // Holds one callback at a time, which is enough because the benchmark asks for its next frame
  // only from within the last.
  vi.stubGlobal('requestAnimationFrame', (next: FrameRequestCallback) => {
    frame = next;
    return 1;
  });
  vi.stubGlobal('cancelAnimationFrame', () => {
    frame = undefined;
  });
});
afterEach(() => localStorage.clear());

/** Draws frames until nobody asks for another one. */
function play(intervalMs: number) {
  // The slot is emptied before the draw, since the draw may fill it again; if it does not, the
  // loop ends.
  for (let now = 1000; frame; now += intervalMs) {
    const draw = frame;
    frame = undefined;
    draw(now);
  }
}

const load = () => document.querySelectorAll('.kelvo-hw-node').length;

test('a run measures after the warm-up, and takes its load away', async () => {
  const run = runFrameBenchmark();
  expect(load()).toBe(24);
  // The first frame comes at 1000, the warm-up ends at 1800 and the last frame is at 7000: 5200 ms
  // in steps of 20 make 260 samples.
  play(20);
  const { frames } = await run;
  expect(frames).toMatchObject({ sampleCount: 260, durationMs: 5200, p50Ms: 20, estimatedFps: 50 });
  expect([load(), document.getElementById('kelvo-hwcheck-benchmark-style')]).toEqual([0, null]);
});

test('a window that was hidden for a moment tells nothing, nor does a run that was ended or too short', async () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(false);
  const seen = runFrameBenchmark();
  // Hidden only for the one event and visible again before the first frame: the run has to
  // remember it.
  hidden.mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  hidden.mockReturnValue(false);
  play(20);
  expect((await seen).abortReason).toBe('backgrounded');

  const abort = new AbortController();
  const ended = runFrameBenchmark({ signal: abort.signal });
  abort.abort();
  expect([(await ended).abortReason, load()]).toEqual(['cancelled', 0]);

  const short = runFrameBenchmark();
  // Measuring starts at 900 ms and ends at 6000, which leaves 17 gaps, below the minimum of 20.
  play(300);
  expect((await short).abortReason).toBe('insufficient_samples');
});

test('percentiles go by the nearest rank; a frame of a thirtieth of a second is not long yet', () => {
  // The values run from 20 down to 1, so the percentiles are right only if they are sorted first.
  // For 95 the rank is 19; for 0 it is raised from 0 to 1.
  const times = Array.from({ length: 20 }, (_, index) => 20 - index);
  expect([0, 50, 95, 100].map((p) => percentile(times, p))).toEqual([1, 10, 19, 20]);
  expect(() => percentile([], 50)).toThrow('需要至少一個樣本');
  expect(() => percentile(times, 101)).toThrow('收到 101');
  // Nineteen values, one short of a summary.
  expect(summarizeFrames(times.slice(1), 1)).toBeNull();
  // Nineteen frames lie exactly on the limit and only the one of 34 ms is over it: 1 of 20 is
  // 0.05.
  const long = summarizeFrames([...Array(19).fill(1000 / 30), 34], 1);
  expect(long).toMatchObject({ longFrameRatio: 0.05, worstMs: 34 });
});

const frames = (p50Ms: number, p95Ms: number, longFrameRatio = 0) =>
  ({ p50Ms, p95Ms, longFrameRatio }) as FrameSummary;
const strong = { ...emptyHardwareInfo(), gpuAccelerated: true, cpuCount: 4, totalMemBytes: 8 * 1024 ** 3 };

// The limits themselves still belong to the better level. Each reason then costs one level, so two
// take a smooth computer to strained, while unknown stays unknown but keeps its reasons.
test.each([
  [frames(20, 34, 0.1), strong, 'smooth', []],
  [frames(20, 34, 0.11), strong, 'lean', []],
  [frames(34, 60), emptyHardwareInfo(), 'lean', []],
  [frames(34, 60.5), strong, 'strained', []],
  [frames(16, 17), { ...strong, cpuCount: 3 }, 'lean', ['few_cores']],
  [
    frames(16, 17),
    { ...strong, gpuAccelerated: false, totalMemBytes: 1 },
    'strained',
    ['no_gpu_accel', 'low_memory'],
  ],
  [null, { ...strong, cpuCount: 2 }, 'unknown', ['few_cores']],
] as const)('%j on %j is %s', (summary, hardware, level, demotions) => {
  expect(decideHwLevel(summary, hardware)).toMatchObject({ level, demotions });
});

test('a computer is checked by itself once, and not while it is live', async () => {
  const here = machineKey({ ...strong, cpuModel: 'M1' });
  const stored = { machineKey: here } as HwCheckResult;
  const unknown = machineKey(emptyHardwareInfo());
  // With a stored result, a computer of which nothing is known is not checked again, but one whose
  // key differs is: here the processor model is missing.
  expect([
    shouldAutoCheck(null, unknown),
    shouldAutoCheck(stored, unknown),
    shouldAutoCheck(stored, here),
    shouldAutoCheck(stored, machineKey(strong)),
  ]).toEqual([true, false, false, true]);

  playRoom();
  const { connection } = useConsole.getState().state;
  changeRoom({ connection: { ...connection, source: 'connected' } });
  const { signal } = new AbortController();
  // Resolves without a frame being played, because a live connection stops it before the notice
  // and the run.
  await autoCheckOnce(signal);
  expect(toastTexts()).toEqual([]);

  changeRoom({ connection });
  const check = autoCheckOnce(signal);
  // The notice appears just before the run asks for its first frame. Played any earlier, the slot
  // would be empty and the check would never end.
  await vi.waitFor(() => expect(toastTexts()).toHaveLength(1));
  play(16);
  await check;
  expect(useConsole.getState().hwCheck).toMatchObject({ level: 'smooth', machineKey: unknown });
  expect(toastTexts()).toEqual([]);
});

/*
 * Loads the window with animations and times the gaps between its animation frames. A run goes
 * from the first frame through a warm-up to the measured part, each frame asking for the next, and
 * the gaps are summarized at the end. Each way out of a started run passes through one function
 * that undoes what the run set up. Runs that cannot be judged resolve with a reason in place of
 * frames.
 */
import type { FrameSummary } from '../../store/machine/localRecords';
import { summarizeFrames } from './frames';
import { mountLoad } from './load';

/** Counted from the first frame, and with the warm-up. */
export const BENCHMARK_DURATION_MS = 6000;
const BENCHMARK_WARMUP_MS = 800;

export type BenchmarkOutcome =
  | { frames: FrameSummary; abortReason: null }
  | { frames: null; abortReason: 'unsupported' | 'cancelled' | 'backgrounded' | 'insufficient_samples' };

interface BenchmarkOptions {
  durationMs?: number;
  warmupMs?: number;
  signal?: AbortSignal | undefined;
}

/** Measures how steadily the window draws its frames under load. Never fails. */
export function runFrameBenchmark(options: BenchmarkOptions = {}): Promise<BenchmarkOutcome> {
  const { durationMs = BENCHMARK_DURATION_MS, warmupMs = BENCHMARK_WARMUP_MS, signal } = options;
  if (typeof document === 'undefined' || typeof requestAnimationFrame !== 'function') {
    return Promise.resolve(without('unsupported'));
  }
  // A signal that is already aborted fires no more abort events, so the listener below would miss
  // it.
  if (signal?.aborted) return Promise.resolve(without('cancelled'));

  return new Promise((resolve) => {
    const removeLoad = mountLoad();
    const intervals: number[] = [];
    // A window that is hidden from the start may send no event, so its present state counts as
    // well.
    let wasHidden = document.hidden;
    let startedAt = 0;
    let lastAt = 0;
    let measuringSince: number | undefined;
    let request = requestAnimationFrame(takeFirstFrame);
    document.addEventListener('visibilitychange', noteHidden);
    signal?.addEventListener('abort', cancel);

    function noteHidden() {
      wasHidden ||= document.hidden;
    }

    function takeFirstFrame(now: number) {
      startedAt = now;
      lastAt = now;
      request = requestAnimationFrame(takeFrame);
    }

    function takeFrame(now: number) {
      const elapsed = now - startedAt;
      // The frame that ends the warm-up only sets the start; the first gap is taken at the next
      // one. With a frame each 20 ms, measuring begins at 800 and ends at 6000, which gives 260
      // gaps.
      if (measuringSince !== undefined) intervals.push(now - lastAt);
      else if (elapsed >= warmupMs) measuringSince = now;
      lastAt = now;
      if (elapsed < durationMs) request = requestAnimationFrame(takeFrame);
      else finish(wasHidden ? without('backgrounded') : summary());
    }

    function cancel() {
      finish(without('cancelled'));
    }

    function summary(): BenchmarkOutcome {
      const frames = summarizeFrames(intervals, lastAt - (measuringSince ?? lastAt));
      return frames ? { frames, abortReason: null } : without('insufficient_samples');
    }

    // Cancelling the pending frame matters when the signal ends the run midway: otherwise the
    // frames would go on without the load.
    function finish(outcome: BenchmarkOutcome) {
      cancelAnimationFrame(request);
      document.removeEventListener('visibilitychange', noteHidden);
      signal?.removeEventListener('abort', cancel);
      removeLoad();
      resolve(outcome);
    }
  });
}

function without(abortReason: NonNullable<BenchmarkOutcome['abortReason']>): BenchmarkOutcome {
  return { frames: null, abortReason };
}

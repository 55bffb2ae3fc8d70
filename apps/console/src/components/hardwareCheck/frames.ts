import type { FrameSummary } from '../../store/machine/localRecords';

const MIN_SAMPLES = 20;
/** A frame that takes longer than this is seen as a stutter. */
const LONG_FRAME_MS = 1000 / 30;

/** By the nearest rank. */
export function percentile(values: readonly number[], p: number): number {
  if (values.length === 0) throw new Error('percentile() 需要至少一個樣本');
  if (!(p >= 0 && p <= 100)) throw new Error(`percentile() 的 p 要在 0–100,收到 ${p}`);
  const sorted = values.toSorted((a, b) => a - b);
  const rank = Math.ceil((p / 100) * sorted.length);
  return sorted[Math.max(0, rank - 1)] ?? Number.NaN;
}

/** Nothing when there were too few frames to tell. */
export function summarizeFrames(frameTimesMs: readonly number[], durationMs: number): FrameSummary | null {
  const sampleCount = frameTimesMs.length;
  if (sampleCount < MIN_SAMPLES) return null;
  const p50Ms = percentile(frameTimesMs, 50);
  return {
    sampleCount,
    durationMs,
    p50Ms,
    p95Ms: percentile(frameTimesMs, 95),
    worstMs: Math.max(...frameTimesMs),
    longFrameRatio: frameTimesMs.filter((time) => time > LONG_FRAME_MS).length / sampleCount,
    estimatedFps: p50Ms > 0 ? Math.round(1000 / p50Ms) : 0,
  };
}

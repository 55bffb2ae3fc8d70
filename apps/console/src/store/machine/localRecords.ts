import { isFiniteNumber, isRecord, WARMUP_TRACKS, type WarmupTrack } from '@kelvo/protocol';
import type { HardwareInfo } from '../../../common/records';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { storedRecord } from '../../services/storedRecord';

/** Small records that stay on this machine. A missing or damaged one counts as none. */

// ---------------------------------------------------------------- hardware check

/** From best to worst; "unknown" when there is no verdict. */
export const HW_CHECK_LEVELS = ['smooth', 'lean', 'strained', 'unknown'] as const;
export type HwCheckLevel = (typeof HW_CHECK_LEVELS)[number];

export const HW_DEMOTIONS = ['no_gpu_accel', 'few_cores', 'low_memory'] as const;
export type HwDemotion = (typeof HW_DEMOTIONS)[number];

/** How steadily the window drew its frames. Times are milliseconds. */
export interface FrameSummary {
  sampleCount: number;
  durationMs: number;
  p50Ms: number;
  p95Ms: number;
  worstMs: number;
  /** From 0 to 1. */
  longFrameRatio: number;
  estimatedFps: number;
}

export interface HwCheckResult {
  level: HwCheckLevel;
  /** The verdict of the frames alone. */
  frameLevel: HwCheckLevel;
  demotions: HwDemotion[];
  frames: FrameSummary | null;
  /** All null outside the desktop application. */
  hardware: { [Fact in keyof HardwareInfo]: HardwareInfo[Fact] | null };
  load: 'synthetic';
  checkedAt: number;
  /** Tells whether the result was measured on this machine. */
  machineKey: string;
}

const hwCheckRecord = (storage: PageStorage | undefined) => storedRecord('kelvo.hwCheck', storage);

export function loadHwCheck(storage = pageStorage()): HwCheckResult | null {
  const stored = hwCheckRecord(storage).read();
  const isResult =
    isRecord(stored) &&
    typeof stored.level === 'string' &&
    typeof stored.checkedAt === 'number' &&
    typeof stored.machineKey === 'string';
  return isResult ? (stored as unknown as HwCheckResult) : null;
}

export function saveHwCheck(result: HwCheckResult | null, storage = pageStorage()) {
  hwCheckRecord(storage).write(result);
}

// ---------------------------------------------------------------- warmup rounds

const WARMUP_DURATION_MAX_MS = 24 * 60 * 60 * 1000;

/** The round length that the streamer last chose for each track, in milliseconds; missing means no limit. */
export type WarmupDurations = { [Track in WarmupTrack]?: number | undefined };

const durationsRecord = (storage: PageStorage | undefined) =>
  storedRecord('kelvo.warmupDurations', storage, '[settings] could not save warmup durations');

export function loadWarmupDurations(storage = pageStorage()): WarmupDurations {
  const stored = durationsRecord(storage).read();
  if (!isRecord(stored)) return {};
  const isDuration = (value: unknown) =>
    isFiniteNumber(value) && value >= 0 && value <= WARMUP_DURATION_MAX_MS;
  return Object.fromEntries(
    WARMUP_TRACKS.filter((track) => isDuration(stored[track])).map((track) => [track, stored[track]]),
  );
}

export function saveWarmupDurations(durations: WarmupDurations, storage = pageStorage()) {
  durationsRecord(storage).write(durations);
}

// ---------------------------------------------------------------- lucky fans

const exclusionsRecord = (storage: PageStorage | undefined) =>
  storedRecord('kelvo.luckyFans.excludedNames', storage);

/** Names that never win, in any room; null when none were ever set. */
export function loadLuckyFansExclusions(storage = pageStorage()): string[] | null {
  const stored = exclusionsRecord(storage).read();
  return Array.isArray(stored) && stored.every((name) => typeof name === 'string') ? stored : null;
}

export function saveLuckyFansExclusions(names: readonly string[], storage = pageStorage()) {
  exclusionsRecord(storage).write(names);
}

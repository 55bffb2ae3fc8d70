import { WARMUP_TRACKS, type WarmupTrack } from '@kelvo/protocol';
import type { HardwareInfo } from '../../../common/records';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { choice, flag, list, numberWithin, orNull, shape, whole } from '../../services/schema';
import { storedRecord } from '../../services/storedRecord';

/** Small records that stay on this machine. A missing or damaged one counts as none. */

// ---------------------------------------------------------------- hardware check

/** From best to worst; "unknown" when there is no verdict. */
const HW_CHECK_LEVELS = ['smooth', 'lean', 'strained', 'unknown'] as const;
export type HwCheckLevel = (typeof HW_CHECK_LEVELS)[number];

const HW_DEMOTIONS = ['no_gpu_accel', 'few_cores', 'low_memory'] as const;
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

/** What a result of another version, or a damaged one, may lack. */
type LaterParts = 'frameLevel' | 'demotions' | 'frames' | 'hardware' | 'load';
export type StoredHwCheck = Omit<HwCheckResult, LaterParts> & Partial<Pick<HwCheckResult, LaterParts>>;

const HW_CHECK = shape(
  { level: 'string', checkedAt: 'number', machineKey: 'string' },
  {
    frameLevel: 'string',
    demotions: list(choice(...HW_DEMOTIONS)),
    frames: orNull(
      shape({
        sampleCount: 'number',
        durationMs: 'number',
        p50Ms: 'number',
        p95Ms: 'number',
        worstMs: 'number',
        longFrameRatio: 'number',
        estimatedFps: 'number',
      }),
    ),
    hardware: shape({
      platform: orNull('string'),
      osRelease: orNull('string'),
      cpuModel: orNull('string'),
      cpuCount: orNull('number'),
      totalMemBytes: orNull('number'),
      gpuModel: orNull('string'),
      gpuAccelerated: orNull(flag),
    }),
    load: 'string',
  },
);

const hwCheckRecord = (storage: PageStorage | undefined) =>
  storedRecord<StoredHwCheck>('kelvo.hwCheck', HW_CHECK, storage);

export const loadHwCheck = (storage = pageStorage()) => hwCheckRecord(storage).read();

export function saveHwCheck(result: HwCheckResult | null, storage = pageStorage()) {
  hwCheckRecord(storage).write(result);
}

// ---------------------------------------------------------------- warmup rounds

const WARMUP_DURATION_MAX_MS = 24 * 60 * 60 * 1000;

/** The round length that the streamer last chose for each track, in milliseconds; missing means no limit. */
export type WarmupDurations = { [Track in WarmupTrack]?: number | undefined };

const DURATIONS = shape(
  {},
  Object.fromEntries(WARMUP_TRACKS.map((track) => [track, numberWithin(0, WARMUP_DURATION_MAX_MS)])),
);

const durationsRecord = (storage: PageStorage | undefined) =>
  storedRecord<WarmupDurations>(
    'kelvo.warmupDurations',
    DURATIONS,
    storage,
    '[settings] could not save warmup durations',
  );

export function loadWarmupDurations(storage = pageStorage()): WarmupDurations {
  return durationsRecord(storage).read() ?? {};
}

export function saveWarmupDurations(durations: WarmupDurations, storage = pageStorage()) {
  durationsRecord(storage).write(durations);
}

// ---------------------------------------------------------------- lucky fans

const exclusionsRecord = (storage: PageStorage | undefined) =>
  storedRecord<readonly string[]>('kelvo.luckyFans.excludedNames', whole(list('string')), storage);

/** Names that never win, in any room; null when none were ever set. */
export const loadLuckyFansExclusions = (storage = pageStorage()) => exclusionsRecord(storage).read();

export function saveLuckyFansExclusions(names: readonly string[], storage = pageStorage()) {
  exclusionsRecord(storage).write(names);
}

import type { FrameSummary, HwCheckLevel, HwCheckResult, HwDemotion } from '../../store/machine/localRecords';

/** What the streamer is told about this computer, from the frames that it drew and from its parts. */

type Hardware = HwCheckResult['hardware'];

const LEVEL_ORDER = ['smooth', 'lean', 'strained'] as const;

const GREEN = { p50Ms: 20, p95Ms: 34, longFrameRatio: 0.1 };
const YELLOW = { p50Ms: 34, p95Ms: 60 };

const MIN_CORES = 4;
const MIN_MEMORY_BYTES = 8 * 1024 ** 3;

export function decideHwLevel(
  frames: FrameSummary | null,
  hardware: Hardware,
): Pick<HwCheckResult, 'level' | 'frameLevel' | 'demotions'> {
  const frameLevel = frameVerdict(frames);
  const demotions = hardwareDemotions(hardware);
  return { level: demote(frameLevel, demotions.length), frameLevel, demotions };
}

function frameVerdict(frames: FrameSummary | null): HwCheckLevel {
  if (!frames) return 'unknown';
  const { p50Ms, p95Ms, longFrameRatio } = frames;
  if (p50Ms <= GREEN.p50Ms && p95Ms <= GREEN.p95Ms && longFrameRatio <= GREEN.longFrameRatio) return 'smooth';
  return p50Ms <= YELLOW.p50Ms && p95Ms <= YELLOW.p95Ms ? 'lean' : 'strained';
}

/** What is not known does not count against the computer. */
function hardwareDemotions({ gpuAccelerated, cpuCount, totalMemBytes }: Hardware): HwDemotion[] {
  const found: [HwDemotion, boolean][] = [
    ['no_gpu_accel', gpuAccelerated === false],
    ['few_cores', cpuCount !== null && cpuCount < MIN_CORES],
    ['low_memory', totalMemBytes !== null && totalMemBytes < MIN_MEMORY_BYTES],
  ];
  return found.filter(([, applies]) => applies).map(([reason]) => reason);
}

function demote(level: HwCheckLevel, steps: number): HwCheckLevel {
  if (level === 'unknown') return level;
  return LEVEL_ORDER[LEVEL_ORDER.indexOf(level) + steps] ?? 'strained';
}

const UNKNOWN_HARDWARE: Hardware = {
  platform: null,
  osRelease: null,
  cpuModel: null,
  cpuCount: null,
  totalMemBytes: null,
  gpuModel: null,
  gpuAccelerated: null,
};

export const emptyHardwareInfo = (): Hardware => ({ ...UNKNOWN_HARDWARE });

/** Changes when the streamer moves to another computer, or builds in another processor or more memory. */
export function machineKey({ platform, cpuModel, cpuCount, totalMemBytes }: Hardware): string {
  return [platform, cpuModel, cpuCount, totalMemBytes].map((part) => part ?? '?').join('|');
}

/** Once for each computer. One that nothing is known of is not told from another. */
export function shouldAutoCheck(
  stored: Pick<HwCheckResult, 'machineKey'> | null,
  currentKey: string,
): boolean {
  if (!stored) return true;
  return currentKey !== machineKey(UNKNOWN_HARDWARE) && stored.machineKey !== currentKey;
}

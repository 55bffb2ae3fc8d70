import { cpus, release, totalmem } from 'node:os';
import { isFiniteNumber, isRecord } from '@kelvo/protocol';
import type { HardwareInfo } from '../common/records';
import type { DesktopPlatform } from './platform/platform';

/** What Node tells of the machine. */
export interface MachineFacts {
  cpus(): { model: string }[];
  totalmem(): number;
  release(): string;
}

/** A summary for the console's hardware check; what cannot be read is null. */
export async function readHardwareInfo(
  { facts, gpu }: Pick<DesktopPlatform, 'facts' | 'gpu'>,
  machine: MachineFacts = { cpus, totalmem, release },
): Promise<HardwareInfo> {
  const processors = attempt(() => machine.cpus()) ?? [];
  const memory = attempt(() => machine.totalmem());
  const gpuReport = await attemptAsync(() => gpu.completeInfo());
  const featureStatus = await attemptAsync(() => gpu.featureStatus());
  return {
    platform: facts.os,
    osRelease: attempt(() => machine.release()) || null,
    cpuModel: str(processors[0]?.model),
    cpuCount: processors.length || null,
    totalMemBytes: isFiniteNumber(memory) && memory > 0 ? memory : null,
    gpuModel: parseGpuModel(gpuReport),
    gpuAccelerated: parseGpuAccelerated(gpuReport, featureStatus),
  };
}

/** The name that the graphics library reports, else that of the first known device, else the machine's. */
export function parseGpuModel(report: unknown): string | null {
  const devices = dig(report, ['gpuDevice']);
  const names = (Array.isArray(devices) ? devices : []).map(
    (device: unknown) => str(dig(device, ['deviceString'])) ?? str(dig(device, ['driverVendor'])),
  );
  return (
    str(dig(report, ['auxAttributes', 'glRenderer'])) ??
    names.find((name) => name !== null) ??
    str(dig(report, ['machineModelName']))
  );
}

const SOFTWARE_RENDERER_HINTS = ['swiftshader', 'llvmpipe', 'software', 'basic render', 'microsoft basic'];

/** Whether drawing is hardware accelerated; null when the reports do not tell. */
export function parseGpuAccelerated(report: unknown, featureStatus: unknown): boolean | null {
  const model = parseGpuModel(report)?.toLowerCase() ?? '';
  if (SOFTWARE_RENDERER_HINTS.some((hint) => model.includes(hint))) return false;
  const compositing = str(dig(featureStatus, ['gpu_compositing']))?.toLowerCase() ?? '';
  if (/software|disabled|unavailable/.test(compositing)) return false;
  if (compositing.includes('enabled')) return true;
  const isSoftware = dig(report, ['auxAttributes', 'softwareRendering']);
  return typeof isSoftware === 'boolean' ? !isSoftware : null;
}

function dig(root: unknown, path: readonly string[]): unknown {
  return path.reduce<unknown>((value, name) => (isRecord(value) ? value[name] : undefined), root);
}

function str(value: unknown): string | null {
  return (typeof value === 'string' && value.trim()) || null;
}

function attempt<T>(read: () => T): T | undefined {
  try {
    return read();
  } catch {
    return undefined;
  }
}

async function attemptAsync(read: () => unknown): Promise<unknown> {
  try {
    return await read();
  } catch {
    return undefined;
  }
}

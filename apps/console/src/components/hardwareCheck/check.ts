/*
 * Runs the hardware check, by hand or once by itself some time after startup. Both ways read the
 * hardware, show a notice, run the frame benchmark and join the verdict with the machine key.
 * Neither stores anything inside the shared part: the callers do that, after they have looked at
 * their signal.
 */
import { useEffect } from 'react';
import { STR } from '../../locales';
import { desktop } from '../../services/desktop';
import { useConsole } from '../../store/console';
import type { HwCheckResult } from '../../store/machine/localRecords';
import { dismissToast, toast } from '../../store/toasts';
import { BENCHMARK_DURATION_MS, runFrameBenchmark } from './benchmark';
import { decideHwLevel, emptyHardwareInfo, machineKey, shouldAutoCheck } from './verdict';

/** Long after the console has come to rest. */
const STARTUP_DELAY_MS = 12_000;
/**
 * Ten seconds, as frames may come late; normally the notice is dismissed as soon as the run ends.
 */
const NOTICE_MAX_MS = BENCHMARK_DURATION_MS + 4000;

/** One check of this computer. An aborted one gives a result, too, which its caller drops. */
export async function runHwCheck(signal: AbortSignal): Promise<HwCheckResult> {
  return measureWith(await readHardwareInfo(), signal);
}

async function readHardwareInfo(): Promise<HwCheckResult['hardware']> {
  // Without the desktop service, or when its call fails, every field is null, which costs the
  // computer no level.
  return (await desktop?.hardware.info().catch(() => null)) ?? emptyHardwareInfo();
}

async function measureWith(hardware: HwCheckResult['hardware'], signal: AbortSignal): Promise<HwCheckResult> {
  const notice = toast(STR.hwCheck.runningNotice, { durationMs: NOTICE_MAX_MS });
  const { frames } = await runFrameBenchmark({ signal });
  dismissToast(notice);
  return {
    ...decideHwLevel(frames, hardware),
    frames,
    hardware,
    load: 'synthetic',
    checkedAt: Date.now(),
    machineKey: machineKey(hardware),
  };
}

/** Checks a computer that has not been checked yet, unless it would disturb or be disturbed. */
export async function autoCheckOnce(signal: AbortSignal) {
  const { hwCheck } = useConsole.getState();
  const hardware = await readHardwareInfo();
  // Read after the wait, because the connection may have changed while the hardware was being
  // read.
  const { state, setHwCheck } = useConsole.getState();
  const isLive = state.connection.source !== 'disconnected';
  // A hidden window would yield a run without frames, and a live show would be burdened by the
  // load.
  if (signal.aborted || document.hidden || isLive || !shouldAutoCheck(hwCheck, machineKey(hardware))) return;
  const result = await measureWith(hardware, signal);
  if (!signal.aborted) setHwCheck(result);
}

export function useHwCheckOnStartup() {
  useEffect(() => {
    const abort = new AbortController();
    const timer = setTimeout(() => {
      autoCheckOnce(abort.signal).catch((error) => console.warn('The computer was not checked', error));
    }, STARTUP_DELAY_MS);
    // Clearing the timer covers the time before the check, the abort a check that is under way.
    return () => {
      clearTimeout(timer);
      abort.abort();
    };
  }, []);
}

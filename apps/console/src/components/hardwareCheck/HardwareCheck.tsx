/*
 * Shows the last stored check of this computer and lets the streamer run another. A press runs the
 * check and writes its result to the console store, and the panel reads it back from there, so a
 * result that the automatic check stores appears here in the same way. Only the running state is
 * local. The result is then split into a judgement with its reasons and a table of the hardware,
 * with gaps allowed in both.
 */
import { Fragment, useEffect, useRef, useState } from 'react';
import { STR } from '../../locales';
import { dateAndTime } from '../../locales/dates';
import { inTenths } from '../../locales/digits';
import { isDesktop } from '../../services/desktop';
import { useConsole } from '../../store/console';
import type {
  HwCheckLevel,
  HwCheckResult,
  HwDemotion,
  StoredHwCheck,
} from '../../store/machine/localRecords';
import { Button, Hint, Panel } from '../kit';
import { runHwCheck } from './check';
import styles from './hardwareCheck.module.css';

/** How well this computer carries a show, in words that the streamer can read out to support. */
export function HardwareCheck() {
  const result = useConsole((console) => console.hwCheck);
  const { isRunning, start } = useManualCheck();
  const { title, running, recheck, never, webModeHint } = STR.hwCheck;
  const action = (
    <Button tone="ghost" pending={isRunning} onClick={() => void start()}>
      {isRunning ? running : recheck}
    </Button>
  );
  // While a recheck runs, an earlier result stays in view; the hint says that a check is running
  // only when there is no result yet.
  return (
    <Panel title={title} action={action}>
      {result ? <Result result={result} /> : <Hint>{isRunning ? running : never}</Hint>}
      {!isDesktop && <Hint>{webModeHint}</Hint>}
    </Panel>
  );
}

function useManualCheck() {
  const [isRunning, setRunning] = useState(false);
  const abort = useRef<AbortController>(null);
  // Leaving the panel ends the run, which also takes its load off the screen.
  useEffect(() => () => abort.current?.abort(), []);

  async function start() {
    // The pending button already drops presses; this keeps a second run from replacing the
    // controller that the unmount aborts.
    if (isRunning) return;
    setRunning(true);
    abort.current = new AbortController();
    const { signal } = abort.current;
    try {
      const result = await runHwCheck(signal);
      // An aborted run still resolves with a result, one without frames, so it has to be dropped
      // here or it would replace the stored one.
      if (!signal.aborted) useConsole.getState().setHwCheck(result);
    } catch (error) {
      console.warn('The computer was not checked', error);
    }
    // Reached after a failure too, so that the button can be pressed again; skipped once the panel
    // is gone.
    if (!signal.aborted) setRunning(false);
  }

  return { isRunning, start };
}

function Result({ result }: { result: StoredHwCheck }) {
  const { checkedAt, reasonsTitle } = STR.hwCheck;
  const { mark, label, advice } = levelTexts(result.level);
  // Either may be absent from a stored record: without demotions no reasons are listed, and
  // without hardware the table is left out.
  const { demotions = [], hardware } = result;
  const time = dateAndTime(result.checkedAt);
  return (
    <div className={styles.result}>
      <div className={styles.judgement}>
        <p className={styles.verdict}>
          <span aria-hidden="true">{mark}</span>
          <strong data-level={result.level}>{label}</strong>
          <span className={styles.time}>{checkedAt + STR.connection.labelSep + time}</span>
        </p>
        <p>{advice}</p>
        {demotions.length > 0 && (
          <section>
            <h3 className={styles.heading}>{reasonsTitle}</h3>
            <ul className={styles.reasons}>
              {demotions.map((reason) => (
                <li key={reason}>{reasonLabel(reason)}</li>
              ))}
            </ul>
          </section>
        )}
      </div>
      {hardware && <Details hardware={hardware} />}
    </div>
  );
}

function Details({ hardware }: Pick<HwCheckResult, 'hardware'>) {
  const { platform, osRelease, cpuModel, cpuCount, totalMemBytes, gpuModel, gpuAccelerated } = hardware;
  const texts = STR.hwCheck;
  const acceleration = gpuAccelerated ? texts.gpuAccelOn : texts.gpuAccelOff;
  // Null stands for not known and ends up as the text for unknown values. The tests are against
  // null, not for truth, so that a false acceleration is shown as off.
  const rows: [label: string, value: string | null][] = [
    [texts.cpu, cpuModel],
    [texts.cores, cpuCount === null ? null : String(cpuCount)],
    [texts.memory, totalMemBytes === null ? null : formatGb(totalMemBytes)],
    [texts.gpu, gpuModel],
    [texts.gpuAccel, gpuAccelerated === null ? null : acceleration],
    [texts.system, platform === null ? null : `${platform} ${osRelease ?? ''}`.trim()],
  ];
  return (
    <section>
      <h3 className={styles.heading}>{texts.hardwareTitle}</h3>
      <dl className={styles.details}>
        {rows.map(([label, value]) => (
          <Fragment key={label}>
            <dt>{label}</dt>
            <dd data-unknown={value === null || undefined}>{value ?? texts.unknownValue}</dd>
          </Fragment>
        ))}
      </dl>
    </section>
  );
}

/** An unknown level, from a record of another version, counts as not measured. */
function levelTexts(level: HwCheckLevel) {
  const texts = STR.hwCheck;
  switch (level) {
    case 'smooth':
      return { mark: '🟢', label: texts.levelSmooth, advice: texts.adviceSmooth };
    case 'lean':
      return { mark: '🟡', label: texts.levelLean, advice: texts.adviceLean };
    case 'strained':
      return { mark: '🔴', label: texts.levelStrained, advice: texts.adviceStrained };
    default:
      return { mark: '⚪', label: texts.levelUnknown, advice: texts.adviceUnknown };
  }
}

function reasonLabel(reason: HwDemotion): string {
  const { reasonNoGpuAccel, reasonFewCores, reasonLowMemory } = STR.hwCheck;
  if (reason === 'no_gpu_accel') return reasonNoGpuAccel;
  // What remains is low_memory, the last of the three reasons that the verdict gives; a fourth
  // would need a case of its own above.
  return reason === 'few_cores' ? reasonFewCores : reasonLowMemory;
}

/**
 * Counts 1024 ** 3 bytes to the GB, as the memory limit of the verdict does: 17179869184 bytes
 * give 16.
 */
function formatGb(bytes: number): string {
  return `${inTenths(bytes / 1024 ** 3)} GB`;
}

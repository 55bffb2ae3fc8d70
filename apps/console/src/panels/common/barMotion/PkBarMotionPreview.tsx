/*
 * Shows a small sample bar with two sides for a given motion, either playing or still. When it is
 * live and the system does not ask for reduced motion, useSteps raises the score of side A again
 * and again, and usePkScorePulses turns each rise into a pulse for the layers. Otherwise the
 * layers are paused and get a made-up pulse, so that a burst can be seen in the still picture too.
 */
import type { PkBarMotion } from '@kelvo/protocol';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { groupDigits } from '../../../locales/digits';
import { type BarSegment, pkBarMotionTraits, type ScorePulses } from './barMotion';
import { PkBarMotionLayer, PkBarMotionOuter, PkMotionPop, usePkScorePulses } from './PkBarMotion';
import styles from './PkBarMotionPreview.module.css';

/**
 * The sides stay divided at 55 even as the score of A climbs.
 */
const SEGMENTS: readonly BarSegment[] = [
  { side: 'A', start: 0, end: 55, color: '#ff3977' },
  { side: 'B', start: 55, end: 100, color: '#339fff' },
];
const BAR_HEIGHT = 44;
const SCORE_A = 1240;
const SCORE_B = 980;
const GAIN = 80;
const FIRST_STEP_MS = 120;
const STEP_MS = 1300;

/** A score bar that shows what a motion does. */
export function PkBarMotionPreview({ motion, live = false }: { motion: PkBarMotion; live?: boolean }) {
  // The hook has to stand first: after "live &&" it would be skipped in some renders, which React
  // does not allow.
  const isMoving = !useReducedMotion() && live;
  const playsBursts = isMoving && pkBarMotionTraits(motion).burst > 0;
  // The score reads 1240, then 1320 after 120 ms and 1400 after another 1300 ms.
  const scoreA = SCORE_A + GAIN * useSteps(playsBursts);
  const played = usePkScorePulses(
    [
      { side: 'A', score: scoreA },
      { side: 'B', score: SCORE_B },
    ],
    playsBursts,
  );
  // Stamped with the current time on each render, so it is always fresh when the layers draw it.
  const pulses: ScorePulses = isMoving ? played : { A: { seq: 1, amount: GAIN, at: performance.now() } };
  const bar = {
    motion,
    pulses,
    segments: SEGMENTS,
    leader: 'A',
    phase: isMoving ? 'running' : 'paused',
  } as const;
  return (
    <div className={styles.sample} dir="ltr">
      <div className={styles.bar} style={{ height: BAR_HEIGHT }}>
        <div className={styles.sides}>
          <PkBarMotionLayer {...bar} part="fill" />
        </div>
        <PkBarMotionLayer {...bar} part="boundary" />
        <PkBarMotionOuter {...bar} radius={BAR_HEIGHT / 2} />
        <span className={styles.score}>
          <PkMotionPop motion={motion} pulse={isMoving ? pulses.A : undefined}>
            {groupDigits(scoreA)}
          </PkMotionPop>
        </span>
        <span className={styles.score}>{groupDigits(SCORE_B)}</span>
      </div>
    </div>
  );
}

/** Counts up while it runs. */
function useSteps(isRunning: boolean): number {
  const [steps, setSteps] = useState(0);
  useEffect(() => {
    if (!isRunning) return;
    const step = () => {
      setSteps((count) => count + 1);
      timer = setTimeout(step, STEP_MS);
    };
    // Declared after step, which is fine because step first runs later. Since step writes to the
    // same variable, the cleanup clears whichever timer is pending.
    let timer = setTimeout(step, FIRST_STEP_MS);
    return () => clearTimeout(timer);
  }, [isRunning]);
  return steps;
}

/**
 * One query for all previews. Where matchMedia does not exist this is undefined, and motion counts
 * as allowed.
 */
const reducedMotion = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

function useReducedMotion(): boolean {
  return useSyncExternalStore(
    (listener) => {
      reducedMotion?.addEventListener('change', listener);
      return () => reducedMotion?.removeEventListener('change', listener);
    },
    () => reducedMotion?.matches ?? false,
  );
}

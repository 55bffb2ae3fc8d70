/*
 * Draws the moving parts of a score bar and works out when a side has gained points.
 * usePkScorePulses compares the scores with the previous ones and yields a numbered pulse for each
 * gain; the layers and PkMotionPop turn a fresh pulse into elements whose key contains that
 * number, so the next gain mounts them anew and their animation starts over. Which parts appear
 * follows from the traits of the motion. Positions and timings are passed to the style sheet as
 * attributes and custom properties.
 */
import type { PkBarMotion } from '@kelvo/protocol';
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { groupDigits } from '../../../locales/digits';
import {
  type BarMotionTraits,
  type BarSegment,
  directionOf,
  freshPulse,
  mix,
  NO_PULSES,
  pkBarMotionActive,
  pkBarMotionTraits,
  pulsesAfter,
  type ScorePulse,
  type ScorePulses,
  type SideScore,
} from './barMotion';
import styles from './PkBarMotion.module.css';

/** The moving layers of a score bar. The style sheet moves them; nothing is computed for a frame. */

interface LayerProps {
  motion: PkBarMotion;
  /**
   * With "idle" the layers render nothing; the other two reach the style sheet as data-phase.
   */
  phase: 'idle' | 'running' | 'paused';
  /** From left to right. */
  segments: readonly BarSegment[];
  /**
   * With null no side glows and none is dimmed.
   */
  leader: BarSegment['side'] | null;
  pulses: ScorePulses;
}

/** Numbers and lengths for the style sheet. */
const vars = (values: Readonly<Record<`--${string}`, string | number>>) => values as CSSProperties;

/** "fill" lies on the sides, "boundary" on the places where they meet. */
export function PkBarMotionLayer({ part, ...layer }: LayerProps & { part: 'fill' | 'boundary' }) {
  const traits = pkBarMotionTraits(layer.motion);
  if (!pkBarMotionActive(traits) || layer.phase === 'idle') return null;
  return (
    <div className={styles.layer} data-phase={layer.phase} data-combo={traits.combo}>
      {part === 'fill' ? <Fill {...layer} traits={traits} /> : <Seams {...layer} traits={traits} />}
    </div>
  );
}

type Traited = LayerProps & { traits: BarMotionTraits };

function Fill({ segments, leader, pulses, traits }: Traited) {
  const { flow, aura, burst } = traits;
  // Opacity of the dark layer over the sides that do not lead. It is weaker from three sides on,
  // where several are dimmed at once.
  const dimmed = segments.length > 2 ? 0.12 : 0.21;
  // The mask is cut by start on the left and by 100 - end on the right: a side from 55 to 100 gets
  // inset(0 0% 0 55%).
  return segments.map(({ side, start, end }, index) => {
    const isLeader = side === leader;
    const direction = directionOf(index, segments.length);
    // Freshness is judged at render time only. No timer removes a burst that is over; it goes with
    // the first render after the pulse has aged.
    const pulse = burst > 0 && freshPulse(pulses[side]);
    return [
      (flow > 0 || aura > 0) && (
        <div key={side} className={styles.mask} style={{ clipPath: `inset(0 ${100 - end}% 0 ${start}%)` }}>
          <div className={styles.light} data-direction={direction}>
            {aura > 0 && <div className={styles.dim} style={{ opacity: leader && !isLeader ? dimmed : 0 }} />}
            {aura > 0 && isLeader && <div className={styles.aura} data-level={aura} />}
            {flow > 0 && <div className={styles.flow} data-level={flow} />}
            {flow === 2 && <div className={styles.stars} />}
          </div>
        </div>
      ),
      pulse && (
        <Burst key={`${side}${pulse.seq}`} level={burst} start={start} end={end} direction={direction} />
      ),
    ];
  });
}

const RUSH_COUNT = 8;

interface BurstProps extends Pick<BarSegment, 'start' | 'end'> {
  level: number;
  direction: 'left' | 'right';
}

/** Rushes from the outer end of a side to the place where it meets the next one, once. */
function Burst({ level, start, end, direction }: BurstProps) {
  // The streaks start from this and add 16 ms each, so the eighth takes 692 or 792 ms. That must
  // stay below the time for which freshPulse keeps a pulse, or a render could cut the burst short.
  const durationMs = level === 1 ? 580 : 680;
  return (
    <div
      className={styles.burst}
      data-level={level}
      data-direction={direction}
      style={{ left: `${start}%`, width: `${end - start}%`, ...vars({ '--duration': `${durationMs}ms` }) }}
    >
      <div className={styles.wash} />
      <div className={styles.run}>
        <div className={styles.front} />
      </div>
      {Array.from({ length: RUSH_COUNT }, (_, streak) => {
        // Scatters the streaks without chance, so a new render puts them in the same places: 8,
        // 21, 34, 47, 20, 33, 46, 19. The drift is positive above 28 and negative below it, from
        // 16px at 8 to -15.2px at 47.
        const height = 8 + ((13 * streak) % 40);
        return (
          <div
            // biome-ignore lint/suspicious/noArrayIndexKey: a streak is its number
            key={streak}
            className={styles.run}
            style={vars({
              '--duration': `${durationMs + 16 * streak}ms`,
              '--behind': `${-12 * streak}px`,
              '--drift': `${(28 - height) * 0.8}px`,
            })}
          >
            <div className={styles.streak} style={{ top: height }} />
          </div>
        );
      })}
    </div>
  );
}

const SPARK_COUNT = 12;
/**
 * Shared out evenly among the sparks as --ahead: with 12 of them each is 0.139 s further on than
 * the one before.
 */
const SPARK_CYCLE_SEC = 1.668;

function Seams({ segments, traits }: Traited) {
  const { clash } = traits;
  if (clash === 0) return null;
  // Four sides have three seams, so halving keeps the total at 18 sparks, against 24 for three
  // sides.
  const sparks = segments.length >= 4 ? SPARK_COUNT / 2 : SPARK_COUNT;
  // The last side has no neighbour to its right, so there is one seam fewer than sides, and none
  // for a single side. Each seam is keyed by the side on its left.
  return segments.slice(0, -1).map(({ side, end }) => (
    <div key={side} className={styles.clash} data-level={clash} style={{ left: `${end}%` }}>
      {clash === 1 && <div className={styles.core} />}
      {Array.from({ length: sparks }, (_, spark) => {
        // Spreads the targets over an ellipse. Of 12 sparks, number 0 goes 37 or 48px sideways,
        // number 3 goes 29px vertically.
        const angle = (2 * Math.PI * spark) / sparks;
        return (
          <div
            // biome-ignore lint/suspicious/noArrayIndexKey: a spark is its number
            key={spark}
            className={styles.spark}
            style={vars({
              '--x': `${Math.cos(angle) * (clash === 1 ? 37 : 48)}px`,
              '--y': `${Math.sin(angle) * 29}px`,
              '--ahead': `${(spark * SPARK_CYCLE_SEC) / sparks}s`,
            })}
          />
        );
      })}
      {clash === 2 && (
        <svg className={styles.bolts} viewBox="-20 -40 40 80" aria-hidden="true">
          <path className={styles.echo} d="M4 -40 -7 -14 5 -6 -8 16 3 22 -5 40" />
          <path className={styles.bolt} d="M-3 -40 7 -16 -5 -4 8 12 -4 20 4 40" />
        </svg>
      )}
    </div>
  ));
}

interface OuterProps extends LayerProps {
  /** Corner radius of the bar in px. */
  radius: number;
}

/** What moves around the bar: the leader's halo, and the points just gained. */
export function PkBarMotionOuter({ motion, phase, segments, leader, pulses, radius }: OuterProps) {
  // Only aura level 1 has a halo. Each side then gets one, and data-lit marks the leader's.
  const { aura, burst } = pkBarMotionTraits(motion);
  if (phase === 'idle') return null;
  return (
    <div className={styles.outer} data-phase={phase}>
      {segments.map(({ side, start, end, color }) => {
        // The gain stands at the middle of its side, at 27.5% for a side from 0 to 55.
        const pulse = burst > 0 && freshPulse(pulses[side]);
        return [
          aura === 1 && (
            <div
              key={side}
              className={styles.halo}
              data-lit={side === leader || undefined}
              style={{
                clipPath: `inset(-8px ${100 - end}% -8px ${start}%)`,
                borderColor: mix(color, 255, 0.4),
                borderRadius: radius + 4,
              }}
            />
          ),
          pulse && (
            <span
              key={`${side}${pulse.seq}`}
              className={styles.gain}
              style={{ left: `${(start + end) / 2}%`, color: mix(color, 0, 0.45) }}
            >
              +{groupDigits(pulse.amount)}
            </span>
          ),
        ];
      })}
    </div>
  );
}

interface PkMotionPopProps {
  motion: PkBarMotion;
  pulse: ScorePulse | undefined;
  children: ReactNode;
}

/** Makes a side's score jump when it rises. */
export function PkMotionPop({ motion, pulse, children }: PkMotionPopProps) {
  const { burst } = pkBarMotionTraits(motion);
  // A new seq changes the key, which remounts the span and replays the jump. Without a fresh pulse
  // both key and level are undefined, and the score stands still.
  const fresh = freshPulse(pulse);
  if (burst === 0) return children;
  return (
    <span key={fresh?.seq} className={styles.pop} data-level={fresh && burst}>
      {children}
    </span>
  );
}

/** Follows the scores of a bar and tells what each side has just gained. */
export function usePkScorePulses(scores: readonly SideScore[], enabled: boolean): ScorePulses {
  const [pulses, setPulses] = useState(NO_PULSES);
  // Null until the first effect has run, so the scores found at the start are not taken for gains.
  const before = useRef<readonly SideScore[] | null>(null);
  const follow = useEffectEvent(() => {
    const last = before.current;
    // Remembered even while disabled; otherwise switching on would show everything gained in the
    // meantime as one pulse.
    before.current = scores;
    if (enabled && last) setPulses((current) => pulsesAfter(current, last, scores, performance.now()));
  });
  // Callers may pass a new array on every render, so the effect depends on the content, for
  // example "A1240,B980".
  const signature = scores.map(({ side, score }) => `${side}${score}`).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these two make a new evaluation
  useEffect(() => follow(), [signature, enabled]);
  // Disabling hides the pulses at once, while the state keeps them so that seq goes on counting.
  return enabled ? pulses : NO_PULSES;
}

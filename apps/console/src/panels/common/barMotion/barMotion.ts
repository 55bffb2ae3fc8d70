import { ownValue, type PkBarMotion, type PkSideLetter } from '@kelvo/protocol';

/** What moves on the score bar: rules without a page. */

type Level = 0 | 1 | 2;

export interface BarMotionTraits {
  /** Light that flows across each side towards the others. */
  flow: Level;
  /** Sparks or lightning where two sides meet. */
  clash: Level;
  /** What plays when a side scores. */
  burst: Level;
  /** Light on the leading side. */
  aura: Level;
  combo: 'calm' | 'bold' | null;
}

const OFF: BarMotionTraits = { flow: 0, clash: 0, burst: 0, aura: 0, combo: null };

const TRAITS: Readonly<Record<PkBarMotion, BarMotionTraits>> = {
  none: OFF,
  flow_ribbon: { ...OFF, flow: 1 },
  flow_streak: { ...OFF, flow: 2 },
  clash_spark: { ...OFF, clash: 1 },
  clash_arc: { ...OFF, clash: 2 },
  burst_round: { ...OFF, burst: 1 },
  burst_slice: { ...OFF, burst: 2 },
  aura_glow: { ...OFF, aura: 1 },
  aura_rail: { ...OFF, aura: 2 },
  combo_calm: { flow: 1, clash: 1, burst: 1, aura: 0, combo: 'calm' },
  combo_bold: { flow: 2, clash: 2, burst: 2, aura: 2, combo: 'bold' },
};

export function pkBarMotionTraits(motion: string): BarMotionTraits {
  return ownValue<BarMotionTraits>(TRAITS, motion) ?? OFF;
}

export function pkBarMotionActive({ flow, clash, burst, aura }: BarMotionTraits): boolean {
  return flow + clash + burst + aura > 0;
}

/** One side's stretch of the bar, in percent from its left end. */
export interface BarSegment {
  side: PkSideLetter;
  start: number;
  end: number;
  color: string;
}

/** Motion inside a side runs towards the middle of the bar. */
export function directionOf(index: number, count: number): 'left' | 'right' {
  return index < count / 2 ? 'right' : 'left';
}

/** A colour on its way to white (255) or black (0); what is no "#rrggbb" stays as it is. */
export function mix(color: string, toward: number, share: number): string {
  const digits = /^#([0-9a-f]{6})$/i.exec(color.trim())?.[1];
  if (!digits) return color;
  const channels = [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16));
  const mixed = channels.map((channel) => Math.round(channel + (toward - channel) * share));
  return `#${mixed.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

// ---------------------------------------------------------------- scoring

/** A side has just scored. */
export interface ScorePulse {
  /** Tells one pulse of a side from the next. */
  seq: number;
  amount: number;
  at: number;
}

export type ScorePulses = Readonly<Partial<Record<PkSideLetter, ScorePulse>>>;
export const NO_PULSES: ScorePulses = {};

export interface SideScore {
  side: PkSideLetter;
  score: number;
}

/** A pulse for every side that has more points than before. */
export function pulsesAfter(
  pulses: ScorePulses,
  before: readonly SideScore[],
  now: readonly SideScore[],
  at: number,
): ScorePulses {
  const gains = now.flatMap(({ side, score }) => {
    const last = before.find((other) => other.side === side)?.score ?? score;
    return score > last ? [{ side, amount: score - last }] : [];
  });
  if (gains.length === 0) return pulses;
  const next = gains.map(({ side, amount }) => [side, { seq: (pulses[side]?.seq ?? 0) + 1, amount, at }]);
  return { ...pulses, ...Object.fromEntries(next) };
}

const PULSE_FRESH_MS = 1100;

/** The pulse as long as it plays. */
export function freshPulse(pulse: ScorePulse | undefined): ScorePulse | undefined {
  return pulse && performance.now() - pulse.at < PULSE_FRESH_MS ? pulse : undefined;
}

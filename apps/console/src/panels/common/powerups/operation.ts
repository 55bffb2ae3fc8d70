import type { PkActivePowerup, PkPowerupCooldown, PkPowerupKind, PkPowerupsState } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { isOffensive } from './powerupRules';

/** Whether a side can use a power-up now, and why not. */

export interface PowerupClock {
  /** The room server's time. */
  now: number;
  /** A paused round stops the timers of its power-ups too. */
  isPaused: boolean;
}

function secondsUntil(deadline: number, remainingMs: number | undefined, { now, isPaused }: PowerupClock) {
  const leftMs = isPaused && remainingMs !== undefined ? remainingMs : deadline - now;
  return Math.max(0, Math.ceil(leftMs / 1000));
}

export const secondsLeft = ({ endsAt, remainingMs }: PkActivePowerup, clock: PowerupClock) =>
  secondsUntil(endsAt, remainingMs, clock);

const secondsToWait = ({ readyAt, remainingMs }: PkPowerupCooldown, clock: PowerupClock) =>
  secondsUntil(readyAt, remainingMs, clock);

interface Use {
  kind: PkPowerupKind;
  /** The side that uses it. */
  side: string;
  sides: readonly string[];
}

/** Why the power-up must wait; nothing when it need not. */
export function powerupObstacle(
  { active, cooldowns }: Pick<PkPowerupsState, 'active' | 'cooldowns'>,
  { kind, side, sides }: Use,
  clock: PowerupClock,
): string | undefined {
  const texts = STR.pkPowerups;
  const isOwn = (entry: { kind: string; side: string }) => entry.kind === kind && entry.side === side;
  const cooldown = cooldowns.find(isOwn);
  const wait = cooldown ? secondsToWait(cooldown, clock) : 0;
  if (wait > 0) return clock.isPaused ? texts.pausedCooldownRemaining(wait) : texts.cooldownRemaining(wait);

  const inEffect = active.filter((entry) => secondsLeft(entry, clock) > 0);
  if (inEffect.some(isOwn)) return texts.alreadyActive;

  const stunned = inEffect.filter((entry) => entry.kind === 'stun').map(({ targetSide }) => targetSide);
  if (isOffensive(kind) && stunned.includes(side)) return texts.sourceStunned;
  const opponents = sides.filter((other) => other !== side);
  const isEveryoneStunned = opponents.length > 0 && opponents.every((other) => stunned.includes(other));
  return kind === 'stun' && isEveryoneStunned ? texts.targetStunned : undefined;
}

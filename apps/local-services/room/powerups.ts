import {
  type PkActivePowerup,
  type PkPowerupKind,
  type PkPowerupsState,
  pkPowerupsConfigOf,
  type RoomState,
} from '@kelvo/protocol';
import { atEndOf } from './clock';
import type { Change, CommandContext } from './commands';
import type { GiftRecord, Journal } from './journal';

/** Power-ups of a PK round: who has one, what it does to new points, and when it may be used again. */

/** Every round begins and ends without power-ups. */
export const noPowerups: Pick<PkPowerupsState, 'active' | 'cooldowns'> = { active: [], cooldowns: [] };

const isOn = (entry: PkActivePowerup, now: number) => entry.endsAt > now;

/** What a gift adds to a side's score. Of several multipliers the highest holds. */
export function pointsOf(
  room: RoomState,
  side: string,
  diamonds: number,
  { now, random }: Pick<CommandContext, 'now' | 'random'>,
): number {
  const { active } = room.pk.powerups;
  const has = (kind: PkPowerupKind) =>
    active.some((entry) => entry.kind === kind && entry.side === side && isOn(entry, now));
  if (active.some((entry) => entry.kind === 'stun' && entry.targetSide === side && isOn(entry, now)))
    return 0;
  const { boost, critical } = pkPowerupsConfigOf(room.pk.powerups.config).items;
  const multipliers = [
    1,
    has('boost') ? boost.multiplier : 1,
    has('critical') && random() * 100 < critical.chancePercent ? critical.multiplier : 1,
  ];
  return Math.round(diamonds * Math.max(...multipliers));
}

/** Uses a power-up for a side; nothing when it is off, under way or not ready again. */
export function usePowerup(
  room: RoomState,
  kind: PkPowerupKind,
  side: string,
  context: CommandContext,
): Change | undefined {
  const { now, random } = context;
  const { powerups, scores } = room.pk;
  const rule = pkPowerupsConfigOf(powerups.config).items[kind];
  const isBusy =
    powerups.cooldowns.some((entry) => entry.kind === kind && entry.side === side && entry.readyAt > now) ||
    powerups.active.some((entry) => entry.kind === kind && entry.side === side && isOn(entry, now));
  const opponents = scores.filter((row) => row.side !== side);
  const opponent = opponents[Math.floor(random() * opponents.length)];
  if (!rule.enabled || isBusy || !opponent) return undefined;

  const active = withoutEnded(powerups, now);
  const hits = kind === 'steal' || kind === 'stun';
  const use = { kind, side, targetSide: hits ? opponent.side : side, endsAt: now + rule.durationMs };
  const cooldowns = [
    ...powerups.cooldowns.filter((entry) => entry.readyAt > now),
    ...(rule.cooldownMs > 0 ? [{ kind, side, readyAt: now + rule.cooldownMs }] : []),
  ];
  if (kind === 'cleanse') {
    const freed = active.filter((entry) => entry.kind !== 'stun' || entry.targetSide !== side);
    return { patch: { pk: { powerups: { active: freed, cooldowns } } } };
  }
  const booty = kind === 'steal' ? Math.floor((opponent.score * rule.stealPercent) / 100) : 0;
  const robbed = scores.map((row) =>
    row.side === side
      ? { ...row, score: row.score + booty }
      : row === opponent
        ? { ...row, score: row.score - booty }
        : row,
  );
  return {
    patch: {
      pk: { powerups: { active: [...active, use], cooldowns }, ...(booty > 0 && { scores: robbed }) },
    },
    later: endsOf([use], now),
  };
}

/** The side that the gift is for, or the one whose gift the viewer has sent last in this round. */
export function teamOf({ target, roundId, viewer }: GiftRecord, { gifts }: Journal): string | undefined {
  const isOwn = (gift: GiftRecord) => gift.roundId === roundId && gift.viewer.id === viewer.id;
  return target ?? gifts.findLast((gift) => isOwn(gift) && gift.target !== undefined)?.target;
}

/** Each power-up leaves the room when its time is up. */
export const endsOf = (active: readonly PkActivePowerup[], now: number) =>
  active.flatMap((entry) => atEndOf(entry, now, { cmd: 'pk.powerupOver' }));

export function withoutEnded({ active }: PkPowerupsState, now: number): PkActivePowerup[] {
  return active.filter((entry) => isOn(entry, now));
}

/** A paused round stops the clocks of its power-ups. */
export function freezePowerups({ active, cooldowns }: PkPowerupsState, now: number) {
  return {
    active: active.map((entry) => ({ ...entry, remainingMs: Math.max(0, entry.endsAt - now) })),
    cooldowns: cooldowns.map((entry) => ({ ...entry, remainingMs: Math.max(0, entry.readyAt - now) })),
  };
}

export function thawPowerups({ active, cooldowns }: PkPowerupsState, now: number) {
  return {
    active: active.map(({ remainingMs = 0, ...entry }) => ({ ...entry, endsAt: now + remainingMs })),
    cooldowns: cooldowns.map(({ remainingMs = 0, ...entry }) => ({ ...entry, readyAt: now + remainingMs })),
  };
}

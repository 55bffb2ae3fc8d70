import { isOneOf, isRecord, ownValue } from '../room/values';

/** Also the order of the keys of `PkPowerupsConfig.items`. */
export const PK_POWERUP_KINDS = ['boost', 'steal', 'mist', 'critical', 'stun', 'cleanse'] as const;
export type PkPowerupKind = (typeof PK_POWERUP_KINDS)[number];

export const MAX_PK_POWERUP_GIFTS = 1;

const STUN_HAMMER_STYLES = [1, 2, 3] as const;

export interface PkPowerupRule {
  enabled: boolean;
  /** The gifts that fire the power-up; none means that it is only fired by hand. */
  giftIds: string[];
  durationMs: number;
  cooldownMs: number;
  multiplier: number;
  chancePercent: number;
  stealPercent: number;
  /** Side letter to the side that is hit. The console sends it empty: the room server picks at random. */
  targets: Record<string, string>;
}

export interface PkPowerupsConfig {
  enabled: boolean;
  stunHammerStyle: (typeof STUN_HAMMER_STYLES)[number];
  items: Record<PkPowerupKind, PkPowerupRule>;
}

export interface PkActivePowerup {
  kind: PkPowerupKind;
  /** The side that used it. */
  side: string;
  targetSide: string;
  /** The room server's clock. */
  endsAt: number;
  /** The time left, frozen while the round is paused. */
  remainingMs?: number;
}

export interface PkPowerupCooldown {
  kind: PkPowerupKind;
  side: string;
  /** The room server's clock. */
  readyAt: number;
  remainingMs?: number;
}

export interface PkPowerupsState {
  config: PkPowerupsConfig;
  active: PkActivePowerup[];
  cooldowns: PkPowerupCooldown[];
  inactiveTargets: unknown[];
}

function defaultRule(own: Partial<PkPowerupRule> = {}): PkPowerupRule {
  return {
    enabled: false,
    giftIds: [],
    durationMs: 30_000,
    cooldownMs: 30_000,
    multiplier: 2,
    chancePercent: 100,
    stealPercent: 30,
    targets: {},
    ...own,
  };
}

export function defaultPkPowerupsConfig(): PkPowerupsConfig {
  return {
    enabled: true,
    stunHammerStyle: 1,
    items: {
      boost: defaultRule(),
      steal: defaultRule({ durationMs: 20_000 }),
      mist: defaultRule(),
      critical: defaultRule({ multiplier: 5, chancePercent: 30 }),
      stun: defaultRule({ durationMs: 20_000 }),
      cleanse: defaultRule({ durationMs: 0, cooldownMs: 0 }),
    },
  };
}

export function emptyPkPowerups(): PkPowerupsState {
  return { config: defaultPkPowerupsConfig(), active: [], cooldowns: [], inactiveTargets: [] };
}

/**
 * The stored rules over the default ones. A stored field is taken as it is, so that a rule with fields of a
 * newer room server goes back to it whole. There is no master switch: `enabled` is true whatever is stored.
 */
export function pkPowerupsConfigOf(value: unknown): PkPowerupsConfig {
  const config = defaultPkPowerupsConfig();
  if (!isRecord(value)) return config;
  if (isOneOf(STUN_HAMMER_STYLES, value.stunHammerStyle)) config.stunHammerStyle = value.stunHammerStyle;
  const items = isRecord(value.items) ? value.items : {};
  for (const kind of PK_POWERUP_KINDS) {
    const stored = ownValue(items, kind);
    if (!isRecord(stored)) continue;
    const giftIds: string[] = Array.isArray(stored.giftIds) ? stored.giftIds : [];
    config.items[kind] = {
      ...config.items[kind],
      ...stored,
      giftIds: giftIds.slice(0, MAX_PK_POWERUP_GIFTS),
      targets: {},
    };
  }
  return config;
}

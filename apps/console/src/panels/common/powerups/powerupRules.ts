import {
  PK_POWERUP_KINDS,
  type PkPowerupKind,
  type PkPowerupRule,
  type PkPowerupsConfig,
  pkPowerupsConfigOf,
  type RoomCommand,
  type RoomState,
} from '@kelvo/protocol';
import { roomReader } from '../../../commands/editing/roomReader';
import { readingPercents } from '../../../components/kit/direction';
import { STR } from '../../../locales';

/** What each power-up does, and what it takes to fire it. */

export interface Powerup extends PkPowerupRule {
  kind: PkPowerupKind;
}

export const readPowerupsConfig = roomReader(({ pk }) => pk.powerups.config, pkPowerupsConfigOf);

/** All of them, in their one order. */
export const readPowerups = roomReader(readPowerupsConfig, ({ items }): readonly Powerup[] =>
  PK_POWERUP_KINDS.map((kind) => ({ kind, ...items[kind] })),
);

export function configurePowerups(room: RoomState, powerups: readonly Powerup[]): RoomCommand {
  const items = Object.fromEntries(powerups.map(({ kind, ...rule }) => [kind, rule]));
  const config = { ...readPowerupsConfig(room), items: items as PkPowerupsConfig['items'] };
  return { cmd: 'pk.configurePowerups', config };
}

/** Hits another side; the others work for the side that uses them. */
export const isOffensive = (kind: PkPowerupKind) => kind === 'steal' || kind === 'stun';

/** Without a gift, only the host can fire it. */
const isMissingGift = ({ enabled, giftIds }: PkPowerupRule) => enabled && giftIds.length === 0;

export function powerupsNeedAttention({ items }: PkPowerupsConfig): boolean {
  return Object.values(items).some(isMissingGift);
}

export function powerupEffectText({ kind, durationMs, ...rule }: Powerup): string {
  return readingPercents(STR.pkPowerups.effects[kind]({ ...rule, seconds: Math.round(durationMs / 1000) }));
}

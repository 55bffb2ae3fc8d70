import { isOneOf } from '../room/values';
import {
  type GiftDrawKind,
  type GiftDrawTiming,
  type PrizeDrawState,
  SLOT_MACHINE_MAX_PRIZES,
} from './machineGames';

/** The games whose prizes show as fish, toys or capsules, with draw tiers and a hidden prize. */
export const SPECIES_KINDS = ['fishing', 'clawMachine', 'gacha'] as const satisfies readonly GiftDrawKind[];
export type SpeciesKind = (typeof SPECIES_KINDS)[number];

export function isSpeciesKind(kind: unknown): kind is SpeciesKind {
  return isOneOf(SPECIES_KINDS, kind);
}

/** The picture of the rarest fish, toy or capsule. */
export const GOLDEN_PRIZE = SLOT_MACHINE_MAX_PRIZES - 1;
/** The prize id that the hidden prize has in the history. */
export const HIDDEN_PRIZE_ID = 'hidden';

export interface HiddenPrize {
  enabled: boolean;
  label: string;
  weight: number;
}

export const DEFAULT_HIDDEN_PRIZE: Readonly<HiddenPrize> = { enabled: false, label: '', weight: 1 };

export interface SpeciesMiss<Kind extends string = string> {
  kind: Kind;
  enabled: boolean;
  text: string;
}

/** One level of a species game: a better gift gives a better tool and a better chance. */
export interface DrawTier {
  id: string;
  name: string;
  /** One of the game's tools; a stored tool that is no longer offered stays. */
  tool: string;
  thresholdDiamonds: number;
  giftIds: string[];
  /** Times the first tier's chance to win; always 1 on the first tier. */
  multiplier: number;
}

export const DRAW_TIERS_MAX = 5;
export const DRAW_TIER_NAME_MAX_LEN = 20;
export const DRAW_TIER_THRESHOLD_MAX = 100_000;
export const DRAW_TIER_MULTIPLIER_MAX = 100;

/** The multiplier offered for a new tier at `index`, counted from 0. */
export function defaultDrawTierMultiplier(index: number): number {
  return index <= 0 ? 1 : Math.min(5, index + 1);
}

/** The fields that the three species games share beyond their prizes. */
export interface SpeciesDrawState extends PrizeDrawState, Pick<GiftDrawTiming, 'revealMs'> {
  showBackground: boolean;
  tiers: DrawTier[];
}

/** The same limits hold for all three. Each game has a name of its own for them. */
export {
  DEFAULT_HIDDEN_PRIZE as DEFAULT_HIDDEN_FISH,
  DRAW_TIER_MULTIPLIER_MAX as FISHING_TIER_MULTIPLIER_MAX,
  DRAW_TIER_MULTIPLIER_MAX as CLAW_MACHINE_TIER_MULTIPLIER_MAX,
  DRAW_TIER_MULTIPLIER_MAX as GACHA_TIER_MULTIPLIER_MAX,
  DRAW_TIER_NAME_MAX_LEN as FISHING_TIER_NAME_MAX_LEN,
  DRAW_TIER_NAME_MAX_LEN as CLAW_MACHINE_TIER_NAME_MAX_LEN,
  DRAW_TIER_NAME_MAX_LEN as GACHA_TIER_NAME_MAX_LEN,
  DRAW_TIER_THRESHOLD_MAX as FISHING_TIER_THRESHOLD_MAX,
  DRAW_TIER_THRESHOLD_MAX as CLAW_MACHINE_TIER_THRESHOLD_MAX,
  DRAW_TIER_THRESHOLD_MAX as GACHA_TIER_THRESHOLD_MAX,
  DRAW_TIERS_MAX as FISHING_MAX_TIERS,
  DRAW_TIERS_MAX as CLAW_MACHINE_MAX_TIERS,
  DRAW_TIERS_MAX as GACHA_MAX_TIERS,
  defaultDrawTierMultiplier as defaultFishingTierMultiplier,
  defaultDrawTierMultiplier as defaultClawMachineTierMultiplier,
  defaultDrawTierMultiplier as defaultGachaTierMultiplier,
  GOLDEN_PRIZE as FISHING_GOLDEN_FISH,
  GOLDEN_PRIZE as CLAW_MACHINE_GOLDEN_PRIZE,
  GOLDEN_PRIZE as GACHA_GOLDEN_PRIZE,
  HIDDEN_PRIZE_ID as FISHING_HIDDEN_FISH_ID,
  HIDDEN_PRIZE_ID as CLAW_MACHINE_HIDDEN_PRIZE_ID,
  HIDDEN_PRIZE_ID as GACHA_HIDDEN_PRIZE_ID,
  SLOT_MACHINE_MAX_PRIZES as FISHING_MAX_PRIZES,
  SLOT_MACHINE_MAX_PRIZES as CLAW_MACHINE_MAX_PRIZES,
  SLOT_MACHINE_MAX_PRIZES as GACHA_MAX_PRIZES,
};

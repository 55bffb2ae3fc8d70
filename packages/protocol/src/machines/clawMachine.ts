/*
 * Defines the claw machine game: its skins, tools, kinds of miss, time limits and the default
 * record of a room. emptyClawMachine puts that record together from the shared trigger and play
 * fields, six prizes and one entry for each kind of miss, with the texts looked up by the language
 * passed in. The skin list also decides which misses are offered for a skin.
 */
import { localized } from '../room/languages';
import { isOneOf } from '../room/values';
import {
  CLAW_MACHINE_DEFAULT_MISS_TEXTS,
  CLAW_MACHINE_DEFAULT_PRIZE_LABELS,
  CLAW_MACHINE_IDLE_TEXT_DIAMONDS,
} from './clawMachineTexts';
import { defaultTrigger, idlePrompts, nothingPlayed, sixPrizes } from './machineGameDefaults';
import type { GiftDrawPrize, GiftDrawTiming } from './machineGames';
import { SLOT_MACHINE_REVEAL_MS, SLOT_MACHINE_SPIN_MS } from './slotMachine';
import {
  DEFAULT_HIDDEN_PRIZE,
  type HiddenPrize,
  type SpeciesDrawState,
  type SpeciesMiss,
} from './speciesGames';

export const CLAW_MACHINE_SKIN_IDS = ['taiwan_claw_shop', 'japan_ufo_catcher', 'boutique_showcase'] as const;
export type ClawMachineSkin = (typeof CLAW_MACHINE_SKIN_IDS)[number];
export const DEFAULT_CLAW_MACHINE_SKIN: ClawMachineSkin = 'taiwan_claw_shop';

export const CLAW_MACHINE_TOOLS = [
  'basic_claw',
  'silver_claw',
  'golden_claw',
  'diamond_claw',
  'legendary_claw',
] as const;

/**
 * The default is the slot machine's 4000 ms spin, so a change there moves this one too; it has to
 * stay between the two limits below.
 */
export const CLAW_MACHINE_GRAB_MS = SLOT_MACHINE_SPIN_MS;
export const CLAW_MACHINE_GRAB_MS_MIN = 1000;
export const CLAW_MACHINE_GRAB_MS_MAX = 10_000;
export const CLAW_MACHINE_REVEAL_MS = SLOT_MACHINE_REVEAL_MS;
export const CLAW_MACHINE_REVEAL_MS_MIN = 1000;
export const CLAW_MACHINE_REVEAL_MS_MAX = 15_000;

/**
 * The order here is also the order of the misses in a default record.
 */
export const CLAW_MACHINE_MISS_KINDS = ['dropped', 'slipped', 'stuck', 'empty_grab'] as const;
export type ClawMachineMissKind = (typeof CLAW_MACHINE_MISS_KINDS)[number];

export interface ClawMachineState extends SpeciesDrawState, Pick<GiftDrawTiming, 'grabMs'> {
  misses: SpeciesMiss[];
  /** The strip of prizes and the hint at the bottom of the widget. */
  showPanel: boolean;
  hiddenPrize: HiddenPrize;
  hiddenPrizeRevealed: boolean;
}

/**
 * The three known skins share all four kinds. An unknown skin, null or undefined gets 'dropped'
 * alone, so the result is never empty.
 */
export function clawMachineMissKindsForSkin(skin?: string | null): readonly ClawMachineMissKind[] {
  return isOneOf(CLAW_MACHINE_SKIN_IDS, skin) ? CLAW_MACHINE_MISS_KINDS : ['dropped'];
}

export function defaultClawMachineMissText(kind: ClawMachineMissKind, lang: string = 'zh-TW'): string {
  return localized(CLAW_MACHINE_DEFAULT_MISS_TEXTS[kind], lang);
}

/**
 * An omitted language passes through as undefined, which makes defaultClawMachineMissText use its
 * own zh-TW default.
 */
export function defaultClawMachineMisses(lang?: string): SpeciesMiss<ClawMachineMissKind>[] {
  return CLAW_MACHINE_MISS_KINDS.map((kind) => ({
    kind,
    enabled: true,
    text: defaultClawMachineMissText(kind, lang),
  }));
}

export function defaultClawMachinePrizes(lang: string = 'zh-TW'): GiftDrawPrize[] {
  return sixPrizes(CLAW_MACHINE_DEFAULT_PRIZE_LABELS, lang);
}

export const clawMachineIdleText = idlePrompts(CLAW_MACHINE_IDLE_TEXT_DIAMONDS);

/**
 * The six prizes weigh 1+2+3+4+4+6 = 20 and the miss 80, so a play wins in 20 of 100 cases while
 * the hidden prize is off. DEFAULT_HIDDEN_PRIZE is one shared constant and is copied here; without
 * the copy, enabling it in one room would enable it in every later default.
 */
export function emptyClawMachine(lang: string = 'zh-TW'): ClawMachineState {
  return {
    ...defaultTrigger(),
    prizes: defaultClawMachinePrizes(lang),
    missWeight: 80,
    misses: defaultClawMachineMisses(lang),
    idleText: clawMachineIdleText(lang),
    idleTextEnabled: true,
    idleTextAuto: true,
    skin: DEFAULT_CLAW_MACHINE_SKIN,
    grabMs: CLAW_MACHINE_GRAB_MS,
    revealMs: CLAW_MACHINE_REVEAL_MS,
    showBackground: true,
    showPanel: true,
    tiers: [],
    hiddenPrize: { ...DEFAULT_HIDDEN_PRIZE },
    hiddenPrizeRevealed: false,
    ...nothingPlayed(),
  };
}

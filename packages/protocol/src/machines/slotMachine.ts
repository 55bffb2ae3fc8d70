/*
 * Defines the slot machine: its skins, its fixed times and the default record of a room with three
 * prizes and one miss text. The prizes come from a triple of labels in the chosen language, to
 * which fixed ids, weights and pictures are attached by position.
 */
import { localized } from '../room/languages';
import { defaultTrigger, idlePrompts, nothingPlayed } from './machineGameDefaults';
import type { GiftDrawPrize, PrizeDrawState } from './machineGames';
import {
  SLOT_MACHINE_DEFAULT_MISS_TEXTS,
  SLOT_MACHINE_DEFAULT_PRIZE_LABELS,
  SLOT_MACHINE_IDLE_TEXT_DIAMONDS,
  type ThreePrizeLabels,
} from './slotMachineTexts';

export const SLOT_MACHINE_SKIN_IDS = [
  'night_market_gacha',
  'dragon_palace_aquarium',
  'pixel_arcade',
  'casino_classic',
  'cyber_neon',
] as const;
export type SlotMachineSkin = (typeof SLOT_MACHINE_SKIN_IDS)[number];
export const DEFAULT_SLOT_MACHINE_SKIN: SlotMachineSkin = 'night_market_gacha';

/** Both times are fixed: the slot machine has no timing settings. */
export const SLOT_MACHINE_SPIN_MS = 4000;
/**
 * Fishing, claw machine and gacha use this and the spin time as their default times, so a change
 * here reaches them too.
 */
export const SLOT_MACHINE_REVEAL_MS = 8000;

export interface SlotMachineState extends PrizeDrawState {
  missText: string;
}

/**
 * The position of a label sets its odds: the first is the rarest with weight 1, the last the most
 * common with 14.
 */
export function slotMachinePrizesFromLabels(labels: ThreePrizeLabels): GiftDrawPrize[] {
  return [
    { id: 'p1', label: labels[0], weight: 1, symbol: 0 },
    { id: 'p2', label: labels[1], weight: 5, symbol: 1 },
    { id: 'p3', label: labels[2], weight: 14, symbol: 2 },
  ];
}

export function defaultSlotMachinePrizes(lang: string = 'zh-TW'): GiftDrawPrize[] {
  return slotMachinePrizesFromLabels(localized(SLOT_MACHINE_DEFAULT_PRIZE_LABELS, lang));
}

export const slotMachineIdleText = idlePrompts(SLOT_MACHINE_IDLE_TEXT_DIAMONDS);

/**
 * Prize weights of 1+5+14 = 20 stand against 80 for the miss, so one play in five wins by default.
 */
export function emptySlotMachine(lang: string = 'zh-TW'): SlotMachineState {
  return {
    ...defaultTrigger(),
    prizes: defaultSlotMachinePrizes(lang),
    missWeight: 80,
    missText: localized(SLOT_MACHINE_DEFAULT_MISS_TEXTS, lang),
    idleText: slotMachineIdleText(lang),
    idleTextEnabled: true,
    idleTextAuto: true,
    skin: DEFAULT_SLOT_MACHINE_SKIN,
    ...nothingPlayed(),
  };
}

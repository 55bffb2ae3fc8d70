/*
 * Defines the pinball game, in which the board decides how many prizes there are. A skin name is
 * first reduced to a known board, the board gives the number of holes, and that number selects a
 * row of weights from which one prize per hole is built. emptyPinball combines these prizes with
 * the shared fields and texts, in English unless another language is asked for.
 */
import { localized } from '../room/languages';
import { oneOf } from '../room/values';
import { defaultTrigger, idlePrompts, nothingPlayed } from './machineGameDefaults';
import type { GiftDrawPrize, GiftDrawTiming, PrizeDrawState } from './machineGames';
import {
  PINBALL_IDLE_TEXT_DIAMONDS,
  PINBALL_MISS_TEXT,
  PINBALL_PRIZE_LABELS,
  PINBALL_TEST_TEXT,
} from './pinballTexts';

export const PINBALL_SKIN_IDS = ['night_market', 'grocery_shop', 'arcade_lanes'] as const;
export type PinballSkin = (typeof PINBALL_SKIN_IDS)[number];
export const DEFAULT_PINBALL_SKIN: PinballSkin = 'night_market';

/** Default weights by the number of holes of the board. */
export const PINBALL_DEFAULT_PRIZE_WEIGHTS = {
  7: [2, 5, 3, 2, 4, 1, 3],
  5: [3, 6, 4, 3, 4],
} as const;
/**
 * Only the hole counts that have a row of weights are valid, so a board with another count needs a
 * new row first.
 */
export type PinballSlotCount = keyof typeof PINBALL_DEFAULT_PRIZE_WEIGHTS;

/** The holes of each board; every hole is one prize. */
export const PINBALL_SKIN_SLOTS: Readonly<Record<PinballSkin, PinballSlotCount>> = {
  night_market: 7,
  grocery_shop: 5,
  arcade_lanes: 7,
};

export const PINBALL_LAUNCH_MS = 4000;
export const PINBALL_LAUNCH_MS_MIN = 1000;
export const PINBALL_LAUNCH_MS_MAX = 10_000;
export const PINBALL_REVEAL_MS = 3000;
export const PINBALL_REVEAL_MS_MIN = 1000;
export const PINBALL_REVEAL_MS_MAX = 15_000;

export interface PinballState extends PrizeDrawState, Pick<GiftDrawTiming, 'launchMs' | 'revealMs'> {
  missText: string;
  /** The label that test launches carry on the widget. */
  testText: string;
  showBackground: boolean;
}

/**
 * Takes any raw value and falls back to 'night_market', so code behind it can index by board
 * without a check.
 */
export function pinballSkinOf(raw: unknown): PinballSkin {
  return oneOf(PINBALL_SKIN_IDS, raw, DEFAULT_PINBALL_SKIN);
}

/**
 * Unknown boards count as the default one: 'grocery_shop' gives 5, 'retired_board' gives 7.
 */
export function pinballSlotCount(raw: unknown): PinballSlotCount {
  return PINBALL_SKIN_SLOTS[pinballSkinOf(raw)];
}

/** One prize for each hole, from at least as many labels. */
export function pinballPrizesFromLabels(labels: readonly string[], slots: PinballSlotCount): GiftDrawPrize[] {
  // The weights set the length: surplus labels are ignored and a missing one becomes an empty
  // string. Ids count from 1 and holes from 0, so 'p1' belongs to hole 0.
  return PINBALL_DEFAULT_PRIZE_WEIGHTS[slots].map((weight, hole) => ({
    id: `p${hole + 1}`,
    label: labels[hole] ?? '',
    weight,
    symbol: hole,
  }));
}

/**
 * Pass the skin that the record will have; without it the result has the seven prizes of
 * 'night_market', too many for the five holes of 'grocery_shop'.
 */
export function defaultPinballPrizes(
  lang: string = 'en',
  skin: string = DEFAULT_PINBALL_SKIN,
): GiftDrawPrize[] {
  return pinballPrizesFromLabels(localized(PINBALL_PRIZE_LABELS, lang), pinballSlotCount(skin));
}

export const pinballIdleText = idlePrompts(PINBALL_IDLE_TEXT_DIAMONDS, 'en');

/**
 * Both rows of weights add up to 20 and the miss weight is 0, so by default each ball wins; the
 * hole of weight 5 gets 5 of 20, or 25%.
 */
export function emptyPinball(lang: string = 'en'): PinballState {
  return {
    ...defaultTrigger(),
    prizes: defaultPinballPrizes(lang),
    missWeight: 0,
    missText: localized(PINBALL_MISS_TEXT, lang, 'en'),
    idleText: pinballIdleText(lang),
    idleTextAuto: true,
    idleTextEnabled: true,
    testText: localized(PINBALL_TEST_TEXT, lang, 'en'),
    skin: DEFAULT_PINBALL_SKIN,
    launchMs: PINBALL_LAUNCH_MS,
    revealMs: PINBALL_REVEAL_MS,
    showBackground: true,
    ...nothingPlayed(),
  };
}

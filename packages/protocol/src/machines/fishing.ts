/*
 * Defines the fishing game: six scenes, the misses that suit each, time limits and the default
 * record of a room. A record carries all kinds of miss, while fishingMissKindsForSkin narrows them
 * to those of one scene. Miss texts are resolved in two steps, first by scene and then by the
 * general table, before the language is applied. Prize labels and default times are borrowed from
 * the slot machine.
 */
import { type LocalizedText, localized } from '../room/languages';
import { ownValue } from '../room/values';
import {
  FISHING_DEFAULT_MISS_TEXTS,
  FISHING_IDLE_TEXT_DIAMONDS,
  FISHING_SKIN_MISS_TEXTS,
} from './fishingTexts';
import { defaultTrigger, idlePrompts, nothingPlayed } from './machineGameDefaults';
import type { GiftDrawPrize, GiftDrawTiming } from './machineGames';
import { SLOT_MACHINE_REVEAL_MS, SLOT_MACHINE_SPIN_MS } from './slotMachine';
import { SLOT_MACHINE_DEFAULT_PRIZE_LABELS } from './slotMachineTexts';
import {
  DEFAULT_HIDDEN_PRIZE,
  GOLDEN_PRIZE,
  type HiddenPrize,
  type SpeciesDrawState,
  type SpeciesMiss,
} from './speciesGames';

export const FISHING_SKIN_IDS = [
  'lakeside_dock',
  'night_market_goldfish',
  'deep_sea',
  'koi_garden',
  'ice_fishing',
  'shrimp_pond',
] as const;
export type FishingSkin = (typeof FISHING_SKIN_IDS)[number];
export const DEFAULT_FISHING_SKIN: FishingSkin = 'lakeside_dock';

export const FISHING_TIER_TOOLS = [
  'rod',
  'silver_rod',
  'golden_rod',
  'diamond_rod',
  'legendary_rod',
] as const;

/**
 * Starts at the slot machine's 4000 ms, but unlike there it is a field of the record, with the
 * limits below.
 */
export const FISHING_CAST_MS = SLOT_MACHINE_SPIN_MS;
export const FISHING_CAST_MS_MIN = 1000;
export const FISHING_CAST_MS_MAX = 10_000;
export const FISHING_REVEAL_MS = SLOT_MACHINE_REVEAL_MS;
export const FISHING_REVEAL_MS_MIN = 1000;
export const FISHING_REVEAL_MS_MAX = 15_000;

/**
 * A kind added here needs a general text, and it lengthens every default record, because
 * defaultFishingMisses makes one entry for each.
 */
export const FISHING_MISS_KINDS = [
  'boot',
  'escaped',
  'can',
  'weed',
  'net_torn',
  'marble',
  'plastic_bag',
  'duck_toy',
  'bottle_letter',
  'shell',
  'maple_leaf',
  'geta',
  'coin',
  'ice_block',
  'glove',
  'fish_bone',
  'noodle_cup',
] as const;
export type FishingMissKind = (typeof FISHING_MISS_KINDS)[number];

/** The misses that suit each scene, in the order in which the editor shows them. */
export const FISHING_SKIN_MISS_KINDS: Readonly<Record<FishingSkin, readonly FishingMissKind[]>> = {
  lakeside_dock: ['escaped', 'boot', 'can', 'weed'],
  night_market_goldfish: ['escaped', 'net_torn', 'marble', 'plastic_bag', 'duck_toy'],
  deep_sea: ['escaped', 'weed', 'bottle_letter', 'shell'],
  koi_garden: ['escaped', 'maple_leaf', 'geta', 'coin'],
  ice_fishing: ['escaped', 'ice_block', 'glove', 'fish_bone'],
  shrimp_pond: ['escaped', 'boot', 'can', 'noodle_cup'],
};

export interface FishingState extends SpeciesDrawState, Pick<GiftDrawTiming, 'castMs'> {
  /** Every kind of miss; the skin decides which of them the editor offers. */
  misses: SpeciesMiss[];
  hiddenFish: HiddenPrize;
  hiddenFishRevealed: boolean;
}

/**
 * An unknown skin, a missing one and an inherited name such as 'toString' all give ['escaped'],
 * the one miss that all six scenes have in common.
 */
export function fishingMissKindsForSkin(skin?: string | null): readonly FishingMissKind[] {
  return ownValue(FISHING_SKIN_MISS_KINDS, skin) ?? ['escaped'];
}

/**
 * The scene's own wording wins over the general one: in English 'boot' is an old boot by default,
 * but an old flip-flop in 'shrimp_pond'. An unknown skin gets the general text.
 */
export function defaultFishingMissText(
  kind: FishingMissKind,
  lang: string = 'zh-TW',
  skin: string = DEFAULT_FISHING_SKIN,
): string {
  // The type argument makes each entry optional, so the compiler insists on the fallback below for
  // a kind that the scene does not reword.
  const ofSkin = ownValue<Partial<Record<string, LocalizedText>>>(FISHING_SKIN_MISS_TEXTS, skin)?.[kind];
  return localized(ofSkin ?? FISHING_DEFAULT_MISS_TEXTS[kind], lang);
}

/**
 * The skin changes only the wording, not the number of entries, so a room that switches scenes
 * already has an entry for each miss of the new one.
 */
export function defaultFishingMisses(lang?: string, skin?: string): SpeciesMiss<FishingMissKind>[] {
  return FISHING_MISS_KINDS.map((kind) => ({
    kind,
    enabled: true,
    text: defaultFishingMissText(kind, lang, skin),
  }));
}

/** The slot machine's three prizes, as fish. */
export function defaultFishingPrizes(lang: string = 'zh-TW'): GiftDrawPrize[] {
  // Position matters: the first label goes to the rarest prize.
  const [first, second, third] = localized(SLOT_MACHINE_DEFAULT_PRIZE_LABELS, lang);
  // The weights add up to 20. Against the default miss weight of 80 they give chances of 1%, 5%
  // and 14% while no hidden prize is enabled.
  return [
    { id: 'p1', label: first, weight: 1, symbol: GOLDEN_PRIZE },
    { id: 'p2', label: second, weight: 5, symbol: 4 },
    { id: 'p3', label: third, weight: 14, symbol: 1 },
  ];
}

export const fishingIdleText = idlePrompts(FISHING_IDLE_TEXT_DIAMONDS);

/**
 * The misses are built without a skin, so their texts follow DEFAULT_FISHING_SKIN, the same
 * constant that fills the skin field; the two agree as long as both come from it.
 */
export function emptyFishing(lang: string = 'zh-TW'): FishingState {
  return {
    ...defaultTrigger(),
    prizes: defaultFishingPrizes(lang),
    missWeight: 80,
    misses: defaultFishingMisses(lang),
    idleText: fishingIdleText(lang),
    idleTextEnabled: true,
    idleTextAuto: true,
    skin: DEFAULT_FISHING_SKIN,
    castMs: FISHING_CAST_MS,
    revealMs: FISHING_REVEAL_MS,
    showBackground: true,
    tiers: [],
    hiddenFish: { ...DEFAULT_HIDDEN_PRIZE },
    hiddenFishRevealed: false,
    ...nothingPlayed(),
  };
}

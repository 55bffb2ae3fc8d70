import { GACHA_DEFAULT_PRIZE_LABELS, GACHA_IDLE_TEXT_DIAMONDS } from './gachaTexts';
import { localized } from './languages';
import { defaultTrigger, idlePrompt, nothingPlayed, sixPrizes } from './machineGameDefaults';
import {
  DEFAULT_HIDDEN_PRIZE,
  DRAW_TIER_MULTIPLIER_MAX,
  DRAW_TIER_NAME_MAX_LEN,
  DRAW_TIER_THRESHOLD_MAX,
  DRAW_TIERS_MAX,
  defaultDrawTierMultiplier,
  type GiftDrawPrize,
  type GiftDrawTiming,
  type HiddenPrize,
  SLOT_MACHINE_DEFAULT_THRESHOLD,
  SLOT_MACHINE_MAX_PRIZES,
  type SpeciesDrawState,
} from './machineGames';
import { SLOT_MACHINE_REVEAL_MS, SLOT_MACHINE_SPIN_MS } from './slotMachine';

export const GACHA_SKIN_IDS = [
  'japan_gashapon',
  'comic_engine',
  'graffiti_creature',
  'shrine_lucky_cat',
  'space_rocket',
  'potion_lab',
] as const;
export type GachaSkin = (typeof GACHA_SKIN_IDS)[number];
export const DEFAULT_GACHA_SKIN: GachaSkin = 'japan_gashapon';

export const GACHA_MAX_PRIZES = SLOT_MACHINE_MAX_PRIZES;
/** The picture of the rarest capsule. */
export const GACHA_GOLDEN_PRIZE = GACHA_MAX_PRIZES - 1;
/** The prize id that the hidden prize has in the history. */
export const GACHA_HIDDEN_PRIZE_ID = 'hidden';

export const GACHA_TOOLS = [
  'copper_coin',
  'silver_coin',
  'gold_coin',
  'diamond_coin',
  'rainbow_coin',
] as const;
export const GACHA_MAX_TIERS = DRAW_TIERS_MAX;
export const GACHA_TIER_NAME_MAX_LEN = DRAW_TIER_NAME_MAX_LEN;
export const GACHA_TIER_THRESHOLD_MAX = DRAW_TIER_THRESHOLD_MAX;
export const GACHA_TIER_MULTIPLIER_MAX = DRAW_TIER_MULTIPLIER_MAX;
export const defaultGachaTierMultiplier = defaultDrawTierMultiplier;

export const GACHA_TURN_MS = SLOT_MACHINE_SPIN_MS;
export const GACHA_TURN_MS_MIN = 1000;
export const GACHA_TURN_MS_MAX = 10_000;
export const GACHA_REVEAL_MS = SLOT_MACHINE_REVEAL_MS;
export const GACHA_REVEAL_MS_MIN = 1000;
export const GACHA_REVEAL_MS_MAX = 15_000;

export interface GachaState extends SpeciesDrawState, Pick<GiftDrawTiming, 'turnMs'> {
  /** The list of prizes and the hint on the widget. */
  showPanel: boolean;
  hiddenPrize: HiddenPrize;
  hiddenPrizeRevealed: boolean;
}

export function defaultGachaPrizes(lang: string = 'zh-TW'): GiftDrawPrize[] {
  return sixPrizes(GACHA_DEFAULT_PRIZE_LABELS, lang);
}

export function gachaIdleText(
  lang: string = 'zh-TW',
  threshold: number = SLOT_MACHINE_DEFAULT_THRESHOLD,
): string {
  return idlePrompt(localized(GACHA_IDLE_TEXT_DIAMONDS, lang), threshold);
}

export function emptyGacha(lang: string = 'zh-TW'): GachaState {
  return {
    ...defaultTrigger(),
    prizes: defaultGachaPrizes(lang),
    missWeight: 0,
    idleText: gachaIdleText(lang),
    idleTextEnabled: true,
    idleTextAuto: true,
    skin: DEFAULT_GACHA_SKIN,
    turnMs: GACHA_TURN_MS,
    revealMs: GACHA_REVEAL_MS,
    showBackground: true,
    showPanel: true,
    tiers: [],
    hiddenPrize: { ...DEFAULT_HIDDEN_PRIZE },
    hiddenPrizeRevealed: false,
    ...nothingPlayed(),
  };
}

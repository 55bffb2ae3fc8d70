/*
 * Defines the gacha game: its skins, coins, time limits and the default record of a room. It
 * follows the claw machine in its six prizes and hidden prize, but its record has no list of
 * misses and starts with a miss weight of zero. Labels and prompt are chosen by language when the
 * record is built.
 */
import { GACHA_DEFAULT_PRIZE_LABELS, GACHA_IDLE_TEXT_DIAMONDS } from './gachaTexts';
import { defaultTrigger, idlePrompts, nothingPlayed, sixPrizes } from './machineGameDefaults';
import type { GiftDrawPrize, GiftDrawTiming } from './machineGames';
import { SLOT_MACHINE_REVEAL_MS, SLOT_MACHINE_SPIN_MS } from './slotMachine';
import { DEFAULT_HIDDEN_PRIZE, type HiddenPrize, type SpeciesDrawState } from './speciesGames';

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

export const GACHA_TOOLS = [
  'copper_coin',
  'silver_coin',
  'gold_coin',
  'diamond_coin',
  'rainbow_coin',
] as const;

/**
 * Follows the slot machine's spin time, so raising that above 10,000 ms would put this default
 * outside its own limits.
 */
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

export const gachaIdleText = idlePrompts(GACHA_IDLE_TEXT_DIAMONDS);

/**
 * With a miss weight of 0 the prizes share the whole draw: their weights add up to 20, so p1 comes
 * up in 1 of 20 plays (5%) and p6 in 6 of 20 (30%) while the hidden prize is off.
 */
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

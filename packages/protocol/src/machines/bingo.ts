import { localized } from '../room/languages';
import { BINGO_EXHAUSTED_TEXT, BINGO_IDLE_TEXT_DIAMONDS } from './bingoTexts';
import { defaultTrigger, idlePrompts, nothingPlayed } from './machineGameDefaults';
import type { GiftDrawState, GiftDrawTiming } from './machineGames';

export const BINGO_SKIN_IDS = ['retro_pixel_arcade', 'space_meteor'] as const;
export type BingoSkin = (typeof BINGO_SKIN_IDS)[number];
export const DEFAULT_BINGO_SKIN: BingoSkin = 'retro_pixel_arcade';

/** Bounds of both ends of the number range. */
export const BINGO_MAX_NUMBER_MIN = 1;
export const BINGO_MAX_NUMBER_MAX = 99;
export const BINGO_DEFAULT_MAX_NUMBER = 75;
export const UK_MAX_NUMBER = 90;
/** The 75-ball game shows its numbers in rows of 15, one for each letter of the word. */
export const BINGO_LETTER_MAX_NUMBER = 75;
export const BINGO_LETTER_SPAN = 15;

export const BINGO_CRUISE_MS = 2500;
export const BINGO_CRUISE_MS_MIN = 1000;
export const BINGO_CRUISE_MS_MAX = 8000;
export const BINGO_REVEAL_MS = 2500;
export const BINGO_REVEAL_MS_MIN = 1000;
export const BINGO_REVEAL_MS_MAX = 10_000;

export interface BingoState extends GiftDrawState, Pick<GiftDrawTiming, 'cruiseMs' | 'revealMs'> {
  showBackground: boolean;
  /** The ticker of the balls drawn this round. */
  showBoard: boolean;
  minNumber: number;
  maxNumber: number;
  drawn: number[];
  roundNo: number;
  /** Every number of the range is drawn. */
  exhausted: boolean;
  /** Balls that wait to be drawn. */
  pending: number;
  exhaustedText: string;
}

export const bingoIdleText = idlePrompts(BINGO_IDLE_TEXT_DIAMONDS);

export function bingoExhaustedText(lang: string = 'zh-TW'): string {
  return localized(BINGO_EXHAUSTED_TEXT, lang);
}

export function emptyBingo(lang: string = 'zh-TW'): BingoState {
  return {
    ...defaultTrigger(),
    idleText: bingoIdleText(lang),
    idleTextEnabled: true,
    idleTextAuto: true,
    skin: DEFAULT_BINGO_SKIN,
    cruiseMs: BINGO_CRUISE_MS,
    revealMs: BINGO_REVEAL_MS,
    showBackground: true,
    showBoard: true,
    minNumber: BINGO_MAX_NUMBER_MIN,
    maxNumber: BINGO_DEFAULT_MAX_NUMBER,
    drawn: [],
    roundNo: 1,
    exhausted: false,
    pending: 0,
    exhaustedText: bingoExhaustedText(lang),
    ...nothingPlayed(),
  };
}

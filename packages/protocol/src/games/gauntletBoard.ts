import { barColorsEntry, type PkBarColors } from '../pk/pkBarColors';
import { identityDisplayOf, type PkBarMotion, type PkIdentityDisplay, pkBarMotionOf } from '../pk/pkDisplay';
import { PK_IDENTITY_LAYOUTS, type PkIdentityLayout, pkIdentityLayoutOf } from '../pk/pkIdentityLayouts';
import type { Localized } from '../room/languages';
import { booleanOr, isRecord, textOr } from '../room/values';

/**
 * The display of the gauntlet's own board. It looks like the PK score display but has its own defaults and
 * switches, and no push board.
 */
export interface GauntletBoardDisplay {
  showCountdown: boolean;
  showRound: boolean;
  /** A solid black panel behind the board. */
  blackBackground: boolean;
  showWinStreak: boolean;
  showGifterAvatar: boolean;
  /** A gold glow and a No.1 mark on the leading seat. */
  showLeaderGlow: boolean;
  /** Blank means the default title of the overlay's language. */
  defenderTitle: string;
  challengerTitle: string;
  barMotion: PkBarMotion;
  /** A light, see-through panel behind the board. */
  showBackplate: boolean;
  identityLayout: PkIdentityLayout;
  /** Absent when every colour is the style's own. */
  barColors?: PkBarColors;
}

export const GAUNTLET_BOARD_DISPLAY_DEFAULT: Readonly<GauntletBoardDisplay> = {
  showCountdown: true,
  showRound: true,
  blackBackground: false,
  showWinStreak: true,
  showGifterAvatar: true,
  showLeaderGlow: false,
  defenderTitle: '',
  challengerTitle: '',
  barMotion: 'none',
  showBackplate: false,
  identityLayout: 'below',
};

export function gauntletBoardDisplayOf(raw: unknown): GauntletBoardDisplay {
  const stored = isRecord(raw) ? raw : {};
  const fallback = GAUNTLET_BOARD_DISPLAY_DEFAULT;
  return {
    showCountdown: booleanOr(stored.showCountdown, fallback.showCountdown),
    showRound: booleanOr(stored.showRound, fallback.showRound),
    blackBackground: booleanOr(stored.blackBackground, fallback.blackBackground),
    showWinStreak: booleanOr(stored.showWinStreak, fallback.showWinStreak),
    showGifterAvatar: booleanOr(stored.showGifterAvatar, fallback.showGifterAvatar),
    showLeaderGlow: booleanOr(stored.showLeaderGlow, fallback.showLeaderGlow),
    defenderTitle: textOr(stored.defenderTitle, fallback.defenderTitle),
    challengerTitle: textOr(stored.challengerTitle, fallback.challengerTitle),
    barMotion: pkBarMotionOf(stored.barMotion),
    showBackplate: booleanOr(stored.showBackplate, fallback.showBackplate),
    identityLayout: pkIdentityLayoutOf(stored.identityLayout),
    ...barColorsEntry(stored.barColors),
  };
}

/** What each seat shows, from the room's gauntlet record; `displayMode` is the older form of the setting. */
export function gauntletIdentityDisplayOf(gauntlet: unknown): PkIdentityDisplay {
  const stored = isRecord(gauntlet) ? gauntlet : {};
  if (stored.identityDisplay) return identityDisplayOf(stored.identityDisplay);
  const hostsShown = stored.displayMode !== 'gift';
  return { showName: hostsShown, showAvatar: hostsShown, showSticker: true, showScore: true };
}

export function gauntletIdentityLayoutChoices(seats: number): readonly PkIdentityLayout[] {
  return seats >= 3 ? PK_IDENTITY_LAYOUTS.filter((layout) => layout !== 'pill') : PK_IDENTITY_LAYOUTS;
}

/** The longest title, in characters, that the title editors accept; the readers never cut one. */
export const GAUNTLET_TITLE_MAX = 9;

export interface GauntletTitles {
  defender: string;
  challenger: string;
}

export const GAUNTLET_DEFAULT_TITLES: Localized<GauntletTitles> = {
  ar: { defender: 'المدافع', challenger: 'المتحدي' },
  en: { defender: 'Defender', challenger: 'Challenger' },
  es: { defender: 'Defensor', challenger: 'Retador' },
  id: { defender: 'Defender', challenger: 'Challenger' },
  ja: { defender: '王者', challenger: 'チャレンジャー' },
  kk: { defender: 'Қорғаушы', challenger: 'Талапкер' },
  ko: { defender: '챔피언', challenger: '도전자' },
  ms: { defender: 'Pemegang Takhta', challenger: 'Pencabar' },
  ru: { defender: 'Чемпион', challenger: 'Претендент' },
  th: { defender: 'ผู้ครองตำแหน่ง', challenger: 'ผู้ท้าชิง' },
  uz: { defender: 'Himoyachi', challenger: 'Chaqiruvchi' },
  vi: { defender: 'Chủ đài', challenger: 'Kẻ thách thức' },
  'zh-CN': { defender: '擂主', challenger: '挑战者' },
  'zh-TW': { defender: '擂主', challenger: '挑戰者' },
};

/** Whether the two titles read alike in some language; a blank title stands for each language's default. */
export function gauntletTitlesCollide(defenderTitle: string, challengerTitle: string): boolean {
  const defender = defenderTitle.trim();
  const challenger = challengerTitle.trim();
  return Object.values(GAUNTLET_DEFAULT_TITLES).some(
    (defaults) =>
      (defender || defaults.defender).toLowerCase() === (challenger || defaults.challenger).toLowerCase(),
  );
}

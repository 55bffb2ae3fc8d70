import { identityDisplayOf } from '../pk/pkDisplay';
import type { InteractionVotesState } from '../pk/votes';
import { type LocalizedText, localized } from '../room/languages';
import type { RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import {
  type BaseGame,
  forGame,
  GAUNTLET_GAME,
  PK_CARD_GAME,
  supportsInteractionVotes,
  TEAMS_GAME,
} from './games';
import type { GauntletState } from './gauntlet';
import { GAUNTLET_BOARD_DISPLAY_DEFAULT } from './gauntletBoard';
import { seatedLineup } from './gauntletSeats';
import { GRID_CELL_BG_DEFAULT, GRID_SLOT_LAYOUT_DEFAULT, type GridState } from './grid';
import { GRID_CAROUSEL_SEC_DEFAULT } from './gridBoard';
import { GRID_COUNTDOWN_ALIGN_DEFAULT, GRID_FX_COLOR_DEFAULT } from './gridLooks';
import { MONOPOLY_FACTORY_SETTINGS, type MonopolyState } from './monopoly';
import { DEFAULT_MONOPOLY_STYLE } from './monopolyStyles';
import type { SoloState } from './solo';
import { DEFAULT_SOLO_CELEBRATE_STYLE, DEFAULT_SOLO_SKIN } from './soloDefaults';

/** What games begin with when they are loaded for the first time. */

export const freshGauntlet = (): GauntletState => ({
  phase: 'idle',
  playerCount: 2,
  durationMs: 180_000,
  rotation: 'champion',
  judge: 'allow_draw',
  ...seatedLineup([], 2),
  rosterRemovedCount: 0,
  bonusMultiplier: 1,
  lastRound: null,
  revive: null,
  reviveEnabled: false,
  streakThreshold: 10,
  reviveDurationMs: 60_000,
  reviveTargetDiamonds: 1000,
  reviveExtensions: [],
  streakBonus: { enabled: false, everyWins: 3, multiplierStep: 0.1, capPct: 0.5 },
  boardDisplay: { ...GAUNTLET_BOARD_DISPLAY_DEFAULT },
  identityDisplay: identityDisplayOf(undefined),
});

export const freshGrid = (): GridState => ({
  phase: 'idle',
  timerMode: 'timed',
  durationMs: 300_000,
  endsAt: null,
  pausedRemainingMs: null,
  roundNo: null,
  counting: true,
  outsideDiamonds: 0,
  slots: [],
  pages: [{ name: 'A', carouselSec: GRID_CAROUSEL_SEC_DEFAULT }],
  arrangement: 'row1',
  pageSize: null,
  cols: 4,
  decay: { mode: 'off', idleSec: 25, fadeRatePct: 5 },
  countdownPosition: 'top',
  countdownAlign: GRID_COUNTDOWN_ALIGN_DEFAULT,
  showScore: true,
  cellBg: GRID_CELL_BG_DEFAULT,
  fxColor: GRID_FX_COLOR_DEFAULT,
  top1Style: 'classic',
  slotLayout: GRID_SLOT_LAYOUT_DEFAULT,
  highlightTop: true,
});

/** The level of a performance that has just begun. */
const BASE_LEVEL_LABEL: LocalizedText = {
  'zh-TW': '起點',
  'zh-CN': '起点',
  en: 'Start',
  ja: 'スタート',
  ko: '시작',
  id: 'Awal',
  th: 'เริ่มต้น',
  vi: 'Điểm đầu',
  ms: 'Mula',
  ru: 'Начало',
  kk: 'Бастапқы',
  uz: 'Boshi',
  ar: 'البداية',
  es: 'Salida',
};

export const freshSolo = (lang: unknown): SoloState => ({
  phase: 'idle',
  style: 'stage',
  current: null,
  score: 0,
  endsAt: null,
  pausedRemainingMs: null,
  durationMs: 300_000,
  levels: [
    { at: 0, label: localized(BASE_LEVEL_LABEL, lang) },
    ...[200, 500, 1000].map((at) => ({ at, label: '' })),
  ],
  levelIndex: 0,
  passThreshold: 1000,
  targetMode: 'fixed',
  chaseFallback: 'fixedTarget',
  freeTiers: [],
  lastVerdict: null,
  queue: [],
  hallOfFame: [],
  roundCredits: [],
  eliminatedMemberIds: [],
  goalText: '',
  skin: DEFAULT_SOLO_SKIN,
  celebrateStyle: DEFAULT_SOLO_CELEBRATE_STYLE,
  bigFinalCountdown: false,
  countdownClock: false,
  hideScore: false,
  identityDisplay: { showName: true, showAvatar: true },
  fever: { enabled: true, minDurationMs: 60_000, carryBaseTime: true },
  encore: { enabled: false, thresholdPct: 120, extraMs: 30_000 },
  feverAvailable: false,
  inFever: false,
  encoreUsed: false,
});

/** Without its tiles: the room server lays them out. */
export const freshMonopoly = (): MonopolyState => ({
  phase: 'idle',
  paused: false,
  currentSide: null,
  turnIndex: 0,
  seats: [],
  tiles: [],
  funding: null,
  wheel: null,
  lastChance: null,
  lastRoll: null,
  summary: null,
  style: DEFAULT_MONOPOLY_STYLE,
  diceStyle: 'inherit',
  placeSet: 'auto',
  ...MONOPOLY_FACTORY_SETTINGS,
  ransomBaseDiamonds: 200,
  ransomMultipliers: [],
  zoneMultipliers: [1, 1.5, 2, 3],
  upgradeMultipliers: [1, 1.5, 2],
  diceRollMs: 1_200,
});

const freshVotes = (): InteractionVotesState => ({
  enabled: false,
  join: { mode: 'auto', keywords: {}, gridCommentEnabled: false, sideJoin: 'sticker' },
  comment: { mode: 'any', keywords: '', votesPer: 1, cooldownSec: 10 },
  like: { votesPer: 0.1, cooldownSec: 5 },
});

/** The field of the room that holds the game's own record. */
const RECORDS: Readonly<Record<BaseGame, keyof typeof FRESH_RECORDS | null>> = {
  [PK_CARD_GAME]: null,
  [TEAMS_GAME]: null,
  [GAUNTLET_GAME]: 'gauntlet',
  cheer_grid: 'grid',
  solo_spotlight: 'solo',
  monopoly_board: 'monopoly',
  ride_song_request: null,
};

/** `lang`: the language of default texts. */
export const FRESH_RECORDS = {
  gauntlet: freshGauntlet,
  grid: freshGrid,
  solo: freshSolo,
  monopoly: freshMonopoly,
  interactionVotes: freshVotes,
} satisfies { readonly [Field in keyof RoomState]?: (lang: unknown) => RoomState[Field] };

/** The records that a room still lacks for the game. */
export function freshRecordsFor(gameId: string, room: RoomState, lang: unknown): RoomStatePatch {
  const fields = [forGame(RECORDS, gameId), supportsInteractionVotes(gameId) && 'interactionVotes'] as const;
  const missing = fields.flatMap((field) => (field && !room[field] ? field : []));
  return Object.fromEntries(missing.map((field) => [field, FRESH_RECORDS[field](lang)]));
}

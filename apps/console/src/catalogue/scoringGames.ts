import {
  type BaseGame,
  baseGameOf,
  GAUNTLET_GAME,
  type OtherGame,
  ownValue,
  PK_CARD_GAME,
  RETIRED_GAMES,
  TEAMS_GAME,
} from '@kelvo/protocol';
import { STR } from '../locales/first';
import type { WidgetId } from './widgetCatalogue';

/** The scoring games that the console offers, what they are called, and which widget shows them. */

const gameLabels = STR.scoringPage.gameLabels;

export interface ScoringGame {
  id: BaseGame;
  label: string;
  /** Cards may hold it, but the console does not offer it. */
  hidden?: boolean;
}

/** In the order of the game picker. */
const GAMES: Readonly<Record<BaseGame, Omit<ScoringGame, 'id'>>> = {
  [PK_CARD_GAME]: { label: gameLabels.pk_duel_giftbind },
  [TEAMS_GAME]: { label: gameLabels.audience_teams, hidden: true },
  [GAUNTLET_GAME]: { label: gameLabels.arena_gauntlet },
  cheer_grid: { label: gameLabels.cheer_grid },
  solo_spotlight: { label: gameLabels.solo_spotlight },
  monopoly_board: { label: gameLabels.monopoly_board },
  ride_song_request: { label: gameLabels.ride_song_request },
};

export const SCORING_GAMES: readonly ScoringGame[] = (Object.keys(GAMES) as BaseGame[]).map((id) => ({
  id,
  ...GAMES[id],
}));

export function listedScoringGames(showHidden = false): readonly ScoringGame[] {
  return SCORING_GAMES.filter(({ hidden }) => showHidden || !hidden);
}

/** The gauntlet is chosen as a style of the PK duel. */
export function pickerScoringGames(): readonly ScoringGame[] {
  return listedScoringGames().filter(({ id }) => id !== GAUNTLET_GAME);
}

export function gauntletStyleOffered(): boolean {
  return listedScoringGames().some(({ id }) => id === GAUNTLET_GAME);
}

const GAME_LABELS: Readonly<Record<BaseGame, string>> = STR.widgetMeta.gameNames;

/** A game's name on screen; an id that has none stands for itself. */
export function gameLabel(gameId: string): string {
  const { pkDuelWithCount, pkDuelDefault } = STR.widgetMeta;
  const sides = /^pk_duel_(\d)$/.exec(gameId)?.[1];
  if (sides) return pkDuelWithCount(sides);
  if (baseGameOf(gameId) === PK_CARD_GAME) return pkDuelDefault;
  return ownValue(GAME_LABELS, gameId) ?? gameId;
}

/** Games outside the PK family, and the presets of the draw tools. */
const GAME_WIDGET: Readonly<Record<OtherGame, WidgetId> & Record<string, WidgetId>> = {
  ride_song_request: 'song',
  [TEAMS_GAME]: 'teams',
  lucky_wheel: 'wheel',
  penalty_wheel: 'wheel',
  omikuji: 'omikuji',
  poll: 'poll',
  // Its link is the full-stage link of the duels.
  [GAUNTLET_GAME]: 'pk',
  monopoly_board: 'monopoly',
  cheer_grid: 'grid',
  solo_spotlight: 'solo',
  wheel_dare: 'wheel',
  wheel_dance: 'wheel',
  wheel_emoji: 'wheel',
  wheel_truth: 'wheel',
  wheel_voice: 'wheel',
  wheel_song: 'wheel',
  wheel_language: 'wheel',
  wheel_photo: 'wheel',
  wheel_gift: 'wheel',
  wheel_fortune: 'wheel',
  dice_challenge: 'dice',
  omikuji_lucky: 'omikuji',
  cards_reward: 'cards',
  garapon_prize: 'garapon',
};

export const GAME_WIDGETS: ReadonlySet<WidgetId> = new Set(['pk', 'pkfx', ...Object.values(GAME_WIDGET)]);

export function widgetForGame(gameId: string): WidgetId {
  return ownValue(GAME_WIDGET, gameId) ?? 'pk';
}

/** The widgets that only games show which the console does not offer. */
export function hiddenGameWidgets(showHidden = false): ReadonlySet<WidgetId> {
  const listed = listedScoringGames(showHidden);
  const inUse = new Set(listed.map(({ id }) => widgetForGame(id)));
  const unlisted = SCORING_GAMES.filter((game) => !listed.includes(game)).map(({ id }) => id);
  const hidden = [...unlisted, ...RETIRED_GAMES].map(widgetForGame).filter((widget) => !inUse.has(widget));
  return new Set(hidden.includes('pk') ? [...hidden, 'pkfx'] : hidden);
}

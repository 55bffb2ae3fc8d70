import { isOneOf, ownValue } from '../room/values';

/**
 * The scoring games and the sides of a round: rules that need only an id. Ids come from outside too (imported
 * cards, older room servers), so the questions about a game take any value.
 */

/** Two sides, and the game of a fresh room. */
export const PK_CARD_GAME = 'pk_duel_giftbind';
export const GAUNTLET_GAME = 'arena_gauntlet';
export const TEAMS_GAME = 'audience_teams';

export const GAME_IDS = [
  PK_CARD_GAME,
  'pk_duel_3',
  'pk_duel_4',
  'pk_duel_5',
  'pk_duel_6',
  'pk_duel_7',
  'pk_duel_8',
  'pk_duel_2p',
  TEAMS_GAME,
  GAUNTLET_GAME,
  'cheer_grid',
  'solo_spotlight',
  'monopoly_board',
  'ride_song_request',
] as const;
export type GameId = (typeof GAME_IDS)[number];

/** Every game but the PK duels. */
export type OtherGame = Exclude<GameId, `pk_duel_${string}`>;

/** A game whatever its number of sides. A table with these keys has an entry for every game. */
export type BaseGame = OtherGame | typeof PK_CARD_GAME;

/** Games that are gone. Saved cards may still name them. */
export const RETIRED_GAMES = ['attack_defense_arena', 'co_op_goal', 'raffle_round'] as const;

/** The sides of PK duels, team games and the monopoly board, in seat order. */
export const PK_SIDE_LETTERS = ['A', 'B', 'C', 'D', 'E', 'F', 'G', 'H'] as const;
export type PkSideLetter = (typeof PK_SIDE_LETTERS)[number];

/** The seats of the gauntlet, in seat order; each is also the field of the gauntlet's record that holds it. */
export const GAUNTLET_SEAT_POSITIONS = [
  'defender',
  'challenger',
  'challenger2',
  'challenger3',
  'challenger4',
  'challenger5',
  'challenger6',
  'challenger7',
] as const;
export type GauntletSeatPosition = (typeof GAUNTLET_SEAT_POSITIONS)[number];

/** A side of a round: a letter, or in the gauntlet the seat's position. */
export type PkSide = PkSideLetter | GauntletSeatPosition;

/** The side counts a PK duel can have. */
export const PK_SIDE_COUNT_OPTIONS = [2, 3, 4, 5, 6, 7, 8] as const;
export type PkSideCount = (typeof PK_SIDE_COUNT_OPTIONS)[number];

/** Unlike `isPkDuelGame` this also takes `pk_duel`, the old id of the two-side duel. */
const isPkFamily = (gameId: unknown) => typeof gameId === 'string' && gameId.startsWith('pk_duel');

export function isGameId(value: unknown): value is GameId {
  return isOneOf(GAME_IDS, value);
}

export function isRetiredGame(gameId: unknown): boolean {
  return isOneOf(RETIRED_GAMES, gameId);
}

export function isPkDuelGame(gameId: unknown): boolean {
  return typeof gameId === 'string' && gameId.startsWith('pk_duel_');
}

/** Whether the PK workbench is the game's control panel. */
export function usesPkWorkbench(gameId: unknown): boolean {
  return isPkFamily(gameId) || gameId === TEAMS_GAME;
}

export function isTwoHostPk(gameId: unknown, scores: readonly unknown[]): boolean {
  return isPkFamily(gameId) && scores.length === 2;
}

/** Only the two-side duels can follow TikTok's own match. */
export function supportsPkOfficialMatch(gameId: unknown): boolean {
  return gameId === PK_CARD_GAME || gameId === 'pk_duel_2p';
}

/** Whether viewers can add votes with comments and likes. */
export function supportsInteractionVotes(gameId: unknown): boolean {
  return supportsSideJoin(gameId) || gameId === 'cheer_grid';
}

/** Whether viewers can join a side by a comment. */
export function supportsSideJoin(gameId: unknown): boolean {
  return isPkDuelGame(gameId) || gameId === GAUNTLET_GAME;
}

/** The duel whose name stands for all side counts; any other id unchanged. */
export function baseGameOf(gameId: string): string {
  return isPkFamily(gameId) ? PK_CARD_GAME : gameId;
}

/** What a table has for a game; nothing for one that this version does not know. */
export function forGame<Entry>(table: Readonly<Record<BaseGame, Entry>>, gameId: string): Entry | undefined {
  return ownValue(table, baseGameOf(gameId));
}

/** The game under whose card the game picker shows a game: the gauntlet is a style of the PK duel. */
export function pickerCardOf(gameId: string): string {
  return gameId === GAUNTLET_GAME ? PK_CARD_GAME : gameId;
}

/** The side count that a game id names: 3 to 8, and 2 for every other id. */
export function sidesOf(gameId: unknown): PkSideCount {
  const count = typeof gameId === 'string' && /^pk_duel_([3-8])$/.exec(gameId)?.[1];
  return count ? (Number(count) as PkSideCount) : 2;
}

/** The PK duel of that many sides; a count that no duel has gives the two-side duel. */
export function gameIdForSides(sides: number): GameId {
  const gameId = `pk_duel_${sides}`;
  return isGameId(gameId) ? gameId : PK_CARD_GAME;
}

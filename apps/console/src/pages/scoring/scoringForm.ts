import {
  baseGameOf,
  emptyRoomState,
  GAUNTLET_GAME,
  type GameId,
  type GiftBindings,
  gameIdForSides,
  gauntletSeatCount,
  isRetiredGame,
  PK_CARD_GAME,
  type RoomCommand,
  type RoomState,
  roomAfter,
  sidesOf,
} from '@kelvo/protocol';
import type { CardData, PresetSlot } from '../../cards/card';
import { loadCardGame } from '../../cards/cardCommands';
import { newPkIdentityDefaults } from '../../cards/commandList';
import { slotCmdsConfigIssue } from '../../commands/issues/cardIssues';
import { type ConfigIssue, scoringConfigIssue, type Trigger } from '../../commands/issues/configIssues';

/** What the page shows of the card's game, and which commands a choice on the page means. */

export interface ScoringForm {
  /** The picked game. One id stands for the PK duels of all sizes. */
  game: string;
  /** Sides of a PK duel. */
  sides: number;
  /** The card's game when the console offers it no more: the card needs another one. */
  retiredGame: string | null;
}

export function formOfRoom(activeGame: string): ScoringForm {
  return { game: baseGameOf(activeGame), sides: sidesOf(activeGame), retiredGame: null };
}

/** An empty card goes on with the game that is shown. */
export function withCard(form: ScoringForm, gameId: string | null): ScoringForm {
  if (isRetiredGame(gameId)) return { ...form, retiredGame: gameId };
  return gameId ? formOfRoom(gameId) : { ...form, retiredGame: null };
}

/** The game that the card gets. */
export function targetGameOf({ game, sides }: ScoringForm): string {
  return game === PK_CARD_GAME ? gameIdForSides(sides) : game;
}

export interface Choice {
  form: ScoringForm;
  cmds: readonly RoomCommand[];
}

/** Null for the game that the card has already. `former`: the card as it was with this game before. */
export function chooseGame(
  form: ScoringForm,
  game: string,
  card: PresetSlot | undefined,
  former?: PresetSlot,
): Choice | null {
  if (game === form.game && form.retiredGame === null) return null;
  return choiceOf(former ? withCard(form, former.gameId) : { ...form, game }, card, former);
}

export function chooseSides(
  form: ScoringForm,
  sides: number,
  card: PresetSlot | undefined,
  former?: PresetSlot,
): Choice {
  return choiceOf({ ...form, game: PK_CARD_GAME, sides }, card, former);
}

/** What a new game begins with would take the place of the settings that the card had for it. */
function choiceOf(form: ScoringForm, card: PresetSlot | undefined, former?: PresetSlot): Choice {
  const gameId = targetGameOf(form);
  return {
    form: { ...form, retiredGame: null },
    cmds: former
      ? [{ cmd: 'game.load', game: gameId as GameId }]
      : [...loadCardGame(gameId), ...newPkIdentityDefaults(gameId, card)],
  };
}

/** The gauntlet takes over the sides of the duel. */
export function chooseGauntlet(form: ScoringForm): Choice {
  return {
    form: { ...form, game: GAUNTLET_GAME, retiredGame: null },
    cmds: [
      { cmd: 'game.load', game: GAUNTLET_GAME },
      { cmd: 'gauntlet.configure', playerCount: form.sides },
    ],
  };
}

/** A duel takes over the seats of the gauntlet. Before the gauntlet's room is there, the card itself tells. */
export function sidesAfterGauntlet(room: RoomState | null, card: PresetSlot | undefined): number {
  const isInSight = room?.activeGame === GAUNTLET_GAME;
  const { gauntlet } = isInSight ? room : (card?.cmds ?? []).reduce(roomAfter, emptyRoomState(''));
  return gauntletSeatCount(gauntlet);
}

/** What keeps a card from going on air whose room is not in sight. `liveBindings` are for a duel that stores no gifts. */
export function storedCardIssue(
  { gameId, cmds, local }: CardData,
  liveBindings: GiftBindings | undefined,
): ConfigIssue | undefined {
  return gameId ? slotCmdsConfigIssue(gameId, cmds ?? [], liveBindings, local?.songRound) : undefined;
}

/** What keeps the card with this room from going on air. */
export function cardIssue(form: ScoringForm, room: RoomState, songRound: Trigger): ConfigIssue | undefined {
  // The room is not that of a card with a retired game, which has no settings here either.
  if (form.retiredGame !== null) return undefined;
  const gameId = targetGameOf(form);
  const sides = sidesOf(gameId);
  // The room has not changed over to the duel yet, or could not.
  if (sides > 2 && room.pk.scores.length !== sides) return 'pkMissingGift';
  return scoringConfigIssue(gameId, room, songRound);
}

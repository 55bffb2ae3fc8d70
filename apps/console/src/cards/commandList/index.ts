import {
  type GameId,
  isPkDuelGame,
  PK_CARD_GAME,
  type RoomCommand,
  type RoomState,
  sidesOf,
} from '@kelvo/protocol';
import { gameSettingsCmds } from '../../store/gameSettings';
import { isSaved, type PresetCmds, type PresetSlot } from '../card';

/**
 * What a card keeps of a room: the commands that bring any room into the same configuration. Cards go on air one after
 * another, so most fields are always sent, with a default where the room has no value; a field that may be absent
 * leaves the room as the card before it did.
 */
export function buildPresetCmds(room: RoomState): PresetCmds {
  return JSON.parse(configSigOf(room));
}

const signatures = new WeakMap<RoomState, string>();

/** The list as text. Two rooms with equal texts have the same configuration. */
export function configSigOf(room: RoomState): string {
  // Every message gives the console a new room record, and none is ever changed.
  const known = signatures.get(room) ?? JSON.stringify(cmdsOf(room));
  signatures.set(room, known);
  return known;
}

function cmdsOf(room: RoomState): RoomCommand[] {
  return [
    // A card also keeps a game that this console does not know.
    { cmd: 'game.load', game: room.activeGame as GameId },
    ...gameSettingsCmds(room),
  ];
}

/** How a new duel begins: with two sides there is room for their names. A saved duel keeps its own look. */
export function newPkIdentityDefaults(
  gameId: string,
  existing?: PresetSlot,
): RoomCommand<'pk.setIdentityDisplay'>[] {
  if (existing && isSaved(existing) && isPkDuelGame(existing.gameId)) return [];
  const isTwoSided = gameId === PK_CARD_GAME;
  if (!isTwoSided && sidesOf(gameId) === 2) return [];
  return [{ cmd: 'pk.setIdentityDisplay', identityDisplay: { showName: isTwoSided } }];
}

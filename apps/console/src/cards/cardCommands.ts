import {
  type CommandName,
  type CommandPayload,
  fullRoomState,
  type GameId,
  isGameId,
  isOneOf,
  isRecord,
  isSameJson,
  isSandboxConfigCmd,
  type RoomCommand,
  roomAfter,
} from '@kelvo/protocol';
import { getLanguage } from '../locales/first';
import type { PresetCmds } from './card';
import { buildPresetCmds, newPkIdentityDefaults } from './commandList';

/** A card's commands, as the console itself can work them out. */

/** Texts and blocks of the overlays belong to the room: they are no part of a card. */
export function isRoomCustomizationCmd({ cmd }: CommandPayload): boolean {
  return isOneOf(['text.set', 'text.reset', 'block.setVisible'], cmd);
}

/** Each of these sets its whole value, so that only the last of a run counts. */
const WHOLE_VALUE_SETTERS = [
  'pk.setRecordDisplay',
  'pk.setPlayMode',
  'pk.setEffectStyle',
  'pk.setClimaxStyle',
  'monopoly.setStyle',
  'monopoly.setDiceStyle',
  'monopoly.setPlaceSet',
  'teams.setAssignMode',
] as const satisfies readonly CommandName[];

/** Adds commands at the end. Of several in a row that set the same thing, the last one stays. */
export function appendConfigCmds(base: PresetCmds, updates: PresetCmds): PresetCmds {
  const cmds = [...base];
  for (const update of updates) {
    const last = cmds.at(-1);
    if (isRecord(last) && replaces(update, last)) cmds[cmds.length - 1] = update;
    else if (!isSameJson(update, last)) cmds.push(update);
  }
  return cmds;
}

function replaces(update: CommandPayload, last: CommandPayload): boolean {
  if (update.cmd !== last.cmd) return false;
  return update.cmd === 'widget.setStyle'
    ? update.widget === last.widget
    : isOneOf(WHOLE_VALUE_SETTERS, update.cmd);
}

/** The game that a room shows after the commands; null when they load none. */
export function lastLoadedGame(cmds: PresetCmds | null | undefined): string | null {
  const load = cmds?.findLast((entry) => isRecord(entry) && entry.cmd === 'game.load');
  return typeof load?.game === 'string' ? load.game : null;
}

/**
 * A card's commands after these edits: each setting is said once, with its default where nobody has chosen anything. The console
 * knows what a command changes, so that this needs no room. A game that it does not know keeps its commands as they are.
 */
export function withEdits(cmds: PresetCmds, edits: PresetCmds): PresetCmds {
  const all = appendConfigCmds(cmds, edits).filter(isSandboxConfigCmd);
  if (!isGameId(lastLoadedGame(all))) return all;
  const room = { ...fullRoomState(''), overlayLocale: getLanguage() };
  return buildPresetCmds(all.reduce(roomAfter, room));
}

/** What a card says that has never had sides: it would take over the gifts of the card before it. */
export const NO_GIFTS: RoomCommand = { cmd: 'attribution.giftReplace', bindings: {} };

/** How a card begins with a game. Viewers of a new donor grid can't join by comment until the streamer allows it. */
export function loadCardGame(gameId: string): RoomCommand[] {
  const load: RoomCommand = { cmd: 'game.load', game: gameId as GameId };
  return gameId === 'cheer_grid'
    ? [load, { cmd: 'votes.configure', join: { gridCommentEnabled: false } }]
    : [load];
}

/** The card's commands in the game that the page shows for it. */
export function fallbackCmds(cmds: PresetCmds | null | undefined, gameId: string): PresetCmds {
  if (!cmds?.length)
    return withEdits([NO_GIFTS], [...loadCardGame(gameId), ...newPkIdentityDefaults(gameId)]);
  return lastLoadedGame(cmds) === gameId ? cmds : withEdits(cmds, loadCardGame(gameId));
}

/** The same for a sandbox, which takes nothing but a game's configuration. */
export function sandboxSeedCmds(cmds: PresetCmds | null | undefined, gameId: string): PresetCmds {
  return fallbackCmds(cmds, gameId).filter(isSandboxConfigCmd);
}

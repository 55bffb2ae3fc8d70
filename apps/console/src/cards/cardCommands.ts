import {
  type CommandName,
  type CommandPayload,
  emptyRoomState,
  type GameId,
  isOneOf,
  isRecord,
  isSameJson,
  isSandboxConfigCmd,
  type RoomCommand,
  roomAfter,
} from '@kelvo/protocol';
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
 * A card's commands after these edits, each setting said once. The console knows what a command changes, so that this needs no
 * room; what only a room server knows of a new game comes with the editor's next save.
 */
export function withEdits(cmds: PresetCmds, edits: PresetCmds): PresetCmds {
  const all = appendConfigCmds(cmds, edits).filter(isSandboxConfigCmd);
  const activeGame = lastLoadedGame(all);
  return activeGame === null
    ? all
    : buildPresetCmds(all.reduce(roomAfter, { ...emptyRoomState(''), activeGame }));
}

/** How a card begins with a game. Viewers of a new donor grid can't join by comment until the streamer allows it. */
export function loadCardGame(gameId: string): RoomCommand[] {
  const load: RoomCommand = { cmd: 'game.load', game: gameId as GameId };
  return gameId === 'cheer_grid'
    ? [load, { cmd: 'votes.configure', join: { gridCommentEnabled: false } }]
    : [load];
}

/** The card's commands in the game that the page shows for it, as far as they are known without its room. */
export function fallbackCmds(cmds: PresetCmds | null | undefined, gameId: string): PresetCmds {
  if (!cmds?.length) return [...loadCardGame(gameId), ...newPkIdentityDefaults(gameId)];
  return lastLoadedGame(cmds) === gameId ? cmds : [...cmds, ...loadCardGame(gameId)];
}

/** The same for a sandbox, which takes nothing but a game's configuration. */
export function sandboxSeedCmds(cmds: PresetCmds | null | undefined, gameId: string): PresetCmds {
  return fallbackCmds(cmds, gameId).filter(isSandboxConfigCmd);
}

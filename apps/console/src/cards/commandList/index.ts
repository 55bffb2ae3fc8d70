import {
  GAUNTLET_GAME,
  type GameId,
  isPkDuelGame,
  isWidgetStyleAllowed,
  ownValue,
  PK_CARD_GAME,
  pkSideJoinModeOf,
  type RoomCommand,
  type RoomState,
  sidesOf,
  supportsSideJoin,
  TEAMS_GAME,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { roomCommands } from '../../store/sending/roomCommands';
import { isSaved, type PresetCmds, type PresetSlot } from '../card';
import { gridCmds, monopolyCmds, soloCmds, teamsCmds } from './boards';
import { given } from './fields';
import { gauntletCmds } from './gauntlet';
import { effectCmds, pkCmds, powerupsCmd } from './pk';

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
    ...gameCmds(room),
    ...styleCmds(room),
    ...votesCmds(room),
  ];
}

function gameCmds(room: RoomState): RoomCommand[] {
  const { activeGame, gauntlet, grid, solo, monopoly, teams, giftBindings } = room;
  const bindings = roomCommands([giftBindings && { cmd: 'attribution.giftReplace', bindings: giftBindings }]);
  if (isPkDuelGame(activeGame)) return [...bindings, ...pkCmds(room)];
  switch (activeGame) {
    case GAUNTLET_GAME:
      return gauntlet ? [...gauntletCmds(gauntlet), ...effectCmds(room), powerupsCmd(room)] : [];
    case 'cheer_grid':
      return grid ? gridCmds(grid) : [];
    case 'solo_spotlight':
      return solo ? soloCmds(solo) : [];
    case 'monopoly_board':
      return monopoly ? monopolyCmds(monopoly) : [];
    case TEAMS_GAME:
      return [...bindings, ...(teams ? teamsCmds(teams) : [])];
    default:
      return [];
  }
}

/** The other games' looks belong to the room. */
const STYLED_GAMES: Readonly<Record<string, WidgetStyleKey>> = {
  ride_song_request: 'song',
  cheer_grid: 'grid',
  [TEAMS_GAME]: 'teams',
};

function styleCmds({ activeGame, widgetStyles }: RoomState): RoomCommand[] {
  const isPk = isPkDuelGame(activeGame);
  const widget = isPk ? 'pk' : ownValue(STYLED_GAMES, activeGame);
  const style = widget && widgetStyles?.[widget];
  return style && (isPk || isWidgetStyleAllowed(widget, style))
    ? [{ cmd: 'widget.setStyle', widget, style }]
    : [];
}

function votesCmds({ activeGame, interactionVotes }: RoomState): RoomCommand[] {
  if (!interactionVotes) return [];
  const { enabled, join, comment, like } = interactionVotes;
  const rules = join && { mode: join.mode, keywords: join.keywords };
  const ownRules = {
    ...(activeGame === 'cheer_grid' && { gridCommentEnabled: join?.gridCommentEnabled === true }),
    ...(supportsSideJoin(activeGame) && { sideJoin: pkSideJoinModeOf(join?.sideJoin) }),
  };
  const hasJoin = join || Object.keys(ownRules).length > 0;
  return [
    {
      cmd: 'votes.configure',
      ...given({ enabled, join: hasJoin ? { ...rules, ...ownRules } : null, comment, like }),
    },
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

import {
  GAUNTLET_GAME,
  isPkDuelGame,
  isWidgetStyleAllowed,
  ownValue,
  pkSideJoinModeOf,
  type RoomCommand,
  type RoomState,
  supportsSideJoin,
  TEAMS_GAME,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { gridCmds, monopolyCmds, soloCmds, teamsCmds } from './boards';
import { given } from './fields';
import { gauntletCmds } from './gauntlet';
import { dividerCmd, effectCmds, pkCmds, powerupsCmd } from './pk';

/** The commands that set up the game on air as this room has it. */
export function gameSettingsCmds(room: RoomState): RoomCommand[] {
  return [...gameCmds(room), ...styleCmds(room), ...votesCmds(room)];
}

function gameCmds(room: RoomState): RoomCommand[] {
  const { activeGame, gauntlet, grid, solo, monopoly, teams, giftBindings } = room;
  const bindings = roomCommands([giftBindings && { cmd: 'attribution.giftReplace', bindings: giftBindings }]);
  if (isPkDuelGame(activeGame)) return [...bindings, ...pkCmds(room)];
  switch (activeGame) {
    case GAUNTLET_GAME:
      return gauntlet
        ? [dividerCmd(room), ...gauntletCmds(gauntlet), ...effectCmds(room), powerupsCmd(room)]
        : [];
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

/** The solo game and the board bring their looks along. */
const STYLED_GAMES: Readonly<Record<string, WidgetStyleKey>> = {
  ride_song_request: 'song',
  cheer_grid: 'grid',
  [GAUNTLET_GAME]: 'gauntlet',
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

import {
  GAUNTLET_GAME,
  isPkDuelGame,
  isWidgetStyleAllowed,
  type OtherGame,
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
  if (isPkDuelGame(room.activeGame)) return [...bindingCmds(room), ...pkCmds(room)];
  return ownValue(GAME_CMDS, room.activeGame)?.(room) ?? [];
}

const bindingCmds = ({ giftBindings }: RoomState) =>
  roomCommands([giftBindings && { cmd: 'attribution.giftReplace', bindings: giftBindings }]);

const GAME_CMDS: Readonly<Record<OtherGame, (room: RoomState) => RoomCommand[]>> = {
  [TEAMS_GAME]: (room) => [...bindingCmds(room), ...(room.teams ? teamsCmds(room.teams) : [])],
  [GAUNTLET_GAME]: (room) =>
    room.gauntlet
      ? [dividerCmd(room), ...gauntletCmds(room.gauntlet), ...effectCmds(room), powerupsCmd(room)]
      : [],
  cheer_grid: ({ grid }) => (grid ? gridCmds(grid) : []),
  solo_spotlight: ({ solo }) => (solo ? soloCmds(solo) : []),
  monopoly_board: ({ monopoly }) => (monopoly ? monopolyCmds(monopoly) : []),
  // Its round is the streamer's draft, which the card keeps beside its commands.
  ride_song_request: () => [],
};

/** The solo game and the board bring their looks along. */
const STYLED_GAMES: Readonly<Record<OtherGame, WidgetStyleKey | null>> = {
  ride_song_request: 'song',
  cheer_grid: 'grid',
  [GAUNTLET_GAME]: 'gauntlet',
  [TEAMS_GAME]: 'teams',
  solo_spotlight: null,
  monopoly_board: null,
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

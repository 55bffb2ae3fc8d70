import { type BaseGame, forGame, GAUNTLET_GAME, ownValue, PK_CARD_GAME, TEAMS_GAME } from '@kelvo/protocol';
import type { ComponentType } from 'react';
import type { OfferedToolId } from '../catalogue/interactTools';
import type { GamePanelProps, ToolPanelProps } from './panelProps';

/** The code of a panel, which is fetched when it is first needed. */
export interface PanelCode<Props> {
  /** Once it is loaded. */
  component: ComponentType<Props> | undefined;
  load: () => Promise<void>;
}

export function codeOf<Props>(fetch: () => Promise<ComponentType<Props>>): PanelCode<Props> {
  const code: PanelCode<Props> = {
    component: undefined,
    async load() {
      code.component ??= await fetch();
    },
  };
  return code;
}

const game = codeOf<GamePanelProps>;
const tool = codeOf<ToolPanelProps>;

const battle = game(async () => (await import('./pk/PkWorkbench')).PkWorkbench);

const GAME_PANELS: Readonly<Record<BaseGame, PanelCode<GamePanelProps>>> = {
  [PK_CARD_GAME]: battle,
  [TEAMS_GAME]: battle,
  [GAUNTLET_GAME]: game(async () => (await import('./gauntlet/GauntletControl')).GauntletControl),
  cheer_grid: game(async () => (await import('./grid/GridControl')).GridControl),
  solo_spotlight: game(async () => (await import('./solo/SoloControl')).SoloControl),
  monopoly_board: game(async () => (await import('./monopoly/MonopolyControl')).MonopolyControl),
  ride_song_request: game(async () => (await import('./song/SongControl')).SongControl),
};

const draw = tool(async () => (await import('./draws/DrawToolControl')).DrawToolControl);
const machine = tool(async () => (await import('./machines/SlotMachineControl')).SlotMachineControl);
const rankBoard = tool(async () => (await import('./rankBoards/RankBoardControl')).RankBoardControl);

const TOOL_PANELS: Readonly<Record<OfferedToolId | 'soundLibrary', PanelCode<ToolPanelProps>>> = {
  wheel: draw,
  dice: draw,
  cards: draw,
  omikuji: draw,
  garapon: draw,
  slotMachine: machine,
  fishing: machine,
  pinball: machine,
  clawMachine: machine,
  gacha: machine,
  bingo: machine,
  topLikers: rankBoard,
  roundRank: rankBoard,
  poll: tool(async () => (await import('./poll/PollControl')).PollControl),
  luckyFans: tool(async () => (await import('./luckyFans/LuckyFansControl')).LuckyFansControl),
  divination: tool(async () => (await import('./divination/DivinationControl')).DivinationControl),
  blindBox: tool(async () => (await import('./blindBox/BlindBoxControl')).BlindBoxControl),
  timer: tool(async () => (await import('./timer/TimerControl')).TimerControl),
  audienceBadge: tool(
    async () => (await import('./audienceBadge/AudienceBadgeControl')).AudienceBadgeControl,
  ),
  vipEntrance: tool(async () => (await import('./vipEntrance/VipEntranceControl')).VipEntranceControl),
  profileBorder: tool(
    async () => (await import('./profileBorder/ProfileBorderControl')).ProfileBorderControl,
  ),
  warmup: tool(async () => (await import('./warmup/WarmupControl')).WarmupControl),
  memberBoard: tool(async () => (await import('./memberBoard/MemberBoardControl')).MemberBoardControl),
  soundLibrary: tool(async () => (await import('./soundLibrary/SoundLibraryControl')).SoundLibraryControl),
};

export const PANEL_CODES = [...Object.values(GAME_PANELS), ...Object.values(TOOL_PANELS)];

/** Nothing for a game that has no panel; so for tools. */
export function gamePanelFor(gameId: string): PanelCode<GamePanelProps> | undefined {
  return forGame(GAME_PANELS, gameId);
}

export function toolPanelFor(tool: string): PanelCode<ToolPanelProps> | undefined {
  return ownValue(TOOL_PANELS, tool);
}

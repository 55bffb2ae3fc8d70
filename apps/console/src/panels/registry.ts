import type { GameId } from '@kelvo/protocol';
import type { ComponentType, ReactNode } from 'react';
import type { InteractToolId } from '../catalogue/interactTools';

/** "live" runs the show, "config" sets it up. */
export type PanelMode = 'live' | 'config';

/** What the pages give a game's control panel; a panel takes what it needs. */
export interface GamePanelProps {
  /** In "config" mode the panel edits a card, through the configuration target around it. */
  mode: PanelMode;
  /** The card's game in "config" mode; the live room's own game counts otherwise. */
  configGameId?: string | undefined;
  /** The card that is configured. */
  slotId: number | null;
  /** Length of a round. */
  durationSec: number;
  onDurationChange: (sec: number) => void;
  /** Lets the streamer choose another number of sides. */
  onSelectSides?: ((sides: number) => void) | undefined;
  /** The section that places hosts on the sides. */
  lineup?: ReactNode;
}

/** What the pages give the panel of a tool for the audience; it always works on the live room. */
export interface ToolPanelProps {
  tool: InteractToolId;
  mode: PanelMode;
  /** Buttons of the page, to stand at the end of the panel's title row. */
  pin?: ReactNode;
}

type GamePanel = ComponentType<GamePanelProps>;
type ToolPanel = ComponentType<ToolPanelProps>;

const games: { isOurs: (gameId: string) => boolean; panel: GamePanel }[] = [];
const tools = new Map<string, ToolPanel>();

/**
 * Called by `register.ts` of each family, with a lazy component: a panel is loaded when its game is first shown. A
 * family of games gives a test for their ids.
 */
export function registerGamePanel(game: GameId | ((gameId: string) => boolean), panel: GamePanel) {
  games.push({ isOurs: typeof game === 'string' ? (gameId) => gameId === game : game, panel });
}

export function registerToolPanel(ids: readonly InteractToolId[], panel: ToolPanel) {
  for (const id of ids) tools.set(id, panel);
}

/** Nothing for a game that has no panel; so for tools. */
export function gamePanelFor(gameId: string): GamePanel | undefined {
  return games.find(({ isOurs }) => isOurs(gameId))?.panel;
}

export function toolPanelFor(tool: string): ToolPanel | undefined {
  return tools.get(tool);
}

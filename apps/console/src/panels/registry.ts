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

/** The code of a panel, which is fetched when it is first needed. */
export interface PanelCode<Props> {
  /** Once it is loaded. */
  component: ComponentType<Props> | undefined;
  load: () => Promise<void>;
}
type Fetch<Props> = () => Promise<ComponentType<Props>>;

export function codeOf<Props>(fetch: Fetch<Props>): PanelCode<Props> {
  const code: PanelCode<Props> = {
    component: undefined,
    async load() {
      code.component ??= await fetch();
    },
  };
  return code;
}

const games: { isOurs: (gameId: string) => boolean; code: PanelCode<GamePanelProps> }[] = [];
const tools = new Map<string, PanelCode<ToolPanelProps>>();

/** Called by `register.ts` of each family, which may give a test for the ids of its games. */
export function registerGamePanel(
  game: GameId | ((gameId: string) => boolean),
  fetch: Fetch<GamePanelProps>,
) {
  games.push({ isOurs: typeof game === 'string' ? (gameId) => gameId === game : game, code: codeOf(fetch) });
}

export function registerToolPanel(ids: readonly InteractToolId[], fetch: Fetch<ToolPanelProps>) {
  const code = codeOf(fetch);
  for (const id of ids) tools.set(id, code);
}

/** Nothing for a game that has no panel; so for tools. */
export function gamePanelFor(gameId: string): PanelCode<GamePanelProps> | undefined {
  return games.find(({ isOurs }) => isOurs(gameId))?.code;
}

/** Of every panel that has made itself known. */
export function* panelCodes(): Iterable<Pick<PanelCode<never>, 'load'>> {
  for (const { code } of games) yield code;
  yield* tools.values();
}

export function toolPanelFor(tool: string): PanelCode<ToolPanelProps> | undefined {
  return tools.get(tool);
}

import type { ComponentType, ReactNode } from 'react';

/** What the pages give a game's control panel; a panel takes what it needs. */
export interface GamePanelProps {
  /** "live" runs the show; "config" edits a card, through the configuration target around the panel. */
  mode: 'live' | 'config';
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

/** One game, or a test for the games of a family. */
type GameRule = string | ((gameId: string) => boolean);
type GamePanel = ComponentType<GamePanelProps>;

const panels: { rule: GameRule; panel: GamePanel }[] = [];

/** Called by `register.ts` of each family, with a lazy component: a panel is loaded when its game is first shown. */
export function registerPanel(rule: GameRule, panel: GamePanel) {
  panels.push({ rule, panel });
}

/** Nothing for a game that has no panel. */
export function panelFor(gameId: string): GamePanel | undefined {
  return panels.find(({ rule }) => (typeof rule === 'string' ? rule === gameId : rule(gameId)))?.panel;
}

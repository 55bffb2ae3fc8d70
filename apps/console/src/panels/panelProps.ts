import type { ReactNode } from 'react';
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

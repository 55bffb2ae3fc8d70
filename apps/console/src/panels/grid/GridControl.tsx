import type { PanelMode } from '../panelProps';
import { GridLive } from './GridLive';
import { GridSetup } from './GridSetup';

/** The control panel of the gift wall: each cell has a host and a gift, and viewers vote by sending it. */
export function GridControl({ mode = 'live' }: { mode?: PanelMode }) {
  return mode === 'config' ? <GridSetup /> : <GridLive />;
}

import type { PanelMode } from '../registry';
import { useWallDraft } from './cells/wallDraft';
import { GridLive } from './GridLive';
import { GridSetup } from './GridSetup';

/** The control panel of the gift wall: each cell has a host and a gift, and viewers vote by sending it. */
export function GridControl({ mode = 'live' }: { mode?: PanelMode }) {
  // During the show too it keeps the cells linked with the roster.
  const draft = useWallDraft(mode);
  return mode === 'config' ? <GridSetup draft={draft} /> : <GridLive />;
}

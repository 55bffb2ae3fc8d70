import type { PanelMode } from '../panelProps';
import { SongLive } from './SongLive';
import { SongSetup } from './SongSetup';

/** The control panel of the song requests: viewers win the right to ask for a song, and the songs wait in a queue. */
export function SongControl({ mode = 'live' }: { mode?: PanelMode }) {
  return mode === 'config' ? <SongSetup /> : <SongLive />;
}

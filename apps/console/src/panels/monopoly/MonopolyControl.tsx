import type { PanelMode } from '../panelProps';
import { MonopolyLive } from './MonopolyLive';
import { MonopolySetup } from './MonopolySetup';

/** The control panel of the board game. */
export function MonopolyControl({ mode = 'live' }: { mode?: PanelMode }) {
  return mode === 'config' ? <MonopolySetup /> : <MonopolyLive />;
}

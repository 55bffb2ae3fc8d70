import type { PanelMode } from '../panelProps';
import { GauntletLive } from './GauntletLive';
import { GauntletSetup } from './GauntletSetup';

/** The control panel of the gauntlet: a defender holds the stage against challengers, round after round. */
export function GauntletControl({ mode = 'live' }: { mode?: PanelMode }) {
  return mode === 'config' ? <GauntletSetup /> : <GauntletLive />;
}

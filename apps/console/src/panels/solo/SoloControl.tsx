import type { PanelMode } from '../panelProps';
import { useRetiredSoloModesFix } from './retiredStyle';
import { SoloLive } from './SoloLive';
import { SoloSetup } from './SoloSetup';

/** The control panel of the free stage: one host after another performs against the clock, each with a goal. */
export function SoloControl({ mode = 'live' }: { mode?: PanelMode }) {
  useRetiredSoloModesFix();
  return mode === 'config' ? <SoloSetup /> : <SoloLive />;
}

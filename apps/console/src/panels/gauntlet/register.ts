import { GAUNTLET_GAME } from '@kelvo/protocol';
import { lazy } from 'react';
import { registerGamePanel } from '../registry';

registerGamePanel(
  GAUNTLET_GAME,
  lazy(() => import('./GauntletControl').then(({ GauntletControl }) => ({ default: GauntletControl }))),
);

import { GAUNTLET_GAME } from '@kelvo/protocol';
import { lazy } from 'react';
import { registerPanel } from '../registry';

registerPanel(
  GAUNTLET_GAME,
  lazy(() => import('./GauntletControl').then(({ GauntletControl }) => ({ default: GauntletControl }))),
);

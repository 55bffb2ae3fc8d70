/*
 * Registers the gauntlet's panel with a loader that imports it on call.
 */
import { GAUNTLET_GAME } from '@kelvo/protocol';
import { registerGamePanel } from '../registry';

registerGamePanel(GAUNTLET_GAME, async () => (await import('./GauntletControl')).GauntletControl);

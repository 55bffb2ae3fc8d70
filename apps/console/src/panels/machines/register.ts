/*
 * Hands registerToolPanel one loader for all gift draw kinds, which imports the panel component
 * only when it is called.
 */
import { GIFT_DRAW_KINDS } from '@kelvo/protocol';
import { registerToolPanel } from '../registry';

registerToolPanel(GIFT_DRAW_KINDS, async () => (await import('./SlotMachineControl')).SlotMachineControl);

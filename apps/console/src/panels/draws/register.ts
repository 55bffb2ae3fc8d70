import { DRAW_TOOL_IDS } from '@kelvo/protocol';
import { registerToolPanel } from '../registry';

registerToolPanel(DRAW_TOOL_IDS, async () => (await import('./DrawToolControl')).DrawToolControl);

import { registerGamePanel } from '../registry';

registerGamePanel('cheer_grid', async () => (await import('./GridControl')).GridControl);

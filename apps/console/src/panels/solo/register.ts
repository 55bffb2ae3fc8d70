import { registerGamePanel } from '../registry';

registerGamePanel('solo_spotlight', async () => (await import('./SoloControl')).SoloControl);

import { registerGamePanel } from '../registry';

registerGamePanel('monopoly_board', async () => (await import('./MonopolyControl')).MonopolyControl);

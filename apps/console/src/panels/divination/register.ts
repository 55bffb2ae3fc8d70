import { registerToolPanel } from '../registry';

registerToolPanel(['divination'], async () => (await import('./DivinationControl')).DivinationControl);

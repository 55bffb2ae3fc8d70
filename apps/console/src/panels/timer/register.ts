import { registerToolPanel } from '../registry';

registerToolPanel(['timer'], async () => (await import('./TimerControl')).TimerControl);

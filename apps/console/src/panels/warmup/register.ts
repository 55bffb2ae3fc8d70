import { registerToolPanel } from '../registry';

registerToolPanel(['warmup'], async () => (await import('./WarmupControl')).WarmupControl);

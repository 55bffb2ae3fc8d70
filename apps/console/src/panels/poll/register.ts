import { registerToolPanel } from '../registry';

registerToolPanel(['poll'], async () => (await import('./PollControl')).PollControl);

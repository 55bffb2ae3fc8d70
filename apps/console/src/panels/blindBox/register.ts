import { registerToolPanel } from '../registry';

registerToolPanel(['blindBox'], async () => (await import('./BlindBoxControl')).BlindBoxControl);

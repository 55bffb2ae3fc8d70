import { registerToolPanel } from '../registry';

registerToolPanel(['luckyFans'], async () => (await import('./LuckyFansControl')).LuckyFansControl);

import { registerToolPanel } from '../registry';

registerToolPanel(['vipEntrance'], async () => (await import('./VipEntranceControl')).VipEntranceControl);

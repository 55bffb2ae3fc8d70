import { registerToolPanel } from '../registry';

registerToolPanel(
  ['audienceBadge'],
  async () => (await import('./AudienceBadgeControl')).AudienceBadgeControl,
);

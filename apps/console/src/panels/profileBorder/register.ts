/*
 * Registers the profileBorder panel with a loader that imports its module on call.
 */
import { registerToolPanel } from '../registry';

registerToolPanel(
  ['profileBorder'],
  async () => (await import('./ProfileBorderControl')).ProfileBorderControl,
);

import { join } from 'node:path';
import type { HandlersOf } from './channelRegistry';
import type { DesktopPlatform } from './platform/platform';

const NOTICES_FILE = 'third-party-notices.txt';

/** Opens the notices with the system's program; an empty answer means success, else it is the system's reason. */
export function legalHandlers(
  { facts, openFile }: Pick<DesktopPlatform, 'facts' | 'openFile'>,
  hostFolder: string,
): HandlersOf<'legal:openThirdPartyNotices'> {
  const folder = facts.isPackaged ? facts.resourcesFolder : join(hostFolder, '..', '..', 'build');
  return { 'legal:openThirdPartyNotices': () => openFile(join(folder, NOTICES_FILE)) };
}

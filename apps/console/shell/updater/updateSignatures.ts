import { join } from 'node:path';
import type { ApplicationFacts } from '../platform/platform';
import type { HostTools } from '../tools';

/**
 * Whether the installed application can tell its own updates from foreign ones. Windows compares the publisher's name,
 * which only a signed release has beside it; macOS checks signatures itself. Without a release's file there is no feed.
 */
export function canVerifyUpdates(
  { os, resourcesFolder }: Pick<ApplicationFacts, 'os' | 'resourcesFolder'>,
  readText: HostTools['readText'],
): boolean {
  try {
    const release = readText(join(resourcesFolder, 'app-update.yml'));
    return os !== 'win32' || /^publisherName:/m.test(release);
  } catch {
    return false;
  }
}

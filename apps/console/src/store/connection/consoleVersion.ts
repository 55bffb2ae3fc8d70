import type { DesktopBridge } from '../../../common/channels';
import { desktop } from '../../services/desktop';

/** Reads the console's version from the host until the host has told one. Never fails. */
export function createVersionReader(
  host: Pick<DesktopBridge, 'appVersion'> | undefined,
): () => Promise<string> {
  let known: string | undefined;
  return async () => {
    known ||= await host?.appVersion().catch(() => undefined);
    return known || 'web';
  };
}

export const getConsoleVersion = createVersionReader(desktop);

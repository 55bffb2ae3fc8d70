import type { DesktopBridge } from '../../common/channels';
import { getLanguage } from '../locales/choice';
import { consoleAnalyticsEnabled } from './analytics';
import { desktop } from './desktop';

/** What every usage event of the console carries. */
export interface AnalyticsContext {
  locale: string;
  platform_os?: string;
  /** Missing until the host has told it, and in builds without a proper version. */
  software_version?: string;
}

const SEMANTIC_VERSION = /^\d+\.\d+\.\d+(?:[-+][A-Za-z0-9.-]+)?$/;
const VERSION_WAIT_MS = 2000;

/** The host is asked for its version once, and not before usage events are allowed. */
export function createAnalyticsContext(
  host: Pick<DesktopBridge, 'appVersion' | 'platform'> | undefined,
  isAllowed: () => boolean,
) {
  let version: string | undefined;
  let lookup: Promise<void> | undefined;

  async function lookUpVersion() {
    const answer = await host?.appVersion().catch(() => undefined);
    if (answer && SEMANTIC_VERSION.test(answer)) version = answer;
  }

  function context(): AnalyticsContext {
    if (!lookup && host && isAllowed()) lookup = lookUpVersion();
    return {
      locale: getLanguage(),
      ...(host && { platform_os: host.platform }),
      ...(version !== undefined && { software_version: version }),
    };
  }

  /** Waits for the version, but not for long. */
  async function contextReady(timeoutMs = VERSION_WAIT_MS): Promise<AnalyticsContext> {
    context();
    if (lookup && version === undefined) {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const timeUp = new Promise<void>((resolve) => {
        timer = setTimeout(resolve, timeoutMs);
      });
      await Promise.race([lookup, timeUp]);
      clearTimeout(timer);
    }
    return context();
  }

  return { context, contextReady };
}

export const { context: consoleAnalyticsContext, contextReady: consoleAnalyticsContextReady } =
  createAnalyticsContext(desktop, consoleAnalyticsEnabled);

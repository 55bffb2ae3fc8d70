import { browserEnvironment } from './browserEnvironment';
import type { AnalyticsEnvironment } from './environment';
import { randomId, sessionIdAt } from './ids';
import { cleanProperties, type EventProperties } from './properties';
import { userAgentProperties } from './userAgent';
import { customApiHost, isWebHealthEvent, WEB_PROXY } from './webSite';

export interface AnalyticsClientOptions {
  /** The product's web site also reports how fast its pages are and how long they are read. */
  app: 'console' | 'web';
  /** Sent with every event. */
  environment: string;
  /** Whether the user lets events be sent; asked before each. */
  enabled: () => boolean;
  /** The address of the capture service and the project's public key; nothing is sent while either is empty. */
  host: string;
  token: string;
}

export interface AnalyticsClient {
  /** Whether the service took the event. It never fails, and nobody needs to wait for it. */
  capture(event: string, properties?: EventProperties): Promise<boolean>;
  /** Forgets who is using the page, and gives up what is under way. */
  reset(): void;
}

/** Who is using the page, known only by ids that never leave the memory. */
interface Visit {
  identity: string;
  sessionId: string;
}

interface Session {
  id: string;
  startedAt: number;
  lastEventAt: number;
}

const SESSION_IDLE_MS = 30 * 60 * 1000;
const SESSION_MAX_MS = 24 * 60 * 60 * 1000;
const IN_FLIGHT_MAX = 8;
const REQUEST_MS = 3000;

/** Reports anonymous events. An event that can't be sent at once is lost: counting must never slow the page. */
export function createAnalyticsClient(
  options: AnalyticsClientOptions,
  page: AnalyticsEnvironment = browserEnvironment,
): AnalyticsClient {
  const { app, environment, host, token } = options;
  const randomBytes = (count: number) => page.randomBytes(count);
  const inFlight = new Set<() => void>();
  let identity: string | undefined;
  let session: Session | undefined;
  let lastPageView: Visit | undefined;

  function reset() {
    identity = undefined;
    session = undefined;
    lastPageView = undefined;
    for (const cancel of inFlight) cancel();
    inFlight.clear();
  }

  function isAllowed(): boolean {
    try {
      return options.enabled();
    } catch {
      return false;
    }
  }

  function visitAt(now: number, event: string): Visit {
    identity ??= randomId(randomBytes);
    if (!session || isOver(session, now)) {
      session = { id: sessionIdAt(now, randomBytes), startedAt: now, lastEventAt: now };
    }
    session.lastEventAt = now;
    const visit = { identity, sessionId: session.id };
    if (app === 'web' && event === '$pageview') lastPageView = visit;
    return visit;
  }

  /** A page is left by whoever opened it, even if the session has changed since. */
  function takePageView(): Visit | undefined {
    const visit = lastPageView;
    lastPageView = undefined;
    return visit;
  }

  function bodyOf(event: string, properties: EventProperties, visit: Visit, now: number): string {
    const apiHost = customApiHost(host, page.pageOrigin());
    return JSON.stringify({
      api_key: token,
      event,
      distinct_id: visit.identity,
      timestamp: new Date(now).toISOString(),
      properties: {
        ...cleanProperties(event, properties),
        ...userAgentProperties(readUserAgent(page)),
        ...(apiHost && { $lib_custom_api_host: apiHost }),
        app,
        environment,
        $process_person_profile: false,
        $geoip_disable: true,
        $session_id: visit.sessionId,
      },
    });
  }

  async function send(body: string): Promise<boolean> {
    const address = `${host}${host === WEB_PROXY ? '/i/v0/e' : '/i/v0/e/'}`;
    // Only the web site reports pages that are left; the console must be able to take back what is under way.
    const request = page.post(address, body, app === 'web');
    const cancel = () => request.cancel();
    inFlight.add(cancel);
    const stopTimer = page.after(REQUEST_MS, cancel);
    try {
      return await request.accepted;
    } finally {
      stopTimer();
      inFlight.delete(cancel);
    }
  }

  return {
    reset,
    async capture(event, properties = {}) {
      if (!isAllowed()) {
        reset();
        return false;
      }
      if (!host || !token || (isWebHealthEvent(event) && app !== 'web') || inFlight.size >= IN_FLIGHT_MAX) {
        return false;
      }
      try {
        const now = page.now();
        const visit = event === '$pageleave' ? takePageView() : visitAt(now, event);
        return visit !== undefined && (await send(bodyOf(event, properties, visit, now)));
      } catch {
        return false;
      }
    },
  };
}

/** Idle too long, too old, or from before the clock was put back. */
function isOver({ startedAt, lastEventAt }: Session, now: number): boolean {
  return now < lastEventAt || now - startedAt >= SESSION_MAX_MS || now - lastEventAt >= SESSION_IDLE_MS;
}

function readUserAgent(page: AnalyticsEnvironment): string | undefined {
  try {
    return page.userAgent();
  } catch {
    return undefined;
  }
}

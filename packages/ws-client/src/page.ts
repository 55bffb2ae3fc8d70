import { browserEnvironment } from './browserEnvironment';
import type { Environment } from './environment';
import { pageProbe, type StartProbe } from './probe';
import { ServerClock } from './serverClock';
import { StallMonitor } from './stallMonitor';

/** What all clients of one page share, from its load to its end. */
export interface ClientPage {
  environment: Environment;
  serverClock: ServerClock;
  stallMonitor: StallMonitor;
  startProbe: StartProbe;
  /** Names a socket in its address and in reports: the page, and the socket's number in it. */
  nextConnId(): string;
}

export function createClientPage(environment: Environment): ClientPage {
  const pageId = randomPageId(environment);
  let socketCounter = 0;
  return {
    environment,
    serverClock: new ServerClock(environment),
    stallMonitor: new StallMonitor(environment),
    startProbe: pageProbe(environment),
    nextConnId() {
      socketCounter += 1;
      return `${pageId}-${socketCounter}`;
    },
  };
}

/** Ten hexadecimal digits. They only tell page loads apart, so a plain random number does where there is no better. */
function randomPageId(environment: Environment): string {
  let bytes: Uint8Array;
  try {
    bytes = environment.randomBytes(5);
  } catch {
    bytes = Uint8Array.from({ length: 5 }, () => Math.floor(environment.random() * 256));
  }
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** The page that this code runs in. */
export const browserPage = createClientPage(browserEnvironment);

/** For those who measure spans only: nobody sets this clock. */
export const steadyClock = { now: browserEnvironment.uptime, after: browserEnvironment.after };

/** The room server's time now, milliseconds since the epoch. */
export function serverNow(): number {
  return browserPage.serverClock.serverNow();
}

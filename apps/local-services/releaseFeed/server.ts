import { createHash } from 'node:crypto';
import { createServer, type ServerResponse } from 'node:http';
import { type HttpService, listen } from '../http';

export interface LocalRelease {
  version: string;
  /** JSON: a list of lines for each language. */
  releaseNotes?: string;
  minimumSupportedVersion?: string;
}

export interface ReleaseFeed extends HttpService {
  /** What the feed offers; replace it to publish another release. */
  release: LocalRelease;
  /**
   * `wrongDigest`: the installer is not the one that the feed describes. `outage`: every connection breaks. `cut`: the
   * connection breaks in the middle of a download. `stall`: a download stops in the middle, and nothing ends it.
   * Holds until it is cleared.
   */
  fault: 'wrongDigest' | 'outage' | 'cut' | 'stall' | undefined;
  /** How long a download takes; a person wants to see its progress. */
  downloadMs: number;
}

/** Newer than any console, so that there is something to see. */
const DEMO_RELEASE: LocalRelease = {
  version: '99.0.0',
  releaseNotes: JSON.stringify({
    'zh-TW': ['這是本機更新來源的示範版本。'],
    en: ['A release of the local feed, for trying out updates.'],
  }),
};

const CHUNKS = 20;
const CHUNK = Buffer.alloc(16 * 1024, 'installer ');

/** A release feed on loopback, in the form in which `npm run package` writes one. */
export async function startReleaseFeed(port = 0, release = DEMO_RELEASE): Promise<ReleaseFeed> {
  const server = createServer(({ url = '/' }, response) => {
    const { pathname } = new URL(url, 'http://localhost');
    if (feed.fault === 'outage') response.socket?.resetAndDestroy();
    // Each system reads a file of its own. JSON is YAML, too.
    else if (/^\/latest[a-z0-9-]*\.yml$/.test(pathname)) response.end(JSON.stringify(describe(feed)));
    else if (pathname === installerPath(feed.release)) void sendInstaller(response, feed);
    else response.writeHead(404).end();
  });
  const feed: ReleaseFeed = { ...(await listen(server, port)), release, fault: undefined, downloadMs: 0 };
  return feed;
}

function describe({ release, fault }: ReleaseFeed) {
  const digest = createHash('sha512');
  for (let chunk = 0; chunk < CHUNKS; chunk++) digest.update(CHUNK);
  if (fault === 'wrongDigest') digest.update('something else');
  const file = { url: installerPath(release).slice(1), sha512: digest.digest('base64') };
  return { ...release, files: [{ ...file, size: CHUNKS * CHUNK.length }] };
}

function installerPath({ version }: LocalRelease): string {
  return `/Kelvo-Setup-${version}.exe`;
}

async function sendInstaller(response: ServerResponse, { downloadMs, fault }: ReleaseFeed) {
  response.writeHead(200, { 'content-length': CHUNKS * CHUNK.length });
  for (let chunk = 0; chunk < CHUNKS && !response.destroyed; chunk++) {
    const isHalf = chunk === CHUNKS / 2;
    if (isHalf && fault === 'stall') return;
    if (isHalf && fault === 'cut') response.destroy();
    await new Promise((sent) => response.write(CHUNK, sent));
    if (downloadMs > 0) await new Promise((resolve) => setTimeout(resolve, downloadMs / CHUNKS));
  }
  response.end();
}

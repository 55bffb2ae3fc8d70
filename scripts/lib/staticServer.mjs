import { randomUUID } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { pageSeed } from './firstRecords.mjs';
import { freePort } from './ports.mjs';

const TYPES = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.ogg': 'audio/ogg',
  '.woff2': 'font/woff2',
};

const THIS_MACHINE = /^(?:127\.0\.0\.1|localhost|\[::1\])(?::\d+)?$/;

/**
 * Serves the built console to a plain browser on this machine. Such a browser has no host process to give it the
 * account token, so the page is told it here: once for each address that `announce` gets, since everyone on this
 * machine can ask. Names that only lead here, as a foreign page can make them, are not answered.
 */
export async function serveFolder(folder, { port, accountToken, announce }) {
  let key;
  const server = createServer(async (request, response) => {
    if (!THIS_MACHINE.test(request.headers.host ?? '')) {
      response.writeHead(403).end();
      return;
    }
    try {
      const { pathname, searchParams } = new URL(request.url, 'http://localhost');
      const path = normalize(decodeURIComponent(pathname));
      const file = join(folder, path === sep ? 'index.html' : path);
      if (!file.startsWith(folder + sep)) throw new Error('outside');
      let content = await readFile(file);
      if (file.endsWith('index.html') && searchParams.get('key') === key) {
        const seed = `<head><script>${pageSeed(accountToken)}</script>`;
        content = String(content).replace('<head>', () => seed);
        announceNext();
      }
      response
        .writeHead(200, { 'content-type': TYPES[extname(file)] ?? 'application/octet-stream' })
        .end(content);
    } catch {
      response.writeHead(404).end();
    }
  });
  const taken = await freePort(port);
  await new Promise((resolve) => server.listen(taken, '127.0.0.1', resolve));

  function announceNext() {
    key = randomUUID();
    announce(`http://127.0.0.1:${taken}/?key=${key}`);
  }
  announceNext();
  return { close: () => server.close() };
}

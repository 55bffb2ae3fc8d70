import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { freePort } from './ports.mjs';

const TYPES = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/**
 * Serves the built console to a plain browser on this machine. Such a browser has no host process to give it the
 * account token, so the page is told it here.
 */
export async function serveFolder(folder, { port, accountToken }) {
  const server = createServer(async (request, response) => {
    try {
      const path = normalize(decodeURIComponent(new URL(request.url, 'http://localhost').pathname));
      const file = join(folder, path === sep ? 'index.html' : path);
      if (!file.startsWith(folder + sep)) throw new Error('outside');
      let content = await readFile(file);
      if (file.endsWith('index.html')) {
        const seed = `<script>globalThis.kelvoAccountToken=${JSON.stringify(accountToken)}</script>`;
        content = String(content).replace('<head>', `<head>${seed}`);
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
  return { address: `http://127.0.0.1:${taken}/`, close: () => server.close() };
}

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import { build } from 'vite';
import { type WebSocket, WebSocketServer } from 'ws';
import { findBrowser } from '../../../scripts/lib/browser.mjs';

/** By then the browser looks at the timers of a hidden page once a minute. */
const SLOWED_AFTER_MS = 12_000;

/**
 * The other journeys never see this: the library that drives their window keeps it in front and switches off how
 * browsers slow a hidden page. This browser is a streamer's, with a shorter time of grace.
 */
test('a line that dies behind another window is replaced as soon as in front', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'kelvo-hidden-'));
  const server = new WebSocketServer({ host: '127.0.0.1', port: 0 });
  await once(server, 'listening');
  const { port } = server.address() as { port: number };
  const browser = spawn(findBrowser(), [
    '--headless=new',
    '--disable-popup-blocking',
    '--no-first-run',
    `--user-data-dir=${join(folder, 'profile')}`,
    '--enable-features=IntensiveWakeUpThrottling:grace_period_seconds/1',
    ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
    `file://${await writePage(folder)}?server=ws://127.0.0.1:${port}`,
  ]);
  try {
    const [socket] = (await once(server, 'connection')) as [WebSocket];
    const beat = setInterval(() => socket.send('{"t":"hb","room":"r1"}'), 500);
    await new Promise((resolve) => setTimeout(resolve, SLOWED_AFTER_MS));
    clearInterval(beat);
    const diedAt = Date.now();
    await once(server, 'connection');
    expect(Date.now() - diedAt).toBeLessThan(6000);
  } finally {
    browser.kill();
    await once(browser, 'exit');
    server.close();
    await rm(folder, { recursive: true, force: true, maxRetries: 5 });
  }
});

async function writePage(folder: string): Promise<string> {
  await build({
    configFile: false,
    logLevel: 'error',
    build: {
      outDir: folder,
      lib: {
        entry: join(import.meta.dirname, 'support', 'hiddenPage.ts'),
        formats: ['iife'],
        name: 'page',
        fileName: () => 'page.js',
      },
    },
  });
  const page = join(folder, 'page.html');
  await writeFile(page, '<script src="page.js"></script>');
  return page;
}

import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { test as base, expect, type Page } from '@playwright/test';
import { build, preview } from 'vite';
import { consoleFolder, root } from '../../../../scripts/lib/paths.mjs';

export { expect };

/** The kit's gallery in a real browser: what a simulated page can't show about pointer, focus and scrolling. */
export const test = base.extend<{ gallery: (query?: string) => Promise<Page> }, { address: string }>({
  // Built once: the development server would follow every change that is made to the sources meanwhile.
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern
    async ({}, use) => {
      const outDir = join(root, '.cache', `gallery-${process.pid}`);
      const shared = { configFile: join(consoleFolder, 'vite.config.ts'), logLevel: 'warn' } as const;
      const input = join(consoleFolder, 'gallery.html');
      // It waits for the texts of every panel, which the console's division into files has no place for.
      const rolldownOptions = { input, output: { codeSplitting: true } };
      await build({ ...shared, build: { outDir, emptyOutDir: true, rolldownOptions } });
      const server = await preview({
        ...shared,
        build: { outDir },
        preview: { host: '127.0.0.1', port: 0 },
      });
      await use(server.resolvedUrls?.local[0] ?? '');
      await server.close();
      await rm(outDir, { recursive: true, force: true });
    },
    { scope: 'worker', timeout: 120_000 },
  ],
  gallery: async ({ page, address }, use) => {
    await page.addInitScript(() => localStorage.setItem('kelvo.lang', 'en'));
    await use(async (query = '') => {
      await page.goto(`${address}gallery.html${query}`);
      return page;
    });
  },
});

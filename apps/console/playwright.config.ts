import { defineConfig } from '@playwright/test';
import { findBrowser } from '../../scripts/lib/browser.mjs';

/** Journeys through the real window: each starts a host process of its own and gets its page from it. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.journey.ts',
  timeout: 60_000,
  workers: 4,
  reporter: [['list']],
  outputDir: '../../test-results',
  use: {
    locale: 'en-US',
    timezoneId: 'Asia/Taipei',
    launchOptions: { executablePath: findBrowser() },
  },
});

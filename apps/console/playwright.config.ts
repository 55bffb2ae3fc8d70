import { defineConfig } from '@playwright/test';
import { findBrowser } from '../../scripts/lib/browser.mjs';

// The workers inherit it.
process.env.KELVO_JOURNEYS ??= String(process.pid);

/** Journeys through the real window: each starts a host process of its own and gets its page from it. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.journey.ts',
  // Patience for a busy machine; on a quiet one nothing takes long.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  workers: 4,
  reporter: [['list']],
  // Several runs may share the checkout, and each begins by emptying its folder.
  outputDir: `../../test-results/${process.env.KELVO_JOURNEYS}`,
  use: {
    // Below the patience for a whole journey: a press that finds nothing names its line.
    actionTimeout: 40_000,
    locale: 'en-US',
    timezoneId: 'Asia/Taipei',
    launchOptions: { executablePath: findBrowser() },
  },
});

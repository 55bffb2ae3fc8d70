/*
 * Runs the quick checks and then the journeys in a real browser.
 */
import { ensureBrowser } from './lib/browser.mjs';
import { quickChecks } from './lib/checks.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { runTool } from './lib/run.mjs';

ensureInstalled();
const checked = await quickChecks();
const browser = ensureBrowser();
if (!browser) {
  console.error('The journeys need Chromium, Chrome or Edge: install one, or name it with KELVO_BROWSER.');
  process.exit(1);
}
const travelled = await runTool('playwright', ['test', '--config', 'apps/console/playwright.config.ts'], {
  env: { ...process.env, KELVO_BROWSER: browser },
});
// Failed checks do not keep the journeys from running, so one run reports on both; either failure
// makes the code 1.
process.exitCode = checked && travelled ? 0 : 1;

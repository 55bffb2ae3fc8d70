/*
 * Makes sure of packages and a browser, then runs the benchmarks; failure exits with 1.
 */
import { ensureBrowser } from './lib/browser.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { runTool } from './lib/run.mjs';

ensureInstalled();
ensureBrowser();
process.exitCode = (await runTool('vitest', ['run', '--config', 'vitest.bench.config.ts'])) ? 0 : 1;

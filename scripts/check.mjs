/*
 * Installs packages if needed, then runs the quick checks; failure exits with 1.
 */
import { quickChecks } from './lib/checks.mjs';
import { ensureInstalled } from './lib/install.mjs';

ensureInstalled();
process.exitCode = (await quickChecks()) ? 0 : 1;

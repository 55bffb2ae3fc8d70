import { closeSync, mkdtempSync, openSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { runTool } from './run.mjs';

/** Every folder that has types of its own to check. */
const TYPE_PROJECTS = [
  'packages/protocol',
  'packages/ws-client',
  'packages/product-analytics',
  'apps/local-services',
  'apps/console',
  'apps/console/shell',
  'apps/console/shell/page',
  'apps/console/e2e',
  'apps/console/art',
  'packages/protocol/art',
  '.',
];

/**
 * Types, lint and unit tests. All of it runs, so that one run shows every complaint. Those of the types stand at its end
 * too: what fails after them often fails because of them.
 */
export async function quickChecks() {
  const types = await checkTypes();
  if (types.complaints) console.error(types.complaints);
  const lint = await runTool('biome', ['check', '--error-on-warnings', '.']);
  const tests = await runTool('vitest', ['run']);
  if (types.complaints) console.error(`\nThe types, once more:\n${types.complaints}`);
  return types.ok && lint && tests;
}

/** Most files belong to several projects, each of which complains about them. */
async function checkTypes() {
  const folder = mkdtempSync(join(tmpdir(), 'kelvo-types-'));
  const report = join(folder, 'report.txt');
  const file = openSync(report, 'a');
  const stdio = ['ignore', file, file];
  const passed = await Promise.all(
    TYPE_PROJECTS.map((project) => runTool('tsc', ['-p', project], { stdio })),
  );
  closeSync(file);
  const complaints = readFileSync(report, 'utf8').split(/\r?\n(?! )/);
  rmSync(folder, { recursive: true });
  return { ok: passed.every(Boolean), complaints: [...new Set(complaints)].filter(Boolean).join('\n') };
}

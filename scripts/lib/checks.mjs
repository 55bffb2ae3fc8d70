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

/** Types, lint and unit tests. All of it runs, so that one run shows every complaint. */
export async function quickChecks() {
  const types = await Promise.all(TYPE_PROJECTS.map((project) => runTool('tsc', ['-p', project])));
  const lint = await runTool('biome', ['check', '--error-on-warnings', '.']);
  const tests = await runTool('vitest', ['run']);
  return types.every(Boolean) && lint && tests;
}

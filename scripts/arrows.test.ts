/*
 * Holds the import rules of biome.json to a table of cases by running the real linter. Every case
 * becomes a small file with one import in a temporary folder, at the path it would have in the
 * repository. The linter runs once over them all, and its complaints are matched back to the files
 * by path.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { expect, test } from 'vitest';

/**
 * Most imports lead to files that the test does not write; the specifier alone decides. The last
 * two cases import each other, so each needs the other to close the circle.
 */
const CASES = [
  ['packages/protocol/src/a.ts', 'react', 'refused'],
  ['packages/protocol/src/pk/b.ts', '../room/values', 'allowed'],
  ['packages/protocol/src/pk/c.ts', '../../../ws-client/src/client', 'refused'],
  ['packages/ws-client/src/a.ts', 'zustand', 'refused'],
  ['packages/ws-client/src/b.ts', '@kelvo/protocol', 'allowed'],
  ['apps/console/shell/a.ts', '../src/store/console', 'refused'],
  ['apps/console/src/store/a.ts', '../components/kit/Button', 'refused'],
  ['apps/console/src/components/kit/a.ts', '../../store/console', 'refused'],
  ['apps/console/src/components/updates/a.ts', '../../pages/pages', 'refused'],
  ['apps/console/src/components/updates/b.ts', '../../store/console', 'allowed'],
  ['apps/console/src/panels/pk/a.ts', '../gauntlet/Panel', 'refused'],
  ['apps/console/src/panels/pk/b.ts', '../common/rounds', 'allowed'],
  ['apps/console/src/panels/pk/c.ts', '../../store/console', 'allowed'],
  ['apps/console/src/panels/pk/d.ts', '../../pages/home', 'refused'],
  ['apps/console/src/pages/a.ts', '../panels/registry', 'allowed'],
  ['apps/console/src/pages/home/one.ts', './other', 'refused'],
  ['apps/console/src/pages/home/other.ts', './one', 'refused'],
] as const;

test('the linter refuses imports against the arrows, and in a circle', () => {
  const folder = mkdtempSync(join(tmpdir(), 'arrows-'));
  try {
    // The temporary folder is no repository, so the copied rules go without their version control
    // settings.
    const { vcs: _, ...rules } = JSON.parse(readFileSync('biome.json', 'utf8'));
    writeFileSync(join(folder, 'biome.json'), JSON.stringify(rules));
    for (const [file, specifier] of CASES) {
      mkdirSync(dirname(join(folder, file)), { recursive: true });
      writeFileSync(
        join(folder, file),
        `import { thing } from '${specifier}';\n\nexport const used = thing;\n`,
      );
    }
    // Resolved before the linter starts in the other folder, where no node_modules exists.
    const biome = resolve('node_modules', '.bin', 'biome');
    const { stdout } = spawnSync(biome, ['lint', '--reporter=github', '.'], {
      cwd: folder,
      encoding: 'utf8',
    });
    // Complaints of other rules do not count as a refusal.
    const complaints = stdout.split('\n').filter((line) => /noRestrictedImports|noImportCycles/.test(line));
    const verdicts = CASES.map(([file, specifier]) => {
      // The slash and the comma enclose the whole path, so that no longer file name matches by
      // accident.
      const isRefused = complaints.some((line) => line.includes(`/${file},`));
      return [file, specifier, isRefused ? 'refused' : 'allowed'];
    });
    expect(verdicts).toEqual(CASES);
  } finally {
    rmSync(folder, { recursive: true });
  }
});

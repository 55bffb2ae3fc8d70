import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

const src = join(import.meta.dirname, '..');
const IMPORT = /^(?:import|export)(?! type)[^;]*? from '(\.[^']+)'/gm;

function fileOf(path: string): string | undefined {
  return ['.ts', '.tsx', '/index.ts'].map((end) => path + end).find(existsSync);
}

/** How one file comes to load the other at once: the files between them, first to last. */
function wayBetween(from: string, to: string): string[] {
  const ways = new Map([[from, [from]]]);
  for (const [file, way] of ways) {
    if (file === to) return way;
    for (const [, path = ''] of readFileSync(file, 'utf8').matchAll(IMPORT)) {
      const next = fileOf(join(dirname(file), path));
      if (next && !ways.has(next)) ways.set(next, [...way, next]);
    }
  }
  return [];
}

// Such a file takes its texts from `locales/first`.
test.each(['main.tsx', 'pages/home/HomePage.tsx'])(
  '%s does not wait for the texts of every panel',
  (start) => {
    expect(wayBetween(join(src, start), join(src, 'locales/index.ts'))).toEqual([]);
    expect(wayBetween(join(src, start), join(src, 'locales/first.ts'))).not.toEqual([]);
  },
);

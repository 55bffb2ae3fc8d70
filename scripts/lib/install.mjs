import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './paths.mjs';

/** Installs the packages when they are missing or not those of the lock file. Needs nothing but Node and npm. */
export function ensureInstalled() {
  if (isInstalled(root)) return;
  console.log('Installing packages (once) ...');
  const { status, stdout, stderr } = spawnSync('npm', ['ci', '--loglevel=error'], {
    cwd: root,
    encoding: 'utf8',
    shell: process.platform === 'win32',
  });
  if (status === 0) return;
  console.error(stdout, stderr);
  console.error('The packages could not be installed: npm says why above.');
  process.exit(1);
}

/** Compares the lock file with npm's own record of what it has installed, whoever asked it to. */
export function isInstalled(folder) {
  try {
    const wanted = packagesIn(join(folder, 'package-lock.json'));
    const present = packagesIn(join(folder, 'node_modules', '.package-lock.json'));
    return Object.entries(wanted).every(([path, { version, integrity, optional }]) => {
      const found = present[path];
      // The folder itself is not in the record; optional packages may be for other systems.
      if (!found) return path === '' || optional === true;
      return found.version === version && found.integrity === integrity;
    });
  } catch {
    return false;
  }
}

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

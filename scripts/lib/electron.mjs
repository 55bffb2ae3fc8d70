import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './paths.mjs';

const packageFolder = join(root, 'node_modules', 'electron');

export function electronVersion() {
  return JSON.parse(readFileSync(join(packageFolder, 'package.json'), 'utf8')).version;
}

/** The unpacked Electron program: the one named by ELECTRON_OVERRIDE_DIST_PATH, else the downloaded one. */
export function findElectron() {
  const folder = process.env.ELECTRON_OVERRIDE_DIST_PATH ?? join(packageFolder, 'dist');
  return existsSync(join(folder, 'version')) ? folder : undefined;
}

/** Downloads Electron when this machine does not have it; nothing when that fails. */
export function ensureElectron() {
  const found = findElectron();
  if (found) return found;
  console.log(`Getting Electron ${electronVersion()} ...`);
  spawnSync(process.execPath, [join(packageFolder, 'install.js')], { stdio: 'ignore', timeout: 600_000 });
  return findElectron();
}

import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { root } from './paths.mjs';

/** Runs one of the installed tools; resolves to true when it succeeded. */
export function runTool(name, args = [], options = {}) {
  const suffix = process.platform === 'win32' ? '.cmd' : '';
  return new Promise((resolve) => {
    const child = spawn(join(root, 'node_modules', '.bin', name + suffix), args, {
      cwd: root,
      stdio: 'inherit',
      shell: process.platform === 'win32',
      ...options,
    });
    child.once('error', () => resolve(false));
    child.once('exit', (code) => resolve(code === 0));
  });
}

import { execFile, spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { win32 } from 'node:path';
import { promisify } from 'node:util';

/** What the host's services use of the machine beside the desktop itself; tests pass their own. */
export interface HostTools {
  readText(path: string): string;
  /** Runs a program and gives what it printed; rejects when the program fails. */
  run(program: string, args: string[]): Promise<string>;
  /** Starts a program that lives on without the application; resolves once it has started. */
  startDetached(program: string, args: string[]): Promise<void>;
}

/** By its full path: Windows would first look for the bare name in the folder where the application was started. */
export const WINDOWS_REGISTRY_TOOL = win32.join(
  process.env.SystemRoot ?? 'C:\\Windows',
  'System32',
  'reg.exe',
);

const RUN_LIMIT_MS = 5000;

export const nodeTools: HostTools = {
  readText: (path) => readFileSync(path, 'utf8'),
  async run(program, args) {
    const { stdout } = await promisify(execFile)(program, args, { timeout: RUN_LIMIT_MS, windowsHide: true });
    return stdout;
  },
  startDetached: (program, args) =>
    new Promise((resolve, reject) => {
      const child = spawn(program, args, { detached: true, stdio: 'ignore' });
      child.once('error', reject);
      child.once('spawn', () => {
        child.unref();
        resolve();
      });
    }),
};

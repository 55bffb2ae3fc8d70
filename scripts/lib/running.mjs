import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root } from './paths.mjs';

const file = join(root, '.cache', 'running');

/** One start at a time: the second one says so and ends. */
export function claimTheRun() {
  const other = runningProcess();
  if (other) {
    console.log(
      `Kelvo is already running (process ${other}). Close its window, or press Ctrl-C where you started it.`,
    );
    process.exit(1);
  }
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, String(process.pid));
  process.on('exit', () => rmSync(file, { force: true }));
}

function runningProcess() {
  try {
    const pid = Number(readFileSync(file, 'utf8'));
    process.kill(pid, 0);
    return pid;
  } catch {
    return undefined;
  }
}

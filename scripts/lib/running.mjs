import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root } from './paths.mjs';

const file = join(root, '.cache', 'running');

/** One start at a time: the second one says so and ends. */
export function claimTheRun() {
  const other = readRun()?.pid;
  if (other) {
    console.log(
      `Kelvo is already running (process ${other}). Close its window, or press Ctrl-C where you started it.`,
    );
    process.exit(1);
  }
  mkdirSync(dirname(file), { recursive: true });
  noteRun({});
  process.on('exit', () => rmSync(file, { force: true }));
}

/** Notes where the console that runs looks for its services, so that they can be started anew. */
export function noteRun({ ports }) {
  writeFileSync(file, JSON.stringify({ pid: process.pid, ports }));
}

/** The note of the console that runs now. */
export function readRun() {
  try {
    const run = JSON.parse(readFileSync(file, 'utf8'));
    process.kill(run.pid, 0);
    return run;
  } catch {
    return undefined;
  }
}

import { closeSync, openSync, readFileSync, rmSync, statSync, writeSync } from 'node:fs';
import { basename } from 'node:path';

/** Longer than another process needs for its turn. */
const PATIENCE_MS = 2000;
/** Much longer than any work under a lock: by now the holder's number may belong to another process. */
const ABANDONED_MS = 10_000;
/** A lock names its holder at once, unless the holder ended just then. */
const UNNAMED_MS = 1000;
/** Between two tries: the holder may need this very processor. */
const PAUSE_MS = 2;
/** While a file is being removed, Windows refuses to make it anew. */
const TAKEN_CODES = process.platform === 'win32' ? ['EEXIST', 'EPERM', 'EACCES', 'EBUSY'] : ['EEXIST'];

const NEVER_WOKEN = new Int32Array(new SharedArrayBuffer(4));

/**
 * Does short work on a file while no other process that asks here does. The lock of a process that has ended is
 * removed.
 */
export function underLock<Result>(path: string, work: () => Result): Result {
  const lock = `${path}.lock`;
  const deadline = performance.now() + PATIENCE_MS;
  while (!take(lock)) {
    if (isAbandoned(lock)) {
      // Under a lock of its own: else two could remove it, the second one after a third has taken it again.
      underLock(lock, () => {
        if (isAbandoned(lock)) rmSync(lock, { force: true });
      });
    } else if (performance.now() > deadline) {
      throw new Error(`${basename(path)} is in use by another process`);
    } else {
      Atomics.wait(NEVER_WOKEN, 0, 0, PAUSE_MS);
    }
  }
  try {
    return work();
  } finally {
    rmSync(lock, { force: true });
  }
}

function take(lock: string): boolean {
  let file: number;
  try {
    file = openSync(lock, 'wx');
  } catch (error) {
    if (TAKEN_CODES.includes((error as NodeJS.ErrnoException).code ?? '')) return false;
    throw error;
  }
  try {
    writeSync(file, String(process.pid));
    return true;
  } catch (error) {
    rmSync(lock, { force: true });
    throw error;
  } finally {
    closeSync(file);
  }
}

function isAbandoned(lock: string): boolean {
  try {
    const holder = Number(readFileSync(lock, 'utf8'));
    // One from the future was left before the clock was set back.
    const age = Math.abs(Date.now() - statSync(lock).mtimeMs);
    if (holder === 0) return age > UNNAMED_MS;
    return age > ABANDONED_MS || holder === process.pid || !isRunning(holder);
  } catch {
    // It has just been released.
    return false;
  }
}

export function isRunning(pid: number): boolean {
  try {
    process.kill(pid, 0);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

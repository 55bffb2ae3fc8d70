import { closeSync, fsyncSync, openSync, renameSync, rmSync, writeFileSync } from 'node:fs';

/** Read and write for the owner only. */
export const PRIVATE_FILE = 0o600;

/**
 * Replaces a file as a whole: whatever happens on the way, the path holds either the old content or the new one.
 * Throws when the new content could not be written; the old one then still stands.
 */
export function replaceFile(path: string, content: string | Uint8Array, mode = PRIVATE_FILE): void {
  // Always the same name: what a sudden end leaves is written over the next time.
  const draft = `${path}.kelvo.tmp`;
  try {
    const file = openSync(draft, 'w', mode);
    try {
      writeFileSync(file, content);
      fsyncSync(file);
    } finally {
      closeSync(file);
    }
    renameSync(draft, path);
  } catch (error) {
    rmSync(draft, { force: true });
    throw error;
  }
}

const codeOf = (error: unknown) => (error as NodeJS.ErrnoException).code ?? '';

export const isDiskFull = (error: unknown) => ['ENOSPC', 'EDQUOT'].includes(codeOf(error));

const PATIENCE_MS = 5000;
const PAUSE_MS = 50;

/** On Windows a virus scanner may hold a file for a while. */
export const isHeld = (error: unknown) =>
  process.platform === 'win32' && ['EBUSY', 'EPERM', 'EACCES'].includes(codeOf(error));

/** Lets a held file pass, for a while. */
function createPatience(): (error: unknown) => void {
  const deadline = performance.now() + PATIENCE_MS;
  return (error) => {
    if (!isHeld(error) || performance.now() > deadline) throw error;
  };
}

/** Writes at once, or as soon as nobody holds the file any more; the host goes on meanwhile. */
export async function whenFree(write: () => void): Promise<void> {
  const endure = createPatience();
  for (;;) {
    try {
      return write();
    } catch (error) {
      endure(error);
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
}

/** The same while the host begins or ends, and nothing else has to go on. */
export function waitUntilFree<Result>(work: () => Result): Result {
  const endure = createPatience();
  for (;;) {
    try {
      return work();
    } catch (error) {
      endure(error);
    }
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, PAUSE_MS);
  }
}

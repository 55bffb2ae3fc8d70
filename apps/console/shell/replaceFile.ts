import { closeSync, fsyncSync, openSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { isRunning } from './fileLock';

/** Read and write for the owner only. */
export const PRIVATE_FILE = 0o600;

/**
 * Replaces a file as a whole: whatever happens on the way, the path holds either the old content or the new one.
 * Throws when the new content could not be written; the old one then still stands.
 */
export function replaceFile(path: string, content: string | Uint8Array, mode = PRIVATE_FILE): void {
  removeLeftDrafts(path);
  const draft = `${path}.${process.pid}.tmp`;
  try {
    const file = openSync(draft, 'w', mode);
    try {
      writeFileSync(file, content);
      fsyncSync(file);
    } finally {
      closeSync(file);
    }
    renameOver(draft, path);
  } catch (error) {
    rmSync(draft, { force: true });
    throw error;
  }
}

/** Those of processes that ended while they wrote. */
function removeLeftDrafts(path: string): void {
  const folder = dirname(path);
  const prefix = `${basename(path)}.`;
  const isLeft = (name: string) => {
    const [, writer] = (name.startsWith(prefix) && /^(\d+)\.tmp$/.exec(name.slice(prefix.length))) || [];
    return writer !== undefined && !isRunning(Number(writer));
  };
  try {
    for (const name of readdirSync(folder).filter(isLeft)) rmSync(join(folder, name), { force: true });
  } catch {
    // Tidying up must not keep anyone from writing.
  }
}

const WINDOWS_PATIENCE_MS = 200;

/** On Windows a virus scanner may hold the old file for a moment. */
function renameOver(draft: string, path: string): void {
  const deadline = performance.now() + WINDOWS_PATIENCE_MS;
  for (;;) {
    try {
      renameSync(draft, path);
      return;
    } catch (error) {
      if (process.platform !== 'win32' || performance.now() > deadline) throw error;
    }
  }
}

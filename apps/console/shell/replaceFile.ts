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
    renameOver(draft, path);
  } catch (error) {
    rmSync(draft, { force: true });
    throw error;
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

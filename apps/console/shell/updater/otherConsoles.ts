import { mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { isRunning } from '../fileLock';

const SIGN_OF_LIFE_MS = 60_000;
/** Whoever was silent for so long has ended suddenly: by now its number may belong to another process. */
const SILENCE_MS = 3 * SIGN_OF_LIFE_MS;

/**
 * Answers whether other consoles run on this machine. They know of each other by a file for each, which bears the
 * number of its process.
 */
export function meetOtherConsoles(userDataFolder: string): () => boolean {
  const folder = join(userDataFolder, 'running');
  const own = String(process.pid);
  const giveSign = () => {
    try {
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, own), own);
    } catch {
      // Nothing that the console does for its streamer depends on it.
    }
  };
  giveSign();
  setInterval(giveSign, SIGN_OF_LIFE_MS).unref();
  return () => filesIn(folder).some((name) => name !== own && isOfRunningConsole(join(folder, name), name));
}

function filesIn(folder: string): string[] {
  try {
    return readdirSync(folder);
  } catch {
    return [];
  }
}

function isOfRunningConsole(file: string, name: string): boolean {
  try {
    // A sign from the future was given before the clock was set back.
    if (isRunning(Number(name)) && Math.abs(Date.now() - statSync(file).mtimeMs) < SILENCE_MS) return true;
    rmSync(file, { force: true });
  } catch {
    // It has just been removed.
  }
  return false;
}

/*
 * Plays other consoles by writing files named after process numbers into the shared folder, then
 * asks whether one is open.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { temporaryFolder } from '../testing/temporaryFolder';
import { meetOtherConsoles } from './otherConsoles';

test('consoles know of those that run beside them, not of those that ended', () => {
  const userData = temporaryFolder();
  const isOtherOpen = meetOtherConsoles(userData);
  expect(isOtherOpen()).toBe(false);

  const folder = join(userData, 'running');
  // spawnSync returns only after the process has ended, so this number belongs to none that still
  // runs.
  const ended = spawnSync(process.execPath, ['--version']).pid;
  writeFileSync(join(folder, String(ended)), '');
  expect(isOtherOpen()).toBe(false);

  // The parent process surely runs during the test.
  const other = join(folder, String(process.ppid));
  writeFileSync(other, '');
  expect(isOtherOpen()).toBe(true);
  // A power cut leaves it behind, and its number is given to another process.
  const anHourAgo = Date.now() / 1000 - 3600;
  utimesSync(other, anHourAgo, anHourAgo);
  expect(isOtherOpen()).toBe(false);
  // Asking also cleared away both stale files.
  expect(readdirSync(folder)).toEqual([String(process.pid)]);
});

/*
 * Checks the support log against real files in a temporary folder: writing through
 * appendSupportLog, reading through readSupportLog, and the two texts that supportHandlers gives
 * for a collect. The raw file is looked at as well, since redaction must already have happened
 * when an entry reaches the disk.
 */
import { readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import {
  appendSupportLog,
  CONSOLE_SUPPORT_LOG_MAX_BYTES,
  readSupportLog,
  supportHandlers,
} from './supportLog';
import { temporaryFolder } from './testing/temporaryFolder';

test('a noisy hour stays under the cap and keeps no token, key or home folder', () => {
  const path = join(temporaryFolder(), 'console-support.log');
  const start = Date.UTC(2027, 0, 1);
  let largest = 0;
  for (let second = 0; second < 3600; second++) {
    const entry = [
      `連線 ${second} token=abc${second}hunter`,
      `{\\"password\\":\\"hunter\\"} at /home/hunter/app.js`,
      `Authorization: Bearer hunter${second} ${'é'.repeat((second * 37) % 300)}`,
    ].join('\n');
    appendSupportLog(path, entry, new Date(start + second * 1000));
    largest = Math.max(largest, statSync(path).size);
  }
  expect(largest).toBeLessThanOrEqual(CONSOLE_SUPPORT_LOG_MAX_BYTES);
  // The log is cut only when the next entry no longer fits. An entry here stays below 1000 bytes
  // (its filling is at most 299 two-byte letters), so the largest size must come that close to the
  // cap.
  expect(largest).toBeGreaterThan(CONSOLE_SUPPORT_LOG_MAX_BYTES - 1000);
  if (process.platform !== 'win32') expect(statSync(path).mode & 0o777).toBe(0o600);

  const raw = readFileSync(path, 'utf8');
  expect(raw).not.toContain('hunter');
  expect(raw).toMatch(/\n2027-01-01T00:59:59\.000Z 連線 3599 token=\[REDACTED\]\n/);
  // Every second of the kept part is there, also across the point where the log was cut.
  const seconds = [...raw.matchAll(/連線 (\d+)/g)].map((match) => Number(match[1]));
  expect(seconds).toEqual(seconds.map((_, index) => (seconds[0] ?? 0) + index));
});

test('a long entry is cut, and an unwritable log disturbs nobody', () => {
  const folder = temporaryFolder();
  const path = join(folder, 'log');
  appendSupportLog(path, `/home/ann ${'x'.repeat(9990)}`);
  // Redaction comes before the cut: `[HOME] ` takes 7 of the 8000 characters, which leaves 7993 of
  // the 9990.
  expect(readSupportLog(path)).toMatch(/^\S+Z \[HOME\] x{7993}\n$/);
  expect(() => appendSupportLog(join(folder, 'missing', 'log'), 'entry')).not.toThrow();
});

test('what support collects is redacted and limited; only an unreadable log is a failure', () => {
  const folder = temporaryFolder();
  const files = { supportLog: join(folder, 'log'), updateDiagnostics: join(folder, 'updates') };
  const collect = () => supportHandlers(files)['support:collect']({ pageId: 1 });
  expect(collect()).toEqual({ consoleLog: '', updateDiagnostics: '' });

  writeFileSync(
    files.supportLog,
    `first ${'é'.repeat(CONSOLE_SUPPORT_LOG_MAX_BYTES / 2 - 10)} pwd=written-by-hand`,
  );
  writeFileSync(files.updateDiagnostics, `pwd=a\n${'語'.repeat(200_000)}`);
  // The log is 262,150 bytes, 6 over the cap, so reading starts just behind `first `. The
  // diagnostics are cut to 131,072 characters before redaction, and `pwd=a` with its line break
  // takes 6 of them.
  expect(collect()).toEqual({
    consoleLog: expect.stringMatching(/^�?é+ pwd=\[REDACTED\]$/),
    updateDiagnostics: `pwd=[REDACTED]\n${'語'.repeat(131_072 - 6)}`,
  });

  // A folder passes the check for a missing entry but cannot be read, and readSupportLog lets that
  // error through.
  files.supportLog = folder;
  expect(collect).toThrow();
});

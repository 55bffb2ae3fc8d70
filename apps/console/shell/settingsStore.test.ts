/*
 * Tests the settings store through real files: what is written must be there for a store opened
 * later on the same path. Damage is made by hand, by removing, cutting or emptying the file, and
 * the tests look at the records, the log and the files left in the folder. The last test runs a
 * separate writer process, kills it or limits its file size, and compares the file with what the
 * writer had reported as stored.
 */
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { DISK_FULL, NOT_STORED, SETTINGS_REPAIR_KEY } from '../common/records';
import { openSettingsStore, storeHandlers } from './settingsStore';
import { buildProgram } from './testing/buildProgram';
import { temporaryFolder } from './testing/temporaryFolder';

const context = { pageId: 1 };
const ignoreLog = () => {};

test('each key is a record of its own, and null is a value', () => {
  const file = join(temporaryFolder(), 'new', 'settings.json');
  const page = storeHandlers(openSettingsStore(file, ignoreLog));
  // These calls are not awaited: the handler reaches `store.write` before its first `await`, and
  // with nobody holding the file the record is on the disk when the call returns.
  page['store:set'](context, 'presets', { cards: [1] });
  page['store:set'](context, 'presets.bak', 'old');
  page['store:set'](context, 'empty', null);
  page['store:set'](context, 'presets', null);

  const later = storeHandlers(openSettingsStore(file, ignoreLog));
  expect(later['store:get'](context, 'presets.bak', 'none')).toBe('old');
  expect(later['store:get'](context, 'presets', 'fallback')).toBeNull();
  // Plain objects inherit `toString`; the store looks at own keys, so the fallback is given.
  expect(later['store:get'](context, 'toString', 'fallback')).toBe('fallback');
  expect(later['store:read'](context, 'empty')).toEqual({ found: true, value: null });
  expect(later['store:read'](context, 'missing')).toEqual({ found: false });
});

test.each(['secret:moonrail.backend', 'a.__proto__.b', 'constructor', 7 as unknown as string])(
  'the page reaches no record under %j',
  (key) => {
    const store = openSettingsStore(join(temporaryFolder(), 'settings.json'), ignoreLog);
    store.write(String(key), 'kept');
    const page = storeHandlers(store);
    page['store:set'](context, key, 'overwritten');
    expect(store.read(String(key))).toEqual({ found: true, value: 'kept' });
    expect(page['store:get'](context, key, 'fallback')).toBe('fallback');
    expect(() => page['store:read'](context, key)).toThrow('store:read unsafe key');
  },
);

const filesIn = (folder: string) =>
  Object.fromEntries(readdirSync(folder).map((name) => [name, readFileSync(join(folder, name), 'utf8')]));

// The cases are an empty file, one that was cut off, valid JSON that is no record, and null for a
// file that is gone.
test.each(['', '{"presets":{"ca', '[1]', null])('a damaged file (%j) comes back from its copy', (content) => {
  const folder = temporaryFolder();
  const file = join(folder, 'settings.json');
  openSettingsStore(file, ignoreLog).write('presets', 'ten cards');
  if (content === null) rmSync(file);
  else writeFileSync(file, content);

  const log: string[] = [];
  const store = openSettingsStore(file, (entry) => log.push(entry));
  expect(store.read('presets')).toEqual({ found: true, value: 'ten cards' });
  expect(store.read(SETTINGS_REPAIR_KEY)).toEqual({ found: true, value: { restored: true } });
  expect(log).toEqual([expect.stringContaining('restored from its copy')]);
  // The repair saves the records and copies them again, so both files are equal. What remains is
  // the damaged file that was put aside, or nothing when the file was missing.
  const { 'settings.json': now, 'settings.json.bak': copy, ...aside } = filesIn(folder);
  expect(copy).toBe(now);
  expect(Object.values(aside)).toEqual(content === null ? [] : [content]);
});

test('without a copy damaged settings begin anew, and the streamer can be told', () => {
  const file = join(temporaryFolder(), 'settings.json');
  writeFileSync(file, '{"presets"');
  const store = openSettingsStore(file, ignoreLog);
  expect(store.read('presets')).toEqual({ found: false });
  expect(store.read(SETTINGS_REPAIR_KEY)).toEqual({ found: true, value: { restored: false } });
});

test('a mark that a text editor left harms nothing, and settings without a copy get one', () => {
  const folder = temporaryFolder();
  writeFileSync(join(folder, 'settings.json'), '\uFEFF{"presets":"ten cards"}');
  const store = openSettingsStore(join(folder, 'settings.json'), ignoreLog);
  expect(store.read('presets')).toEqual({ found: true, value: 'ten cards' });
  // Opening compares the file with its copy and makes a new copy when they differ; no write was
  // needed.
  expect(filesIn(folder)['settings.json.bak']).toContain('ten cards');
});

test.each([
  ['ENOSPC', DISK_FULL],
  ['EROFS', NOT_STORED],
])('the page learns why nothing could be written: %s', async (code, told) => {
  const write = () => {
    throw Object.assign(new Error(`${code}: open settings.json`), { code });
  };
  const page = storeHandlers({
    ...openSettingsStore(join(temporaryFolder(), 'settings.json'), ignoreLog),
    write,
  });
  await expect(page['store:set'](context, 'presets', 1)).rejects.toThrow(`${told}: Error: ${code}`);
});

test('a file that cannot be read is left alone', () => {
  const file = join(temporaryFolder(), 'settings.json');
  // A folder in the file's place makes reading fail with something other than ENOENT, which the
  // store passes on instead of starting a repair.
  mkdirSync(join(file, 'inside'), { recursive: true });
  expect(() => openSettingsStore(file, ignoreLog)).toThrow();
  expect(readdirSync(file)).toEqual(['inside']);
});

test('a console that is ended in the middle of its writing loses nothing, nor does one with a full disk', {
  timeout: 180_000,
}, async () => {
  const folder = temporaryFolder();
  const file = join(folder, 'settings.json');
  const writer = await buildProgram(join(import.meta.dirname, 'testing', 'settingsWriter.ts'), folder);
  // For each key, the latest number that the writer reported as stored.
  const stored = new Map<string, number>();
  const note = (output: string) => {
    // The kill may cut the last line short; a line without its closing brace is not parsed.
    const outcomes = output
      .split('\n')
      .filter((line) => line.endsWith('}'))
      .map((line) => JSON.parse(line) as { key: string; n: number; outcome: string });
    for (const { key, n, outcome } of outcomes) if (outcome === 'stored') stored.set(key, n);
    return outcomes.map(({ outcome }) => outcome);
  };
  const expectNothingLost = () => {
    const log: string[] = [];
    const store = openSettingsStore(file, (entry) => log.push(entry));
    for (const [key, n] of stored) {
      const record = store.read(key);
      // A record may be newer than the last word of a process that was ended in the middle of it.
      expect(record.found ? (record.value as { n: number }).n : 'lost', key).toSatisfy((now) => now >= n);
    }
    // An empty log shows that opening needed no repair.
    expect(log).toEqual([]);
  };

  for (let round = 0; round < 8; round++) {
    const child = spawn(process.execPath, [writer, file, String(round * 10_000), '10000']);
    let output = '';
    child.stdout.on('data', (text) => {
      output += text;
      // Kills after about 20, 50 or 80 lines, depending on the round, so that the end falls at
      // different points.
      if (output.split('\n').length > 20 + 30 * (round % 3)) child.kill('SIGKILL');
    });
    // `close` comes when the output has ended too, which `exit` does not promise.
    await once(child, 'close');
    expect(child.signalCode).toBe('SIGKILL');
    expect(note(output)).not.toContain('refused');
    expectNothingLost();
  }
  expect(stored.size).toBe(20);

  // A limit on the size of files makes writes end half-way, as a full disk does.
  if (process.platform === 'win32') return;
  // `$0` is the first argument after the command, here Node itself, and `exec` lets it take the
  // shell's place with the limit in force. Bash counts in blocks of 1024 bytes, so 200 means
  // 204,800 bytes for a file.
  const limited = `ulimit -f 200; exec "$0" "$@"`;
  const args = ['-c', limited, process.execPath, writer, file, '100000', '40'];
  const outcomes = note(String(spawnSync('bash', args).stdout));
  // Forty outcomes show that a refused write did not end the writer.
  expect(outcomes).toHaveLength(40);
  expect(outcomes).toContain('refused');
  expectNothingLost();
  // `replaceFile` removes its draft when a write fails, so none may be left here.
  expect(readdirSync(folder).filter((name) => name.endsWith('.tmp'))).toEqual([]);
});

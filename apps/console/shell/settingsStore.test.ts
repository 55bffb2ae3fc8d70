import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { openSettingsStore, storeHandlers } from './settingsStore';
import { buildProgram } from './testing/buildProgram';
import { temporaryFolder } from './testing/temporaryFolder';

const context = { pageId: 1 };
const ignoreLog = () => {};

test('each key is a record of its own, and null is a value', () => {
  const file = join(temporaryFolder(), 'new', 'settings.json');
  const page = storeHandlers(openSettingsStore(file, ignoreLog));
  page['store:set'](context, 'presets', { cards: [1] });
  page['store:set'](context, 'presets.bak', 'old');
  page['store:set'](context, 'empty', null);
  page['store:set'](context, 'presets', null);

  const later = storeHandlers(openSettingsStore(file, ignoreLog));
  expect(later['store:get'](context, 'presets.bak', 'none')).toBe('old');
  expect(later['store:get'](context, 'presets', 'fallback')).toBeNull();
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

test('two consoles on one file keep each other’s records', () => {
  const file = join(temporaryFolder(), 'settings.json');
  const [first, second] = [openSettingsStore(file, ignoreLog), openSettingsStore(file, ignoreLog)];
  first.write('a', 1);
  second.write('b', 2);
  first.write('c', 3);
  expect(second.read('a')).toEqual({ found: true, value: 1 });
  expect(JSON.parse(readFileSync(file, 'utf8'))).toEqual({ a: 1, b: 2, c: 3 });
});

test.each(['', '{"presets":{"ca', '[1]'])('a damaged file (%j) is kept aside and told once', (content) => {
  const folder = temporaryFolder();
  const file = join(folder, 'settings.json');
  writeFileSync(file, content);
  const log: string[] = [];
  const store = openSettingsStore(file, (entry) => log.push(entry));
  store.write('a', 1);
  expect(store.read('a')).toEqual({ found: true, value: 1 });
  const aside = readdirSync(folder).filter((name) => name !== 'settings.json');
  expect(aside.map((name) => readFileSync(join(folder, name), 'utf8'))).toEqual([content]);
  expect(log).toEqual([`settings file damaged, kept as ${aside[0]}`]);
});

test('a file that cannot be read is left alone', () => {
  const file = join(temporaryFolder(), 'settings.json');
  mkdirSync(join(file, 'inside'), { recursive: true });
  expect(() => openSettingsStore(file, ignoreLog)).toThrow();
  expect(readdirSync(file)).toEqual(['inside']);
});

test('neither a sudden end nor a full disk costs an older record', { timeout: 60_000 }, async () => {
  const folder = temporaryFolder();
  const file = join(folder, 'settings.json');
  const writer = await buildProgram(join(import.meta.dirname, 'testing', 'settingsWriter.ts'), folder);
  const stored = new Map<string, number>();
  const note = (output: string) => {
    const outcomes = output
      .split('\n')
      .filter((line) => line.endsWith('}'))
      .map((line) => JSON.parse(line) as { key: string; n: number; outcome: string });
    for (const { key, n, outcome } of outcomes) if (outcome === 'stored') stored.set(key, n);
    return outcomes;
  };
  const expectNothingLost = () => {
    const log: string[] = [];
    const store = openSettingsStore(file, (entry) => log.push(entry));
    for (const [key, n] of stored) {
      const record = store.read(key);
      // A record may be newer than the last word of a process that was ended in the middle of it.
      expect(record.found ? (record.value as { n: number }).n : 'lost', key).toSatisfy((now) => now >= n);
    }
    expect(log).toEqual([]);
  };

  for (let round = 0; round < 5; round++) {
    const child = spawn(process.execPath, [writer, file, String(round * 10_000), '10000']);
    let output = '';
    child.stdout.on('data', (text) => {
      output += text;
      if (output.split('\n').length > 20 + round * 30) child.kill('SIGKILL');
    });
    await once(child, 'close');
    expect(child.signalCode).toBe('SIGKILL');
    note(output);
    expectNothingLost();
  }
  expect(stored.size).toBe(20);

  // A limit on the size of files makes writes end half-way, as a full disk does.
  if (process.platform === 'win32') return;
  const limited = `ulimit -f 300; exec "$0" "$@"`;
  const { stdout } = spawnSync('bash', ['-c', limited, process.execPath, writer, file, '100000', '40']);
  const outcomes = note(String(stdout)).map(({ outcome }) => outcome);
  expect(outcomes).toHaveLength(40);
  expect(outcomes).toContain('refused');
  expectNothingLost();
});

import { writeSync } from 'node:fs';
import { openSettingsStore } from '../settingsStore';

/**
 * Writes numbered records of many sizes until it is stopped, and tells after each whether it was stored. Run as a
 * process of its own, so that a test can take away its life or its disk.
 */
const [file = '', from = '0', count = '0'] = process.argv.slice(2);
const store = openSettingsStore(file, () => {});
for (let n = Number(from); n < Number(from) + Number(count); n++) {
  const key = `record ${(n * 7) % 20}`;
  let outcome = 'stored';
  try {
    store.write(key, { n, filling: 'x'.repeat((n * 7919) % 30_000) });
  } catch {
    outcome = 'refused';
  }
  writeSync(1, `${JSON.stringify({ key, n, outcome })}\n`);
}

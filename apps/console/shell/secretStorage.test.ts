/*
 * Drives the secret storage over a real settings file and real encryption with a key file, both in
 * a temporary folder. `setUp` puts two switches in between, so that encryption or writing can fail
 * and recover within one test while the storage keeps its state. The tests then compare what is
 * answered, what `health` reports and what lies in the file.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { createFileEncryption } from './platform/fileEncryption';
import { SecretStorage, secretHandlers } from './secretStorage';
import { openSettingsStore } from './settingsStore';
import { temporaryFolder } from './testing/temporaryFolder';

const context = { pageId: 1 };
const KEY = 'secret:moonrail.backend';

function setUp() {
  const folder = temporaryFolder();
  const file = join(folder, 'settings.json');
  const settings = openSettingsStore(file, () => {});
  const real = createFileEncryption(join(folder, 'secret.key'));
  const machine = { canEncrypt: true, canWrite: true };
  // Tests that use `settings` directly go past the `canWrite` switch and past the encryption,
  // which is how they plant old or damaged records.
  const store = {
    ...settings,
    write(key: string, value: unknown) {
      if (!machine.canWrite) throw new Error('disk full');
      settings.write(key, value);
    },
  };
  const secrets = new SecretStorage(store, { ...real, isAvailable: () => machine.canEncrypt });
  return { secrets, settings, machine, contentOfFile: () => readFileSync(file, 'utf8') };
}

test('a secret lies encrypted in the settings and comes back; other keys are refused', () => {
  const { secrets, contentOfFile } = setUp();
  const page = secretHandlers(secrets);
  for (const key of ['moonrail.backend', 'obs.password']) {
    page['secret:set'](context, key, `${key}-秘密`);
    expect(page['secret:get'](context, key)).toBe(`${key}-秘密`);
  }
  // This key is not among the allowed ones: setting it is dropped without an error, and reading it
  // gives null.
  page['secret:set'](context, 'device.fallbackId', 'x');
  expect(page['secret:get'](context, 'device.fallbackId')).toBeNull();
  expect(contentOfFile()).not.toMatch(/秘密|fallbackId/);
  expect(page['secret:health'](context)).toEqual({ code: 'ok', legacyPlaintext: false });
});

test('a secret of an older version is answered at once and encrypted as soon as that is possible', () => {
  const { secrets, settings, machine, contentOfFile } = setUp();
  settings.write(KEY, { enc: false, data: 'in the clear' });

  // Each `get` of a record in the clear tries again to encrypt it, so the three stages below need
  // no other call: no encryption, then a failing write, then success.
  machine.canEncrypt = false;
  expect(secrets.get(KEY)).toBe('in the clear');
  expect(secrets.health()).toEqual({ code: 'encryption_unavailable', legacyPlaintext: true });

  machine.canEncrypt = true;
  machine.canWrite = false;
  expect(secrets.get(KEY)).toBe('in the clear');
  expect(secrets.health()).toEqual({ code: 'write_failed', legacyPlaintext: true });
  expect(contentOfFile()).toContain('in the clear');

  machine.canWrite = true;
  expect(secrets.get(KEY)).toBe('in the clear');
  expect(secrets.health()).toEqual({ code: 'ok', legacyPlaintext: false });
  expect(contentOfFile()).not.toContain('in the clear');
});

test('an empty key file, left by a full disk, is replaced; a damaged one is not', () => {
  const keyFile = join(temporaryFolder(), 'secret.key');
  writeFileSync(keyFile, '');
  const sealed = createFileEncryption(keyFile).encrypt('secret');
  // A second instance has to take the key from the file, so this shows that the new key was stored
  // there.
  expect(createFileEncryption(keyFile).decrypt(sealed)).toBe('secret');
  writeFileSync(keyFile, 'half a key');
  expect(createFileEncryption(keyFile).isAvailable()).toBe(false);
  expect(readFileSync(keyFile, 'utf8')).toBe('half a key');
});

// The first record has the right shape and fails in decryption; the other two already fail the
// check of the shape.
test.each([{ enc: true, data: 'AAAA' }, { enc: true }, 'text'])(
  'a record that cannot be read (%j) stays, and its failure stands until something succeeds',
  (record) => {
    const { secrets, settings } = setUp();
    settings.write(KEY, record);
    expect(() => secrets.get(KEY)).toThrow('SECRET_STORAGE_READ_FAILED');
    // A missing secret gives null and leaves the health code alone, so the failure before it still
    // shows.
    expect(secrets.get('secret:obs.password')).toBeNull();
    expect(secrets.health().code).toBe('read_failed');
    expect(settings.read(KEY)).toEqual({ found: true, value: record });
    secrets.set(KEY, 'new');
    expect(secrets.health().code).toBe('ok');
  },
);

test('a secret that cannot be stored safely is not stored', () => {
  const { secrets, machine } = setUp();
  secrets.set(KEY, 'old');
  machine.canEncrypt = false;
  expect(() => secrets.set(KEY, 'new')).toThrow('SECRET_STORAGE_ENCRYPTION_UNAVAILABLE');
  expect(() => secrets.get(KEY)).toThrow('SECRET_STORAGE_ENCRYPTION_UNAVAILABLE');
  expect(secrets.health().code).toBe('encryption_unavailable');
  machine.canEncrypt = true;
  // Unlike a failed read or write, missing encryption is asked about anew by `health`, so no
  // successful call is needed in between.
  expect(secrets.health().code).toBe('ok');
  machine.canWrite = false;
  expect(() => secrets.set(KEY, 'new')).toThrow('SECRET_STORAGE_WRITE_FAILED');
  expect(() => secrets.set(KEY, 7 as unknown as string)).toThrow('SECRET_STORAGE_WRITE_FAILED');
  expect(secrets.get(KEY)).toBe('old');
});

import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { replaceFile } from '../replaceFile';
import type { SecretEncryption } from './platform';

const ALGORITHM = 'aes-256-gcm';
const KEY_BYTES = 32;
const IV_BYTES = 12;
const TAG_BYTES = 16;

/**
 * Encryption for machines whose desktop offers none: AES-256-GCM with a random key, made at the first use, in a
 * file that only its owner can read. It keeps secrets out of copied settings files, not from the user's programs.
 */
export function createFileEncryption(keyFile: string): SecretEncryption {
  let key: Buffer | undefined;
  const loadKey = (): Buffer => {
    if (key) return key;
    key = readKey(keyFile) ?? createKey(keyFile);
    return key;
  };
  return {
    isAvailable() {
      try {
        loadKey();
        return true;
      } catch {
        return false;
      }
    },
    encrypt(value) {
      const iv = randomBytes(IV_BYTES);
      const cipher = createCipheriv(ALGORITHM, loadKey(), iv);
      const sealed = Buffer.concat([cipher.update(value, 'utf8'), cipher.final()]);
      return Buffer.concat([iv, cipher.getAuthTag(), sealed]).toString('base64');
    },
    decrypt(data) {
      const bytes = Buffer.from(data, 'base64');
      const decipher = createDecipheriv(ALGORITHM, loadKey(), bytes.subarray(0, IV_BYTES), {
        authTagLength: TAG_BYTES,
      });
      decipher.setAuthTag(bytes.subarray(IV_BYTES, IV_BYTES + TAG_BYTES));
      return Buffer.concat([
        decipher.update(bytes.subarray(IV_BYTES + TAG_BYTES)),
        decipher.final(),
      ]).toString('utf8');
    },
  };
}

function readKey(keyFile: string): Buffer | undefined {
  try {
    const key = readFileSync(keyFile);
    // Left by a disk that was full; nothing was ever sealed with it.
    if (key.length === 0) return undefined;
    // A damaged key is never replaced: the secrets it sealed might still be rescued with a copy of it.
    if (key.length !== KEY_BYTES) throw new Error(`${keyFile} is damaged`);
    return key;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined;
    throw error;
  }
}

function createKey(keyFile: string): Buffer {
  mkdirSync(dirname(keyFile), { recursive: true });
  const key = randomBytes(KEY_BYTES);
  replaceFile(keyFile, key);
  return key;
}

/*
 * Keeps secrets as encrypted records in the settings store and lets the page reach those on a
 * fixed list of keys. A read checks the record's shape, then decrypts it, or answers a record in
 * the clear and tries to encrypt it on the way. Reads and writes leave their outcome in
 * `healthCode`, which `health` combines with the present state of the encryption. Failures that
 * keep a call from its result are thrown as `SecretStorageError` with the same code.
 */
import { isRecord } from '@kelvo/protocol';
import type { SecretStorageCode, SecretStorageHealth } from '../common/records';
import { SECRET_ALLOWED_KEYS } from '../common/secretKeys';
import type { HandlersOf } from './channelRegistry';
import type { SecretEncryption } from './platform/platform';
import { SECRET_PREFIX, type SettingsStore } from './settingsStore';

/** One secret in the settings. `enc` false is a record of an older version, which kept secrets in the clear. */
interface StoredSecret {
  enc: boolean;
  data: string;
}

function isStoredSecret(value: unknown): value is StoredSecret {
  return isRecord(value) && typeof value.enc === 'boolean' && typeof value.data === 'string';
}

/** The page recognises a failure of the secret store by the beginning of its message. */
export class SecretStorageError extends Error {
  override readonly name = 'SecretStorageError';

  constructor(readonly code: Exclude<SecretStorageCode, 'ok'>) {
    super(`SECRET_STORAGE_${code.toUpperCase()}`);
  }
}

/** Secrets in the settings store, encrypted for the current user of the machine. */
export class SecretStorage {
  private healthCode: SecretStorageCode;
  private legacyPlaintext = false;

  constructor(
    private readonly store: SettingsStore | undefined,
    private readonly encryption: SecretEncryption,
  ) {
    this.healthCode = store ? 'ok' : 'store_unavailable';
  }

  /**
   * A failed read or write stands until a later decryption or write succeeds, on whatever key.
   * Otherwise the stored code is passed over and the encryption is asked now, so
   * `encryption_unavailable` disappears by itself.
   */
  health(): SecretStorageHealth {
    if (!this.store) return { code: 'store_unavailable', legacyPlaintext: false };
    const { healthCode, legacyPlaintext } = this;
    if (healthCode === 'read_failed' || healthCode === 'write_failed') {
      return { code: healthCode, legacyPlaintext };
    }
    return { code: this.encryption.isAvailable() ? 'ok' : 'encryption_unavailable', legacyPlaintext };
  }

  get(storageKey: string): string | null {
    const secret = this.readRecord(storageKey);
    if (!secret) return null;
    return secret.enc ? this.decrypt(secret.data) : this.adoptPlaintext(storageKey, secret.data);
  }

  set(storageKey: string, value: string): void {
    // Comes first because `writeEncrypted` would catch the absence of the store and turn it into
    // `write_failed`.
    this.requireStore();
    if (!this.encryption.isAvailable()) this.fail('encryption_unavailable');
    if (!this.writeEncrypted(storageKey, value)) this.fail('write_failed');
  }

  private requireStore(): SettingsStore {
    return this.store ?? this.fail('store_unavailable');
  }

  private readRecord(storageKey: string): StoredSecret | undefined {
    const store = this.requireStore();
    let value: unknown;
    try {
      const record = store.read(storageKey);
      value = record.found ? record.value : null;
    } catch {
      this.fail('read_failed');
    }
    // A stored null counts as no secret, the same as a missing record.
    if (value === null) return undefined;
    return isStoredSecret(value) ? value : this.fail('read_failed');
  }

  private decrypt(data: string): string {
    // Stands outside the `try`, whose `catch` would report this as `read_failed`.
    if (!this.encryption.isAvailable()) this.fail('encryption_unavailable');
    try {
      const value = this.encryption.decrypt(data);
      this.healthCode = 'ok';
      return value;
    } catch {
      return this.fail('read_failed');
    }
  }

  /** Answers a secret that an older version left in the clear, and encrypts it where that is possible now. */
  private adoptPlaintext(storageKey: string, value: string): string {
    this.legacyPlaintext = true;
    if (!this.encryption.isAvailable()) {
      this.healthCode = 'encryption_unavailable';
    } else if (this.writeEncrypted(storageKey, value)) {
      this.legacyPlaintext = false;
    } else {
      this.healthCode = 'write_failed';
    }
    // The caller gets the secret even when it could not be encrypted; that failure shows in
    // `health` and is not thrown.
    return value;
  }

  private writeEncrypted(storageKey: string, value: string): boolean {
    try {
      // The declared type does not bind what a page sends at run time; any other value counts as a
      // failed write.
      if (typeof value !== 'string') return false;
      const secret: StoredSecret = { enc: true, data: this.encryption.encrypt(value) };
      this.requireStore().write(storageKey, secret);
      this.healthCode = 'ok';
      return true;
    } catch {
      return false;
    }
  }

  private fail(code: Exclude<SecretStorageCode, 'ok'>): never {
    this.healthCode = code;
    throw new SecretStorageError(code);
  }
}

/**
 * The list is checked with the bare key, and the prefix is added after that: `moonrail.backend` is
 * kept as `secret:moonrail.backend`. For a key that is not listed, a read gives null and a write
 * does nothing.
 */
export function secretHandlers(
  secrets: SecretStorage,
): HandlersOf<'secret:get' | 'secret:set' | 'secret:health'> {
  return {
    'secret:get': (_context, key) =>
      SECRET_ALLOWED_KEYS.includes(key) ? secrets.get(SECRET_PREFIX + key) : null,
    'secret:set'(_context, key, value) {
      if (SECRET_ALLOWED_KEYS.includes(key)) secrets.set(SECRET_PREFIX + key, value);
    },
    'secret:health': () => secrets.health(),
  };
}

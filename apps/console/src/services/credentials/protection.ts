/**
 * Keeps texts in the page's storage unreadable for whoever copies it: they are encrypted with a key that the browser
 * holds and never gives out. Only for a console that runs without its host process.
 */

/** Marks a protected text; what lacks it was stored in the clear. */
const PROTECTED_PREFIX = 'aes-gcm.';
const NONCE_BYTES = 12;

export interface TextProtection {
  protect(text: string): Promise<string>;
  /** A text that was never protected comes back as it is. */
  reveal(stored: string): Promise<string>;
}

export function createTextProtection(loadKey: () => Promise<CryptoKey>): TextProtection {
  return {
    async protect(text) {
      const nonce = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
      const cipher = await crypto.subtle.encrypt(
        { name: 'AES-GCM', iv: nonce },
        await loadKey(),
        new TextEncoder().encode(text),
      );
      return PROTECTED_PREFIX + toBase64(new Uint8Array([...nonce, ...new Uint8Array(cipher)]));
    },
    async reveal(stored) {
      if (!stored.startsWith(PROTECTED_PREFIX)) return stored;
      const bytes = fromBase64(stored.slice(PROTECTED_PREFIX.length));
      const text = await crypto.subtle.decrypt(
        { name: 'AES-GCM', iv: bytes.subarray(0, NONCE_BYTES) },
        await loadKey(),
        bytes.subarray(NONCE_BYTES),
      );
      return new TextDecoder().decode(text);
    },
  };
}

function toBase64(bytes: Uint8Array): string {
  return btoa(String.fromCharCode(...bytes));
}

function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
}

const DATABASE = 'kelvo.keys';
const KEYS = 'keys';
const KEY_NAME = 'secrets';

/** The browser's own key for this console, made at its first use. */
export async function loadBrowserKey(): Promise<CryptoKey> {
  const database = await openDatabase();
  const read = () =>
    finished<CryptoKey | undefined>(database.transaction(KEYS).objectStore(KEYS).get(KEY_NAME));
  try {
    const stored = await read();
    if (stored) return stored;
    const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    // Where another window was faster, its key stays.
    const writing = database.transaction(KEYS, 'readwrite');
    writing.objectStore(KEYS).add(made, KEY_NAME);
    await new Promise((resolve) => {
      writing.oncomplete = resolve;
      writing.onabort = resolve;
    });
    const kept = await read();
    if (!kept) throw new Error('The browser keeps no key');
    return kept;
  } finally {
    database.close();
  }
}

function openDatabase(): Promise<IDBDatabase> {
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(KEYS);
  return finished(opening);
}

function finished<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

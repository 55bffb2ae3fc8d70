import type { DesktopBridge } from '../../../common/channels';
import { STR } from '../../locales/first';
import { desktop } from '../desktop';
import { createTextProtection, loadBrowserKey, type TextProtection } from './protection';

/** The console's secrets: in the host's encrypted store, or protected in the page's storage where there is no host. */

const LS_PREFIX = 'moonrail.secret.';
/** Part of the message of every failure of the secret store, on both sides of the bridge. */
const FAILURE_MARK = 'SECRET_STORAGE_';

export interface SecretStore {
  /** Nothing for a secret that was never stored or was cleared. */
  get(key: string): Promise<string | undefined>;
  /** An empty text clears the secret. */
  set(key: string, value: string): Promise<void>;
}

function createHostSecrets(host: Pick<DesktopBridge['secrets'], 'get' | 'set'>): SecretStore {
  return {
    get: async (key) => (await host.get(key)) || undefined,
    set: (key, value) => host.set(key, value),
  };
}

function createPageSecrets(protection: TextProtection): SecretStore {
  return {
    async get(key) {
      try {
        const stored = localStorage.getItem(LS_PREFIX + key);
        return (stored && (await protection.reveal(stored))) || undefined;
      } catch (error) {
        console.warn('A stored secret could not be read', error);
        return undefined;
      }
    },
    async set(key, value) {
      try {
        // An empty text needs no protection, so that clearing works without it.
        localStorage.setItem(LS_PREFIX + key, value && (await protection.protect(value)));
      } catch (error) {
        throw new Error(`${FAILURE_MARK}WRITE_FAILED`, { cause: error });
      }
    },
  };
}

export const { get: getSecret, set: setSecret } = desktop
  ? createHostSecrets(desktop.secrets)
  : createPageSecrets(createTextProtection(loadBrowserKey));

/** What to tell the streamer about a failed secret operation. */
export function describeSecretStorageError(error: unknown): string {
  const message = error instanceof Error ? error.message : String(error);
  return message.includes(FAILURE_MARK) ? STR.feedback.secureStorageUnavailable : STR.feedback.actionFailed;
}

import { ACCOUNT_TOKEN_KEY } from '../common/secretKeys';
import { type SecretStorage, SecretStorageError } from './secretStorage';
import { SECRET_PREFIX } from './settingsStore';

const STORAGE_KEY = SECRET_PREFIX + ACCOUNT_TOKEN_KEY;

/** Whoever installs the console gives it the token of the streamer's account, by starting it once with this variable. */
export function takeAccountToken(environment: NodeJS.ProcessEnv): string | undefined {
  const token = environment.KELVO_ACCOUNT_TOKEN || undefined;
  // The programs that the host starts inherit its environment, and none of them needs the token.
  delete environment.KELVO_ACCOUNT_TOKEN;
  return token;
}

/** Keeps a token that was given at a start. True when it is another one than before. */
export function adoptAccountToken(
  token: string | undefined,
  secrets: SecretStorage,
  log: (entry: string) => void,
): boolean {
  if (!token || storedToken(secrets) === token) return false;
  try {
    secrets.set(STORAGE_KEY, token);
    return true;
  } catch (error) {
    const reason = error instanceof SecretStorageError ? error.code : 'unknown';
    log(`the account token given at the start was not stored (${reason})`);
    return false;
  }
}

function storedToken(secrets: SecretStorage): string | null {
  try {
    return secrets.get(STORAGE_KEY);
  } catch {
    return null;
  }
}

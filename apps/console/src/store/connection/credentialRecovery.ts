import type { SingleTimer } from '@kelvo/ws-client';
import { STR } from '../../locales/first';
import { decideAuthRecovery, isDefaultWsUrl } from '../../services/credentials';
import { type ConsoleContext, pushLog } from '../context';

/** Waits between two tries to get credentials. */
export const CREDENTIAL_RETRY_DELAYS_MS = [30_000, 60_000, 120_000] as const;

/** A secret that can't be read counts as none. */
export function orNone<T>(reading: Promise<T>): Promise<T | undefined> {
  return reading.catch((error) => {
    console.warn('A stored credential could not be read', error);
    return undefined;
  });
}

/**
 * Renews the credentials that the room server refused: at once, then after growing waits while it keeps refusing
 * them, and at last no more. The result is to be called after every refusal.
 */
export function createCredentialRecovery(context: ConsoleContext, retryTimer: SingleTimer) {
  const { environment, read } = context;
  let lastRecoveryAt = Number.NEGATIVE_INFINITY;
  let waits = 0;

  return async (isCurrent: () => boolean): Promise<void> => {
    const accountToken = await orNone(environment.credentials.getStoredAccountToken());
    if (!isCurrent()) return;
    const { action } = decideAuthRecovery({
      hasAccountToken: Boolean(accountToken),
      isDefaultBackend: isDefaultWsUrl(read().wsUrl),
      lastRecoveryAt,
      now: environment.uptime(),
    });
    if (action === 'unavailable') {
      pushLog(context, 'notice', STR.connection.authRejectedManual);
      return;
    }
    if (action === 'renew') waits = 0;
    const delay = action === 'renew' ? 0 : CREDENTIAL_RETRY_DELAYS_MS[waits++];
    if (delay === undefined) {
      pushLog(context, 'notice', STR.connection.authRejectedAfterRenew);
      return;
    }
    pushLog(context, 'notice', STR.connection.credentialExpiredRetry);
    retryTimer.start(delay, () => {
      if (!isCurrent()) return;
      lastRecoveryAt = environment.uptime();
      void read().connectAuto({ hot: true });
    });
  };
}

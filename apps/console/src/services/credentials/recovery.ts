/** The least time between two immediate renewals of refused credentials. */
const AUTH_RECOVERY_MIN_INTERVAL_MS = 30_000;

export interface AuthRecoveryInput {
  hasAccountToken: boolean;
  isDefaultBackend: boolean;
  /** -Infinity before any renewal. */
  lastRecoveryAt: number;
  now: number;
}

/** What to do after the room server refused the console's credentials. Only those of the account can be renewed. */
export function decideAuthRecovery({
  hasAccountToken,
  isDefaultBackend,
  lastRecoveryAt,
  now,
}: AuthRecoveryInput): { action: 'unavailable' | 'throttled' | 'renew' } {
  if (!hasAccountToken || !isDefaultBackend) return { action: 'unavailable' };
  return { action: now - lastRecoveryAt < AUTH_RECOVERY_MIN_INTERVAL_MS ? 'throttled' : 'renew' };
}

/** The secrets of the console, by the keys under which both processes know them. */

/** The shared secret of a self-hosted room server. */
export const SECRET_KEY = 'moonrail.backend';
/** The token of the streamer's account. */
export const ACCOUNT_TOKEN_KEY = 'moonrail.accountToken';

/** The page may read and write these secrets and no others. */
export const SECRET_ALLOWED_KEYS: readonly string[] = [SECRET_KEY, ACCOUNT_TOKEN_KEY, 'obs.password'];

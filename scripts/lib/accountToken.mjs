import { randomUUID } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root } from './paths.mjs';

const file = join(root, '.cache', 'account-token');

/**
 * The token of the one account that the local services know: KELVO_ACCOUNT_TOKEN, else one made at the first start.
 * It stays the same, so that services that are started anew know the console that is still open.
 */
export function accountToken() {
  if (process.env.KELVO_ACCOUNT_TOKEN) return process.env.KELVO_ACCOUNT_TOKEN;
  try {
    return readFileSync(file, 'utf8');
  } catch {
    const token = `local-${randomUUID()}`;
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, token, { mode: 0o600 });
    return token;
  }
}

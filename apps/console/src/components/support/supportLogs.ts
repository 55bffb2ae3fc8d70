/*
 * Collects the diagnostic report, the desktop's logs and the device id, removes secrets from the
 * texts, and posts the bundle to the account service. The order matters: the general redaction
 * comes first, then the replacement of the console's own secrets, and the size is measured last,
 * on what is really sent.
 */
import { isRecord } from '@kelvo/protocol';
import {
  SUPPORT_BUNDLE_MAX_BYTES,
  type SupportBundle,
  sanitizeSupportBundle,
} from '../../../common/redaction';
import { askAccountService } from '../../services/accountHttp';
import { getBackendSecret, getStoredAccountToken } from '../../services/credentials';
import { desktop } from '../../services/desktop';
import { parseJson, utf8Length } from '../../services/jsonText';
import { collectDiagnosticReport } from './collectReport';
import { getDeviceId } from './deviceId';

const UPLOAD_TIMEOUT_MS = 20_000;
const DEVICE_CODE_LENGTH = 12;

/** Sends report and logs to support, and gives the code under which support finds them. Fails with a short code. */
export async function uploadSupportLogs(): Promise<string> {
  // A failure to get the logs or the device id ends the upload here. In a browser there are no
  // logs, and empty texts take their place.
  const [report, logs, deviceId] = await Promise.all([
    collectDiagnosticReport(),
    desktop?.supportLogs.collect() ?? { consoleLog: '', updateDiagnostics: '' },
    getDeviceId(),
  ]);
  const { consoleLog, updateDiagnostics } = logs;
  const deviceCode = deviceId.slice(0, DEVICE_CODE_LENGTH);
  // A secret that can't be read counts as absent; without an account token the upload still goes
  // ahead, only without the bearer.
  const [accountToken, backendSecret] = await Promise.all(
    [getStoredAccountToken(), getBackendSecret()].map((secret) => secret.catch(() => undefined)),
  );
  const bundle = sanitizeSupportBundle({ version: 1, report, consoleLog, updateDiagnostics, deviceCode });
  if (!bundle) throw new Error('invalid_bundle');
  const body = withoutSecrets(bundle, [accountToken, backendSecret]);
  // Counted in UTF-8 bytes, since the report's Chinese labels take three bytes per character.
  if (utf8Length(JSON.stringify(body)) > SUPPORT_BUNDLE_MAX_BYTES) throw new Error('too_large');

  const options = { timeoutMs: UPLOAD_TIMEOUT_MS, bearer: accountToken };
  const { ok, text } = await askAccountService('/api/support/logs', { ...body }, options);
  const reply = parseJson(text);
  const { code, error } = isRecord(reply) ? reply : {};
  // A successful status is not enough: a code in small letters, for instance, ends as
  // "upload_failed". If the reply names an error as text, that becomes the message instead.
  if (ok && typeof code === 'string' && /^[0-9A-F]{12}$/.test(code)) return code;
  throw new Error(typeof error === 'string' ? error : 'upload_failed');
}

/** A shorter text occurs by chance. */
const SHORTEST_SECRET = 4;

/** The patterns of the redaction miss a secret that stands in the middle of a sentence; the console knows its own. */
function withoutSecrets(bundle: SupportBundle, secrets: readonly (string | undefined)[]): SupportBundle {
  const clean = (text: string) =>
    secrets.reduce<string>(
      (cleaned, secret) =>
        secret && secret.length >= SHORTEST_SECRET ? cleaned.replaceAll(secret, '[REDACTED]') : cleaned,
      text,
    );
  return {
    ...bundle,
    report: clean(bundle.report),
    consoleLog: clean(bundle.consoleLog),
    updateDiagnostics: clean(bundle.updateDiagnostics),
  };
}

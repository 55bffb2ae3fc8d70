import { isRecord } from '@kelvo/protocol';

/**
 * Takes credentials and personal folders out of texts that may leave the machine. The host applies it to its
 * support log, the page once more to the bundle that it uploads.
 */
export function redactSupportText(input: string): string {
  const withoutCredentials = redactPrivateKeys(redactEscapedLines(input))
    .replace(/\b(?:Bearer|Basic)\s+[A-Za-z0-9+/_.=~%-]+/gi, '[REDACTED AUTHORIZATION]')
    .replace(/[A-Za-z0-9_.-]+/g, redactJwtRun)
    .replace(/\b((?:set-cookie|cookie|authorization)\s*:)\s*[^\r\n]*/gi, '$1 [REDACTED]')
    .replace(KEY_VALUE_PAIR, '$1[REDACTED]')
    .replace(/((?:[?&#;]|\\u0026)key=)[^&#;\s"'<>\\]+/gi, '$1[REDACTED]')
    .replace(/(%(?:26|3F|23)key%3D)[^%&#\s"'<>\\]+/gi, '$1[REDACTED]');
  return (
    redactUrlCredentials(withoutCredentials)
      .replace(/\b(?:AKIA|ASIA)[A-Z0-9]{16}\b/g, '[REDACTED AWS KEY]')
      .replace(/\b(?:[srp]k_(?:live|test)_[A-Za-z0-9]+|sk-[A-Za-z0-9_-]{16,})\b/g, '[REDACTED API KEY]')
      .replace(/\/(?:Users|home)\/[^\s/]+/g, '[HOME]')
      // In JSON text every backslash is written twice.
      .replace(/[A-Z]:\\+Users\\+[^\\\s]+/gi, '[HOME]')
  );
}

/** A name that holds one of these words, an optional quote, ":" or "=", and the value, quoted or up to a stop. */
const KEY_VALUE_PAIR = new RegExp(
  [
    `(["']?\\b(?:[a-z_][a-z0-9_.-]{0,80})?`,
    '(?:password|passwd|pwd|secret|token|cookie|authorization|credential|signature|sid|session[-_.]?id',
    '|(?:api|private|access|session|client|overlay)[-_.]?key)',
    `[a-z0-9_.-]{0,80}["']?\\s*[:=]\\s*)`,
    `(?:"[^"\\\\]*(?:\\\\[^][^"\\\\]*)*"|'[^'\\\\]*(?:\\\\[^][^'\\\\]*)*'|[^\\s,;&}][^\\r\\n,;&}]*)`,
  ].join(''),
  'gi',
);

const CREDENTIAL_WORD =
  /password|passwd|pwd|secret|token|cookie|authorization|credential|signature|session.?id|(?:api|private|session|access|client|overlay).?key/i;

/** In escaped text the end of a value cannot be told for certain, so the whole line goes. */
function redactEscapedLines(input: string): string {
  return input
    .split('\n')
    .map((line) =>
      /\\["']/.test(line) && !/[\r\u2028\u2029]/.test(line) && CREDENTIAL_WORD.test(line)
        ? '[REDACTED ESCAPED CREDENTIAL LINE]'
        : line,
    )
    .join('\n');
}

/** Replaces whole PEM blocks; one without an end takes the rest of the text with it. */
function redactPrivateKeys(input: string): string {
  let output = '';
  let kept = 0;
  let blockStart: number | undefined;
  for (const marker of input.matchAll(/-----(BEGIN|END) (?:[A-Z0-9]+ )?PRIVATE KEY-----/g)) {
    if (marker[1] === 'BEGIN') {
      blockStart ??= marker.index;
    } else if (blockStart !== undefined) {
      output += `${input.slice(kept, blockStart)}[REDACTED PRIVATE KEY]`;
      kept = marker.index + marker[0].length;
      blockStart = undefined;
    }
  }
  return blockStart === undefined
    ? output + input.slice(kept)
    : `${output}${input.slice(kept, blockStart)}[REDACTED PRIVATE KEY]`;
}

/**
 * Replaces the signed tokens in one run of letters, digits, "_", "." and "-". It goes segment by segment: one
 * pattern over the whole run would take quadratic time on hostile text.
 */
function redactJwtRun(run: string): string {
  if (!run.includes('eyJ')) return run;
  const segments = run.split('.');
  const output: string[] = [];
  for (let at = 0; at < segments.length; at++) {
    const [header = '', payload, signature] = segments.slice(at, at + 3);
    const start = header.search(/(?<![A-Za-z0-9_])eyJ/);
    const signed = signature?.replace(/(?<!-)-+$/, '');
    if (start >= 0 && header.length > start + 3 && payload && signature && signed) {
      output.push(`${header.slice(0, start)}[REDACTED JWT]${signature.slice(signed.length)}`);
      at += 2;
    } else {
      output.push(header);
    }
  }
  return output.join('.');
}

/** User name and password of an address go together; a user name alone stays. */
function redactUrlCredentials(input: string): string {
  return input.replace(/((?:https?|wss?):\/\/)([^\s/@]+)@/gi, (match, scheme: string, credentials: string) =>
    credentials.slice(1, -1).includes(':') ? `${scheme}[REDACTED]@` : match,
  );
}

/** What the streamer sends to support. */
export interface SupportBundle {
  version: 1;
  report: string;
  consoleLog: string;
  updateDiagnostics: string;
  deviceCode: string;
}

/** The largest bundle, as JSON text in UTF-8 bytes. */
export const SUPPORT_BUNDLE_MAX_BYTES = 1_048_576;

/** A redacted copy of a bundle, or null when `value` is none. */
export function sanitizeSupportBundle(value: unknown): SupportBundle | null {
  if (!isRecord(value) || value.version !== 1) return null;
  const { report, consoleLog, updateDiagnostics, deviceCode } = value;
  if (
    typeof report !== 'string' ||
    typeof consoleLog !== 'string' ||
    typeof updateDiagnostics !== 'string' ||
    typeof deviceCode !== 'string'
  ) {
    return null;
  }
  return {
    version: 1,
    report: redactSupportText(report),
    consoleLog: redactSupportText(consoleLog),
    updateDiagnostics: redactSupportText(updateDiagnostics),
    deviceCode: deviceCode.replace(/[^A-Za-z0-9_-]/g, '').slice(0, 64),
  };
}

import { appendFileSync, closeSync, fstatSync, openSync, readSync, statSync } from 'node:fs';
import { redactSupportText } from '../common/redaction';
import type { HandlersOf } from './channelRegistry';
import { PRIVATE_FILE, replaceFile } from './replaceFile';

export const CONSOLE_SUPPORT_LOG_MAX_BYTES = 262_144;
/** What stays of a full log. */
const KEPT_BYTES = 131_072;
const MAX_ENTRY_LENGTH = 8000;
const MAX_DIAGNOSTICS_LENGTH = 131_072;
/** One UTF-16 unit takes at most three bytes in UTF-8. */
const MAX_DIAGNOSTICS_BYTES = 3 * MAX_DIAGNOSTICS_LENGTH;

/** Adds one redacted entry. Never fails its caller: an entry that cannot be written is lost. */
export function appendSupportLog(path: string, text: string, now = new Date()): void {
  try {
    const line = `${now.toISOString()} ${redactSupportText(text).slice(0, MAX_ENTRY_LENGTH)}\n`;
    const size = statSync(path, { throwIfNoEntry: false })?.size ?? 0;
    if (size + Buffer.byteLength(line) > CONSOLE_SUPPORT_LOG_MAX_BYTES) dropOlderHalf(path);
    appendFileSync(path, line, { mode: PRIVATE_FILE });
  } catch {
    // The log must never disturb what it reports on.
  }
}

function dropOlderHalf(path: string): void {
  const kept = Buffer.from(readSupportLog(path)).subarray(-KEPT_BYTES).toString('utf8');
  replaceFile(path, `${kept.trimEnd()}\n`);
}

/** The end of the log, redacted once more; empty when there is no log. */
export function readSupportLog(path: string): string {
  if (!statSync(path, { throwIfNoEntry: false })) return '';
  return redactSupportText(
    readPart(
      path,
      (size) => Math.max(0, size - CONSOLE_SUPPORT_LOG_MAX_BYTES),
      CONSOLE_SUPPORT_LOG_MAX_BYTES,
    ),
  );
}

function readUpdateDiagnostics(path: string): string {
  try {
    return redactSupportText(readPart(path, () => 0, MAX_DIAGNOSTICS_BYTES).slice(0, MAX_DIAGNOSTICS_LENGTH));
  } catch {
    return '';
  }
}

function readPart(path: string, startOf: (size: number) => number, maxBytes: number): string {
  const file = openSync(path, 'r');
  try {
    const buffer = Buffer.alloc(maxBytes);
    const length = readSync(file, buffer, 0, maxBytes, startOf(fstatSync(file).size));
    return buffer.toString('utf8', 0, length);
  } finally {
    closeSync(file);
  }
}

export function supportHandlers(files: {
  supportLog: string;
  updateDiagnostics: string;
}): HandlersOf<'support:collect'> {
  return {
    'support:collect': () => ({
      consoleLog: readSupportLog(files.supportLog),
      updateDiagnostics: readUpdateDiagnostics(files.updateDiagnostics),
    }),
  };
}

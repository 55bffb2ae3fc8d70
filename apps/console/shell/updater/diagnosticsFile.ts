import { readFileSync } from 'node:fs';
import { replaceFile } from '../replaceFile';
import { parseUpdateDiagRecord, type UpdateDiagRecord } from './diagnosticsRecord';

/** A missing or damaged file gives an empty record. */
export function loadUpdateDiag(file: string): UpdateDiagRecord {
  try {
    return parseUpdateDiagRecord(JSON.parse(readFileSync(file, 'utf8')));
  } catch {
    return parseUpdateDiagRecord(undefined);
  }
}

export function saveUpdateDiag(file: string, record: UpdateDiagRecord): void {
  try {
    replaceFile(file, JSON.stringify(record));
  } catch {
    // Notes about updates must never stop one.
  }
}

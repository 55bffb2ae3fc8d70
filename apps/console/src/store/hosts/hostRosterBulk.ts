import { type BulkSkip, type BulkSkipReason, cutText, type HostRosterEntry } from '@kelvo/protocol';
import { STR } from '../../locales';
import { HOST_ROSTER_MAX, handleKey, parseHandleInput } from './hostRoster';

/** Adding many hosts from a pasted text, one a line. */

/** Most lines that one bulk add may carry. */
export const HOST_ROSTER_BULK_MAX_LINES = 1000;
const ECHO_MAX = 80;

/** A preview: the room server gets all lines, decides again and reports its own result. */
export interface BulkAddPlan {
  /** Handles in the order of their lines. */
  toAdd: string[];
  skipped: BulkSkip[];
  /** Every line as pasted, blank ones too. */
  lines: string[];
}

export function planBulkAdd(
  text: string,
  entries: readonly HostRosterEntry[],
  limit = HOST_ROSTER_MAX,
): BulkAddPlan {
  const lines = text.split(/\r?\n/);
  const plan: BulkAddPlan = { toAdd: [], skipped: [], lines };
  const onRoster = new Set(entries.map((entry) => handleKey(entry.handle)));
  const seen = new Set<string>();

  for (const [index, line] of lines.entries()) {
    const input = line.trim();
    if (!input) continue;
    const handle = parseHandleInput(input);
    const skip = (reason: BulkSkipReason) =>
      plan.skipped.push({
        line: index + 1,
        input: cutText(input, ECHO_MAX),
        ...(handle && { handle }),
        reason,
      });

    if (!handle) skip('invalid');
    else if (onRoster.has(handle)) skip('duplicate');
    else if (seen.has(handle)) skip('duplicateInBatch');
    else if (entries.length + plan.toAdd.length >= limit) skip('full');
    else plan.toAdd.push(handle);
    if (handle) seen.add(handle);
  }
  return plan;
}

export function bulkReasonLabel(reason: BulkSkipReason): string {
  const texts = STR.hostRoster;
  return {
    invalid: texts.bulkReasonInvalid,
    duplicate: texts.bulkReasonDuplicate,
    duplicateInBatch: texts.bulkReasonDuplicateInBatch,
    full: texts.bulkReasonFull(HOST_ROSTER_MAX),
  }[reason];
}

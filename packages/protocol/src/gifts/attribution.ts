import type { ReassignmentMark } from './giftLedger';

/** A gift that was moved to another member. */
export interface AttributionReassignEntry {
  /** The room server's id of the gift. */
  recordId: string;
  toLabel: string;
  toKey?: string | null;
  toMemberId?: string | null;
  fromLabel?: string | null;
  /** The move was not made by hand. */
  automatic?: boolean;
  history?: ReassignmentMark[];
}

/** Why the last re-attribution was refused. */
export interface ReassignError {
  reason: string;
  recordId?: string | null;
  /** The gift already counted for the chosen target. */
  alreadyTarget?: boolean;
}

export interface ReassignResult {
  /** "one" gift or the whole "session". */
  scope: string;
  changed: number;
  skipped: { count: number; reason: string }[];
}

export interface AttributionReassignState {
  entries: AttributionReassignEntry[];
  /** Replaced whole by patches. */
  lastError: ReassignError | null;
  lastResult?: ReassignResult | null;
}

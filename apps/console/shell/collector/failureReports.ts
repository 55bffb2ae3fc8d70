import type { CollectorFailureStage } from '../../common/records';

/** How often one kind of failure is reported at most. */
const DIAGNOSTIC_INTERVAL_MS = 60_000;

const USUAL_REASONS = {
  session: 'bootstrap_failed',
  room_lookup: 'bootstrap_failed',
  socket: 'socket_failed',
  forwarding: 'forwarding_failed',
  lease: 'lease_expired',
} as const satisfies Record<CollectorFailureStage, string>;

export type FailureReason =
  (typeof USUAL_REASONS)[CollectorFailureStage] | 'queue_timeout' | 'ack_rejected' | 'upstream_ack_invalid';

export interface CollectorDiagnostic {
  stage: CollectorFailureStage;
  reason: FailureReason;
}

/** Tells why collecting failed, but not again and again. */
export class FailureReports {
  private readonly diagnosticAt = new Map<FailureReason, number>();

  constructor(private readonly diagnostic: ((diagnostic: CollectorDiagnostic) => void) | undefined) {}

  report(stage: CollectorFailureStage, reason: FailureReason = USUAL_REASONS[stage]): void {
    const now = performance.now();
    const last = this.diagnosticAt.get(reason);
    if (last !== undefined && now - last < DIAGNOSTIC_INTERVAL_MS) return;
    this.diagnosticAt.set(reason, now);
    try {
      this.diagnostic?.({ stage, reason });
    } catch {
      // A report that cannot be made must not keep the collector from stopping.
    }
  }
}

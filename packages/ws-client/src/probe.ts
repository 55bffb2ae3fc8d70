import { CLOSE_HEARTBEAT_TIMEOUT, type CloseProbe, type ProbeResult } from '@kelvo/protocol';
import { parseAddress } from './address';
import type { Environment } from './environment';
import { Generation } from './generation';

const PROBE_PATH = '/healthz';
const PROBE_TIMEOUT_MS = 4000;
const PROBE_MIN_INTERVAL_MS = 30_000;

/** The connection ended without a close handshake. */
const CLOSE_ABNORMAL = 1006;

export interface ProbeOutcome {
  probe: ProbeResult;
  probeMs: number;
}

/** Asks the health address; gives nothing when it cannot or need not. */
export type StartProbe = (address: string) => Promise<ProbeOutcome> | null | undefined;

/** The health address of the server behind a socket address. */
export function probeUrlFor(socketAddress: string): string | undefined {
  const parsed = parseAddress(socketAddress);
  if (parsed?.protocol === 'wss:') return `https://${parsed.host}${PROBE_PATH}`;
  if (parsed?.protocol === 'ws:') return `http://${parsed.host}${PROBE_PATH}`;
  return undefined;
}

/** The probe of a page: one in 30 s at most, however many sockets die. */
export function pageProbe(environment: Environment): StartProbe {
  let lastProbeAt = Number.NEGATIVE_INFINITY;
  return (address) => {
    const now = environment.uptime();
    if (!environment.visibility || now - lastProbeAt < PROBE_MIN_INTERVAL_MS) return null;
    const request = environment.requestHealth(address);
    if (!request) return null;
    lastProbeAt = now;

    let timedOut = false;
    const stopTimer = environment.after(PROBE_TIMEOUT_MS, () => {
      timedOut = true;
      request.abort();
    });
    const outcome = (probe: ProbeResult): ProbeOutcome => {
      stopTimer();
      return { probe, probeMs: environment.uptime() - now };
    };
    return request.answered.then(
      () => outcome('ok'),
      () => outcome(timedOut ? 'timeout' : 'fail'),
    );
  };
}

/** Finds out after a loss whether the server could be reached at all, and tells the server once it can. */
export class CloseProbes {
  private pendingProbe: CloseProbe | null = null;
  private readonly generation = new Generation();

  constructor(
    private readonly start: StartProbe | false,
    /** True when the result was sent. */
    private readonly send: (probe: CloseProbe) => boolean,
  ) {}

  /** `conn` and `socketAddress` are those of the socket that was lost. */
  begin(code: number, conn: string, socketAddress: string): void {
    const address = probeUrlFor(socketAddress);
    if (!this.start || !address || (code !== CLOSE_ABNORMAL && code !== CLOSE_HEARTBEAT_TIMEOUT)) return;
    const isCurrent = this.generation.ticket();
    const keep = ({ probe, probeMs }: ProbeOutcome) => {
      if (!isCurrent()) return;
      this.pendingProbe = { conn, result: probe, ms: Math.max(0, Math.round(probeMs)) };
      this.flush();
    };
    try {
      // A probe that fails outright has nothing to tell.
      this.start(address)
        ?.then(keep)
        .catch(() => {});
    } catch {
      // Nor has one that cannot be started.
    }
  }

  flush(): void {
    if (this.pendingProbe && this.send(this.pendingProbe)) this.pendingProbe = null;
  }

  /** Forgets a waiting result and those still to come. */
  cancel(): void {
    this.generation.advance();
    this.pendingProbe = null;
  }
}

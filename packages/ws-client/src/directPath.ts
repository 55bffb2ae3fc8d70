import { isRecord } from '@kelvo/protocol';
import { parseAddress } from './address';
import type { KeyValueStorage } from './environment';

const DIRECT_PENALTY_MS = 300_000;
const DIRECT_PENALTY_MAX_MS = 3_600_000;
const DIRECT_HINT_TTL_MS = 7 * 24 * 3_600_000;
const STORAGE_PREFIX = 'kelvo.directWs.v1:';
const MAX_ADDRESS_LENGTH = 255;

/** A direct socket that has not opened by then is given up. */
export const DIRECT_OPEN_TIMEOUT_MS = 5000;

/** The direct host that the server last offered. Times are milliseconds since the epoch. */
export interface DirectHint {
  /** "wss://" and the host name, nothing else. */
  url: string;
  /** When it was last offered. */
  at: number;
  penaltyUntil?: number;
  /** Failures since the last success. */
  failures?: number;
}

/** The domain above a host name: none for names of two labels, for names with an empty label and for IP addresses. */
export function parentDomain(hostname: string): string | null {
  const labels = hostname.toLowerCase().split('.');
  const isIpAddress = /^\d+$/.test(labels.at(-1) ?? '');
  if (labels.length < 3 || labels.includes('') || isIpAddress) return null;
  return labels.slice(1).join('.');
}

/** The base address of an offered host, or null: it must be a sibling of the canonical one, and nothing but a host. */
export function validDirectUrl(canonicalUrl: string, candidate: unknown): string | null {
  if (typeof candidate !== 'string' || candidate.length > MAX_ADDRESS_LENGTH) return null;
  const canonical = parseAddress(canonicalUrl);
  const offered = parseAddress(candidate);
  if (canonical?.protocol !== 'wss:' || offered?.protocol !== 'wss:') return null;
  if (offered.username || offered.password || offered.port || offered.search || offered.hash) return null;
  if (offered.pathname !== '/' && offered.pathname !== '') return null;

  const host = offered.hostname.toLowerCase();
  const domain = parentDomain(canonical.hostname);
  if (domain === null || parentDomain(host) !== domain || host === canonical.hostname.toLowerCase())
    return null;
  return `wss://${host}`;
}

/**
 * Chooses between the canonical address and the direct host that the server offers, remembers the offer across
 * restarts, and keeps away from a host that failed: 5 minutes, then twice as long each time, up to an hour.
 */
export class DirectPath {
  private readonly key: string;
  private hint: DirectHint | null;
  /** A host that was withdrawn is not used before then, even if it is offered again. */
  private withdrawnUntil = 0;

  constructor(
    private readonly canonicalUrl: string,
    room: string,
    private readonly storage: KeyValueStorage | null,
    private readonly now: () => number,
  ) {
    const host = parseAddress(canonicalUrl)?.hostname.toLowerCase() ?? '';
    this.key = `${STORAGE_PREFIX}${host}:${room}`;
    this.hint = this.load();
  }

  /** The base address for the coming socket; null means the canonical one. */
  current(): string | null {
    const { hint } = this;
    if (!hint || this.isLapsed(hint.at)) return null;
    return (hint.penaltyUntil ?? 0) > this.now() ? null : hint.url;
  }

  /** Takes what a greeting offers, if anything. True when a usable direct base is now known. */
  learn(advertised: unknown): boolean {
    const url = validDirectUrl(this.canonicalUrl, advertised);
    const now = this.now();
    if (url === null) {
      if (this.hint) {
        this.withdrawnUntil = now + DIRECT_PENALTY_MS;
        this.keep(null);
      }
      return false;
    }
    const known = this.hint?.url === url ? this.hint : null;
    const penaltyUntil = Math.max(
      known?.penaltyUntil ?? 0,
      this.withdrawnUntil > now ? this.withdrawnUntil : 0,
    );
    this.keep({ url, at: now, penaltyUntil: penaltyUntil || undefined, failures: known?.failures });
    return this.current() !== null;
  }

  /** The direct host just failed. */
  fail(): void {
    if (!this.hint) return;
    const failures = (this.hint.failures ?? 0) + 1;
    const penalty = Math.min(DIRECT_PENALTY_MAX_MS, DIRECT_PENALTY_MS * 2 ** (failures - 1));
    this.keep({ ...this.hint, failures, penaltyUntil: this.now() + penalty });
  }

  /** A direct socket stayed up. */
  succeed(): void {
    if (this.hint?.failures === undefined && this.hint?.penaltyUntil === undefined) return;
    this.keep({ url: this.hint.url, at: this.hint.at });
  }

  private isLapsed(at: number): boolean {
    return this.now() - at > DIRECT_HINT_TTL_MS;
  }

  private load(): DirectHint | null {
    try {
      const stored: unknown = JSON.parse(this.storage?.getItem(this.key) ?? 'null');
      if (!isRecord(stored)) return null;
      const { at, penaltyUntil, failures } = stored;
      const url = validDirectUrl(this.canonicalUrl, stored.url);
      if (url === null || typeof at !== 'number' || this.isLapsed(at)) return null;
      return {
        url,
        at,
        penaltyUntil: typeof penaltyUntil === 'number' ? penaltyUntil : undefined,
        failures: typeof failures === 'number' ? failures : undefined,
      };
    } catch {
      return null;
    }
  }

  private keep(hint: DirectHint | null): void {
    this.hint = hint;
    try {
      if (hint) this.storage?.setItem(this.key, JSON.stringify(hint));
      else this.storage?.removeItem(this.key);
    } catch {
      // Without storage the hint lasts until the console is closed.
    }
  }
}

import { requestOverlayKey } from '../accountService';
import { accountCredentialsAllowed, getStoredAccountToken } from '../credentials';

/**
 * The permanent key of the streamer's overlay links. A link with it works until the key is reset; without it a link
 * ends with the short-lived credential that it carries.
 */

/** Where the links lead. */
export interface OverlayScope {
  room: string;
  wsUrl: string;
  overlayBase: string;
}

export type OverlayKeyOutcome =
  | { status: 'permanent'; key: string }
  /** These addresses may not get the key, or there is no account. */
  | { status: 'legacy' }
  /** There should be a key: a link without one must not be handed out in its place. */
  | { status: 'error' };

export interface OverlayKeySources {
  isAllowed: (scope: OverlayScope) => boolean;
  accountToken: () => Promise<string | undefined>;
  requestKey: typeof requestOverlayKey;
}

const ERROR: OverlayKeyOutcome = { status: 'error' };

export class OverlayKeys {
  private cached: { room: string; key: string; accountToken: string } | undefined;
  private running: { room: string; outcome: Promise<OverlayKeyOutcome> } | undefined;
  /** Raised by every reset: what was asked before it no longer counts. */
  private generation = 0;

  constructor(private readonly sources: OverlayKeySources) {}

  /** Never fails. Whoever asks while the same room is being asked for gets the same answer. */
  resolve(scope: OverlayScope): Promise<OverlayKeyOutcome> {
    if (!this.sources.isAllowed(scope)) return Promise.resolve({ status: 'legacy' });
    const { running } = this;
    return running?.room === scope.room ? running.outcome : this.run(scope.room, this.lookUp(scope.room));
  }

  /** Every link with the old key ends. Gives the new key, or nothing when there is none. */
  async reset({ room, ...addresses }: OverlayScope): Promise<string | undefined> {
    if (!this.sources.isAllowed({ room, ...addresses })) return undefined;
    const accountToken = await this.sources.accountToken().catch(() => undefined);
    if (!accountToken) return undefined;
    this.invalidate();
    // Who asks meanwhile gets the new key, not the old one that is about to end.
    const outcome = await this.run(room, this.request(room, accountToken, { reset: true }));
    return outcome.status === 'permanent' ? outcome.key : undefined;
  }

  invalidate() {
    this.cached = undefined;
    this.running = undefined;
    this.generation += 1;
  }

  private run(room: string, outcome: Promise<OverlayKeyOutcome>): Promise<OverlayKeyOutcome> {
    const running = { room, outcome };
    this.running = running;
    return outcome.finally(() => {
      if (this.running === running) this.running = undefined;
    });
  }

  private async lookUp(room: string): Promise<OverlayKeyOutcome> {
    const { generation, sources } = this;
    let accountToken: string | undefined;
    try {
      accountToken = await sources.accountToken();
    } catch {
      return ERROR;
    }
    if (!accountToken) return { status: 'legacy' };
    const { cached } = this;
    if (cached?.room === room && cached.accountToken === accountToken) {
      return { status: 'permanent', key: cached.key };
    }
    return generation === this.generation ? this.request(room, accountToken) : ERROR;
  }

  private async request(
    room: string,
    accountToken: string,
    options?: { reset: boolean },
  ): Promise<OverlayKeyOutcome> {
    const { generation } = this;
    const reply = await this.sources.requestKey(accountToken, options);
    if ('error' in reply || generation !== this.generation) return ERROR;
    this.cached = { ...reply, accountToken };
    return reply.room === room ? { status: 'permanent', key: reply.key } : ERROR;
  }
}

export const overlayKeys = new OverlayKeys({
  isAllowed: ({ wsUrl, overlayBase }) => accountCredentialsAllowed(wsUrl, overlayBase),
  accountToken: getStoredAccountToken,
  requestKey: requestOverlayKey,
});

import { Generation, SingleTimer } from '@kelvo/ws-client';
import { describeAckError } from '../../commands/ackErrors';
import type { Clock } from '../../store/collaborators';
import { isUnknownCmdError, type SandboxState } from '../../store/room/sandbox';
import { isUnanswered } from '../../store/sending/outcome';
import { toast } from '../../store/toasts';
import type { PresetCmds } from '../card';
import type { ConsoleStore } from '../cardInLiveRoom';

const SANDBOX_OPEN_RETRY_MS = [350, 800] as const;
const OPEN_ERROR_TOAST_MS = 5000;

interface SandboxContent {
  gameId: string;
  cmds: PresetCmds;
}

/** Keeps one sandbox open for as long as a card needs it, and closes no other. */
export class SandboxOpening {
  /** No more tries until the sandbox is wanted anew. */
  hasFailed = false;
  private id: string | null = null;
  private wantedFor: string | null = null;
  private readonly turn = new Generation();
  private readonly retry: SingleTimer;

  constructor(
    private readonly console: ConsoleStore,
    clock: Clock,
    /** What the sandbox begins with, as it is at the moment of each try. */
    private readonly content: () => SandboxContent,
    private readonly onFailure: () => void,
  ) {
    this.retry = new SingleTimer(clock);
  }

  /** The sandbox as long as it is this one's. */
  of(sandbox: SandboxState): SandboxState | null {
    return this.id !== null && sandbox.id === this.id ? sandbox : null;
  }

  /** Whether a sandbox is open or may still come. */
  get isPossible(): boolean {
    const { status, sandbox } = this.console.getState();
    return status === 'open' && sandbox.status !== 'unavailable' && !this.hasFailed;
  }

  /** Takes the card's edition; null when no card needs a sandbox, or none can be had. */
  want(edition: string | null) {
    if (edition !== this.wantedFor) {
      this.end();
      this.wantedFor = edition;
      if (edition !== null) void this.open(0);
    } else if (this.of(this.console.getState().sandbox)?.status === 'closed') {
      // Another line has taken the place of its own. The card's panels keep what they show.
      void this.open(0);
    }
  }

  /** In place of the present sandbox comes one with the game that the page shows. */
  renew() {
    if (this.wantedFor === null) return;
    this.end();
    void this.open(0);
  }

  private end() {
    this.turn.advance();
    this.retry.stop();
    const { sandbox, closeSandbox } = this.console.getState();
    const isOpen = this.of(sandbox) !== null;
    this.id = null;
    this.hasFailed = false;
    if (isOpen) closeSandbox();
  }

  private async open(attempt: number) {
    this.turn.advance();
    const isMyTurn = this.turn.ticket();
    const { gameId, cmds } = this.content();
    const { sandbox, openSandbox } = this.console.getState();
    const opening = openSandbox(gameId, cmds, this.of(sandbox)?.state);
    // The store has made the sandbox's record already.
    this.id = this.console.getState().sandbox.id;
    const ack = await opening;
    if (!isMyTurn() || ack.ok || isUnknownCmdError(ack.error)) return;
    // Another try over the same line would fail too; the next line gets one.
    const delay = isUnanswered(ack) ? undefined : SANDBOX_OPEN_RETRY_MS[attempt];
    if (delay !== undefined) {
      this.retry.start(delay, () => void this.open(attempt + 1));
      return;
    }
    this.hasFailed = true;
    toast(describeAckError(ack.error), { tone: 'error', durationMs: OPEN_ERROR_TOAST_MS });
    this.onFailure();
  }
}

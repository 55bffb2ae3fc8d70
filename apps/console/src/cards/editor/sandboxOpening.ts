import { isSameJson, type RoomState } from '@kelvo/protocol';
import { Generation, SingleTimer } from '@kelvo/ws-client';
import { describeAckError } from '../../commands/ackErrors';
import type { Clock } from '../../store/collaborators';
import type { ConsoleStore } from '../../store/consoleState';
import { isUnknownCmdError, type SandboxState, sandboxInSight } from '../../store/room/sandbox';
import { isUnanswered } from '../../store/sending/outcome';
import { storedCommand } from '../../store/sending/storedCommand';
import { toast } from '../../store/toasts';
import type { PresetCmds } from '../card';

const SANDBOX_OPEN_RETRY_MS = [350, 800] as const;
const OPEN_ERROR_TOAST_MS = 5000;

interface SandboxContent {
  gameId: string;
  cmds: PresetCmds;
}

/**
 * Keeps one sandbox open for as long as a card needs it, and closes no other. While the line is broken, what the sandbox
 * held stays in sight; the next one begins from the card.
 */
export class SandboxOpening {
  /** "failed": no more tries until the sandbox is wanted anew, or the line is. The card is shown as the console knows it. */
  private phase: 'idle' | 'opening' | 'answered' | 'failed' = 'idle';
  private id: string | null = null;
  private wantedFor: object | null = null;
  private readonly turn = new Generation();
  private readonly retry: SingleTimer;

  constructor(
    private readonly console: ConsoleStore,
    clock: Clock,
    /** What the sandbox begins with, as it is at the moment of each try. */
    private readonly content: () => SandboxContent,
    /** The sandbox is open, or will not be. */
    private readonly onEnd: () => void,
  ) {
    this.retry = new SingleTimer(clock);
  }

  /** The sandbox as long as it is this one's. */
  of(sandbox: SandboxState): SandboxState | null {
    return this.id !== null && sandbox.id === this.id ? sandbox : null;
  }

  /** Until it is there, it may have begun without the latest edits. */
  get isOnItsWay(): boolean {
    return this.phase === 'opening';
  }

  private get inSight(): RoomState | null {
    const sandbox = this.of(this.console.getState().sandbox);
    return sandbox && sandboxInSight(sandbox);
  }

  /** Takes the card, null when none needs a sandbox, and its game. */
  want(card: object | null, game?: string) {
    if (card !== this.wantedFor) {
      this.end();
      this.wantedFor = card;
    }
    const { status, sandbox } = this.console.getState();
    const hasNoRoom = status !== 'open' || this.phase === 'failed';
    if (card && hasNoRoom && this.inSight?.activeGame !== game) this.showCard();
    // Another line may have taken the place of its own.
    const isLost = this.phase === 'answered' && this.of(sandbox)?.status === 'closed';
    if (status !== 'open') this.pause();
    else if (card && (this.phase === 'idle' || isLost)) void this.open(0);
  }

  /** In place of the present sandbox comes one that begins as the card says now. */
  renew() {
    if (this.wantedFor === null || this.phase === 'idle') return;
    const shown = this.inSight;
    this.end();
    void this.open(0, shown);
  }

  /** All is known of it but what only its server says. */
  private showCard() {
    const { gameId, cmds } = this.content();
    this.console.getState().showSandbox(gameId, cmds);
    this.id = this.console.getState().sandbox.id;
  }

  private pause() {
    this.turn.advance();
    this.retry.stop();
    this.phase = 'idle';
  }

  private end() {
    this.pause();
    const { sandbox, closeSandbox } = this.console.getState();
    const isOpen = this.of(sandbox) !== null;
    this.id = null;
    if (isOpen) closeSandbox();
  }

  private async open(attempt: number, shown = this.inSight): Promise<void> {
    this.turn.advance();
    const isMyTurn = this.turn.ticket();
    this.phase = 'opening';
    const { gameId, cmds } = this.content();
    const carried = shown?.activeGame === gameId ? shown : null;
    const opening = this.console.getState().openSandbox(gameId, cmds, carried);
    // The store has made the sandbox's record already.
    this.id = this.console.getState().sandbox.id;
    const ack = await opening;
    if (!isMyTurn()) return;
    // The line has been replaced, and the new one is open.
    if (ack.error === 'connection_changed') return this.open(0);
    const hasNone = isUnknownCmdError(ack.error);
    // Another try over the same line would fail too; the next line gets one.
    const delay = ack.ok || hasNone || isUnanswered(ack) ? undefined : SANDBOX_OPEN_RETRY_MS[attempt];
    if (delay !== undefined) {
      this.retry.start(delay, () => void this.open(attempt + 1));
      return;
    }
    this.phase = ack.ok ? 'answered' : 'failed';
    if (ack.ok) this.catchUp(cmds);
    else if (!hasNone) toast(describeAckError(ack.error), { tone: 'error', durationMs: OPEN_ERROR_TOAST_MS });
    this.onEnd();
  }

  /** The card may have been changed while its sandbox was on its way. */
  private catchUp(begun: PresetCmds) {
    const { cmds } = this.content();
    if (this.id === null || isSameJson(cmds, begun)) return;
    const { sendCmdAwaitAck } = this.console.getState();
    const options = { sandbox: this.id, automatic: true };
    for (const command of cmds) void sendCmdAwaitAck(storedCommand(command), undefined, options);
  }
}

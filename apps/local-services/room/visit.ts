import {
  CLOSE_HEARTBEAT_TIMEOUT,
  type CommandMessage,
  type CommandPayload,
  type ConsoleGiftLedger,
  HEARTBEAT_INTERVAL_MS,
  isRecord,
  type JsonRecord,
  type MemberBoardMember,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import type { WebSocket } from 'ws';
import type { Collection } from './collector';
import type { Faults } from './faults';
import type { Room } from './liveRoom';
import { createDelays, type Manners, patchesOf, tidied } from './manners';

const SILENCE_LIMIT_MS = 2.25 * HEARTBEAT_INTERVAL_MS;

export interface VisitContext {
  faults: Faults;
  manners: Manners;
  now: () => number;
  collection: Collection;
  /** What the visitor's socket understands beyond the first protocol. */
  caps: readonly string[];
  /** An overlay page has drawn its widget; the room's consoles hear of it. */
  onRendered: (widget: string) => void;
}

/** One socket in one room: what it hears of the room, and what it sends. */
export class Visit {
  private seq = 0;
  private readonly sandboxes = new Map<string, { room: Room; leave: () => void }>();
  private lastHeard: number;
  private readonly heartbeat: NodeJS.Timeout;
  private members: readonly MemberBoardMember[] = [];
  /** Changes that a command has made, while its answer has to go out before them. */
  private heldBack: JsonRecord[] | undefined;
  private readonly nextDelay: () => number;
  /** Changes that come behind their answers, in their order. */
  private readonly late: JsonRecord[] = [];

  constructor(
    private readonly socket: WebSocket,
    private readonly name: string,
    private readonly live: Room,
    private readonly context: VisitContext,
  ) {
    this.lastHeard = context.now();
    this.nextDelay = createDelays(context.manners);
    const leave = live.watch({
      onPatch: (patch, ledger) => this.sendPatch(patch, ledger),
      onEffect: (effect) => this.change('effect', effect),
    });
    this.heartbeat = setInterval(() => this.beat(), HEARTBEAT_INTERVAL_MS);
    socket.on('close', () => {
      clearInterval(this.heartbeat);
      leave();
      context.collection.lose(this.tell);
      for (const sandbox of this.sandboxes.values()) sandbox.leave();
    });
    socket.on('message', (data, isBinary) => {
      this.lastHeard = context.now();
      try {
        if (isBinary) context.collection.take(data as Buffer);
        else this.hear(JSON.parse(String(data)));
      } catch (error) {
        // A damaged message is the sender's fault; the room goes on.
        console.error(error);
      }
    });
    this.send('sys', { kind: 'hello', heartbeatMs: HEARTBEAT_INTERVAL_MS });
    this.write(this.snapshot());
  }

  readonly tell = (data: JsonRecord) => this.send('sys', data);

  private hear(message: unknown) {
    if (!isRecord(message) || message.room !== this.name || !isRecord(message.data)) return;
    const { t, data } = message;
    if (t === 'hb') this.write({ t: 'hb', data: { ack: data.seq } });
    if (t === 'cmd') this.carryOut(message as unknown as CommandMessage);
    if (t === 'rendered') this.context.onRendered(String(data.widget));
    if (t === 'collector') {
      const { handle } = this.live.state.connection as { handle?: string };
      this.context.collection.hear(data, handle, this.tell);
    }
  }

  private carryOut(message: CommandMessage) {
    const { faults, manners } = this.context;
    const { id } = message;
    const command = manners.tidiesTexts ? tidied(message.data) : message.data;
    if (command.cmd === 'snapshot.request') return this.sendChange(this.snapshot());
    const fault = faults.onCommand(command);
    if (fault === 'ignore') return;
    if (manners.answersFirst) this.heldBack ??= [];
    const answer = fault ?? this.answer(command, message.sandbox);
    const acknowledge = () => this.send('ack', { id, ...answer });
    if (faults.ackDelayMs > 0) setTimeout(acknowledge, faults.ackDelayMs);
    else acknowledge();
    this.release();
  }

  private answer(command: CommandPayload, sandboxId: string | undefined) {
    if (command.cmd === 'sandbox.open') return this.openSandbox(command);
    if (command.cmd === 'sandbox.close') return this.closeSandbox(String(command.sandbox));
    if (sandboxId === undefined) return this.live.carryOut(command);
    const sandbox = this.sandboxes.get(sandboxId);
    return sandbox ? sandbox.room.carryOut(command) : { ok: false, error: 'sandbox_not_open' };
  }

  /** A private copy of the room, in which a card is edited. */
  private openSandbox(command: CommandPayload) {
    const id = String(command.sandbox);
    this.closeSandbox(id);
    const { room, rejected, leave } = this.live.sandboxOf(command);
    room.watch({
      onPatch: (change) => this.sendSandboxPatch(id, change, room.state),
      onEffect() {},
    });
    this.sandboxes.set(id, { room, leave });
    const { state } = room;
    const refusals = rejected.length > 0 && { rejected };
    this.change('sys', { kind: 'sandbox.snapshot', sandbox: id, state, ...refusals });
    return { ok: true };
  }

  private sendSandboxPatch(sandbox: string, change: RoomStatePatch, state: RoomState) {
    const { manners } = this.context;
    if (manners.sendsSnapshots) return this.change('sys', { kind: 'sandbox.snapshot', sandbox, state });
    for (const patch of patchesOf(manners, change, state)) {
      this.change('sys', { kind: 'sandbox.patch', sandbox, patch });
    }
  }

  private closeSandbox(id: string) {
    this.sandboxes.get(id)?.leave();
    this.sandboxes.delete(id);
    return { ok: true };
  }

  private beat() {
    if (this.context.now() - this.lastHeard > SILENCE_LIMIT_MS) {
      this.socket.close(CLOSE_HEARTBEAT_TIMEOUT, 'silent');
      return;
    }
    this.write({ t: 'hb', ts: this.context.now() });
  }

  private snapshot(): JsonRecord {
    const { state, journal } = this.live;
    this.members = state.memberBoard?.members ?? [];
    const ledger = this.context.faults.hasNoLedger ? {} : { consoleGiftLedger: journal.ledger() };
    return this.stateMessage('state.snapshot', { state: { ...state, ...ledger } });
  }

  private sendPatch(change: RoomStatePatch, ledger: ConsoleGiftLedger | undefined) {
    const { manners, faults, caps } = this.context;
    if (manners.sendsSnapshots) return this.sendChange(this.snapshot());
    const patches = patchesOf(manners, change, this.live.state);
    for (const patch of patches) {
      const isShared = ledger !== undefined && !faults.hasNoLedger && patch === patches.at(-1);
      const message = this.stateMessage('state.patch', {
        patch: caps.includes('mbLite') ? this.withoutKnownMembers(patch) : patch,
        ...(isShared && { consoleGiftLedger: ledger }),
      });
      this.sendChange(message);
    }
  }

  /** Members come without the fields that the visitor has already; only their order and news travel. */
  private withoutKnownMembers(patch: RoomStatePatch): RoomStatePatch {
    const members = patch.memberBoard?.members;
    if (!members) return patch;
    const known = new Map(this.members.map((member) => [member.id, member]));
    this.members = members;
    const news = members.map((member) => {
      const before: JsonRecord = { ...known.get(member.id) };
      const isSame = Object.entries(member).every(
        ([field, value]) => field === 'score' || before[field] === value,
      );
      return isSame ? ({ id: member.id, score: member.score } as MemberBoardMember) : member;
    });
    return { ...patch, memberBoard: { ...patch.memberBoard, members: news } };
  }

  private stateMessage(kind: string, data: object): JsonRecord {
    return { t: kind, ts: this.context.now(), seq: this.seq++, data };
  }

  private send(kind: string, data: object) {
    this.write({ t: kind, ts: this.context.now(), data });
  }

  /** What changes in a room goes out by the server's manners, and in its order. */
  private change(kind: string, data: object) {
    this.sendChange({ t: kind, ts: this.context.now(), data });
  }

  private sendChange(message: JsonRecord) {
    if (this.heldBack) {
      this.heldBack.push(message);
      return;
    }
    const delayMs = this.nextDelay();
    if (delayMs === 0 && this.late.length === 0) {
      this.write(message);
      return;
    }
    this.late.push(message);
    setTimeout(() => this.write(this.late.shift() ?? message), delayMs);
  }

  private release() {
    const heldBack = this.heldBack ?? [];
    this.heldBack = undefined;
    for (const change of heldBack) this.sendChange(change);
  }

  private write(message: JsonRecord) {
    this.context.faults.onSend({ v: 1, room: this.name, ...message }, (text) => {
      if (this.socket.readyState === this.socket.OPEN) this.socket.send(text);
    });
  }
}

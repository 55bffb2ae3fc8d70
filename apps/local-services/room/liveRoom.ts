import {
  type CmdAck,
  type CommandPayload,
  emptyRoomState,
  type KindPayload,
  type LanguageCode,
  mergePatch,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import { type Change, type CommandContext, isRefusal, type Refusal, type ViewerEvent } from './commands';
import { families, handlerOf, stepOf } from './families';

/** What the room tells everyone who watches it. */
export interface RoomListener {
  onPatch(patch: RoomStatePatch): void;
  onEffect(effect: KindPayload): void;
}

export interface RoomOptions {
  key: string;
  lang?: LanguageCode;
  now: () => number;
  random?: () => number;
  state?: RoomState;
}

/** One room, live or sandbox: its state, what changes it, and the steps that wait for their time. */
export class Room {
  state: RoomState;
  private readonly listeners = new Set<RoomListener>();
  private waiting: { at: number; order: number; step: CommandPayload }[] = [];
  private order = 0;

  constructor(private readonly options: RoomOptions) {
    this.state = options.state ?? emptyRoomState(options.key);
  }

  watch(listener: RoomListener): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  /** Carries out one command of a console. The patch has gone out when the answer comes back. */
  carryOut(command: CommandPayload): Omit<CmdAck, 'id'> {
    const handler = handlerOf(command.cmd);
    if (!handler) return { ok: false, error: `unknown cmd ${command.cmd}` };
    const outcome = this.attempt(() => handler(this.state, command, this.context()));
    if (isRefusal(outcome)) return { ok: false, ...outcome };
    this.apply(outcome);
    return { ok: true };
  }

  /** A viewer gives, writes, likes or follows; every family answers in its own way. */
  experience(event: ViewerEvent) {
    for (const family of Object.values(families)) {
      this.apply(family.onViewerEvent?.(this.state, event, this.context()));
    }
  }

  /** Carries out the waiting steps whose time has come, oldest first. */
  advance() {
    for (let next = this.nextStep(); next && next.at <= this.options.now(); next = this.nextStep()) {
      const due = next;
      this.waiting = this.waiting.filter((entry) => entry !== due);
      const outcome = stepOf(due.step.cmd)?.(this.state, due.step, this.context());
      if (!isRefusal(outcome)) this.apply(outcome);
    }
  }

  /** Milliseconds until the next waiting step; none when nothing waits. */
  untilNextStep(): number | undefined {
    const next = this.nextStep();
    return next && Math.max(0, next.at - this.options.now());
  }

  apply(change: Change | undefined) {
    if (!change) return;
    if (change.patch) {
      this.state = mergePatch(this.state, change.patch);
      for (const listener of this.listeners) listener.onPatch(change.patch);
    }
    for (const effect of change.effects ?? []) {
      for (const listener of this.listeners) listener.onEffect(effect);
    }
    for (const { afterMs, step } of change.later ?? []) {
      this.waiting.push({ at: this.options.now() + afterMs, order: this.order++, step });
    }
  }

  private nextStep() {
    return this.waiting.reduce<(typeof this.waiting)[number] | undefined>(
      (first, entry) =>
        !first || entry.at < first.at || (entry.at === first.at && entry.order < first.order) ? entry : first,
      undefined,
    );
  }

  private context(): CommandContext {
    return {
      now: this.options.now(),
      random: this.options.random ?? Math.random,
      lang: this.options.lang ?? 'zh-TW',
    };
  }

  /** A command from outside may hold anything; one that a handler can't read is refused, and the room goes on. */
  private attempt(run: () => Change | Refusal | undefined): Change | Refusal | undefined {
    try {
      return run();
    } catch (error) {
      console.error(error);
      return { error: 'invalid_command' };
    }
  }
}

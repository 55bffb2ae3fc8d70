import {
  type CmdAck,
  type CommandPayload,
  type ConsoleGiftLedger,
  isLanguageCode,
  isSandboxConfigCmd,
  type KindPayload,
  type LanguageCode,
  mergePatch,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import {
  type Change,
  type CommandContext,
  isRefusal,
  type Refusal,
  type RoomEvent,
  rowsOf,
} from './commands';
import { families, handlerOf, stepOf } from './families';
import { waitingBoardAfter } from './families/boardHistory';
import { lineupAfter } from './families/gauntlet';
import { wallAfter } from './families/grid';
import { profilesAfter, seatsAfter } from './families/hostProfile';
import { candidatesAfter } from './families/hosts';
import { recordsAfter, roundNumberAfter } from './families/pk';
import { signsAfter } from './families/votes';
import { freshRoom } from './freshRoom';
import { giftEffect, recordGift } from './gifts';
import { namesAfter } from './hostNames';
import { Journal } from './journal';
import { rankGapsAfter } from './scoring';
import type { ViewerEvent } from './viewers';

/** What the room tells everyone who watches it. */
export interface RoomListener {
  /** `ledger` travels beside the patch: what has changed in the gift ledger, if anything has. */
  onPatch(patch: RoomStatePatch, ledger?: ConsoleGiftLedger): void;
  onEffect(effect: KindPayload): void;
}

export interface RoomOptions {
  key: string;
  lang?: LanguageCode;
  now: () => number;
  random?: () => number;
  state?: RoomState;
  /** A sandbox takes only the commands that configure a game. */
  isSandbox?: boolean;
}

type Answer = Omit<CmdAck, 'id'>;

/** What may change while remembered settings can still be restored: none of it is a setting. */
const NOT_SETTINGS: ReadonlySet<string> = new Set([
  'connection',
  'giftCatalog',
  'hostLibrary',
  'sessionRank',
]);

/** What a change brings with it, wherever it comes from. */
const FOLLOWERS = [
  seatsAfter,
  profilesAfter,
  candidatesAfter,
  namesAfter,
  recordsAfter,
  roundNumberAfter,
  signsAfter,
  lineupAfter,
  wallAfter,
  waitingBoardAfter,
  rankGapsAfter,
];

/** One room, live or sandbox: its state, what changes it, and the steps that wait for their time. */
export class Room {
  state: RoomState;
  journal: Journal;
  /** Of default texts, unless a command names another. */
  private readonly lang: LanguageCode;
  private readonly listeners = new Set<RoomListener>();
  private waiting: { at: number; order: number; step: CommandPayload }[] = [];
  private order = 0;
  /** What goes out once the work under way is done. */
  private unsent: { patch: RoomStatePatch; effects: KindPayload[] } | undefined;

  constructor(private readonly options: RoomOptions) {
    const now = options.now();
    this.lang = options.lang ?? 'zh-TW';
    this.state = options.state ?? freshRoom(options.key, this.lang, now);
    this.journal = new Journal(`${options.key}-${now.toString(36)}`, now);
  }

  watch(listener: RoomListener): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  /** Carries out one command of a console. The patch has gone out when the answer comes back. */
  carryOut(command: CommandPayload): Answer {
    return this.asOneMessage(() =>
      command.cmd === 'settings.restore' ? this.restoreSettings(command) : this.obey(command),
    );
  }

  /** A viewer gives, writes, likes or follows; every family answers in its own way. */
  experience(event: ViewerEvent) {
    this.asOneMessage(() => {
      const heard = event.kind === 'gift' ? this.receive(event) : event;
      for (const family of Object.values(families)) {
        this.take(() => family.onViewerEvent?.(this.state, heard, this.context()));
      }
    });
  }

  /** Carries out the waiting steps whose time has come, oldest first. */
  advance() {
    for (let next = this.nextStep(); next && next.at <= this.options.now(); next = this.nextStep()) {
      const due = next;
      this.waiting = this.waiting.filter((entry) => entry !== due);
      this.take(() => stepOf(due.step.cmd)?.(this.state, due.step, this.context()));
    }
  }

  /** Milliseconds until the next waiting step; none when nothing waits. */
  untilNextStep(): number | undefined {
    const next = this.nextStep();
    return next && Math.max(0, next.at - this.options.now());
  }

  /** A private copy in which a card is edited: with this room's settings, but without its games. */
  sandbox(): Room {
    const settings = structuredClone(this.state);
    const noGames = {
      activeGame: '',
      gauntlet: null,
      monopoly: null,
      grid: null,
      solo: null,
      interactionVotes: null,
    };
    const state: RoomState = { ...settings, ...noGames, pk: { ...settings.pk, phase: 'idle' } };
    return new Room({ ...this.options, state, isSandbox: true });
  }

  /** A sandbox that begins with a card; `rejected` names what it has not taken over. */
  sandboxOf({ game, cmds }: CommandPayload): { room: Room; rejected: string[]; leave: () => void } {
    const room = this.sandbox();
    const seeds = [{ cmd: 'game.load', game }, ...rowsOf<CommandPayload>(cmds)];
    const rejected = seeds.filter((seed) => !room.carryOut(seed).ok).map(({ cmd }) => cmd);
    // A card has no hosts of its own: it is edited among those who are here.
    const leave = this.watch({
      onPatch({ hostProfiles, hostLibrary }) {
        if (hostProfiles) room.apply({ patch: { hostProfiles } });
        if (hostLibrary) room.apply({ patch: { hostLibrary } });
      },
      onEffect() {},
    });
    return { room, rejected, leave };
  }

  apply(change: Change | undefined) {
    if (change) this.asOneMessage(() => this.make(change));
  }

  private make({ patch, effects = [], later = [], gifts = [], votes = [], counts = {} }: Change) {
    const now = this.options.now();
    if (patch) {
      const before = this.state;
      this.state = mergePatch(before, patch);
      if (this.unsent) this.unsent.patch = mergePatch(this.unsent.patch, patch);
      this.turnPage(before, now);
      this.journal.follow(before, this.state, now);
      for (const follow of FOLLOWERS) {
        const following = follow(before, this.state, this.journal);
        if (following) this.make({ patch: following });
      }
    }
    for (const gift of gifts) this.journal.changeGift(gift);
    for (const vote of votes) this.journal.addVote(vote, now);
    for (const [what, amount] of Object.entries(counts)) this.journal.count(what, amount);
    this.unsent?.effects.push(...effects);
    for (const { afterMs, step } of later) {
      this.waiting.push({ at: now + afterMs, order: this.order++, step });
    }
  }

  /** Another live show begins another journal. */
  private turnPage(before: RoomState, now: number) {
    const { roomId } = this.state.connection;
    if (roomId && roomId !== before.connection.roomId && !this.journal.isOfLive(roomId)) {
      this.journal = new Journal(`${roomId}-${now.toString(36)}`, now);
      // A round under way goes on in it.
      this.journal.follow({ ...this.state, activeGame: '' }, this.state, now);
    }
  }

  private obey(command: CommandPayload): Answer {
    const handler = handlerOf(command.cmd);
    if (!handler) return { ok: false, error: `unknown cmd ${command.cmd}` };
    if (this.options.isSandbox && !isSandboxConfigCmd(command)) {
      return { ok: false, error: 'sandbox_command_refused' };
    }
    const outcome = this.take(() => handler(this.state, command, this.context(command.lang)));
    if (isRefusal(outcome)) return { ok: false, ...outcome };
    const hasSettings = Object.keys(outcome?.patch ?? {}).some((root) => !NOT_SETTINGS.has(root));
    if (this.state.settingsRestorable && hasSettings) this.apply({ patch: { settingsRestorable: false } });
    return { ok: true };
  }

  /** A console gives a fresh room the settings that it remembers. */
  private restoreSettings(command: CommandPayload): Answer {
    if (!this.state.settingsRestorable) return { ok: false, error: 'settings_not_restorable' };
    for (const setting of rowsOf<CommandPayload>(command.cmds)) this.obey(setting);
    this.apply({ patch: { settingsRestorable: false } });
    return { ok: true };
  }

  private receive(event: Extract<ViewerEvent, { kind: 'gift' }>): RoomEvent {
    const record = recordGift(this.state, event, this.context());
    this.journal.addGift(record, this.options.now());
    this.apply({ effects: [giftEffect(record)] });
    return { kind: 'gift', ...record };
  }

  /** Everything that changes within `work` goes out as one patch. */
  private asOneMessage<Result>(work: () => Result): Result {
    if (this.unsent) return work();
    const unsent = { patch: {}, effects: [] };
    this.unsent = unsent;
    try {
      return work();
    } finally {
      this.unsent = undefined;
      this.publish(unsent);
    }
  }

  private publish({ patch, effects }: NonNullable<typeof this.unsent>) {
    const ledger = this.journal.takeLedgerNews();
    for (const listener of this.listeners) {
      if (ledger || Object.keys(patch).length > 0) listener.onPatch(patch, ledger);
      for (const effect of effects) listener.onEffect(effect);
    }
  }

  private nextStep() {
    return this.waiting.reduce<(typeof this.waiting)[number] | undefined>(
      (first, entry) =>
        !first || entry.at < first.at || (entry.at === first.at && entry.order < first.order) ? entry : first,
      undefined,
    );
  }

  private context(lang?: unknown): CommandContext {
    return {
      now: this.options.now(),
      random: this.options.random ?? Math.random,
      lang: isLanguageCode(lang) ? lang : this.lang,
      journal: this.journal,
    };
  }

  /**
   * Makes the change that a handler gives. A command from outside may hold anything: where a handler can't read it, or
   * what an earlier one has left, it is refused, and the room goes on.
   */
  private take(decide: () => Change | Refusal | undefined): Change | Refusal | undefined {
    try {
      const outcome = decide();
      if (!isRefusal(outcome)) this.apply(outcome);
      return outcome;
    } catch (error) {
      console.error(error);
      return { error: 'invalid_command' };
    }
  }
}

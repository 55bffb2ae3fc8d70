import { baseGameOf, type CommandPayload, isRecord } from '@kelvo/protocol';
import { reportAcks } from '../../commands/checkedSend';
import type { CommandKeeper, CommandObserver } from '../../commands/configSender';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../commands/liveRound';
import { type ConfigTarget, LIVE_TARGET } from '../../commands/target';
import type { ToldRoom } from '../../store/room/readableRoom';
import { retainSandboxConfig, sandboxInSight, sandboxIsOpen } from '../../store/room/sandbox';
import { isUnanswered } from '../../store/sending/outcome';
import { storedCommand } from '../../store/sending/storedCommand';
import { findSlot, isSaved, type PresetCmds, type PresetSlot } from '../card';
import type { PendingSave } from '../cardAutosave';
import { isUntidy, lastLoadedGame } from '../cardCommands';
import { editionOf } from '../cardStore';
import { configSigOf } from '../commandList';
import type { CardEnvironment } from '../environment';
import type { Answers, RecordedBatch } from '../recording';
import { type Confirmation, confirmByTrial, confirmWhenSettled, type EditedRoom } from './roomConfirmation';
import type { Situation } from './situation';
import { openTrialRoom } from './trialRoom';

/** Where recorded commands went. It hears once whether the room has accepted any, and the card as it was before. */
type Way = (hasAccepted: boolean, before: PresetSlot | undefined) => unknown;

/** Takes what becomes of recorded commands, and the way that they went. */
interface Recorded extends Pick<RecordedBatch, 'wait'> {
  end: (answers: Answers, way: Way) => void;
}

interface Waiting {
  cmds: PresetCmds;
  recorded: Pick<Recorded, 'end'> | undefined;
}

/** The editor that works on the card, for as long as it does. */
export interface CardSendingEditor {
  situation: () => Situation;
  isSandboxPossible: () => boolean;
  /** The card's sandbox, by its server's own word. */
  sandboxRoom: () => ToldRoom | null;
  /** The card as it would be saved now; null for one that takes no edits. */
  editableSave: () => PendingSave | null;
  /** The room server refused the game that the page shows for the card. */
  gameRefused: () => void;
  /** Nobody knows whether the room has taken that game. */
  gameUnanswered: () => void;
}

/** Those of all cards. They outlive the pages on which cards are edited. */
export class CardSendings {
  private readonly byEdition = new Map<string, CardSending>();

  constructor(private readonly environment: CardEnvironment) {}

  of(slotId: number | null, edition: string): CardSending {
    const sending = this.byEdition.get(edition) ?? new CardSending(slotId, edition, this.environment);
    this.byEdition.set(edition, sending);
    return sending;
  }
}

/**
 * Brings one card's commands to its room, and what the room accepts into the card. A panel may send after the page has
 * turned to another card: an edit belongs to the card that it was made for.
 */
export class CardSending {
  private editor: CardSendingEditor | undefined;
  /** Commands for a sandbox that is not open yet. */
  private waiting: Waiting[] = [];
  /** Those who changed the card without its room, and wait to see it. */
  private readonly untilOpen: (() => void)[] = [];
  private lastOpen: string | undefined;
  /** What the first edit of an empty card is made on, if it comes late. */
  private lastSave: PendingSave | null = null;
  /** What the card held for each game when another one was picked. */
  private readonly formerGames = new Map<string, PresetCmds>();

  constructor(
    private readonly slotId: number | null,
    /** Another one once the card was deleted or replaced. */
    private readonly edition: string,
    private readonly environment: CardEnvironment,
  ) {}

  attach(editor: CardSendingEditor) {
    this.editor = editor;
  }

  /** The card as the page would save it now. */
  remember(save: PendingSave | null) {
    this.lastSave = save;
    if (save) this.cards.followEditor(save.id, save.local);
  }

  /** The page turns to another card, or is left. */
  leave(editor: CardSendingEditor) {
    if (this.editor !== editor) return;
    this.editor = undefined;
    this.dropWaiting(false);
    this.release();
  }

  private get cards() {
    return this.environment.cards.getState();
  }

  private get card() {
    return findSlot(this.cards.file.presets, this.slotId);
  }

  private get isFilled(): boolean {
    const card = this.cards.expectedCard(this.slotId);
    return card !== undefined && (isSaved(card) || Boolean(card.cmds?.length));
  }

  private get isGone(): boolean {
    return editionOf(this.cards, this.slotId) !== this.edition;
  }

  private get isOnAir(): boolean {
    return this.slotId !== null && this.environment.onAir.getState().slotId === this.slotId && !this.isGone;
  }

  // ---------------------------------------------------------------- for the panels' own senders

  /** What they need for one of the card's rooms. */
  through(target: ConfigTarget): { onUserCommand: CommandObserver; keepForRoom: CommandKeeper } {
    return {
      onUserCommand: (cmds, isByPanel) => this.observe(target, cmds, isByPanel),
      keepForRoom: (cmds) => (this.isOpen(target) ? undefined : this.keep(cmds)),
    };
  }

  private isOpen(target: ConfigTarget): boolean {
    return target.kind === 'live'
      ? this.isOnAir
      : sandboxIsOpen(this.environment.console.getState().sandbox, target.id);
  }

  /** Records what the streamer sends. What a panel does by itself makes no new card, but belongs to one under way. */
  private observe(target: ConfigTarget, cmds: PresetCmds, isByPanel = false): ReturnType<CommandObserver> {
    if (isByPanel && !this.isFilled) return undefined;
    const recorded = this.record(cmds);
    if (!recorded) return undefined;
    const way = this.wayTo(target);
    return { wait: recorded.wait, end: (kept) => recorded.end(kept, way) };
  }

  /**
   * Takes the streamer's changes while the card has no open room. Without a line they go into the card at once, and its
   * next sandbox begins with them; also when the card is edited no more.
   */
  private keep(cmds: PresetCmds): Promise<boolean> | undefined {
    const situation = this.editor?.situation();
    if (!situation) return this.keepInCard(cmds);
    const { isLive, console, sandbox } = situation;
    if (isLive) return this.keepInCard(cmds);
    if (this.editor?.isSandboxPossible()) return this.keepWaiting(cmds);
    const isInSight = sandbox && sandboxInSight(sandbox) !== null;
    if (console.status === 'open' || (!isInSight && cmds.some(setsWholeList))) return undefined;
    const kept = this.keepInCard(cmds);
    return kept && new Promise((answer) => this.untilOpen.push(() => answer(true)));
  }

  private keepInCard(cmds: PresetCmds): Promise<boolean> | undefined {
    // With its card the edit has lost its object.
    if (this.isGone) return Promise.resolve(true);
    const recorded = this.record(cmds);
    if (!recorded) return undefined;
    recorded.end(everyOne(cmds), this.wayBack);
    return Promise.resolve(true);
  }

  private keepWaiting(cmds: PresetCmds): Promise<boolean> {
    const recorded = this.record(cmds);
    return new Promise((answer) => {
      const end: Recorded['end'] = (answers, way) => {
        recorded?.end(answers, way);
        answer(answers !== null && !answers.includes(false));
      };
      this.deliver({ cmds, recorded: { end } });
    });
  }

  // ---------------------------------------------------------------- for the page's own choices

  /** To the card's sandbox, at once or as soon as it is open. Without one the card takes them as they are. */
  readonly toCard = (picked: PresetCmds) => {
    for (const cmds of [this.exchangeSettings(picked), picked]) {
      if (cmds.length === 0) continue;
      if (this.editor?.isSandboxPossible()) this.deliver({ cmds, recorded: this.record(cmds) });
      else void this.keepInCard(cmds);
    }
  };

  /** To the live room, for a duel that may be changed there; false when it may not. */
  readonly toLiveCard = (cmds: PresetCmds): boolean => {
    const situation = this.editor?.situation();
    if (!situation) return false;
    const { options, card, console } = situation;
    const liveGame = console.pendingGame ?? console.state.activeGame;
    const isAllowed =
      options.enabled &&
      Boolean(card?.cmds?.length) &&
      this.isOnAir &&
      console.status === 'open' &&
      liveGame.startsWith('pk_duel') &&
      !isLiveRoundLocked(selectLiveRoundLock(console));
    if (!isAllowed) return false;
    const former = this.exchangeSettings(cmds);
    if (former.length > 0) void this.keepInCard(former);
    void this.send({ cmds, recorded: this.record(cmds) }, null);
    return true;
  };

  /**
   * Puts aside what the card holds for its game, and gives what brings back the settings that it had for the picked one:
   * first those, then what has been set since. Who picks the wrong game and the right one again loses nothing.
   */
  private exchangeSettings(picked: PresetCmds): PresetCmds {
    const { gameId, cmds } = this.cards.expectedCard(this.slotId) ?? {};
    if (!gameId || !cmds) return [];
    const [next, present] = [lastLoadedGame(picked) ?? gameId, gameId].map(baseGameOf) as [string, string];
    const former = next === present ? undefined : this.formerGames.get(next);
    this.formerGames.set(present, cmds);
    return former ? [...former, ...cmds] : [];
  }

  // ---------------------------------------------------------------- the card's sandbox

  /** The sandbox is open, and begins as the card says. */
  sendWaiting(sandboxId: string) {
    this.release();
    if (sandboxId !== this.lastOpen && isUntidy(this.card?.cmds)) {
      const room = { ...this.hold(sandboxId), before: null };
      this.confirmBy((confirmation) => confirmWhenSettled(room, confirmation));
    }
    this.lastOpen = sandboxId;
    for (const each of this.waiting.splice(0)) void this.send(each, sandboxId);
  }

  /** No sandbox will open for a while. `isRefused`: the room server has none for this card. */
  dropWaiting(isRefused: boolean) {
    for (const { cmds, recorded } of this.waiting.splice(0)) {
      recorded?.end(isRefused ? null : everyOne(cmds), this.wayBack);
    }
  }

  private release() {
    for (const answer of this.untilOpen.splice(0)) answer();
  }

  private deliver(waiting: Waiting) {
    const situation = this.editor?.situation();
    const sandbox = situation?.isLive ? null : situation?.sandbox;
    if (sandbox?.id && sandbox.status === 'open') void this.send(waiting, sandbox.id);
    else this.waiting.push(waiting);
  }

  private async send({ cmds, recorded }: Waiting, sandboxId: string | null) {
    const console = this.environment.console.getState();
    const sandbox = sandboxId ?? undefined;
    const way = recorded && this.wayTo(sandboxId === null ? LIVE_TARGET : { kind: 'sandbox', id: sandboxId });
    const acks = await Promise.all(
      cmds.map((command) => console.sendCmdAwaitAck(storedCommand(command), undefined, { sandbox })),
    );
    const load = acks[cmds.findLastIndex(({ cmd }) => cmd === 'game.load')];
    const isShown = this.editor?.situation().options.gameId === lastLoadedGame(cmds);
    if (load && !load.ok && !isUnanswered(load)) {
      reportAcks([load]);
      if (isShown) this.editor?.gameRefused();
    }
    // Over a broken line nobody has refused anything: the card has it, and its next sandbox begins with it.
    const isKept = acks.map((ack) => ack.ok || isUnanswered(ack));
    if (way) recorded.end(isKept, way);
    const isOpen = sandboxId !== null && this.isOpen({ kind: 'sandbox', id: sandboxId });
    if (load && isUnanswered(load) && isShown && isOpen) this.editor?.gameUnanswered();
  }

  // ---------------------------------------------------------------- into the card

  /** What the streamer has changed while running the show goes into the card with its next edit. */
  takeOverShow() {
    if (!this.isOnAir) return;
    const changes = this.environment.onAir.getState().takeChanges();
    if (changes.length > 0) this.record(changes)?.end(everyOne(changes), this.wayTo(LIVE_TARGET));
  }

  private record(cmds: PresetCmds): Recorded | undefined {
    this.takeOverShow();
    const save = this.editor ? this.editor.editableSave() : this.saveAfterwards();
    if (!save) return undefined;
    const name = this.editor?.situation().options.configName ?? this.card?.name ?? '';
    const { wait, end } = this.cards.beginCardCommandSave(save.id, name, save, cmds);
    return {
      wait,
      end: (answers, way) => {
        const before = this.card;
        end(answers);
        way(answers?.includes(true) ?? false, before);
      },
    };
  }

  private saveAfterwards(): PendingSave | null {
    if (this.isGone) return null;
    const card = this.cards.expectedCard(this.slotId);
    return card?.cmds ? card : this.lastSave;
  }

  private wayTo(target: ConfigTarget): Way {
    if (target.kind === 'live') return this.wayOnAir;
    const room = this.hold(target.id);
    return (hasAccepted) => {
      if (hasAccepted && !this.isGone)
        this.confirmBy((confirmation) => confirmWhenSettled(room, confirmation));
      else room.release();
    };
  }

  /** Into the card without a room. The next one begins with the card as it is, if the card is still edited. */
  private readonly wayBack: Way = (hasAccepted) => {
    if (!this.editor) return hasAccepted && this.confirmBy(confirmByTrial);
    if (this.slotId !== null) this.cards.confirmCardCommands(this.slotId, null, true);
  };

  /** Viewers see what the card on air has taken over, unless another game has come between. */
  private readonly wayOnAir: Way = (hasAccepted, before) => {
    const { card } = this;
    const { console, onAir } = this.environment;
    const isSeen = this.isOnAir && card?.gameId === console.getState().state.activeGame;
    if (before && card && isSeen) onAir.getState().follow(before, card);
    if (hasAccepted) this.confirmBy(confirmByTrial);
  };

  /** Can be read also after the console has left it. */
  private hold(sandboxId: string): EditedRoom {
    const { console } = this.environment;
    const held = retainSandboxConfig(sandboxId, this.editor?.sandboxRoom() ?? null);
    const state = held.state();
    const isGone = () => !sandboxIsOpen(console.getState().sandbox, sandboxId);
    return { ...held, before: state && configSigOf(state), isGone };
  }

  /** Single commands in the card give way to a room's whole configuration. This outlives the page. */
  private confirmBy(begin: (confirmation: Confirmation) => () => void) {
    const { slotId, cards, environment } = this;
    if (slotId === null || this.isGone) return;
    const confirmation: Confirmation = {
      clock: environment.clock,
      card: () => (this.isGone ? undefined : this.card),
      confirm: (room, hasAll) => this.isGone || this.cards.confirmCardCommands(slotId, room, hasAll),
      openTrial: (card) => openTrialRoom(environment.console, card),
    };
    cards.confirmCardBy(slotId, () => begin(confirmation));
  }
}

const everyOne = (cmds: PresetCmds) => cmds.map(() => true);

/** Without its room a card's own list is not in sight: another one would take its place. */
function setsWholeList({ cmd, ...fields }: CommandPayload): boolean {
  const holdsList = (value: unknown): boolean =>
    Array.isArray(value) || (isRecord(value) && Object.values(value).some(holdsList));
  return cmd === 'attribution.giftReplace' || holdsList(fields);
}

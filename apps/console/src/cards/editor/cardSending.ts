import type { CmdAck } from '@kelvo/protocol';
import { reportAcks } from '../../commands/checkedSend';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../commands/liveRound';
import { type CommandKeeper, type CommandObserver, sendEdit } from '../../commands/sendEdit';
import { type ConfigTarget, LIVE_TARGET, sandboxOf } from '../../commands/target';
import { sandboxInSight, sandboxIsOpen } from '../../store/room/sandbox';
import { isUnanswered, outcomeOf } from '../../store/sending/outcome';
import { storedCommand } from '../../store/sending/storedCommand';
import type { PresetCmds } from '../card';
import type { PendingSave } from '../cardAutosave';
import { lastLoadedGame } from '../cardCommands';
import type { CardEnvironment } from '../environment';
import { ownEdits } from '../ownEdits';
import { CardRecorder, everyOne, type RecordedEdit } from './cardRecorder';
import { EditedCard, type PresentEditor } from './editedCard';
import { FormerGames } from './formerGames';

interface CardEdit {
  cmds: PresetCmds;
  recorded: RecordedEdit | undefined;
  /** Hears whether the card has all of it. */
  onEnd?: (isKept: boolean) => void;
}

/** Those of all cards. They outlive the pages on which cards are edited. */
export class CardSendings {
  private readonly byEdition = new Map<string, CardSending>();

  constructor(private readonly environment: CardEnvironment) {}

  of(slotId: number | null, edition: string): CardSending {
    const sending =
      this.byEdition.get(edition) ?? new CardSending(new EditedCard(slotId, edition, this.environment));
    this.byEdition.set(edition, sending);
    return sending;
  }
}

/**
 * Brings the edits of one card to its room, or into the card alone while it has none. A panel may send after the page has
 * turned to another card: an edit belongs to the card that it was made for.
 */
export class CardSending {
  private readonly recorder: CardRecorder;
  private readonly formerGames = new FormerGames();
  /** For a sandbox that is not open yet. */
  private readonly queued: CardEdit[] = [];
  /** Those who changed the card without its room, and wait to see it. */
  private readonly untilOpen: (() => void)[] = [];
  private lastOpen: string | undefined;

  constructor(private readonly card: EditedCard) {
    this.recorder = new CardRecorder(card);
  }

  attach(editor: PresentEditor) {
    this.card.editor = editor;
  }

  /** The page turns to another card, or is left. */
  detach(editor: PresentEditor) {
    if (this.card.editor !== editor) return;
    this.card.editor = undefined;
    this.giveUpSandbox();
  }

  rememberSave(save: PendingSave | null) {
    this.recorder.rememberSave(save);
  }

  takeOverShow() {
    this.recorder.takeOverShow();
  }

  /** The card with all that its show has come to: edits are made on that. */
  private get whole() {
    this.takeOverShow();
    return this.card.expected;
  }

  keepFilledIn() {
    const sandboxId = this.card.editor?.situation().sandbox?.id;
    if (sandboxId) this.recorder.keepFilledIn(sandboxId);
  }

  // ---------------------------------------------------------------- for the panels' own senders

  /** What they need for one of the card's rooms. */
  watchEdits(target: ConfigTarget): { onUserCommand: CommandObserver; keepWithoutRoom: CommandKeeper } {
    const forCard = (cmds: PresetCmds) =>
      target.kind === 'live' ? ownEdits(cmds, this.card.environment.console.getState(), this.whole) : cmds;
    return {
      onUserCommand: (cmds, isByPanel) => this.recordSent(target, forCard(cmds), isByPanel),
      keepWithoutRoom: (cmds) => (this.isOpen(target) ? undefined : this.keepWithoutRoom(forCard(cmds))),
    };
  }

  private isOpen(target: ConfigTarget): boolean {
    return target.kind === 'live'
      ? this.card.isSeen
      : sandboxIsOpen(this.card.environment.console.getState().sandbox, target.id);
  }

  /** What a panel does by itself makes no new card, but belongs to one under way. */
  private recordSent(target: ConfigTarget, cmds: PresetCmds, isByPanel = false): ReturnType<CommandObserver> {
    if (isByPanel && !this.card.isFilled) {
      this.recorder.fillIn(cmds);
      return undefined;
    }
    const recorded = this.recorder.record(cmds);
    return recorded && { onLate: recorded.onLate, onAnswers: recorded.sentTo(target) };
  }

  /**
   * Takes the streamer's changes while the card has no open room. Without a line they go into the card at once, and its
   * next sandbox begins with them; also when the card is edited no more.
   */
  private keepWithoutRoom(cmds: PresetCmds): Promise<boolean> | undefined {
    if (this.mayFollowOnAir) return this.followOnAir(cmds);
    const { editor } = this.card;
    if (!editor) return this.keepInCard(cmds);
    const { isLive, console, sandbox } = editor.situation();
    if (isLive) return this.keepInCard(cmds);
    if (editor.isSandboxPossible()) return this.keepForSandbox(cmds);
    // The panel shows another room than the card's, and the edit was made on that.
    if (!sandbox || !sandboxInSight(sandbox)) return Promise.resolve(false);
    const kept = this.keepInCard(cmds);
    return kept && console.status !== 'open'
      ? new Promise((answer) => this.untilOpen.push(() => answer(true)))
      : kept;
  }

  /** Viewers see the card, and no round is running. */
  private get mayFollowOnAir(): boolean {
    const { isSeen, environment } = this.card;
    return isSeen && !isLiveRoundLocked(selectLiveRoundLock(environment.console.getState()));
  }

  /** A field hands over what was typed while the card was on its way to air. The streamer hears here of a refusal. */
  private async followOnAir(cmds: PresetCmds): Promise<boolean> {
    const { onUserCommand } = this.watchEdits(LIVE_TARGET);
    const console = this.card.environment.console.getState();
    reportAcks(await sendEdit(console, LIVE_TARGET, cmds.map(storedCommand), { onUserCommand }));
    return true;
  }

  private keepInCard(cmds: PresetCmds): Promise<boolean> | undefined {
    // With its card the edit has lost its object.
    if (this.card.isGone) return Promise.resolve(true);
    const recorded = this.recorder.record(cmds);
    if (!recorded) return undefined;
    recorded.endWithoutRoom(everyOne(cmds));
    return Promise.resolve(true);
  }

  private keepForSandbox(cmds: PresetCmds): Promise<boolean> {
    const recorded = this.recorder.record(cmds);
    return new Promise((onEnd) => this.sendOrQueue({ cmds, recorded, onEnd }));
  }

  // ---------------------------------------------------------------- for the page's own choices

  readonly formerGame = (...games: readonly string[]) => this.formerGames.latestOf(...games);

  /** To the card's sandbox, at once or as soon as it is open. Without one the card takes them as they are. */
  readonly sendToCard = (choice: PresetCmds) => {
    const { former, picked } = this.formerGames.exchange(this.whole, choice);
    for (const cmds of [former, picked]) {
      if (cmds.length === 0) continue;
      if (this.card.editor?.isSandboxPossible()) {
        this.sendOrQueue({ cmds, recorded: this.recorder.record(cmds) });
      } else void this.keepInCard(cmds);
    }
  };

  /** To the live room, for a duel that may be changed there; false when it may not. */
  readonly sendToLiveCard = (choice: PresetCmds): boolean => {
    if (!this.mayChangeLiveDuel) return false;
    const { former, picked } = this.formerGames.exchange(this.whole, choice);
    if (former.length > 0) void this.keepInCard(former);
    void this.send({ cmds: picked, recorded: this.recorder.record(picked) }, LIVE_TARGET);
    return true;
  };

  private get mayChangeLiveDuel(): boolean {
    const situation = this.card.editor?.situation();
    if (!situation) return false;
    const { options, card, console } = situation;
    const liveGame = console.pendingGame ?? console.state.activeGame;
    return (
      options.enabled &&
      Boolean(card?.cmds?.length) &&
      this.card.isOnAir &&
      liveGame.startsWith('pk_duel') &&
      !isLiveRoundLocked(selectLiveRoundLock(console))
    );
  }

  // ---------------------------------------------------------------- the card's sandbox

  /** The sandbox is open, and begins as the card says. */
  sendQueued(sandboxId: string) {
    this.answerUntilOpen();
    if (sandboxId !== this.lastOpen) this.recorder.beginIn(sandboxId);
    this.lastOpen = sandboxId;
    for (const edit of this.queued.splice(0)) void this.send(edit, { kind: 'sandbox', id: sandboxId });
  }

  /** No sandbox will open for a while. `isRefused`: the room server has none for this card. */
  endQueued(isRefused: boolean) {
    for (const { cmds, recorded, onEnd } of this.queued.splice(0)) {
      recorded?.endWithoutRoom(isRefused ? null : everyOne(cmds));
      onEnd?.(!isRefused);
    }
    if (isRefused) this.answerUntilOpen();
  }

  /** The card needs none any more: it is on air, or is edited no longer. */
  giveUpSandbox() {
    this.endQueued(false);
    this.answerUntilOpen();
  }

  private answerUntilOpen() {
    for (const answer of this.untilOpen.splice(0)) answer();
  }

  private sendOrQueue(edit: CardEdit) {
    const situation = this.card.editor?.situation();
    const sandbox = situation?.isLive ? null : situation?.sandbox;
    if (sandbox?.id && sandbox.status === 'open') void this.send(edit, { kind: 'sandbox', id: sandbox.id });
    else this.queued.push(edit);
  }

  private async send({ cmds, recorded, onEnd }: CardEdit, target: ConfigTarget) {
    const onAnswers = recorded?.sentTo(target);
    const acks = await this.answersTo(cmds, target, recorded?.onLate);
    const load = acks[cmds.findLastIndex(({ cmd }) => cmd === 'game.load')];
    const isShown = this.card.editor?.situation().options.gameId === lastLoadedGame(cmds);
    if (load && outcomeOf(load) === 'refused') {
      reportAcks([load]);
      if (isShown) this.card.editor?.gameRefused();
    }
    // Over a broken line nobody has refused anything: the card has it, and its next sandbox begins with it.
    const isKept = acks.map((ack) => outcomeOf(ack) !== 'refused');
    onAnswers?.(isKept);
    onEnd?.(!isKept.includes(false));
    const isInSandbox = target.kind === 'sandbox' && this.isOpen(target);
    if (load && isUnanswered(load) && isShown && isInSandbox) this.card.editor?.gameUnanswered();
  }

  /** What viewers were to get stands when no answer comes in time, and is answered later. */
  private async answersTo(cmds: PresetCmds, target: ConfigTarget, onLate?: () => void): Promise<CmdAck[]> {
    const { sendCmdAwaitAck } = this.card.environment.console.getState();
    const sandbox = sandboxOf(target);
    const options = { sandbox, persistent: sandbox === undefined };
    const acks = await Promise.all(
      cmds.map((command) => sendCmdAwaitAck(storedCommand(command), undefined, options)),
    );
    // In place of a sandbox that keeps silent comes another one.
    if (sandbox !== undefined) return acks;
    if (acks.some(({ later }) => later)) onLate?.();
    return Promise.all(acks.map((ack) => ack.later ?? ack));
  }
}

import { type ConfigTarget, LIVE_TARGET } from '../../commands/target';
import { retainSandboxConfig, sandboxIsOpen } from '../../store/room/sandbox';
import type { PresetCmds, PresetSlot } from '../card';
import type { PendingSave } from '../cardAutosave';
import { isUntidy } from '../cardCommands';
import { configSigOf } from '../commandList';
import type { RecordedBatch } from '../recording';
import type { Answers } from '../writeQueue';
import type { EditedCard } from './editedCard';
import { type EditedRoom, type TidiedCard, tidyByTrial, tidyWhenSettled } from './tidying';
import { openTrialRoom } from './trialRoom';

/** Commands that the card gets as soon as they are answered. Where they go decides what is done with the card after that. */
export interface RecordedEdit extends Pick<RecordedBatch, 'onLate'> {
  /** To be called before they are sent. Gives what takes their answers. */
  sentTo: (target: ConfigTarget) => (answers: Answers) => void;
  /** The card gets them without a room. */
  endWithoutRoom: (answers: Answers) => void;
}

/** Hears whether any of the commands was accepted, and how the card was before it got them. */
type AfterAnswers = (hasAccepted: boolean, before: PresetSlot | undefined) => void;

/**
 * Brings into one card what its rooms accept: single commands at once, and in their place the room's whole configuration as
 * soon as that shows them.
 */
export class CardRecorder {
  /** What the first edit of an empty card is made on, if it comes late. */
  private lastSave: PendingSave | null = null;
  /** What panels have put into the sandbox of an empty card by themselves. Its first edit brings that along. */
  private filledIn: PresetCmds = [];

  constructor(private readonly card: EditedCard) {}

  /** The card as the page would save it now. */
  rememberSave(save: PendingSave | null) {
    this.lastSave = save;
    if (save) this.card.store.followEditor(save.id, save.local);
  }

  fillIn(cmds: PresetCmds) {
    this.filledIn = [...this.filledIn, ...cmds];
  }

  /** The card is no more empty, though the streamer has only changed what it holds beside its room. */
  keepFilledIn(sandboxId: string) {
    const cmds = this.filledIn;
    this.filledIn = [];
    if (cmds.length > 0) this.record(cmds)?.sentTo({ kind: 'sandbox', id: sandboxId })(everyOne(cmds));
  }

  /** What the streamer has changed while running the show goes into the card with its next edit. */
  takeOverShow() {
    if (!this.card.isOnAir) return;
    const changes = this.card.environment.onAir.getState().takeChanges();
    if (changes.length > 0) this.record(changes)?.sentTo(LIVE_TARGET)(everyOne(changes));
  }

  /** Nothing for a card that takes no edits. */
  record(cmds: PresetCmds): RecordedEdit | undefined {
    this.takeOverShow();
    const { card } = this;
    const save = card.editor ? card.editor.editableSave() : this.saveAfterwards();
    if (!save) return undefined;
    const name = card.editor?.situation().options.configName ?? card.stored?.name ?? '';
    const { filledIn } = this;
    this.filledIn = [];
    const all = [...filledIn, ...cmds];
    const { onLate, onAnswers } = card.store.beginCardCommandSave(save.id, name, save, all);
    const answered = (next: AfterAnswers) => (answers: Answers) => {
      const before = card.stored;
      const hasAccepted = answers?.includes(true) ?? false;
      onAnswers(answers && [...filledIn.map(() => hasAccepted), ...answers]);
      next(hasAccepted, before);
    };
    return {
      onLate,
      sentTo: (target) =>
        answered(target.kind === 'live' ? this.afterLiveRoom : this.afterSandbox(target.id)),
      endWithoutRoom: answered(this.afterNoRoom),
    };
  }

  /** A sandbox begins as the card says. If the console ended before the card was tidy, this one sees to that. */
  beginIn(sandboxId: string) {
    this.filledIn = [];
    if (!isUntidy(this.card.stored?.cmds)) return;
    const room = { ...this.retainRoom(sandboxId), before: null };
    this.startTidying((tidied) => tidyWhenSettled(room, tidied));
  }

  /** For an edit that comes after the page has turned to another card. */
  private saveAfterwards(): PendingSave | null {
    if (this.card.isGone) return null;
    const { expected } = this.card;
    return expected?.cmds ? expected : this.lastSave;
  }

  private afterSandbox(sandboxId: string): AfterAnswers {
    const room = this.retainRoom(sandboxId);
    return (hasAccepted) => {
      if (hasAccepted && !this.card.isGone) this.startTidying((tidied) => tidyWhenSettled(room, tidied));
      else room.release();
    };
  }

  /** Viewers see what the card on air has taken over, unless another game has come between. */
  private readonly afterLiveRoom: AfterAnswers = (hasAccepted, before) => {
    const { stored, isSeen, environment } = this.card;
    if (before && stored && isSeen) environment.onAir.getState().follow(before, stored);
    if (hasAccepted) this.startTidying(tidyByTrial);
  };

  /** The next sandbox begins with the card as it is, if the card is still to get one. */
  private readonly afterNoRoom: AfterAnswers = (hasAccepted) => {
    const { editor, slotId, store } = this.card;
    const needsSandbox = editor !== undefined && !editor.situation().isLive;
    if (needsSandbox && slotId !== null) store.tidyCard(slotId, null, true);
    if (!needsSandbox && hasAccepted) this.startTidying(tidyByTrial);
  };

  /** Can be read also after the console has left it. */
  private retainRoom(sandboxId: string): EditedRoom {
    const { console } = this.card.environment;
    const retained = retainSandboxConfig(sandboxId, this.card.editor?.sandboxRoom() ?? null);
    const state = retained.state();
    const isGone = () => !sandboxIsOpen(console.getState().sandbox, sandboxId);
    return { ...retained, before: state && configSigOf(state), isGone };
  }

  /** This outlives the page. */
  private startTidying(start: (tidied: TidiedCard) => () => void) {
    const { card } = this;
    const { slotId, environment, store } = card;
    if (slotId === null || card.isGone) return;
    const tidied: TidiedCard = {
      clock: environment.clock,
      card: () => (card.isGone ? undefined : card.stored),
      tidy: (room, hasAll) => card.isGone || card.store.tidyCard(slotId, room, hasAll),
      openTrial: (present) => openTrialRoom(environment.console, present),
    };
    store.startTidying(slotId, () => start(tidied));
  }
}

/** As if each of them were accepted. */
export const everyOne = (cmds: PresetCmds) => cmds.map(() => true);

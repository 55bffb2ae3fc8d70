import { isSameJson } from '@kelvo/protocol';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../commands/liveRound';
import type { AnswerListener } from '../../commands/sendEdit';
import { type ConfigTarget, LIVE_TARGET } from '../../commands/target';
import { roundLengthSec } from '../../store/room/round';
import type { SongDraft } from '../../store/tools/songDraft';
import { findSlot, isSaved, type PresetCmds, type PresetSlot } from '../card';
import { lastLoadedGame } from '../cardCommands';
import { type CardStore, editionOf } from '../cardStore';
import type { CardEnvironment } from '../environment';
import { holdsLiveRoom, isEditedLive } from '../liveCard';
import { CardAutosave } from './cardAutosave';
import { FormerGames } from './formerGames';
import { type LocalValues, localValuesOf, type PendingSave, presetLocalOf } from './pendingSave';
import type { Situation } from './situation';

/** That of the page that shows a card, for as long as it does. */
export interface OpenEditor {
  situation(): Situation;
  awaitsSandbox(): boolean;
  /** In place of the card's sandbox comes another one. */
  renewSandbox(): void;
}

/**
 * One card and what gets into it. It outlives the page: a panel may send after that has turned to another card, and an edit
 * belongs to the card that it was made for.
 */
export class EditedCard {
  editor: OpenEditor | undefined;
  /** As the page would save it; null for a card that takes no edits. */
  shown: PendingSave | null = null;
  readonly formerGames = new FormerGames();
  readonly autosave: CardAutosave;
  /** What panels have put into the sandbox of an empty card by themselves. Its first edit brings that along. */
  private filledIn: PresetCmds = [];
  private readonly untilShown: (() => void)[] = [];

  constructor(
    readonly slotId: number | null,
    /** Another one once the card was deleted or replaced. */
    private readonly edition: string,
    private readonly environment: CardEnvironment,
  ) {
    this.autosave = new CardAutosave(
      environment.clock,
      () => this.toSave(this.values),
      () => void this.save(),
    );
  }

  // ---------------------------------------------------------------- what is known of it

  get console() {
    return this.environment.console.getState();
  }

  private get store(): CardStore {
    return this.environment.cards.getState();
  }

  private get stored(): PresetSlot | undefined {
    return findSlot(this.store.file.presets, this.slotId);
  }

  private get name(): string {
    return this.stored?.name ?? '';
  }

  /** With all that is still on its way to it. */
  private get expected(): PresetSlot | undefined {
    return this.store.expectedCard(this.slotId);
  }

  /** The same, once it has taken over what was changed while running the show: edits are made on that. */
  broughtUpToDate(): PresetSlot | undefined {
    const changes = this.isOnAir ? this.environment.onAir.getState().takeChanges() : [];
    if (changes.length > 0) this.take(changes, LIVE_TARGET);
    return this.expected;
  }

  get isFilled(): boolean {
    const { expected } = this;
    return expected !== undefined && (isSaved(expected) || Boolean(expected.cmds?.length));
  }

  get isGone(): boolean {
    return editionOf(this.store, this.slotId) !== this.edition;
  }

  get isOnAir(): boolean {
    return holdsLiveRoom(this.environment.onAir.getState(), this.slotId) && !this.isGone;
  }

  /** On air, and nobody has put another game there since. */
  get isSeen(): boolean {
    const card = { slotId: this.slotId, gameId: this.expected?.gameId ?? '' };
    return !this.isGone && isEditedLive(this.environment.onAir.getState(), card, this.console);
  }

  private get isRetired(): boolean {
    return this.editor?.situation().isRetired === true;
  }

  get isRoundRunning(): boolean {
    return isLiveRoundLocked(selectLiveRoundLock(this.console));
  }

  /** Its own, once that takes edits. */
  get openSandbox(): ConfigTarget | undefined {
    const { isLive = true, sandbox } = this.editor?.situation() ?? {};
    const id = !isLive && sandbox?.status === 'open' && sandbox.id;
    return id ? { kind: 'sandbox', id } : undefined;
  }

  // ---------------------------------------------------------------- what gets into it

  /** Saves the card as it is shown; true once it is stored. */
  readonly save = async (): Promise<boolean> => {
    this.takeFilledIn();
    const card = this.toSave(this.values);
    return card !== undefined && this.store.saveEditorSlot(card.id, this.name, card);
  };

  readonly setDurationSec = (sec: number) => this.changeValues({ durationSec: roundLengthSec(sec) });

  readonly setSongDraft = (change: Partial<SongDraft>) =>
    this.changeValues({ songDraft: { ...this.values.songDraft, ...change } });

  /** On air, what a card holds beside its room is the live room's. */
  private get values(): LocalValues {
    const { roundDurationSec, songDraft } = this.console;
    return this.isSeen ? { durationSec: roundDurationSec, songDraft } : localValuesOf(this.stored?.local);
  }

  private changeValues(change: Partial<LocalValues>) {
    const values = { ...this.values, ...change };
    // Who presses what is chosen already has made no card.
    if (isSameJson(values, this.values)) return;
    if (this.isSeen) {
      this.console.setRoundDurationSec(values.durationSec);
      this.console.setSongDraft(values.songDraft);
    }
    const card = this.toSave(values);
    if (card) void this.store.keepLocal(card.id, card);
    this.autosave.markTouched();
    this.takeFilledIn();
  }

  private takeFilledIn() {
    const { filledIn } = this;
    this.filledIn = [];
    if (filledIn.length > 0) this.take(filledIn);
  }

  private toSave(values: LocalValues): PendingSave | undefined {
    const gameId = this.broughtUpToDate()?.gameId;
    const { shown } = this;
    if (this.isGone || this.isRetired || !shown) return undefined;
    return { ...shown, local: presetLocalOf(values, gameId ?? shown.gameId ?? '') };
  }

  /** To be called before commands are sent. Nothing for a card that takes no edits. */
  record(cmds: PresetCmds, target?: ConfigTarget): AnswerListener | undefined {
    this.broughtUpToDate();
    const { shown, filledIn } = this;
    const isClosed = this.isRetired && lastLoadedGame(cmds) === null;
    if (this.isGone || isClosed || !shown) return undefined;
    this.filledIn = [];
    const recorded = this.store.beginCardCommandSave(shown.id, this.name, shown, [...filledIn, ...cmds]);
    return {
      onLate: recorded.onLate,
      onAnswers: (answers) => {
        const before = this.stored;
        recorded.onAnswers([...filledIn.map(() => answers.includes(true)), ...answers]);
        const after = this.stored;
        // Viewers see what the card on air has taken over, unless another game has come between.
        const isSeen = target?.kind === 'live' && this.isSeen;
        if (isSeen && before && after) this.environment.onAir.getState().follow(before, after);
      },
    };
  }

  /** Takes commands that no room has to answer. False for a card that takes no edits. */
  take(cmds: PresetCmds, target?: ConfigTarget): boolean {
    const recorded = this.record(cmds, target);
    recorded?.onAnswers(cmds.map(() => true));
    return recorded !== undefined;
  }

  /** A panel shows by itself what it has changed until the card's room can show it. */
  whenShown(): Promise<true> {
    return new Promise((answer) => {
      this.untilShown.push(() => answer(true));
      this.tellWhenShown();
    });
  }

  tellWhenShown() {
    if (this.editor?.awaitsSandbox()) return;
    for (const tell of this.untilShown.splice(0)) tell();
  }

  fillIn(cmds: PresetCmds) {
    this.filledIn = [...this.filledIn, ...cmds];
  }
}

/** Gives the same card as long as it is in its place. */
export function editedCards(environment: CardEnvironment) {
  const known = new Map<string, EditedCard>();
  return (slotId: number | null): EditedCard => {
    const edition = editionOf(environment.cards.getState(), slotId);
    const card = known.get(edition) ?? new EditedCard(slotId, edition, environment);
    known.set(edition, card);
    return card;
  };
}

import { isSameJson, type RoomState } from '@kelvo/protocol';
import { sandboxInSight } from '../../store/room/sandbox';
import { type PendingSave, PresetAutosave } from '../cardAutosave';
import { sandboxSeedCmds } from '../cardCommands';
import { type CardStore, editionOf } from '../cardStore';
import { configSigOf } from '../commandList';
import type { CardEnvironment } from '../environment';
import { withRosterNames } from '../hostNames';
import type { CardSending, CardSendings } from './cardSending';
import type { PresentEditor } from './editedCard';
import { type LocalValues, localValuesOf, pendingSaveOf } from './pendingSave';
import { remembered } from './remembered';
import { SandboxOpening } from './sandboxOpening';
import { type CardEditor, ShownEditor } from './shownEditor';
import { type CardEditorOptions, type Situation, situationOf } from './situation';

/** What was last seen of the card. */
type SeenCard = Pick<Situation, 'isLive' | 'values'>;

/**
 * Edits one card: in the live room while the card is on air, else in a sandbox made from it. The card's commands are
 * never edited: what the room accepts is recorded, and the room's configuration is what the card is saved as.
 */
export class CardEditorMachine {
  private options: CardEditorOptions = { slotId: null, gameId: '', enabled: false, configName: '' };
  /** The card that is being followed. */
  private followed = { slotId: null as number | null, edition: '' };
  /** Its values in a sandbox, beginning with those that it holds. */
  private own: LocalValues = localValuesOf(undefined);
  private readonly storedValues = remembered(localValuesOf);
  private hasLocalEdit = false;
  /** The page may still show it for a moment. */
  private refusedGame: string | undefined;
  /** The card's edition when the page was last drawn. */
  private seenEdition = '';
  private last: SeenCard | undefined;
  private previewed: RoomState | null = null;
  private isFollowing = false;
  private mustFollowAgain = false;
  private unsubscribe: (() => void) | undefined;
  private readonly listeners = new Set<() => void>();

  private readonly autosave: PresetAutosave;
  private readonly opening: SandboxOpening;
  /** That of the card that is being followed. */
  private sending: CardSending | undefined;
  private readonly asPresentEditor: PresentEditor;
  private readonly shown: ShownEditor;

  constructor(
    private readonly environment: CardEnvironment,
    private readonly sendings: CardSendings,
  ) {
    const { console, clock } = environment;
    this.autosave = new PresetAutosave(clock);
    this.opening = new SandboxOpening(
      console,
      clock,
      () => this.sandboxContent(),
      () => this.follow(),
    );
    this.asPresentEditor = {
      situation: () => this.situation(),
      isSandboxPossible: () => this.opening.isPossible,
      sandboxRoom: () => this.opening.room,
      editableSave: () => this.editableSave(),
      gameRefused: () => this.gameRefused(),
      gameUnanswered: () => this.opening.renew(),
    };
    this.shown = new ShownEditor(console, this.changeOwn, this.save, this.autosave);
  }

  // ---------------------------------------------------------------- life

  /** The editor works as long as somebody listens. */
  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    if (!this.unsubscribe) this.start();
    return () => {
      this.listeners.delete(listener);
      if (this.listeners.size === 0) this.stop();
    };
  };

  private start() {
    const { console, cards, onAir } = this.environment;
    const stops = [console, cards, onAir].map((store) => store.subscribe(this.follow));
    this.unsubscribe = () => {
      for (const stop of stops) stop();
    };
    this.follow();
  }

  private stop() {
    this.autosave.flush();
    this.unsubscribe?.();
    this.unsubscribe = undefined;
    this.sending?.detach(this.asPresentEditor);
    this.opening.want(null);
    this.preview(null);
    this.last = undefined;
  }

  /** Takes what the page shows now. */
  update(options: CardEditorOptions) {
    this.options = options;
    this.seenEdition = this.editionOf(options);
    if (options.gameId !== this.refusedGame) this.refusedGame = undefined;
    this.follow();
  }

  /** The window is closing: what is due is written now. */
  flush() {
    this.autosave.flush();
    this.sending?.endQueued(false);
  }

  // ---------------------------------------------------------------- following page, room and cards

  private situation(options = this.options): Situation {
    const console = this.environment.console.getState();
    const cards = this.environment.cards.getState();
    const { slotId } = options;
    const isFollowed = this.followed.edition === editionOf(cards, slotId);
    const values = isFollowed ? this.own : this.storedValues(cards.expectedCard(slotId)?.local);
    const onAir = this.environment.onAir.getState();
    const sandbox = isFollowed ? this.opening.of(console.sandbox) : null;
    return situationOf(options, console, cards, onAir, sandbox, values);
  }

  /** Also what is still on its way to the card. Refused after all, it may not stay in the sandbox either. */
  private sandboxContent() {
    const { slotId, gameId: shownGame } = this.options;
    const { edition } = this.followed;
    const card = this.environment.cards.getState().expectedCard(slotId, () => {
      if (edition === this.followed.edition) this.opening.renew();
    });
    const gameId = (shownGame === this.refusedGame && card?.gameId) || shownGame;
    const roster = this.environment.console.getState().state.hostLibrary?.entries ?? [];
    const cmds = sandboxSeedCmds(card?.cmds, gameId).map((command) => withRosterNames(command, roster));
    return { gameId, cmds };
  }

  private gameRefused() {
    // A game that did not come is no edit.
    if (!this.hasLocalEdit) this.autosave.reset();
    const { options, card } = this.situation();
    this.refusedGame = options.gameId;
    const game = card?.gameId ?? this.opening.room?.activeGame;
    if (game) options.onGameRefused?.(game);
  }

  private readonly follow = () => {
    // A step below may change a store, which asks again.
    this.mustFollowAgain = true;
    if (!this.unsubscribe || this.isFollowing) return;
    this.isFollowing = true;
    try {
      while (this.mustFollowAgain && !this.isOutdated) {
        this.mustFollowAgain = false;
        this.followCard();
        this.followSandbox();
        this.followSaves();
      }
    } finally {
      this.isFollowing = false;
    }
    for (const listener of this.listeners) listener();
  };

  private followCard() {
    const { isLive, values } = this.situation();
    if (this.seenEdition !== this.followed.edition) this.turnToSeenCard(values);
    this.sending?.attach(this.asPresentEditor);
    const before = this.last;
    this.last = { isLive, values };
    if (before) this.followValues(before, this.last);
    if (before && !before.isLive && isLive) this.sending?.giveUpSandbox();
  }

  private turnToSeenCard(values: LocalValues) {
    const { slotId } = this.options;
    // Deleted or brought back: what was due for the card before it may not be written over this one.
    if (slotId === this.followed.slotId) this.autosave.reset();
    this.sending?.detach(this.asPresentEditor);
    this.hasLocalEdit = false;
    this.followed = { slotId, edition: this.seenEdition };
    this.sending = this.sendings.of(slotId, this.seenEdition);
    this.own = values;
    this.last = undefined;
  }

  /** The card leaves the air with the values that it had there, and goes on air with those of its editor. */
  private followValues(before: SeenCard, { isLive, values }: SeenCard) {
    if (before.isLive && !isLive) this.own = before.values;
    if (!before.isLive && isLive && this.hasLocalEdit) this.bringValuesOnAir();
    if (!before.isLive || !isLive) return;
    const { durationSec, songDraft } = before.values;
    if (values.durationSec !== durationSec || values.songDraft !== songDraft) this.noteLocalEdit();
  }

  /** They may have been changed while the card was on its way. */
  private bringValuesOnAir() {
    const { setRoundDurationSec, setSongDraft } = this.environment.console.getState();
    setRoundDurationSec(this.own.durationSec);
    setSongDraft(this.own.songDraft);
  }

  private followSandbox() {
    const { needsSandbox, options } = this.situation();
    this.opening.want(needsSandbox ? this.seenEdition : null, options.gameId);
    const { sandbox, isLive, console } = this.situation();
    // The card is saved as the page shows it; otherwise its save would wait for answers that may never come.
    if (!this.opening.isPossible) this.sending?.endQueued(console.status === 'open');
    if (sandbox?.id && sandbox.status === 'open' && !isLive) this.sending?.sendQueued(sandbox.id);
    this.preview(needsSandbox && sandbox ? sandboxInSight(sandbox) : null);
  }

  /** The stage preview shows the sandbox in place of the live room. */
  private preview(room: RoomState | null) {
    if (room === this.previewed) return;
    this.previewed = room;
    this.environment.console.getState().setStagePreviewOverride(room);
  }

  private followSaves() {
    const situation = this.situation();
    const { enabled, slotId, retiredGame = null, configName, onApplySlot } = situation.options;
    const { file } = this.environment.cards.getState();
    this.sending?.rememberSave(this.editableSave());
    this.autosave.update({
      selectedSlotId: enabled ? slotId : null,
      slots: file.presets,
      pendingSave: this.pendingSave(situation),
      locked: false,
      retiredGame,
      configName,
      saveSlot: this.save,
      onApplySlot,
    });
  }

  // ---------------------------------------------------------------- the card as it would be saved

  private readonly saveFor = remembered(pendingSaveOf);

  /** The live room is no source: what somebody else has set there may not get into the card. */
  private pendingSave({ options, isLive, sandbox, card, values }: Situation): PendingSave | null {
    const { enabled, slotId, gameId } = options;
    if (!enabled || slotId === null) return null;
    const { durationSec, songDraft } = values;
    const room = isLive || !sandbox ? null : this.opening.room;
    return room
      ? this.saveFor(slotId, room.activeGame, configSigOf(room), undefined, durationSec, songDraft)
      : this.saveFor(slotId, gameId, null, card, durationSec, songDraft);
  }

  private readonly save: CardStore['saveEditorSlot'] = (id, name, data) => {
    this.sending?.takeOverShow();
    return this.environment.cards.getState().saveEditorSlot(id, name, data);
  };

  private editableSave(): PendingSave | null {
    return this.isOutdated || this.options.retiredGame ? null : this.pendingSave(this.situation());
  }

  private editionOf({ slotId }: CardEditorOptions): string {
    return editionOf(this.environment.cards.getState(), slotId);
  }

  /** Another card has come into the place, and the page still shows the game of the one before. */
  private get isOutdated(): boolean {
    return this.seenEdition !== this.editionOf(this.options);
  }

  private noteLocalEdit() {
    this.hasLocalEdit = true;
    this.sending?.keepFilledIn();
    this.autosave.markTouched();
  }

  private readonly changeOwn = (change: (own: LocalValues) => Partial<LocalValues>) => {
    const own = { ...this.own, ...change(this.own) };
    // Who presses what is chosen already has made no card.
    if (isSameJson(own, this.own)) return;
    this.own = own;
    this.noteLocalEdit();
    this.follow();
  };

  // ---------------------------------------------------------------- what the page sees

  /** The same record as long as nothing in it changes. */
  view(options: CardEditorOptions): CardEditor {
    const situation = this.situation(options);
    return this.shown.of(
      situation,
      this.isLoading(situation),
      this.pendingSave(situation),
      this.sendings.of(options.slotId, this.editionOf(options)),
    );
  }

  private isLoading({ options, isLive, console, sandbox }: Situation): boolean {
    const needsRoom = options.enabled && !isLive && !options.retiredGame;
    if (!needsRoom || console.sandbox.status === 'unavailable' || this.opening.hasFailed) return false;
    return !(sandbox && sandboxInSight(sandbox)?.activeGame) && console.status !== 'closed';
  }
}

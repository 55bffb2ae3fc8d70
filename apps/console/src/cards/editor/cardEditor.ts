import type { RoomState } from '@kelvo/protocol';
import type { CardLocalState } from '../../commands/cardLocal';
import { type ConfigTarget, LIVE_TARGET, PENDING_SANDBOX_ID } from '../../commands/target';
import type { ConsoleState } from '../../store/consoleState';
import { type SandboxState, sandboxInSight } from '../../store/room/sandbox';
import { findSlot, type PresetCmds, type PresetSlot } from '../card';
import { sandboxSeedCmds } from '../cardCommands';
import type { CardEnvironment } from '../environment';
import { withRosterNames } from '../hostNames';
import type { EditedCard, OpenEditor } from './editedCard';
import { chooseForCard, chooseForViewers } from './gameChoices';
import { type PanelEdits, panelEdits } from './panelEdits';
import { localValuesOf, type PendingSave, pendingSaveOf } from './pendingSave';
import { remembered, steady } from './remembered';
import { SandboxOpening } from './sandboxOpening';
import { type CardEditorOptions, type Situation, situationOf } from './situation';

/** What a page gets to edit one card: a room for its panels, and all that keeps the card in step with that room. */
export interface CardEditor extends PanelEdits {
  /** The card is on air, and viewers see every change. */
  live: boolean;
  target: ConfigTarget;
  sandboxStatus: SandboxState['status'];
  /** The card's panels have no room yet. */
  loading: boolean;
  local: CardLocalState;
  /** The room that the card's panels show. */
  selectTarget: (console: Pick<ConsoleState, 'state' | 'sandbox'>) => RoomState | null;
  /** The card as it would be saved now. */
  pendingSave: PendingSave | null;
  /** Saves it; true once it is stored. */
  save: () => Promise<boolean>;
  autosave: {
    /** The page is going to show another card. `quiet`: it is the one on air. */
    beginSlotSwitch: (id: number, options?: { quiet?: boolean }) => void;
  };
  /** The card as it had one of these games last, before another was picked for it; it gets all of that back with the game. */
  formerGame: (...games: readonly string[]) => PresetSlot | undefined;
  /** Another game, or other sides. */
  sendToCard: (cmds: PresetCmds) => void;
  /** The same on air; false when the card may not be changed there. */
  sendToLiveCard: (cmds: PresetCmds) => boolean;
}

/**
 * Edits one card: in the live room while the card is on air, else in a sandbox made from it. All that the card holds comes
 * from the commands that its room accepts.
 */
export class CardEditorMachine implements OpenEditor {
  private options: CardEditorOptions = { slotId: null, gameId: '', enabled: false };
  /** The card that is being followed. */
  private card: EditedCard | undefined;
  /** The card that the page was last known to turn to. */
  private appliedSlotId: number | null = null;
  private previewed: RoomState | null = null;
  private isFollowing = false;
  private mustFollowAgain = false;
  private unsubscribe: (() => void) | undefined;
  private readonly listeners = new Set<() => void>();
  private readonly opening: SandboxOpening;

  constructor(
    private readonly environment: CardEnvironment,
    private readonly cardIn: (slotId: number | null) => EditedCard,
  ) {
    const { console, clock } = environment;
    this.opening = new SandboxOpening(
      console,
      clock,
      () => this.sandboxContent(),
      () => this.follow(),
    );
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
    this.unsubscribe?.();
    this.unsubscribe = undefined;
    this.turnTo(undefined);
    this.opening.want(null);
    this.preview(null);
  }

  /** Takes what the page shows now. */
  update(options: CardEditorOptions) {
    this.options = options;
    this.follow();
  }

  // ---------------------------------------------------------------- following page, room and cards

  private readonly follow = () => {
    // A step below may change a store, which asks again.
    this.mustFollowAgain = true;
    if (!this.unsubscribe || this.isFollowing) return;
    this.isFollowing = true;
    try {
      while (this.mustFollowAgain) {
        this.mustFollowAgain = false;
        this.turnTo(this.cardIn(this.options.slotId));
        this.applySlot(this.options);
        this.followSandbox();
        this.followCard();
      }
    } finally {
      this.isFollowing = false;
    }
    for (const listener of this.listeners) listener();
  };

  private turnTo(card: EditedCard | undefined) {
    if (card !== this.card) {
      if (this.card?.editor === this) this.card.editor = undefined;
      this.card?.tellWhenShown();
      this.card?.autosave.flush();
      this.card = card;
    }
    if (card) card.editor = this;
  }

  private applySlot({ slotId, onApplySlot }: CardEditorOptions) {
    if (slotId === this.appliedSlotId) return;
    this.appliedSlotId = slotId;
    const card = findSlot(this.environment.cards.getState().file.presets, slotId);
    if (card) onApplySlot?.(card);
  }

  private followSandbox() {
    const { needsSandbox, gameId } = this.situation();
    this.opening.want(needsSandbox && this.card ? this.card : null, gameId);
    const { sandbox } = this.situation();
    this.preview(needsSandbox && sandbox ? sandboxInSight(sandbox) : null);
  }

  /** The stage preview shows the sandbox in place of the live room. */
  private preview(room: RoomState | null) {
    if (room === this.previewed) return;
    this.previewed = room;
    this.environment.console.getState().setStagePreviewOverride(room);
  }

  private followCard() {
    const { card } = this;
    if (!card) return;
    const situation = this.situation();
    card.shown = this.pendingSave(situation);
    card.tellWhenShown();
  }

  awaitsSandbox(): boolean {
    return this.opening.isOnItsWay;
  }

  renewSandbox() {
    this.opening.renew();
  }

  situation(options = this.options): Situation {
    const isFollowed = this.cardIn(options.slotId) === this.card;
    const { sandbox } = this.environment.console.getState();
    return situationOf(options, this.environment, isFollowed ? this.opening.of(sandbox) : null);
  }

  /** Also what is still on its way to the card. Refused after all, it may not stay in the sandbox either. */
  private sandboxContent() {
    const { card } = this;
    const { console, gameId } = this.situation();
    const expected = this.environment.cards.getState().expectedCard(this.options.slotId, () => {
      if (card === this.card) this.opening.renew();
    });
    const roster = console.state.hostLibrary?.entries ?? [];
    const cmds = sandboxSeedCmds(expected?.cmds, gameId).map((command) => withRosterNames(command, roster));
    return { gameId, cmds };
  }

  // ---------------------------------------------------------------- what the page sees

  /** The same record as long as nothing in it changes. */
  view(options: CardEditorOptions): CardEditor {
    const situation = this.situation(options);
    const { console, isEditing, isLive, sandbox } = situation;
    const card = this.cardIn(options.slotId);
    const sandboxId = sandbox?.id ?? null;
    const ownStatus =
      console.sandbox.status === 'unavailable' ? 'unavailable' : (sandbox?.status ?? 'closed');
    const target = this.targetFor(isLive, sandboxId);
    return this.steadyEditor({
      live: isLive,
      target,
      sandboxStatus: isLive ? 'open' : ownStatus,
      loading: this.isLoading(situation),
      local: this.steadyLocal({
        ...this.valuesOf(situation),
        setDurationSec: card.setDurationSec,
        setSongDraft: card.setSongDraft,
      }),
      selectTarget: this.selectorFor(isEditing, isLive, sandboxId),
      pendingSave: this.pendingSave(situation),
      save: card.save,
      ...this.editsFor(card, target),
      ...this.choicesFor(card),
    });
  }

  private readonly steadyEditor = steady<CardEditor>();
  private readonly steadyLocal = steady<CardLocalState>();
  private readonly editsFor = remembered(panelEdits);
  private readonly choicesFor = remembered((card: EditedCard) => ({
    formerGame: (...games: readonly string[]) => card.formerGames.latestOf(...games),
    sendToCard: (cmds: PresetCmds) => chooseForCard(card, cmds),
    sendToLiveCard: (cmds: PresetCmds) => chooseForViewers(card, cmds),
    autosave: {
      beginSlotSwitch: (id: number, { quiet = true } = {}) => {
        this.appliedSlotId = id;
        this.cardIn(id).autosave.beginVisit(quiet);
      },
    },
  }));

  private readonly targetFor = remembered(
    (isLive: boolean, sandboxId: string | null): ConfigTarget =>
      isLive ? LIVE_TARGET : { kind: 'sandbox', id: sandboxId ?? PENDING_SANDBOX_ID },
  );

  private readonly selectorFor = remembered(
    (isEditing: boolean, isLive: boolean, sandboxId: string | null): CardEditor['selectTarget'] =>
      ({ state, sandbox }) => {
        if (!isEditing) return null;
        if (isLive) return state;
        return sandboxId !== null && sandbox.id === sandboxId ? sandboxInSight(sandbox) : null;
      },
  );

  private isLoading({ isEditing, isLive, isRetired, console, sandbox }: Situation): boolean {
    const isInSight = sandbox !== null && sandboxInSight(sandbox) !== null;
    return isEditing && !isLive && !isRetired && !isInSight && console.status !== 'closed';
  }

  private readonly storedValues = remembered(localValuesOf);

  /** On air, what a card holds beside its room is the live room's. */
  private valuesOf({ console, card, isLive }: Situation) {
    const { roundDurationSec: durationSec, songDraft } = console;
    return isLive ? { durationSec, songDraft } : this.storedValues(card?.local);
  }

  private readonly saveFor = remembered(pendingSaveOf);

  /** No room is a source: what somebody else has set there may not get into the card. */
  private pendingSave(situation: Situation): PendingSave | null {
    const card = this.environment.cards.getState().expectedCard(situation.card?.id ?? null);
    if (!situation.isEditing || !card) return null;
    const { durationSec, songDraft } = this.valuesOf(situation);
    return this.saveFor(card, situation.gameId, durationSec, songDraft);
  }
}

import type { RoomState } from '@kelvo/protocol';
import type { StoreApi } from 'zustand';
import { type CardLocalState, cardDurationSec } from '../../commands/cardLocal';
import type { CommandKeeper, CommandObserver } from '../../commands/configSender';
import { type ConfigTarget, LIVE_TARGET, PENDING_SANDBOX_ID } from '../../commands/target';
import type { Clock } from '../../store/collaborators';
import type { ConsoleState } from '../../store/consoleState';
import type { SandboxState } from '../../store/room/sandbox';
import { findSlot, type PresetCmds, type PresetSlot } from '../card';
import { type PendingSave, PresetAutosave } from '../cardAutosave';
import { sandboxSeedCmds } from '../cardCommands';
import type { ConsoleStore } from '../cardInLiveRoom';
import { type CardStore, editionOf } from '../cardStore';
import { configSigOf } from '../commandList';
import { cardContentSig, onAirRoomKey, type useOnAirCard } from '../onAirCard';
import { CardSending } from './cardSending';
import { type LocalValues, localValuesOf, pendingSaveOf } from './pendingSave';
import { remembered } from './remembered';
import { SandboxOpening } from './sandboxOpening';
import { type CardEditorOptions, type Situation, situationOf } from './situation';

/** What a page gets to edit one card: a room for its panels, and all that keeps the card in step with that room. */
export interface CardEditor {
  /** The card is on air, and viewers see every change. */
  live: boolean;
  target: ConfigTarget;
  sandboxStatus: SandboxState['status'];
  /** The card's panels have no room yet. */
  loading: boolean;
  local: CardLocalState;
  /** The room that the card's panels show. */
  selectTarget: (console: Pick<ConsoleState, 'state' | 'sandbox'>) => RoomState | null;
  pendingSave: PendingSave | null;
  autosave: Pick<PresetAutosave, 'markTouched' | 'reset' | 'beginSlotSwitch'>;
  /** For the provider around the card's panels. */
  onUserCommand: CommandObserver;
  /** For the same provider: changes that are made while the card has no open room. */
  keepForRoom: CommandKeeper;
  /** Sends to the card's sandbox, or waits until it is open. */
  sendToCard: (cmds: PresetCmds) => void;
  /** Sends to the live room when this card may be changed there; false when it may not. */
  sendToLiveCard: (cmds: PresetCmds) => boolean;
}

interface CardEditorEnvironment {
  console: ConsoleStore;
  cards: StoreApi<CardStore>;
  onAir: Pick<typeof useOnAirCard, 'getState'>;
  clock: Clock;
}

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
  /** The card's edition when the page was last drawn. */
  private seenEdition = '';
  /** What was last seen of the card on air. */
  private onAir: { card: PresetSlot | undefined; values: LocalValues } | undefined;
  private previewed: RoomState | null = null;
  private isFollowing = false;
  private mustFollowAgain = false;
  private unsubscribe: (() => void) | undefined;
  private readonly listeners = new Set<() => void>();

  private readonly autosave: PresetAutosave;
  private readonly opening: SandboxOpening;
  private readonly sending: CardSending;

  constructor(private readonly environment: CardEditorEnvironment) {
    const { console, cards, clock } = environment;
    this.autosave = new PresetAutosave(clock);
    this.opening = new SandboxOpening(
      console,
      clock,
      () => {
        const { card, options } = this.situation();
        return { gameId: options.gameId, cmds: sandboxSeedCmds(card?.cmds, options.gameId) };
      },
      () => this.follow(),
    );
    this.sending = new CardSending({
      clock,
      situation: () => this.situation(),
      isSandboxPossible: () => this.opening.isPossible,
      cards: cards.getState,
      editableSave: () => this.editableSave(),
      noteOnAir: this.noteOnAir,
      gameRefused: () => {
        // A game that did not come is no edit.
        if (!this.hasLocalEdit) this.autosave.reset();
        const { options, room } = this.situation();
        if (room) options.onGameRefused?.(room.activeGame);
      },
      gameUnanswered: () => this.opening.renew(),
    });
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
    const { console, cards } = this.environment;
    const stops = [console.subscribe(this.follow), cards.subscribe(this.follow)];
    this.unsubscribe = () => {
      for (const stop of stops) stop();
    };
    this.follow();
  }

  private stop() {
    this.autosave.flush();
    this.unsubscribe?.();
    this.unsubscribe = undefined;
    this.sending.dropWaiting();
    this.sending.release();
    this.opening.want(null);
    this.preview(null);
    this.onAir = undefined;
  }

  /** Takes what the page shows now. */
  update(options: CardEditorOptions) {
    this.options = options;
    this.seenEdition = this.editionOf(options);
    this.follow();
  }

  /** The window is closing: what is due is written now. */
  flush() {
    this.autosave.flush();
    this.sending.dropWaiting();
  }

  // ---------------------------------------------------------------- following page, room and cards

  private situation(options = this.options): Situation {
    const console = this.environment.console.getState();
    const cards = this.environment.cards.getState();
    const { slotId } = options;
    const values =
      this.followed.edition === editionOf(cards, slotId)
        ? this.own
        : this.storedValues(findSlot(cards.file.presets, slotId));
    return situationOf(options, console, cards, this.opening.of(console.sandbox), values);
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
    const { options, card, isLive, values } = this.situation();
    if (this.seenEdition !== this.followed.edition) {
      // Deleted or brought back: what was due for the card before it may not be written over this one.
      if (options.slotId === this.followed.slotId) this.autosave.reset();
      this.sending.dropWaiting();
      this.sending.release();
      this.hasLocalEdit = false;
      this.followed = { slotId: options.slotId, edition: this.seenEdition };
      this.own = localValuesOf(card);
      this.onAir = undefined;
    }
    const before = this.onAir;
    this.onAir = isLive ? { card, values } : undefined;
    if (!before) return;
    if (!isLive) {
      // The card leaves the air with the values that it had there.
      this.own = before.values;
      return;
    }
    const { durationSec, songDraft } = before.values;
    if (values.durationSec !== durationSec || values.songDraft !== songDraft) this.noteLocalEdit();
    // Viewers see every change of the card on air, so the record of what they see follows it.
    if (card && before.card && card !== before.card && cardContentSig(card) !== cardContentSig(before.card)) {
      this.noteOnAir(card);
    }
  }

  private readonly noteOnAir = (card: PresetSlot) => {
    const { console, onAir } = this.environment;
    onAir.getState().note(onAirRoomKey(console.getState()), card.id, card);
  };

  private followSandbox() {
    const { needsSandbox, console } = this.situation();
    this.opening.want(needsSandbox && console.status === 'open' ? this.seenEdition : null);
    const { sandbox, isLive } = this.situation();
    // The card is saved as the page shows it; otherwise its save would wait for answers that may never come.
    if (!this.opening.isPossible) this.sending.dropWaiting();
    if (sandbox?.id && sandbox.status === 'open' && !isLive) this.sending.sendWaiting(sandbox.id);
    this.preview(needsSandbox ? (sandbox?.state ?? null) : null);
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
    const { file, saveEditorSlot } = this.environment.cards.getState();
    this.autosave.update({
      selectedSlotId: enabled ? slotId : null,
      slots: file.presets,
      pendingSave: this.pendingSave(situation),
      locked: false,
      retiredGame,
      configName,
      saveSlot: saveEditorSlot,
      onApplySlot,
    });
  }

  // ---------------------------------------------------------------- the card as it would be saved

  private readonly saveFor = remembered(pendingSaveOf);

  private pendingSave({ options, room, card, values }: Situation): PendingSave | null {
    const { enabled, slotId, gameId } = options;
    if (!enabled || slotId === null) return null;
    const { durationSec, songDraft } = values;
    return room
      ? this.saveFor(slotId, room.activeGame, configSigOf(room), undefined, durationSec, songDraft)
      : this.saveFor(slotId, gameId, null, card, durationSec, songDraft);
  }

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
    this.autosave.markTouched();
  }

  private changeOwn(change: Partial<LocalValues>) {
    this.own = { ...this.own, ...change };
    this.noteLocalEdit();
    this.follow();
  }

  // ---------------------------------------------------------------- what the page sees

  private readonly targetFor = remembered(
    (isLive: boolean, sandboxId: string | null): ConfigTarget =>
      isLive ? LIVE_TARGET : { kind: 'sandbox', id: sandboxId ?? PENDING_SANDBOX_ID },
  );

  private readonly selectorFor = remembered(
    (enabled: boolean, isLive: boolean, sandboxId: string | null): CardEditor['selectTarget'] =>
      ({ state, sandbox }) => {
        if (!enabled) return null;
        if (isLive) return state;
        return sandboxId !== null && sandbox.id === sandboxId ? sandbox.state : null;
      },
  );

  private readonly localFor = remembered(
    (isLive: boolean, durationSec: number, songDraft: LocalValues['songDraft']): CardLocalState => {
      const { setRoundDurationSec, setSongDraft } = this.environment.console.getState();
      const ownSetters = {
        setDurationSec: (sec: number) => this.changeOwn({ durationSec: cardDurationSec(sec) }),
        setSongDraft: (change: Partial<LocalValues['songDraft']>) =>
          this.changeOwn({ songDraft: { ...this.own.songDraft, ...change } }),
      };
      const liveSetters = { setDurationSec: (sec: number) => setRoundDurationSec(sec), setSongDraft };
      return { durationSec, songDraft, ...(isLive ? liveSetters : ownSetters) };
    },
  );

  private readonly editorFor = remembered(
    (
      live: boolean,
      target: ConfigTarget,
      sandboxStatus: SandboxState['status'],
      loading: boolean,
      local: CardLocalState,
      selectTarget: CardEditor['selectTarget'],
      pendingSave: PendingSave | null,
      _edition: string,
    ): CardEditor => ({
      live,
      target,
      sandboxStatus,
      loading,
      local,
      selectTarget,
      pendingSave,
      autosave: this.autosave,
      onUserCommand: this.sending.observe,
      keepForRoom: this.sending.keep,
      sendToCard: this.sending.toCard,
      sendToLiveCard: this.sending.toLiveCard,
    }),
  );

  /** The same record as long as nothing in it changes. */
  view(options: CardEditorOptions): CardEditor {
    const situation = this.situation(options);
    const { isLive, sandbox, values, console } = situation;
    const sandboxId = sandbox?.id ?? null;
    const ownStatus =
      console.sandbox.status === 'unavailable' ? 'unavailable' : (sandbox?.status ?? 'closed');
    return this.editorFor(
      isLive,
      this.targetFor(isLive, sandboxId),
      isLive ? 'open' : ownStatus,
      this.isLoading(situation),
      this.localFor(isLive, values.durationSec, values.songDraft),
      this.selectorFor(options.enabled, isLive, sandboxId),
      this.pendingSave(situation),
      this.editionOf(options),
    );
  }

  private isLoading({ options, isLive, console, sandbox }: Situation): boolean {
    const needsRoom = options.enabled && !isLive && !options.retiredGame;
    if (!needsRoom || console.sandbox.status === 'unavailable' || this.opening.hasFailed) return false;
    const isReady = Boolean(sandbox?.state?.activeGame);
    return console.status === 'open' ? !isReady : console.status !== 'closed';
  }
}

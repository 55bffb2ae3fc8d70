import type { RoomState } from '@kelvo/protocol';
import type { CardLocalState } from '../../commands/cardLocal';
import type { CommandKeeper, CommandObserver } from '../../commands/sendEdit';
import { type ConfigTarget, LIVE_TARGET, PENDING_SANDBOX_ID } from '../../commands/target';
import type { ConsoleState, ConsoleStore } from '../../store/consoleState';
import { roundLengthSec } from '../../store/room/round';
import { type SandboxState, sandboxInSight } from '../../store/room/sandbox';
import type { PresetCmds, PresetSlot } from '../card';
import type { PendingSave, PresetAutosave } from '../cardAutosave';
import type { CardStore } from '../cardStore';
import type { CardSending } from './cardSending';
import type { LocalValues } from './pendingSave';
import { remembered } from './remembered';
import type { Situation } from './situation';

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
  /** Saves it; true once it is stored. */
  save: CardStore['saveEditorSlot'];
  autosave: Pick<PresetAutosave, 'markTouched' | 'flush' | 'reset' | 'beginSlotSwitch'>;
  /** For the provider around the card's panels. */
  onUserCommand: CommandObserver;
  /** For the same provider: changes that are made while the card has no open room. */
  keepWithoutRoom: CommandKeeper;
  /** The card as it had one of these games last, before another was picked for it; it gets all of that back with the game. */
  formerGame: (...games: readonly string[]) => PresetSlot | undefined;
  /** Sends to the card's sandbox, or waits until it is open. */
  sendToCard: (cmds: PresetCmds) => void;
  /** Sends to the live room when this card may be changed there; false when it may not. */
  sendToLiveCard: (cmds: PresetCmds) => boolean;
}

/** The editor as its page gets it: everything in it keeps its identity for as long as it is the same. */
export class ShownEditor {
  constructor(
    private readonly console: ConsoleStore,
    private readonly changeOwn: (change: (own: LocalValues) => Partial<LocalValues>) => void,
    private readonly save: CardEditor['save'],
    private readonly autosave: CardEditor['autosave'],
  ) {}

  of(
    { options, isLive, sandbox, values, console }: Situation,
    isLoading: boolean,
    pendingSave: PendingSave | null,
    sending: CardSending,
  ): CardEditor {
    const sandboxId = sandbox?.id ?? null;
    const ownStatus =
      console.sandbox.status === 'unavailable' ? 'unavailable' : (sandbox?.status ?? 'closed');
    return this.editorFor(
      isLive,
      this.targetFor(isLive, sandboxId),
      isLive ? 'open' : ownStatus,
      isLoading,
      this.localFor(isLive, values.durationSec, values.songDraft),
      this.selectorFor(options.enabled, isLive, sandboxId),
      pendingSave,
      sending,
    );
  }

  private readonly targetFor = remembered(
    (isLive: boolean, sandboxId: string | null): ConfigTarget =>
      isLive ? LIVE_TARGET : { kind: 'sandbox', id: sandboxId ?? PENDING_SANDBOX_ID },
  );

  private readonly selectorFor = remembered(
    (enabled: boolean, isLive: boolean, sandboxId: string | null): CardEditor['selectTarget'] =>
      ({ state, sandbox }) => {
        if (!enabled) return null;
        if (isLive) return state;
        return sandboxId !== null && sandbox.id === sandboxId ? sandboxInSight(sandbox) : null;
      },
  );

  private readonly localFor = remembered(
    (isLive: boolean, durationSec: number, songDraft: LocalValues['songDraft']): CardLocalState => {
      const { setRoundDurationSec, setSongDraft } = this.console.getState();
      const ownSetters = {
        setDurationSec: (sec: number) => this.changeOwn(() => ({ durationSec: roundLengthSec(sec) })),
        setSongDraft: (change: Partial<LocalValues['songDraft']>) =>
          this.changeOwn((own) => ({ songDraft: { ...own.songDraft, ...change } })),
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
      sending: CardSending,
    ): CardEditor => ({
      live,
      target,
      sandboxStatus,
      loading,
      local,
      selectTarget,
      pendingSave,
      save: this.save,
      autosave: this.autosave,
      ...sending.watchEdits(target),
      formerGame: sending.formerGame,
      sendToCard: sending.sendToCard,
      sendToLiveCard: sending.sendToLiveCard,
    }),
  );
}

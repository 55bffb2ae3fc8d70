import { type CommandPayload, isRecord, type RoomState } from '@kelvo/protocol';
import { reportAcks } from '../../commands/checkedSend';
import type { CommandKeeper, CommandObserver } from '../../commands/configSender';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../commands/liveRound';
import type { Clock } from '../../store/collaborators';
import { retainSandboxConfig, sandboxIsOpen } from '../../store/room/sandbox';
import { isUnanswered } from '../../store/sending/outcome';
import { storedCommand } from '../../store/sending/storedCommand';
import { findSlot, isSaved, type PresetCmds, type PresetSlot } from '../card';
import type { PendingSave } from '../cardAutosave';
import { lastLoadedGame, loadsTwice } from '../cardCommands';
import type { CardStore } from '../cardStore';
import { configSigOf } from '../commandList';
import { liveSlotIdFor } from '../liveSlots';
import type { Answers } from '../recording';
import { type Confirm, confirmWhenSettled, type EditedRoom } from './roomConfirmation';
import type { Situation } from './situation';

/** Takes the answers to recorded commands, and the room that they went to. */
type Finish = (answers: Answers, room: EditedRoom | null) => void;

interface CardSendingHost {
  clock: Clock;
  situation: () => Situation;
  isSandboxPossible: () => boolean;
  cards: () => CardStore;
  /** The card as it would be saved now; null for one that takes no edits. */
  editableSave: () => PendingSave | null;
  /** Viewers see the card as it is now. */
  noteOnAir: (card: PresetSlot) => void;
  /** The room server refused the game that the page shows for the card. */
  gameRefused: () => void;
  /** Nobody knows whether the room has taken that game. */
  gameUnanswered: () => void;
}

/** Brings commands to the card's room, and what the room accepts into the card. */
export class CardSending {
  /** Commands for a sandbox that is not open yet. */
  private waiting: { cmds: PresetCmds; finish: Finish | undefined }[] = [];
  /** Those who changed the card without its room, and wait to see it. */
  private readonly untilOpen: (() => void)[] = [];
  private lastOpen: string | undefined;
  private readonly confirmations = new Map<number, () => void>();

  constructor(private readonly host: CardSendingHost) {}

  /** Records what the streamer sends through the panels' own sender. What a panel does by itself makes no new card. */
  readonly observe: CommandObserver = (cmds, isByPanel) => {
    const { card } = this.host.situation();
    if (isByPanel && !(card && isSaved(card))) return undefined;
    const finish = this.record(cmds);
    if (!finish) return undefined;
    const { isLive, sandbox } = this.host.situation();
    const room = this.hold(isLive ? null : (sandbox?.id ?? null));
    return (accepted) => finish(accepted, room);
  };

  /**
   * Takes the streamer's changes while the card has no open room. Offline they go into the card at once, and its next
   * sandbox begins with them.
   */
  readonly keep: CommandKeeper = (cmds) => {
    const { isLive, console } = this.host.situation();
    if (isLive) return undefined;
    if (this.host.isSandboxPossible()) return this.keepWaiting(cmds);
    if (console.status === 'open' || cmds.some(setsWholeList)) return undefined;
    const finish = this.record(cmds);
    if (!finish) return undefined;
    finish(
      cmds.map(() => true),
      null,
    );
    return new Promise((answer) => this.untilOpen.push(() => answer(true)));
  };

  private keepWaiting(cmds: PresetCmds): Promise<boolean> {
    const finish = this.record(cmds);
    return new Promise((answer) => {
      this.waiting.push({
        cmds,
        finish(answers, room) {
          finish?.(answers, room);
          answer(answers !== null && !answers.includes(false));
        },
      });
    });
  }

  private record(cmds: PresetCmds): Finish | undefined {
    const save = this.host.editableSave();
    if (!save) return undefined;
    const { configName } = this.host.situation().options;
    const answer = this.host.cards().beginCardCommandSave(save.id, configName, save, cmds);
    return (answers, room) => {
      this.write(save.id, room, () => answer(answers));
      if (room && answers?.includes(true)) this.confirmLater(save.id, room);
      else room?.release();
      // The next room begins with the card as it is.
      if (!room) this.host.cards().confirmCardCommands(save.id, null, true);
    };
  }

  /** What the card on air takes over, viewers see: the record of it follows, also after the page was left. */
  private write<Result>(slotId: number, room: EditedRoom | null, change: () => Result): Result {
    const card = () => findSlot(this.host.cards().file.presets, slotId);
    const before = card();
    const result = change();
    const after = card();
    if (after && after !== before && room?.isOnAir()) this.host.noteOnAir(after);
    return result;
  }

  /** To the card's sandbox, at once or as soon as it is open. */
  readonly toCard = (cmds: PresetCmds) => {
    if (!this.host.isSandboxPossible()) return;
    const { isLive, sandbox } = this.host.situation();
    const finish = this.record(cmds);
    if (!isLive && sandbox?.status === 'open') void this.send(cmds, finish, sandbox.id);
    else this.waiting.push({ cmds, finish });
  };

  /** To the live room, for a duel that may be changed there; false when it may not. */
  readonly toLiveCard = (cmds: PresetCmds): boolean => {
    const { options, card, console } = this.host.situation();
    const liveGame = console.pendingGame ?? console.state.activeGame;
    const isAllowed =
      options.enabled &&
      card !== undefined &&
      Boolean(card.cmds?.length) &&
      card.id === liveSlotIdFor(this.host.cards().activeSlotId) &&
      console.status === 'open' &&
      liveGame.startsWith('pk_duel') &&
      !isLiveRoundLocked(selectLiveRoundLock(console));
    if (isAllowed) void this.send(cmds, this.record(cmds), null);
    return isAllowed;
  };

  /** The sandbox is open, and begins as the card says. */
  sendWaiting(sandboxId: string) {
    this.release();
    const { card } = this.host.situation();
    if (sandboxId !== this.lastOpen && card && loadsTwice(card.cmds)) {
      this.confirmLater(card.id, { ...this.hold(sandboxId), before: null });
    }
    this.lastOpen = sandboxId;
    for (const { cmds, finish } of this.waiting.splice(0)) void this.send(cmds, finish, sandboxId);
  }

  /** The card's room is open, or the page shows another card. */
  release() {
    for (const answer of this.untilOpen.splice(0)) answer();
  }

  dropWaiting() {
    for (const { finish } of this.waiting.splice(0)) finish?.(null, null);
  }

  private async send(cmds: readonly CommandPayload[], finish: Finish | undefined, sandboxId: string | null) {
    const { console, options } = this.host.situation();
    const room = finish ? this.hold(sandboxId) : null;
    const sandbox = sandboxId ?? undefined;
    const acks = await Promise.all(
      cmds.map((command) => console.sendCmdAwaitAck(storedCommand(command), undefined, { sandbox })),
    );
    // Over a broken line nobody has refused anything: the next sandbox begins with the game that the page shows.
    const isLost = acks.every(isUnanswered);
    finish?.(isLost ? null : acks.map(({ ok }) => ok), room);
    const shown = this.host.situation().options;
    const isShown = shown.slotId === options.slotId && shown.gameId === lastLoadedGame(cmds);
    const load = acks[cmds.findLastIndex(({ cmd }) => cmd === 'game.load')];
    if (!isShown || !load || load.ok) return;
    if (!isUnanswered(load)) {
      reportAcks([load]);
      this.host.gameRefused();
    } else if (sandboxId !== null && sandboxIsOpen(this.host.situation().console.sandbox, sandboxId)) {
      this.host.gameUnanswered();
    }
  }

  /** A sandbox, also after the console has left it; or the live room, as long as the card is on air in it. */
  private hold(sandboxId: string | null): EditedRoom {
    const { console, options } = this.host.situation();
    const before = (state: RoomState | null) => state && configSigOf(state);
    if (sandboxId !== null) {
      const held = retainSandboxConfig(sandboxId, console.sandbox.state);
      const isGone = () => !sandboxIsOpen(this.host.situation().console.sandbox, sandboxId);
      return { ...held, before: before(held.state()), isGone, isOnAir: () => false };
    }
    const isOnAir = () => liveSlotIdFor(this.host.cards().activeSlotId) === options.slotId;
    const state = (): RoomState | null => {
      const { state: room, isRoomKnown, status } = this.host.situation().console;
      return isOnAir() && status === 'open' && isRoomKnown ? room : null;
    };
    return { state, before: before(state()), isGone: () => !isOnAir(), isOnAir, release() {} };
  }

  /** Single commands in the card give way to the room's whole configuration. This outlives the page. */
  private confirmLater(slotId: number, room: EditedRoom) {
    this.confirmations.get(slotId)?.();
    const { confirmCardCommands } = this.host.cards();
    const confirm: Confirm = (configuration, hasAll) =>
      this.write(slotId, room, () => confirmCardCommands(slotId, configuration, hasAll));
    this.confirmations.set(slotId, confirmWhenSettled(room, this.host.clock, confirm));
  }
}

/** Without its room a card's own list is not in sight: another one would take its place. */
function setsWholeList({ cmd, ...fields }: CommandPayload): boolean {
  const holdsList = (value: unknown): boolean =>
    Array.isArray(value) || (isRecord(value) && Object.values(value).some(holdsList));
  return cmd === 'attribution.giftReplace' || holdsList(fields);
}

import type { CommandPayload, RoomState } from '@kelvo/protocol';
import type { CommandObserver } from '../../commands/configSender';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../commands/liveRound';
import type { Clock } from '../../store/collaborators';
import { retainSandboxConfig, type SandboxHold } from '../../store/room/sandbox';
import type { PresetCmds } from '../card';
import type { PendingSave } from '../cardAutosave';
import { lastLoadedGame } from '../cardCommands';
import { isServersRoom } from '../cardInLiveRoom';
import type { CardStore } from '../cardStore';
import { buildPresetCmds } from '../commandList';
import { liveSlotIdFor } from '../liveSlots';
import type { Answers } from '../recording';
import { isConnectionError } from './sandboxOpening';
import type { Situation } from './situation';

/** By then the room has all that it accepted, whether its answer or its change comes first. */
const ROOM_SETTLES_MS = 100;

/** Takes the answers to recorded commands, and the room that they went to. */
type Finish = (answers: Answers, room: SandboxHold | null) => void;

interface CardSendingHost {
  clock: Clock;
  situation: () => Situation;
  isSandboxPossible: () => boolean;
  cards: () => CardStore;
  /** The card as it would be saved now; null for one that takes no edits. */
  editableSave: () => PendingSave | null;
  /** The room server refused the game that the page shows for the card. */
  gameRefused: () => void;
}

/** Brings commands to the card's room, and what the room accepts into the card. */
export class CardSending {
  /** Commands for a sandbox that is not open yet. */
  private waiting: { cmds: PresetCmds; finish: Finish | undefined }[] = [];
  private readonly confirmations = new Map<number, () => void>();

  constructor(private readonly host: CardSendingHost) {}

  /** Records what the streamer sends through the panels' own sender. */
  readonly observe: CommandObserver = (cmds) => {
    const finish = this.record(cmds);
    if (!finish) return undefined;
    const { isLive, sandbox } = this.host.situation();
    const room = this.hold(isLive ? null : (sandbox?.id ?? null));
    return (accepted) => finish(accepted, room);
  };

  private record(cmds: PresetCmds): Finish | undefined {
    const save = this.host.editableSave();
    if (!save) return undefined;
    const { configName } = this.host.situation().options;
    const answer = this.host.cards().beginCardCommandSave(save.id, configName, save, cmds);
    return (answers, room) => {
      answer(answers);
      if (room && answers?.includes(true)) this.confirmLater(save.id, room);
      else room?.release();
    };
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

  sendWaiting(sandboxId: string | null) {
    for (const { cmds, finish } of this.waiting.splice(0)) void this.send(cmds, finish, sandboxId);
  }

  dropWaiting() {
    for (const { finish } of this.waiting.splice(0)) finish?.(null, null);
  }

  private async send(cmds: readonly CommandPayload[], finish: Finish | undefined, sandboxId: string | null) {
    const { console, options } = this.host.situation();
    const room = finish ? this.hold(sandboxId) : null;
    const sandbox = sandboxId ?? undefined;
    const acks = await Promise.all(
      cmds.map((command) => console.sendCmdAwaitAck(command, undefined, { sandbox })),
    );
    // Over a broken line nobody has refused anything: the next sandbox begins with the game that the page shows.
    const isLost = acks.every(({ error }) => isConnectionError(error));
    finish?.(isLost ? null : acks.map(({ ok }) => ok), room);
    const shown = this.host.situation().options;
    const isShown = shown.slotId === options.slotId && shown.gameId === lastLoadedGame(cmds);
    if (isShown && !isLost && acks.every(({ ok }) => !ok)) this.host.gameRefused();
  }

  /** A sandbox, also after the console has left it; or the live room, as long as the card is on air in it. */
  private hold(sandboxId: string | null): SandboxHold {
    const { console, options } = this.host.situation();
    if (sandboxId !== null) return retainSandboxConfig(sandboxId, console.sandbox.state);
    const state = (): RoomState | null => {
      const { state: room } = this.host.situation().console;
      const isOnAir = liveSlotIdFor(this.host.cards().activeSlotId) === options.slotId;
      return isOnAir && isServersRoom(room) ? room : null;
    };
    return { state, release() {} };
  }

  /** Single commands in the card give way to the room's whole configuration. This outlives the page. */
  private confirmLater(slotId: number, room: SandboxHold) {
    this.confirmations.get(slotId)?.();
    const stopTimer = this.host.clock.after(ROOM_SETTLES_MS, () => {
      const state = this.host.situation().console.status === 'open' ? room.state() : null;
      const configuration = state && { gameId: state.activeGame, cmds: buildPresetCmds(state) };
      this.host.cards().confirmCardCommands(slotId, configuration);
      cancel();
    });
    const cancel = () => {
      stopTimer();
      room.release();
      this.confirmations.delete(slotId);
    };
    this.confirmations.set(slotId, cancel);
  }
}

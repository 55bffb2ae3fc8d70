import {
  CLOSE_UNAUTHORIZED,
  type CmdAck,
  type CommandPayload,
  type ConsoleGiftLedger,
  mergePatch,
  type RoomState,
  type VipEntranceEffect,
} from '@kelvo/protocol';
import { Generation, type WsClientOptions, type WsStatus } from '@kelvo/ws-client';
import { STR } from '../../locales/first';
import { readClientUpdate, setUpdateProblemSender } from '../connection/clientUpdate';
import { type ConsoleContext, pushLog, type RoomLink, roomKeyOf, withLogLine } from '../context';
import { loadLuckyFansExclusions, saveLuckyFansExclusions } from '../machine/localRecords';
import { reconcileConfigurationSaves, resetConfigurationSaves } from '../sending/configurationSaves';
import { ECHO_MS, editsAfter, withEdits } from '../sending/edits';
import type { PendingGame } from '../sending/pendingGame';
import { ERROR_TOAST_MS, toast } from '../toasts';
import { connectionChangeDetail, logEvent } from './eventLog';
import { recoverConsoleGiftLedger, withGiftEffect } from './giftRows';
import { readableRoom, type ToldRoom } from './readableRoom';
import { afterRoomMessage } from './roomChange';
import { isSameRound, noteRunningRound, roundIdentityOf } from './round';
import { sandboxAfter, sandboxWithoutSocket } from './sandbox';

export type RoomCallbacks = Required<
  Pick<WsClientOptions, 'onStatus' | 'onPathSwitch' | 'onClose' | 'handlers'>
>;

/**
 * What the store does with the messages and the fate of one client: it keeps the room's mirror and tells those who
 * live on it. `onUnauthorized` runs when the room server refused the credentials.
 */
export function createRoomCallbacks(
  context: ConsoleContext,
  pendingGame: PendingGame,
  onUnauthorized: (isCurrent: () => boolean) => void,
): RoomCallbacks {
  const { environment, read, merge, mergeNews, link, ackWaiters } = context;
  const { setupTelemetry, widgetSettingsAutosave, hostRosterAutosave } = environment;
  const isCurrent = link.clientGeneration.ticket();
  const sockets = new Generation();
  let isOpen = false;
  let onSettingsArrived = () => {};

  function onStatus(status: WsStatus) {
    if (!isCurrent()) return;
    isOpen = status === 'open';
    if (isOpen) link.bridge?.connected();
    else link.bridge?.disconnected();
    const wsDiagnostics = link.client?.getDiagnostics() ?? null;
    logEvent('ws_status', `${status} attempt=${wsDiagnostics?.attempt ?? 0}`, environment.now());
    merge({
      // Before its first word a room would look like a blank one.
      ...((!isOpen || read().isRoomKnown) && { status }),
      disconnectedSince: isOpen ? null : (read().disconnectedSince ?? environment.uptime()),
      wsDiagnostics,
      ...(isOpen ? {} : { widgetSettingsSettled: false }),
    });
    setUpdateProblemSender(isOpen ? (command) => void read().sendCmd(command, { automatic: true }) : null);
  }

  /** Fails all waiting commands and closes the sandbox: neither outlives its socket. */
  function clearSocketState() {
    sockets.advance();
    ackWaiters.failAll('connection_changed');
    resetConfigurationSaves();
    merge(sandboxWithoutSocket(read()));
  }

  function onClose(code: number) {
    if (!isCurrent()) return;
    safely(() => setupTelemetry.transportClosed());
    clearSocketState();
    logEvent('ws_close', `code=${code}`, environment.now());
    merge({ wsDiagnostics: link.client?.getDiagnostics() ?? null });
    if (code === CLOSE_UNAUTHORIZED) onUnauthorized(isCurrent);
  }

  /** Completes when the settings are in the room, which may say so after its answer. */
  async function restoreSettings(cmds: CommandPayload[]): Promise<CmdAck> {
    const ack = await read().sendCmdAwaitAck({ cmd: 'settings.restore', cmds });
    const comeSoon = ack.ok || ack.error === 'settings_not_restorable';
    if (comeSoon && read().state.settingsRestorable) {
      await new Promise<void>((resolve) => {
        onSettingsArrived = resolve;
        environment.after(ECHO_MS, resolve);
      });
    }
    return ack;
  }

  /** Restores remembered settings and hosts to the room of a new snapshot, then sends the edits that waited. */
  function settleRoom(snapshot: RoomState) {
    const { room, wsUrl } = read();
    const roomKey = roomKeyOf({ room, wsUrl });
    const isSameSocket = sockets.ticket();
    const stillSameRoom = () => {
      const now = read();
      return isCurrent() && isSameSocket() && isOpen && now.room === room && now.wsUrl === wsUrl;
    };
    merge({ widgetSettingsSettled: false });
    widgetSettingsAutosave.onSnapshot(snapshot, {
      roomKey,
      stillSameRoom,
      currentState: () => read().state,
      restore: restoreSettings,
      failed: () => void toast(STR.feedback.actionFailed, { tone: 'error', durationMs: ERROR_TOAST_MS }),
      ready(settled) {
        if (!stillSameRoom()) return;
        merge({ widgetSettingsSettled: true });
        // The snapshot must reach the store first.
        environment.after(0, () => read().sendWaiting());
        hostRosterAutosave.onSnapshot(settled.hostLibrary?.entries, {
          roomKey,
          stillSameRoom,
          sendUpsert: (command) => read().sendCmdAwaitAck(command),
          currentEntries: () => read().state.hostLibrary?.entries ?? [],
        });
        settleLuckyFans(settled);
      },
    });
  }

  function settleLuckyFans({ luckyFans }: RoomState) {
    if (Array.isArray(luckyFans?.excludedNames)) {
      saveLuckyFansExclusions(luckyFans.excludedNames, environment.storage);
      return;
    }
    const excludedNames = loadLuckyFansExclusions(environment.storage);
    if (!excludedNames || luckyFans?.drawPhase === 'rolling') return;
    read().sendCmd({ cmd: 'luckyFans.configure', excludedNames }, { automatic: true });
  }

  function noteLiveConnection(current: RoomState, next: RoomState) {
    const detail = connectionChangeDetail(current.connection, next.connection);
    if (detail !== null) logEvent('source', detail, environment.now());
  }

  function onSnapshot(next: ToldRoom) {
    safely(() => setupTelemetry.observe(next.connection));
    safely(() => settleRoom(next));
    resetConfigurationSaves();
    const record = read();
    noteLiveConnection(record.state, next);
    const { roundBeforeSwap } = link;
    link.roundBeforeSwap = null;
    merge({
      ...afterRoomMessage(record, {
        next,
        ledger: recoverConsoleGiftLedger(next.consoleGiftLedger, null, [], true),
        isNewLiveRoom: noteRoomIdSwitched(link, next),
        isNewRound: roundBeforeSwap !== null && !isSameRound(roundBeforeSwap, roundIdentityOf(next)),
        reattributes: true,
        totalsAreServers: false,
        now: environment.now(),
      }),
      status: 'open',
      edits: editsAfter(record.edits, next),
      ...pendingGame.after(next.activeGame),
    });
    noteRunningRound(next);
  }

  function onPatch(patch: Partial<RoomState>, messageLedger: ConsoleGiftLedger | undefined) {
    const record = read();
    const { state: current, recentGifts, recentVotes } = record;
    const heldLedger = current.consoleGiftLedger;
    const ledger = recoverConsoleGiftLedger(messageLedger, heldLedger, recentGifts, false, recentVotes);
    const merged = readableRoom(mergePatch(current, patch), patch);
    const next = withLedger(merged, ledger ? messageLedger : heldLedger);
    feedPatch(patch, next);
    if (patch.drawTools !== undefined || patch.poll !== undefined) followSets(patch, current, next);
    noteLiveConnection(current, next);
    const after = afterRoomMessage(read(), {
      next,
      ledger,
      isNewLiveRoom: noteRoomIdSwitched(link, next),
      isNewRound: false,
      reattributes: patch.attributionReassign !== undefined,
      totalsAreServers: Boolean(heldLedger),
      now: environment.now(),
    });
    const line = `state.patch ${Object.keys(patch).join(',')}`;
    mergeNews({
      ...after,
      edits: editsAfter(read().edits, next),
      ...pendingGame.after(next.activeGame),
      log: withLogLine(context, after.log, 'patch', line),
    });
    if (patch.settingsRestorable === false) onSettingsArrived();
    noteRunningRound(next);
  }

  /** Drops the saving states of sets that are no longer in use. A chosen set is, before the room tells of it. */
  function followSets(patch: Partial<RoomState>, current: RoomState, next: RoomState) {
    const { room, wsUrl, edits } = read();
    // Restored settings bring all three at once, a room without a poll a null one.
    if (patch.drawTools && patch.poll !== undefined && patch.fountain) resetConfigurationSaves();
    else reconcileConfigurationSaves(room, wsUrl, withEdits(current, edits), withEdits(next, edits));
  }

  /** Passes a patch on to the autosaves of settings, hosts and excluded names. */
  function feedPatch(patch: Partial<RoomState>, next: RoomState) {
    const excludedNames = patch.luckyFans?.excludedNames;
    if (Array.isArray(excludedNames)) saveLuckyFansExclusions(excludedNames, environment.storage);
    safely(() => widgetSettingsAutosave.onPatch(next, roomKeyOf(read())));
    // A fresh room that is still to get the saved hosts must not empty their list.
    if (patch.hostLibrary && read().widgetSettingsSettled) {
      safely(() => hostRosterAutosave.onPatch(next.hostLibrary?.entries));
    }
    if (patch.connection) safely(() => setupTelemetry.observe(next.connection));
  }

  return {
    onStatus,
    onClose,
    onPathSwitch() {
      if (isCurrent()) clearSocketState();
    },
    handlers: {
      onSnapshot: ({ data }) => onSnapshot(readableRoom(data.state)),
      onPatch: ({ data }) => onPatch(data.patch as Partial<RoomState>, data.consoleGiftLedger),

      onAck({ data: ack }) {
        safely(() => setupTelemetry.commandAck(ack.id, ack.ok));
        pushLog(context, 'ack', ack.ok ? `ack ${ack.id} ✓` : `ack ${ack.id} ✗ ${ack.error ?? ''}`);
        ackWaiters.answer(ack);
      },

      onEffect({ data: effect }) {
        const record = read();
        const isGift = effect.kind === 'gift';
        const countsGifts = isGift && !record.state.consoleGiftLedger;
        const line = isGift ? `gift ${effect.giftName} 💎${effect.diamonds}` : `effect ${effect.kind}`;
        mergeNews({
          ...(countsGifts && withGiftEffect(record, effect, context.nextId(), environment.now())),
          log: withLogLine(context, record.log, 'effect', line),
        });
        if (effect.kind === 'vipEntrance') environment.showVipEntrancePrompt(effect as VipEntranceEffect);
      },

      onSys({ data: message }) {
        const { kind } = message;
        if (kind === 'overlay_rendered') {
          setupTelemetry.overlayRendered(message.widget);
          return;
        }
        if (kind.startsWith('collector.')) {
          void link.bridge?.receive(message);
          return;
        }
        if (kind === 'hello') merge({ clientUpdate: readClientUpdate(message) });
        const { sandbox, edits } = read();
        const after = sandboxAfter(sandbox, message);
        if (after !== sandbox) {
          merge({ sandbox: after, edits: editsAfter(edits, after.state, after.id ?? undefined) });
        }
        pushLog(context, 'sys', `sys.${kind}`);
      },
    },
  };
}

/** Logs a listener's failure, so that it does not keep the mirror from following the room. */
function safely(tell: () => void) {
  try {
    tell();
  } catch (error) {
    console.error(error);
  }
}

/** Remembers the TikTok LIVE room; true when it is another one than before. */
function noteRoomIdSwitched(link: RoomLink, { connection }: RoomState): boolean {
  const { roomId } = connection;
  if (!roomId) return false;
  const previous = link.liveRoomId;
  link.liveRoomId = roomId;
  return previous !== null && previous !== roomId;
}

function withLedger(state: ToldRoom, ledger: RoomState['consoleGiftLedger']): ToldRoom {
  return !ledger || state.consoleGiftLedger === ledger ? state : { ...state, consoleGiftLedger: ledger };
}

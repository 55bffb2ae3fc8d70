import {
  CLIENT_UPDATE_REQUIRED_CODE,
  type CommandName,
  type CommandPayload,
  GAUNTLET_SEAT_POSITIONS,
  isOneOf,
  isSameJson,
  type RoomCommand,
  showsChange,
  WARMUP_TRACKS,
} from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { ConsoleState } from '../store/consoleState';
import type { SentAck } from '../store/sending/outcome';
import { CHANGE_BEHIND_MS, toastClientUpdateRequired } from '../store/sending/sending';
import { dismissToast, ERROR_TOAST_MS, type ToastOptions, toast, toastOnce } from '../store/toasts';
import { isSettingsRestoreCmd } from '../store/widgetSettings';
import { describeAckError, hasAckText } from './ackErrors';
import { selectLiveRoundLock } from './liveRound';
import { configurationStrings } from './texts';

/** In the tone of a success, unless it has another one. */
type SuccessNotice = string | (Pick<ToastOptions, 'tone'> & { text: string });

export interface CheckedSendOptions {
  /** Shown once the room server has accepted everything. */
  okMessage?: SuccessNotice | undefined;
  /** The sandbox that the commands are for; the live room when absent. */
  sandbox?: string | undefined;
}

/** They belong to the room's present lists, and mean the same when the line is back. */
const OF_LISTS = [
  'hostLibrary.reorder',
  'pk.setRecord',
  'vipEntrance.update',
  'drawTool.switchSet',
  'poll.switchSet',
] as const satisfies readonly CommandName[];

/** Sends a command and tells the streamer when it failed, unless the page shows why. */
export function sendCmdChecked(command: RoomCommand, options?: CheckedSendOptions): Promise<boolean> {
  return sendCmdsChecked([command], options);
}

/**
 * Sends all commands at once, in order; at most one notice tells how they went. A setting of the live room that gets lost
 * with the line stands, and is sent again once the line is back; it counts as done.
 */
export async function sendCmdsChecked(
  commands: readonly RoomCommand[],
  { okMessage, sandbox }: CheckedSendOptions = {},
): Promise<boolean> {
  const before = useConsole.getState();
  const acks = await Promise.all(
    commands.map((command) =>
      before.sendCmdAwaitAck(command, undefined, {
        sandbox,
        persistent: !sandbox && (isSettingsRestoreCmd(command) || isOneOf(OF_LISTS, command.cmd)),
      }),
    ),
  );
  return sandbox ? reportAcks(acks, okMessage) : reportLive(commands, acks, before, okMessage);
}

/** The same as `reportAcks` for commands to the live room, where the show may have gone on meanwhile. */
export function reportLive(
  commands: readonly CommandPayload[],
  acks: readonly SentAck[],
  before: Pick<ConsoleState, 'state'>,
  okMessage?: SuccessNotice,
  failureMs?: number,
): boolean {
  const place = acks.findIndex(hasFailed);
  const [command, failed] = [commands[place], acks[place]];
  if (!command || !failed || hasAckText(failed.error, failed.code))
    return reportAcks(acks, okMessage, failureMs);
  void tellUnlessPast(command, failed, before, failureMs);
  return false;
}

/** What stands until a later answer has not. */
const hasFailed = ({ ok, later }: SentAck) => !ok && !later;

/**
 * When the show went on before the command arrived, because a time was up or another console was quicker, the page shows
 * that: a bare code would add nothing. Only a setting that is lost has to be told.
 */
async function tellUnlessPast(
  command: CommandPayload,
  { error = '', code }: SentAck,
  before: Pick<ConsoleState, 'state'>,
  failureMs?: number,
) {
  const wasMissing = showsChange(before.state, command) === false;
  const isPast = () => {
    const now = useConsole.getState();
    if (showsChange(now.state, command) === false) return false;
    // What the setting was for may be gone, or have it already.
    return wasMissing || !isSameJson(stageOf(now), stageOf(before));
  };
  const isInWords = /\s/.test(error);
  if (!(isInWords ? isPast() : await isSoon(isPast))) toastAckFailure(error, code, failureMs);
}

/** What the room tells of a refusal's reason may come behind the refusal. */
export async function isSoon(isTold: () => boolean): Promise<boolean> {
  if (!isTold()) await new Promise((resolve) => setTimeout(resolve, CHANGE_BEHIND_MS));
  return isTold();
}

/** How far the show is: what decides which buttons the streamer has. */
function stageOf(console: Pick<ConsoleState, 'state'>) {
  const { monopoly, poll, luckyFans, drawTools, warmup, timer, pk, gauntlet } = console.state;
  const { phase, paused, turnIndex, funding, wheel } = monopoly ?? {};
  return {
    ...selectLiveRoundLock({ ...console, isRoundStarting: false }),
    boardStep: [phase, paused, turnIndex, funding?.started, funding?.propertyChoice, wheel?.resultIndex],
    fighters: GAUNTLET_SEAT_POSITIONS.map((seat) => gauntlet?.[seat]?.memberId),
    pollStatus: poll?.status,
    fans: [luckyFans?.roundStatus, luckyFans?.status, luckyFans?.lastDrawnAt],
    spins: Object.values(drawTools ?? {}).map(({ spinEndsAt }) => spinEndsAt),
    goals: WARMUP_TRACKS.map((track) => warmup?.[track]?.phase),
    timers: timer?.items?.map((item) => item.phase),
    powerups: pk?.powerups?.cooldowns?.map(({ readyAt }) => readyAt),
  };
}

/** Tells the streamer of the first failure, or of the success; true when nothing failed. */
export function reportAcks(acks: readonly SentAck[], okMessage?: SuccessNotice, failureMs?: number): boolean {
  const failed = acks.find(hasFailed);
  if (failed) toastAckFailure(failed.error, failed.code, failureMs);
  else if (okMessage && acks.length > 0 && acks.every(({ ok }) => ok)) tellSuccess(okMessage);
  if (acks.some(({ later }) => later)) void followWaiting(acks, failureMs);
  return !failed;
}

/** What is said of edits that still wait is true until they have ended. */
async function followWaiting(acks: readonly SentAck[], failureMs?: number) {
  const notice = acks.some(hasFailed) ? undefined : tellWaiting(acks);
  const ends = await Promise.all(acks.flatMap(({ later }) => later ?? []));
  if (notice !== undefined) dismissToast(notice);
  reportAcks(ends, undefined, failureMs);
}

function tellSuccess(notice: SuccessNotice) {
  const { text, tone } = typeof notice === 'string' ? { text: notice, tone: 'success' as const } : notice;
  toast(text, { tone });
}

function tellWaiting(acks: readonly SentAck[]): number | undefined {
  const waiting = acks.filter(({ later }) => later);
  if (waiting.some(({ error }) => error === 'ack_timeout')) return toastAckFailure('ack_timeout');
  // What a card has is kept on this computer, as its editor says. With a line, all else goes out in a moment.
  const isUnsaved = useConsole.getState().status !== 'open' && waiting.some(({ isInCard }) => !isInCard);
  if (!isUnsaved) return undefined;
  return toastOnce(configurationStrings().disconnected, { durationMs: ERROR_TOAST_MS });
}

export function toastAckFailure(error?: string, code?: string, durationMs = ERROR_TOAST_MS): number {
  if (code === CLIENT_UPDATE_REQUIRED_CODE) return toastClientUpdateRequired();
  return toastOnce(describeAckError(error, code), { tone: 'error', durationMs });
}

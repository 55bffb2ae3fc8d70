/** What the console makes of a message from the room server before anything acts on it. */

import { isConsoleGiftLedger } from '../gifts/giftLedger';
import type {
  AckMessage,
  EffectMessage,
  ServerMessage,
  StatePatchMessage,
  StateSnapshotMessage,
  SysMessage,
} from './messages';
import { explainStatePatch, isRoomStateCore } from './patch';
import { isRecord, type JsonRecord } from './values';

// The kind alone tells, because only messages that passed `explainServerMessage` get here.
export const isStateSnapshot = (message: ServerMessage): message is StateSnapshotMessage =>
  message.t === 'state.snapshot';
export const isStatePatch = (message: ServerMessage): message is StatePatchMessage =>
  message.t === 'state.patch';
export const isEffect = (message: ServerMessage): message is EffectMessage => message.t === 'effect';
export const isAck = (message: ServerMessage): message is AckMessage => message.t === 'ack';
export const isSys = (message: ServerMessage): message is SysMessage => message.t === 'sys';

export type MessageVerdict = { ok: true } | { ok: false; reason: string };

const refuse = (reason: string): MessageVerdict => ({ ok: false, reason });

/** Whether a message may be handled by somebody who joined `room`; if not, the first thing wrong with it. */
export function explainServerMessage(value: unknown, room: string): MessageVerdict {
  if (!isRecord(value)) return refuse('訊息不是物件');
  if (value.room !== room) return refuse(`room 不符(收到 ${asText(value.room)},預期 ${room})`);
  if (typeof value.ts !== 'number') return refuse('信封缺少 number 型的 ts');
  if (!isRecord(value.data)) return refuse('信封的 data 不是物件');
  const reason = faultOfKind(value, value.data);
  return reason === null ? { ok: true } : refuse(reason);
}

export function isValidServerMessage(value: unknown, room: string): value is ServerMessage {
  return explainServerMessage(value, room).ok;
}

function faultOfKind({ t, seq }: JsonRecord, data: JsonRecord): string | null {
  switch (t) {
    case 'state.snapshot':
      if (typeof seq !== 'number') return 'state.snapshot 缺少 number 型的 seq';
      return isRoomStateCore(data.state)
        ? null
        : 'state.snapshot 的 state 缺少核心 root(activeGame / pk.phase+scores / connection.room+source)';
    case 'state.patch': {
      if (typeof seq !== 'number') return 'state.patch 缺少 number 型的 seq';
      const verdict = explainStatePatch(data.patch);
      if (!verdict.ok) return `state.patch 整則被擋下:${verdict.reason}`;
      const ledgerFits =
        !Object.hasOwn(data, 'consoleGiftLedger') || isConsoleGiftLedger(data.consoleGiftLedger);
      return ledgerFits ? null : 'state.patch has an invalid console gift projection';
    }
    case 'effect':
      return typeof data.kind === 'string' ? null : 'effect 的 data.kind 不是 string';
    case 'ack':
      return typeof data.id === 'string' && typeof data.ok === 'boolean'
        ? null
        : 'ack 的 data.id/data.ok 型別不符';
    case 'sys':
      return typeof data.kind === 'string' ? null : 'sys 的 data.kind 不是 string';
    default:
      return `認不得的訊息種類 t=${asText(t)}`;
  }
}

/** JSON text rather than `String`, which throws for a record that has a `toString` field of its own. */
function asText(value: unknown): string {
  return typeof value === 'string' ? value : (JSON.stringify(value) ?? 'undefined');
}

/** What a dropped message shows of itself. */
export interface EnvelopePeek {
  t?: string;
  seq?: number;
}

export function peekRecordEnvelope(value: unknown): EnvelopePeek {
  const peek: EnvelopePeek = {};
  if (!isRecord(value)) return peek;
  if (typeof value.t === 'string') peek.t = value.t;
  if (typeof value.seq === 'number') peek.seq = value.seq;
  return peek;
}

/** The same from the raw data of a frame, whatever it holds. */
export function peekEnvelope(data: unknown): EnvelopePeek {
  if (typeof data !== 'string') return {};
  try {
    return peekRecordEnvelope(JSON.parse(data));
  } catch {
    return {};
  }
}

/** `receivedAt` is the console's clock, milliseconds since the epoch. */
type Handler<Message> = (message: Message, receivedAt: number) => void;

export interface ServerMessageHandlers {
  onSnapshot?: Handler<StateSnapshotMessage>;
  onPatch?: Handler<StatePatchMessage>;
  onEffect?: Handler<EffectMessage>;
  onAck?: Handler<AckMessage>;
  onSys?: Handler<SysMessage>;
}

export function dispatchByKind(
  message: ServerMessage,
  receivedAt: number,
  handlers: ServerMessageHandlers | undefined,
): void {
  if (!handlers) return;
  if (isStateSnapshot(message)) handlers.onSnapshot?.(message, receivedAt);
  else if (isStatePatch(message)) handlers.onPatch?.(message, receivedAt);
  else if (isEffect(message)) handlers.onEffect?.(message, receivedAt);
  else if (isAck(message)) handlers.onAck?.(message, receivedAt);
  else if (isSys(message)) handlers.onSys?.(message, receivedAt);
}

import { isRecord, type JsonRecord, textOr } from '@kelvo/protocol';

const STATUS_ENDED = 4;

export interface LiveRoom {
  roomId: string;
  /** Where TikTok serves the room, in lower case; empty when it does not say. */
  region: string;
}

/** Where the account is live, from the answer to a look-up; null when it isn't, or when another account is meant. */
export function readLiveRoom(text: string, uniqueId: string): LiveRoom | null {
  const { data } = parse(text);
  const { user, liveRoom, clusterRegion } = fieldsOf(data);
  const account = fieldsOf(user);
  const live = fieldsOf(liveRoom);
  const roomId = String(account.roomId ?? '');
  const name = textOr(account.uniqueId, textOr(account.unique_id, ''));
  const isLive = /^\d{1,20}$/.test(roomId) && live.status !== STATUS_ENDED;
  if (!isLive || name.toLowerCase() !== uniqueId.toLowerCase()) return null;
  return { roomId, region: (textOr(live.clusterRegion, '') || textOr(clusterRegion, '')).toLowerCase() };
}

/** The id of the room in which the account is live now, or null. */
export function liveRoomOf(text: string, uniqueId: string): string | null {
  const roomId = readLiveRoom(text, uniqueId)?.roomId;
  return roomId && /[1-9]/.test(roomId) ? roomId : null;
}

function parse(text: string): JsonRecord {
  try {
    // Room ids have more digits than a number holds.
    return fieldsOf(JSON.parse(text.replace(/"roomId"\s*:\s*(\d+)(?=\s*[,}])/g, '"roomId":"$1"')));
  } catch {
    return {};
  }
}

function fieldsOf(value: unknown): JsonRecord {
  return isRecord(value) ? value : {};
}

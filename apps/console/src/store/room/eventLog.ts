import type { RoomConnection } from '@kelvo/protocol';

/** One line of the connection's history, which the diagnostic report shows. */
export interface ConnectionEvent {
  /** The console's own clock. */
  at: number;
  kind: string;
  detail: string;
}

const MAX_EVENTS = 50;

/** Oldest first. */
const events: ConnectionEvent[] = [];

export function logEvent(kind: string, detail: string, at = Date.now()) {
  events.push({ at, kind, detail });
  events.splice(0, events.length - MAX_EVENTS);
}

/** A copy, oldest first. */
export function getEvents(): ConnectionEvent[] {
  return [...events];
}

type LiveLink = Pick<RoomConnection, 'source'> & Partial<Pick<RoomConnection, 'roomId'>>;

/** What to log when the room's link to TikTok LIVE changed; null when it did not. */
export function connectionChangeDetail(previous: LiveLink, next: LiveLink): string | null {
  const roomId = next.roomId ?? null;
  if (next.source === previous.source && roomId === (previous.roomId ?? null)) return null;
  return `${next.source} room_id=${roomId ?? '—'}`;
}

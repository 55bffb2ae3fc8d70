import type { BoardHistoryReply, GridDonorsPage, RoomStatsReply } from '@kelvo/protocol';
import { resolveWsAuth } from './credentials';

/** What the room server tells over HTTP, beside the room that it pushes. */

/** "ended": the live is over, and the room server has cleared its room away. */
export type RoomStatsResult = { kind: 'ok'; reply: RoomStatsReply } | { kind: 'ended' };

const ROOM_IS_GONE = 410;

/** The figures of the live show. */
export async function fetchRoomStats(
  room: string,
  wsUrl: string,
  signal?: AbortSignal,
): Promise<RoomStatsResult> {
  const response = await ask('stats', room, wsUrl, signal);
  if (response.status === ROOM_IS_GONE) return { kind: 'ended' };
  return { kind: 'ok', reply: await bodyOf(response) };
}

/** The boards of the last rounds. */
export async function fetchBoardHistory(
  room: string,
  wsUrl: string,
  signal?: AbortSignal,
): Promise<BoardHistoryReply> {
  return bodyOf(await ask('board-history', room, wsUrl, signal));
}

/** Who has given for a slot of the wall in this round. */
export async function fetchGridDonors(
  room: string,
  wsUrl: string,
  slotId: string,
  page: number,
  signal?: AbortSignal,
): Promise<GridDonorsPage> {
  return bodyOf(await ask('grid-donors', room, wsUrl, signal, { slotId, page: String(page) }));
}

async function ask(
  what: string,
  room: string,
  wsUrl: string,
  signal: AbortSignal | null = null,
  query: Readonly<Record<string, string>> = {},
): Promise<Response> {
  const { token, exp } = await resolveWsAuth(room, 'console', wsUrl);
  const url = new URL(`/${what}/${encodeURIComponent(room)}`, wsUrl.replace(/^ws/, 'http'));
  for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value);
  if (token) url.searchParams.set('token', token);
  if (exp !== undefined) url.searchParams.set('exp', String(exp));
  // All of it changes with every gift.
  return fetch(url, { signal, cache: 'no-store' });
}

async function bodyOf<Reply>(response: Response): Promise<Reply> {
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return response.json();
}

const LONGEST_DETAIL = 60;

/** A failed read in one word, for the connection's history. */
export function httpFailureDetail(error: unknown): string {
  // So the browser reports everything that can happen on the way.
  if (error instanceof TypeError) return 'network';
  if (!(error instanceof Error)) return 'unknown';
  return error.message.replaceAll(/\s+/g, '_').slice(0, LONGEST_DETAIL);
}

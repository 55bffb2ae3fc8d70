import { onTestFinished, vi } from 'vitest';
import type { Room } from '../../../local-services/room/liveRoom';
import { READS } from '../../../local-services/room/reads';

/**
 * Answers what the console reads from the room server over HTTP, out of a room. `status` stands in for an answer;
 * "lost" never answers.
 */
export function playedReads(room: Room) {
  const reads = { status: undefined as number | 'lost' | undefined, urls: [] as string[] };
  vi.stubGlobal('fetch', async (url: URL, { signal }: RequestInit = {}) => {
    signal?.throwIfAborted();
    reads.urls.push(url.href);
    if (reads.status === 'lost') return new Promise(() => {});
    const status = reads.status ?? 200;
    const read = READS[url.pathname.split('/')[1] ?? ''];
    return { status, ok: status === 200, json: async () => read?.(room, url.searchParams, Date.now()) };
  });
  onTestFinished(() => void vi.unstubAllGlobals());
  return reads;
}

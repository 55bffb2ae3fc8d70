import type { CollectorAck, CollectorAssignment, CollectorEvent } from '../../common/records';
import type { HandlersOf } from '../channelRegistry';

/** Collects one TikTok LIVE room for one page. */
export interface Collector {
  start(assignment: CollectorAssignment): Promise<void>;
  acknowledge(reply: CollectorAck): void;
  /** Ends everything without an event. */
  stop(): void;
}

/** Stands in where collecting is not part of the build. */
export const noCollector: Collector = {
  start: () => Promise.reject(new Error('collector_disabled_or_invalid')),
  acknowledge() {},
  stop() {},
};

export type CreateCollector = (emit: (event: CollectorEvent) => void) => Collector;

/** Keeps one collector for each page, made at the page's first request; its events go to that page only. */
export function createCollectorRegistry(
  createCollector: CreateCollector,
  send: (pageId: number, event: CollectorEvent) => void,
) {
  const collectors = new Map<number, Collector>();
  const collectorFor = (pageId: number): Collector => {
    const known = collectors.get(pageId);
    if (known) return known;
    const created = createCollector((event) => send(pageId, event));
    collectors.set(pageId, created);
    return created;
  };
  const handlers: HandlersOf<'collector:start' | 'collector:stop' | 'collector:ack'> = {
    'collector:start': ({ pageId }, assignment) => collectorFor(pageId).start(assignment),
    'collector:stop': ({ pageId }) => collectorFor(pageId).stop(),
    'collector:ack': ({ pageId }, reply) => collectorFor(pageId).acknowledge(reply),
  };
  return {
    handlers,
    /** The page is gone, and with it whoever could use what is collected. */
    release(pageId: number): void {
      collectors.get(pageId)?.stop();
      collectors.delete(pageId);
    },
  };
}

import { isSameJson } from '@kelvo/protocol';
import { create } from 'zustand';
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { mapOf, shape } from '../../services/schema';
import { storedRecord } from '../../services/storedRecord';

/** Remembers when the copied overlay links end that carry no permanent key, so that the streamer hears of it in time. */

export interface OverlayLinkCopies {
  room: string;
  /** For each widget the end of the link copied last, in milliseconds since the epoch. */
  links: Readonly<Record<string, number>>;
}

/** Widgets whose earlier links are replaced by the one copied. */
const COPY_RECORD_ALIASES: { readonly [Id in WidgetId]?: readonly WidgetId[] } = { pk: ['pkfx', 'pkstage'] };

export const EXPIRING_SOON_MS = 3 * 60 * 60 * 1000;

const LINK_COPIES = shape({ room: 'string', links: mapOf('number') });

/** The records after one copy; `exp` is missing for a link that does not end. The same records when nothing changes. */
export function withCopy(
  records: OverlayLinkCopies | null,
  room: string,
  widget: WidgetId,
  exp: number | undefined,
): OverlayLinkCopies | null {
  const known = records?.room === room ? records.links : {};
  const replaced: readonly string[] = [
    ...(COPY_RECORD_ALIASES[widget] ?? []),
    ...(exp === undefined ? [widget] : []),
  ];
  const kept = Object.fromEntries(Object.entries(known).filter(([id]) => !replaced.includes(id)));
  const links = exp === undefined ? kept : { ...kept, [widget]: exp };
  return isSameJson(links, known) ? records : { room, links };
}

interface ExpiryStatus {
  level: 'expired' | 'soon';
  widgets: string[];
  earliestExp: number;
}

/** What has ended; where nothing has, what ends soon. */
export function expiryStatus(
  records: OverlayLinkCopies | null,
  room: string,
  now: number,
): ExpiryStatus | undefined {
  const links = records?.room === room ? Object.entries(records.links) : [];
  const endingBy = (time: number) => links.filter(([, exp]) => exp <= time);
  const expired = endingBy(now);
  const ending = expired.length > 0 ? expired : endingBy(now + EXPIRING_SOON_MS);
  if (ending.length === 0) return undefined;
  return {
    level: expired.length > 0 ? 'expired' : 'soon',
    widgets: ending.map(([widget]) => widget),
    earliestExp: Math.min(...ending.map(([, exp]) => exp)),
  };
}

export function hoursUntil(exp: number, now: number): number {
  return Math.max(1, Math.ceil((exp - now) / 3_600_000));
}

interface OverlayLinkExpiry {
  records: OverlayLinkCopies | null;
  /** The streamer has put the notice off, until the records change. */
  dismissed: boolean;
  recordCopy: (room: string, widget: WidgetId, exp: number | undefined) => void;
  dismiss: () => void;
}

export function createOverlayLinkExpiry(storage: PageStorage | undefined) {
  const stored = storedRecord<OverlayLinkCopies>('kelvo.overlayLinkCopies', LINK_COPIES, storage);
  return create<OverlayLinkExpiry>()((set, get) => ({
    records: stored.read(),
    dismissed: false,
    recordCopy(room, widget, exp) {
      const before = get().records;
      const records = withCopy(before, room, widget, exp);
      if (records === before) return;
      stored.write(records);
      set({ records, dismissed: false });
    },
    dismiss: () => set({ dismissed: true }),
  }));
}

export const useOverlayLinkExpiry = createOverlayLinkExpiry(pageStorage());

import { createContext, use, useSyncExternalStore } from 'react';
import { STR } from '../../locales/first';
import { Badge } from './Badge';

/** Which catalogue entries the streamer has not opened yet. */
interface ReadMarks {
  subscribe: (listener: () => void) => () => void;
  isUnread: (entryId: string) => boolean;
}

/** The console's root hands in the store that keeps the marks; without one nothing counts as new. */
export const ReadMarksContext = createContext<ReadMarks>({
  subscribe: () => () => {},
  isUnread: () => false,
});

interface NewBadgeProps {
  /** The catalogue entry that the badge stands for. */
  entryId: string;
  /** Shows the badge while any of these is unread, in place of the entry itself. */
  anyOf?: readonly string[];
}

/** Marks what is new. It only reads: whatever opens the new thing marks it read. */
export function NewBadge({ entryId, anyOf = [entryId] }: NewBadgeProps) {
  const marks = use(ReadMarksContext);
  const isNew = useSyncExternalStore(marks.subscribe, () => anyOf.some(marks.isUnread));
  if (!isNew) return null;
  const { badge, accessibleLabel } = STR.catalogNew;
  return <Badge tone="new" text={badge} name={accessibleLabel} data-catalog-new={entryId} />;
}

import { type ReactNode, useState } from 'react';

/** More than any list that a streamer can make: those are drawn as a whole. */
const PART = 200;
/** So far below the window's edge the next part is drawn already. */
const AHEAD = '1000px';

interface ListParts<Row> {
  drawn: readonly Row[];
  /** Stands behind the last of them while there are others. */
  more: ReactNode;
}

/**
 * The beginning of a list, and more of it as its end comes into sight: one of thousands of rows that a room server
 * sends must not hold up the show.
 */
export function useListParts<Row>(rows: readonly Row[]): ListParts<Row> {
  const [parts, setParts] = useState(1);
  const end = parts * PART;
  if (rows.length <= end) return { drawn: rows, more: null };
  return { drawn: rows.slice(0, end), more: <EndOfPart key={end} onSight={() => setParts(parts + 1)} /> };
}

function EndOfPart({ onSight }: { onSight: () => void }) {
  const [watch] = useState(() => (element: HTMLElement | null) => {
    if (!element) return;
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && onSight(), {
      rootMargin: AHEAD,
    });
    observer.observe(element);
    return () => observer.disconnect();
  });
  return <div ref={watch} />;
}

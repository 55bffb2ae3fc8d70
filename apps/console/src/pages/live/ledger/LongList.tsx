import {
  type ReactNode,
  type RefObject,
  type UIEvent,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import styles from './LongList.module.css';

interface LongListProps<Row> {
  /** The newest comes first. */
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  /** In px. Some may be higher, none may be lower. */
  rowHeight: number;
  /** Even the first row keeps its place while newer ones come. */
  isHeld?: boolean;
  children: (row: Row) => ReactNode;
}

/** Drawn beyond what is in sight, on either side, while the streamer scrolls. */
const SPARE_ROWS = 10;
const HAND_RESTS_MS = 3000;

interface Place {
  /** Of the first row in sight; none while the list shows the newest. */
  key?: string;
  index: number;
}

const TOP: Place = { index: 0 };

/**
 * A list of thousands of rows that grows at its top; only those in sight are drawn. The newest shows as it comes, unless
 * the streamer has scrolled on or the pointer is on its way to a row: then the rows stay where they are.
 */
export function LongList<Row>({ rows, keyOf, rowHeight, isHeld = false, children }: LongListProps<Row>) {
  const box = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState(TOP);
  const [isHandThere, noteHand] = useHand();
  useHeldTop(box, isHeld || isHandThere, rows[0] && keyOf(rows[0]), place);

  const known = place.key === undefined ? 0 : rows.findIndex((row) => keyOf(row) === place.key);
  const inSight = known < 0 ? Math.min(place.index, rows.length) : known;
  const first = Math.max(0, inSight - SPARE_ROWS);
  // At its top all rows change with every gift. The list is lower than the window: that is enough to begin scrolling.
  const spare = place === TOP ? 0 : SPARE_ROWS;
  const end = Math.min(rows.length, inSight + Math.ceil(window.innerHeight / rowHeight) + spare);

  function follow({ currentTarget: { scrollTop, scrollHeight, children: parts } }: UIEvent<HTMLElement>) {
    const drawn = [...parts].slice(1, -1) as HTMLElement[];
    const hit = drawn.findIndex((row) => row.offsetTop + row.offsetHeight > scrollTop);
    const isAbove = scrollTop < (drawn[0]?.offsetTop ?? 0);
    const fromEnd = Math.ceil((scrollHeight - scrollTop) / rowHeight);
    const farIndex = isAbove ? Math.floor(scrollTop / rowHeight) : rows.length - fromEnd;
    const index = isAbove || hit < 0 ? farIndex : first + hit;
    const row = rows[index];
    if (scrollTop <= 0 || !row) setPlace(TOP);
    else if (place.key !== keyOf(row)) setPlace({ key: keyOf(row), index });
  }

  return (
    <div ref={box} className={styles.list} onScroll={follow} {...noteHand}>
      <div style={{ blockSize: first * rowHeight }} />
      {rows.slice(first, end).map((row) => (
        <div key={keyOf(row)} style={{ minBlockSize: rowHeight }}>
          {children(row)}
        </div>
      ))}
      <div style={{ blockSize: (rows.length - end) * rowHeight }} />
    </div>
  );
}

/** Whether the pointer is moving over the list, and what tells of it. */
function useHand() {
  const [isThere, setThere] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const rest = () => {
    clearTimeout(timer.current);
    setThere(false);
  };
  useEffect(() => () => clearTimeout(timer.current), []);
  const noteHand = {
    onPointerMove() {
      clearTimeout(timer.current);
      timer.current = setTimeout(rest, HAND_RESTS_MS);
      setThere(true);
    },
    onPointerLeave: rest,
  };
  return [isThere, noteHand] as const;
}

/** Holds the first row; afterwards the list goes on to the newest, unless the streamer has scrolled meanwhile. */
function useHeldTop(
  box: RefObject<HTMLElement | null>,
  isHeld: boolean,
  topKey: string | undefined,
  place: Place,
) {
  const latest = useRef(place);
  latest.current = place;
  const top = useRef(topKey);
  top.current = topKey;
  useLayoutEffect(() => {
    const list = box.current;
    if (!isHeld || !list || list.scrollTop > 0) return;
    const held = top.current;
    // From the first pixel on, the browser keeps what is in sight where it is, whatever comes above it.
    list.scrollTop = 1;
    return () => {
      const { key } = latest.current;
      if (key === undefined || key === held) list.scrollTop = 0;
    };
  }, [box, isHeld]);
}

import {
  type KeyboardEvent,
  type PointerEvent,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react';
import type { TableRow } from './columns';

/** Gets the place that the row takes in the new order, counted from 0. */
export type MoveRow<Row> = (row: Row, to: number) => unknown;

interface Drag {
  id: TableRow['id'];
  to: number;
}

/** Shows the rows in the order that the streamer gives them, already while one is dragged. */
export function useRowOrder<Row extends TableRow>(
  frame: RefObject<HTMLElement | null>,
  rows: readonly Row[],
  onMove: MoveRow<Row> | undefined,
) {
  const [drag, setDrag] = useState<Drag | null>(null);
  const dragged = rows.find(({ id }) => id === drag?.id);
  const draggedId = dragged?.id;

  function move(row: Row, to: number) {
    if (to >= 0 && to < rows.length && rows[to] !== row) onMove?.(row, to);
  }

  const follow = useEffectEvent(({ clientY }: globalThis.PointerEvent) => {
    if (frame.current && drag) setDrag({ ...drag, to: placeAt(frame.current, clientY) });
  });
  const drop = useEffectEvent(() => {
    setDrag(null);
    if (dragged && drag) move(dragged, drag.to);
  });

  useEffect(() => {
    if (draggedId === undefined) return;
    const listening = new AbortController();
    const { signal } = listening;
    const cancel = () => setDrag(null);
    window.addEventListener('pointermove', (event) => follow(event), { signal });
    window.addEventListener('pointerup', () => drop(), { signal });
    window.addEventListener('pointercancel', cancel, { signal });
    window.addEventListener('keydown', ({ key }) => key === 'Escape' && cancel(), { signal });
    return () => listening.abort();
  }, [draggedId]);

  useLayoutEffect(() => {
    if (drag) frame.current?.querySelector(DRAGGED)?.scrollIntoView({ block: 'nearest' });
  }, [drag, frame]);

  return {
    shown: dragged && drag ? moved(rows, dragged, drag.to) : rows,
    draggedId,
    startDrag(event: PointerEvent, row: Row) {
      if (event.button === 0) setDrag({ id: row.id, to: rows.indexOf(row) });
    },
    moveWithArrows(event: KeyboardEvent, row: Row) {
      const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
      if (!step) return;
      event.preventDefault();
      move(row, rows.indexOf(row) + step);
    },
  };
}

const DRAGGED = '[data-dragged]';

/** How many of the other rows lie above the pointer. */
function placeAt(frame: HTMLElement, y: number): number {
  const others = [...frame.querySelectorAll(`tbody:not(${DRAGGED}) > [data-row]`)];
  return others.filter((row) => {
    const { top, bottom } = row.getBoundingClientRect();
    return (top + bottom) / 2 < y;
  }).length;
}

function moved<Row>(rows: readonly Row[], row: Row, to: number): Row[] {
  return rows.filter((other) => other !== row).toSpliced(to, 0, row);
}

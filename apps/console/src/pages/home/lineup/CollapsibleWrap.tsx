import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Button } from '../../../components/kit';
import { useListParts } from '../../../components/kit/listParts';
import styles from './CollapsibleWrap.module.css';

interface CollapsibleWrapProps<Item> {
  items: readonly Item[];
  itemKey: (item: Item) => string;
  /** A hidden one keeps its place in the list but takes no room. */
  renderItem: (item: Item, isHidden: boolean) => ReactNode;
  /** What is unfolded under this key stays so until the console ends. */
  memoryKey: string;
  moreLabel: (count: number) => string;
  collapseLabel: string;
  rows?: number;
  measureTops?: (container: HTMLElement) => number[];
}

const unfolded = new Set<string>();

/** Items side by side, of which only the first rows are shown until the streamer asks for the rest. */
export function CollapsibleWrap<Item>({
  items,
  itemKey,
  renderItem,
  memoryKey,
  moreLabel,
  collapseLabel,
  rows = 2,
  measureTops = childTops,
}: CollapsibleWrapProps<Item>) {
  const box = useRef<HTMLDivElement>(null);
  const width = useWidth(box);
  const isDragging = useDocumentDragging();
  const [isOpen, setOpen] = useState(() => unfolded.has(memoryKey));
  const [measured, setMeasured] = useState<{ key: string; fit: number }>();
  const { drawn, more } = useListParts(items);
  const key = [width, ...drawn.map(itemKey)].join('\0');
  // Nothing may move under an item that is being dragged.
  const isDue = measured?.key !== key && !isDragging;

  useLayoutEffect(() => {
    if (isDue && box.current) setMeasured({ key, fit: countInFirstRows(measureTops(box.current), rows) });
  }, [isDue, key, rows, measureTops]);

  const fit = measured?.fit ?? drawn.length;
  const rest = items.length - fit;
  function toggle() {
    if (isOpen) unfolded.delete(memoryKey);
    else unfolded.add(memoryKey);
    setOpen(!isOpen);
  }
  return (
    <>
      <div ref={box} className={styles.wrap}>
        {drawn.map((item, index) => renderItem(item, !isDue && !isOpen && index >= fit))}
      </div>
      {isOpen && more}
      {rest > 0 && (
        <div>
          <Button tone="ghost" edge="start" aria-expanded={isOpen} onClick={toggle}>
            {isOpen ? collapseLabel : moreLabel(rest)}
          </Button>
        </div>
      )}
    </>
  );
}

const childTops = (container: HTMLElement) =>
  Array.from(container.children, (child) => child.getBoundingClientRect().top);

/** How many items stand in the first rows, from the upper edges of all. */
export function countInFirstRows(tops: readonly number[], rows: number, tolerance = 2): number {
  let row = 0;
  let rowTop = Number.NEGATIVE_INFINITY;
  const firstBelow = tops.findIndex((top) => {
    if (top > rowTop + tolerance) {
      row += 1;
      rowTop = top;
    }
    return row > rows;
  });
  return firstBelow === -1 ? tops.length : firstBelow;
}

function useWidth(box: { readonly current: HTMLElement | null }): number {
  const [width, setWidth] = useState(0);
  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    const measure = () => setWidth(Math.round(element.clientWidth));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [box]);
  return width;
}

/** Whether something is being dragged anywhere in the window. */
function useDocumentDragging(): boolean {
  const [isDragging, setDragging] = useState(false);
  useEffect(() => {
    const begin = () => setDragging(true);
    const end = () => setDragging(false);
    document.addEventListener('dragstart', begin);
    document.addEventListener('dragend', end);
    document.addEventListener('drop', end);
    return () => {
      document.removeEventListener('dragstart', begin);
      document.removeEventListener('dragend', end);
      document.removeEventListener('drop', end);
    };
  }, []);
  return isDragging;
}

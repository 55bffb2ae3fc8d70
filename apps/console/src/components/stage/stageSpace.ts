import { useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';

/** The stage's width before it has been measured. */
const STAGE_W_FALLBACK = 356;
/** Smaller changes are left alone: measuring and scaling must not keep each other going. */
const REMEASURE_PX = 2;

interface StageSpace {
  colW: number;
  /** The height that is left for the stage; nothing before it has been measured. */
  availH: number | undefined;
}

interface Measured {
  /** The column's height within its margins. */
  columnH: number;
  /** All that stands in the column, the stage among it. */
  contentW: number;
  contentH: number;
  stageH: number;
}

export function spaceFor(known: StageSpace, { columnH, contentW, contentH, stageH }: Measured): StageSpace {
  const colW = contentW > 1 ? contentW : known.colW;
  const left = columnH - (contentH - stageH);
  const isNews = known.availH === undefined || Math.abs(left - known.availH) >= REMEASURE_PX;
  const availH = contentH > 0 && stageH > 0 && isNews ? left : known.availH;
  return colW === known.colW && availH === known.availH ? known : { colW, availH };
}

/** The refs are for the column, all that stands in it, and the stage. */
export function useStageSpace() {
  const column = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const stage = useRef<HTMLDivElement>(null);
  const [space, setSpace] = useState<StageSpace>({ colW: STAGE_W_FALLBACK, availH: undefined });
  useLayoutEffect(() => {
    const measure = () => {
      if (!column.current || !content.current || !stage.current) return;
      const { paddingTop, paddingBottom } = getComputedStyle(column.current);
      const measured = {
        columnH:
          column.current.clientHeight - Number.parseFloat(paddingTop) - Number.parseFloat(paddingBottom),
        contentW: content.current.clientWidth,
        contentH: content.current.offsetHeight,
        stageH: stage.current.offsetHeight,
      };
      setSpace((known) => spaceFor(known, measured));
    };
    measure();
    const observer = new ResizeObserver(measure);
    for (const { current } of [column, content]) if (current) observer.observe(current);
    return () => observer.disconnect();
  }, []);
  return { ...space, column, content, stage };
}

const compactStage = globalThis.matchMedia?.('(width <= 960px)');

function followCompactStage(onChange: () => void) {
  compactStage?.addEventListener('change', onChange);
  return () => compactStage?.removeEventListener('change', onChange);
}

/** The window is too narrow for the preview column. */
export function useCompactStage(): boolean {
  return useSyncExternalStore(followCompactStage, () => compactStage?.matches ?? false);
}

/*
 * Turns pointer movement on a bar into new weights for the two segments beside the grabbed
 * divider. `grab` stores where the drag began, both starting weights and a scale; window listeners
 * then report a `Shift` through `onShift` for each move, and `onShifted` once the pointer is
 * released or cancelled. The caller must attach `bar` to the bar's element, because `grab` does
 * nothing without it.
 */
import { clamp } from '@kelvo/protocol';
import { type PointerEvent, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

interface Weighted {
  id: string;
  weight: number;
}

/** The new weights of two neighbours; their sum stays the same. */
export type Shift = readonly [before: Weighted, after: Weighted];

interface Drag {
  startX: number;
  neighbours: Shift;
  /** Weight for each px. */
  scale: number;
}

/** Lets the streamer drag the lines between the segments of a bar. */
export function useDividers(
  segments: readonly Weighted[],
  onShift: ((shift: Shift) => void) | undefined,
  onShifted: (() => void) | undefined,
): { bar: RefObject<HTMLDivElement | null>; grab: (event: PointerEvent, index: number) => void } {
  const bar = useRef<HTMLDivElement>(null);
  const [drag, setDrag] = useState<Drag | null>(null);

  function grab({ clientX, button }: PointerEvent, index: number) {
    const [before, after] = segments.slice(index - 1, index + 1);
    const total = segments.reduce((sum, { weight }) => sum + weight, 0);
    // Divider `index` lies between segments `index - 1` and `index`, so 0 or an index past the end
    // finds no pair and starts nothing.
    if (button !== 0 || !bar.current || !before || !after || total === 0) return;
    const direction = getComputedStyle(bar.current).direction === 'rtl' ? -1 : 1;
    // With a total of 10 on a bar 200 px wide the scale is 0.05, so 40 px shift a weight of 2;
    // right-to-left flips the sign.
    setDrag({
      startX: clientX,
      neighbours: [before, after],
      scale: (direction * total) / bar.current.offsetWidth,
    });
  }

  const follow = useEffectEvent(({ clientX }: globalThis.PointerEvent) => {
    if (!drag) return;
    const { startX, scale } = drag;
    const [before, after] = drag.neighbours;
    const both = before.weight + after.weight;
    // Counts from the weights at the start of the drag, so rounding never adds up over many moves.
    // Weights 3 and 5 moved by +2 become 5 and 3, and the clamp stops at 0 and 8.
    const weight = clamp(before.weight + Math.round((clientX - startX) * scale), 0, both);
    onShift?.([
      { id: before.id, weight },
      { id: after.id, weight: both - weight },
    ]);
  });
  const letGo = useEffectEvent(() => {
    setDrag(null);
    onShifted?.();
  });

  // Depending on the boolean keeps the listeners in place for the whole drag; the effect events
  // still see the latest props.
  const isDragging = drag !== null;
  useEffect(() => {
    if (!isDragging) return;
    const listening = new AbortController();
    const { signal } = listening;
    window.addEventListener('pointermove', (event) => follow(event), { signal });
    window.addEventListener('pointerup', () => letGo(), { signal });
    window.addEventListener('pointercancel', () => letGo(), { signal });
    return () => listening.abort();
  }, [isDragging]);

  return { bar, grab };
}

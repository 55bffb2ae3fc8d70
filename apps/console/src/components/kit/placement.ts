export interface Size {
  width: number;
  height: number;
}

const VIEWPORT_MARGIN = 4;

/**
 * Where a floating box stands: below its anchor, above it when there is no room, and always inside the window.
 */
export function positionNear(
  anchor: { top: number; bottom: number; left: number },
  viewport: Size,
  popup: Size,
  gap = 6,
): { top: number; left: number } {
  const below = anchor.bottom + gap;
  const top = below + popup.height > viewport.height ? anchor.top - gap - popup.height : below;
  const isTooWide = anchor.left + popup.width > viewport.width;
  const left = isTooWide ? viewport.width - popup.width - VIEWPORT_MARGIN : anchor.left;
  return { top: Math.max(VIEWPORT_MARGIN, top), left: Math.max(VIEWPORT_MARGIN, left) };
}

import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { isRightToLeft } from './direction';
import styles from './HoverPopover.module.css';
import { positionNear, type Size } from './placement';

export const ESTIMATED_POPUP_SIZE: Size = { width: 260, height: 120 };
/** Time to move the pointer from the trigger into the box. */
export const HIDE_GRACE_MS = 140;

interface HoverPopoverProps {
  trigger: ReactNode;
  content: ReactNode;
  /** Stays open while the pointer is on the box, so that a link in it can be reached. */
  interactive?: boolean;
  /** What the box is assumed to need until it is drawn. */
  popupSize?: Size;
  openOnFocus?: boolean;
  /** Opens at a press too: the way in for the keyboard where focus alone opens nothing. */
  openOnPress?: boolean;
}

export function HoverPopover({
  trigger,
  content,
  interactive = true,
  popupSize = ESTIMATED_POPUP_SIZE,
  openOnFocus = false,
  openOnPress = false,
}: HoverPopoverProps) {
  const anchor = useRef<HTMLSpanElement>(null);
  const box = useRef<HTMLDivElement>(null);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [place, setPlace] = useState<{ top: number; start: number } | null>(null);

  const keep = () => clearTimeout(hiding.current);
  useEffect(() => () => clearTimeout(hiding.current), []);

  function putInPlace() {
    const { offsetWidth: width = 0, offsetHeight: height = 0 } = box.current ?? {};
    if (anchor.current) setPlace(placeBeside(anchor.current, height > 0 ? { width, height } : popupSize));
  }

  const isOpen = place !== null;
  const settle = useEffectEvent(() => {
    showAboveAll(box.current);
    // A long text needs more room than was assumed.
    putInPlace();
  });
  useLayoutEffect(() => {
    if (isOpen) settle();
  }, [isOpen]);

  function open() {
    keep();
    putInPlace();
  }

  function hideSoon() {
    keep();
    hiding.current = setTimeout(() => setPlace(null), HIDE_GRACE_MS);
  }

  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only watches the control inside it */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: a key press on the control inside arrives as a click */}
      <span
        ref={anchor}
        className={styles.anchor}
        onPointerEnter={open}
        onPointerLeave={hideSoon}
        onFocus={openOnFocus ? open : undefined}
        onBlur={hideSoon}
        onClick={openOnPress ? open : undefined}
      >
        {trigger}
      </span>
      {place && (
        // biome-ignore lint/a11y/noStaticElementInteractions: only watches whether the reader is still there
        <div
          ref={box}
          popover="manual"
          className={styles.popup}
          data-interactive={interactive}
          style={{ insetBlockStart: place.top, insetInlineStart: place.start }}
          onPointerEnter={interactive ? keep : undefined}
          onPointerLeave={interactive ? hideSoon : undefined}
          onFocus={interactive ? keep : undefined}
          onBlur={interactive ? hideSoon : undefined}
        >
          {content}
        </div>
      )}
    </>
  );
}

/** Lifts the box out of every scrolling or clipping container, while Tab still finds it after its trigger. */
export function showAboveAll(box: HTMLElement | null) {
  box?.showPopover?.();
}

/** Measured from the side where lines start, so that the box mirrors with the page. Nothing for a hidden anchor. */
export function placeBeside(anchor: HTMLElement, popupSize: Size): { top: number; start: number } | null {
  if (anchor.getClientRects().length === 0) return null;
  const { top, bottom, left, right } = anchor.getBoundingClientRect();
  const viewport = { width: window.innerWidth, height: window.innerHeight };
  const start = isRightToLeft(anchor) ? viewport.width - right : left;
  const place = positionNear({ top, bottom, left: start }, viewport, popupSize);
  return { top: place.top, start: place.left };
}

import { type ComponentProps, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { STR } from '../../locales/first';
import { classNames } from './classNames';
import styles from './ItemStrip.module.css';
import {
  measureStrip,
  revealInStrip,
  type StripOverflow,
  scrollLeftForStep,
  scrollStripTo,
  tabOverflow,
} from './scrollStrip';

interface ItemStripProps extends Omit<ComponentProps<'div'>, 'ref' | 'onScroll'> {
  /** Finds the item that is to stand in sight. */
  activeSelector: string;
  /** Another one for another active item: the strip then scrolls to it. */
  activeKey: string | number | null;
  /** Another one for other items. */
  itemsKey?: string | number;
  /** What the strip lies on. */
  surface?: 'page' | 'card';
  /** Called with the strip whenever the active item may stand elsewhere or be another one. */
  onLayout?: (strip: HTMLElement) => void;
}

/** Items in one line that never wrap: what has no room scrolls, by arrows at both ends. */
export function ItemStrip({
  activeSelector,
  activeKey,
  itemsKey,
  surface = 'page',
  onLayout,
  className,
  ...strip
}: ItemStripProps) {
  const box = useRef<HTMLDivElement>(null);
  const [overflow, setOverflow] = useState<StripOverflow>({ canScrollLeft: false, canScrollRight: false });

  const follow = useEffectEvent((behavior?: 'instant') => {
    const strip = box.current;
    if (!strip) return;
    setOverflow(tabOverflow(measureStrip(strip)));
    onLayout?.(strip);
    const item = strip.querySelector<HTMLElement>(activeSelector);
    if (item) revealInStrip(strip, item, behavior);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each active item is shown once
  useLayoutEffect(() => follow(), [activeKey, itemsKey]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other items are to be watched
  useEffect(() => {
    if (!box.current) return;
    const observer = new ResizeObserver(() => follow('instant'));
    for (const element of [box.current, ...box.current.querySelectorAll('button')]) observer.observe(element);
    return () => observer.disconnect();
  }, [itemsKey]);

  function step(direction: -1 | 1) {
    if (box.current) scrollStripTo(box.current, scrollLeftForStep(measureStrip(box.current), direction));
  }

  return (
    <div className={styles.frame} data-surface={surface}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: hears where the focus goes */}
      <div
        {...strip}
        ref={box}
        className={classNames(styles.strip, className)}
        onScroll={(event) => setOverflow(tabOverflow(measureStrip(event.currentTarget)))}
        onFocus={({ target }) => {
          // For the keyboard: browsers leave alone what is half in sight. Under a pointer nothing may move.
          if (target.matches(':focus-visible'))
            target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
        }}
      />
      {overflow.canScrollLeft && (
        <button
          type="button"
          tabIndex={-1}
          className={styles.arrow}
          data-end="left"
          aria-label={STR.common.scrollTabsLeft}
          onClick={() => step(-1)}
        >
          ‹
        </button>
      )}
      {overflow.canScrollRight && (
        <button
          type="button"
          tabIndex={-1}
          className={styles.arrow}
          data-end="right"
          aria-label={STR.common.scrollTabsRight}
          onClick={() => step(1)}
        >
          ›
        </button>
      )}
    </div>
  );
}

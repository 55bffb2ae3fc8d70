import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { STR } from '../../locales';
import { moveFocusWithArrows } from './roving';
import {
  measureStrip,
  revealInStrip,
  type StripOverflow,
  scrollLeftForStep,
  scrollStripTo,
  tabOverflow,
} from './scrollStrip';
import styles from './TabBar.module.css';

interface TabBarProps<Id extends string> {
  tabs: readonly { id: Id; label: string }[];
  active: Id | null;
  /** Called at every click, also on the active tab. */
  onChange: (id: Id) => void;
  /** A mark after a tab's label. */
  renderBadge?: (id: Id) => ReactNode;
}

export function TabBar<Id extends string>({ tabs, active, onChange, renderBadge }: TabBarProps<Id>) {
  const strip = useRef<HTMLDivElement>(null);
  const [overflow, setOverflow] = useState<StripOverflow>({ canScrollLeft: false, canScrollRight: false });
  const [underline, setUnderline] = useState<Underline | null>(null);
  const tabStop = tabs.find(({ id }) => id === active) ?? tabs[0];
  /** Changes when there is something new to measure. */
  const layout = [active, ...tabs.map(({ id }) => id)].join('\n');

  // biome-ignore lint/correctness/useExhaustiveDependencies: measured anew for every layout
  useLayoutEffect(() => {
    if (strip.current) setUnderline(underlineOf(activeTabIn(strip.current)));
  }, [layout]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every layout has its own tabs to watch
  useEffect(() => {
    const box = strip.current;
    if (!box) return;
    const tab = activeTabIn(box);
    if (tab) revealInStrip(box, tab);
    const observer = new ResizeObserver(() => {
      setUnderline(underlineOf(activeTabIn(box)));
      setOverflow(tabOverflow(measureStrip(box)));
      const current = activeTabIn(box);
      if (current) revealInStrip(box, current, 'instant');
    });
    for (const element of [box, ...box.querySelectorAll('button')]) observer.observe(element);
    return () => observer.disconnect();
  }, [layout]);

  function step(direction: -1 | 1) {
    if (strip.current)
      scrollStripTo(strip.current, scrollLeftForStep(measureStrip(strip.current), direction));
  }

  return (
    <div className={styles.bar}>
      <div
        ref={strip}
        role="tablist"
        className={styles.strip}
        onKeyDown={moveFocusWithArrows}
        onScroll={(event) => setOverflow(tabOverflow(measureStrip(event.currentTarget)))}
      >
        {tabs.map((tab) => (
          <button
            key={tab.id}
            type="button"
            role="tab"
            aria-selected={tab.id === active}
            tabIndex={tab === tabStop ? 0 : -1}
            className={styles.tab}
            onClick={() => onChange(tab.id)}
          >
            {tab.label}
            {renderBadge?.(tab.id)}
          </button>
        ))}
        {underline && <span className={styles.underline} style={underline} />}
      </div>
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

function activeTabIn(strip: HTMLElement): HTMLElement | null {
  return strip.querySelector<HTMLElement>('[aria-selected="true"]');
}

interface Underline {
  left: number;
  width: number;
}

/** A little shorter than the tab; nothing for a tab without width. */
function underlineOf(tab: HTMLElement | null): Underline | null {
  if (!tab || tab.offsetWidth === 0) return null;
  const inset = Math.min(10, tab.offsetWidth / 4);
  return { left: tab.offsetLeft + inset, width: tab.offsetWidth - 2 * inset };
}

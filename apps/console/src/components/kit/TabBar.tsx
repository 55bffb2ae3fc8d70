/*
 * Draws a row of tabs with a line under the active one. The caller owns the choice; the bar itself
 * only keeps the measured place of the line. `ItemStrip` reports a layout, the active tab is then
 * looked up in the DOM and measured, and the result is drawn as a span among the tabs.
 */
import { type ReactNode, useState } from 'react';
import { ItemStrip } from './ItemStrip';
import { moveFocusWithArrows } from './roving';
import styles from './TabBar.module.css';

interface TabBarProps<Id extends string> {
  label?: string;
  /** Without a card of its own, for the header of a panel. */
  flat?: boolean;
  tabs: readonly { id: Id; label: string }[];
  active: Id | null;
  /** Called at every click, also on the active tab. */
  onChange: (id: Id) => void;
  /** A mark after a tab's label. */
  renderBadge?: (id: Id) => ReactNode;
}

export function TabBar<Id extends string>({
  label,
  flat = false,
  tabs,
  active,
  onChange,
  renderBadge,
}: TabBarProps<Id>) {
  const [underline, setUnderline] = useState<Underline | null>(null);
  // Exactly one tab is reachable with the Tab key. When `active` is null or matches no tab the
  // first one takes that part, or the keyboard could not enter the bar.
  const tabStop = tabs.find(({ id }) => id === active) ?? tabs[0];
  return (
    <div className={styles.bar} data-flat={flat || undefined}>
      <ItemStrip
        role="tablist"
        aria-label={label}
        surface="card"
        className={styles.tabs}
        activeSelector={ACTIVE_TAB}
        activeKey={active}
        itemsKey={tabs.map(({ id }) => id).join('\n')}
        onLayout={(strip) => setUnderline(underlineOf(strip.querySelector<HTMLElement>(ACTIVE_TAB)))}
        onKeyDown={moveFocusWithArrows}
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
      </ItemStrip>
    </div>
  );
}

/**
 * Has to match the `aria-selected` that the tab buttons carry; without a match no line is drawn.
 */
const ACTIVE_TAB = '[aria-selected="true"]';

interface Underline {
  left: number;
  width: number;
}

/** A little shorter than the tab; nothing for a tab without width. */
function underlineOf(tab: HTMLElement | null): Underline | null {
  if (!tab || tab.offsetWidth === 0) return null;
  // A tab 100 wide gets an inset of 10 and a line of 80; one 20 wide gets 5 and 10, so the line
  // never falls below half the tab.
  const inset = Math.min(10, tab.offsetWidth / 4);
  return { left: tab.offsetLeft + inset, width: tab.offsetWidth - 2 * inset };
}

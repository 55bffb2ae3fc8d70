/*
 * Draws the bar with the brand, the page tabs, an optional links button and the settings button.
 * The parent owns the view: a press only reports a page through onChange, and the marked tab
 * changes when the new view comes back as a prop. Two helpers deal with long names: Label cuts a
 * name into two halves, and breakNames measures the strip and marks it when the names do not fit.
 */
import type { ReactNode } from 'react';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { ChartIcon, Icon, LinkIcon, MicIcon, SettingsIcon, TrophyIcon, UsersIcon } from '../kit';
import brandMark from './brandMark.svg';
import type { ViewId } from './route';
import styles from './TopNav.module.css';

/**
 * Taken once when the module loads, as are the labels in TABS, so neither follows a later change
 * of STR.
 */
const { nav } = STR;

/** The page tabs. The settings are reached by a button of their own. */
export const TABS: readonly { id: ViewId; label: string; icon: ReactNode }[] = [
  { id: 'home', label: nav.home, icon: <HomeIcon /> },
  { id: 'roster', label: nav.roster, icon: <MicIcon /> },
  { id: 'scoring', label: nav.scoring, icon: <TrophyIcon /> },
  { id: 'interact', label: nav.interact, icon: <UsersIcon /> },
  { id: 'report', label: nav.report, icon: <ChartIcon /> },
];

function HomeIcon() {
  return (
    <Icon>
      <path d="M3.5 11.5 12 3.5l8.5 8M5.5 10v10.5h13V10M10 20.5v-6h4v6" />
    </Icon>
  );
}

/** The name of a page. It breaks at the blank next to its middle, and nowhere else. */
function Label({ text }: { text: string }) {
  // Half the length may be a fraction; the result is only used to compare blanks with each other.
  const distance = (blank: number) => Math.abs(blank - text.length / 2);
  const blanks = [...text.matchAll(/ /g)].map(({ index }) => index);
  // Sorting is stable, so the first of two equally near blanks wins. 'Set up games' has 12
  // characters and blanks at 3 and 6, with distances 3 and 0, so it becomes 'Set up' and 'games'.
  // Without a blank the cut falls at the end and the second half is empty.
  const middle = blanks.toSorted((a, b) => distance(a) - distance(b))[0] ?? text.length;
  return (
    <span className={styles.label}>
      <span>{text.slice(0, middle)}</span> <span>{text.slice(middle + 1)}</span>
    </span>
  );
}

/**
 * All names take two lines as soon as one line has no room for them. The strip is as wide as its room, whatever it
 * holds: only another window, or another typeface, makes it look again.
 */
function breakNames(strip: HTMLElement | null) {
  if (!strip) return;
  const observer = new ResizeObserver(() => {
    // Removed before measuring, so that the width is that of unbroken names; otherwise a strip
    // once marked would stay so in a wider window. Reading scrollWidth makes the browser lay out
    // at once, before it paints.
    delete strip.dataset.broken;
    if (strip.scrollWidth > strip.clientWidth) strip.dataset.broken = '';
  });
  // Observing also reports the initial size, which brings about the first measurement without a
  // resize.
  observer.observe(strip);
  // Given to React as the cleanup of the ref, so that the observer ends with the strip.
  return () => observer.disconnect();
}

interface TopNavProps {
  view: ViewId;
  onChange: (view: ViewId) => void;
  onOpenLinks?: () => void;
}

/**
 * Without onOpenLinks there is no links button. The settings page is not among TABS, so on it no
 * tab is current and the underline is left out; the settings button carries aria-current instead.
 */
export function TopNav({ view, onChange, onOpenLinks }: TopNavProps) {
  const liveMode = useConsole((console) => console.liveMode);
  return (
    <header className={styles.bar} data-bar data-live={liveMode || undefined}>
      <div className={styles.brand}>
        <BrandMark />
        <span className={styles.product} dir="ltr">
          Kelvo<span className={styles.dot}>.</span>
        </span>
      </div>
      <nav ref={breakNames} className={styles.tabs} aria-label={nav.mainNavigation}>
        {TABS.map(({ id, label, icon }) => (
          <button
            key={id}
            type="button"
            className={styles.tab}
            title={label}
            aria-label={label}
            aria-current={id === view ? 'page' : undefined}
            onClick={() => onChange(id)}
          >
            {icon}
            <Label text={label} />
          </button>
        ))}
        {view !== 'settings' && <span className={styles.underline} />}
      </nav>
      <div className={styles.actions}>
        {onOpenLinks && (
          <button type="button" className={styles.links} title={nav.copyLinks} onClick={onOpenLinks}>
            <LinkIcon size={14} />
            <span className={styles.label}>{nav.copyLinks}</span>
          </button>
        )}
        <button
          type="button"
          className={styles.settings}
          title={nav.settings}
          aria-label={nav.settings}
          aria-current={view === 'settings' ? 'page' : undefined}
          onClick={() => onChange('settings')}
        >
          <SettingsIcon size={19} />
        </button>
      </div>
    </header>
  );
}

/**
 * The alt text is empty and the image hidden from screen readers, since the product's name stands
 * next to it as text.
 */
function BrandMark({ size = 26 }: { size?: number }) {
  return <img className={styles.mark} src={brandMark} alt="" aria-hidden="true" width={size} height={size} />;
}

/*
 * Shows the default export of every `*.section.tsx` file in this folder as a panel, under a bar
 * that switches theme, direction and language. Theme and direction are state that starts from the
 * address and is then applied to the document, while a new language takes a reload.
 */
import { useLayoutEffect, useState } from 'react';
import { Panel, ReadMarksContext, Segmented, Select } from '../components/kit';
import { getLanguage, LOCALES, setLanguage } from '../locales';
import { applyTheme, THEMES, type Theme } from '../store/machine/preferences';
import styles from './gallery.module.css';
import type { GallerySection } from './section';

/**
 * Eager loading makes the sections plain values at once, so a new section file appears without
 * being registered here.
 */
const files = import.meta.glob<GallerySection>('./*.section.tsx', { eager: true, import: 'default' });
/**
 * Titles are also the React keys of the panels, so two sections must not share one.
 */
const sections = Object.values(files).sort((a, b) => a.title.localeCompare(b.title));

const DIRECTIONS = ['ltr', 'rtl'] as const;
type Direction = (typeof DIRECTIONS)[number];

/**
 * Marks everything below it as unread. Nothing ever changes, so `subscribe` only has to return a
 * function that unsubscribes from nothing.
 */
const ALL_NEW = { subscribe: () => () => {}, isUnread: () => true };

/** The address can ask for a look: gallery.html?theme=dark&dir=rtl */
const asked = new URLSearchParams(location.search);

export function Gallery() {
  const [theme, setTheme] = useState<Theme>(asked.get('theme') === 'dark' ? 'dark' : 'light');
  const [direction, setDirection] = useState<Direction>(asked.get('dir') === 'rtl' ? 'rtl' : 'ltr');
  // A layout effect runs before the browser paints, so the page is not seen in the previous look
  // first.
  useLayoutEffect(() => applyTheme(theme), [theme]);
  useLayoutEffect(() => {
    document.documentElement.dir = direction;
  }, [direction]);

  return (
    <div className={styles.page}>
      <header className={styles.bar}>
        <h1 className={styles.heading}>Kit gallery</h1>
        <Segmented ariaLabel="Theme" value={theme} options={THEMES.map(asOption)} onChange={setTheme} />
        <Segmented
          ariaLabel="Direction"
          value={direction}
          options={DIRECTIONS.map(asOption)}
          onChange={setDirection}
        />
        <Select
          ariaLabel="Language"
          value={getLanguage()}
          options={LOCALES.map(({ code, name }) => ({ value: code, label: name }))}
          onChange={changeLanguage}
        />
      </header>
      <main className={styles.sections}>
        <ReadMarksContext value={ALL_NEW}>
          {sections.map(({ title, Content }) => (
            <Panel key={title} title={title}>
              <Content />
            </Panel>
          ))}
        </ReadMarksContext>
      </main>
    </div>
  );
}

function asOption<Value extends string>(value: Value) {
  return { value, label: value };
}

/**
 * An unknown code changes nothing. The reload renders all texts anew, and theme and direction
 * start again from the address.
 */
function changeLanguage(code: string) {
  const chosen = LOCALES.find((locale) => locale.code === code);
  if (!chosen) return;
  setLanguage(chosen.code);
  location.reload();
}

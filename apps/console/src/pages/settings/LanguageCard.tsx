import type { LanguageCode } from '@kelvo/protocol';
import { type FocusEvent, type KeyboardEvent, useRef, useState } from 'react';
import { getLanguage, LOCALES, STR, setLanguage } from '../../locales';
import { ChoiceCard } from './ChoiceCard';
import styles from './settings.module.css';

/**
 * The texts are chosen while the page loads, so that it is loaded again at once. Arrow keys pass by other languages first:
 * then Enter, or leaving the list, says which one it is.
 */
export function LanguageCard() {
  const [chosen, choose] = useState(getLanguage);
  const isKeyed = useRef(false);

  function reloadIn(language: LanguageCode) {
    if (language === getLanguage()) return;
    setLanguage(language);
    location.reload();
  }

  function hearKey(event: KeyboardEvent) {
    // A closed list changes while the key is still being handled; an open one tells the choice when it closes.
    isKeyed.current = true;
    setTimeout(() => {
      isKeyed.current = false;
    });
    if (event.key !== 'Enter' || chosen === getLanguage()) return;
    event.preventDefault();
    reloadIn(chosen);
  }

  function leave({ target }: FocusEvent) {
    // The list keeps the focus while the streamer looks at another window.
    if (target !== document.activeElement) reloadIn(chosen);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hears the keys of the list inside it
    <div className={styles.listener} onKeyDown={hearKey} onBlur={leave}>
      <ChoiceCard
        title={STR.settings.languageTitle}
        value={chosen}
        options={LOCALES.map(({ code, name }) => ({ value: code, label: name }))}
        onChange={(language) => {
          choose(language);
          if (!isKeyed.current) reloadIn(language);
        }}
      />
    </div>
  );
}

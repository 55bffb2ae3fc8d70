/*
 * Holds back the console until a language is saved. The gate renders either its children or the
 * picker; the picker keeps the choice to itself until it is confirmed, and the gate then saves it
 * and goes on at once or reloads the page.
 */
import type { LanguageCode } from '@kelvo/protocol';
import { type ReactNode, useState } from 'react';
import { EVERY_LANGUAGE } from '../../locales/everyLanguage';
import {
  hasSavedLanguage,
  isRtlLang,
  LOADED_LANG,
  LOCALES,
  setLanguage,
  suggestedLanguage,
} from '../../locales/first';
import { Button } from '../kit';
import styles from './LanguagePicker.module.css';

/**
 * Marks text with its own language and direction, so each name in the list reads correctly
 * whatever language is selected.
 */
const writtenIn = (lang: LanguageCode) => ({ lang, dir: isRtlLang(lang) ? 'rtl' : 'ltr' });

interface LanguagePickerGateProps {
  children: ReactNode;
  reload?: () => void;
}

/** On the first start the streamer chooses a language; only then does the console begin. */
export function LanguagePickerGate({ children, reload = () => location.reload() }: LanguagePickerGateProps) {
  // Passed as an initializer, so the saved state is read when the gate mounts; later only
  // setPicked opens it.
  const [isPicked, setPicked] = useState(hasSavedLanguage);
  if (isPicked) return children;
  return (
    <LanguagePicker
      initial={suggestedLanguage()}
      onConfirm={(language) => {
        // Must come before the reload, or the new page would find no saved language and ask again.
        setLanguage(language);
        // The loaded texts already fit this language, so no reload is needed.
        if (language === LOADED_LANG) setPicked(true);
        else reload();
      }}
    />
  );
}

interface LanguagePickerProps {
  initial: LanguageCode;
  onConfirm: (language: LanguageCode) => void;
}

export function LanguagePicker({ initial, onConfirm }: LanguagePickerProps) {
  const [selected, setSelected] = useState(initial);
  // Title and button follow the selection at once, before anything is saved.
  const { title, confirm } = EVERY_LANGUAGE[selected].picker;
  return (
    <main className={styles.page}>
      <section className={styles.card}>
        <h1 className={styles.title} {...writtenIn(selected)}>
          <span aria-hidden="true">🌐</span> {title}
        </h1>
        <div role="radiogroup" aria-label="Language" className={styles.languages}>
          {LOCALES.map(({ code, name }) => (
            <label key={code} className={styles.language} {...writtenIn(code)}>
              <input
                type="radio"
                name="language"
                checked={code === selected}
                onChange={() => setSelected(code)}
              />
              {name}
            </label>
          ))}
        </div>
        <div className={styles.actions} {...writtenIn(selected)}>
          <Button tone="primary" onClick={() => onConfirm(selected)}>
            {confirm}
          </Button>
        </div>
      </section>
    </main>
  );
}

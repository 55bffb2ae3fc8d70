/*
 * Holds the console back until a language has been saved. If there is none, the gate shows the
 * picker, which starts at the suggested language and hands back the choice when it is confirmed.
 * The gate saves that choice and then either renders its children, if the loaded language is the
 * chosen one, or reloads the page. Selecting a radio button changes only the picker's own state.
 */
import type { LanguageCode, Localized } from '@kelvo/protocol';
import { type ReactNode, useState } from 'react';
import {
  hasSavedLanguage,
  isRtlLang,
  LOADED_LANG,
  LOCALES,
  setLanguage,
  suggestedLanguage,
} from '../../locales';
import { Button } from '../kit';
import styles from './LanguagePicker.module.css';

/** In the language that is being chosen, not in the one that the console has loaded. */
const PICKER_COPY: Localized<{ title: string; confirm: string }> = {
  'zh-TW': { title: '選擇語言', confirm: '確定' },
  'zh-CN': { title: '选择语言', confirm: '确定' },
  en: { title: 'Choose your language', confirm: 'Continue' },
  ja: { title: '言語を選択', confirm: '決定' },
  ko: { title: '언어 선택', confirm: '확인' },
  id: { title: 'Pilih bahasa', confirm: 'Lanjutkan' },
  th: { title: 'เลือกภาษา', confirm: 'ตกลง' },
  vi: { title: 'Chọn ngôn ngữ', confirm: 'Tiếp tục' },
  ms: { title: 'Pilih bahasa', confirm: 'Teruskan' },
  ru: { title: 'Выберите язык', confirm: 'Продолжить' },
  kk: { title: 'Тілді таңдаңыз', confirm: 'Жалғастыру' },
  uz: { title: 'Tilni tanlang', confirm: 'Davom etish' },
  ar: { title: 'اختر اللغة', confirm: 'متابعة' },
  es: { title: 'Elige tu idioma', confirm: 'Continuar' },
};

/**
 * Marks an element with the language and direction of its own text, whatever the page around it
 * uses, so rows of one list can run in different directions.
 */
const writtenIn = (lang: LanguageCode) => ({ lang, dir: isRtlLang(lang) ? 'rtl' : 'ltr' });

interface LanguagePickerGateProps {
  children: ReactNode;
  reload?: () => void;
}

/** On the first start the streamer chooses a language; only then does the console begin. */
export function LanguagePickerGate({ children, reload = () => location.reload() }: LanguagePickerGateProps) {
  // Passed as a function, so React asks for the initial state only; a language saved later by
  // other code does not open the gate by itself.
  const [isPicked, setPicked] = useState(hasSavedLanguage);
  if (isPicked) return children;
  return (
    <LanguagePicker
      initial={suggestedLanguage()}
      onConfirm={(language) => {
        // Must come before the reload: the state of this page is lost with it, and a choice not
        // yet saved would be asked for again.
        setLanguage(language);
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
  // The prop is only the starting point; changing it later does not move the selection.
  const [selected, setSelected] = useState(initial);
  // Title and button follow the selection before it is confirmed: going from 'en' to 'es' turns
  // 'Continue' into 'Continuar'.
  const { title, confirm } = PICKER_COPY[selected];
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

import { getLanguage, LOCALES, STR, setLanguage } from '../../locales';
import { ChoiceCard } from './ChoiceCard';

/** The texts are chosen while the page loads, so that it is loaded again at once. */
export function LanguageCard() {
  return (
    <ChoiceCard
      title={STR.settings.languageTitle}
      value={getLanguage()}
      options={LOCALES.map(({ code, name }) => ({ value: code, label: name }))}
      onChange={(code) => {
        setLanguage(code);
        location.reload();
      }}
    />
  );
}

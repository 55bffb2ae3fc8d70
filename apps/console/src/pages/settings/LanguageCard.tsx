import { oneOf } from '@kelvo/protocol';
import { Panel, Select } from '../../components/kit';
import { getLanguage, LOCALES, STR, setLanguage } from '../../locales';

/** The texts are chosen while the page loads, so that it is loaded again at once. */
export function LanguageCard() {
  const { languageTitle } = STR.settings;
  return (
    <Panel title={languageTitle}>
      <Select
        ariaLabel={languageTitle}
        value={getLanguage()}
        options={LOCALES.map(({ code, name }) => ({ value: code, label: name }))}
        onChange={(code) => {
          setLanguage(
            oneOf(
              LOCALES.map((locale) => locale.code),
              code,
              getLanguage(),
            ),
          );
          location.reload();
        }}
      />
    </Panel>
  );
}

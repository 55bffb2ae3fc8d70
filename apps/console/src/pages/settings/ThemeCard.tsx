import { Panel, Select } from '../../components/kit';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import styles from './settings.module.css';

export function ThemeCard() {
  const theme = useConsole((console) => console.theme);
  const { themeLabel, themeLight, themeDark, themeHint } = STR.shell;
  return (
    <Panel title={themeLabel}>
      <Select
        ariaLabel={themeLabel}
        value={theme}
        options={[
          { value: 'light', label: themeLight },
          { value: 'dark', label: themeDark },
        ]}
        onChange={(value) => useConsole.getState().setTheme(value === 'dark' ? 'dark' : 'light')}
      />
      <p className={styles.hint}>{themeHint}</p>
    </Panel>
  );
}

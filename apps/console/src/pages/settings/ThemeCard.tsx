import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { ChoiceCard } from './ChoiceCard';

export function ThemeCard() {
  const theme = useConsole((console) => console.theme);
  const { themeLabel, themeLight, themeDark, themeHint } = STR.shell;
  return (
    <ChoiceCard
      title={themeLabel}
      hint={themeHint}
      value={theme}
      options={[
        { value: 'light', label: themeLight },
        { value: 'dark', label: themeDark },
      ]}
      onChange={useConsole.getState().setTheme}
    />
  );
}

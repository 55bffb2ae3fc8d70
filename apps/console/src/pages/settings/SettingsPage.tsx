import { Column } from '../../components/frame/Column';
import { AnalyticsPreferenceSettings } from './AnalyticsPreferenceSettings';
import { LanguageCard } from './LanguageCard';
import { ThemeCard } from './ThemeCard';

export default function SettingsPage() {
  return (
    <Column>
      <LanguageCard />
      <ThemeCard />
      <AnalyticsPreferenceSettings />
    </Column>
  );
}

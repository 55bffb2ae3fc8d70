import { Column } from '../../components/frame/Column';
import { LanguageCard } from './LanguageCard';
import { ThemeCard } from './ThemeCard';

export default function SettingsPage() {
  return (
    <Column>
      <LanguageCard />
      <ThemeCard />
    </Column>
  );
}

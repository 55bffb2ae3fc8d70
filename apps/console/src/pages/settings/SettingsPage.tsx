import { type ComponentType, useState } from 'react';
import { HardwareCheck } from '../../components/hardwareCheck/HardwareCheck';
import { Button, Hint, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { desktop } from '../../services/desktop';
import { useConsole } from '../../store/console';
import { AnalyticsPreferenceSettings } from './AnalyticsPreferenceSettings';
import { CacheCard } from './CacheCard';
import { Connection } from './connection/Connection';
import { ConnectionTrouble } from './connection/DisconnectionNotice';
import { IngestRouteSettings } from './IngestRouteSettings';
import { LanguageCard } from './LanguageCard';
import { OverlayFontCard } from './OverlayFontCard';
import { OverlayPerfCard } from './OverlayPerfCard';
import { SettlementGraceCard } from './SettlementGraceCard';
import { SoundCard } from './SoundCard';
import { SupportCard } from './SupportCard';
import styles from './settings.module.css';
import { ThemeCard } from './ThemeCard';
import { SettingsTransferPanel } from './transfer/SettingsTransferPanel';
import { VersionCard } from './VersionCard';

export default function SettingsPage() {
  const [advancedSection, setAdvancedSection] = useState<'closed' | 'open' | 'diagnosis'>('closed');
  const isAdvanced = advancedSection !== 'closed';
  const { advanced, collapseAdvanced } = STR.settings;
  return (
    <div className={styles.page}>
      {!isAdvanced && <ConnectionTrouble onDiagnose={() => setAdvancedSection('diagnosis')} />}
      <div className={styles.row}>
        <IngestRouteSettings />
        <SettingsTransferPanel />
      </div>
      <div className={styles.row}>
        <LanguageCard />
        <ThemeCard />
        <AnalyticsPreferenceSettings />
      </div>
      <div className={styles.row}>
        <RoomCard title={STR.overlayFont.label} Card={OverlayFontCard} />
        <OverlayPerfCard />
        <RoomCard title={STR.sound.label} Card={SoundCard} />
      </div>
      <div className={styles.row}>
        <RoomCard title={STR.pkWorkbench.settlementGraceTitle} Card={SettlementGraceCard} />
        {desktop && <VersionCard host={desktop} />}
      </div>
      <HardwareCheck />
      <div className={styles.row}>
        <CacheCard />
        <SupportCard />
      </div>
      <div>
        <Button onClick={() => setAdvancedSection(isAdvanced ? 'closed' : 'open')}>
          {isAdvanced ? collapseAdvanced : advanced}
        </Button>
      </div>
      {isAdvanced && (
        // It opens below the window's edge.
        <div ref={bringIntoSight} className={styles.advanced}>
          <Connection startsWithDiagnosis={advancedSection === 'diagnosis'} />
        </div>
      )}
    </div>
  );
}

/** Before the room's first word nobody knows what is set. */
function RoomCard({ title, Card }: { title: string; Card: ComponentType }) {
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  if (isRoomKnown) return <Card />;
  return (
    <Panel title={title}>
      <Hint>{STR.common.loading}</Hint>
    </Panel>
  );
}

function bringIntoSight(section: HTMLElement | null) {
  section?.scrollIntoView({ block: 'nearest' });
}

import { DurationPicker, SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { SideJoinPicker } from '../common/votes/SideJoinPicker';
import { VotesFeatureCard } from '../common/votes/VotesFeatureCard';
import type { GamePanelProps } from '../panelProps';
import styles from './RoundGroup.module.css';

const LONGEST_ROUND_MS = 120 * 60_000;

interface RoundGroupProps extends Pick<GamePanelProps, 'durationSec' | 'onDurationChange'> {
  /** TikTok's own match knows where its viewers belong. */
  isOfficial?: boolean;
}

/** How long a round lasts, and how viewers who give nothing take part. */
export function RoundGroup({ durationSec, onDurationChange, isOfficial = false }: RoundGroupProps) {
  return (
    <SettingsGroup title={STR.components.settingsKit.round}>
      <div className={styles.rules}>
        <SettingsField label={STR.pkWorkbench.roundTimeLabel}>
          <DurationPicker
            valueMs={Math.max(1, Math.round(durationSec)) * 1000}
            minMs={1000}
            maxMs={LONGEST_ROUND_MS}
            onChangeMs={(ms) => ms !== null && onDurationChange(Math.round(ms / 1000))}
          />
        </SettingsField>
        {!isOfficial && <SideJoinPicker />}
      </div>
      <div className={styles.votes}>
        <VotesFeatureCard />
      </div>
    </SettingsGroup>
  );
}

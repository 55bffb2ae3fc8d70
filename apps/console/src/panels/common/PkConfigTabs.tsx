import { TabBar } from '../../components/kit';
import { STR } from '../../locales';
import styles from './PkConfigTabs.module.css';

export const PK_CONFIG_TABS = ['round', 'effects', 'powerups'] as const;
export type PkConfigTab = (typeof PK_CONFIG_TABS)[number];

interface PkConfigTabsProps {
  active: PkConfigTab;
  onChange: (tab: PkConfigTab) => void;
  /** Marks the tab of the power-ups. */
  powerupsAttention?: boolean;
  ids?: readonly PkConfigTab[];
}

/** The tabs of a battle's settings; they stand in the panel's header. */
export function PkConfigTabs({
  active,
  onChange,
  powerupsAttention = false,
  ids = PK_CONFIG_TABS,
}: PkConfigTabsProps) {
  const texts = STR.pkWorkbench;
  const labels: Record<PkConfigTab, string> = {
    round: texts.configTabRound,
    effects: texts.configTabEffects,
    powerups: texts.configTabPowerups,
  };
  return (
    <TabBar
      flat
      label={texts.configTabsAria}
      tabs={ids.map((id) => ({ id, label: labels[id] }))}
      active={active}
      onChange={onChange}
      renderBadge={(id) =>
        id === 'powerups' &&
        powerupsAttention && (
          <span
            role="img"
            aria-label={texts.powerupsAttentionHint}
            title={texts.powerupsAttentionHint}
            className={styles.attention}
          />
        )
      }
    />
  );
}

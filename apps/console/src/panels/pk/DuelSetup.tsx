import { isPkDuelGame } from '@kelvo/protocol';
import { useConfigState } from '../../commands/targetContext';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { PK_CONFIG_TABS, type PkConfigTab, PkConfigTabs } from '../common/PkConfigTabs';
import { useRemembered } from '../common/panelMemory';
import { PkPowerupsPanel } from '../common/powerups/PkPowerupsPanel';
import { powerupsNeedAttention, readPowerupsConfig } from '../common/powerups/powerupRules';
import { EffectsTab } from './EffectsTab';
import { usePkHostSeatLabels } from './hosts';
import { RoundTab, type RoundTabProps } from './RoundTab';

/** Sets up a battle of hosts. */
export function DuelSetup({ title, ...setup }: RoundTabProps & { title: string }) {
  const { activeGame, sides, isOfficial } = setup.game;
  const needsGift = useConfigState((room) => powerupsNeedAttention(readPowerupsConfig(room)));
  const seatLabels = usePkHostSeatLabels();
  const [picked, setPicked] = useRemembered<PkConfigTab>('duelTab', 'round');
  const ids = PK_CONFIG_TABS.filter((id) => id !== 'effects' || sides <= 2);
  const shown = ids.includes(picked) ? picked : 'round';
  const tabs = (
    <PkConfigTabs
      ids={ids}
      active={shown}
      onChange={setPicked}
      powerupsAttention={!isOfficial && needsGift}
    />
  );
  return (
    <Panel
      title={title}
      helpHint={STR.pkWorkbench.panelHelpHint}
      tabs={isPkDuelGame(activeGame) ? tabs : undefined}
    >
      {shown === 'round' && <RoundTab {...setup} />}
      {shown === 'effects' && <EffectsTab sides={sides} />}
      {shown === 'powerups' && <PkPowerupsPanel mode="configure" seatLabels={seatLabels} />}
    </Panel>
  );
}

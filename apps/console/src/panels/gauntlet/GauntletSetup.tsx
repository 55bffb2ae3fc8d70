import { gauntletSeatCount } from '@kelvo/protocol';
import { useConfigState } from '../../commands/targetContext';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { type PkConfigTab, PkConfigTabs } from '../common/PkConfigTabs';
import { useRemembered } from '../common/panelMemory';
import { PkDividerFields } from '../common/pkEffects/PkDividerFields';
import { PkEffectSettings } from '../common/pkEffects/PkEffectSettings';
import { PkPowerupsPanel } from '../common/powerups/PkPowerupsPanel';
import { powerupsNeedAttention, readPowerupsConfig } from '../common/powerups/powerupRules';
import { BoardLook } from './BoardLook';
import { GameRules, StageSize } from './GameRules';
import { GauntletLineup } from './lineup/GauntletLineup';
import { useStageSeats } from './stageSeats';

/** Sets up the gauntlet. */
export function GauntletSetup() {
  const seats = useConfigState(({ gauntlet }) => gauntletSeatCount(gauntlet));
  const needsGift = useConfigState((room) => powerupsNeedAttention(readPowerupsConfig(room)));
  const stage = useStageSeats();
  const [tab, setTab] = useRemembered<PkConfigTab>('gauntletTab', 'round');
  return (
    <Panel
      title={STR.gauntlet.title}
      helpHint={STR.gauntlet.helpHint}
      tabs={<PkConfigTabs active={tab} onChange={setTab} powerupsAttention={needsGift} />}
    >
      {tab === 'round' && (
        <>
          <StageSize stage={stage} />
          <GameRules />
          <GauntletLineup mode="config" stage={stage} />
          <BoardLook seats={seats} />
        </>
      )}
      {tab === 'effects' && (
        <>
          <PkEffectSettings seats={seats} showLagging gauntlet />
          <PkDividerFields seats={seats} gauntlet />
        </>
      )}
      {tab === 'powerups' && <PkPowerupsPanel mode="configure" arena />}
    </Panel>
  );
}

import { useGameConfigTarget } from '../../commands/targetContext';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { RoundRules } from './RoundRules';
import { SoloLook } from './SoloLook';
import { SoloQueue } from './SoloQueue';

/** Sets up the free stage. */
export function SoloSetup() {
  const target = useGameConfigTarget();
  return (
    <Panel title={STR.solo.title} helpHint={STR.solo.panelHelpHint}>
      {/* What was typed for one room may not reach another. */}
      <RoundRules key={target.kind === 'sandbox' ? target.id : 'live'} />
      <SoloQueue mode="config" />
      <SoloLook />
    </Panel>
  );
}

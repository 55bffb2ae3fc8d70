import { useGameConfigTarget } from '../../commands/targetContext';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { RoundRules } from './RoundRules';
import { SoloLook } from './SoloLook';
import { SoloQueue } from './SoloQueue';

/** Sets up the free stage. */
export function SoloSetup() {
  const { kind } = useGameConfigTarget();
  return (
    <Panel title={STR.solo.title} helpHint={STR.solo.panelHelpHint}>
      {/* What was typed before the card came on air may not reach viewers. */}
      <RoundRules key={kind} />
      <SoloQueue mode="config" />
      <SoloLook />
    </Panel>
  );
}

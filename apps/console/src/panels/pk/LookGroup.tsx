import { useConfigState } from '../../commands/targetContext';
import { currentWidgetStyle } from '../../components/blocks/styles/widgetStyles';
import { SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { PkBarMotionPicker } from '../common/barMotion/PkBarMotionPicker';
import { IdentityDisplaySwitches } from '../common/IdentityDisplaySwitches';
import { useSetting } from '../common/settings';
import { ArtStyleField } from './ArtStyleField';
import { usePkHostSeatLabels, usePkSides } from './hosts';
import styles from './LookGroup.module.css';
import { identityDisplay, scoreDisplay } from './records';
import { PkRecordDisplayPicker } from './rounds/PkRecordDisplayPicker';
import { PkBarColorsField } from './settings/PkBarColorsField';
import { PkIdentityLayoutPicker } from './settings/PkIdentityLayoutPicker';
import { PkScoreDisplaySwitches } from './settings/PkScoreDisplaySwitches';

interface LookGroupProps {
  slotId: number | null;
}

/** What viewers see of the battle: the score bar, the hosts around it, and what it tells. */
export function LookGroup({ slotId }: LookGroupProps) {
  const sides = usePkSides();
  const hosts = usePkHostSeatLabels();
  const style = useConfigState((room) => currentWidgetStyle(room, 'pk'));
  return (
    <SettingsGroup title={STR.components.settingsKit.appearance}>
      <ArtStyleField sides={sides.length} slotId={slotId} />
      <BarMotionField />
      <PkIdentityLayoutPicker style={style} seats={sides.length} />
      <div className={styles.hosts}>
        <IdentityDisplaySwitches of={identityDisplay} />
        <PkRecordDisplayPicker />
      </div>
      <PkScoreDisplaySwitches seats={sides.length} />
      <PkBarColorsField seats={sides.length} seatLabels={sides.map((side) => hosts[side])} />
    </SettingsGroup>
  );
}

function BarMotionField() {
  const { barMotion, barMotionHint } = STR.pkScoreDisplay;
  const [motion, setMotion] = useSetting(scoreDisplay, 'barMotion');
  return (
    <SettingsField label={barMotion} help={barMotionHint}>
      <PkBarMotionPicker value={motion} onChange={setMotion} />
    </SettingsField>
  );
}

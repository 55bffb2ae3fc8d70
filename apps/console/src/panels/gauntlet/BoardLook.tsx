import { PK_BAR_COLORS_DEFAULT } from '@kelvo/protocol';
import { SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { BarColorsEditor } from '../common/barColors/BarColorsEditor';
import { IdentityDisplaySwitches } from '../common/IdentityDisplaySwitches';
import { CheckSetting, useLiveSetting } from '../common/settings';
import { board, identity } from './board';
import { GauntletBoardDisplaySettings } from './boardSettings';
import { GauntletIdentityLayoutPicker, GauntletTrialLook } from './boardStyles';
import { seatLabels } from './rules';

/** What viewers see of the gauntlet. */
export function BoardLook({ seats }: { seats: number }) {
  return (
    <SettingsGroup title={STR.components.settingsKit.appearance}>
      <GauntletTrialLook />
      <GauntletBarColors seats={seats} />
      <GauntletIdentityLayoutPicker seats={seats} />
      <IdentityDisplaySwitches of={identity}>
        {seats <= 2 && (
          <CheckSetting of={board} field="showGifterAvatar" label={STR.gauntlet.boardShowGifterAvatar} />
        )}
      </IdentityDisplaySwitches>
      <GauntletBoardDisplaySettings />
    </SettingsGroup>
  );
}

function GauntletBarColors({ seats }: { seats: number }) {
  const [colors = PK_BAR_COLORS_DEFAULT, change] = useLiveSetting(board, 'barColors');
  return <BarColorsEditor seats={seats} seatLabels={seatLabels(seats)} value={colors} onChange={change} />;
}

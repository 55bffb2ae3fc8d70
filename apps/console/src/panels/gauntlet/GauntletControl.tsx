import { PK_BAR_COLORS_DEFAULT } from '@kelvo/protocol';
import { gauntletSeatCount } from '../../commands/gauntletSeats';
import { useConfigState } from '../../commands/targetContext';
import { Panel, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { BarColorsEditor } from '../common/barColors/BarColorsEditor';
import { IdentityDisplaySwitches } from '../common/IdentityDisplaySwitches';
import { CheckSetting, useLiveSetting } from '../common/settings';
import { board, identity } from './board';
import { GauntletIdentityLayoutPicker, GauntletTrialLook } from './boardLook';
import { GauntletBoardDisplaySettings } from './boardSettings';

/** Sets up the gauntlet. */
export function GauntletControl() {
  const seats = useConfigState(({ gauntlet }) => gauntletSeatCount(gauntlet));
  return (
    <Panel title={STR.gauntlet.title} helpHint={STR.gauntlet.helpHint}>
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
    </Panel>
  );
}

function GauntletBarColors({ seats }: { seats: number }) {
  const [colors = PK_BAR_COLORS_DEFAULT, change] = useLiveSetting(board, 'barColors');
  return <BarColorsEditor seats={seats} seatLabels={seatLabels(seats)} value={colors} onChange={change} />;
}

function seatLabels(seats: number): string[] {
  const { defenderLabel, challengerLabel, seatLabel } = STR.gauntlet;
  const challengers = Array.from({ length: seats - 1 }, (_, index) => seatLabel(index + 1));
  return [defenderLabel, ...(seats > 2 ? challengers : [challengerLabel])];
}

import { FieldGrid, SettingsAdvanced, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { CheckRow } from '../../common/CheckRow';
import { SwitchSetting, useSetting } from '../../common/settings';
import { type MachineGame, markedSkin, type Timing } from '../games';
import { SecondsField } from './SecondsField';
import { SkinPicker } from './SkinPicker';

/** How a machine looks on stream. */
export function MachineLook({ game }: { game: MachineGame }) {
  const { settings, strings, bareSkins = [], parts = [] } = game;
  const [skin] = useSetting(settings, 'skin');
  return (
    <SettingsGroup title={STR.components.settingsKit.appearance}>
      <SkinPicker game={game} />
      <CheckRow>
        {bareSkins.includes(markedSkin(game, skin)) && (
          <SwitchSetting
            of={settings}
            field="showBackground"
            label={strings.showBackgroundLabel}
            help={strings.showBackgroundHint}
          />
        )}
        {parts.map((part) => (
          <SwitchSetting key={part.field} of={settings} {...part} />
        ))}
      </CheckRow>
    </SettingsGroup>
  );
}

/** How fast it plays. */
export function MachineTimings({ game }: { game: MachineGame }) {
  if (!game.timings) return null;
  return (
    <SettingsAdvanced>
      <FieldGrid columns={2}>
        {game.timings.map((timing) => (
          <TimingField key={timing.field} game={game} timing={timing} />
        ))}
      </FieldGrid>
    </SettingsAdvanced>
  );
}

function TimingField({ game, timing: { field, ...look } }: { game: MachineGame; timing: Timing }) {
  const [valueMs, change] = useSetting(game.settings, field);
  return <SecondsField {...look} valueMs={valueMs} onCommit={change} />;
}

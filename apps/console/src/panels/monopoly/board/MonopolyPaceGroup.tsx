import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import {
  DurationPicker,
  FieldGrid,
  Hint,
  SettingsAdvanced,
  SettingsField,
  SettingsGroup,
} from '../../../components/kit';
import { NumberField, SwitchField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { NumberSetting, useSetting } from '../../common/settings';
import { settings } from '../settings';

const texts = STR.monopolyPanel;

/** How long fans have, and whether the game goes on by itself. */
export function MonopolyPaceGroup() {
  return (
    <SettingsGroup title={texts.paceGroupTitle}>
      <FieldGrid columns={2}>
        <WindowLength field="fundingDurationMs" label={texts.fundingDurationLabel} />
        <WindowLength
          field="acquisitionDurationMs"
          label={texts.acquisitionDurationLabel}
          help={texts.acquisitionDurationHint}
        />
        <AutoStart />
      </FieldGrid>
    </SettingsGroup>
  );
}

const SHORTEST_WINDOW_MS = 5000;

interface WindowLengthProps {
  field: 'fundingDurationMs' | 'acquisitionDurationMs';
  label: string;
  help?: string;
}

function WindowLength({ field, ...texts }: WindowLengthProps) {
  const [lengthMs, setLength] = useSetting(settings, field);
  return (
    <SettingsField {...texts}>
      <DurationPicker
        valueMs={lengthMs}
        minMs={SHORTEST_WINDOW_MS}
        commit="blur"
        onChangeMs={(ms) => ms !== null && setLength(ms)}
      />
    </SettingsField>
  );
}

const LONGEST_DELAY_SEC = 60;

/** One switch and one delay for everything that can start by itself. */
function AutoStart() {
  const isOn = useConfigState((room) => {
    const { fundingAutoStart, acquisitionAutoStart, wheelAutoSpin } = settings.read(room);
    return fundingAutoStart || acquisitionAutoStart || wheelAutoSpin;
  });
  const [delayMs] = useSetting(settings, 'fundingAutoStartDelayMs');
  const { sendChecked } = useConfigSend();
  const switchAll = (isOn: boolean) => ({
    fundingAutoStart: isOn,
    acquisitionAutoStart: isOn,
    wheelAutoSpin: isOn,
    ...(isOn && { wheelAutoSpinDelayMs: delayMs }),
  });
  return (
    <>
      <SwitchField
        label={texts.autoStartToggle}
        help={texts.autoStartHelp}
        value={isOn}
        onChange={(next) => sendChecked(settings.command(switchAll(next)))}
      />
      {isOn && (
        <NumberField
          label={texts.autoDelayLabel}
          value={Math.round(delayMs / 1000)}
          min={0}
          max={LONGEST_DELAY_SEC}
          onChange={(sec) =>
            sendChecked(
              settings.command({ fundingAutoStartDelayMs: sec * 1000, wheelAutoSpinDelayMs: sec * 1000 }),
            )
          }
        />
      )}
    </>
  );
}

/** The speed of the animations. */
export function MonopolyAdvancedGroup() {
  return (
    <SettingsAdvanced>
      <Hint>{texts.advancedGroupHint}</Hint>
      <FieldGrid columns={4}>
        <NumberSetting of={settings} field="moveStepMs" label={texts.moveStepMsLabel} min={40} />
        <NumberSetting
          of={settings}
          field="wheelSpinMs"
          label={texts.wheelSpinMsLabel}
          help={texts.wheelToggleHint}
          min={800}
        />
      </FieldGrid>
    </SettingsAdvanced>
  );
}

import { DEFAULT_SOLO_SKIN, SOLO_SKIN_IDS } from '@kelvo/protocol';
import { StyleSwatches } from '../../components/blocks/styles/StyleSwatches';
import { SettingsField, SettingsGroup } from '../../components/kit';
import { SwitchField } from '../../components/kit/fields';
import { useKeyedFlash } from '../../components/kit/flash';
import { STR } from '../../locales';
import { CheckRow } from '../common/CheckRow';
import { SwitchSetting, useSetting } from '../common/settings';
import { identity, settings } from './record';
import { SoloCelebrateField } from './SoloCelebrateField';

const texts = STR.solo;
const SWATCH_SIZE = 56;
const SKIN_OPTIONS = SOLO_SKIN_IDS.map((key) => ({ key, label: texts.skinNames[key] }));

/** What viewers see of the stage. All of it can be changed during a performance. */
export function SoloLook() {
  const { appearance, artStyle } = STR.components.settingsKit;
  return (
    <SettingsGroup title={appearance}>
      <SettingsField label={artStyle}>
        <SkinSwatches />
      </SettingsField>
      <SoloCelebrateField />
      <SettingsField label={texts.displaySectionTitle} help={texts.displayHelpHint}>
        <SoloDisplaySwitches />
      </SettingsField>
    </SettingsGroup>
  );
}

function SkinSwatches() {
  const [skin, setSkin] = useSetting(settings, 'skin');
  const [flashed, flash] = useKeyedFlash<string>();
  return (
    <StyleSwatches
      axis="solo"
      options={SKIN_OPTIONS}
      size={SWATCH_SIZE}
      isActive={(key) => key === skin}
      isFlashed={(key) => key === flashed}
      onSelect={(key) => {
        flash(key);
        void setSkin(key);
      }}
    />
  );
}

function SoloDisplaySwitches() {
  const [hidesScore, hideScore] = useSetting(settings, 'hideScore');
  return (
    <CheckRow>
      <SwitchSetting of={settings} field="bigFinalCountdown" label={texts.bigFinalCountdownLabel} />
      <SwitchSetting
        of={settings}
        field="countdownClock"
        label={texts.countdownClockLabel}
        help={texts.countdownClockHint}
      />
      <SwitchSetting of={identity} field="showName" label={texts.showNameLabel} />
      <SwitchSetting of={identity} field="showAvatar" label={texts.showAvatarLabel} />
      <SwitchField
        label={texts.showScoreLabel}
        value={!hidesScore}
        onChange={(isShown) => hideScore(!isShown)}
      />
    </CheckRow>
  );
}

/** The style by name; a style that this console does not know counts as the default. */
export function skinName(skin: string | undefined): string {
  const known = SKIN_OPTIONS.find(({ key }) => key === skin);
  return known?.label ?? texts.skinNames[DEFAULT_SOLO_SKIN];
}

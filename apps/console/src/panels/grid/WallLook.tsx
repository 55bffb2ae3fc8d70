import { GRID_CELL_BGS, GRID_FX_COLOR_HEX, GRID_FX_COLOR_OPTIONS } from '@kelvo/protocol';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import { BareButton, Button, FieldGrid, HelpHint, SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { SegmentedSetting, useSetting } from '../common/settings';
import { GridTop1StylePicker } from './GridTop1StylePicker';
import styles from './grid.module.css';
import { settings } from './wall';

const texts = STR.grid;

/** What viewers see of the wall. */
export function WallLook() {
  const { artStyle } = STR.components.settingsKit;
  return (
    <>
      <SettingsGroup title={texts.appearanceTitle}>
        <SettingsField label={artStyle} help={STR.widgetStyle.helpHint}>
          <WidgetStylePicker widget="grid" axis="grid" hideLabel />
        </SettingsField>
        <FieldGrid>
          <SegmentedSetting
            of={settings}
            field="cellBg"
            label={texts.cellBgLabel}
            options={GRID_CELL_BGS.map((value) => ({ value, label: texts.cellBgNames[value] }))}
          />
          <VoteCover />
        </FieldGrid>
      </SettingsGroup>
      <SettingsGroup title={texts.firstPlaceTitle}>
        <GridTop1StylePicker />
        <FirstPlaceColor />
      </SettingsGroup>
    </>
  );
}

/** Hides how many votes a cell has, not who leads. */
function VoteCover() {
  const [isShown, change] = useSetting(settings, 'showScore');
  return (
    <div className={styles.cover}>
      <Button tone={isShown ? 'primary' : 'default'} aria-pressed={isShown} onClick={() => change(!isShown)}>
        {isShown ? texts.showScoreOn : texts.showScoreOff}
      </Button>
      <HelpHint text={texts.showScoreHint} />
    </div>
  );
}

function FirstPlaceColor() {
  const [color, change] = useSetting(settings, 'fxColor');
  return (
    <SettingsField label={texts.fxColorLabel} help={texts.fxColorHint}>
      <div className={styles.colors}>
        {GRID_FX_COLOR_OPTIONS.map((id) => (
          <BareButton
            key={id}
            className={styles.color}
            title={texts.fxColorNames[id]}
            aria-label={texts.fxColorNames[id]}
            aria-pressed={id === color}
            style={{ background: GRID_FX_COLOR_HEX[id] }}
            onClick={() => change(id)}
          />
        ))}
      </div>
    </SettingsField>
  );
}

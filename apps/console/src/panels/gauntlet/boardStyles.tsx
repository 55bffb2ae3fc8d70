import { gauntletIdentityLayoutChoices, type PkIdentityLayout } from '@kelvo/protocol';
import { StyleSwatches } from '../../components/blocks/styles/StyleSwatches';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import { publicAsset, SettingsField, ThumbImg } from '../../components/kit';
import { STR } from '../../locales';
import { PkBarMotionPicker } from '../common/barMotion/PkBarMotionPicker';
import { useSetting } from '../common/settings';
import { board } from './board';

/** The board's art style, and what moves on its score bar. */
export function GauntletTrialLook() {
  const { barMotion, barMotionHint } = STR.pkScoreDisplay;
  const [motion, setMotion] = useSetting(board, 'barMotion');
  return (
    <>
      <SettingsField label={STR.components.settingsKit.artStyle} help={STR.widgetStyle.helpHint}>
        <WidgetStylePicker widget="gauntlet" axis="gauntlet" hideLabel />
      </SettingsField>
      <SettingsField label={barMotion} help={barMotionHint}>
        <PkBarMotionPicker value={motion} onChange={setMotion} />
      </SettingsField>
    </>
  );
}

const THUMB = { width: 56, height: 44 };
const WIDE_THUMB = { width: 480, height: 188 };
const PREVIEW = { width: 504, height: 232 };

/** Where the hosts' avatars and names sit around the score bar. */
export function GauntletIdentityLayoutPicker({ seats }: { seats: number }) {
  const isMulti = seats >= 3;
  const choices = gauntletIdentityLayoutChoices(seats);
  const [stored, change] = useSetting(board, 'identityLayout');
  const current = choices.includes(stored) ? stored : 'below';
  const { layoutHint, layoutMultiHint } = STR.gauntlet;
  const picture = (layout: string, wide = '') =>
    publicAsset(`styles/gauntletLayout/${isMulti ? 'multi' : 'duel'}_${layout}${wide}.png`);
  return (
    <SettingsField label={STR.pkScoreDisplay.identityLayout} help={isMulti ? layoutMultiHint : layoutHint}>
      <StyleSwatches
        axis="gauntletLayout"
        options={choices.map((layout) => ({ key: layout, label: layoutLabel(layout, isMulti) }))}
        isActive={(key) => key === current}
        onSelect={(layout) => layout !== current && change(layout)}
        renderThumb={(key) => <ThumbImg {...THUMB} src={picture(key)} />}
        renderHover={(key) => <ThumbImg {...WIDE_THUMB} src={picture(key, '.wide')} />}
        hoverSize={PREVIEW}
      />
    </SettingsField>
  );
}

function layoutLabel(layout: PkIdentityLayout, isMulti: boolean): string {
  const { identityLayoutOptions, identityLayoutMultiOptions } = STR.pkScoreDisplay;
  if (layout === 'below') return STR.gauntlet.layoutClassic;
  return layout === 'kiv' && isMulti ? identityLayoutMultiOptions.kiv : identityLayoutOptions[layout];
}

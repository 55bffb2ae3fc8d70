import { Segmented } from '../../../components/kit';
import { NumberField, SegmentedField, TextField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import styles from './editor.module.css';
import { type ConfigOf, settingsIn } from './edits';
import { GiftRules } from './GiftRules';
import { DIRECTIONS } from './ruleLimits';
import { SwitchedSettings } from './typeSettings';

const texts = STR.timer;

const BACKGROUNDS = (['black', 'white'] as const).map((value) => ({ value, label: texts.titleBg[value] }));
const GIFT_MODES = (['rules', 'count', 'coins'] as const).map((value) => ({
  value,
  label: texts.giftModes[value],
}));

/** A countdown whose time the audience moves. */
export function MarathonSettings({ config, configure }: ConfigOf<'marathon'>) {
  const setting = settingsIn(config, configure);
  const seconds = { min: 1, max: 3600, unit: texts.secondsShort };
  return (
    <>
      <div className={styles.fields}>
        <TextField {...setting('title')} label={texts.titleLabel} maxLength={40} trim />
        <NumberField
          {...setting('titleFontSize')}
          label={texts.titleFontSizeLabel}
          min={12}
          max={48}
          unit="px"
        />
        <SwitchedSettings {...setting('titleBgOn')} label={texts.titleBgLabel}>
          <Segmented {...setting('titleBgColor')} ariaLabel={texts.titleBgLabel} options={BACKGROUNDS} />
        </SwitchedSettings>
      </div>
      <SwitchedSettings {...setting('addLimitOn')} label={texts.addLimitLabel}>
        <NumberField {...setting('addLimitMin')} label={texts.addLimitMinLabel} min={0} max={720} />
      </SwitchedSettings>
      <SwitchedSettings {...setting('followOn')} label={texts.followLabel}>
        <NumberField {...setting('followSeconds')} {...seconds} label={texts.followSecondsLabel} />
      </SwitchedSettings>
      <SwitchedSettings {...setting('likeOn')} label={texts.likeLabel}>
        <NumberField {...setting('likePer')} label={texts.likePerLabel} min={10} max={100_000} />
        <SegmentedField {...setting('likeDirection')} label={texts.directionLabel} options={DIRECTIONS} />
        <NumberField {...setting('likeSeconds')} {...seconds} label={texts.likeSecondsLabel} />
      </SwitchedSettings>
      <SwitchedSettings {...setting('giftOn')} label={texts.giftLabel}>
        <SegmentedField {...setting('giftMode')} label={texts.giftModeLabel} options={GIFT_MODES} />
        {config.giftMode === 'coins' && (
          <NumberField {...setting('giftCoinStep')} label={texts.giftCoinStepLabel} min={1} max={1_000_000} />
        )}
        {config.giftMode !== 'rules' && (
          <>
            <SegmentedField {...setting('giftDirection')} label={texts.directionLabel} options={DIRECTIONS} />
            <NumberField {...setting('giftSeconds')} {...seconds} label={texts.giftSecondsLabel} />
          </>
        )}
      </SwitchedSettings>
      {config.giftOn && config.giftMode === 'rules' && (
        <GiftRules rules={config.giftRules} configure={configure} />
      )}
    </>
  );
}

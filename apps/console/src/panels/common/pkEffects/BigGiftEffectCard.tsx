/*
 * Shows the settings for the effect of a single big gift: a switch, a threshold in diamonds and a
 * style. The switch and threshold go through the shared setting helpers, while the style is read
 * from the `pk` config and sent with its own command. Picking a style or pressing the preview
 * button also plays it and marks its catalogue entry as read, which updates the labels in the
 * list.
 */
import { PK_EFFECT_STYLE_IDS, type PkEffectStyle } from '@kelvo/protocol';
import { useSyncExternalStore } from 'react';
import { requestRehearse } from '../../../commands/stageEvents';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { FeatureCard, FieldGrid, Select, SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import { catalogReadStore, skinEntryId } from '../../../store/room/catalogRead';
import { PreviewRehearseButton } from '../PreviewRehearseButton';
import { NumberSetting, useSetting } from '../settings';
import { effectStyleOf, effectSwitches, effectThresholds } from './effects';
import { PkDocHelp } from './PkDocHelp';
import styles from './pkEffects.module.css';

const { pkWorkbench: texts, catalogNew } = STR;

/** A flash on the other side when somebody sends one big gift. */
export function BigGiftEffectCard() {
  const [isOn, setOn] = useSetting(effectSwitches, 'criticalEffectEnabled');
  return (
    <FeatureCard
      title={texts.bigGiftCardTitle}
      subtitle={texts.bigGiftCardSubtitle}
      help={<PkDocHelp text={texts.criticalThresholdHint} />}
      enabled={isOn}
      onToggle={setOn}
    >
      <FieldGrid columns={2}>
        <NumberSetting
          of={effectThresholds}
          field="criticalGiftDiamonds"
          label={texts.bigGiftThresholdLabel}
          unit={texts.bigGiftThresholdUnit}
          ariaLabel={`${texts.bigGiftThresholdLabel}（${texts.bigGiftThresholdUnit}）`}
          min={1}
          max={1_000_000}
        />
        <EffectStylePicker />
      </FieldGrid>
    </FeatureCard>
  );
}

/**
 * Both the marking as read and the badge lookup must use this same id, or a badge would stay after
 * its style was played.
 */
const entryOf = (style: PkEffectStyle) => skinEntryId('pkEffect', style);

/** Plays a style in the preview; what has been seen is not new any more. */
function rehearse(style: PkEffectStyle) {
  catalogReadStore.markRead(entryOf(style));
  requestRehearse(`pkEffect:${style}`);
}

function EffectStylePicker() {
  const { sendChecked } = useConfigSend();
  const style = useConfigState(({ pk }) => effectStyleOf(pk.effectStyle));
  // The returned snapshot is not needed; the subscription redraws the picker when an entry is
  // marked as read, so the badge leaves the label without any change in the config.
  useSyncExternalStore(catalogReadStore.subscribe, catalogReadStore.snapshot);
  const options = PK_EFFECT_STYLE_IDS.map((id) => {
    const name = texts.effectStyleNames[id];
    return {
      value: id,
      label: catalogReadStore.isUnread(entryOf(id)) ? `${name} ${catalogNew.badge}` : name,
    };
  });

  function pick(next: string) {
    // The select hands back a plain string, which `effectStyleOf` turns into a style, just as it
    // does for the stored value.
    const effectStyle = effectStyleOf(next);
    void sendChecked({ cmd: 'pk.setEffectStyle', effectStyle });
    // Plays without waiting for the answer to the command, which works because the rehearsal
    // request itself names the style.
    rehearse(effectStyle);
  }

  return (
    <SettingsField label={texts.styleLabel}>
      <span className={styles.line}>
        <Select ariaLabel={texts.styleLabel} value={style} options={options} onChange={pick} />
        <PreviewRehearseButton onClick={() => rehearse(style)} />
      </span>
    </SettingsField>
  );
}

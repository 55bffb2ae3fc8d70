import type { SlotGate } from '@kelvo/protocol';
import { useLiveState } from '../../commands/targetContext';
import { textSlotByKey } from '../../commands/textSlots';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import { CustomizePanel } from '../../components/blocks/textSlots/CustomizePanel';
import { TextSlotField } from '../../components/blocks/textSlots/TextSlotField';
import { SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { SwitchSetting } from '../common/settings';
import { fansOf, fansSettings, hasRounds, useFans } from './fans';
import { RoundSettings } from './RoundSettings';

const { luckyFans: texts, wheel, components } = STR;

const TITLE = textSlotByKey('luckyFans.title');

export function LuckyFansSetup() {
  const { appearance, artStyle } = components.settingsKit;
  return (
    <>
      <TextSlotField slot={TITLE} label={wheel.titleLabel} />
      <RoundSettings />
      <SettingsGroup title={appearance}>
        <SettingsField label={artStyle}>
          <WidgetStylePicker widget="luckyFans" hideLabel />
        </SettingsField>
        <SwitchSetting of={fansSettings} field="soundEnabled" label={texts.soundEnabled} />
      </SettingsGroup>
    </>
  );
}

/** Viewers read their odds from figures whose headings may be reworded. */
export function LuckyFansTexts() {
  const inRounds = useLiveState((room) => hasRounds(fansOf(room)));
  const giftEntry = useFans('giftEntry');
  const timed = useFans('timed');
  const gates: [SlotGate, boolean][] = [
    ['luckyFans.round', inRounds],
    ['luckyFans.giftEntry', giftEntry],
    ['luckyFans.timed', timed],
  ];
  return (
    <CustomizePanel
      group="luckyFans"
      gates={gates.filter(([, open]) => open).map(([key, open]) => ({ key, open, closedHint: '' }))}
      exclude={[
        TITLE.key,
        'luckyFans.winnerCountValue',
        'luckyFans.entryCountValue',
        'luckyFans.thresholdValue',
        'luckyFans.ticketToast',
        'luckyFans.lockBanner',
        'luckyFans.rolling',
        'luckyFans.winnerPrefix',
      ]}
    />
  );
}

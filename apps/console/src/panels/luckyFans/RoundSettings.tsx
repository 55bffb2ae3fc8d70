import { LUCKY_FANS_REVEAL_DELAY_OPTIONS_MS, LUCKY_FANS_WINNER_COUNT_MAX } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import {
  Banner,
  DurationPicker,
  FieldGrid,
  Hint,
  ROUND_PRESETS_MS,
  SettingsField,
  SettingsGroup,
} from '../../components/kit';
import { NumberField, SegmentedField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { NumberSetting, SegmentedSetting, SwitchSetting, useSetting } from '../common/settings';
import { fansOf, fansSettings, isRoundActive, useFans } from './fans';
import styles from './RoundSettings.module.css';

const { luckyFans: texts, components } = STR;
const { round } = texts;

/** How viewers enter, how many win and when the result shows. */
export function RoundSettings() {
  const isActive = useLiveState((room) => isRoundActive(fansOf(room)));
  return (
    <SettingsGroup title={components.settingsKit.round}>
      {isActive && <Banner tone="warning">{round.switchLockedHint}</Banner>}
      <RoundLength disabled={isActive} />
      <FieldGrid columns={2}>
        <WinnerCount isActive={isActive} />
        <SwitchSetting
          of={fansSettings}
          field="giftEntry"
          label={round.giftEntryLabel}
          help={round.giftEntryHelp}
          disabled={isActive}
        />
      </FieldGrid>
      {useFans('giftEntry') && <GiftEntry />}
      <Reveal />
    </SettingsGroup>
  );
}

function RoundLength({ disabled }: { disabled: boolean }) {
  const valueMs = useLiveState((room) => {
    const { timed, roundDurationMs } = fansOf(room);
    return timed ? roundDurationMs : null;
  });
  const change = (ms: number | null) =>
    sendCmdChecked({
      cmd: 'luckyFans.configure',
      ...(ms === null ? { timed: false } : { timed: true, roundDurationMs: ms }),
    });
  return (
    <SettingsField label={round.durationLabel} help={round.durationHelp}>
      <DurationPicker
        valueMs={valueMs}
        onChangeMs={change}
        presetsMs={ROUND_PRESETS_MS}
        commit="blur"
        allowEmpty
        emptyLabel={components.roundControl.unlimited}
        minMs={1000}
        maxMs={3_600_000}
        disabled={disabled}
      />
    </SettingsField>
  );
}

/** Places can only be added to a round that viewers have entered. */
function WinnerCount({ isActive }: { isActive: boolean }) {
  const winnerCount = useFans('winnerCount');
  return (
    <NumberField
      label={texts.winnerCountLabel.replace(/\s*[:：]\s*$/, '')}
      help={isActive ? round.lowerBlockedHint : undefined}
      value={winnerCount}
      min={isActive ? winnerCount : 1}
      max={LUCKY_FANS_WINNER_COUNT_MAX}
      unit={`1–${LUCKY_FANS_WINNER_COUNT_MAX}`}
      disabled={useFans('drawPhase') === 'rolling'}
      onChange={(next) => sendCmdChecked({ cmd: 'luckyFans.setWinnerCount', winnerCount: next })}
    />
  );
}

function GiftEntry() {
  const [weighted, setWeighted] = useSetting(fansSettings, 'weighted');
  return (
    <>
      <div className={styles.numbers}>
        <NumberSetting
          of={fansSettings}
          field="thresholdDiamonds"
          label={round.thresholdLabel}
          help={round.thresholdHelp}
          min={1}
        />
        <NumberSetting
          of={fansSettings}
          field="maxWinsPerUser"
          label={round.maxWinsLabel}
          help={round.maxWinsHelp}
          min={1}
        />
        <NumberSetting
          of={fansSettings}
          field="maxTicketsPerUser"
          label={round.maxTicketsLabel}
          help={round.maxTicketsHelp}
          min={0}
          unit={useFans('maxTicketsPerUser') === 0 ? round.unlimited : undefined}
        />
      </div>
      <SegmentedField
        label={round.weightedLabel}
        help={round.weightedHelp}
        value={weighted ? 'on' : 'off'}
        options={[
          { value: 'on', label: round.weightedOn },
          { value: 'off', label: round.weightedOff },
        ]}
        onChange={(choice) => setWeighted(choice === 'on')}
      />
      <Hint>{round.complianceHint}</Hint>
    </>
  );
}

function Reveal() {
  const isRolling = useFans('drawPhase') === 'rolling';
  return (
    <FieldGrid columns={2}>
      <SegmentedSetting
        of={fansSettings}
        field="revealMode"
        label={texts.revealModeLabel}
        help={texts.manualRevealHint}
        options={[
          { value: 'auto', label: texts.autoReveal },
          { value: 'manual', label: texts.manualReveal },
        ]}
        disabled={isRolling}
      />
      {useFans('revealMode') === 'auto' && (
        <SegmentedSetting
          of={fansSettings}
          field="revealDelayMs"
          label={texts.revealDelayLabel}
          options={LUCKY_FANS_REVEAL_DELAY_OPTIONS_MS.map((value) => ({
            value,
            label: texts.revealDelaySeconds(value / 1000),
          }))}
          disabled={isRolling}
        />
      )}
    </FieldGrid>
  );
}

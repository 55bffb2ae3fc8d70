import { GRID_COUNTDOWN_ALIGN_OPTIONS, GRID_TIMER_MODES } from '@kelvo/protocol';
import { useConfigState, useConfirmedState } from '../../commands/targetContext';
import { DurationPicker, Hint, SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { SegmentedSetting, useSetting } from '../common/settings';
import { VotesFeatureCard } from '../common/votes/VotesFeatureCard';
import styles from './grid.module.css';
import { hasVotes, isRoundOn, phaseOf, settings } from './wall';

const texts = STR.grid;

const MODE_LABELS = { timed: texts.timerModeTimed, untimed: texts.timerModeUntimed };

/** Whether the votes are counted in rounds, and how long one lasts. */
export function WallRound() {
  const [timerMode] = useSetting(settings, 'timerMode');
  const isTimed = timerMode === 'timed';
  // A wall without a clock always counts: only its room knows when that is over.
  const isLocked = useConfirmedState(
    (room) => hasVotes(room) || (settings.read(room).timerMode === 'timed' && isRoundOn(room)),
  );
  return (
    <SettingsGroup title={texts.roundTitle}>
      <div className={styles.fields}>
        <SegmentedSetting
          of={settings}
          field="timerMode"
          label={texts.timerModeLabel}
          help={texts.timerModeHelpHint}
          options={GRID_TIMER_MODES.map((value) => ({
            value,
            label: MODE_LABELS[value],
            disabled: isLocked && value !== timerMode,
          }))}
        />
        {isTimed && <Countdown />}
      </div>
      {isLocked && <Hint role="note">{texts.timerModeLockedHint}</Hint>}
      <VotesFeatureCard />
    </SettingsGroup>
  );
}

function Countdown() {
  const isIdle = useConfigState((room) => phaseOf(room) === 'idle');
  const [durationMs, setDuration] = useSetting(settings, 'durationMs');
  return (
    <>
      <SettingsField label={STR.goal.durationLabel}>
        <DurationPicker
          valueMs={durationMs}
          commit="blur"
          disabled={!isIdle}
          onChangeMs={(ms) => ms !== null && setDuration(ms)}
        />
      </SettingsField>
      <SegmentedSetting
        of={settings}
        field="countdownPosition"
        label={texts.countdownPositionLabel}
        options={[
          { value: 'top', label: texts.countdownTop },
          { value: 'bottom', label: texts.countdownBottom },
        ]}
      />
      <SegmentedSetting
        of={settings}
        field="countdownAlign"
        label={texts.countdownAlignLabel}
        options={GRID_COUNTDOWN_ALIGN_OPTIONS.map((value) => ({
          value,
          label: texts.countdownAlignNames[value],
        }))}
      />
    </>
  );
}

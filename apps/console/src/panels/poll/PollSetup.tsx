import { POLL_RESULT_DISPLAYS, POLL_SORT_MODES, type RoomCommand } from '@kelvo/protocol';
import { saveToSet } from '../../commands/savedSets/saving';
import { InteractionConfigurationPicker } from '../../components/blocks/savedSets/InteractionConfigurationPicker';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import {
  Banner,
  DurationPicker,
  FieldGrid,
  ROUND_PRESETS_MS,
  SettingsField,
  SettingsGroup,
} from '../../components/kit';
import { SegmentedField, SwitchField, TextField } from '../../components/kit/fields';
import { useHeldChange } from '../../components/kit/fields/field';
import { STR } from '../../locales';
import { isRunning, usePoll } from './poll';
import { PollOptions } from './settings/PollOptions';

const { poll: texts, components } = STR;

const configure = (change: Omit<RoomCommand<'poll.configure'>, 'cmd' | 'options'>) =>
  saveToSet({ cmd: 'poll.configure', ...change });

/** The question and how it is asked. It stays as it is from the start of a poll until its reset. */
export function PollSetup() {
  const status = usePoll('status');
  const isLocked = status !== 'idle';
  const { round, appearance, artStyle } = components.settingsKit;
  return (
    <>
      <InteractionConfigurationPicker tool="poll" locked={isRunning(status)} />
      {isLocked && <Banner tone="warning">{texts.configLockedHint}</Banner>}
      <SettingsGroup title={round}>
        <Duration disabled={isLocked} />
        <SwitchField
          label={texts.multiVoteToggle}
          value={usePoll('multiVote')}
          disabled={isLocked}
          onChange={(multiVote) => configure({ multiVote })}
        />
      </SettingsGroup>
      <SettingsGroup title={texts.contentTitle}>
        <FieldGrid>
          <TextField
            wide
            label={texts.questionLabel}
            placeholder={texts.questionPlaceholder}
            value={usePoll('question')}
            disabled={isLocked}
            onChange={(question) => configure({ question })}
          />
        </FieldGrid>
        <PollOptions disabled={isLocked} />
      </SettingsGroup>
      <SettingsGroup title={appearance}>
        <SettingsField label={artStyle}>
          <WidgetStylePicker
            widget="poll"
            hideLabel
            lockedHint={isRunning(status) ? texts.styleLockedHint : null}
          />
        </SettingsField>
        <SegmentedField
          label={texts.resultDisplayLabel}
          value={usePoll('resultDisplay')}
          options={POLL_RESULT_DISPLAYS.map((value) => ({ value, label: DISPLAY_NAMES[value] }))}
          disabled={isLocked}
          onChange={(resultDisplay) => configure({ resultDisplay })}
        />
        <SegmentedField
          label={texts.sortModeLabel}
          value={usePoll('sortMode')}
          options={POLL_SORT_MODES.map((value) => ({ value, label: SORT_NAMES[value] }))}
          disabled={isLocked}
          onChange={(sortMode) => configure({ sortMode })}
        />
      </SettingsGroup>
    </>
  );
}

const DISPLAY_NAMES = {
  both: texts.resultDisplayBoth,
  percent: texts.resultDisplayPercent,
  count: texts.resultDisplayCount,
};

const SORT_NAMES = { none: texts.sortNone, reveal: texts.sortReveal, live: texts.sortLive };

function Duration({ disabled }: { disabled: boolean }) {
  const [durationSec, change] = useHeldChange<number | null>({
    value: usePoll('durationSec'),
    onChange: (next) => configure({ durationSec: next }),
  });
  return (
    <SettingsField label={texts.durationLabel}>
      <DurationPicker
        valueMs={durationSec === null ? null : durationSec * 1000}
        onChangeMs={(ms) => change(ms ? Math.round(ms / 1000) : null)}
        presetsMs={ROUND_PRESETS_MS}
        commit="blur"
        allowEmpty
        disabled={disabled}
      />
    </SettingsField>
  );
}

import { POLL_RESULT_DISPLAYS, POLL_SORT_MODES, type PollSettings, type RoomCommand } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { saveToSet } from '../../commands/savedSets/saveToSet';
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
import { STR } from '../../locales';
import { isRunning, usePoll } from './poll';
import { PollOptions } from './settings/PollOptions';

const { poll: texts, components } = STR;

const configure = (change: Omit<RoomCommand<'poll.configure'>, 'cmd' | 'options'>) =>
  saveToSet({ cmd: 'poll.configure', ...change });

type Group = 'round' | 'content' | 'appearance';
type Control = (props: { disabled: boolean }) => ReactNode;

/** The control of each setting, and the group of the panel where it stands. */
const CONTROLS: Readonly<Record<Exclude<keyof PollSettings, 'sortByResult'>, [Group, Control]>> = {
  durationSec: ['round', Duration],
  multiVote: ['round', MultiVote],
  question: ['content', Question],
  resultDisplay: ['appearance', ResultDisplay],
  sortMode: ['appearance', SortMode],
};

const controlsOf = (group: Group, disabled: boolean) =>
  Object.entries(CONTROLS)
    .filter(([, [place]]) => place === group)
    .map(([field, [, Control]]) => <Control key={field} disabled={disabled} />);

/** The question and how it is asked. It stays as it is from the start of a poll until its reset. */
export function PollSetup() {
  const status = usePoll('status');
  const isLocked = status !== 'idle';
  const { round, appearance, artStyle } = components.settingsKit;
  return (
    <>
      <InteractionConfigurationPicker tool="poll" locked={isRunning(status)} />
      {isLocked && <Banner tone="warning">{texts.configLockedHint}</Banner>}
      <SettingsGroup title={round}>{controlsOf('round', isLocked)}</SettingsGroup>
      <SettingsGroup title={texts.contentTitle}>
        <FieldGrid>{controlsOf('content', isLocked)}</FieldGrid>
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
        {controlsOf('appearance', isLocked)}
      </SettingsGroup>
    </>
  );
}

function Duration({ disabled }: { disabled: boolean }) {
  const durationSec = usePoll('durationSec');
  return (
    <SettingsField label={texts.durationLabel}>
      <DurationPicker
        valueMs={durationSec === null ? null : durationSec * 1000}
        onChangeMs={(ms) => configure({ durationSec: ms ? Math.round(ms / 1000) : null })}
        presetsMs={ROUND_PRESETS_MS}
        commit="blur"
        allowEmpty
        disabled={disabled}
      />
    </SettingsField>
  );
}

function MultiVote({ disabled }: { disabled: boolean }) {
  return (
    <SwitchField
      label={texts.multiVoteToggle}
      value={usePoll('multiVote')}
      disabled={disabled}
      onChange={(multiVote) => configure({ multiVote })}
    />
  );
}

function Question({ disabled }: { disabled: boolean }) {
  return (
    <TextField
      wide
      label={texts.questionLabel}
      placeholder={texts.questionPlaceholder}
      value={usePoll('question')}
      disabled={disabled}
      onChange={(question) => configure({ question })}
    />
  );
}

const DISPLAY_NAMES = {
  both: texts.resultDisplayBoth,
  percent: texts.resultDisplayPercent,
  count: texts.resultDisplayCount,
};

function ResultDisplay({ disabled }: { disabled: boolean }) {
  return (
    <SegmentedField
      label={texts.resultDisplayLabel}
      value={usePoll('resultDisplay')}
      options={POLL_RESULT_DISPLAYS.map((value) => ({ value, label: DISPLAY_NAMES[value] }))}
      disabled={disabled}
      onChange={(resultDisplay) => configure({ resultDisplay })}
    />
  );
}

const SORT_NAMES = { none: texts.sortNone, reveal: texts.sortReveal, live: texts.sortLive };

function SortMode({ disabled }: { disabled: boolean }) {
  return (
    <SegmentedField
      label={texts.sortModeLabel}
      value={usePoll('sortMode')}
      options={POLL_SORT_MODES.map((value) => ({ value, label: SORT_NAMES[value] }))}
      disabled={disabled}
      onChange={(sortMode) => configure({ sortMode })}
    />
  );
}

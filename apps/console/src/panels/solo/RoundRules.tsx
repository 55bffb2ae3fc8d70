import { SOLO_TARGET_MODES } from '@kelvo/protocol';
import { useConfigState } from '../../commands/targetContext';
import { DurationPicker, Hint, SettingsField, SettingsGroup } from '../../components/kit';
import { type Column, EditTable } from '../../components/kit/editTable';
import { SwitchField, TextField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { SegmentedSetting, useSetting } from '../common/settings';
import { type GoalEditing, type MilestoneRow, useGoalEditing, useMilestones } from './goalEditing';
import styles from './RoundRules.module.css';
import { isRoundOn, settings, target } from './record';

const texts = STR.solo;

/** How long a host performs, and for what. */
export function RoundRules() {
  const locked = useConfigState(isRoundOn);
  const [durationMs, setDuration] = useSetting(settings, 'durationMs');
  const goal = useGoalEditing();
  return (
    <SettingsGroup title={STR.components.settingsKit.round}>
      <SettingsField label={texts.durationLabel}>
        <DurationPicker
          valueMs={durationMs}
          minMs={1000}
          commit="blur"
          disabled={locked}
          onChangeMs={(ms) => ms !== null && setDuration(ms)}
        />
      </SettingsField>
      <div className={styles.columns}>
        <MilestonesEditor goal={goal} locked={locked} />
        <div className={styles.column}>
          <GoalTextField />
          <Judging goal={goal} locked={locked} />
        </div>
      </div>
    </SettingsGroup>
  );
}

interface GoalPartProps {
  goal: GoalEditing;
  locked: boolean;
}

function MilestonesEditor({ goal, locked }: GoalPartProps) {
  const { rows, problem, isFull, type, commit, add, remove } = useMilestones(goal);
  const nameOf = ({ id }: MilestoneRow) => id + 1;
  const columns: Column<MilestoneRow>[] = [
    { kind: 'custom', label: '#', hideLabel: true, width: 20, render: (row) => `#${nameOf(row)}` },
    {
      kind: 'text',
      label: texts.levelsAtLabel,
      hideLabel: rows.length === 0,
      width: 116,
      ariaLabel: (row) => `${texts.levelsAtLabel} ${nameOf(row)}`,
      live: true,
      numeric: { min: 1, step: 1 },
      value: ({ at, typed }) => typed ?? String(at),
      onChange: type,
      onLeave: commit,
    },
  ];
  return (
    <SettingsField label={texts.levelsTitle} help={texts.levelsHelpHint}>
      {rows.length === 0 && <Hint>{texts.levelsEmptyHint}</Hint>}
      <div className={styles.milestones}>
        <EditTable
          label={texts.levelsTitle}
          rows={rows}
          columns={columns}
          disabled={locked}
          add={isFull ? undefined : { label: texts.levelsAddButton, onAdd: add }}
          remove={{ label: (row) => `${texts.levelsRemoveButton} ${nameOf(row)}`, onRemove: remove }}
        />
      </div>
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
      {!isFull && <Hint>{texts.levelsMinMaxHint}</Hint>}
    </SettingsField>
  );
}

const SOLO_GOAL_TEXT_MAX = 24;

function GoalTextField() {
  const [text, setText] = useSetting(settings, 'goalText');
  return (
    <TextField
      label={texts.goalTextLabel}
      help={texts.goalTextHint}
      placeholder={texts.goalTextPlaceholder}
      maxLength={SOLO_GOAL_TEXT_MAX}
      value={text}
      onChange={(typed) => {
        const next = typed.trim().replace(/\s+/g, ' ');
        return next === text || setText(next);
      }}
    />
  );
}

function Judging({ goal: { goal, edit }, locked }: GoalPartProps) {
  if (goal.rows.length === 0) return null;
  return (
    <>
      <SwitchField
        label={texts.judgeLabel}
        help={texts.judgeHint}
        value={goal.judge}
        disabled={locked}
        onChange={(judge) => edit((latest) => ({ ...latest, judge }))}
      />
      {goal.judge && (
        <SegmentedSetting
          of={target}
          field="mode"
          label={texts.targetModeTitle}
          help={texts.targetModeHint}
          options={SOLO_TARGET_MODES.map((value) => ({
            value,
            label: value === 'chase' ? texts.targetModeChase : texts.targetModeFixed,
          }))}
          disabled={locked}
        />
      )}
    </>
  );
}

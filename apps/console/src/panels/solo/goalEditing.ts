import { useState } from 'react';
import { type ListBinding, type ListEditing, useListEditing } from '../../commands/editing/listEditing';
import { roomReader } from '../../commands/editing/roomReader';
import { useConfigSend } from '../../commands/targetContext';
import { differenceBetween, withDifference } from '../../store/sending/difference';
import {
  SOLO_MAX_MILESTONES,
  type SoloGoal,
  soloGoalOf,
  soloStageCmd,
  validateMilestonesDraft,
  withThresholds,
} from './milestones';
import { soloOf } from './record';

const FIRST_GOAL = 200;

/** The room takes a goal as a whole, so it is edited as a list of one. */
const goals: ListBinding<SoloGoal> = {
  list: roomReader(soloOf, (solo): readonly SoloGoal[] => [soloGoalOf(solo)]),
  idOf: () => 'goal',
  command: ([goal]) => soloStageCmd(goal!),
};

export interface GoalEditing {
  goal: SoloGoal;
  edit: (change: (goal: SoloGoal) => SoloGoal) => Promise<boolean>;
}

/** Quick edits build on each other, whichever part of the goal they change. */
export function useGoalEditing(): GoalEditing {
  const { items, edit }: ListEditing<SoloGoal> = useListEditing(goals);
  return {
    goal: items[0]!,
    edit: (change) =>
      edit((latest) => {
        const [goal] = latest;
        const next = change(goal!);
        return next === goal ? latest : [next];
      }),
  };
}

export interface MilestoneRow {
  /** Its place. */
  id: number;
  at: number;
  /** While the streamer types. */
  typed?: string;
}

interface Draft {
  rows: readonly MilestoneRow[];
  /** The goal's rows that it was made from. */
  from: readonly MilestoneRow[];
}

const rowsOf = (thresholds: readonly number[]): readonly MilestoneRow[] =>
  thresholds.map((at, id) => ({ id, at }));
const storedRows = (goal: SoloGoal) => rowsOf(goal.rows.map(({ at }) => at));

/** What was typed stays, and all else is as the room has it by now. */
function shownRows(stored: readonly MilestoneRow[], draft: Draft | null): readonly MilestoneRow[] {
  const typed = draft && differenceBetween(draft.from, draft.rows);
  return typed ? withDifference(stored, typed) : stored;
}

/** The milestones as they are typed. They go out when a field is left, unless they can't be taken. */
export function useMilestones({ goal, edit }: GoalEditing) {
  const { getState } = useConfigSend();
  const [draft, setDraft] = useState<Draft | null>(null);
  const stored = storedRows(goal);
  const rows = shownRows(stored, draft);
  const thresholds = rows.map(({ at }) => at);

  async function submit(next: readonly number[]) {
    const isValid = validateMilestonesDraft(next.map((at) => ({ at }))) === null;
    setDraft(isValid ? null : { rows: rowsOf(next), from: stored });
    if (!isValid || (await edit((latest) => withThresholds(latest, next)))) return;
    // Refused: leaving a field sends them again.
    const from = storedRows(soloGoalOf(soloOf(getState())));
    setDraft((later) => ({ rows: later?.rows ?? rowsOf(next), from }));
  }

  return {
    rows,
    problem: validateMilestonesDraft(rows),
    isFull: rows.length >= SOLO_MAX_MILESTONES,
    type({ id }: MilestoneRow, typed: string) {
      const at = Math.max(0, Math.round(Number(typed)) || 0);
      const changed = typed.trim() === '' ? { typed } : { typed, at };
      setDraft({
        rows: rows.map((row) => (row.id === id ? { ...row, ...changed } : row)),
        from: stored,
      });
    },
    commit: () => submit(thresholds),
    add: () => submit([...thresholds, (thresholds.at(-1) ?? 0) * 2 || FIRST_GOAL]),
    remove: ({ id }: MilestoneRow) => submit(thresholds.toSpliced(id, 1)),
  };
}

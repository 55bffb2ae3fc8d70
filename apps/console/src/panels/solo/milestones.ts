import { isSameJson, type RoomCommand, type SoloMilestone, type SoloState } from '@kelvo/protocol';
import { STR } from '../../locales';

export const SOLO_MAX_MILESTONES = 5;

/** The milestones of a goal; the last one is the goal itself. Without any there is no goal. */
export function soloRows({
  style,
  freeTiers = [],
  levels = [],
  passThreshold = 0,
}: SoloState): SoloMilestone[] {
  const tiers = style === 'mood' ? freeTiers.filter((at) => at > 0).slice(0, SOLO_MAX_MILESTONES) : [];
  if (tiers.length > 0) return tiers.map(milestone);
  if (levels.length > 1) return levels.slice(1);
  return passThreshold > 0 ? [milestone(passThreshold)] : [];
}

const milestone = (at: number): SoloMilestone => ({ at, label: '' });

/** Whether a host passes or fails when the time is up. */
export function soloJudging({
  style,
  judge,
  levels = [],
  passThreshold = 0,
  targetMode,
}: SoloState): boolean {
  if (style === 'mood' || judge === false) return false;
  return levels.length > 1 || passThreshold > 0 || targetMode === 'chase';
}

/** What a host performs for; the room gets it as a whole. */
export interface SoloGoal {
  /** Where everybody begins. */
  base: SoloMilestone;
  rows: readonly SoloMilestone[];
  /** Whether a host passes or fails. */
  judge: boolean;
}

export function soloGoalOf(solo: SoloState): SoloGoal {
  const base = solo.levels?.[0] ?? { at: 0, label: STR.solo.baseLevelLabel };
  return { base, rows: soloRows(solo), judge: soloJudging(solo) };
}

export function soloStageCmd({ base, rows, judge }: SoloGoal): RoomCommand {
  const hasGoal = rows.length > 0;
  return {
    cmd: 'solo.config',
    style: 'stage',
    judge: hasGoal && judge,
    timeProgress: !hasGoal,
    passThreshold: rows.at(-1)?.at ?? 0,
    levels: [base, ...rows.map(({ at }) => milestone(at))],
  };
}

/** Why milestones can't be taken. */
export function validateMilestonesDraft(rows: readonly Pick<SoloMilestone, 'at'>[]): string | null {
  const { levelsMinMaxHint, levelsAscendingError } = STR.solo;
  if (rows.length > SOLO_MAX_MILESTONES) return levelsMinMaxHint;
  const isAscending = rows.every(({ at }, index) => at > (rows[index - 1]?.at ?? 0));
  return isAscending ? null : levelsAscendingError;
}

/** The goal with other milestones, or the same one. Where there was none, the new one is to be judged. */
export function withThresholds(goal: SoloGoal, thresholds: readonly number[]): SoloGoal {
  const judge = thresholds.length > 0 && (goal.rows.length === 0 || goal.judge);
  const next = { ...goal, rows: thresholds.map(milestone), judge };
  return isSameJson(next, goal) ? goal : next;
}

import type { SoloState } from '@kelvo/protocol';
import { isolated } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { soloJudging, soloRows } from '../milestones';
import { skinName } from '../SoloLook';

/** How the stage is set up: "Milestones · 200 / 500 / 1,000 · Timer bar style Navy". */
export function soloConfigSummary(solo: SoloState): string {
  const { levelsTitle, noGoalLabel, summaryNoJudge, skinTitle } = STR.solo;
  const rows = soloRows(solo).map(({ at, label }) => `${groupDigits(at)} ${isolated(label)}`.trim());
  return [
    levelsTitle,
    rows.join(' / ') || noGoalLabel,
    rows.length > 0 && !soloJudging(solo) && summaryNoJudge,
    `${skinTitle} ${skinName(solo.skin)}`,
  ]
    .filter(Boolean)
    .join(' · ');
}

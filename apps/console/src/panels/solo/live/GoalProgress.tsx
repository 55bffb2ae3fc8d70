import { clamp, type RoomState, type SoloState } from '@kelvo/protocol';
import type { CSSProperties } from 'react';
import { useConfigState } from '../../../commands/targetContext';
import { Figure } from '../../../components/kit';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { isRoundOn, soloOf } from '../record';
import styles from './GoalProgress.module.css';

const texts = STR.solo;

/** The goal of this performance; 0 for none. In a chase it is not the last milestone. */
function goalOf({ judge, passThreshold = 0, effectiveThreshold = passThreshold }: SoloState): number {
  return judge === false ? passThreshold : effectiveThreshold;
}

export function hasProgress(room: RoomState): boolean {
  const solo = soloOf(room);
  return solo.style === 'mood' ? Boolean(solo.freeTiers?.length) : goalOf(solo) > 0;
}

/** How near the host on stage is to the goal. */
export function GoalProgress() {
  const solo = useConfigState(soloOf);
  return (
    <div className={styles.progress}>
      {solo.style === 'mood' ? <TierProgress solo={solo} /> : <MilestoneProgress solo={solo} />}
    </div>
  );
}

type ProgressProps = { solo: SoloState };

function MilestoneProgress({ solo }: ProgressProps) {
  const { score = 0, levels = [] } = solo;
  const goal = goalOf(solo);
  const milestones = levels.slice(1);
  const shareOf = (points: number) => Math.min(100, (points / goal) * 100);
  return (
    <>
      <Figure size={36} label={texts.scoreLabel} value={score} unit={`/ ${groupDigits(goal)}`} />
      <Bar percent={shareOf(score)} ticks={milestones.slice(0, -1).map(({ at }) => shareOf(at))} />
      {milestones.length > 0 && (
        <div className={styles.chips}>
          {milestones.map(({ at, label }) => (
            <span key={at} className={styles.chip} data-reached={score >= at || undefined}>
              {score >= at && '✓ '}
              {`${groupDigits(at)} ${label}`.trim()}
            </span>
          ))}
        </div>
      )}
    </>
  );
}

function TierProgress({ solo: { score = 0, freeTiers: tiers = [], levelIndex = 0 } }: ProgressProps) {
  const index = clamp(levelIndex, 0, tiers.length - 1);
  const floor = tiers[index] ?? 0;
  const next = tiers[index + 1];
  const percent = next === undefined ? 100 : ((score - floor) / Math.max(1, next - floor)) * 100;
  return (
    <>
      <Figure
        size={36}
        label={texts.moodTierName(index + 1)}
        value={score}
        unit={next === undefined ? '' : `/ ${groupDigits(next)}`}
      />
      <Bar percent={clamp(percent, 0, 100)} />
    </>
  );
}

function Bar({ percent, ticks = [] }: { percent: number; ticks?: readonly number[] }) {
  return (
    <div className={styles.bar} aria-hidden="true">
      <span className={styles.fill} style={{ inlineSize: `${percent}%` }} />
      {ticks.map((tick) => (
        <span key={tick} className={styles.tick} style={{ insetInlineStart: `${tick}%` } as CSSProperties} />
      ))}
    </div>
  );
}

/** How the last performance went, until the next one begins. */
export function LastVerdict() {
  const { style, judge, lastVerdict } = useConfigState(soloOf);
  const isLive = useConfigState(isRoundOn);
  if (!lastVerdict || isLive || style === 'mood' || judge === false) return null;
  const { name, passed } = lastVerdict;
  return (
    <p className={styles.verdict}>
      {texts.lastVerdictLabel}
      {STR.connection.labelSep}
      <strong>
        <bdi>{name}</bdi> {passed ? texts.verdictPass : texts.verdictFail}
      </strong>
    </p>
  );
}

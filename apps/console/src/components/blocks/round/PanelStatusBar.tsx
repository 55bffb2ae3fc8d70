import type { ReactNode } from 'react';
import { STR } from '../../../locales';
import { PhasePill } from '../../kit';
import { countdownText, isZeroHeld, type RoundClock, useRoundNow } from './countdown';
import styles from './PanelStatusBar.module.css';

interface PanelStatusBarProps extends RoundClock {
  summary?: ReactNode;
  /** In place of the round's own clock; null for none. */
  countdown?: string | null;
  trailing?: ReactNode;
}

/** How far the round is: large enough to be read in passing. */
export function PanelStatusBar({ summary, countdown, trailing, ...clock }: PanelStatusBarProps) {
  const now = useRoundNow(clock);
  const { phase, holdSettlementZero } = clock;
  const isHeld = isZeroHeld(clock, now);
  const ownText = countdownText(clock, now);
  const time = isHeld || countdown === undefined ? ownText : countdown;
  return (
    <div className={styles.bar}>
      {phase && !isHeld && <PhasePill phase={phase} waiting={holdSettlementZero} />}
      {summary && (
        <span className={styles.summary}>
          <span dir="auto" className={styles.summaryLine}>
            {summary}
          </span>
        </span>
      )}
      <span className={styles.end}>
        {time && (
          <span role="timer" aria-label={STR.components.controlPanel.countdownAria} className={styles.time}>
            {time}
          </span>
        )}
        {trailing}
      </span>
    </div>
  );
}

import type { ReactNode } from 'react';
import { STR } from '../../../locales';
import { PhasePill } from '../../kit';
import { useAnnounced } from '../Announcements';
import { countdownText, isZeroHeld, type RoundClock, useRoundNow } from './countdown';
import styles from './PanelStatusBar.module.css';

interface RoundStatusProps extends RoundClock {
  summary?: string | undefined;
}

interface RoundTimeProps extends RoundClock {
  /** In place of the round's own clock; null for none. */
  countdown?: string | null | undefined;
  /** Height of the digits: 48 for what a streamer reads from afar during a show. */
  size?: 32 | 48;
}

interface PanelStatusBarProps extends RoundStatusProps, Omit<RoundTimeProps, 'size'> {
  trailing?: ReactNode;
}

/** How far the round is: large enough to be read in passing. */
export function PanelStatusBar({ summary, countdown, trailing, ...clock }: PanelStatusBarProps) {
  return (
    <div className={styles.bar}>
      <RoundStatus {...clock} summary={summary} />
      <span className={styles.end}>
        <RoundTime {...clock} countdown={countdown} />
        {trailing}
      </span>
    </div>
  );
}

/** The phase, and how the round stands. */
export function RoundStatus({ summary, ...clock }: RoundStatusProps) {
  const { phase, holdSettlementZero } = clock;
  const isHeld = isZeroHeld(clock, useRoundNow(clock));
  const isOver = phase === 'ended';
  useAnnounced(isOver ? STR.components.controlPanel.phase.ended : undefined);
  useAnnounced(isOver ? summary : undefined);
  return (
    <>
      {phase && !isHeld && <PhasePill phase={phase} waiting={holdSettlementZero} />}
      {summary && (
        <span className={styles.summary}>
          <span className={styles.summaryLine}>{summary}</span>
        </span>
      )}
    </>
  );
}

/** The time left. */
export function RoundTime({ countdown, size = 32, ...clock }: RoundTimeProps) {
  const now = useRoundNow(clock);
  const isHeld = isZeroHeld(clock, now);
  const ownText = countdownText(clock, now);
  const time = isHeld || countdown === undefined ? ownText : countdown;
  if (!time) return null;
  return (
    <span
      role="timer"
      aria-label={STR.components.controlPanel.countdownAria}
      className={styles.time}
      data-size={size}
    >
      {time}
    </span>
  );
}

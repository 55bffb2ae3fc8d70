import type { AnimationEvent, ReactNode } from 'react';
import { configIssueCopy, lineupCopy } from '../../commands/texts';
import { STR } from '../../locales/first';
import { Banner } from '../kit';
import styles from './ConfigIssues.module.css';

/** Says beside an item what it still needs before a start. The row of a table that it stands in is marked in red. */
export function ConfigIssueHint({ children }: { children: ReactNode }) {
  return (
    <span data-issue="" className={styles.issue} onAnimationEnd={stayShown}>
      {children}
    </span>
  );
}

/** A row that is moved to another place would begin the animation again, and its hint would blink. */
function stayShown({ currentTarget }: AnimationEvent<HTMLElement>) {
  currentTarget.style.animation = 'none';
}

/** Stands above a list of which some items are marked in red. */
export function ConfigIssueBanner({ children = configIssueCopy().banner }: { children?: ReactNode }) {
  return (
    <div role="alert" className={styles.banner}>
      <Banner tone="danger">{children}</Banner>
    </div>
  );
}

export function MissingGiftHint() {
  return <ConfigIssueHint>{lineupCopy().missingGift}</ConfigIssueHint>;
}

export function MissingGiftBanner() {
  return <ConfigIssueBanner>{lineupCopy().missingBanner}</ConfigIssueBanner>;
}

/** For a host in a game whom the room server cannot find in the host roster. */
export function RosterUnlinkedHint() {
  return <span className={styles.warning}>{STR.hostLineup.rosterUnlinked}</span>;
}

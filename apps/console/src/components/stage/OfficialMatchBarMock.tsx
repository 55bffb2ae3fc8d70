import { OFFICIAL_MATCH_BAR, officialMatchBarBounds } from '@kelvo/protocol';
import type { CSSProperties } from 'react';
import { STR } from '../../locales/first';
import styles from './OfficialMatchBarMock.module.css';

export interface MatchBarHost {
  name: string | undefined;
  avatarUrl: string | undefined;
}

interface OfficialMatchBarMockProps {
  stageW: number;
  /** The whole height of the stage, also where less of it is shown. */
  stageH: number;
  bottomPct: number;
  label: string;
  /** On the sides A and B. */
  hosts: readonly [MatchBarHost, MatchBarHost];
}

/** A drawing of TikTok's own score bar, which is no part of the overlay, so that effects can be set to its height. */
export function OfficialMatchBarMock({ stageW, stageH, bottomPct, label, hosts }: OfficialMatchBarMockProps) {
  const { top } = officialMatchBarBounds(stageW, stageH, bottomPct);
  const unit = `${stageW / OFFICIAL_MATCH_BAR.width}px`;
  return (
    <div className={styles.bar} style={{ top, '--u': unit } as CSSProperties} aria-hidden="true">
      <span className={styles.label}>{label}</span>
      {hosts.map((host, index) => (
        <Host key={index === 0 ? 'A' : 'B'} {...host} side={index === 0 ? 'A' : 'B'} />
      ))}
      <span className={styles.timer}>--:--</span>
      <div className={styles.score} dir="ltr">
        <span>0</span>
        <span>0</span>
      </div>
    </div>
  );
}

function Host({ side, name, avatarUrl }: MatchBarHost & { side: 'A' | 'B' }) {
  return (
    <div className={styles.host} data-side={side}>
      <span className={styles.picture}>{avatarUrl && <img src={avatarUrl} alt="" />}</span>
      <span className={styles.name}>{name?.trim() || STR.scoringPage.officialMatchMockHost(side)}</span>
      <span className={styles.gifters}>
        <i />
        <i />
        <i />
      </span>
    </div>
  );
}

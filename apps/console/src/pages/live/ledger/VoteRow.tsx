import type { ConsoleVoteRow } from '@kelvo/protocol';
import { memo } from 'react';
import { readingArrows } from '../../../components/kit/direction';
import { timeOfDay } from '../../../locales/dates';
import { STR } from '../../../locales/first';
import styles from './rows.module.css';

export const VoteRow = memo(function VoteRow({ vote }: { vote: ConsoleVoteRow }) {
  const { ts, nickname, source, target, votes } = vote;
  const { voteBadge, voteDetail, voteJoined, voteCount } = STR.giftLedger;
  const { likeTitle, commentTitle } = STR.votes;
  const detail =
    source === 'join'
      ? voteJoined(target)
      : readingArrows(voteDetail(source === 'like' ? likeTitle : commentTitle, target));
  return (
    <div className={styles.row}>
      <span className={styles.time}>{timeOfDay(ts)}</span>
      <bdi className={styles.voter}>{nickname || '—'}</bdi>
      <span className={styles.amount}>{source !== 'join' && voteCount(votes)}</span>
      <p className={styles.note} title={detail}>
        <span className={styles.badge}>{voteBadge}</span>
        {detail}
      </p>
    </div>
  );
});

import type { StatsOverview } from '@kelvo/protocol';
import { STR } from '../../locales';
import { unitAfter } from '../../locales/units';
import { localizeBucketLabel } from '../live/buckets';
import { agreeing, number, percent } from './formats';
import styles from './HostContributions.module.css';

/** Whom the diamonds were for. */
export function HostContributions(overview: StatsOverview) {
  const { hosts, otherHostDiamonds, roomWideDiamonds, unassignedDiamonds } = overview;
  const texts = STR.reportOverview;
  const notes = [
    { text: texts.otherHosts, diamonds: otherHostDiamonds },
    { text: texts.roomWide, diamonds: roomWideDiamonds },
    { text: texts.unassigned, diamonds: unassignedDiamonds },
  ].filter(({ diamonds }) => diamonds > 0);
  return (
    <section className={styles.hosts}>
      <h2>{texts.hostsTitle}</h2>
      {hosts.length === 0 ? (
        <p className={styles.note}>{texts.hostsEmpty}</p>
      ) : (
        <ol className={styles.ranking}>
          {hosts.map(({ key, label, diamonds, sharePct }) => (
            <li key={key}>
              <bdi className={styles.name}>{localizeBucketLabel(label, key)}</bdi>
              <span>
                {number(diamonds)}{' '}
                <span className={styles.unit}>{unitAfter(diamonds, texts.diamondUnit)}</span>
              </span>
              <strong>{percent(sharePct)}%</strong>
              <span className={styles.track}>
                <span style={{ inlineSize: `${Math.min(Math.max(sharePct, 0), 100)}%` }} />
              </span>
            </li>
          ))}
        </ol>
      )}
      {notes.map(({ text, diamonds }) => (
        <p key={text(' ')} className={styles.note}>
          {agreeing(text(number(diamonds)), diamonds)}
        </p>
      ))}
    </section>
  );
}

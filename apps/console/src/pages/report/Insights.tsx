import type { StatsOverview } from '@kelvo/protocol';
import { STR } from '../../locales';
import { number, percent, windowLabel } from './formats';
import styles from './Insights.module.css';
import { Sentence } from './Sentence';

/** What the room server found worth saying. */
export function Insights({ complete, insights: { topThreeDonorSharePct, peak } }: StatsOverview) {
  const t = STR.reportOverview;
  const hasInsights = complete && (topThreeDonorSharePct !== null || peak !== null);
  return (
    <section className={styles.insights}>
      <h2>{t.insightsTitle}</h2>
      {hasInsights ? (
        <ul>
          {topThreeDonorSharePct !== null && (
            <li>
              <Sentence text={t.topDonorsShare} figures={[percent(topThreeDonorSharePct)]} />
            </li>
          )}
          {peak && (
            <li>
              <Sentence
                text={t.peakWindow}
                figures={[windowLabel(peak.startedAt, peak.endedAt), number(peak.diamonds)]}
              />
            </li>
          )}
        </ul>
      ) : (
        <p>{complete ? t.noInsights : t.incomplete}</p>
      )}
    </section>
  );
}

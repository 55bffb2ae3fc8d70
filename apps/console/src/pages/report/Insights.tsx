import type { StatsOverview } from '@kelvo/protocol';
import { STR } from '../../locales';
import { agreeing, number, percent, windowLabel } from './formats';
import styles from './Insights.module.css';
import { Sentence } from './Sentence';

/** What the room server found worth saying. */
export function Insights({ complete, insights: { topThreeDonorSharePct, peak } }: StatsOverview) {
  const texts = STR.reportOverview;
  const hasInsights = complete && (topThreeDonorSharePct !== null || peak !== null);
  return (
    <section className={styles.insights}>
      <h2>{texts.insightsTitle}</h2>
      {hasInsights ? (
        <ul>
          {topThreeDonorSharePct !== null && (
            <li>
              <Sentence text={texts.topDonorsShare} figures={[percent(topThreeDonorSharePct)]} />
            </li>
          )}
          {peak && (
            <li>
              <Sentence
                text={(time, diamonds) => agreeing(texts.peakWindow(time, diamonds), peak.diamonds)}
                figures={[windowLabel(peak.startedAt, peak.endedAt), number(peak.diamonds)]}
              />
            </li>
          )}
        </ul>
      ) : (
        <p>{complete ? texts.noInsights : texts.incomplete}</p>
      )}
    </section>
  );
}

import type { StatsOverview } from '@kelvo/protocol';
import { STR } from '../../locales';
import { unitAfter } from '../../locales/units';
import { number, time, windowLabel } from './formats';
import styles from './Timeline.module.css';

/** The drawing's own measures; it is stretched to the width that there is. */
const WIDTH = 800;
const HEIGHT = 190;
const GROUND = 185;
const HIGHEST_BAR = 180;

/** How many diamonds came when. */
export function Timeline({ timeline, insights: { peak } }: StatsOverview) {
  const texts = STR.reportOverview;
  const ceiling = Math.max(1, ...timeline.map(({ diamonds }) => diamonds));
  const peakPlace = timeline.findIndex(({ startedAt }) => startedAt === peak?.startedAt);
  return (
    <section className={styles.timeline}>
      <header>
        <h2>{texts.timelineTitle}</h2>
        <p>{texts.timelineHint}</p>
      </header>
      <p className={styles.scale}>{diamondsText(ceiling)}</p>
      <Chart timeline={timeline} ceiling={ceiling} />
      {timeline.length > 0 && (
        <div className={styles.axis} dir="ltr">
          <span>{time(timeline[0]!.startedAt)}</span>
          {peak && (
            <PeakTime
              label={windowLabel(peak.startedAt, peak.endedAt)}
              at={(peakPlace + 0.5) / timeline.length}
            />
          )}
          <span>{time(timeline.at(-1)!.endedAt)}</span>
        </div>
      )}
      <details className={styles.data}>
        <summary>{texts.chartTable}</summary>
        <div className={styles.rows}>
          <table aria-label={texts.timelineTitle}>
            <thead>
              <tr>
                <th>{texts.timeColumn}</th>
                <th>{texts.amountColumn}</th>
              </tr>
            </thead>
            <tbody>
              {timeline.map(({ startedAt, endedAt, diamonds }) => (
                <tr key={startedAt}>
                  <td>{windowLabel(startedAt, endedAt)}</td>
                  <td>{number(diamonds)}</td>
                </tr>
              ))}
            </tbody>
          </table>
        </div>
      </details>
    </section>
  );
}

const diamondsText = (diamonds: number) =>
  `${number(diamonds)} ${unitAfter(diamonds, STR.reportOverview.diamondUnit)}`;

interface ChartProps {
  timeline: StatsOverview['timeline'];
  /** What the highest bar stands for. */
  ceiling: number;
}

function Chart({ timeline, ceiling }: ChartProps) {
  const step = WIDTH / Math.max(1, timeline.length);
  return (
    <svg
      className={styles.chart}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      preserveAspectRatio="none"
      role="img"
      aria-label={STR.reportOverview.timelineTitle}
    >
      {[0, 0.5, 1].map((part) => (
        <line key={part} x2={WIDTH} y1={part * GROUND} y2={part * GROUND} className={styles.line} />
      ))}
      {timeline.map(({ startedAt, endedAt, diamonds }, place) => {
        const height = (diamonds / ceiling) * HIGHEST_BAR;
        return (
          <g key={startedAt} className={styles.window}>
            <title>{`${windowLabel(startedAt, endedAt)}: ${diamondsText(diamonds)}`}</title>
            {/* Low bars are hard to hit with the pointer. */}
            <rect x={place * step} width={step} height={GROUND} fill="transparent" />
            <rect
              className={styles.bar}
              x={(place + 0.12) * step}
              y={GROUND - height}
              width={0.76 * step}
              height={height}
              rx={2}
            />
          </g>
        );
      })}
    </svg>
  );
}

/** Near an end of the axis there is no room for it beside that end's own time. */
function PeakTime({ label, at }: { label: string; at: number }) {
  if (at < 0.18 || at > 0.82) return null;
  return <strong style={{ insetInlineStart: `${at * 100}%` }}>{label}</strong>;
}

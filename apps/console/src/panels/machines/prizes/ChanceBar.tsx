import { cutText } from '@kelvo/protocol';
import { shareOf } from '../chances';
import type { GiftDrawStrings } from '../strings';
import styles from './ChanceBar.module.css';

/** Least share in per cent of a segment that has room for its figure, and for its name too. */
const FIGURE_FROM = 9;
const NAME_FROM = 24;
const NAME_MAX = 8;

export interface ChanceSegment {
  id: string;
  label: string;
  color: string;
  /** Of the text on it, where white can't be read. */
  ink?: string;
  weight: number;
}

interface PrizeDistributionBarProps {
  strings: GiftDrawStrings;
  segments: readonly ChanceSegment[];
  total: number;
}

/** All that a play may end with, each as wide as it is likely. */
export function PrizeDistributionBar({ strings, segments, total }: PrizeDistributionBarProps) {
  const shown = segments.map((segment) => {
    const share = shareOf(segment.weight, total);
    return { ...segment, share, figure: `${share.toFixed(1)}%` };
  });
  return (
    <div className={styles.chances}>
      <div className={styles.head}>
        {strings.distHint}
        <span>
          {strings.distTotal} <b>100%</b>
        </span>
      </div>
      <div className={styles.bar} aria-hidden="true">
        {shown.map(({ id, label, color, ink, share, figure }) => (
          <span
            key={id}
            className={styles.segment}
            title={`${label} ${figure}`}
            style={{ flexGrow: share, background: color, color: ink }}
          >
            {share >= FIGURE_FROM && `${share.toFixed(0)}%`}
            {share >= NAME_FROM && ` ${cutText(label, NAME_MAX)}`}
          </span>
        ))}
      </div>
      <ul className={styles.legend}>
        {shown.map(({ id, label, color, figure }) => (
          <li key={id}>
            <span className={styles.dot} style={{ background: color }} />
            <span dir="auto" className={styles.name}>
              {label}
            </span>{' '}
            {figure}
          </li>
        ))}
      </ul>
    </div>
  );
}

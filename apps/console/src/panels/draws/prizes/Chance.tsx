import { inTenths } from '../../../locales/digits';
import { shareOf, shareText } from '../../common/chances/shares';
import styles from './prizes.module.css';

interface ChanceProps {
  /** The weight. */
  of: number;
  total: number;
  /** The weight of the likeliest prize, whose bar is full. */
  largest: number;
  color: string | undefined;
}

/** How likely a prize is, among all. */
export function Chance({ of, total, largest, color }: ChanceProps) {
  return (
    <span className={styles.chance}>
      <span className={styles.track} aria-hidden="true">
        <span
          className={styles.bar}
          style={{ inlineSize: `${largest > 0 ? (of / largest) * 100 : 0}%`, background: color }}
        />
      </span>
      {chanceText(of, total)}
    </span>
  );
}

/** What can be drawn at all never reads like what can't. */
function chanceText(weight: number, total: number): string {
  const isTiny = weight > 0 && shareOf(weight, total) < 0.05;
  return isTiny ? `<${inTenths(0.1)}%` : shareText(weight, total);
}

import styles from './faces.module.css';

const HOURS = Array.from({ length: 12 }, (_, hour) => hour);

interface DialProps {
  size: number;
  time: Date;
  showsSeconds: boolean;
}

/** A clock with hands. */
export function Dial({ size, time, showsSeconds }: DialProps) {
  const minutes = time.getMinutes() + time.getSeconds() / 60;
  const hours = (time.getHours() % 12) + minutes / 60;
  return (
    <svg className={styles.dial} width={size} height={size} viewBox="0 0 200 200" aria-hidden="true">
      <circle className={styles.face} cx={100} cy={100} r={94} strokeWidth={4} />
      {HOURS.map((hour) => {
        const isQuarter = hour % 3 === 0;
        return (
          <Hand key={hour} angle={hour * 30} from={14} to={isQuarter ? 28 : 22} width={isQuarter ? 5 : 3} />
        );
      })}
      <Hand angle={hours * 30} from={100} to={52} width={8} />
      <Hand angle={minutes * 6} from={100} to={30} width={5} />
      {showsSeconds && <Hand accent angle={time.getSeconds() * 6} from={100} to={22} width={2} />}
      <circle className={styles.centre} cx={100} cy={100} r={6} />
    </svg>
  );
}

interface HandProps {
  /** Clockwise from twelve, in degrees. */
  angle: number;
  /** Counted from the upper edge, as is `to`. */
  from: number;
  to: number;
  width: number;
  accent?: boolean;
}

function Hand({ angle, from, to, width, accent = false }: HandProps) {
  return (
    <line
      data-accent={accent || undefined}
      x1={100}
      y1={from}
      x2={100}
      y2={to}
      strokeWidth={width}
      transform={`rotate(${angle} 100 100)`}
    />
  );
}

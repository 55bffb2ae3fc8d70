import styles from './faces.module.css';

const RADIUS = 84;

interface RingProps {
  size: number;
  text: string;
  /** How much of the time is left, from 0 to 1. */
  share: number;
}

export function Ring({ size, text, share }: RingProps) {
  const ring = { cx: 100, cy: 100, r: RADIUS, strokeWidth: 12 };
  return (
    <svg className={styles.ring} width={size} height={size} viewBox="0 0 200 200" aria-hidden="true">
      <circle className={styles.face} cx={100} cy={100} r={96} />
      <circle {...ring} className={styles.track} />
      <circle
        {...ring}
        className={styles.arc}
        pathLength={1}
        strokeDasharray={`${share} 1`}
        visibility={share > 0 ? undefined : 'hidden'}
        transform="rotate(-90 100 100)"
      />
      <text x={100} y={100} fontSize={text.length > 5 ? 30 : 40}>
        {text}
      </text>
    </svg>
  );
}

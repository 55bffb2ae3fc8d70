import type { CSSProperties, PointerEvent, ReactNode } from 'react';
import { BareButton } from '../../../components/kit';
import { readingPercents } from '../../../components/kit/direction';
import styles from './ShareBar.module.css';
import { type Shift, useDividers } from './useDividers';

interface ShareSegment {
  id: string;
  /** The full text, for the tooltip. */
  title: string;
  color: string;
  weight: number;
  children?: ReactNode;
}

interface ShareName {
  id: string;
  name: string;
  color: string;
  figure: string;
}

interface ShareBarProps {
  hint: ReactNode;
  total: ReactNode;
  segments: readonly ShareSegment[];
  /** Stands below the bar. */
  legend?: readonly ShareName[];
  /** Is highlighted. */
  currentId?: string | null;
  onPick?: (id: string) => void;
  /** Called while the streamer drags a line, with the new weights of the segments beside it. */
  onShift?: (shift: Shift) => void;
  /** Called when the streamer lets go of a line. */
  onShifted?: () => void;
}

/** Everything that can be drawn, each as wide as it is likely. */
export function ShareBar({
  hint,
  total,
  segments,
  legend = [],
  currentId,
  onPick,
  onShift,
  onShifted,
}: ShareBarProps) {
  const dividers = useDividers(segments, onShift, onShifted);
  return (
    <div className={styles.shares}>
      <div className={styles.head}>
        {hint}
        <span>{total}</span>
      </div>
      {/* The table below tells the same, and can be used without a pointer. */}
      <div ref={dividers.bar} className={styles.bar} aria-hidden="true">
        {segments.map(({ id, title, color, weight, children }, index) => {
          const look = {
            title: readingPercents(title),
            className: styles.segment,
            style: { '--fill': color } as CSSProperties,
          };
          return (
            <span key={id} className={styles.place} style={{ flexGrow: Math.max(0, weight) }}>
              {onPick ? (
                <BareButton
                  {...look}
                  tabIndex={-1}
                  data-current={id === currentId || undefined}
                  onClick={() => onPick(id)}
                >
                  {children}
                </BareButton>
              ) : (
                <span {...look}>{children}</span>
              )}
              {onShift && index > 0 && (
                <span
                  className={styles.divider}
                  onPointerDown={(event: PointerEvent) => dividers.grab(event, index)}
                />
              )}
            </span>
          );
        })}
      </div>
      {legend.length > 0 && (
        <ul className={styles.legend}>
          {legend.map(({ id, name, color, figure }) => (
            <li key={id}>
              <span className={styles.dot} style={{ background: color }} />
              <span dir="auto" className={styles.name}>
                {name}
              </span>{' '}
              {figure}
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}

import type { PointerEvent, ReactNode } from 'react';
import { BareButton } from '../../../components/kit';
import styles from './ShareBar.module.css';
import { type Shift, useDividers } from './useDividers';

export interface ShareSegment {
  id: string;
  /** Tells the whole of it, also where there is no room. */
  title: string;
  color: string;
  weight: number;
  children?: ReactNode;
}

interface ShareBarProps {
  hint: ReactNode;
  total: ReactNode;
  segments: readonly ShareSegment[];
  /** Stands out. */
  currentId?: string | null;
  onPick?: (id: string) => void;
  /** Weight passes from one neighbour to the other while the streamer drags the line between them. */
  onShift?: (shift: Shift) => void;
  /** The streamer lets go. */
  onShifted?: () => void;
}

/** Everything that can be drawn, each as wide as it is likely. */
export function ShareBar({ hint, total, segments, currentId, onPick, onShift, onShifted }: ShareBarProps) {
  const dividers = useDividers(segments, onShift, onShifted);
  return (
    <div className={styles.shares}>
      <div className={styles.head}>
        {hint}
        <span>{total}</span>
      </div>
      {/* The table below tells the same, and can be used without a pointer. */}
      <div ref={dividers.bar} className={styles.bar} aria-hidden="true">
        {segments.map(({ id, title, color, weight, children }, index) => (
          <span key={id} className={styles.place} style={{ flexGrow: Math.max(0, weight) }}>
            <BareButton
              tabIndex={-1}
              title={title}
              className={styles.segment}
              data-current={id === currentId || undefined}
              style={{ background: color }}
              onClick={() => onPick?.(id)}
            >
              {children}
            </BareButton>
            {onShift && index > 0 && (
              <span
                className={styles.divider}
                onPointerDown={(event: PointerEvent) => dividers.grab(event, index)}
              />
            )}
          </span>
        ))}
      </div>
    </div>
  );
}

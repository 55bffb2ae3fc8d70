import type { ReactNode } from 'react';
import { BareButton } from './Button';
import { useKeyedFlash } from './flash';
import styles from './ModeCards.module.css';

interface ModeOption<Id extends string> {
  id: Id;
  title: ReactNode;
  /** What choosing it means. */
  desc: ReactNode;
}

interface ModeCardsProps<Id extends string> {
  value: Id;
  options: readonly ModeOption<Id>[];
  onPick: (id: Id) => void;
  /** Names the choice for assistive technology. */
  label?: string;
  disabled?: boolean;
}

/** A choice among a few ways to play, each with its explanation. A picked card waits until its owner selects it. */
export function ModeCards<Id extends string>({
  value,
  options,
  onPick,
  label,
  disabled,
}: ModeCardsProps<Id>) {
  const [picked, flash] = useKeyedFlash<Id>();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div role="group" aria-label={label} className={styles.cards}>
      {options.map(({ id, title, desc }) => {
        const isActive = id === value;
        return (
          <BareButton
            key={id}
            className={styles.card}
            disabled={disabled}
            aria-pressed={isActive}
            data-pending={(id === picked && !isActive) || undefined}
            onClick={() => {
              // Back from a card that still waits is a choice too.
              if (isActive && (picked === null || picked === id)) return;
              flash(id);
              onPick(id);
            }}
          >
            <span className={styles.title}>
              {isActive ? '● ' : '○ '}
              {title}
            </span>
            <span className={styles.desc}>{desc}</span>
          </BareButton>
        );
      })}
    </div>
  );
}

import { displayInitial } from '@kelvo/protocol';
import type { CSSProperties, MouseEventHandler } from 'react';
import { TonedButton } from './Button';
import styles from './GiftThumb.module.css';

interface GiftThumbProps {
  /** None while no gift is chosen. */
  name?: string | null;
  icon?: string | null;
  size?: number;
}

export function GiftThumb({ name, icon, size = 34 }: GiftThumbProps) {
  const letter = name ? displayInitial(name) || '?' : '+';
  return (
    <span
      className={styles.thumb}
      aria-hidden="true"
      style={{ inlineSize: size, blockSize: size, fontSize: Math.round(size * 0.5) }}
    >
      {icon ? <img className={styles.icon} src={icon} alt="" loading="lazy" /> : letter}
    </span>
  );
}

interface GiftPreviewButtonProps extends Pick<GiftThumbProps, 'name' | 'icon'> {
  /** In place of the name while no gift is chosen. */
  emptyLabel: string;
  onClick: MouseEventHandler<HTMLButtonElement>;
  /** In px, or "auto" to fit the label. */
  width?: number | 'auto';
  ariaLabel?: string;
  caret?: boolean;
  disabled?: boolean;
  style?: CSSProperties;
}

/** Shows the chosen gift and leads to the choice of another. */
export function GiftPreviewButton({
  name,
  icon,
  emptyLabel,
  onClick,
  width = 192,
  ariaLabel,
  caret = true,
  disabled,
  style,
}: GiftPreviewButtonProps) {
  return (
    <TonedButton
      tone="ghost"
      data-align="start"
      aria-label={ariaLabel}
      disabled={disabled}
      onClick={onClick}
      style={{ inlineSize: width, ...style }}
    >
      <GiftThumb name={name} icon={icon} />
      <span dir="auto" className={name ? styles.name : styles.prompt}>
        {name || emptyLabel}
      </span>
      {caret && name && (
        <span className={styles.caret} aria-hidden="true">
          ▾
        </span>
      )}
    </TonedButton>
  );
}

import { STR } from '../../locales/first';
import styles from './Badge.module.css';

interface BadgeProps {
  tone: 'new' | 'special';
  text: string;
  /** Read out in place of the text. */
  name: string;
  /** Sits on the top edge of a thumbnail instead of beside a name. */
  corner?: boolean;
  'data-catalog-new'?: string;
  'data-style-special'?: boolean;
}

export function Badge({ tone, text, name, corner, ...marks }: BadgeProps) {
  return (
    <span
      {...marks}
      role="img"
      aria-label={name}
      className={styles.badge}
      data-tone={tone}
      data-corner={corner || undefined}
    >
      {text}
    </span>
  );
}

/** Marks a special look. */
export function SpecialTag({ corner = false }: { corner?: boolean }) {
  const { badge, accessibleLabel } = STR.catalogSpecial;
  return <Badge tone="special" text={badge} name={accessibleLabel} corner={corner} data-style-special />;
}

import styles from './FoldMark.module.css';

interface FoldMarkProps {
  isOpen: boolean;
  /** "▾" turns up when it opens, "▸" turns down. */
  sign?: '▾' | '▸';
}

/** Shows that a heading or a button unfolds something below it. */
export function FoldMark({ isOpen, sign = '▾' }: FoldMarkProps) {
  return (
    <span className={styles.mark} data-open={isOpen} data-sign={sign} aria-hidden="true">
      {sign}
    </span>
  );
}

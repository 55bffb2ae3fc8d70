/*
 * Wraps a question mark button in a hover popover that also opens at a press, with the whole help
 * text as the button's accessible name.
 */
import styles from './HelpHint.module.css';
import { HoverPopover } from './HoverPopover';

interface HelpHintProps {
  text: string;
  /**
   * The link appears only when both this and its label are given.
   */
  docHref?: string;
  docLabel?: string;
}

/** Help behind a mark: out of the way until it is wanted. */
export function HelpHint({ text, docHref, docLabel }: HelpHintProps) {
  return (
    <HoverPopover
      openOnPress
      trigger={
        <button type="button" className={styles.mark} aria-label={text}>
          ?
        </button>
      }
      content={
        <div className={styles.box}>
          {text}
          {docHref && docLabel && (
            <a className={styles.link} href={docHref} target="_blank" rel="noreferrer">
              {docLabel} ↗
            </a>
          )}
        </div>
      }
    />
  );
}

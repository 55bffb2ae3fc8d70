import { useState } from 'react';
import styles from './AccountPortrait.module.css';

interface AccountPortraitProps {
  /** Width and height of the picture in px. */
  size: number;
  avatarUrl?: string | null | undefined;
  isLoading: boolean;
  caption: string;
  /** The caption tells of something wrong. */
  isProblem?: boolean;
}

/** The face of an account that is being looked up, and how far that is. */
export function AccountPortrait({ size, avatarUrl, isLoading, caption, isProblem }: AccountPortraitProps) {
  const [missingUrl, setMissingUrl] = useState<string>();
  return (
    <div className={styles.portrait}>
      <span
        className={styles.face}
        style={{ inlineSize: size, blockSize: size, fontSize: Math.round(size * 0.4) }}
      >
        {!avatarUrl && <span aria-hidden="true">{isLoading ? '…' : '@'}</span>}
        {avatarUrl && avatarUrl !== missingUrl && (
          <img src={avatarUrl} alt="" onError={() => setMissingUrl(avatarUrl)} />
        )}
      </span>
      <p role="status" dir="auto" className={styles.caption} data-problem={isProblem || undefined}>
        {caption}
      </p>
    </div>
  );
}

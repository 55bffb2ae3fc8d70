import { type CSSProperties, type ReactNode, useState } from 'react';
import styles from './Picture.module.css';

interface PictureProps {
  src?: string | undefined;
  /** Stands there when there is no picture, or none that can be loaded. */
  children: ReactNode;
  /** The colour that the thing has elsewhere. */
  color?: string | undefined;
  title?: string;
}

/** What can be won, at the start of its line. */
export function Picture({ src, children, color, title }: PictureProps) {
  const [missing, setMissing] = useState<string | null>(null);
  return (
    <span
      className={styles.frame}
      style={{ '--color': color } as CSSProperties}
      title={title}
      aria-hidden="true"
    >
      {src === undefined || missing === src ? (
        children
      ) : (
        <img key={src} className={styles.picture} src={src} alt="" onError={() => setMissing(src)} />
      )}
    </span>
  );
}

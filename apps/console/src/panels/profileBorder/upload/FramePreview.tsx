import type { FrameAperture } from '@kelvo/protocol';
import type { CSSProperties } from 'react';
import styles from './upload.module.css';

/** Anybody's face. */
const SAMPLE_AVATAR = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path fill="#dfe5f2" d="M0 0h100v100H0z"/>' +
    '<g fill="#8d9bb8"><circle cx="50" cy="40" r="18"/><path d="M14 100a36 36 0 0 1 72 0z"/></g></svg>',
)}`;

/** The avatar reaches a little under the frame, so that no gap shows between them. */
const AVATAR_OVERSCAN = 1.08;

interface FramePreviewProps {
  frameUrl: string;
  aperture: FrameAperture;
  size?: number;
}

/** An avatar in a frame; the part that shows is marked. */
export function FramePreview({ frameUrl, aperture: { cx, cy, r }, size = 240 }: FramePreviewProps) {
  const circle = (scale: number): CSSProperties => ({
    left: `${cx * 100}%`,
    top: `${cy * 100}%`,
    width: `${r * 200 * scale}%`,
  });
  return (
    <div className={styles.preview} style={{ inlineSize: size, blockSize: size }}>
      <img src={SAMPLE_AVATAR} alt="" className={styles.avatar} style={circle(AVATAR_OVERSCAN)} />
      <img src={frameUrl} alt="" className={styles.picture} />
      <span className={styles.visible} style={circle(1)} />
      <span className={styles.column} style={{ left: `${cx * 100}%` }} />
      <span className={styles.row} style={{ top: `${cy * 100}%` }} />
    </div>
  );
}

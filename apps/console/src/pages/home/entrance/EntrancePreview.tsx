import { FULL_STAGE_PORTRAIT_SIZE } from '@kelvo/protocol';
import { useRef } from 'react';
import { usePreviewContentBox } from '../../../components/stage/previewFrame';
import { useWidgetPreview } from '../../../components/stage/useWidgetPreview';
import { STR } from '../../../locales/first';
import { mutedEntrancePreviewSrc } from '../../../services/overlay/links';
import styles from './HomeVipEntrance.module.css';

const PREVIEW_HEIGHT = 300;
const [STAGE_WIDTH, STAGE_HEIGHT] = FULL_STAGE_PORTRAIT_SIZE;
const SCALE = PREVIEW_HEIGHT / STAGE_HEIGHT;

/** What plays on the entrance video's overlay, without its sound. Takes no room while nothing plays. */
export function EntrancePreview() {
  const { previewSrc } = useWidgetPreview('vipEntrance');
  if (!previewSrc) return null;
  const src = mutedEntrancePreviewSrc(previewSrc);
  // Another page has played nothing yet.
  return <PreviewFrame key={src} src={src} />;
}

function PreviewFrame({ src }: { src: string }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const box = usePreviewContentBox(frame, src);
  const isPlaying = box?.widget === 'vipEntrance' && box.h > 0;
  const { homePreviewTitle, homePreviewMuted } = STR.vipEntrance;
  return (
    <div className={styles.preview} data-playing={isPlaying || undefined} aria-hidden={!isPlaying}>
      <div
        className={styles.screen}
        style={{ inlineSize: Math.round(STAGE_WIDTH * SCALE), blockSize: PREVIEW_HEIGHT }}
      >
        <iframe
          ref={frame}
          src={src}
          title={homePreviewTitle}
          className={styles.frame}
          style={{ inlineSize: STAGE_WIDTH, blockSize: STAGE_HEIGHT, scale: SCALE }}
          tabIndex={-1}
          allow="autoplay"
        />
      </div>
      <p className={styles.note}>{homePreviewMuted}</p>
    </div>
  );
}

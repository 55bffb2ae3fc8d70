import { FULL_STAGE_PORTRAIT_SIZE } from '@kelvo/protocol';
import { useStore } from 'zustand';
import { usePreviewContentBox, usePreviewSwitch } from '../../../components/stage/previewFrame';
import type { PreviewSwitch } from '../../../components/stage/previewSwitch';
import { useWidgetPreview } from '../../../components/stage/useWidgetPreview';
import { STR } from '../../../locales/first';
import { mutedEntrancePreviewSrc } from '../../../services/overlay/links';
import styles from './HomeVipEntrance.module.css';

const PREVIEW_HEIGHT = 300;
const [STAGE_WIDTH, STAGE_HEIGHT] = FULL_STAGE_PORTRAIT_SIZE;
const SCALE = PREVIEW_HEIGHT / STAGE_HEIGHT;

/** What plays on the entrance video's overlay, without its sound. Takes no room while nothing plays. */
export function EntrancePreview() {
  const { previewSrc, routeWidget } = useWidgetPreview('vipEntrance');
  const preview = usePreviewSwitch(routeWidget, previewSrc && mutedEntrancePreviewSrc(previewSrc));
  const { src, load } = useStore(preview.view);
  // Another page has played nothing yet.
  return src ? <PreviewFrame key={load} src={src} preview={preview} /> : null;
}

function PreviewFrame({ src, preview }: { src: string; preview: PreviewSwitch }) {
  const box = usePreviewContentBox(preview.frame, src);
  const isPlaying = box?.widget === 'vipEntrance' && box.h > 0;
  const { homePreviewTitle, homePreviewMuted } = STR.vipEntrance;
  return (
    <div className={styles.preview} data-playing={isPlaying || undefined} aria-hidden={!isPlaying}>
      <div
        className={styles.screen}
        style={{ inlineSize: Math.round(STAGE_WIDTH * SCALE), blockSize: PREVIEW_HEIGHT }}
      >
        <iframe
          ref={preview.attach}
          src={src}
          onLoad={preview.onFrameLoad}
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

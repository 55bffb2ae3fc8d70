import type { Ref } from 'react';
import { WIDGET_META, type WidgetId } from '../../catalogue/widgetCatalogue';
import { STR } from '../../locales/first';
import { classNames } from '../kit/classNames';
import styles from './StageContent.module.css';
import type { StageBox } from './stageBox';

interface StageContentProps extends StageBox {
  widget: WidgetId;
  /** Nothing while no page can be loaded yet. */
  previewSrc: string | undefined;
  /** Another number loads the page anew. */
  load?: number;
  frameRef: Ref<HTMLIFrameElement>;
  onFrameLoad: () => void;
  /** What is to be seen is not there yet; the page goes on out of sight. */
  loading?: boolean;
}

/** The overlay page of a widget, scaled down. */
export function StageContent(props: StageContentProps) {
  const { widget, stageW, stageH, sugW, sugH, iframeTransform, previewSrc, loading = false } = props;
  return (
    <div className={styles.content} style={{ inlineSize: stageW, blockSize: stageH }}>
      {previewSrc && (
        <iframe
          // A frame of its own for every load: in the old one, an address that differs only behind the "#" loads
          // nothing, and every other one would stand in the way of the window's "Back".
          key={props.load}
          ref={props.frameRef}
          src={previewSrc}
          title={STR.widgetPreview.previewTitle(WIDGET_META[widget].label)}
          className={classNames(styles.frame, loading && styles.waiting)}
          style={{ inlineSize: sugW, blockSize: sugH, transform: iframeTransform }}
          aria-hidden={loading || undefined}
          tabIndex={-1}
          allow="autoplay"
          onLoad={props.onFrameLoad}
        />
      )}
      {(loading || !previewSrc) && <span className={styles.loading}>{STR.common.loading}</span>}
    </div>
  );
}

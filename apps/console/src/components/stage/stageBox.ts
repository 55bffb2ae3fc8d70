import { isFiniteNumber } from '@kelvo/protocol';
import { AUDIO_ONLY_WIDGETS, WIDGET_META, type WidgetId } from '../../catalogue/widgetCatalogue';
import type { PreviewContentBox } from './previewMessages';

/** How large a widget stands in the preview. Lengths are in px; those of a page are in the page's own. */

/** The warmup board is made of a few large letters: larger than this it would only push the buttons away. */
const WARMUP_PREVIEW_MAX_H = 560;
/** A lack of height makes no widget smaller than this; the column scrolls instead. */
const PREVIEW_MIN_STAGE_H = 320;
const MIN_STAGE_CONTENT_H = 120;
/** What the compact view of the PK stage shows of its height, as a share of its width. */
const COMPACT_PK_RATIO = 0.49;

export interface StageBox {
  /** The size at which the page is laid out. */
  sugW: number;
  sugH: number;
  stageW: number;
  stageH: number;
  iframeTransform: string;
}

export function parseSuggestedSize(suggestedSize: string): { sugW: number; sugH: number } {
  const [, width, height] = /^(\d+)×(\d+)$/.exec(suggestedSize) ?? [];
  return width && height ? { sugW: Number(width), sugH: Number(height) } : { sugW: 720, sugH: 720 };
}

/** Never above 1: nothing is enlarged. */
export function previewScale(
  widget: string,
  colW: number,
  contentW: number,
  contentH: number,
  availH?: number,
): number {
  const limits = [1, colW / contentW];
  if (contentH > 0 && widget === 'warmup') limits.push(WARMUP_PREVIEW_MAX_H / contentH);
  if (contentH > 0 && isFiniteNumber(availH)) limits.push(Math.max(PREVIEW_MIN_STAGE_H, availH) / contentH);
  return Math.min(...limits);
}

type StageSizing = (contentW: number, contentH: number) => { stageW: number; stageH: number; scale: number };

export function computeStageBox(
  widget: WidgetId,
  sizing: StageSizing,
  suggestedSize = WIDGET_META[widget].suggestedSize,
): StageBox {
  const { sugW, sugH } = parseSuggestedSize(suggestedSize);
  const { previewFocus: focus } = WIDGET_META[widget];
  const { stageW, stageH, scale } = sizing(focus?.w ?? sugW, focus?.h ?? sugH);
  const shift = focus ? ` translate(${-focus.x}px, ${-focus.y}px)` : '';
  return { sugW, sugH, stageW, stageH, iframeTransform: `scale(${scale})${shift}` };
}

/** The height of the page that is worth showing, as the page itself reports it. */
export function stageContentHeight(
  widget: string,
  designH: number,
  box: PreviewContentBox | undefined,
): number {
  if (box?.widget !== widget) return designH;
  if (widget === 'vipEntrance' && box.h === 0) return 0;
  return Math.min(designH, Math.max(MIN_STAGE_CONTENT_H, Math.ceil(box.h)));
}

interface ColumnSpace {
  colW: number;
  availH: number | undefined;
  contentBox: PreviewContentBox | undefined;
  /** Some fan has an entrance video, so that there will be something to see. */
  hasEntranceVideo: boolean;
}

/** How the preview column sizes its stage. */
export function columnSizing(
  widget: WidgetId,
  { colW, availH, contentBox, hasEntranceVideo }: ColumnSpace,
): StageSizing {
  const isEmpty =
    AUDIO_ONLY_WIDGETS.includes(widget) ||
    (widget === 'vipEntrance' && contentBox?.widget !== widget && !hasEntranceVideo);
  return (contentW, contentH) => {
    const scale = previewScale(widget, colW, contentW, contentH, availH);
    return {
      scale,
      stageW: Math.round(contentW * scale),
      stageH: isEmpty ? 0 : Math.round(stageContentHeight(widget, contentH, contentBox) * scale),
    };
  };
}

export function compactPkHeight(stageW: number, stageH: number): number {
  return Math.min(stageH, Math.round(stageW * COMPACT_PK_RATIO));
}

import { type DesignSize, WIDGET_DESIGN_SIZE } from '../looks/widgetSizes';
import { clamp } from '../room/values';
import {
  giftCounterAutoPerPage,
  giftCounterLayoutShape,
  giftCounterScalePercent,
  giftCounterShownCount,
  giftCounterSlotsPerPage,
  resolveGiftCounterDisplay,
  type StoredGiftCounter,
} from './giftCounter';

/** The canvas of the gift counter, which follows its arrangement and the number of its items. */

export const GIFT_COUNTER_ROW_SLOT_WIDTH = 200;
/** A counter of one row, frame included. */
export const GIFT_COUNTER_ROW_DESIGN_HEIGHT = 180;
/** The frame above and below the rows. */
export const GIFT_COUNTER_ROWS_CHROME_HEIGHT = 70;
/** Added to each row when the labels stand below the icons. */
export const GIFT_COUNTER_ROW_BELOW_EXTRA_HEIGHT = 50;
/** The frame left and right of the rows. */
const ROWS_CHROME_WIDTH = 40;

/** The size at a scale of 100 percent. */
export function giftCounterBaseDesignSize(gc: StoredGiftCounter | null | undefined): DesignSize {
  const display = resolveGiftCounterDisplay(gc);
  const columnSize = WIDGET_DESIGN_SIZE.giftCounter;
  if (display.arrangement === 'column') return columnSize;

  const shown = giftCounterShownCount({ ...gc, display });
  const perPage =
    display.paging === 'fit' ? giftCounterAutoPerPage(display.arrangement) : giftCounterSlotsPerPage(display);
  const { columns, rows } = giftCounterLayoutShape(clamp(shown, 1, perPage), display.arrangement);
  const rowHeight =
    GIFT_COUNTER_ROW_DESIGN_HEIGHT -
    GIFT_COUNTER_ROWS_CHROME_HEIGHT +
    (display.labelPosition === 'below' ? GIFT_COUNTER_ROW_BELOW_EXTRA_HEIGHT : 0);
  return [
    Math.max(columnSize[0], ROWS_CHROME_WIDTH + columns * GIFT_COUNTER_ROW_SLOT_WIDTH),
    GIFT_COUNTER_ROWS_CHROME_HEIGHT + rows * rowHeight,
  ];
}

export function giftCounterDesignSize(gc: StoredGiftCounter | null | undefined): DesignSize {
  const scale = giftCounterScalePercent(gc?.display?.scalePercent) / 100;
  const [width, height] = giftCounterBaseDesignSize(gc);
  return [Math.ceil(width * scale), Math.ceil(height * scale)];
}

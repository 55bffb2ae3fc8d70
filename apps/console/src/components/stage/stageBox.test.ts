/*
 * Checks the arithmetic that fits a widget's page into the preview column: the scale, the visible
 * height and the measured space. Expected values are worked out for a column 340 px wide with 600
 * px of height left.
 */
import { expect, test } from 'vitest';
import { columnSizing, computeStageBox, previewScale, stageContentHeight } from './stageBox';
import { spaceFor } from './stageSpace';

const column = { colW: 340, availH: 600, contentBox: undefined, hasEntranceVideo: false };
const boxOf = (widget: 'pk' | 'hostFrame' | 'vipEntrance', more = {}, size?: string) => {
  const { stageW, stageH, iframeTransform } = computeStageBox(
    widget,
    columnSizing(widget, { ...column, ...more }),
    size,
  );
  return [stageW, stageH, iframeTransform];
};

test('a widget takes the width, then the height that is left, but never less than 320', () => {
  expect(boxOf('pk')).toEqual([338, 600, 'scale(0.3125)']);
  // The 200 px left are raised to 320 before dividing by the page's 1920.
  expect(boxOf('pk', { availH: 200 })).toEqual([180, 320, `scale(${320 / 1920})`]);
  // A plain letter x is not the × that the size needs, so the page falls back to 720 by 720.
  expect(boxOf('pk', {}, '100x50')).toEqual([340, 340, `scale(${340 / 720})`]);
  expect(boxOf('hostFrame')).toEqual([190, 130, 'scale(1) translate(-17px, -72px)']);
  // 560 / 1000 is tighter than the width's 340 / 600; in the next case both limits exceed 1, so 1
  // wins.
  expect(previewScale('warmup', 340, 600, 1000)).toBe(0.56);
  expect(previewScale('warmup', 340, 200, 100)).toBe(1);
});

test('the stage is as high as what the page draws', () => {
  const contentHeight = (h: number, widget = 'wheel') => stageContentHeight('wheel', 1920, { widget, h });
  expect([contentHeight(90), contentHeight(700.2), contentHeight(2000), contentHeight(500, 'dice')]).toEqual([
    120, 701, 1920, 1920,
  ]);
  // A reported 0 hides the stage even though 600 px are free; 960 at scale 0.3125 gives 300.
  const playing = (h: number) => ({ contentBox: { widget: 'vipEntrance', h } });
  const heights = [{}, { hasEntranceVideo: true }, playing(0), playing(960)].map(
    (more) => boxOf('vipEntrance', more)[1],
  );
  expect(heights).toEqual([0, 600, 0, 300]);
});

// The height left is 700 − (500 − 400) = 600. One pixel more of content must return the same
// object; two give 598.
test('measuring and scaling do not keep each other going', () => {
  const measured = { columnH: 700, contentW: 350, contentH: 500, stageH: 400 };
  const known = spaceFor({ colW: 356, availH: undefined }, measured);
  expect(known).toEqual({ colW: 350, availH: 600 });
  expect(spaceFor(known, { ...measured, contentH: 501 })).toBe(known);
  expect(spaceFor(known, { ...measured, stageH: 0 })).toBe(known);
  expect(spaceFor(known, { ...measured, contentH: 502 }).availH).toBe(598);
});

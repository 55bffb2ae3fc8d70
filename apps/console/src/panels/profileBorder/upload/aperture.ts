import {
  clamp,
  type FrameAperture,
  PROFILE_BORDER_CUSTOM_APERTURE_CENTER_RANGE,
  PROFILE_BORDER_CUSTOM_APERTURE_RADIUS_RANGE,
} from '@kelvo/protocol';

/** The round hole of an uploaded frame, in which the avatar shows. */

export const APERTURE_CENTER_RANGE = PROFILE_BORDER_CUSTOM_APERTURE_CENTER_RANGE;
export const APERTURE_RADIUS_RANGE = PROFILE_BORDER_CUSTOM_APERTURE_RADIUS_RANGE;

/** Of 255: a softer pixel belongs to the hole. */
const ALPHA_TRANSPARENT_BELOW = 20;

const round4 = (value: number) => Math.round(value * 10_000) / 10_000;

export function clampAperture({ cx, cy, r }: FrameAperture): FrameAperture {
  return {
    cx: round4(clamp(cx, ...APERTURE_CENTER_RANGE)),
    cy: round4(clamp(cy, ...APERTURE_CENTER_RANGE)),
    r: round4(clamp(r, ...APERTURE_RADIUS_RANGE)),
  };
}

export interface DetectedAperture {
  aperture: FrameAperture;
  /** Why a usual hole was taken in place of the picture's own. */
  warning?: 'no_center_hole' | 'hole_out_of_range';
}

/**
 * Finds the clear region around the middle of a picture. `stride` is the number of bytes of a pixel, `offset` the place
 * of its opacity among them.
 */
export function detectAperture(
  data: ArrayLike<number>,
  width: number,
  height: number,
  { stride = 1, offset = 0 } = {},
): DetectedAperture {
  const isClear = (pixel: number) => (data[pixel * stride + offset] ?? 255) < ALPHA_TRANSPARENT_BELOW;
  const middle = Math.floor(height / 2) * width + Math.floor(width / 2);
  if (!isClear(middle)) return { aperture: { cx: 0.5, cy: 0.5, r: 0.3 }, warning: 'no_center_hole' };

  const { left, right, top, bottom } = regionAround(middle, width, height, isClear);
  const r = ((right - left) / width + (bottom - top) / height) / 4;
  const [least, most] = APERTURE_RADIUS_RANGE;
  if (r <= least || r >= most)
    return { aperture: { cx: 0.5, cy: 0.5, r: 0.2 }, warning: 'hole_out_of_range' };
  const cx = (left + right) / 2 / width;
  const cy = (top + bottom) / 2 / height;
  return { aperture: { cx: round4(cx), cy: round4(cy), r: round4(r) } };
}

/** How far the pixels reach that are connected with the first one, side by side. */
function regionAround(first: number, width: number, height: number, isInside: (pixel: number) => boolean) {
  const waiting = new Int32Array(width * height);
  const isSeen = new Uint8Array(width * height);
  const reach = { left: width, right: 0, top: height, bottom: 0 };
  let count = 0;

  function visit(pixel: number) {
    if (isSeen[pixel] || !isInside(pixel)) return;
    isSeen[pixel] = 1;
    waiting[count++] = pixel;
  }

  visit(first);
  while (count > 0) {
    const pixel = waiting[--count] as number;
    const x = pixel % width;
    const y = (pixel - x) / width;
    reach.left = Math.min(reach.left, x);
    reach.right = Math.max(reach.right, x);
    reach.top = Math.min(reach.top, y);
    reach.bottom = Math.max(reach.bottom, y);
    if (x > 0) visit(pixel - 1);
    if (x < width - 1) visit(pixel + 1);
    if (y > 0) visit(pixel - width);
    if (y < height - 1) visit(pixel + width);
  }
  return reach;
}

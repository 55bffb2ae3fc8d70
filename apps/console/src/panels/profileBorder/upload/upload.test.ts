/*
 * Checks the upload path at its limits: finding the hole, accepting a file, fitting it into a
 * square and falling back to PNG. Hole detection gets plain byte arrays with one byte per pixel,
 * so it needs no canvas; the PNG test replaces two canvas methods by its own.
 */
import { expect, test, vi } from 'vitest';
import { detectAperture } from './aperture';
import { encodeFrame } from './encodeFrame';
import { checkFrameFile, fitIntoSquare } from './frameFile';

const SIDE = 512;

/** A picture that is clear where `isClear` says so; one byte for each pixel. */
function picture(isClear: (x: number, y: number) => boolean): Uint8Array {
  // The values on either side of the limit: 19 is still clear, 20 no longer.
  return Uint8Array.from({ length: SIDE * SIDE }, (_, at) =>
    isClear(at % SIDE, Math.floor(at / SIDE)) ? 19 : 20,
  );
}
/**
 * Both ends belong to the square: 128 to 383 is 256 pixels wide.
 */
const isIn = (from: number, to: number) => (x: number, y: number) =>
  Math.min(x, y) >= from && Math.max(x, y) <= to;

// For the first hole the centre is (128 + 383) / 2 / 512 = 0.499 and the radius (255 / 512 + 255 /
// 512) / 4 = 0.249. The clear corners must not change this, as they aren't connected with the
// middle. A wholly clear picture gives a radius of 0.499, which has to be refused.
test.each([
  ['a hole in the middle', isIn(128, 383), { aperture: { cx: 0.499, cy: 0.499, r: 0.249 } }],
  [
    'a hole, and clear corners that it does not reach',
    (x: number, y: number) => isIn(128, 383)(x, y) || !isIn(20, 490)(x, y),
    { aperture: { cx: 0.499, cy: 0.499, r: 0.249 } },
  ],
  ['no hole', isIn(0, 100), { aperture: { cx: 0.5, cy: 0.5, r: 0.3 }, warning: 'no_center_hole' }],
  [
    'a hole that is open to the edge',
    () => true,
    { aperture: { cx: 0.5, cy: 0.5, r: 0.2 }, warning: 'hole_out_of_range' },
  ],
])('%s', (_, isClear, found) => {
  expect(detectAperture(picture(isClear), SIDE, SIDE)).toEqual(found);
});

// A known type outweighs the name, an empty one leaves the decision to the extension, and exactly
// 20 MiB is still accepted.
test.each([
  [{ type: 'image/gif', name: 'a.png', size: 1 }, 'unsupported_type'],
  [{ type: '', name: 'a.JPEG', size: 20 * 1024 ** 2 }, undefined],
  [{ type: 'image/png', name: 'a', size: 20 * 1024 ** 2 + 1 }, 'too_large'],
])('the file %o: %s', (file, problem) => {
  expect(checkFrameFile(file)).toBe(problem);
});

test('a small wide picture fills the width of the square', () => {
  // The scale is 512 / 128 = 4, so the height becomes 256, with (512 - 256) / 2 = 128 left above.
  expect(fitIntoSquare(128, 64, SIDE)).toEqual({ x: 0, y: 128, w: 512, h: 256 });
});

// The limit is 400 KiB: 500 fails and 350 at side 384 passes; in the second row even 410 at side
// 256 is too much.
test.each([
  [{ 512: 500, 384: 350 }, 350],
  [{ 512: 500, 384: 450, 256: 410 }, 'too_large'],
])('without WebP, PNGs of %o KiB give %s', (sizes: Record<number, number>, sent) => {
  const brush = { drawImage() {} } as unknown as CanvasRenderingContext2D;
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(brush as never);
  // Answers with a PNG whatever is asked for, as a browser without WebP does; the size depends on
  // the canvas width.
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockImplementation(function (this: HTMLCanvasElement) {
    return `data:image/png;base64,${btoa('x'.repeat((sizes[this.width] ?? 0) * 1024))}`;
  });
  const encoded = encodeFrame(Object.assign(document.createElement('canvas'), { width: SIDE, height: SIDE }));
  expect(typeof encoded === 'object' ? atob(encoded.image).length / 1024 : encoded).toBe(sent);
});

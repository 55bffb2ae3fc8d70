import { type Canvas, downwards } from '../canvas/canvas';
import type { Colour } from '../canvas/colour';
import { rect } from '../canvas/shape';
import { LOOKS, type Look } from '../looks';
import type { Thing } from '../things/brush';

/** Draws a picture 100 units high, and 100 wide unless its format says otherwise. */
export type Drawing = (canvas: Canvas) => void;

/** The same in motion: `time` goes from 0 to 1, where it begins anew. */
export type Motion = (canvas: Canvas, time: number) => void;

/** The pictures of some families of styles: axis, id, drawing. */
export type AxisPictures = Readonly<Record<string, Readonly<Record<string, Drawing>>>>;

export function ground(canvas: Canvas, [top, bottom]: readonly [Colour, Colour]) {
  canvas.fill(rect(0, 0, canvas.width, canvas.height), downwards(0, canvas.height, top, bottom));
}

/** Draws a thing `size` units high around (x, y). */
export function place(
  canvas: Canvas,
  thing: Thing,
  look: Look,
  x: number,
  y: number,
  size: number,
  turn = 0,
) {
  canvas.at(x, y, size / 100, () => thing(canvas, look), turn);
}

/** A look close to a shared one. */
export function variant(base: keyof typeof LOOKS, change: Partial<Look> = {}): Look {
  return { ...LOOKS[base], ...change };
}

export interface Picture {
  /** In the drawing's units, of which the height has 100. */
  width: number;
  draw: Motion;
  /** One for a still picture when absent. */
  frames?: number;
  /** How many pixels high the file is; enough for the large preview when absent. */
  rows?: number;
}

/** Pictures that follow no axis, by their path within the page. */
export type FilePictures = Readonly<Record<string, Picture>>;

/** The same made for every style of an axis. */
export function each<Style, Made>(
  styles: Readonly<Record<string, Style>>,
  make: (style: Style, id: string) => Made,
): Record<string, Made> {
  return Object.fromEntries(Object.entries(styles).map(([id, style]) => [id, make(style, id)]));
}

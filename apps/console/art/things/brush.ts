import { type Canvas, downwards, type Paint } from '../canvas/canvas';
import { type Colour, darker, faded, lighter } from '../canvas/colour';
import { circle, line, path, type Shape, star } from '../canvas/shape';

/** The colours that a style is made of. */
export interface Palette {
  /** Behind everything, from top to bottom. */
  ground: readonly [Colour, Colour];
  /** The surface that a widget lies on. */
  panel: Colour;
  accent: Colour;
  second: Colour;
  /** For lines and letters on the panel. */
  ink: Colour;
}

/** Draws a thing around (0, 0), about 100 units wide and high. */
export type Thing = (canvas: Canvas, palette: Palette) => void;

/** A surface lit from above, between the heights that it reaches. */
export function lit(colour: Colour, top = -50, bottom = 50): Paint {
  return downwards(top, bottom, lighter(colour, 0.35), colour, darker(colour, 0.22));
}

/** A solid thing: lit, and set off from its ground by a darker edge. */
export function solid(canvas: Canvas, shape: Shape, colour: Colour, edge = 4) {
  const heights = shape.flat().map(([, y]) => y);
  canvas.stroke(shape, edge, darker(colour, 0.5));
  canvas.fill(shape, lit(colour, Math.min(...heights), Math.max(...heights)));
}

/** A line of light. */
export function neon(canvas: Canvas, shape: Shape, colour: Colour, width = 6) {
  canvas.glow(shape, colour, width, 0.8, width);
  canvas.stroke(shape, width, colour).stroke(shape, width * 0.35, lighter(colour, 0.75));
}

export function sparkle(canvas: Canvas, x: number, y: number, size: number, colour: Colour = '#ffffff') {
  canvas
    .glow(circle(x, y, size * 0.5), colour, size * 0.5, 0.6)
    .fill(star(x, y, size, 4, size * 0.22), colour);
}

/** The same "random" number from 0 to 1 for the same seed. */
export function scatter(seed: number): number {
  return Math.abs((Math.sin(seed * 127.1 + 11.7) * 43758.5453) % 1);
}

/** Small lights here and there. */
export function stars(canvas: Canvas, count: number, colour: Colour, seed = 1) {
  for (let index = 0; index < count; index++) {
    const [x, y] = [scatter(seed + index) * 100 - 50, scatter(seed + index + 50) * 100 - 50];
    canvas.fill(circle(x, y, 0.8 + 1.4 * scatter(seed + index + 90)), faded(colour, 0.9));
  }
}

export const HEART = path(
  'M0 44 C-62 2 -50 -42 -22 -42 C-8 -42 0 -32 0 -24 C0 -32 8 -42 22 -42 C50 -42 62 2 0 44Z',
);
export const BOLT = path('M12 -48 L-32 8 L-6 8 L-14 48 L32 -14 L5 -14Z');
export const CROWN = path('M-40 34 L-48 -24 L-22 2 L0 -40 L22 2 L48 -24 L40 34Z');
export const FLAME = path(
  'M2 -48 C10 -18 38 -10 34 20 C30 48 -30 48 -34 18 C-35 2 -20 -6 -18 -20 C-8 -10 -6 -4 -4 2 C4 -12 -6 -30 2 -48Z',
);
export const MOON = path(
  'M14 -46 C-28 -44 -50 -8 -36 22 C-22 50 20 54 40 24 C14 32 -10 16 -10 -10 C-10 -26 0 -38 14 -46Z',
);
export const LEAF = path('M-36 40 C-48 -10 -10 -46 42 -42 C46 10 14 46 -28 34Z');
export const DROP = path('M0 -48 C14 -18 34 0 34 18 C34 56 -34 56 -34 18 C-34 0 -14 -18 0 -48Z');
export const SHIELD = path(
  'M0 -48 C14 -38 28 -36 42 -36 C44 8 26 36 0 48 C-26 36 -44 8 -42 -36 C-28 -36 -14 -38 0 -48Z',
);

export function heart(canvas: Canvas, x: number, y: number, size: number, colour: Colour) {
  canvas.at(x, y, size / 50, () => {
    solid(canvas, HEART, colour);
    canvas.stroke(path('M-30 -22 Q-26 -32 -16 -32'), 6, '#ffffff', 0.7);
  });
}

/** Someone: head and shoulders in a disc. */
export function person(canvas: Canvas, x: number, y: number, radius: number, colour: Colour, rim?: Colour) {
  canvas.at(x, y, radius / 50, () => {
    const disc = circle(0, 0, 50);
    if (rim) canvas.stroke(disc, 14, rim);
    canvas.fill(disc, lit(colour));
    canvas.within(disc, () => {
      canvas.fill(circle(0, -10, 17), lighter(colour, 0.8)).fill(circle(0, 50, 33), lighter(colour, 0.8));
    });
  });
}

/** A line of writing, too small to read. */
export function writing(canvas: Canvas, x: number, y: number, length: number, colour: Colour, height = 4) {
  canvas.stroke(line([x + height / 2, y], [x + length - height / 2, y]), height, colour);
}

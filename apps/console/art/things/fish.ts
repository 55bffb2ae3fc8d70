/*
 * Paints a fish and a shrimp, both facing left, from two colours supplied by the caller, laying
 * down the outer parts first so that the body covers where they join.
 */
import type { Canvas } from '../canvas/canvas';
import { type Colour, darker, faded, WHITE } from '../canvas/colour';
import { circle, line, path } from '../canvas/shape';
import { lit, solid } from './brush';

export function fish(canvas: Canvas, body: Colour, fins: Colour) {
  solid(canvas, path('M26 0 L48 -24 Q42 0 48 24Z'), fins);
  solid(canvas, path('M-6 -22 Q6 -44 24 -30 L16 -14Z'), fins);
  solid(canvas, path('M-46 2 Q-26 -30 8 -24 Q24 -18 32 0 Q22 22 6 25 Q-28 30 -46 2Z'), body);
  canvas
    .stroke(path('M-16 -20 Q-8 0 -16 22'), 3, faded(WHITE, 0.7))
    .fill(circle(-29, -4, 5.5), WHITE)
    .fill(circle(-30, -4, 3), '#1c2030');
  // The pale scale marks are the same curve moved along x, bulging 7 to the right.
  for (const x of [0, 12]) canvas.stroke(path(`M${x} -12 Q${x + 7} 0 ${x} 12`), 2.5, faded(WHITE, 0.55));
}

export function shrimp(canvas: Canvas, body: Colour, legs: Colour) {
  canvas.stroke(path('M-34 -16 Q-50 -40 -20 -46 M-32 -20 Q-40 -48 0 -48'), 2.5, legs);
  for (const [x, y] of [
    [-14, 10],
    [0, 14],
    [12, 10],
  ] as const)
    canvas.stroke(line([x, y], [x - 6, y + 16]), 4, legs);
  const back = path('M-38 -12 Q-10 -36 18 -18 Q40 0 24 30');
  // One curve is stroked twice, 27 wide in a dark tone and then 22 in the body colour, which
  // leaves an outline of 2.5 along each edge.
  canvas.stroke(back, 27, darker(body, 0.5)).stroke(back, 22, lit(body));
  solid(canvas, path('M16 28 L4 48 L22 40 L38 48 L34 26Z'), legs, 3);
  for (const [x, y, turn] of [
    [-6, -24, 0.02],
    [12, -18, 0.08],
    [24, -4, 0.16],
  ] as const)
    canvas.at(x, y, 1, () => canvas.stroke(line([0, -11], [0, 11]), 2.5, darker(body, 0.3)), turn);
  canvas.fill(circle(-32, -15, 4), '#1c2030');
}

/*
 * Draws a die standing on its shadow, seen from above with three faces showing. A DieMaterial
 * gives the colours and an optional finish, and die turns it into a drawing that paints the
 * background, the shadow, the faces and a highlight in that order. DICE holds the materials of the
 * dice axis; die also accepts materials built elsewhere, as the board pictures do.
 */
import type { Canvas } from '../canvas/canvas';
import { type Colour, darker, faded, lighter, WHITE } from '../canvas/colour';
import { ellipse, line, path, polygon } from '../canvas/shape';
import { scatter } from '../things/brush';
import { type AxisPictures, type Drawing, each, ground } from './drawing';

export interface DieMaterial {
  ground: readonly [Colour, Colour];
  face: Colour;
  pips: Colour;
  /**
   * "light" glows and edges the faces in the pip colour, "glass" lets a little of the background
   * through, and "marble" and "wood" add veins. Without a finish the faces are plain and opaque.
   */
  finish?: 'light' | 'glass' | 'marble' | 'wood';
}

/**
 * Top, left and right, showing one, five and three pips. Neighbours share corner points, and the
 * outer ones recur in the outline inside die, so they must be moved together.
 */
const DIE_FACES = [
  { outline: polygon([50, 10], [86, 28], [50, 47], [14, 28]), light: 0.3, pips: [[50, 28]] },
  {
    outline: polygon([14, 28], [50, 47], [50, 90], [14, 70]),
    light: 0,
    pips: [
      [23, 42],
      [41, 52],
      [32, 59],
      [23, 64],
      [41, 75],
    ],
  },
  {
    outline: polygon([50, 47], [86, 28], [86, 70], [50, 90]),
    light: -0.22,
    pips: [
      [59, 75],
      [68, 59],
      [77, 43],
    ],
  },
] as const;

export function die({ ground: behind, face, pips, finish }: DieMaterial): Drawing {
  return (canvas) => {
    ground(canvas, behind);
    canvas.glow(ellipse(50, 88, 38, 9), '#000000', 6, 0.5);
    const outline = polygon([50, 10], [86, 28], [86, 70], [50, 90], [14, 70], [14, 28]);
    if (finish === 'light') canvas.glow(outline, pips, 8, 0.6);
    for (const { outline: side, light, pips: places } of DIE_FACES) {
      // A light of -0.22 darkens the face by 0.22; zero or more lightens it.
      const colour = light < 0 ? darker(face, -light) : lighter(face, light);
      canvas
        .fill(side, faded(colour, finish === 'glass' ? 0.82 : 1))
        .stroke(side, 3, finish === 'light' ? pips : lighter(face, 0.35));
      // Clipped to the face and drawn before the pips, so that no vein crosses them.
      if (finish === 'marble' || finish === 'wood') canvas.within(side, () => grain(canvas, face, finish));
      for (const [x, y] of places)
        canvas.fill(light > 0 ? ellipse(x, y, 7, 4.4) : ellipse(x, y, 4.2, 5.4), pips);
    }
    canvas.stroke(line([22, 29], [48, 16]), 2.5, WHITE, 0.8);
  };
}

function grain(canvas: Canvas, face: Colour, finish: 'marble' | 'wood') {
  for (let vein = 0; vein < 7; vein++) {
    const y = 6 + 14 * vein;
    // Wood bends each line by the same 4 units and looks regular; marble varies the bend from vein
    // to vein.
    const [bend, width] = finish === 'wood' ? [4, 2] : [26 * scatter(vein), 1.4];
    canvas.stroke(
      path(`M0 ${y} Q30 ${y + bend} 52 ${y - 4} Q76 ${y - bend} 100 ${y + 5}`),
      width,
      darker(face, 0.4),
      0.5,
    );
  }
}

export const DICE: Record<string, DieMaterial> = {
  classic: { ground: ['#4c6fae', '#223a68'], face: '#f7efdc', pips: '#2c2a33' },
  casino: { ground: ['#14714a', '#063622'], face: '#d3213a', pips: WHITE, finish: 'glass' },
  luxe: { ground: ['#3a2f1c', '#120e07'], face: '#e4bc67', pips: '#4a3210' },
  jelly: { ground: ['#ffe0f0', '#bfe2ff'], face: '#ff86b8', pips: WHITE, finish: 'glass' },
  neon: { ground: ['#0b1030', '#04050f'], face: '#12183d', pips: '#2af0ff', finish: 'light' },
  marble: { ground: ['#5e6473', '#2b2f39'], face: '#eceef2', pips: '#4b5160', finish: 'marble' },
  wood: { ground: ['#e9cfa5', '#b98a55'], face: '#b97a45', pips: '#fff1da', finish: 'wood' },
};

export const DICE_PICTURES: AxisPictures = { dice: each(DICE, die) };

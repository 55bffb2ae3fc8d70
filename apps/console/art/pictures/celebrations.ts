/*
 * Makes the celebration pictures, each as a still and as a looping animation. Every motion
 * computes its pieces afresh from the time alone and keeps nothing between frames, so it relies on
 * scatter giving the same number for the same argument. celebrate moves the origin to the middle
 * and puts the person over the motion. A motion has to look the same at time 1 as at time 0, or
 * the loop would jump.
 */
import type { SOLO_CELEBRATE_STYLES } from '@kelvo/protocol';
import type { Canvas } from '../canvas/canvas';
import { around, circle, line, path, rect, star } from '../canvas/shape';
import { person, scatter } from '../things/brush';
import type { FilePictures, Motion } from './drawing';

/** What happens around a person who has reached the goal: 200 by 100 units around (0, 0). */

const COLOURS = ['#ff5d73', '#ffc94d', '#4fd69c', '#45a8ff', '#c58bff'];
/**
 * Wraps after the last colour: piece 7 gets index 7 % 5 = 2.
 */
const colourOf = (piece: number) => COLOURS[piece % COLOURS.length]!;

/** What leaves the picture on one side comes back on the other. */
const drifting = (start: number, way: number) => ((((start + way) % 1) + 1) % 1) * 116 - 58;

/**
 * One firework at a moment of its life, from 0 to 1. At 0 its rays have no length and at 1 no
 * opacity, so starting over is not seen.
 */
function burst(canvas: Canvas, x: number, y: number, size: number, colour: string, time: number) {
  // The root makes it shoot out fast and slow down: a quarter of the time gives half the size.
  const grown = Math.sqrt(time);
  for (let ray = 0; ray < 14; ray++) {
    const [from, to] = [around(x, y, size * grown * 0.45, ray / 14), around(x, y, size * grown, ray / 14)];
    // Full opacity lasts until time 7/12, then fades evenly to nothing.
    canvas.stroke(line(from, to), 2, colour, Math.min(1, 2.4 * (1 - time)));
  }
}

const FORMS = [star(0, 0, 9, 3, 4.5), rect(-6, -6, 12, 12), circle(0, 0, 6.5), star(0, 0, 9, 4, 6)];

const CELEBRATIONS: Record<(typeof SOLO_CELEBRATE_STYLES)[number], Motion> = {
  original(canvas, time) {
    for (let piece = 0; piece < 48; piece++)
      canvas.at(
        scatter(piece) * 196 - 98,
        drifting(scatter(piece + 50), time),
        1,
        () => canvas.fill(rect(-3.5, -2, 7, 4, 1), colourOf(piece)),
        scatter(piece + 9) + time,
      );
  },
  glass_bubbles(canvas, time) {
    for (let bubble = 0; bubble < 18; bubble++) {
      // Negative time makes the bubbles rise where the confetti falls.
      const [x, y] = [scatter(bubble) * 190 - 95, drifting(scatter(bubble + 31), -time)];
      const size = 5 + 11 * scatter(bubble + 70);
      canvas.fill(circle(x, y, size), {
        centre: [x - size * 0.4, y - size * 0.4],
        radius: size * 1.5,
        stops: ['#ffffffcc', '#9fdcff44', '#c9a8ffaa'],
      });
      canvas.stroke(circle(x, y, size), 1, '#ffffff', 0.7);
    }
  },
  line_fireworks(canvas, time) {
    for (const [x, y, size, colour, delay] of [
      [-62, -8, 36, '#ffd166', 0.5],
      [64, -14, 32, '#ff7fb0', 0.8],
      [-26, -30, 18, '#7fe0ff', 0.2],
      [34, 28, 18, '#b79bff', 0.65],
    ] as const)
      burst(canvas, x, y, size, colour, (time + delay) % 1);
  },
  crayon_confetti(canvas, time) {
    for (let mark = 0; mark < 28; mark++)
      canvas.at(
        scatter(mark) * 188 - 94,
        drifting(scatter(mark + 40), time),
        0.8,
        () => canvas.stroke(path('M-9 3 Q-4 -9 0 0 Q4 9 9 -4'), 4, colourOf(mark)),
        scatter(mark + 77) + 0.1 * Math.sin(2 * Math.PI * (time + scatter(mark))),
      );
  },
  geo_burst(canvas, time) {
    for (let form = 0; form < 26; form++) {
      // Each form has its own phase, so forms leave the middle one after another. Over a flight
      // the distance goes from 24 to 98 and the size from 1.1 to 0.6.
      const flight = (time + scatter(form + 3)) % 1;
      const [x, y] = around(0, 0, 24 + 74 * flight, form / 26);
      const size = 1.1 - 0.5 * flight;
      canvas.at(
        x,
        y * 0.62,
        size,
        () => canvas.fill(FORMS[form % 4]!, colourOf(form), 1.3 - flight),
        scatter(form) + time,
      );
    }
  },
};

const celebrate =
  (motion: Motion): Motion =>
  (canvas, time) => {
    canvas.at(100, 50, 1, () => {
      motion(canvas, time);
      canvas.glow(circle(0, 0, 26), '#ffd98a', 9, 0.8);
      person(canvas, 0, 0, 26, '#ff7aa8', '#ffc94d');
    });
  };

const FRAMES = 20;

export const CELEBRATION_PICTURES: FilePictures = Object.fromEntries(
  Object.entries(CELEBRATIONS).flatMap(([id, motion]) => {
    // The still has no frame count, so it shows time 0 only. The animation samples 0, 0.05 and so
    // on up to 0.95, leaving out 1, which would repeat the first frame.
    const draw = celebrate(motion);
    return [
      [`styles/soloCelebrate/${id}.png`, { width: 200, draw }],
      [`styles/soloCelebrate/${id}.webp`, { width: 200, rows: 160, frames: FRAMES, draw }],
    ];
  }),
);

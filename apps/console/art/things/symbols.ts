/*
 * Draws emblems and natural shapes on a surface centred on 0, 0, using the colours it is handed.
 * Some pictures recolour or rescale a ready outline from the brush module, while others compute
 * their points by stepping round a circle in fractions of a turn. Depth comes from lighter, darker
 * and mixed versions of one or two palette colours, laid down from back to front, so swapping two
 * calls can hide a part. No state passes from one picture to another.
 */
import { downwards } from '../canvas/canvas';
import { darker, faded, lighter, mix } from '../canvas/colour';
import {
  arc,
  around,
  circle,
  ellipse,
  hexagon,
  line,
  path,
  polygon,
  rect,
  ring,
  slice,
  star,
} from '../canvas/shape';
import {
  BOLT,
  CROWN,
  DROP,
  FLAME,
  heart,
  LEAF,
  lit,
  MOON,
  neon,
  SHIELD,
  solid,
  sparkle,
  stars,
  type Thing,
} from './brush';

/** Plain signs and natural things. */
export const symbols = {
  // The inner call reaches the imported shape helper, not this method, because a method's name is
  // not a variable in its own body. The same holds for heart and hexagon below.
  star(canvas, { accent }) {
    solid(canvas, star(0, 2, 46, 5, 22), accent);
  },
  heart(canvas, { accent }) {
    heart(canvas, 0, 0, 46, accent);
  },
  crown(canvas, { accent, second }) {
    solid(canvas, CROWN, accent);
    for (const [x, y] of [
      [-48, -26],
      [0, -42],
      [48, -26],
    ] as const)
      canvas.fill(circle(x, y, 7), lighter(accent, 0.6));
    canvas.fill(rect(-38, 20, 76, 8), darker(accent, 0.25)).fill(circle(0, 24, 7), second);
  },
  bolt(canvas, { accent }) {
    neon(canvas, BOLT, accent, 7);
  },
  flame(canvas, { accent, second }) {
    canvas.glow(FLAME, accent, 10, 0.7).fill(FLAME, downwards(-48, 44, second, accent));
    canvas.at(2, 18, 0.5, () => canvas.fill(FLAME, lighter(second, 0.6)));
  },
  moonAndStars(canvas, { accent, ink }) {
    canvas.glow(MOON, accent, 10, 0.6).fill(MOON, lit(accent));
    sparkle(canvas, 26, -22, 18, ink);
    sparkle(canvas, 42, 4, 9, ink);
    sparkle(canvas, 8, -2, 7, ink);
  },
  planet(canvas, { accent, second, ink }) {
    stars(canvas, 14, ink);
    const orbit = ellipse(0, 0, 48, 13);
    const turned = () => canvas.stroke(orbit, 6, second);
    canvas.at(0, 0, 1, turned, -0.06);
    canvas.fill(circle(0, 0, 28), {
      centre: [-10, -12],
      radius: 42,
      stops: [lighter(accent, 0.6), accent, darker(accent, 0.5)],
    });
    // Repaints the ring over the planet, clipped to the lower half, so it seems to pass behind the
    // ball above and in front below. The clip is set outside the rotation and stays level, and the
    // tilt has to equal that of the first pass or the halves will not join.
    canvas.within(rect(-50, 0, 100, 50), () => canvas.at(0, 0, 1, turned, -0.06));
  },
  leaf(canvas, { accent }) {
    solid(canvas, LEAF, accent);
    canvas.stroke(
      path('M-42 46 Q-14 6 28 -28 M-16 14 L-20 -12 M-4 2 L20 6 M8 -10 L6 -30'),
      4,
      lighter(accent, 0.55),
    );
  },
  drop(canvas, { accent }) {
    solid(canvas, DROP, accent);
    canvas.stroke(path('M-20 16 Q-20 32 -6 36'), 6, '#ffffff', 0.75);
  },
  gem(canvas, { accent }) {
    const facets = [
      [polygon([-46, -12], [-24, -38], [-16, -12]), 0.35],
      [polygon([-24, -38], [0, -38], [-16, -12]), 0.6],
      [polygon([0, -38], [16, -12], [-16, -12]), 0.45],
      [polygon([0, -38], [24, -38], [16, -12]), 0.25],
      [polygon([24, -38], [46, -12], [16, -12]), 0.1],
      [polygon([-46, -12], [-16, -12], [0, 46]), 0.18],
      [polygon([-16, -12], [16, -12], [0, 46]), 0.3],
    ] as const;
    const outline = polygon([-46, -12], [-24, -38], [24, -38], [46, -12], [0, 46]);
    // The outline is filled first as a base colour. The seven facets leave the lower right
    // triangle from 16, -12 and 46, -12 down to 0, 46 uncovered, so there the base itself acts as
    // the darkest facet.
    canvas
      .glow(outline, accent, 8, 0.6)
      .stroke(outline, 5, darker(accent, 0.45))
      .fill(outline, darker(accent, 0.15));
    for (const [facet, light] of facets) canvas.fill(facet, lighter(accent, light));
    sparkle(canvas, 30, -34, 14);
  },
  crystals(canvas, { accent, second }) {
    // The origin sits at the foot, so a lean pivots there and the foot stays at y 44. With height
    // 88 and width 28 the tip is at -88 and the shoulders at -74 in local terms, which puts the
    // tip at y -44 in the picture.
    const crystal = (x: number, height: number, width: number, colour: string, lean: number) =>
      canvas.at(
        x,
        44,
        1,
        () => {
          const [w, top] = [width / 2, -height];
          canvas.stroke(
            polygon([-w, 0], [-w, top + w], [0, top], [w, top + w], [w, 0]),
            4,
            darker(colour, 0.5),
          );
          canvas.fill(polygon([-w, 0], [-w, top + w], [0, top], [0, 0]), lighter(colour, 0.55));
          canvas.fill(polygon([0, 0], [0, top], [w, top + w], [w, 0]), colour);
        },
        lean,
      );
    crystal(-22, 56, 20, second, -0.06);
    crystal(24, 50, 20, second, 0.07);
    crystal(0, 88, 28, accent, 0);
  },
  snowflake(canvas, { accent }) {
    const arms = Array.from({ length: 6 }, (_, arm) => {
      const [out, mid] = [around(0, 0, 46, arm / 6), around(0, 0, 26, arm / 6)];
      return [
        line([0, 0], out),
        line(around(0, 0, 42, arm / 6 - 0.055), mid, around(0, 0, 42, arm / 6 + 0.055)),
      ];
    });
    // Each arm holds a spine and a V whose ends sit 0.055 of a turn, about 20 degrees, to either
    // side. Flattening two levels removes the grouping by arm and by stroke, leaving one list of
    // lines for a single neon call.
    neon(canvas, arms.flat(2), accent, 6);
  },
  constellation(canvas, { accent, ink }) {
    const points = [
      [-42, 26],
      [-20, -8],
      [4, 8],
      [22, -30],
      [42, -6],
      [30, 34],
    ] as const;
    canvas.stroke(line(...points), 2.5, faded(accent, 0.8));
    for (const [x, y] of points) sparkle(canvas, x, y, 13, ink);
  },
  snowPeak(canvas, { accent }) {
    const peak = polygon([-48, 40], [-8, -44], [12, -12], [20, -24], [48, 40]);
    solid(canvas, peak, accent);
    canvas.fill(polygon([-8, -44], [-28, -2], [-14, -10], [-4, 4], [6, -8], [12, -12]), '#ffffff');
    canvas.fill(polygon([-8, -44], [12, -12], [20, -24], [48, 40], [4, 40]), darker(accent, 0.4), 0.35);
  },
  coral(canvas, { accent, second }) {
    const branches = path(
      'M0 46 Q-2 20 0 -4 Q2 -24 -8 -42 M0 24 Q-26 16 -32 -16 M-24 4 Q-42 0 -44 -18 M0 14 Q24 6 28 -24 M20 -2 Q40 -4 44 -24 M-1 -10 Q14 -22 12 -40',
    );
    // The same path is stroked twice, 16 wide and then 10, which leaves a dark rim of 3 on each
    // side and none across the joints.
    canvas.stroke(branches, 16, darker(accent, 0.4)).stroke(branches, 10, lit(accent));
    canvas.fill(circle(-42, 36, 5), second).fill(circle(36, 34, 7), second);
  },
  rose(canvas, { accent, second }) {
    canvas.stroke(path('M0 20 Q4 36 -4 48'), 6, second).fill(path('M0 40 Q22 20 34 34 Q20 48 0 40Z'), second);
    // Rings go from outside in so that inner petals overlap outer ones: 6, 5 and 4 petals at
    // distances 20, 12 and 4. The 0.4 shift staggers them, and dividing by 2, the last index,
    // takes the colour from darkest to lightest.
    for (let ringIndex = 0; ringIndex < 3; ringIndex++) {
      const petals = 6 - ringIndex;
      for (let petal = 0; petal < petals; petal++) {
        const [x, y] = around(0, -12, 20 - 8 * ringIndex, (petal + ringIndex * 0.4) / petals);
        solid(
          canvas,
          circle(x, y, 15 - 3 * ringIndex),
          mix(darker(accent, 0.15), lighter(accent, 0.25), ringIndex / 2),
          3,
        );
      }
    }
  },
  flower(canvas, { accent, second }) {
    for (let petal = 0; petal < 5; petal++)
      canvas.at(
        0,
        0,
        1,
        () => solid(canvas, path('M0 -4 C-30 -20 -18 -48 0 -40 C18 -48 30 -20 0 -4Z'), accent),
        petal / 5,
      );
    canvas.fill(circle(0, 0, 11), second);
  },
  shield(canvas, { accent, second }) {
    solid(canvas, SHIELD, accent);
    canvas.at(0, 0, 0.6, () => canvas.stroke(SHIELD, 6, second)).fill(star(0, -2, 17), second);
  },
  chevrons(canvas, { accent, second }) {
    for (const [index, y] of [-26, 0, 26].entries()) {
      const chevron = polygon(
        [-40, y + 12],
        [0, y - 16],
        [40, y + 12],
        [40, y + 24],
        [0, y - 2],
        [-40, y + 24],
      );
      solid(canvas, chevron, index === 0 ? accent : mix(accent, second, index / 2));
    }
  },
  seal(canvas, { accent, ink }) {
    const stamp = rect(-42, -42, 84, 84, 12);
    canvas.fill(stamp, lit(accent)).stroke(rect(-33, -33, 66, 66, 6), 4, ink);
    canvas.stroke(path('M-24 -14 Q0 -22 24 -14 M-20 -2 L20 -2 M-13 -14 L-16 26 M13 -14 L16 26'), 7, ink);
  },
  hexagon(canvas, { accent, second }) {
    neon(canvas, hexagon(0, 0, 44), accent);
    // A turn of 1/12 is 30 degrees, half the angle between corners, so the inner corners face the
    // outer flat sides.
    neon(canvas, hexagon(0, 0, 26, 1 / 12), second, 4);
  },
  prism(canvas, { accent, second, ink }) {
    const colours = ['#ff5a6e', '#ffb84d', '#fff06a', '#5ee89a', '#55b8ff', '#a06bff'];
    canvas.stroke(line([-50, 14], [-12, 0]), 5, ink);
    // Each band starts where the last one ends, 2 tall at x 8 and 9 tall at x 50, so the colours
    // fan out without gaps. Their inner ends lie under the glass, which is painted afterwards and
    // tints them.
    for (const [index, colour] of colours.entries())
      canvas.fill(
        polygon([8, -6 + 2 * index], [50, -24 + 9 * index], [50, -15 + 9 * index], [8, -4 + 2 * index]),
        colour,
      );
    const glass = polygon([0, -36], [34, 26], [-34, 26]);
    canvas
      .fill(glass, { from: [-30, -20], to: [30, 26], stops: [faded(accent, 0.85), faded(second, 0.55)] })
      .stroke(glass, 4, ink);
  },
  jadeRing(canvas, { accent, second }) {
    const disc = ring(0, 0, 46, 17);
    canvas.stroke(disc, 3, darker(accent, 0.5)).fill(disc, lit(accent));
    canvas.stroke([arc(0, 0, 32, 0.05, 0.3), arc(0, 0, 32, 0.55, 0.8)], 4, lighter(accent, 0.5));
    canvas.fill(circle(0, -48, 5), second);
  },
  brushStroke(canvas, { accent, ink }) {
    canvas.stroke([arc(0, 0, 34, 0.08, 0.92)], 16, ink).stroke([arc(2, 1, 34, 0.12, 0.8)], 4, accent);
    for (const [x, y, size] of [
      [38, -30, 4],
      [46, -18, 2.5],
      [-44, 34, 3.5],
    ] as const)
      canvas.fill(circle(x, y, size), accent);
  },
  sun(canvas, { accent, second }) {
    // Rays fill 0.03 of each 0.0625 step and begin at radius 30, leaving a gap of 5 around the
    // disc.
    for (let ray = 0; ray < 16; ray++)
      canvas.fill(slice(0, 0, 50, ray / 16, ray / 16 + 0.03, 30), ray % 2 ? second : accent);
    canvas.glow(circle(0, 0, 24), accent, 8).fill(circle(0, 0, 25), lit(accent));
  },
  slantedBars(canvas, { accent, second }) {
    for (const [x, width, colour] of [
      [-34, 30, second],
      [-2, 40, accent],
    ] as const) {
      // Here x is the left edge at mid-height; the top moves 14 right and the bottom 14 left. The
      // first bar runs from -20 to 10 at the top and from -48 to -18 at the bottom.
      const bar = polygon([x + 14, -40], [x + 14 + width, -40], [x + width - 14, 40], [x - 14, 40]);
      canvas.glow(bar, colour, 6, 0.5).fill(bar, lit(colour, -40, 40));
    }
  },
} satisfies Record<string, Thing>;

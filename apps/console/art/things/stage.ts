/*
 * Draws pictures from vector shapes, one method to a picture, each handed a drawing surface and a
 * palette from which it takes the colours it needs. Coordinates are centred on 0, 0 and reach
 * about 50 each way with y growing downwards, while arcs and rotations count in fractions of a
 * full turn. The order of calls is the stacking order, so backs and beams come first and details
 * last. No method keeps state for the next, and irregular looks come from scatter with fixed
 * seeds. The closing satisfies check types the parameters while the object keeps its exact keys.
 */
import { downwards } from '../canvas/canvas';
import { darker, faded, lighter } from '../canvas/colour';
import { arc, around, circle, ellipse, line, path, polygon, rect, ring, slice, star } from '../canvas/shape';
import { BOLT, lit, neon, person, scatter, solid, sparkle, type Thing, writing } from './brush';

/** Light, sound, screens and machines. */
export const stage = {
  spotlight(canvas, { accent, second, ink }) {
    canvas.fill(
      polygon([-20, -34], [4, -42], [46, 38], [-22, 46]),
      downwards(-40, 44, faded(second, 0.9), faded(second, 0.12)),
    );
    canvas.fill(ellipse(12, 40, 34, 8), faded(second, 0.8));
    // Moving the origin to the lamp lets it tilt about a point inside itself. A turn of -0.05 is
    // 18 degrees; about 0, 0 the same turn would also swing the lamp away from its beam.
    canvas.at(-12, -34, 1, () => solid(canvas, rect(-15, -14, 30, 26, 7), accent), -0.05);
    canvas.stroke(line([-30, -50], [-12, -40]), 5, ink);
  },
  twoSpots(canvas, { accent, second, ink }) {
    // Multiplying x by side mirrors one set of numbers. For side -1 the beam leaves the lamp
    // between x -44 and -34 and lands between -10 and 34, so the two beams cross.
    for (const side of [-1, 1]) {
      canvas.fill(
        polygon([34 * side, -40], [44 * side, -34], [10 * side, 42], [-34 * side, 42]),
        downwards(-40, 44, faded(side < 0 ? accent : second, 0.95), faded(accent, 0.1)),
      );
      solid(canvas, circle(38 * side, -38, 10), ink, 3);
    }
    person(canvas, 0, 22, 17, accent, ink);
  },
  curtain(canvas, { accent, second }) {
    canvas.fill(rect(-48, -44, 96, 88, 4), darker(accent, 0.75));
    canvas
      .fill(ellipse(0, 40, 30, 8), faded(second, 0.7))
      .fill(
        polygon([-8, -40], [8, -40], [28, 40], [-28, 40]),
        downwards(-40, 40, faded('#fff6d0', 0.75), faded('#fff6d0', 0.15)),
      );
    // Each fold starts 12 further in at the top but only 3 further in at the foot, so the cloth
    // looks gathered outwards. On the right, fold 0 runs from x 48 to 34 at the top and fold 2
    // from 24 to 10, while both reach 48 on the floor.
    for (const side of [-1, 1])
      for (let fold = 0; fold < 3; fold++)
        solid(
          canvas,
          path(
            `M${(48 - 12 * fold) * side} -40 L${(34 - 12 * fold) * side} -40 Q${(36 - 6 * fold) * side} 0 ${(38 - 3 * fold) * side} 44 L${48 * side} 44Z`,
          ),
          accent,
          2,
        );
    solid(
      canvas,
      path('M-50 -48 H50 V-32 Q38 -22 25 -32 Q12 -22 0 -32 Q-12 -22 -25 -32 Q-38 -22 -50 -32Z'),
      darker(accent, 0.1),
      3,
    );
    // Retraces the scalloped lower edge of the shape above, from left to right, so both paths need
    // the same numbers or the trim parts from the cloth.
    canvas.stroke(path('M-50 -32 Q-38 -22 -25 -32 Q-12 -22 0 -32 Q12 -22 25 -32 Q38 -22 50 -32'), 3, second);
  },
  stall(canvas, { accent, second, ink }) {
    solid(canvas, rect(-40, 0, 80, 44, 3), darker(accent, 0.45));
    canvas.fill(rect(-34, 16, 68, 22, 2), faded(second, 0.9));
    for (let strip = 0; strip < 6; strip++) {
      const x = -48 + 16 * strip;
      solid(canvas, path(`M${x} -24 H${x + 16} V0 Q${x + 8} 12 ${x} 0Z`), strip % 2 ? ink : accent, 2);
    }
    canvas.stroke(path('M-50 -44 Q0 -22 50 -44'), 2, ink);
    for (const [x, y] of [
      [-36, -36],
      [-16, -31],
      [6, -30],
      [28, -34],
    ] as const)
      canvas.glow(circle(x, y, 5), second, 5).fill(circle(x, y, 5), lighter(second, 0.5));
  },
  marquee(canvas, { accent, second }) {
    solid(canvas, rect(-46, -34, 92, 68, 14), accent);
    canvas.fill(rect(-33, -21, 66, 42, 7), darker(accent, 0.65)).fill(star(0, 1, 17), second);
    for (let bulb = 0; bulb < 18; bulb++) {
      const [x, y] = around(0, 0, 1, bulb / 18);
      // Stretches a unit circle and clamps it to a box, which puts the bulbs on a rounded
      // rectangle midway between the edge of the body and the edge of the sign. A point at 1, 0
      // becomes 56, 0 and is held at 39, 0. The tuple type keeps the length at two for the spread
      // below.
      const place: [number, number] = [
        Math.max(-39, Math.min(39, x * 56)),
        Math.max(-27, Math.min(27, y * 42)),
      ];
      canvas.fill(circle(...place, 3.6), bulb % 2 ? second : '#ffffff');
    }
  },
  joystick(canvas, { accent, second, ink }) {
    solid(canvas, path('M-44 20 Q-44 8 -32 8 H32 Q44 8 44 20 V44 H-44Z'), second);
    canvas.stroke(line([-12, 14], [-12, -22]), 9, ink);
    solid(canvas, circle(-12, -28, 17), accent);
    canvas.stroke([arc(-12, -28, 10, 0.78, 0.95)], 4, '#ffffff', 0.8);
    for (const [x, y] of [
      [16, 22],
      [32, 18],
    ] as const)
      solid(canvas, circle(x, y, 7), accent, 3);
  },
  terminal(canvas, { accent, panel }) {
    solid(canvas, rect(-46, -36, 92, 72, 8), darker(panel, 0.2));
    canvas.fill(rect(-46, -36, 92, 13, 6), faded(accent, 0.35));
    neon(canvas, line([-30, -10], [-14, 4], [-30, 18]), accent, 6);
    neon(canvas, line([-4, 20], [22, 20]), accent, 6);
  },
  reticle(canvas, { accent, second }) {
    neon(canvas, circle(0, 0, 30), accent, 4);
    // Each arc spans 0.15 of a turn and leaves a gap of 0.1 around the quarter marks, for example
    // from 0.2 to 0.3. The ticks point into those gaps, crossing the ring at radius 30 and
    // stopping at 38, short of the arcs at 43.
    for (let quarter = 0; quarter < 4; quarter++) {
      neon(canvas, [arc(0, 0, 43, quarter / 4 + 0.05, quarter / 4 + 0.2)], second, 4);
      canvas.stroke(line(around(0, 0, 20, quarter / 4), around(0, 0, 38, quarter / 4)), 3, accent);
    }
    canvas.fill(circle(0, 0, 5), second);
  },
  antenna(canvas, { accent, second, ink }) {
    canvas.stroke(line([-18, 46], [0, -18], [18, 46]), 6, ink).stroke(line([-12, 24], [12, 24]), 5, ink);
    for (const radius of [18, 32, 46])
      canvas.stroke([arc(0, -20, radius, 0.16, 0.34), arc(0, -20, radius, 0.66, 0.84)], 5, accent);
    canvas.glow(circle(0, -20, 8), second, 6).fill(circle(0, -20, 9), second);
  },
  cardStack(canvas, { accent, second, ink }) {
    // Listed from back to front. The cards are 30 high and start at y -32, -16 and 2, so a later
    // card covers the lower part of the one before, disc included. Painting the discs after the
    // loop would show them all in full.
    for (const [lift, colour] of [
      [-20, second],
      [-4, lighter(accent, 0.3)],
      [14, accent],
    ] as const) {
      solid(canvas, rect(-42, lift - 12, 84, 30, 8), colour, 3);
      canvas.fill(circle(-28, lift + 3, 7), ink);
      writing(canvas, -14, lift + 3, 44, faded(ink, 0.85), 5);
    }
  },
  heartbeat(canvas, { accent, second }) {
    neon(
      canvas,
      line([-50, 4], [-26, 4], [-16, -10], [-4, 36], [8, -40], [20, 14], [28, 4], [50, 4]),
      accent,
      6,
    );
    canvas.glow(circle(50, 4, 4), second, 6).fill(circle(49, 4, 5), second);
  },
  versus(canvas, { accent, second }) {
    neon(canvas, line([-46, -28], [-28, 28], [-10, -28]), accent, 10);
    neon(
      canvas,
      path('M44 -20 Q38 -30 24 -29 Q8 -28 10 -14 Q12 -2 26 0 Q44 4 43 16 Q40 30 24 29 Q10 28 6 18'),
      second,
      10,
    );
  },
  robot(canvas, { accent, second, ink }) {
    solid(
      canvas,
      polygon([-36, -34], [36, -34], [46, -8], [34, 34], [14, 46], [-14, 46], [-34, 34], [-46, -8]),
      accent,
    );
    solid(
      canvas,
      polygon([-34, -10], [34, -10], [28, 10], [8, 14], [-8, 14], [-28, 10]),
      darker(accent, 0.75),
      2,
    );
    for (const side of [-1, 1])
      canvas
        .glow(circle(18 * side, 0, 5), second, 6)
        .fill(polygon([8 * side, 4], [28 * side, -4], [24 * side, 6]), second);
    for (const x of [-10, 0, 10]) canvas.stroke(line([x, 24], [x, 36]), 4, ink);
    canvas.stroke(line([-40, -46], [-28, -32]), 5, ink).stroke(line([40, -46], [28, -32]), 5, ink);
  },
  vinyl(canvas, { accent, second, ink }) {
    canvas.fill(circle(-4, 0, 45), {
      centre: [-4, 0],
      radius: 46,
      stops: ['#3a3a46', '#101015', '#2a2a33', '#0c0c10'],
    });
    for (const radius of [24, 31, 38]) canvas.stroke(circle(-4, 0, radius), 1, '#55555f');
    canvas
      .fill(slice(-4, 0, 44, 0.08, 0.16, 18), '#ffffff', 0.18)
      .fill(slice(-4, 0, 44, 0.58, 0.66, 18), '#ffffff', 0.14);
    canvas.fill(circle(-4, 0, 17), accent).fill(circle(-4, 0, 4), '#101015');
    canvas.stroke(line([44, -44], [42, -8], [20, 10]), 5, ink).fill(circle(44, -42, 8), second);
  },
  equalizer(canvas, { accent, second }) {
    for (const [index, height] of [22, 48, 34, 74, 92, 60, 80, 40, 26].entries()) {
      const bar = rect(-46 + 10.5 * index, -height / 2, 7, height, 3.5);
      // The gradient spans the tallest bar's range, -46 to 46, for every bar, so equal heights
      // share a colour and a short bar shows just the middle of the blend.
      canvas.glow(bar, accent, 4, 0.4).fill(bar, downwards(-46, 46, second, accent));
    }
  },
  disc(canvas, { accent, second }) {
    canvas.fill(circle(0, 0, 46), {
      from: [-40, -40],
      to: [40, 40],
      stops: ['#e8f1ff', accent, '#fff4c2', second, '#c8fff0', accent],
    });
    canvas
      .fill(slice(0, 0, 46, 0.05, 0.14), '#ffffff', 0.5)
      .fill(slice(0, 0, 46, 0.55, 0.64), '#ffffff', 0.4);
    canvas.fill(circle(0, 0, 15), '#f4f6ff').fill(circle(0, 0, 6), '#30344a');
  },
  cabinet(canvas, { accent, second, ink }) {
    solid(canvas, path('M-32 -46 H32 V-28 L26 -24 V6 L36 18 V46 H-36 V18 L-26 6 V-24 L-32 -28Z'), accent);
    canvas.fill(rect(-20, -24, 40, 28, 3), '#101828').fill(rect(-26, -42, 52, 12, 2), second);
    for (const [x, y] of [
      [-12, -14],
      [-2, -8],
      [8, -16],
    ] as const)
      canvas.fill(rect(x, y, 6, 6), second);
    canvas
      .fill(circle(-14, 18, 5), ink)
      .fill(circle(6, 18, 4), second)
      .fill(circle(18, 18, 4), second);
  },
  flask(canvas, { accent, second, ink }) {
    const glass = path('M-12 -46 H12 V-14 L38 32 Q42 46 28 46 H-28 Q-42 46 -38 32 L-12 -14Z');
    // Liquid and bubbles are clipped to the glass, so the liquid can be a simple wave from -50 to
    // 50 that ignores the walls.
    canvas.fill(glass, faded(ink, 0.25)).within(glass, () => {
      canvas.fill(path('M-50 10 Q-24 0 0 10 Q24 20 50 8 V50 H-50Z'), downwards(4, 48, second, accent));
      for (const [x, y, size] of [
        [-12, 26, 4],
        [8, 34, 5],
        [14, 20, 3],
      ] as const)
        canvas.fill(circle(x, y, size), '#ffffff', 0.7);
    });
    canvas.stroke(glass, 4, ink).stroke(line([-18, -46], [18, -46]), 6, ink);
    // The marks move outwards by half a unit for each unit down, close to the wall's own slope of
    // 26 over 46. At y -2 a mark runs from 10 to 20 and at y 26 from 24 to 34, ending near the
    // wall both times.
    for (const y of [-2, 12, 26])
      canvas.stroke(line([10 + (y + 2) * 0.5, y], [20 + (y + 2) * 0.5, y]), 3, ink);
  },
  slate(canvas, { accent, second, ink }) {
    solid(canvas, rect(-46, -34, 92, 68, 7), second);
    canvas.fill(rect(-39, -27, 78, 54, 3), accent);
    canvas.stroke(line([-26, 2], [-16, 12], [0, -12]), 6, ink);
    for (const y of [-10, 4]) canvas.stroke(line([10, y], [30, y]), 4, ink, 0.7);
  },
  stickers(canvas, { accent, second, ink }) {
    // Each draw function takes extra size, so one shape serves as both backing and face: the star
    // is white with radii 34 and 20, then coloured with 27 and 13, which leaves a white border.
    // The sign of turn also picks the colour, so tilting a sticker the other way would recolour
    // it.
    for (const [x, y, turn, draw] of [
      [-18, -12, -0.04, (size: number) => star(0, 0, 27 + size, 5, 13 + size)],
      [22, 18, 0.05, (size: number) => circle(0, 0, 19 + size)],
    ] as const)
      canvas.at(
        x,
        y,
        1,
        () => canvas.fill(draw(7), '#ffffff').fill(draw(0), lit(turn < 0 ? accent : second)),
        turn,
      );
    canvas.at(24, 18, 0.28, () => canvas.fill(BOLT, ink));
    sparkle(canvas, 26, -30, 12, ink);
  },
  miniStage(canvas, { accent, second, ink }) {
    for (const [x, lean] of [
      [-34, 20],
      [0, 0],
      [34, -20],
    ] as const)
      canvas.fill(
        polygon([x - 4, -46], [x + 4, -46], [x + lean + 16, 18], [x + lean - 16, 18]),
        downwards(-46, 20, faded(second, 0.85), faded(second, 0.08)),
      );
    solid(canvas, ellipse(0, 32, 48, 14), darker(accent, 0.2));
    solid(canvas, ellipse(0, 22, 40, 12), accent);
    // The arc is taken on a unit circle and stretched into an ellipse 42 by 12 centred on y 24.
    // The point 0, 1 lands at 0, 36, just below the upper platform's front edge at 34.
    canvas.stroke([arc(0, 0, 1, 0.3, 0.7).map(([x, y]) => [x * 42, 24 + y * 12] as const)], 3, second);
    canvas.stroke(line([0, 18], [0, -10]), 4, ink);
    solid(canvas, ellipse(0, -15, 8, 10), ink, 3);
  },
  glass(canvas, { accent, second }) {
    canvas.fill(circle(-18, -16, 22), accent).fill(circle(22, 20, 18), second);
    // The discs are painted before the pane because they have to show through it: the last two hex
    // digits are opacity, cc being 0.8 and 66 being 0.4.
    const pane = rect(-32, -26, 64, 56, 12);
    canvas
      .fill(pane, { from: [-30, -26], to: [30, 30], stops: ['#ffffffcc', '#ffffff66'] })
      .stroke(pane, 2.5, '#ffffff');
    canvas.stroke(line([-20, -8], [4, -8]), 5, '#ffffff').stroke(line([-20, 6], [18, 6]), 5, '#ffffff', 0.7);
  },
  hologram(canvas, { accent, second, ink }) {
    const orb = circle(0, 0, 42);
    canvas.fill(orb, {
      from: [-36, -36],
      to: [36, 36],
      stops: ['#f6fbff', accent, '#ffd9f4', second, '#d8fff4', '#8fa4d8'],
    });
    canvas.within(orb, () =>
      canvas
        .stroke(path('M-50 -6 Q-20 -34 6 -14 Q30 4 52 -20'), 9, '#ffffff', 0.65)
        .stroke(path('M-50 24 Q-14 0 16 20 Q34 30 52 14'), 5, ink, 0.4),
    );
    canvas.stroke(orb, 3, '#ffffff', 0.9);
  },
  shard(canvas, { accent, panel }) {
    const stone = polygon([-12, -48], [26, -34], [42, 6], [22, 44], [-26, 40], [-42, -2]);
    // Filling after stroking covers the inner half of the line, leaving a rim of about 2.5 outside
    // the stone.
    canvas
      .stroke(stone, 5, accent)
      .fill(stone, { from: [-40, -40], to: [40, 40], stops: [lighter(panel, 0.3), panel, '#050507'] });
    canvas
      .fill(polygon([-12, -48], [26, -34], [2, -10]), '#ffffff', 0.16)
      .fill(polygon([-42, -2], [2, -10], [-26, 40]), '#ffffff', 0.08);
    canvas.stroke(path('M-34 -18 L2 -10 L14 14 L38 18 M14 14 L-4 42'), 3, accent);
  },
  glowRings(canvas, { accent, second }) {
    neon(canvas, circle(0, 0, 42), accent, 5);
    neon(canvas, circle(0, 0, 29), second, 4);
  },
  orbit(canvas, { accent, second, ink }) {
    for (const turn of [0.08, -0.08])
      canvas.at(0, 0, 1, () => neon(canvas, ellipse(0, 0, 46, 20), turn > 0 ? accent : second, 4), turn);
    sparkle(canvas, 36, -28, 12, ink);
    sparkle(canvas, -36, 24, 9, ink);
  },
  plasma(canvas, { accent, second }) {
    for (let arcIndex = 0; arcIndex < 9; arcIndex++) {
      // Seven points step out from radius 20 to 46.4, each shifted sideways by scatter less 0.5,
      // scaled to a small part of a turn. Seeds advance by 9 per bolt and 7 are used, so bolt 0
      // takes 0 to 6 and bolt 1 takes 9 to 15, and no two bolts share one.
      const points = Array.from({ length: 7 }, (_, step) =>
        around(0, 0, 20 + step * 4.4, arcIndex / 9 + (scatter(arcIndex * 9 + step) - 0.5) * 0.08),
      );
      neon(canvas, line(...points), arcIndex % 2 ? accent : second, 3);
    }
    canvas.glow(circle(0, 0, 17), accent, 9).fill(circle(0, 0, 17), lit(accent));
  },
  ripples(canvas, { accent, second }) {
    // Outer rings get thinner and fainter: widths 5, 4, 3, 2 and opacity from 1 down to 0.52. A
    // sixth ring would have width 0, so a longer list needs other steps.
    for (const [index, radius] of [14, 24, 34, 44].entries())
      canvas.stroke(circle(0, 0, radius), 5 - index, index % 2 ? second : accent, 1 - index * 0.16);
    // Distance and angle use separate seeds, 0 to 17 and 40 to 57, so they do not vary together.
    for (let dot = 0; dot < 18; dot++)
      canvas.fill(circle(...around(0, 0, 20 + 28 * scatter(dot), scatter(dot + 40)), 1.8), second);
  },
  copperPlate(canvas, { accent, second, ink }) {
    solid(canvas, rect(-48, -16, 96, 32, 6), accent);
    canvas.stroke(rect(-42, -10, 84, 20, 4), 2.5, second);
    for (const x of [-30, 30]) person(canvas, x, 0, 17, x < 0 ? accent : second, ink);
    canvas.fill(rect(-2, -14, 4, 28), ink);
  },
  lozenge(canvas, { accent, second, ink }) {
    for (const [size, colour] of [
      [48, accent],
      [34, second],
      [20, ink],
    ] as const)
      neon(canvas, polygon([0, -size], [size, 0], [0, size], [-size, 0]), colour, 4);
  },
  acrylic(canvas, { accent, second, ink }) {
    for (const [x, y, colour] of [
      [-12, -12, accent],
      [12, 12, second],
    ] as const)
      canvas
        .fill(rect(x - 30, y - 30, 60, 60, 8), faded(colour, 0.62))
        .stroke(rect(x - 30, y - 30, 60, 60, 8), 3, lighter(colour, 0.5));
    // The sheets span -42 to 18 and -18 to 42, so this square from -18 to 18 fills exactly their
    // overlap and has to follow any change in their offset or size.
    canvas.fill(rect(-18, -18, 36, 36, 5), faded(ink, 0.55));
  },
  temple(canvas, { accent, second }) {
    solid(canvas, rect(-30, 0, 60, 32), darker(accent, 0.15));
    for (const x of [-26, -8, 8, 22]) canvas.fill(rect(x, 0, 5, 32), second);
    solid(canvas, path('M-52 4 Q-34 0 -26 -16 L26 -16 Q34 0 52 4 Q46 10 36 8 H-36 Q-46 10 -52 4Z'), accent);
    solid(
      canvas,
      path('M-36 -18 Q-22 -24 -16 -38 L16 -38 Q22 -24 36 -18 Q30 -12 24 -14 H-24 Q-30 -12 -36 -18Z'),
      accent,
    );
    canvas.fill(circle(0, -44, 5), second).fill(rect(-42, 32, 84, 10, 2), second);
  },
  wineGlass(canvas, { accent, ink }) {
    const bowl = path('M-28 -46 H28 Q34 8 0 12 Q-34 8 -28 -46Z');
    canvas.stroke(line([0, 12], [0, 40]), 5, ink).stroke(line([-18, 44], [18, 44]), 6, ink);
    // The drink is a plain rectangle wider than the bowl; the clip gives it the bowl's sides, and
    // its top at y -20 becomes a level surface.
    canvas
      .fill(bowl, faded(ink, 0.25))
      .within(bowl, () => canvas.fill(rect(-50, -20, 100, 40), lit(accent, -24, 14)));
    canvas.stroke(bowl, 3.5, ink);
  },
  glowTube(canvas, { accent, second }) {
    neon(canvas, ring(0, 0, 40, 39), accent, 5);
    neon(canvas, path('M0 28 C-40 0 -22 -24 0 -8 C22 -24 40 0 0 28'), second, 5);
  },
} satisfies Record<string, Thing>;

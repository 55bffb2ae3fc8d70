/*
 * Paints festive objects in layers from back to front, colouring them mainly from the accent,
 * second and ink of the palette they are given. Some pieces are built out of others: holly, ingot
 * and coins call a sibling through the festive object and place or shrink the result with
 * canvas.at. Loops spread repeated parts over fractions of a turn, where 1 is the full circle, and
 * scatter turns a loop index into positions for loose pieces. Coordinates are centred on the
 * origin and stay roughly within 50 units of it.
 */
import { downwards } from '../canvas/canvas';
import { darker, faded, GOLD, lighter, mix } from '../canvas/colour';
import { arc, around, circle, ellipse, line, path, polygon, rect, ring, slice, star } from '../canvas/shape';
import { CROWN, heart, LEAF, lit, MOON, scatter, solid, sparkle, type Thing } from './brush';

/** For feasts, prizes and play. */
export const festive = {
  // Tails are laid down first, then the wings, then the knot that hides where everything meets.
  // Holly paints this whole bow beneath its leaves, so a change of shape here shows there too.
  bow(canvas, { accent, second }) {
    for (const side of [-1, 1]) {
      const wing = path(
        `M0 -6 C${16 * side} -44 ${50 * side} -42 ${48 * side} -8 C${50 * side} 22 ${16 * side} 20 0 -6Z`,
      );
      const tail = polygon([2 * side, 0], [16 * side, -2], [34 * side, 44], [22 * side, 38], [12 * side, 48]);
      solid(canvas, tail, darker(accent, 0.12));
      solid(canvas, wing, accent);
      canvas.stroke(path(`M${8 * side} -8 Q${24 * side} -24 ${36 * side} -22`), 3, lighter(accent, 0.5));
    }
    solid(canvas, rect(-11, -18, 22, 24, 8), second);
  },
  holly(canvas, palette) {
    festive.bow(canvas, palette);
    // The two turns, 0.62 and 0.12, are half a circle apart, so the leaves point in opposite
    // directions along one slant.
    for (const side of [-1, 1])
      canvas.at(18 * side, 24, 0.42, () => solid(canvas, LEAF, '#2f9e57'), side < 0 ? 0.62 : 0.12);
    for (const [x, y] of [
      [-6, 24],
      [7, 26],
      [0, 34],
    ] as const)
      solid(canvas, circle(x, y, 6), '#ff4d4d', 2);
  },
  lantern(canvas, { accent, second }) {
    canvas.glow(ellipse(0, -2, 40, 32), accent, 12, 0.7);
    solid(canvas, ellipse(0, -2, 38, 30), accent);
    // Ribs share the body's centre and its half height of 30, and only their width differs, so
    // they meet at the poles like the folds of a globe. The two caps that follow cover those
    // meeting points.
    for (const width of [10, 24]) canvas.stroke(ellipse(0, -2, width, 30), 2.5, darker(accent, 0.25));
    for (const y of [-38, 26]) solid(canvas, rect(-17, y, 34, 8, 2), second, 3);
    canvas.stroke(line([0, -50], [0, -38]), 3, second);
    for (const x of [-7, 0, 7]) canvas.stroke(line([x, 36], [x, 50]), 3, second);
  },
  ingot(canvas, palette) {
    const { second } = palette;
    // Both lanterns take the full palette and go down before the ingot, which therefore stands in
    // front of them.
    canvas.at(-27, -8, 0.5, () => festive.lantern(canvas, palette));
    canvas.at(29, -14, 0.42, () => festive.lantern(canvas, palette));
    solid(canvas, path('M-44 14 Q0 34 44 14 Q40 48 20 48 L-20 48 Q-40 48 -44 14Z'), second);
    solid(canvas, ellipse(0, 20, 20, 11), lighter(second, 0.25));
  },
  pearl(canvas, { accent, second }) {
    // Seven ribs of 0.0714 run from -0.25 to just under 0.25, half a circle opening upwards. As
    // rib % 2 is the share given to mix, plain and paler ribs alternate.
    for (let rib = 0; rib < 7; rib++) {
      const from = -0.25 + rib * 0.0714;
      solid(canvas, slice(0, 26, 48, from, from + 0.0714), mix(accent, lighter(accent, 0.5), rib % 2), 2);
    }
    solid(canvas, path('M-46 20 Q0 60 46 20 Q30 50 0 50 Q-30 50 -46 20Z'), second);
    canvas.glow(circle(0, 14, 17), '#ffffff', 8);
    canvas.fill(circle(0, 14, 17), { centre: [-6, 8], radius: 26, stops: ['#ffffff', '#f6e9f2', '#c9b3cf'] });
  },
  ribbonPearl(canvas, { accent, second }) {
    canvas
      .stroke(path('M-48 -10 Q-20 -40 0 -8 Q20 24 48 -8'), 13, accent)
      .stroke(path('M-48 -13 Q-20 -42 0 -10'), 3, lighter(accent, 0.7));
    // The highlight sits up and to the left of each pearl's own centre, and the gradient's radius
    // grows with the pearl: size 14 gives 22.4. That keeps the shading alike at the three sizes.
    for (const [x, y, size] of [
      [-24, 18, 14],
      [4, -24, 11],
      [26, 26, 17],
    ] as const)
      canvas.fill(circle(x, y, size), {
        centre: [x - 5, y - 6],
        radius: size * 1.6,
        stops: ['#ffffff', second, darker(second, 0.4)],
      });
  },
  balloons(canvas, { accent, second }) {
    for (const [x, y, colour] of [
      [-24, -12, second],
      [24, -16, '#ffffff'],
      [0, -26, accent],
    ] as const) {
      // The strings end together at (0, 50), with x * 0.4 drawing the bend inward: a balloon at
      // -24 bends at -9.6. Each string starts at y + 20 and the balloon reaches y + 22, so its top
      // is hidden once the balloon is painted.
      canvas.stroke(path(`M${x} ${y + 20} Q${x * 0.4} 30 0 50`), 2, faded('#ffffff', 0.7));
      solid(canvas, polygon([x - 4, y + 27], [x, y + 20], [x + 4, y + 27]), colour, 2);
      solid(canvas, ellipse(x, y, 18, 22), colour, 3);
      canvas.stroke(path(`M${x - 10} ${y - 4} Q${x - 9} ${y - 13} ${x - 3} ${y - 15}`), 4, '#ffffff', 0.75);
    }
  },
  crystalBall(canvas, { accent, second }) {
    // The stand comes first because the ball overlaps it: the stand's top is at y 26 and the
    // ball's lower edge at 30.
    solid(canvas, path('M-30 46 L-22 26 L22 26 L30 46Z'), second);
    canvas.glow(circle(0, -8, 36), accent, 12, 0.8);
    canvas.fill(circle(0, -8, 38), {
      centre: [-10, -22],
      radius: 62,
      stops: [lighter(accent, 0.75), accent, darker(accent, 0.6)],
    });
    canvas.stroke(path('M-22 2 Q-6 -20 6 -4 Q16 10 26 -6'), 5, lighter(accent, 0.6), 0.7);
    sparkle(canvas, 10, -22, 12);
    sparkle(canvas, -12, 6, 7);
  },
  velvetMoon(canvas, { accent, second, ink }) {
    // The counter hides the imported star function inside this loop only; the call after it needs
    // the import again. Adding 20 and 40 gives position and size their own scatter inputs, since
    // the index stops at 8. A scatter value of 0.5 lands on 0 in either direction.
    for (let star = 0; star < 9; star++)
      sparkle(canvas, scatter(star) * 96 - 48, scatter(star + 20) * 96 - 48, 3 + 4 * scatter(star + 40), ink);
    canvas.at(-4, 0, 0.8, () => canvas.glow(MOON, second, 12, 0.8).fill(MOON, lit(second)));
    canvas.stroke(line([16, -48], [16, -12]), 2, accent);
    solid(canvas, star(16, -2, 13), accent, 3);
  },
  gift(canvas, { accent, second }) {
    solid(canvas, rect(-38, -8, 76, 54, 6), accent);
    solid(canvas, rect(-44, -22, 88, 20, 5), lighter(accent, 0.15));
    // The ribbon runs from the lid's top at -22 down to the box's bottom at 46, hence the height
    // of 68, and its shading is given the same two limits. Change them together.
    canvas.fill(rect(-8, -22, 16, 68), lit(second, -22, 46));
    for (const side of [-1, 1])
      solid(
        canvas,
        path(`M0 -22 C${10 * side} -56 ${44 * side} -50 ${34 * side} -30 Q${20 * side} -20 0 -22Z`),
        second,
      );
  },
  cake(canvas, { accent, second, ink }) {
    // Candles end at y -12, just below the upper tier's top at -14, so the tier painted next hides
    // their feet. The two tiers overlap by 2 for the same reason.
    for (const [x, colour] of [
      [-20, second],
      [0, ink],
      [20, second],
    ] as const) {
      canvas.fill(rect(x - 3, -32, 6, 20), colour);
      canvas.glow(circle(x, -38, 5), GOLD, 5).fill(ellipse(x, -38, 4, 7), GOLD);
    }
    solid(canvas, rect(-30, -14, 60, 26, 6), lighter(accent, 0.3));
    solid(canvas, rect(-44, 10, 88, 36, 8), accent);
    canvas.stroke(path('M-40 16 Q-30 30 -20 16 Q-10 30 0 16 Q10 30 20 16 Q30 30 40 16'), 7, ink);
  },
  coin(canvas, { accent }) {
    canvas.glow(circle(0, 0, 44), accent, 8, 0.5);
    solid(canvas, circle(0, 0, 45), accent);
    canvas.stroke(circle(0, 0, 34), 4, darker(accent, 0.25)).fill(star(0, 1, 24), lighter(accent, 0.6));
  },
  coins(canvas, palette) {
    // The big middle coin is listed last so that it lies in front. Its scale of 0.72 turns the
    // coin's radius of 45 into 32.4.
    for (const [x, y, size] of [
      [-28, 20, 0.42],
      [28, 22, 0.42],
      [0, -8, 0.72],
    ] as const)
      canvas.at(x, y, size, () => festive.coin(canvas, palette));
    sparkle(canvas, 32, -34, 12);
  },
  chest(canvas, { accent, second }) {
    // The treasure must precede the box and the lid, which trim it from below and above and leave
    // it visible in the gap between them.
    for (const [x, y] of [
      [-22, -12],
      [-4, -18],
      [16, -14],
      [28, -6],
      [6, -8],
      [-12, -4],
    ] as const)
      solid(canvas, circle(x, y, 10), second, 2);
    solid(canvas, rect(-46, 2, 92, 42, 5), accent);
    solid(
      canvas,
      path('M-46 -14 Q-40 -46 0 -46 Q40 -46 46 -14 L40 -20 Q0 -34 -40 -20Z'),
      darker(accent, 0.1),
    );
    for (const x of [-34, 26]) canvas.fill(rect(x, 2, 8, 42), second);
    solid(canvas, rect(-9, -2, 18, 20, 4), second, 3);
  },
  trophy(canvas, { accent, second }) {
    // One path holds both handles as separate strokes. Their upper ends, at x -26 and 26, lie
    // within the cup's rim of 28 and are covered when the cup is filled.
    canvas.stroke(
      path('M-26 -36 Q-52 -34 -40 -10 Q-34 4 -18 6 M26 -36 Q52 -34 40 -10 Q34 4 18 6'),
      7,
      darker(accent, 0.15),
    );
    solid(canvas, path('M-28 -44 H28 Q28 14 0 18 Q-28 14 -28 -44Z'), accent);
    solid(canvas, path('M-6 16 L6 16 L10 34 L-10 34Z'), accent);
    solid(canvas, rect(-24, 32, 48, 13, 3), second);
    canvas.fill(star(0, -18, 14), lighter(accent, 0.7));
  },
  rosette(canvas, { accent, second }) {
    for (const side of [-1, 1])
      solid(
        canvas,
        polygon([4 * side, 8], [24 * side, 4], [32 * side, 48], [18 * side, 40], [8 * side, 50]),
        second,
      );
    solid(canvas, star(0, -10, 38, 14, 32), accent);
    canvas.fill(circle(0, -10, 23), lighter(accent, 0.75)).fill(star(0, -9, 16), accent);
  },
  ticket(canvas, { accent, ink }) {
    const stub = path('M-46 -26 H46 V-9 C34 -9 34 9 46 9 V26 H-46 V9 C-34 9 -34 -9 -46 -9Z');
    canvas.at(
      0,
      0,
      1,
      () => {
        solid(canvas, stub, accent);
        // Five holes, at y -20 to 20 in steps of 10, mark the tear line. They are drawn inside the
        // same at call as the ticket so they tilt with it.
        for (let y = -20; y <= 20; y += 10) canvas.fill(circle(18, y, 2.2), ink);
        canvas.fill(star(-10, 0, 15), ink);
      },
      -0.04,
    );
  },
  punchCard(canvas, { accent, second, ink }) {
    solid(canvas, rect(-46, -32, 92, 64, 8), ink);
    // Eight places in two rows of four: index 5 gives x -10 and y 14. The first five hold stars
    // and the remaining three stay open circles.
    for (let index = 0; index < 8; index++) {
      const [x, y] = [-30 + 20 * (index % 4), index < 4 ? -12 : 14];
      if (index < 5) solid(canvas, star(x, y, 10, 5, 5), accent, 2);
      else canvas.stroke(circle(x, y, 7), 2.5, second);
    }
  },
  lollipop(canvas, { accent, second, ink }) {
    canvas.stroke(line([6, 14], [22, 50]), 7, ink);
    solid(canvas, circle(-4, -10, 36), ink);
    // Each stripe is one closed outline: along the outer arc, then back along the inner arc. The
    // inner arc is given from its later end to its earlier one, as running both the same way would
    // make the outline cross itself. The added 0.12 on the inner side produces the swirl.
    for (let turn = 0; turn < 6; turn++)
      canvas.fill(
        [
          [
            ...arc(-4, -10, 35, turn / 6, turn / 6 + 0.085),
            ...arc(-4, -10, 12, turn / 6 + 0.2, turn / 6 + 0.12),
          ],
        ],
        turn % 2 ? accent : second,
      );
    canvas.stroke([arc(-4, -10, 28, 0.78, 0.92)], 5, '#ffffff', 0.8);
  },
  bear(canvas, { accent, second }) {
    // Ears are painted before the head, whose upper edge then covers their lower halves.
    for (const x of [-30, 30]) {
      solid(canvas, circle(x, -28, 16), accent);
      canvas.fill(circle(x, -27, 8), second);
    }
    solid(canvas, ellipse(0, 4, 44, 40), accent);
    canvas.fill(ellipse(0, 18, 20, 15), second).fill(ellipse(0, 11, 7, 5), '#3a2a26');
    for (const x of [-17, 17])
      canvas.fill(circle(x, -3, 5), '#3a2a26').fill(circle(x + 2, -5, 1.7), '#ffffff');
    canvas.stroke(path('M-7 21 Q0 28 7 21'), 2.6, '#3a2a26');
  },
  confetti(canvas, { accent, second, ink }) {
    const colours = [accent, second, ink, '#ff6f91', '#6ee7b7'];
    canvas
      .stroke(path('M-48 -34 Q-20 -50 -12 -22 Q-4 4 20 -14'), 6, accent)
      .stroke(path('M-30 44 Q-14 10 8 26 Q30 42 48 14'), 6, second);
    // Position x, position y and the turn read scatter at 0 to 21, 30 to 51 and 60 to 81. More
    // than 30 pieces would make these ranges overlap. The remainder by 5 must match the length of
    // colours, as the exclamation mark silences the check for a missing entry.
    for (let piece = 0; piece < 22; piece++) {
      const [x, y] = [scatter(piece) * 92 - 46, scatter(piece + 30) * 92 - 46];
      canvas.at(
        x,
        y,
        1,
        () => canvas.fill(rect(-4, -2.5, 8, 5, 1), colours[piece % 5]!),
        scatter(piece + 60),
      );
    }
  },
  chip(canvas, { accent, ink }) {
    solid(canvas, circle(0, 0, 46), accent);
    // Marks start an eighth of a circle apart and fill 0.055 of that 0.125, between radius 34 and
    // the rim at 46.
    for (let mark = 0; mark < 8; mark++) canvas.fill(slice(0, 0, 46, mark / 8, mark / 8 + 0.055, 34), ink);
    canvas
      .stroke(circle(0, 0, 29), 3, ink)
      .fill(path('M0 -19 Q22 0 12 10 Q5 14 2 8 L7 19 L-7 19 L-2 8 Q-5 14 -12 10 Q-22 0 0 -19Z'), ink);
  },
  fan(canvas, { accent, second, ink }) {
    // Nine folds of 0.034 reach from -0.153 to 0.153, the same limits as the border arc below.
    // That border, 4 wide at radius 62, ends flush with the folds at 64.
    for (let fold = 0; fold < 9; fold++) {
      const from = -0.153 + fold * 0.034;
      canvas.fill(slice(0, 34, 64, from, from + 0.034, 20), fold % 2 ? accent : darker(accent, 0.18));
    }
    canvas
      .stroke([arc(0, 34, 62, -0.153, 0.153)], 4, second)
      .fill(circle(18, -8, 11), second)
      .stroke(path('M-34 6 Q-20 -16 -4 -6'), 4, ink);
    canvas.fill(circle(0, 32, 6), second);
  },
  imp(canvas, { accent, second }) {
    for (const side of [-1, 1]) {
      solid(
        canvas,
        path(`M${14 * side} -14 Q${20 * side} -46 ${42 * side} -46 Q${30 * side} -30 ${34 * side} -6Z`),
        second,
      );
      solid(
        canvas,
        path(
          `M${30 * side} 14 L${50 * side} -2 L${48 * side} 16 L${56 * side} 24 L${42 * side} 28 L${34 * side} 36Z`,
        ),
        darker(accent, 0.3),
        3,
      );
    }
    solid(canvas, circle(0, 10, 34), accent);
    // A second pass over the sides, because the eyes have to follow the body, and the body has to
    // follow the parts behind it.
    for (const side of [-1, 1])
      canvas.fill(path(`M${6 * side} 8 L${22 * side} 0 Q${20 * side} 16 ${8 * side} 14Z`), '#ffffff');
    canvas
      .stroke(path('M-12 24 Q0 34 12 24'), 4, '#ffffff')
      .fill(polygon([6, 27], [11, 25], [9, 33]), '#ffffff');
  },
  angel(canvas, { accent, second }) {
    // Reach sets how far a feather extends and lift how high its tip sits; only x is mirrored. For
    // lift -26 the curve goes out by way of y -40 and returns by way of -2.
    for (const side of [-1, 1])
      for (const [reach, lift] of [
        [50, -26],
        [46, -4],
        [36, 14],
      ] as const)
        solid(
          canvas,
          path(
            `M${6 * side} 14 Q${20 * side} ${lift - 14} ${reach * side} ${lift} Q${30 * side} ${lift + 24} ${6 * side} 26Z`,
          ),
          accent,
          3,
        );
    canvas.at(0, 14, 0.42, () => heart(canvas, 0, 0, 44, second));
    canvas.stroke(ellipse(0, -28, 18, 6), 5, GOLD);
  },
  royal(canvas, { accent, second }) {
    const cushion = path(
      'M-44 20 Q-50 8 -40 4 Q0 14 40 4 Q50 8 44 20 Q50 40 40 44 Q0 36 -40 44 Q-50 40 -44 20Z',
    );
    solid(canvas, cushion, accent);
    for (const x of [-44, 44]) canvas.fill(circle(x, 42, 5), second);
    canvas.at(0, -14, 0.72, () => solid(canvas, CROWN, second));
    canvas.fill(circle(0, 0, 5), accent);
  },
  wreath(canvas, { accent, second }) {
    // Sixteen leaves run from turn 0.08 to 0.92, leaving an opening centred at the top. The extra
    // turn changes after the eighth leaf, so the two halves lean differently.
    for (let leaf = 0; leaf < 16; leaf++) {
      const turn = 0.08 + leaf * 0.056;
      const [x, y] = around(0, 0, 37, turn);
      canvas.at(x, y, 0.26, () => solid(canvas, LEAF, accent, 5), turn + (leaf < 8 ? 0.45 : 0.8));
    }
    solid(canvas, star(0, 0, 20), second, 3);
  },
  fireworks(canvas, { accent, second, ink }) {
    for (const [x, y, size, colour] of [
      [-16, -12, 32, accent],
      [24, 18, 24, second],
      [28, -30, 14, ink],
    ] as const)
      for (let ray = 0; ray < 12; ray++) {
        // Rays start at 0.35 of the burst's size, which keeps the middle open: a size of 32 gives
        // lines from 11.2 to 32, with a dot on the outer end.
        const [from, to] = [around(x, y, size * 0.35, ray / 12), around(x, y, size, ray / 12)];
        canvas.stroke(line(from, to), 3, colour).fill(circle(to[0], to[1], 2.4), lighter(colour, 0.6));
      }
  },
  snowGlobe(canvas, { accent, second }) {
    canvas.fill(circle(0, -8, 40), downwards(-48, 32, '#eaf6ff', accent));
    // The snow bank is 50 wide to either side and the flakes are spread over a rectangle, so both
    // need the clip to stay inside the radius of 40. The rim is stroked after the clip, and the
    // base then covers the bottom of the globe.
    canvas.within(circle(0, -8, 40), () => {
      canvas.fill(ellipse(0, 30, 50, 16), '#ffffff');
      for (const [y, width] of [
        [-28, 14],
        [-16, 19],
        [-4, 24],
      ] as const)
        canvas.fill(polygon([0, y], [width, y + 20], [-width, y + 20]), '#2f9e6a');
      for (let flake = 0; flake < 16; flake++)
        canvas.fill(circle(scatter(flake) * 80 - 40, scatter(flake + 9) * 70 - 48, 2), '#ffffff');
    });
    canvas.stroke(circle(0, -8, 40), 3, '#ffffff', 0.8);
    solid(canvas, path('M-34 24 H34 L40 46 H-40Z'), second);
  },
  halo(canvas, { accent, second }) {
    canvas
      .glow(ring(0, 0, 46, 34), accent, 8, 0.8)
      .fill(ring(0, 0, 44, 36), { from: [-44, -44], to: [44, 44], stops: [accent, second, accent] });
  },
} satisfies Record<string, Thing>;

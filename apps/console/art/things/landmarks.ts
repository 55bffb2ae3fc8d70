/*
 * Paints emblems of buildings, crafts and scenery from the palette's accent, second and ink, with
 * some fixed colours added. Backgrounds go down first and details last, so the order of calls
 * decides what stays visible. Patterns are built by turning one motif around the origin or by
 * stepping through small tables of positions and sizes. The windows helper supplies lit grids to
 * chateau and skyscraper. Slices and turns are measured in fractions of a full circle.
 */
import { downwards } from '../canvas/canvas';
import { type Colour, darker, faded, lighter } from '../canvas/colour';
import { arc, around, circle, line, path, polygon, rect, slice, star } from '../canvas/shape';
import { scatter, solid, type Thing } from './brush';

/**
 * Fills a grid whose x and y are the top left corner of the first pane. Panes take 0.45 by 0.6 of
 * the gap, so they cannot touch: a gap of 12 gives panes of 5.4 by 7.2, starting 12 apart. Zero
 * rows or columns draw nothing.
 */
const windows = (
  canvas: Parameters<Thing>[0],
  x: number,
  y: number,
  columns: number,
  rows: number,
  gap: number,
  colour: Colour,
) => {
  for (let column = 0; column < columns; column++)
    for (let row = 0; row < rows; row++)
      canvas.fill(rect(x + column * gap, y + row * gap, gap * 0.45, gap * 0.6), colour);
};

/** What one thinks of at the name of a place or of its craft. */
export const landmarks = {
  paperCut(canvas, { accent, ink }) {
    canvas.fill(star(0, 0, 48, 12, 40), accent);
    // The petal is drawn once above the origin, from y -18 to -38, and the turn carries it around.
    // Twelve steps of a twelfth close the circle.
    for (let petal = 0; petal < 12; petal++) {
      const turn = petal / 12;
      canvas.at(0, 0, 1, () => canvas.fill(path('M0 -18 Q10 -28 0 -38 Q-10 -28 0 -18Z'), ink), turn);
    }
    canvas.fill(star(0, 0, 15, 6, 7), ink);
  },
  tile(canvas, { accent, second, ink }) {
    canvas.fill(rect(-44, -44, 88, 88, 4), ink).stroke(rect(-40, -40, 80, 80, 2), 4, accent);
    // A quarter of the design is painted four times. The slice is centred on the corner at (38,
    // -38) and spans 0.5 to 0.75, the quadrant facing the middle of the tile, so the turns fill
    // the other corners as well.
    for (let quarter = 0; quarter < 4; quarter++) {
      canvas.at(
        0,
        0,
        1,
        () => {
          canvas.fill(path('M0 0 Q-24 -16 0 -36 Q24 -16 0 0Z'), accent);
          canvas
            .fill(slice(38, -38, 22, 0.5, 0.75), second)
            .stroke([arc(38, -38, 29, 0.5, 0.75)], 2.5, accent);
        },
        quarter / 4,
      );
    }
    canvas.fill(circle(0, 0, 8), second);
  },
  inlay(canvas, { accent, second, ink }) {
    solid(canvas, circle(0, 0, 46), accent);
    // The rings are centred on (2, 1), slightly off the disc's own centre.
    for (const radius of [36, 27, 18, 9]) canvas.stroke(circle(2, 1, radius), 2.5, darker(accent, 0.35));
    for (let wedge = 0; wedge < 8; wedge++)
      canvas.fill(slice(0, 0, 46, wedge / 8, wedge / 8 + 0.04, 34), wedge % 2 ? second : ink);
  },
  stainedGlass(canvas, { ink }) {
    const arch = path('M-34 46 V-8 Q-34 -46 0 -48 Q34 -46 34 -8 V46Z');
    const colours = ['#ff5a6e', '#ffb84d', '#4fc98a', '#46a8ff', '#a06bff', '#ffe066'];
    // Panes of radius 90 reach beyond the arch, whose far corners are about 62 from their centre,
    // so the glass fills it completely and the clip supplies the shape.
    canvas.within(arch, () => {
      for (let pane = 0; pane < 12; pane++)
        canvas.fill(slice(0, -6, 90, pane / 12, (pane + 1) / 12), colours[pane % 6]!);
      // A separate loop, since a bar drawn along with its pane would be half covered by the next
      // one.
      for (let pane = 0; pane < 12; pane++)
        canvas.stroke(line([0, -6], around(0, -6, 70, pane / 12)), 3, ink);
      canvas
        .fill(circle(0, -6, 14), '#fff6d8')
        .stroke(circle(0, -6, 14), 3, ink)
        .stroke(circle(0, -6, 27), 3, ink);
    });
    // Stroked outside the clip, which would cut away the outer half of the frame.
    canvas.stroke(arch, 5, ink);
  },
  pixelHouse(canvas, { accent, second, ink }) {
    // Each letter picks a colour from the table below it; a dot has no entry and leaves the cell
    // empty. Rows may be edited freely as long as their letters exist in that table.
    const art = [
      '....r....',
      '...rrr...',
      '..rrrrr..',
      '.rrrrrrr.',
      '..wwwww..',
      '..wbwdw..',
      '..wwwdw..',
      'ggggggggg',
    ];
    const colours: Record<string, Colour> = { r: accent, w: ink, b: second, d: '#8a5a34', g: '#4fb36a' };
    for (const [row, cells] of art.entries())
      for (const [column, cell] of [...cells].entries())
        if (colours[cell]) canvas.fill(rect(-45 + column * 10, -40 + row * 10, 10.3, 10.3), colours[cell]);
  },
  greatWave(canvas, { accent, ink }) {
    // Sun and mountain come before the wave so that it rises in front of them. The snow cap
    // follows the mountain's slope: at y 1 the left side lies at about 16.9, and the cap starts at
    // 17.
    canvas
      .fill(circle(20, -22, 13), '#f2604d')
      .fill(polygon([2, 20], [24, -8], [46, 20]), lighter(accent, 0.35))
      .fill(polygon([17, 1], [24, -8], [31, 1]), ink);
    solid(
      canvas,
      path('M-50 46 V6 Q-40 -36 0 -32 Q24 -28 20 -8 Q8 -22 -4 -10 Q-16 8 6 22 Q24 32 50 22 V46Z'),
      accent,
      3,
    );
    for (const [x, y] of [
      [16, -10],
      [22, -16],
      [10, -22],
      [0, -26],
      [-10, -30],
      [24, -4],
    ] as const)
      canvas.fill(circle(x, y, 4.5), ink);
    canvas.stroke(path('M-44 36 Q-40 0 -16 -16 M-32 42 Q-26 14 -8 6'), 3, ink, 0.8);
  },
  palaceGate(canvas, { accent, second, ink }) {
    solid(canvas, path('M-50 -4 Q-34 -10 -26 -28 H26 Q34 -10 50 -4 L44 4 H-44Z'), accent);
    // The remainder is zero at -40, -20, 0 and 20, which take the fixed red; the stripes between
    // them take second. Negative remainders such as -10 still count as true.
    for (let stripe = -40; stripe < 40; stripe += 10)
      canvas.fill(rect(stripe, 4, 6, 6), stripe % 20 ? second : '#e2574c');
    canvas.fill(rect(-38, 10, 76, 10), second);
    for (const x of [-36, -14, 6, 28]) solid(canvas, rect(x, 18, 8, 26), '#c4432f', 2);
    canvas.fill(rect(-46, 42, 92, 6), ink).stroke(path('M-26 -28 H26'), 5, darker(accent, 0.4));
  },
  goldenSpire(canvas, { accent, second }) {
    for (const [x, size] of [
      [-32, 0.55],
      [32, 0.55],
      [0, 1],
    ] as const)
      canvas.at(x, 44, size, () => {
        solid(
          canvas,
          path('M0 -92 L5 -58 Q6 -44 16 -34 Q24 -26 24 -14 H-24 Q-24 -26 -16 -34 Q-6 -44 -5 -58Z'),
          accent,
        );
        solid(canvas, rect(-28, -14, 56, 14), second);
        for (const y of [-52, -44]) canvas.stroke(line([-7, y], [7, y]), 2.5, darker(accent, 0.3));
      });
  },
  stupa(canvas, { accent, second }) {
    for (const [y, width] of [
      [36, 48],
      [24, 40],
      [12, 31],
    ] as const)
      solid(canvas, rect(-width, y, 2 * width, 12, 2), accent, 3);
    const bell = path('M-18 0 Q-18 -28 0 -34 Q18 -28 18 0Z');
    // Each base matches the top of a terrace, 24 or 12, so the small bells stand on the steps.
    // Moving a terrace means changing these numbers too.
    for (const [x, base] of [
      [-38, 24],
      [-26, 12],
      [26, 12],
      [38, 24],
    ] as const)
      canvas.at(x, base, 0.4, () => solid(canvas, bell, second));
    solid(canvas, path('M-18 12 Q-18 -16 0 -22 Q18 -16 18 12Z'), second);
    solid(canvas, polygon([-4, -20], [0, -48], [4, -20]), second, 2);
  },
  arabesque(canvas, { accent, second, ink }) {
    canvas.fill(rect(-44, -46, 88, 92, 4), ink);
    // Four columns, at -33, -11, 11 and 33, in two rows. The arch is filled afterwards and covers
    // the two middle stars of the lower row.
    for (let x = -33; x <= 33; x += 22) for (const y of [-34, 36]) canvas.fill(star(x, y, 8, 8, 5), accent);
    const arch = path('M-26 46 V-2 Q-34 -8 -26 -16 Q-14 -22 0 -34 Q14 -22 26 -16 Q34 -8 26 -2 V46Z');
    canvas.fill(arch, downwards(-30, 46, accent, darker(accent, 0.5))).stroke(arch, 4, second);
  },
  onionDomes(canvas, { accent, second, ink }) {
    for (const [x, height, dome, tower] of [
      [-30, 6, second, ink],
      [30, 2, '#4fb38a', ink],
      [0, -10, accent, ink],
    ] as const) {
      // The height of 38 - height cancels the varying top, so the towers all end at y 46: a value
      // of 6 runs from 14 for 32, and -10 runs from -2 for 48. The dome comes next and hides the
      // tower's upper edge.
      solid(canvas, rect(x - 10, height + 8, 20, 38 - height), tower, 3);
      solid(
        canvas,
        path(
          `M${x} ${height - 34} Q${x + 3} ${height - 22} ${x + 14} ${height - 10} Q${x + 20} ${height + 2} ${x + 8} ${height + 10} H${x - 8} Q${x - 20} ${height + 2} ${x - 14} ${height - 10} Q${x - 3} ${height - 22} ${x} ${height - 34}Z`,
        ),
        dome,
        3,
      );
      canvas.stroke(
        path(`M${x - 12} ${height - 6} Q${x} ${height + 4} ${x + 13} ${height - 8}`),
        3,
        ink,
        0.75,
      );
    }
  },
  camel(canvas, { accent, second }) {
    canvas
      .fill(circle(24, -24, 15), second)
      .fill(path('M-50 46 V28 Q-20 12 10 28 Q32 38 50 26 V46Z'), lighter(accent, 0.35));
    const body = path(
      'M-44 -10 Q-36 -20 -28 -12 L-26 -2 Q-20 4 -16 -6 Q-10 -26 -4 -10 Q0 0 6 -10 Q14 -26 20 -8 Q26 -2 26 8 L24 38 H18 L17 16 H-8 L-9 38 H-15 L-17 12 Q-32 8 -34 -4 L-44 -4Z',
    );
    solid(canvas, body, darker(accent, 0.45), 2);
  },
  mosaicSun(canvas, { accent, second, ink }) {
    canvas.fill(circle(0, 0, 47), ink);
    const colours = [accent, second, '#3fa7d6', '#59c98f', '#f26d6d'];
    // Each row gives the inner radius, the outer radius and the number of pieces. A piece leaves
    // 0.08 of its share free at both ends, which lets the dark disc show as grout.
    for (const [ring, [inner, outer, count]] of (
      [
        [34, 45, 16],
        [21, 32, 11],
        [9, 19, 7],
      ] as const
    ).entries())
      for (let piece = 0; piece < count; piece++)
        canvas.fill(
          slice(0, 0, outer, (piece + 0.08) / count, (piece + 0.92) / count, inner),
          colours[Math.floor(5 * scatter(piece + ring * 20))]!,
        );
    canvas.fill(circle(0, 0, 7), accent);
  },
  chateau(canvas, { accent, second, ink }) {
    solid(canvas, rect(-48, 4, 96, 36), ink, 3);
    // The x values are left edges, so the 20 wide roofs end flush with the wall at -48 and 48.
    for (const x of [-48, 28])
      solid(canvas, polygon([x, 4], [x + 4, -12], [x + 16, -12], [x + 20, 4]), accent, 3);
    solid(canvas, path('M-16 40 V-8 H16 V40Z'), lighter(ink, 0.4), 3);
    solid(canvas, path('M-20 -8 Q-16 -34 0 -38 Q16 -34 20 -8Z'), accent, 3);
    windows(canvas, -42, 14, 2, 2, 12, second);
    windows(canvas, 24, 14, 2, 2, 12, second);
    canvas
      .fill(path('M-6 40 V18 Q0 10 6 18 V40Z'), second)
      .fill(circle(0, -42, 4), second)
      .fill(rect(-50, 40, 100, 6), second);
  },
  clockTower(canvas, { accent, second, ink }) {
    solid(canvas, rect(-14, -14, 28, 60), accent, 3);
    solid(canvas, rect(-18, -20, 36, 30, 2), lighter(accent, 0.15), 3);
    solid(canvas, polygon([-18, -20], [0, -50], [18, -20]), darker(accent, 0.35), 3);
    canvas.fill(circle(0, -5, 11), ink).stroke(line([0, -12], [0, -5], [5, -2]), 2.5, '#2a2a33');
    for (const x of [-7, 0, 7]) canvas.fill(rect(x - 1.5, 16, 3, 26), darker(accent, 0.4));
    solid(canvas, rect(22, 22, 26, 20, 3), second, 3);
    canvas
      .fill(rect(25, 25, 20, 5), ink)
      .fill(circle(28, 43, 3.5), '#2a2a33')
      .fill(circle(42, 43, 3.5), '#2a2a33');
  },
  seaVillage(canvas, { accent, second, ink }) {
    canvas.fill(path('M-50 46 V-24 Q-20 -40 4 -8 Q24 16 50 28 V46Z'), '#7da35c');
    // Houses further down the list are painted over earlier ones where they overlap. The sea is
    // filled after the loop and laps over the foot of the hill.
    for (const [x, y, colour] of [
      [-40, -14, second],
      [-24, -20, ink],
      [-32, 4, accent],
      [-12, -2, second],
      [-16, 16, ink],
      [4, 12, accent],
      [-40, 22, ink],
      [18, 24, second],
    ] as const) {
      solid(canvas, rect(x, y, 14, 15), colour, 2);
      canvas.fill(rect(x + 5, y + 4, 4, 6), '#4a6f8f');
    }
    canvas.fill(path('M-50 38 Q-30 32 -10 38 Q10 44 30 38 Q40 34 50 38 V50 H-50Z'), '#3fa7d6');
  },
  skyscraper(canvas, { accent, second }) {
    for (const [x, top, width] of [
      [-44, 0, 22],
      [22, -8, 22],
    ] as const) {
      // Subtracting top from 46 gives both side towers the same ground line. The central tiers do
      // this with 52, and go from widest to narrowest so that each narrower one stands in front.
      solid(canvas, rect(x, top, width, 46 - top), darker(accent, 0.4), 2);
      windows(canvas, x + 4, top + 6, 2, 4, 9, second);
    }
    for (const [width, top] of [
      [18, -6],
      [13, -22],
      [8, -34],
    ] as const)
      solid(canvas, rect(-width, top, 2 * width, 52 - top, 1), accent, 2);
    solid(canvas, polygon([-4, -34], [0, -52], [4, -34]), second, 2);
    for (const x of [-9, -3, 3]) canvas.fill(rect(x, -14, 3, 56), darker(accent, 0.45));
  },
  pinkPalace(canvas, { accent, second, ink }) {
    for (const [row, columns] of [2, 3, 4, 5].entries())
      for (let column = 0; column < columns; column++) {
        // Subtracting half the count centres every row: five columns run from -47.5 to 47.5, and
        // each row is shifted by half a window, 9.5, against the one above.
        const [x, y] = [(column - columns / 2) * 19, -38 + row * 21];
        solid(
          canvas,
          path(
            `M${x + 1} ${y + 20} V${y + 6} Q${x + 2} ${y - 3} ${x + 9.5} ${y - 6} Q${x + 17} ${y - 3} ${x + 18} ${y + 6} V${y + 20}Z`,
          ),
          accent,
          2,
        );
        canvas.fill(
          path(`M${x + 5} ${y + 18} V${y + 8} Q${x + 9.5} ${y + 1} ${x + 14} ${y + 8} V${y + 18}Z`),
          row % 2 ? ink : second,
        );
      }
  },
  pyramids(canvas, { accent, second }) {
    canvas.fill(circle(-20, -22, 14), second);
    for (const [x, size] of [
      [26, 26],
      [-8, 44],
    ] as const) {
      // Height follows from size, putting the apex of the larger pyramid at y -28.2. The shaded
      // face shares that apex and the right corner, and covers part of the light one. The smaller
      // pyramid comes first and so stands behind.
      canvas.fill(polygon([x, 40 - size * 1.55], [x + size, 40], [x - size, 40]), lighter(accent, 0.25));
      canvas.fill(polygon([x, 40 - size * 1.55], [x + size, 40], [x + size * 0.2, 40]), darker(accent, 0.3));
    }
    // The sand starts at y 38, covering the base line at 40.
    canvas.fill(rect(-50, 38, 100, 8), faded(second, 0.9));
    for (const x of [-40, 42])
      canvas
        .stroke(path(`M${x} 40 Q${x + 3} 24 ${x} 12`), 3, '#7a4a22')
        .fill(star(x, 10, 11, 6, 3), '#3f9a5c');
  },
} satisfies Record<string, Thing>;

/*
 * Draws the pictures of the tools for drawing lots and prizes: wheel rims, cards, boxes of lots,
 * crank drums and blind boxes. Each kind has a table of styles and one function that turns a style
 * into a drawing, and DRAW_TOOL_PICTURES pairs them by axis. Except for the rims, the styles are
 * variants of shared looks with a few fields replaced. Nothing is erased while drawing, so the
 * order of calls decides what covers what.
 */
import type { Canvas } from '../canvas/canvas';
import { type Colour, darker, faded, GOLD, lighter, WHITE } from '../canvas/colour';
import { around, circle, ellipse, line, path, polygon, rect, type Shape, slice, star } from '../canvas/shape';
import type { Look } from '../looks';
import { BOLT, lit, neon, solid, type Thing } from '../things/brush';
import { festive } from '../things/festive';
import { symbols } from '../things/symbols';
import { type AxisPictures, type Drawing, each, ground, place, variant } from './drawing';

type RimStyle = {
  rim: Colour;
  pearls: Colour;
  ground: readonly [Colour, Colour];
  /**
   * Painted after the background but before the wheel, which therefore covers its inner parts.
   */
  top?: (canvas: Canvas) => void;
};

/**
 * Side is -1 or 1 and mirrors the horn about x = 50: an offset of 12 gives 38 on the left and 62
 * on the right.
 */
const horns = (colour: Colour) => (canvas: Canvas) => {
  for (const side of [-1, 1])
    solid(
      canvas,
      path(
        `M${50 + 12 * side} 20 Q${50 + 16 * side} 2 ${50 + 36 * side} 2 Q${50 + 28 * side} 14 ${50 + 30 * side} 28Z`,
      ),
      colour,
      2.5,
    );
};
/**
 * The bat's wing is cut from straight lines, the feathered one from curves.
 */
const wings = (colour: Colour, isBat: boolean) => (canvas: Canvas) => {
  for (const side of [-1, 1]) {
    // The inner ends lie 32 and 34 units from the middle, within the wheel's radius of 37, so the
    // wheel hides where the wings begin.
    const x = (away: number) => 50 + away * side;
    const bat = `M${x(32)} 44 L${x(49)} 18 L${x(49)} 34 L${x(46)} 40 L${x(49)} 50 L${x(43)} 54 L${x(44)} 64 L${x(34)} 62Z`;
    const feathers = `M${x(32)} 42 Q${x(44)} 10 ${x(50)} 22 Q${x(50)} 34 ${x(46)} 36 Q${x(52)} 44 ${x(44)} 50 Q${x(48)} 60 ${x(34)} 60Z`;
    solid(canvas, path(isBat ? bat : feathers), colour, 2.5);
  }
};

/**
 * A style whose pearls equal its rim, such as flat, keeps its bulbs but they hardly stand out.
 */
const RIMS: Record<string, RimStyle> = {
  flat: { rim: '#c9d2e3', pearls: '#c9d2e3', ground: ['#40506f', '#1e283d'] },
  luxe: { rim: '#2a2430', pearls: '#ffe3a0', ground: ['#5c4a2a', '#1c150a'] },
  neon: { rim: '#1b1350', pearls: '#3df2ff', ground: ['#0b0a2b', '#04030f'] },
  jelly: { rim: '#ff9fd0', pearls: WHITE, ground: ['#ffe6f5', '#bfe6ff'] },
  classic: { rim: '#e0a93a', pearls: '#fff0c2', ground: ['#8a1f24', '#360a0d'] },
  coral: { rim: '#ff7f66', pearls: '#ffe0cc', ground: ['#1c8598', '#0a3d49'] },
  angel: { rim: '#f7f2ff', pearls: GOLD, ground: ['#bcd7ff', '#7fa6e8'], top: wings(WHITE, false) },
  sweet_imp: { rim: '#ff7fb4', pearls: WHITE, ground: ['#5a1c4a', '#230a1d'], top: horns('#ff4d8d') },
  cinder_imp: { rim: '#3a1a14', pearls: '#ff8a2b', ground: ['#5e1408', '#1c0502'], top: horns('#ff5a1f') },
  midnight_succubus: {
    rim: '#4a1f7a',
    pearls: '#ff6fd0',
    ground: ['#1e0b38', '#080212'],
    top: wings('#7a35c4', true),
  },
};

/**
 * wheel divides the circle by a literal 8, so the length of this list and that number must change
 * together.
 */
const SECTORS = ['#ff5d73', '#ffb648', '#ffe66b', '#4fd69c', '#45a8ff', '#a678ff', '#ff7fc0', '#5ad6e0'];

export function wheel({ rim, pearls, ground: behind, top }: RimStyle): Drawing {
  return (canvas) => {
    ground(canvas, behind);
    top?.(canvas);
    canvas.glow(circle(50, 55, 36), '#000000', 5, 0.5);
    canvas.fill(circle(50, 54, 37), lit(rim, 16, 92));
    // Sector 2 runs from 0.25 to 0.375 of a turn. Every sector gets the same shading range, so the
    // light falls over the wheel as a whole.
    for (const [index, colour] of SECTORS.entries())
      canvas.fill(slice(50, 54, 29, index / 8, (index + 1) / 8), lit(colour, 20, 90));
    canvas.stroke(circle(50, 54, 29), 1.6, pearls);
    // Two bulbs for each sector, at radius 33, halfway between the sectors' edge at 29 and the
    // rim's at 37.
    for (let bulb = 0; bulb < 16; bulb++) {
      const [x, y] = around(50, 54, 33, bulb / 16);
      canvas.glow(circle(x, y, 2), pearls, 2, 0.7).fill(circle(x, y, 1.9), pearls);
    }
    solid(canvas, circle(50, 54, 8), rim, 2);
    // The pointer comes last. Its tip at y = 28 reaches over the rim and 3 units into the sectors,
    // which begin at 25.
    solid(canvas, polygon([43, 10], [57, 10], [50, 28]), '#ff3d55', 2.5);
  };
}

const CARDS: Record<string, Look> = {
  arcade: variant('retro_arcade'),
  luxe: variant('glass_royal'),
  oriental: variant('lny_lacquer', { emblem: festive.lantern }),
  mystic: variant('midnight_violet'),
  minimal: variant('minimal_lux', { emblem: symbols.star }),
};

function cards(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    // The cards span x from about 11 to 57 and from 39 to 85, so the second overlaps the first and
    // lies on top.
    for (const [turn, x] of [
      [-0.05, 34],
      [0.045, 62],
    ] as const)
      canvas.at(
        x,
        53,
        1,
        () => {
          // Card, inner line and emblem are laid out around (0, 0), so that one move and turn
          // carries them all.
          const card = rect(-23, -35, 46, 70, 7);
          canvas
            .glow(card, '#000000', 5, 0.5)
            .fill(card, lit(style.panel, -35, 35))
            .stroke(card, 3, style.accent);
          canvas.stroke(rect(-18, -30, 36, 60, 4), 1.5, style.second);
          place(canvas, style.emblem, style, 0, 0, 32);
        },
        turn,
      );
  };
}

/**
 * The hub has the panel colour, which is also the colour of the box behind it, so it looks like a
 * hole through the gear.
 */
const gear: Thing = (canvas, { accent, panel }) => {
  solid(canvas, star(0, 0, 46, 10, 35), accent);
  canvas.fill(circle(0, 0, 15), panel);
};

const LOTS: Record<string, Look> = {
  sakura: variant('cute_pop', { emblem: symbols.flower, panel: '#f59abb' }),
  luxe: variant('ornate_gold', { emblem: symbols.crown }),
  neon: variant('neon_esports'),
  jelly: variant('jelly_candy', { panel: '#6fe0c4', accent: '#fff2a8' }),
  temple_red: variant('temple_plaque'),
  bamboo_grove: variant('forest_moss', { emblem: symbols.leaf, panel: '#86b55a', accent: '#e6f5c8' }),
  brass_clockwork: variant('copper_studio', { emblem: gear, panel: '#9a6a2c', accent: '#ffd98a' }),
};

/** A box of lots, one of them on its way out. */
function lots(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    canvas.at(
      50,
      54,
      1,
      () => {
        // The stick is drawn before the box, which hides its part below the top edge at y = -32.
        // Its last stretch is painted over in red.
        canvas
          .stroke(line([4, -20], [12, -48]), 6, '#f3dfb4')
          .stroke(line([10, -42], [12, -48]), 6, '#e0474c');
        // First the whole silhouette in one colour; the lighter lid and the two dark edges that
        // follow divide it into faces.
        solid(
          canvas,
          polygon([-27, -24], [-14, -32], [14, -32], [27, -24], [27, 34], [14, 42], [-14, 42], [-27, 34]),
          style.panel,
        );
        canvas.fill(
          polygon([-27, -24], [-14, -32], [14, -32], [27, -24], [14, -16], [-14, -16]),
          lighter(style.panel, 0.3),
        );
        canvas
          .fill(circle(4, -24, 4), darker(style.panel, 0.7))
          .stroke(line([-14, -16], [-14, 42]), 1.5, darker(style.panel, 0.35));
        canvas.stroke(line([14, -16], [14, 42]), 1.5, darker(style.panel, 0.35));
        place(canvas, style.emblem, style, 0, 13, 34);
      },
      0.03,
    );
  };
}

/**
 * drum reads only the background, panel, accent and ink, so the emblems of the base looks do not
 * appear.
 */
const DRUMS: Record<string, Look> = {
  wood_toy: variant('plush_toy', { panel: '#d39a5e', accent: '#e2553f' }),
  matsuri_washi: variant('lantern_night', { panel: '#d63b3b', accent: '#fff1d6' }),
  ornate_gold: variant('ornate_gold', { panel: '#d9a23a', accent: '#8f1d2c' }),
  showa_tin: variant('retro_ticket', { panel: '#4f9fb0', accent: '#e8573f' }),
};

/** A drum that is turned by its crank until a ball falls out. */
function drum({ ground: behind, panel, accent, ink }: Look): Drawing {
  return (canvas) => {
    ground(canvas, behind);
    solid(canvas, path('M28 90 L40 50 L60 50 L72 90Z'), darker(panel, 0.4), 3);
    // The half step turns the octagon so that it has flat sides at the top and bottom instead of
    // corners.
    const body = Array.from({ length: 8 }, (_, corner) => around(50, 44, 33, (corner + 0.5) / 8));
    solid(canvas, polygon(...body), panel);
    // Only odd corners get a wedge, so four of the eight are coloured in turn. The remainder joins
    // corner 7 back to corner 0.
    for (const [corner, [x, y]] of body.entries())
      if (corner % 2) canvas.fill(polygon([50, 44], [x, y], body[(corner + 1) % 8]!), faded(accent, 0.75));
    solid(canvas, circle(50, 44, 9), ink, 2.5);
    // The crank is drawn after the hub and so appears to be fixed on its front.
    canvas.stroke(line([50, 44], [80, 56]), 5, darker(panel, 0.55));
    solid(canvas, circle(82, 57, 6), accent, 2.5);
    for (const [x, colour] of [
      [22, GOLD],
      [78, '#ff6f91'],
    ] as const)
      solid(canvas, circle(x, 88, 7), colour, 2.5);
  };
}

/**
 * Two strokes: the hook, and a line one unit long that serves as the dot and owes its size to the
 * stroke width.
 */
const QUESTION_MARK: Shape = path('M-12 -10 C-12 -30 14 -30 13 -11 C12 0 0 0 0 12 M0 24 L0 25');

function blindBox(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    // The emblem covers y from 4 to 44 and the lid starts at 40, so drawing it first makes it seem
    // to rise out of the box.
    place(canvas, style.emblem, style, 50, 24, 40);
    const { accent, second } = style;
    canvas.glow(ellipse(50, 90, 38, 6), '#000000', 5, 0.4);
    solid(canvas, rect(20, 48, 60, 42, 6), accent, 3);
    solid(canvas, rect(15, 40, 70, 14, 5), lighter(accent, 0.2), 3);
    // The wide dark stroke under the narrower light one leaves a border of (9 - 6) / 2 = 1.5 units
    // on each side, before scaling.
    canvas.at(50, 72, 0.62, () =>
      canvas.stroke(QUESTION_MARK, 9, darker(accent, 0.4)).stroke(QUESTION_MARK, 6, lighter(second, 0.5)),
    );
  };
}

const BOXES: Record<string, Look> = {
  birthday_party: variant('gala_balloons', {
    ground: ['#8fd4ff', '#4f9be8'],
    accent: '#ff6f91',
    second: GOLD,
  }),
  cute_pop: variant('cute_pop'),
  neon_esports: variant('neon_esports', {
    accent: '#1d3f8f',
    second: '#1fe0ff',
    // Ignores the look it is handed, so changing this style's accent or second colour leaves the
    // bolt as it is.
    emblem: (canvas) => neon(canvas, BOLT, '#ff3d9a', 7),
  }),
  kraft_stamp: variant('gate_seal', {
    accent: '#c49a68',
    ground: ['#f0e0c4', '#c9a878'],
    // The style's accent colours the box, so the seal is given a red accent of its own and does
    // not take on the cardboard colour.
    emblem: (canvas, palette) => symbols.seal(canvas, { ...palette, accent: '#c8362b' }),
  }),
  minimal_lux: variant('minimal_lux', { emblem: festive.bow }),
};

/**
 * The keys here become part of the picture paths, together with the ids of the tables.
 */
export const DRAW_TOOL_PICTURES: AxisPictures = {
  rim: each(RIMS, wheel),
  card: each(CARDS, cards),
  omikuji: each(LOTS, lots),
  garapon: each(DRUMS, drum),
  blindBox: each(BOXES, blindBox),
};

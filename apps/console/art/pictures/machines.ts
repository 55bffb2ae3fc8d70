/*
 * Draws the thumbnails of six kinds of game machine: slots, fishing, claw, gacha, bingo and
 * pinball. For most kinds a table holds the variants and one factory turns an entry into a
 * `Drawing`, so a new variant is just a new entry; the bingo variants are complete drawings of
 * their own and share only the ball. Pictures are painted from back to front in a space of about
 * 100 by 100. Emblems and catches are instead drawn around the origin, then moved and scaled into
 * place.
 */
import { type Canvas, downwards } from '../canvas/canvas';
import { type Colour, darker, WHITE } from '../canvas/colour';
import { arc, circle, ellipse, line, path, rect, slice, star } from '../canvas/shape';
import { LOOKS, type Look } from '../looks';
import { FLAME, heart, lit, scatter, solid, sparkle } from '../things/brush';
import { festive } from '../things/festive';
import { fish, shrimp } from '../things/fish';
import { stage } from '../things/stage';
import { symbols } from '../things/symbols';
import { treats } from '../things/treats';
import { type AxisPictures, type Drawing, each, ground, place, variant } from './drawing';

/**
 * The machine is built up from the lever behind, through cabinet, sign and reels, to the line
 * across the reels. The emblem of the look serves as the symbol on all three reels.
 */
function slotMachine(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    const { accent, second, ink } = style;
    canvas.stroke(line([84, 60], [90, 30]), 4, ink);
    solid(canvas, circle(90, 27, 6), '#ff4d5e', 2.5);
    solid(canvas, path('M14 30 Q14 10 48 10 Q82 10 82 30 V90 H14Z'), accent, 3);
    solid(canvas, rect(20, 16, 56, 17, 7), darker(accent, 0.5), 2);
    for (const x of [29, 48, 67]) canvas.fill(star(x, 25, 6), second);
    // A reel window is 16 wide, so `x + 8` is its centre, in line with the star above it. The
    // middle symbol is drawn at 15 instead of 14 to stand out a little.
    for (const [index, x] of [21, 40, 59].entries()) {
      canvas.fill(rect(x, 40, 16, 26, 3), downwards(40, 66, '#c9cede', WHITE, '#c9cede'));
      place(canvas, style.emblem, { ...style, ink: darker(accent, 0.2) }, x + 8, 53, index === 1 ? 15 : 14);
    }
    // Runs at y = 53, the middle of windows that reach from 40 to 66, and is drawn last so that it
    // crosses the symbols.
    canvas.stroke(line([17, 53], [79, 53]), 1.4, '#ff3d55', 0.7);
    solid(canvas, rect(24, 73, 48, 11, 4), second, 2);
  };
}

const SLOT_MACHINES: Record<string, Look> = {
  night_market_gacha: variant('night_market', { emblem: festive.lantern }),
  dragon_palace_aquarium: variant('coral_orange', {
    accent: '#2a9fb5',
    second: '#ffd5a8',
    // This emblem brings its own colours and ignores the look passed to it, so changing the accent
    // of the variant leaves the fish as it is.
    emblem: (canvas) => fish(canvas, '#ff8a4d', '#ffd166'),
  }),
  pixel_arcade: variant('arcade_cabinet', {
    accent: '#5b4be0',
    emblem: (canvas) => pixelGhost(canvas, '#ff4d6d'),
  }),
  casino_classic: variant('casino_felt', { emblem: treats.cherries }),
  cyber_neon: variant('neon_pulse', {
    accent: '#3a1370',
    second: '#47e7ff',
    emblem: (canvas) => heart(canvas, 0, 0, 42, '#ff3dbb'),
  }),
};

/**
 * Paints one rectangle for every 1, around the origin; zeros, such as the two eyes, let the ground
 * show through. Cells are 13 by 14 apart but 0.4 larger than that, so neighbours overlap and no
 * hairline gaps appear. The figure spans about -45 to 46 across and -42 to 42 down.
 */
export function pixelGhost(canvas: Canvas, colour: Colour) {
  const rows = ['0111110', '1111111', '1011101', '1111111', '1111111', '1010101'];
  for (const [y, cells] of rows.entries())
    for (const [x, cell] of [...cells].entries())
      if (cell === '1') canvas.fill(rect(x * 13 - 45, y * 14 - 42, 13.4, 14.4), colour);
}

/**
 * Each entry gives the two ground colours, the scenery and the animal. `scene` draws in the
 * coordinates of the whole picture, while `catch` draws around the origin and is placed by
 * `fishing`.
 */
const WATERS: Record<
  string,
  { water: readonly [Colour, Colour]; catch: (canvas: Canvas) => void; scene: (canvas: Canvas) => void }
> = {
  lakeside_dock: {
    water: ['#8fdcff', '#1f6fb0'],
    catch: (canvas) => fish(canvas, '#7fa6c9', '#b7d3ea'),
    scene(canvas) {
      // Planks 12 wide at steps of 14 leave gaps of 2 between them. The posts start at y = 38,
      // where the planks end.
      for (const x of [58, 72, 86]) solid(canvas, rect(x, 14, 12, 24, 2), '#b98250', 2);
      canvas.fill(rect(62, 38, 5, 16), '#7d5430').fill(rect(88, 38, 5, 16), '#7d5430');
    },
  },
  night_market_goldfish: {
    water: ['#5fc3f0', '#1c5fa8'],
    catch: (canvas) => fish(canvas, '#ff6a2b', '#ffb347'),
    scene(canvas) {
      // The handle goes first so that the hoop covers its end. The paper inside is partly
      // see-through and one unit smaller than the hoop.
      canvas
        .stroke(line([70, 28], [96, 4]), 5, '#e0474c')
        .stroke(circle(60, 34, 16), 4, '#e0474c')
        .fill(circle(60, 34, 15), WHITE, 0.65);
    },
  },
  deep_sea: {
    water: ['#0e3a6b', '#020a1c'],
    catch: (canvas) => fish(canvas, '#5a4a9c', '#8f7be0'),
    scene(canvas) {
      canvas.stroke(path('M22 50 Q14 20 36 18'), 3, '#8f7be0');
      canvas.glow(circle(38, 20, 6), '#8dffcf', 7).fill(circle(38, 20, 5), '#d8fff0');
      for (const x of [78, 88])
        canvas.stroke(path(`M${x} 96 Q${x - 8} 78 ${x} 62 Q${x + 6} 50 ${x} 38`), 4, '#1f7a6a');
    },
  },
  koi_garden: {
    water: ['#8fd6c0', '#2b7f7a'],
    catch: (canvas) => fish(canvas, '#fff4ea', '#ff5a36'),
    scene(canvas) {
      for (const [x, y, size] of [
        [72, 24, 15],
        [88, 40, 10],
      ] as const)
        canvas.fill(slice(x, y, size, 0.1, 0.96), lit('#3f9a5c', y - size, y + size));
      canvas.at(72, 20, 0.24, () => symbols.flower(canvas, { ...LOOKS.cute_pop }));
    },
  },
  ice_fishing: {
    water: ['#eaf8ff', '#a9d9f2'],
    catch: (canvas) => fish(canvas, '#5f9fd0', '#9fd0f0'),
    scene(canvas) {
      // The hole is centred on (50, 66), the point where `fishing` places the catch. If one is
      // moved, the other has to follow.
      canvas.fill(ellipse(50, 66, 44, 25), '#1d5c8f').stroke(ellipse(50, 66, 44, 25), 5, WHITE);
      canvas.at(76, 22, 0.3, () => symbols.snowflake(canvas, { ...LOOKS.frost_crystal, accent: '#6fb8e6' }));
    },
  },
  shrimp_pond: {
    water: ['#6fc0a8', '#1d5f58'],
    catch: (canvas) => shrimp(canvas, '#ff7f5c', '#ffb48f'),
    scene(canvas) {
      canvas.fill(rect(0, 0, 100, 14), '#d9e2e6').fill(rect(0, 12, 100, 5), '#9fb0b8');
    },
  },
};

/**
 * `catch` is a reserved word and cannot name a variable, hence the new name on taking the entry
 * apart. The scenery comes after the waves and may hide them, as the ice hole does, and the catch
 * comes last, over both scenery and line.
 */
function fishing({ water, catch: drawCatch, scene }: (typeof WATERS)[string]): Drawing {
  return (canvas) => {
    ground(canvas, water);
    for (const y of [34, 82, 94])
      canvas.stroke(path(`M4 ${y} Q16 ${y - 5} 28 ${y} Q40 ${y + 5} 52 ${y}`), 2.5, WHITE, 0.35);
    scene(canvas);
    canvas.stroke(path('M22 0 Q26 30 18 56'), 1.6, WHITE, 0.9);
    canvas.at(50, 66, 0.66, () => drawCatch(canvas));
  };
}

function clawMachine(style: Look): Drawing {
  // One emblem is used for all toys: two lie in the case and one hangs from the claw, told apart
  // by the colours they are given.
  const toy = style.emblem;
  return (canvas) => {
    ground(canvas, style.ground);
    const { accent, second } = style;
    solid(canvas, rect(14, 8, 72, 84, 8), accent, 3);
    canvas.fill(rect(21, 20, 58, 50, 4), { from: [20, 20], to: [80, 70], stops: ['#e8f7ff', '#9fcbe8'] });
    for (const x of [33, 66])
      place(canvas, toy, { ...style, accent: x < 50 ? '#ff9fbf' : '#8fc6ff', second: WHITE }, x, 61, 22);
    canvas
      .stroke(line([50, 20], [50, 30]), 3, '#596070')
      .stroke(path('M50 30 Q36 34 40 48 M50 30 Q64 34 60 48'), 4, '#596070');
    // Drawn after the claw, whose prongs end at y = 48, so the toy at (50, 50) covers their tips
    // and looks held.
    place(canvas, toy, { ...style, accent: '#d39a5e', second: '#ffe2bd' }, 50, 50, 24);
    canvas.stroke(line([27, 26], [37, 26]), 3, WHITE, 0.8);
    solid(canvas, rect(22, 76, 28, 11, 3), darker(accent, 0.45), 2);
    solid(canvas, circle(66, 81, 5), second, 2);
  };
}

const CLAW_MACHINES: Record<string, Look> = {
  taiwan_claw_shop: variant('night_market', { emblem: festive.bear }),
  japan_ufo_catcher: variant('dream_candy', { emblem: festive.bear }),
  boutique_showcase: variant('minimal_lux', { accent: '#c7a877', emblem: festive.bear }),
};

const CAPSULES = ['#ff5d73', '#ffc94d', '#4fc9a4', '#58a8ff', '#b07bff', '#ff9fd0'];

function gacha(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    const dome = circle(50, 37, 30);
    // Capsules near the rim reach past the dome: the first, at (28, 56) with radius 8, lies about
    // 29 from the centre of a dome of radius 30. The clip cuts off what sticks out.
    canvas.fill(dome, '#ffffff', 0.28).within(dome, () => {
      for (let capsule = 0; capsule < 9; capsule++) {
        // Numbers 0 to 3 form the lower row at x = 28, 43, 58 and 73. Later ones move up to y = 42
        // and right by 7, about half a step, so they rest in the gaps: number 5 lands at 50.
        const [x, y] = [28 + 15 * (capsule % 4) + (capsule > 3 ? 7 : 0), capsule > 3 ? 42 : 56];
        canvas
          .fill(circle(x, y, 8), WHITE)
          .fill(slice(x, y, 8, 0.75, 1.25), CAPSULES[capsule % 6]!)
          .stroke(circle(x, y, 8), 1, '#00000040');
      }
    });
    // The rim is stroked outside the clip and after the capsules, so it stays whole on top of
    // them. The base below starts at y = 60 and hides the foot of the dome, which reaches 67.
    canvas.stroke(dome, 3, WHITE, 0.9).stroke([arc(50, 37, 24, 0.8, 0.94)], 3.5, WHITE, 0.8);
    solid(canvas, path('M22 60 H78 L84 94 H16Z'), style.accent, 3);
    // The base is painted in the accent, so the emblem takes the second colour to stay visible on
    // it.
    place(canvas, style.emblem, { ...style, accent: style.second }, 36, 77, 23);
    solid(canvas, circle(64, 77, 9), '#e9ecf4', 2.5);
    canvas.stroke(line([58, 77], [70, 77]), 4, '#596070');
  };
}

const GACHAS: Record<string, Look> = {
  japan_gashapon: variant('gate_seal', {
    ground: ['#ffd7d0', '#f08f86'],
    accent: '#e0433d',
    second: '#fff2dc',
    emblem: symbols.flower,
  }),
  comic_engine: variant('coin_pop', { accent: '#ffcf2e', second: '#e8364f', emblem: symbols.star }),
  graffiti_creature: variant('neon_pulse', { accent: '#ff5fb0', second: '#b6ff4d', emblem: festive.imp }),
  shrine_lucky_cat: variant('lny_lacquer', { accent: '#e8b54a', second: '#fff4e0', emblem: festive.bear }),
  space_rocket: variant('midnight_violet', { accent: '#5a6fd8', second: '#ffd98a', emblem: symbols.planet }),
  potion_lab: variant('amethyst_orb', { accent: '#6a3fb5', second: '#7dffc9', emblem: stage.flask }),
};

/** The digit 7, which needs no font. */
const SEVEN = path('M-14 -20 H14 L-4 24');

/**
 * The digit scales with the ball: for a radius of 13 the factor is about 0.21, which makes the 7
 * about 6 wide inside a white disc of radius 7.5.
 */
function bingoBall(canvas: Canvas, x: number, y: number, radius: number, colour: Colour) {
  solid(canvas, circle(x, y, radius), colour, 2.5);
  canvas.fill(circle(x, y, radius * 0.58), WHITE);
  canvas.at(x, y, radius / 62, () => canvas.stroke(SEVEN, 9, '#20243a'));
}

const BINGOS: Record<string, Drawing> = {
  retro_pixel_arcade(canvas) {
    ground(canvas, ['#2b1d66', '#0d0726']);
    // Rounding down to steps of 4 puts the stars on a pixel grid: a scatter value of 0.5 gives 48.
    // The offset of 30 is larger than the 24 dots, so no seed serves for both x and y.
    for (let dot = 0; dot < 24; dot++)
      canvas.fill(
        rect(Math.floor(scatter(dot) * 24) * 4, Math.floor(scatter(dot + 30) * 24) * 4, 2.5, 2.5),
        '#8f7be0',
      );
    for (const [x, y, colour] of [
      [24, 26, '#ff4d6d'],
      [50, 22, '#ffd23d'],
      [76, 26, '#40d9ff'],
    ] as const)
      bingoBall(canvas, x, y, 13, colour);
    // A ship of 7 by 4 cells with the same slight overlap as in `pixelGhost`. Its middle column
    // begins at x = 47, and the shot drawn next is lined up with it.
    for (const [y, cells] of ['0001000', '0011100', '0111110', '1101011'].entries())
      for (const [x, cell] of [...cells].entries())
        if (cell === '1') canvas.fill(rect(29 + x * 6, 66 + y * 6, 6.2, 6.2), '#7dffb0');
    canvas.fill(rect(48.5, 44, 3.5, 14), '#ffffff');
  },
  space_meteor(canvas) {
    ground(canvas, ['#1a1c4a', '#05061a']);
    for (let dot = 0; dot < 30; dot++)
      canvas.fill(circle(scatter(dot) * 100, scatter(dot + 40) * 100, 1), WHITE, 0.8);
    // The flame is drawn before the ball so that the ball covers its end and seems to pull it
    // along.
    canvas.at(
      58,
      40,
      0.8,
      () => canvas.glow(FLAME, '#ff8a2b', 8, 0.9).fill(FLAME, downwards(-48, 44, '#ffd166', '#ff5a1f')),
      0.13,
    );
    bingoBall(canvas, 46, 58, 23, '#ff8a3d');
    sparkle(canvas, 20, 22, 9);
    sparkle(canvas, 82, 80, 7);
  },
};

function pinball(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    const { panel, accent, second, ink } = style;
    const table = path('M14 94 V26 Q14 6 50 6 Q86 6 86 26 V94Z');
    canvas.fill(table, lit(panel, 6, 94)).stroke(table, 4, accent);
    place(canvas, style.emblem, style, 50, 29, 34);
    for (const [x, y] of [
      [30, 53],
      [70, 53],
      [50, 63],
    ] as const) {
      canvas.glow(circle(x, y, 8), second, 5, 0.7);
      solid(canvas, circle(x, y, 8.5), second, 2.5);
      canvas.fill(circle(x, y, 4), accent);
    }
    // Mirrored flippers: the left one runs from (24, 78) to (42, 86), the right one from (76, 78)
    // to (58, 86), leaving the gap in the middle.
    for (const side of [-1, 1]) canvas.stroke(line([50 + 26 * side, 78], [50 + 8 * side, 86]), 7, ink);
    // The gradient is centred up and to the left of the ball's own centre, which puts the
    // highlight there and makes the ball look round.
    canvas.fill(circle(60, 44, 4.5), { centre: [58, 42], radius: 7, stops: [WHITE, '#8b93a8'] });
  };
}

const PINBALLS: Record<string, Look> = {
  night_market: variant('night_market'),
  grocery_shop: variant('forest_moss', {
    emblem: treats.cherries,
    accent: '#ff8a4d',
    second: '#ffe08a',
  }),
  arcade_lanes: variant('neon_esports'),
};

/**
 * `BINGOS` goes in directly because its entries are drawings already; the other tables pass
 * through `each` with their factory.
 */
export const MACHINE_PICTURES: AxisPictures = {
  slotMachine: each(SLOT_MACHINES, slotMachine),
  fishing: each(WATERS, fishing),
  clawMachine: each(CLAW_MACHINES, clawMachine),
  gacha: each(GACHAS, gacha),
  bingo: BINGOS,
  pinball: each(PINBALLS, pinball),
};

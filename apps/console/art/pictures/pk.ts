/*
 * Draws the pictures for the line between two sides and for the stickers of the best giver. A
 * divider is shown between two coloured halves with a person on each, whereas a sticker gets no
 * ground at all. Both tables are typed by the protocol's style unions, so a style added there will
 * not compile until it has an entry here. Sticker emblems are drawn around the origin, and
 * `sticker` places them.
 */
import type { PkDividerStyle, PkMvpStyle } from '@kelvo/protocol';
import { type Canvas, downwards } from '../canvas/canvas';
import { type Colour, GOLD, lighter, WHITE } from '../canvas/colour';
import { circle, line, type Point, rect, star } from '../canvas/shape';
import type { Look } from '../looks';
import { HEART, neon, person, scatter, solid, sparkle, type Thing } from '../things/brush';
import { festive } from '../things/festive';
import { stage } from '../things/stage';
import { type AxisPictures, type Drawing, each, place, variant } from './drawing';

// ---------------------------------------------------------------- the line between two sides

/** From top to bottom around x = 50, to and fro by up to `sway`. */
const trail = (sway: number, steps: number): Point[] =>
  Array.from({ length: steps + 1 }, (_, step) => [
    50 + (scatter(step + sway) - 0.5) * 2 * sway,
    (100 * step) / steps,
  ]);

/**
 * Two trails with different sway and step count make a thick bolt and a thin, lighter one that
 * wanders further. Their seeds do not depend on the colour.
 */
const lightning = (colour: Colour) => (canvas: Canvas) => {
  neon(canvas, line(...trail(9, 9)), colour, 5);
  canvas.stroke(line(...trail(15, 12)), 1.4, lighter(colour, 0.5), 0.8);
};

const DIVIDERS: Record<PkDividerStyle, (canvas: Canvas) => void> = {
  black_line: (canvas) => canvas.fill(rect(46, 0, 8, 100), '#0a0a0d'),
  chinese(canvas) {
    canvas
      .fill(rect(44, 0, 12, 100), downwards(0, 100, '#d8322c', '#8f140f'))
      .stroke(line([50, 0], [50, 100]), 2, GOLD);
    for (const y of [18, 50, 82]) solid(canvas, star(50, y, 13, 4, 9), GOLD, 2.5);
  },
  princess(canvas) {
    canvas.glow(rect(46, 0, 8, 100), '#ff9fd0', 5).fill(rect(47, 0, 6, 100), '#ffd9ec');
    for (const y of [16, 50, 84]) canvas.at(50, y, 0.24, () => solid(canvas, HEART, '#ff5fa8', 8));
  },
  ink_wash(canvas) {
    // Blots at steps of 4 run from y = 0 to 100. Their radius lies between 3 and 7, and the offset
    // of 40 keeps the seeds for size apart from those for position.
    for (let blot = 0; blot < 26; blot++)
      canvas.fill(
        circle(50 + (scatter(blot) - 0.5) * 9, blot * 4, 3 + 4 * scatter(blot + 40)),
        '#17181c',
        0.8,
      );
  },
  lava(canvas) {
    // The crack is worked out once and stroked three times, widest first. In the reverse order the
    // dark edge would hide the glow inside it.
    const crack = line(...trail(6, 12));
    canvas.stroke(crack, 17, '#2a0f0a').stroke(crack, 9, '#ff5a1f').stroke(crack, 4, '#ffd166');
  },
  lightning_orange: lightning('#ff9a3d'),
  lightning_cyan: lightning('#3de0ff'),
  lightning_purple: lightning('#b06bff'),
  // An empty function rather than no entry, since `divider` calls it without a check. The two
  // halves then simply meet at x = 50.
  none: () => {},
};

function divider(draw: (canvas: Canvas) => void): Drawing {
  return (canvas) => {
    canvas
      .fill(rect(0, 0, 50, 100), downwards(0, 100, '#f0567f', '#8f1f45'))
      .fill(rect(50, 0, 50, 100), downwards(0, 100, '#4f9bff', '#1c4a94'));
    for (const x of [23, 77]) person(canvas, x, 50, 15, x < 50 ? '#ff8fae' : '#8fc0ff');
    // Comes last so that the line lies over the seam and the people.
    draw(canvas);
  };
}

// ---------------------------------------------------------------- stickers for the best giver

const dressed =
  (emblem: Thing): Thing =>
  (canvas, palette) => {
    // The person is drawn first, and the emblem, at about half size, then overlaps the lower part
    // like something held in front.
    person(canvas, 0, -6, 27, palette.accent, palette.second);
    canvas.at(0, 28, 0.52, () => emblem(canvas, palette));
  };

const STICKERS: Record<PkMvpStyle, Look> = {
  sticker: variant('stage_stickers', {
    emblem(canvas, { accent }) {
      canvas.fill(star(0, 0, 49, 9, 42), WHITE);
      person(canvas, 0, 0, 31, '#5f8fff', accent);
      sparkle(canvas, 30, -30, 12, accent);
    },
  }),
  rosette: variant('velvet_award', {
    emblem(canvas, palette) {
      festive.rosette(canvas, palette);
      person(canvas, 0, -10, 22, palette.accent, GOLD);
    },
  }),
  theatre: variant('royal_velvet', {
    emblem(canvas, palette) {
      stage.curtain(canvas, palette);
      person(canvas, 0, 12, 20, palette.accent, GOLD);
    },
  }),
  snowglobe: variant('glacier_blue', {
    emblem(canvas, palette) {
      // Only the globe gets the changed second colour; the person inside has fixed colours.
      festive.snowGlobe(canvas, { ...palette, second: '#b8433d' });
      person(canvas, 0, -6, 20, '#e86a7f', WHITE);
    },
  }),
  balloon: variant('coin_pop', {
    emblem(canvas) {
      // The ropes go first. The balloon reaches down to y = 24 and the basket starts at 34, so
      // together they hide both rope ends at 22 and 36.
      for (const side of [-1, 1]) canvas.stroke(line([14 * side, 22], [9 * side, 36]), 2, '#f2d9a0');
      solid(canvas, circle(0, -12, 36), '#ff6f91');
      // The stripes are plain rectangles larger than the balloon, which spans -36 to 36 across,
      // and the clip gives them its round outline.
      canvas.within(circle(0, -12, 36), () =>
        canvas
          .fill(rect(-12, -50, 24, 80), '#ffd166')
          .fill(rect(-40, -50, 12, 80), '#ffd166')
          .fill(rect(28, -50, 12, 80), '#ffd166'),
      );
      solid(canvas, rect(-12, 34, 24, 15, 4), '#a8683a', 3);
      person(canvas, 0, -12, 20, '#5f8fff', WHITE);
    },
  }),
  xmas_ribbon: variant('xmas_ribbon', { emblem: dressed(festive.holly) }),
  lny_lacquer: variant('lny_lacquer', { emblem: dressed(festive.ingot) }),
  dawn_pearl: variant('dawn_pearl', { emblem: dressed(festive.pearl) }),
  gala_balloons: variant('gala_balloons', { emblem: dressed(festive.balloons) }),
  amethyst_orb: variant('amethyst_orb', { emblem: dressed(festive.crystalBall) }),
  starlight_velvet: variant('starlight_velvet', { emblem: dressed(festive.velvetMoon) }),
};

/** On a clear ground: the sticker lies on the show. */
const sticker =
  (style: Look): Drawing =>
  (canvas) => {
    // The glow lies behind the emblem and takes the place of a ground, which would otherwise cover
    // what the sticker is laid on.
    canvas.glow(circle(50, 50, 38), style.accent, 9, 0.5);
    place(canvas, style.emblem, style, 50, 50, 92);
  };

export const PK_PICTURES: AxisPictures = {
  pkDivider: each(DIVIDERS, divider),
  pkMvp: each(STICKERS, sticker),
};

/*
 * Draws the thumbnails for three kinds of goal: a gift inside a part-filled ring, a crowned person
 * above a progress bar, and a crowned first place framed by an emblem. A table turns each id into
 * a `Look`, and a small factory closes over that look and returns a `Drawing` that paints only
 * when it is handed a canvas. Every drawing lays its ground first and then works forward, because
 * later strokes cover earlier ones. The tables and the final export are built while the module
 * loads, so a helper that is called in a table has to be defined above it.
 */
import { SOLO_SKIN_IDS } from '@kelvo/protocol';
import { type Canvas, downwards } from '../canvas/canvas';
import { type Colour, darker, faded, WHITE } from '../canvas/colour';
import { arc, around, circle, path, polygon, rect, ring, star } from '../canvas/shape';
import { LOOKS, type Look } from '../looks';
import { CROWN, lit, neon, person, scatter, solid, sparkle, type Thing, writing } from '../things/brush';
import { festive } from '../things/festive';
import { stage } from '../things/stage';
import { symbols } from '../things/symbols';
import { type AxisPictures, type Drawing, each, ground, place, variant } from './drawing';

export const GIFT_RINGS: Readonly<Record<string, Look>> = {
  default: variant('classic'),
  neon_ring: variant('neon_pulse'),
  candy_sticker: variant('dream_candy'),
  gold_badge: variant('gilded_ledger'),
  pixel_arcade: variant('arcade_cabinet'),
  paper_cut: variant('lny_lacquer'),
};

/**
 * The keys have to match those of `GIFT_RINGS`, since `giftRing` looks a form up by the same id
 * without a fallback. Forms with an arc fill it from 0 to 0.7 of a turn.
 */
const RING_FORMS: Record<string, (canvas: Canvas, style: Look) => void> = {
  default: (canvas, { accent, ink }) =>
    canvas.stroke(circle(50, 50, 36), 8, faded(ink, 0.2)).stroke([arc(50, 50, 36, 0, 0.7)], 8, accent),
  neon_ring(canvas, { accent, second }) {
    neon(canvas, circle(50, 50, 38), accent, 5);
    neon(canvas, [arc(50, 50, 30, 0, 0.7)], second, 4);
  },
  candy_sticker(canvas, { accent, second }) {
    canvas
      .fill(star(50, 50, 46, 12, 40), WHITE)
      .stroke(circle(50, 50, 33), 8, second)
      .stroke([arc(50, 50, 33, 0, 0.7)], 8, accent);
  },
  gold_badge(canvas, { accent }) {
    solid(canvas, star(50, 50, 46, 24, 42), accent, 2);
    canvas.fill(circle(50, 50, 34), '#3a2408').stroke([arc(50, 50, 33, 0, 0.7)], 5, '#fff0b8');
  },
  pixel_arcade(canvas, { accent, second, ink }) {
    // The first 14 of 20 blocks are coloured, which is the same 0.7 share that the arcs of the
    // other forms show. Rounding snaps every block to a grid of 6: a coordinate of 88 becomes 90,
    // and the block then runs from 86 to 94.
    for (let block = 0; block < 20; block++) {
      const [x, y] = around(50, 50, 38, block / 20);
      canvas.fill(
        rect(Math.round(x / 6) * 6 - 4, Math.round(y / 6) * 6 - 4, 8, 8),
        block < 14 ? (block % 2 ? second : accent) : faded(ink, 0.3),
      );
    }
  },
  paper_cut(canvas, { second }) {
    // The holes sit at radius 38.5, halfway between the ring's edges at 31 and 46. `PETAL` is
    // declared further down, which works because this body runs only once a picture is drawn.
    canvas.fill([...ring(50, 50, 46, 31)], second);
    for (let hole = 0; hole < 16; hole++)
      canvas.at(...around(50, 50, 38.5, hole / 16), 0.1, () => canvas.fill(PETAL, '#9c120f'), hole / 16);
  },
};
const PETAL = path('M0 -40 Q34 0 0 40 Q-34 0 0 -40Z');

function giftRing(id: string, style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    RING_FORMS[id]!(canvas, style);
    // Fixed gift colours replace the accent and second of the look, so the gift stays the same
    // from ring to ring. It is drawn after the ring and lies over it.
    place(canvas, festive.gift, { ...style, accent: '#ff5d7d', second: '#ffe08a' }, 50, 51, 38);
  };
}

// ---------------------------------------------------------------- the solo goal

const stageGlow = (accent: Colour, second: Colour) =>
  variant('mini_stage', {
    ground: [darker(accent, 0.6), darker(accent, 0.88)],
    panel: darker(accent, 0.75),
    accent,
    second,
  });

const SOLO_SKINS: Record<string, Look> = {
  charcoal: variant('classic', { ground: ['#4a4d57', '#1d1e24'], panel: '#2c2e36', accent: '#ffb02e' }),
  classic: variant('classic', { accent: '#3d8bff' }),
  rose: variant('heart_bloom', { ground: ['#7a2343', '#2e0a18'], panel: '#571530', ink: WHITE }),
  black_gold: variant('glass_royal'),
  stage_glow: stageGlow('#22c7d9', '#bff6ff'),
  stage_glow_blue: stageGlow('#2f6bff', '#bcd2ff'),
  stage_glow_purple: stageGlow('#9a4dff', '#e2ccff'),
  stage_glow_pink: stageGlow('#ff4f93', '#ffd0e2'),
  stage_glow_orange: stageGlow('#ff7a2e', '#ffdcc2'),
  stage_glow_gold: stageGlow('#e0b764', '#fff0cc'),
};
const RIBBON = '_ribbon';
/**
 * A ribbon id shares the skin of its plain form: `rose_ribbon` is looked up as `rose`. An id
 * without an entry gets `LOOKS.classic`, which is not the `classic` entry of the table above.
 */
export const soloLook = (id: string): Look => SOLO_SKINS[id.replace(RIBBON, '')] ?? LOOKS.classic;

/** Someone in the light, and how far the goal is. */
function soloGoal(id: string): Drawing {
  const style = soloLook(id);
  const { accent, second, ink, panel } = style;
  return (canvas) => {
    ground(canvas, style.ground);
    // The beam goes down before the person, so it shines from behind. The prefix test also takes
    // in the ribbon ids of these skins.
    if (id.startsWith('stage_glow'))
      canvas.fill(
        polygon([38, 0], [62, 0], [88, 66], [12, 66]),
        downwards(0, 66, faded(second, 0.8), faded(accent, 0.1)),
      );
    person(canvas, 50, 36, 22, accent, ink);
    canvas.at(50, 9, 0.22, () => solid(canvas, CROWN, '#ffc94d', 6));
    canvas.fill(rect(10, 68, 80, 22, 8), panel).stroke(rect(10, 68, 80, 22, 8), 2, accent);
    // The filled part is 48 of 68 wide, so the goal reads as about 70 percent reached.
    canvas
      .fill(rect(16, 76, 68, 7, 3.5), faded(ink, 0.2))
      .fill(rect(16, 76, 48, 7, 3.5), lit(accent, 76, 83));
    // Only the ribbon is drawn after this return. Anything meant for all skins has to go above it.
    if (!id.endsWith(RIBBON)) return;
    // `side` mirrors one tail about x = 50. On the left the points are 20, 4, 10, 4 and 20, so the
    // outer edge is notched at 10. The band drawn next runs from 17 to 83 and covers the inner
    // ends at 20 and 80.
    for (const side of [-1, 1])
      solid(
        canvas,
        polygon(
          [50 + 30 * side, 56],
          [50 + 46 * side, 54],
          [50 + 40 * side, 62],
          [50 + 46 * side, 70],
          [50 + 30 * side, 68],
        ),
        darker(accent, 0.3),
        2,
      );
    solid(canvas, rect(17, 52, 66, 14, 2), accent, 2);
    writing(canvas, 30, 59, 40, WHITE, 4);
  };
}

// ---------------------------------------------------------------- the first place of the support grid

const FIRST_PLACES: Record<string, Thing> = {
  classic: (canvas, { accent }) => canvas.stroke(rect(-34, -34, 68, 68, 10), 5, accent),
  neon_outline_pulse(canvas, { accent, second }) {
    neon(canvas, rect(-36, -36, 72, 72, 12), accent, 5);
    canvas.stroke(rect(-44, -44, 88, 88, 16), 2, second, 0.6);
  },
  particle_burst(canvas, { accent, second }) {
    canvas.stroke(rect(-32, -32, 64, 64, 10), 4, accent);
    // Sparks are spread evenly round the centre, with distance and size varied by `scatter`. The
    // offset of 9 takes the size from a different seed than the distance of the same spark.
    for (let spark = 0; spark < 22; spark++)
      sparkle(
        canvas,
        ...around(0, 0, 38 + 12 * scatter(spark), spark / 22),
        3 + 4 * scatter(spark + 9),
        spark % 2 ? accent : second,
      );
  },
  gem_inlay(canvas, look) {
    canvas.stroke(rect(-35, -35, 70, 70, 10), 8, look.second);
    for (const [x, y] of [
      [-35, -35],
      [35, -35],
      [35, 35],
      [-35, 35],
    ] as const)
      canvas.at(x, y, 0.2, () => symbols.gem(canvas, look));
  },
  sticker_ring_1: stage.glowRings,
  sticker_ring_2: stage.orbit,
  sticker_ring_3: symbols.hexagon,
  sticker_ring_4: stage.lozenge,
  sticker_ring_5: stage.plasma,
  sticker_ring_6: symbols.sun,
  sticker_ring_7: stage.ripples,
  animated_highlight(canvas, { accent }) {
    canvas.stroke(rect(-35, -35, 70, 70, 10), 4, accent);
    // The slanted band reaches from -40 to 40 while the frame ends at -35 and 35, so it has to be
    // clipped or its ends would stick out.
    canvas.within(rect(-35, -35, 70, 70, 10), () =>
      canvas.fill(polygon([-6, -40], [14, -40], [-14, 40], [-34, 40]), WHITE, 0.5),
    );
  },
};
const RING_LOOKS: Record<string, Look> = {
  sticker_ring_1: LOOKS.stage_aurora,
  sticker_ring_2: LOOKS.stage_orbit,
  sticker_ring_3: LOOKS.stage_geometry,
  sticker_ring_4: LOOKS.lozenge_spotlight,
  sticker_ring_5: LOOKS.stage_plasma,
  sticker_ring_6: LOOKS.stage_sunburst,
  sticker_ring_7: LOOKS.stage_ripples,
};

/** The emblem is what lies around the picture of the first one. */
export const FIRST_PLACE_LOOKS: Readonly<Record<string, Look>> = each(FIRST_PLACES, (emblem, id) => ({
  ...(RING_LOOKS[id] ?? LOOKS.stage_stickers),
  emblem,
}));

function firstPlace(style: Look): Drawing {
  return (canvas) => {
    ground(canvas, style.ground);
    // Emblem and person share the centre (50, 46). The emblem goes first, so the person covers its
    // middle and leaves the rest showing as a frame.
    place(canvas, style.emblem, style, 50, 46, 88);
    person(canvas, 50, 46, 17, style.accent, WHITE);
    canvas.at(50, 22, 0.2, () => solid(canvas, CROWN, '#ffc94d', 6));
    writing(canvas, 28, 92, 44, style.ink, 5);
  };
}

/**
 * Puts the prefix before each key and keeps the drawings as they are: `classic` becomes
 * `card_classic`. `FIRST_PLACE_LOOKS` itself keeps the bare ids.
 */
const prefixed = (prefix: string, pictures: Record<string, Drawing>) =>
  Object.fromEntries(Object.entries(pictures).map(([id, drawing]) => [prefix + id, drawing]));

/**
 * The solo pictures follow the id list of the protocol, not the keys of `SOLO_SKINS`, so an id
 * that has no skin there still gets a picture through the fallback of `soloLook`.
 */
export const GOAL_PICTURES: AxisPictures = {
  collector: each(GIFT_RINGS, (style, id) => giftRing(id, style)),
  solo: Object.fromEntries(SOLO_SKIN_IDS.map((id) => [id, soloGoal(id)])),
  gridTop1: prefixed('card_', each(FIRST_PLACE_LOOKS, firstPlace)),
};

/*
 * Paints animals and a few odder creatures in layers, where a later call covers what came before.
 * The heads come from animal, which takes a description and returns a painter that runs the behind
 * hook, then ears, head, markings, eyes, nose and finally the above hook. The helpers at the
 * bottom are such hooks, or are called from one, and rely on that order to hide their roots or sit
 * on top. Those heads use only the colours in their description, while butterfly takes its wing
 * colours from the palette passed with the canvas. Mirrored parts loop over a side of -1 and 1
 * that multiplies x.
 */
import type { Canvas } from '../canvas/canvas';
import { type Colour, DARK, darker, GOLD, lighter, WHITE } from '../canvas/colour';
import { circle, ellipse, path, polygon, rect, star } from '../canvas/shape';
import { solid, type Thing } from './brush';

type Ears = 'round' | 'long' | 'pointed' | 'hanging' | 'fluffy' | 'none';

/**
 * Only fur is required. The defaults live in two places: ear fills in ears and inner, animal fills
 * in muzzle and nose. Spots, patches and the two hooks are simply skipped when left out.
 */
interface Animal {
  fur: Colour;
  /** Around the mouth. */
  muzzle?: Colour;
  ears?: Ears;
  inner?: Colour;
  spots?: Colour;
  /** Around the eyes. */
  patches?: Colour;
  nose?: 'small' | 'snout' | 'beak';
  /** Drawn behind the head, or on it. */
  behind?: (canvas: Canvas) => void;
  above?: (canvas: Canvas) => void;
}

/**
 * Runs before the head is painted, so the part of an ear inside the head's outline gets covered.
 * The value 'none' matches no branch and draws nothing, which leaves room for a behind hook such
 * as frogEyes.
 */
function ear(canvas: Canvas, side: number, { ears = 'round', fur, inner = '#ffb3c4' }: Animal) {
  const [x, flip] = [26 * side, side];
  if (ears === 'round') {
    solid(canvas, circle(x * 1.15, -28, 15), fur);
    canvas.fill(circle(x * 1.15, -27, 8), inner);
  } else if (ears === 'long') {
    // The ear is drawn upright around its own origin and then placed at x 16.9 on either side.
    // Multiplying the turn by flip makes the two ears lean in opposite directions.
    canvas.at(
      x * 0.65,
      -22,
      1,
      () => {
        solid(canvas, ellipse(0, -6, 11, 21), fur);
        canvas.fill(ellipse(0, -4, 5, 14), inner);
      },
      0.03 * flip,
    );
  } else if (ears === 'pointed') {
    // The tip moves outward with flip: on the right x is 26 and the tip lands at 38, on the left
    // it lands at -38.
    solid(canvas, polygon([x - 14, -18], [x + 12 * flip, -46], [x + 14, -12]), fur);
    canvas.fill(polygon([x - 6, -20], [x + 9 * flip, -37], [x + 8, -16]), inner);
  } else if (ears === 'hanging') {
    // Centred at 38 with a half width of 11, the ear reaches 49, while the head painted afterwards
    // reaches 41. Only the outer part shows, and the darker fur sets it off from the face.
    solid(canvas, ellipse(38 * side, 0, 11, 22), darker(fur, 0.15));
  } else if (ears === 'fluffy') {
    // The offset is added before multiplying by side, so the three tufts mirror exactly: 34 + 6
    // gives 40 on the right and -40 on the left.
    for (const [dx, y] of [
      [0, -18],
      [6, -6],
      [2, 6],
    ] as const)
      solid(canvas, circle((34 + dx) * side, y, 12), fur, 2);
  }
}

/** A head with a friendly face. */
const animal =
  (look: Animal): Thing =>
  (canvas) => {
    // The muzzle default reads fur, so fur has to stay ahead of it in this pattern. The lamb, for
    // one, gives no muzzle and gets a paler tint of its own fur.
    const { fur, muzzle = lighter(fur, 0.6), spots, patches, nose = 'small', behind, above } = look;
    behind?.(canvas);
    for (const side of [-1, 1]) ear(canvas, side, look);
    const head = ellipse(0, 6, 41, 36);
    solid(canvas, head, fur);
    // Spots run past the edge of the face and need this clip. The first reaches x -41 at y -14,
    // where the head is only about 34 wide on that side.
    canvas.within(head, () => {
      if (spots)
        for (const [x, y, size] of [
          [-26, -14, 15],
          [28, 2, 12],
          [2, -28, 9],
        ] as const)
          canvas.fill(circle(x, y, size), spots);
      canvas.fill(ellipse(0, 22, 21, 16), muzzle);
    });
    // Patches go down before the eyes, which they would otherwise hide. The white glint is shifted
    // by +2 on both sides instead of being mirrored, landing at -15 and 19, so both eyes seem lit
    // from the same direction.
    for (const side of [-1, 1]) {
      if (patches) canvas.fill(ellipse(18 * side, 3, 12, 13), patches);
      canvas.fill(ellipse(17 * side, 2, 5, 6.5), DARK).fill(circle(17 * side + 2, -0.5, 2), WHITE);
      canvas.fill(ellipse(29 * side, 15, 6, 4), '#ff7f9a', 0.5);
    }
    // Only the last branch draws a mouth; a snout or a beak stands in for nose and mouth together.
    // Both snout tones are derived from muzzle, so they follow its default too.
    if (nose === 'snout') {
      solid(canvas, ellipse(0, 17, 14, 10), darker(muzzle, 0.08), 2.5);
      for (const x of [-5, 5]) canvas.fill(ellipse(x, 17, 2.4, 3.6), darker(muzzle, 0.5));
    } else if (nose === 'beak') {
      solid(canvas, path('M-12 12 Q0 4 12 12 Q6 24 0 24 Q-6 24 -12 12Z'), '#ffb02e', 2.5);
    } else {
      canvas.fill(ellipse(0, 13, 5, 3.8), DARK).stroke(path('M-7 20 Q-3 25 0 19 Q3 25 7 20'), 2.4, DARK);
    }
    // Last of all, so hats, bows and wool lie over the finished face. A hook that reaches low can
    // cover the eyes, which sit around y 2.
    above?.(canvas);
  };

/**
 * Takes the colour first and returns the hook, so it can be called inside a description. Being a
 * const, like horn, it must be defined above creatures, which uses it while the module loads.
 */
const wool = (colour: Colour) => (canvas: Canvas) => {
  for (const [x, y] of [
    [-34, -16],
    [34, -16],
    [-22, -28],
    [22, -28],
    [0, -32],
    [-11, -20],
    [11, -20],
  ] as const)
    solid(canvas, circle(x, y, 13), colour, 2);
};

const horn = (canvas: Canvas) => {
  solid(canvas, polygon([-8, -24], [2, -54], [9, -24]), GOLD, 2.5);
  for (const [x, y, colour] of [
    [22, -24, '#ff8fc7'],
    [30, -12, '#8ecbff'],
    [15, -30, '#c9a0ff'],
  ] as const)
    solid(canvas, circle(x, y, 8), colour, 2);
};

/**
 * Descriptions name helpers such as witchHat and mane that are declared further down. That works
 * because function declarations are hoisted; turning one into a const arrow there would fail at
 * load time. The satisfies check at the end types the canvas parameters while keeping the exact
 * keys.
 */
export const creatures = {
  bear: animal({ fur: '#c98550', muzzle: '#ffe2bd', inner: '#ffe2bd' }),
  bunny: animal({ fur: '#ffd9e2', ears: 'long', muzzle: WHITE }),
  whiteRabbit: animal({ fur: '#f7f4f2', ears: 'long', muzzle: WHITE }),
  bowBunny: animal({ fur: '#f2e2d4', ears: 'long', above: (canvas) => bow(canvas, '#ff5f8f') }),
  piglet: animal({ fur: '#ffb3c0', ears: 'pointed', inner: '#f58aa0', muzzle: '#ffc9d3', nose: 'snout' }),
  leopardCat: animal({ fur: '#d9a35f', ears: 'pointed', spots: '#7a4a22', muzzle: '#fff2df' }),
  calicoCat: animal({ fur: '#fff6ea', ears: 'pointed', spots: '#f0954a', muzzle: WHITE }),
  whiteKitten: animal({
    fur: '#f5f5f8',
    ears: 'pointed',
    muzzle: WHITE,
    above: (canvas) => bow(canvas, '#5fa8ff'),
  }),
  blackCat: animal({ fur: '#4a4058', ears: 'pointed', inner: '#8a6fb0', muzzle: '#6a5f7c', above: witchHat }),
  luckyCat: animal({
    fur: '#fff6ea',
    ears: 'pointed',
    inner: '#ff6f6f',
    muzzle: WHITE,
    above: (canvas) => collar(canvas, '#e0433d'),
  }),
  goldenCat: animal({
    fur: '#ffc94d',
    ears: 'pointed',
    inner: '#e0433d',
    muzzle: '#ffe9b0',
    above: (canvas) => collar(canvas, '#e0433d'),
  }),
  shiba: animal({ fur: '#e8994a', ears: 'pointed', inner: '#fff2df', muzzle: '#fff6ea' }),
  frog: animal({ fur: '#6fc95a', ears: 'none', muzzle: '#d9f5c2', behind: frogEyes }),
  frogPrince: animal({
    fur: '#6fc95a',
    ears: 'none',
    muzzle: '#d9f5c2',
    behind: frogEyes,
    above: (canvas) =>
      solid(
        canvas,
        polygon([-16, -30], [-20, -52], [-7, -42], [0, -56], [7, -42], [20, -52], [16, -30]),
        GOLD,
        2.5,
      ),
  }),
  sheep: animal({ fur: '#ffe9dc', ears: 'hanging', muzzle: '#fff6f0', above: wool('#eaf4ff') }),
  lamb: animal({ fur: '#fff0e0', ears: 'hanging', above: wool(WHITE) }),
  poodle: animal({ fur: '#e0b08a', ears: 'fluffy', above: wool('#e0b08a') }),
  panda: animal({ fur: '#f7f7f9', inner: DARK, muzzle: WHITE, patches: DARK, behind: darkEars }),
  unicorn: animal({ fur: '#fdf2ff', ears: 'pointed', muzzle: '#ffe0ef', above: horn }),
  penguin: animal({ fur: '#4a5f86', ears: 'none', muzzle: WHITE, nose: 'beak' }),
  dinosaur: animal({
    fur: '#5fc9a0',
    ears: 'none',
    muzzle: '#c9f5df',
    behind: (canvas) => {
      // The spikes' bases are meant to vanish behind the head: the middle one runs from y -46 down
      // to -24, and the head's top is at -30.
      for (const [x, y] of [
        [-20, -30],
        [0, -38],
        [20, -30],
      ] as const)
        solid(canvas, polygon([x - 9, y + 14], [x, y - 8], [x + 9, y + 14]), '#ff9f5a', 2.5);
    },
  }),
  owl: animal({ fur: '#a87850', ears: 'pointed', inner: '#7d5430', muzzle: '#f2dcc0', nose: 'beak' }),
  robotCat: animal({
    fur: '#e9eef7',
    ears: 'pointed',
    inner: '#ffb3c4',
    muzzle: WHITE,
    // The ring's radius of 46 clears the head's half width of 41, so it circles the face. The
    // chain returns the canvas, which a hook typed as void may do.
    above: (canvas) =>
      canvas
        .stroke(circle(0, 2, 46), 5, '#8fc6ff', 0.9)
        .stroke(path('M-30 -22 Q-20 -36 -4 -38'), 4, WHITE, 0.9),
  }),
  mascot: animal({
    fur: '#ff8fb8',
    ears: 'round',
    muzzle: '#fff0f5',
    above: (canvas) => canvas.fill(star(0, -20, 11), GOLD),
  }),
  starBear: animal({
    fur: '#8f7be0',
    muzzle: '#e6dcff',
    inner: '#c9b8ff',
    above: (canvas) => canvas.fill(star(0, -20, 12), GOLD),
  }),
  fox: animal({ fur: '#f0803a', ears: 'pointed', inner: '#4a2a20', muzzle: WHITE }),
  wolf: animal({ fur: '#7f8fb0', ears: 'pointed', inner: '#4a5674', muzzle: '#e6ebf5' }),
  horse: animal({ fur: '#c9683a', ears: 'pointed', inner: '#8f3f1c', muzzle: '#f2c9a8' }),
  tiger: animal({ fur: '#ffa63d', inner: '#fff2df', muzzle: WHITE, above: stripes }),
  lion: animal({ fur: '#f2b45a', inner: '#c97a2b', muzzle: '#fff2df', behind: mane }),
  stag: animal({ fur: '#b98552', ears: 'hanging', muzzle: '#f7e6cf', behind: antlers }),
  dragon: animal({
    fur: '#e0433d',
    ears: 'pointed',
    inner: GOLD,
    muzzle: '#ffd9a0',
    nose: 'snout',
    behind: antlers,
  }),
  butterfly(canvas, { accent, second }) {
    for (const side of [-1, 1]) {
      solid(
        canvas,
        path(
          `M${2 * side} 0 C${10 * side} -44 ${50 * side} -50 ${48 * side} -16 C${46 * side} 6 ${20 * side} 8 ${2 * side} 0Z`,
        ),
        accent,
      );
      solid(
        canvas,
        path(
          `M${2 * side} 2 C${24 * side} 4 ${42 * side} 16 ${32 * side} 34 C${22 * side} 48 ${6 * side} 26 ${2 * side} 2Z`,
        ),
        second,
      );
      canvas.fill(circle(30 * side, -20, 7), lighter(accent, 0.6));
    }
    // Drawn last to cover the gap between the wings, which start at x -2 and 2; the body is 4 wide
    // to either side.
    solid(canvas, ellipse(0, 2, 4, 20), DARK, 2);
  },
  swan(canvas) {
    solid(
      canvas,
      path(
        'M-46 24 Q-44 -4 -10 4 Q6 6 10 -12 Q8 -34 20 -42 Q36 -46 38 -30 L50 -26 L36 -22 Q22 -16 30 4 Q36 40 2 42 Q-34 42 -46 24Z',
      ),
      '#f7f9ff',
    );
    canvas.fill(polygon([37, -32], [52, -26], [36, -22]), '#ff9a3d').fill(circle(28, -32, 3), DARK);
    canvas.stroke(path('M-30 20 Q-10 34 12 18'), 4, '#c9d6ee');
  },
  alienJelly(canvas) {
    // The control point and the end swing opposite ways, giving a bend: x 20 with turn 8 curves
    // through 28 and ends at 12. The body painted next covers the upper ends.
    for (const [x, turn] of [
      [-20, -8],
      [0, 4],
      [20, 8],
    ] as const)
      canvas.stroke(path(`M${x} 16 Q${x + turn} 32 ${x - turn} 46`), 8, '#4fc98a');
    solid(canvas, path('M-40 18 Q-42 -42 0 -44 Q42 -42 40 18 Q20 26 0 18 Q-20 26 -40 18Z'), '#6ff0b0');
    for (const [x, y] of [
      [-15, -10],
      [15, -10],
      [0, -24],
    ] as const)
      canvas.fill(circle(x, y, 8), WHITE).fill(circle(x, y, 4), DARK);
    canvas.stroke(path('M-8 5 Q0 11 8 5'), 3, DARK);
  },
  mandrake(canvas) {
    // Three copies of one leaf fan out from a shared pivot at y -18. Their bases reach y -14 and
    // disappear under the body, whose top is at -20.
    for (const turn of [-0.08, 0, 0.08])
      canvas.at(
        0,
        -18,
        1,
        () => solid(canvas, path('M0 4 Q-14 -14 0 -32 Q14 -14 0 4Z'), '#5fb34a', 2.5),
        turn,
      );
    canvas.stroke(path('M-14 28 Q-24 36 -22 48 M14 28 Q24 36 22 48'), 7, '#a8744a');
    solid(canvas, path('M-28 4 Q-26 -20 0 -20 Q26 -20 28 4 Q28 36 0 40 Q-28 36 -28 4Z'), '#c98f5f');
    for (const x of [-10, 10]) canvas.fill(circle(x, 2, 4), DARK);
    canvas.fill(ellipse(0, 16, 7, 9), DARK);
  },
} satisfies Record<string, Thing>;

function bow(canvas: Canvas, colour: Colour) {
  for (const side of [-1, 1]) solid(canvas, polygon([0, -26], [18 * side, -38], [18 * side, -16]), colour, 2);
  solid(canvas, circle(0, -27, 5), lighter(colour, 0.3), 2);
}

function collar(canvas: Canvas, colour: Colour) {
  canvas.stroke(path('M-30 30 Q0 48 30 30'), 7, colour);
  solid(canvas, circle(0, 41, 7), GOLD, 2);
}

function stripes(canvas: Canvas) {
  for (const [x, y] of [
    [0, -28],
    [-14, -26],
    [14, -26],
  ] as const)
    canvas.fill(polygon([x - 4, y], [x + 4, y], [x, y + 15]), DARK);
}

function mane(canvas: Canvas) {
  solid(canvas, star(0, 4, 52, 14, 42), '#b8622a');
}

/**
 * Meant as a behind hook: the beams start at y -20, inside the head, which then hides their roots.
 * Stroking the same path at 8 and again at 4.5 leaves a dark rim of 1.75 on each edge.
 */
function antlers(canvas: Canvas) {
  for (const side of [-1, 1]) {
    const antler = path(
      `M${14 * side} -20 Q${18 * side} -42 ${34 * side} -50 M${19 * side} -36 L${10 * side} -50 M${25 * side} -43 L${42 * side} -38`,
    );
    canvas.stroke(antler, 8, '#5f3d1c').stroke(antler, 4.5, '#d9a86a');
  }
}

/**
 * The ordinary round ear, radius 15, is painted over this disc of 19 at nearly the same centre,
 * leaving a dark rim about 4 wide.
 */
function darkEars(canvas: Canvas) {
  for (const side of [-1, 1]) solid(canvas, circle(30 * side, -28, 19), DARK);
}

/**
 * The domes reach y -40, ten above the top of the head, which covers their lower part. Their green
 * is written out here and has to match the fur of both frogs.
 */
function frogEyes(canvas: Canvas) {
  for (const side of [-1, 1]) {
    solid(canvas, circle(22 * side, -26, 14), '#6fc95a');
    canvas.fill(circle(22 * side, -27, 7), WHITE).fill(circle(22 * side, -27, 4), DARK);
  }
}

function witchHat(canvas: Canvas) {
  solid(canvas, polygon([-22, -20], [8, -58], [22, -20]), '#6a3fb5', 2.5);
  solid(canvas, ellipse(0, -20, 36, 7), '#6a3fb5', 2.5);
  canvas.fill(rect(-20, -30, 40, 6), GOLD);
}

/*
 * Builds the map from file path to picture for the prizes of the four games, the copper timer's
 * digits and the power-ups. The lists hold drawing functions, and a function's position in its
 * list becomes the prize number in the file name, so reordering a list gives existing paths other
 * drawings. `painted` and `crowned` wrap a function to change its colours or add to it, and
 * `picture` turns the result into an entry that draws only when its `draw` is called. The lists
 * are built on import, so one that borrows from another has to stand below it.
 */
import {
  CLAW_MACHINE_SKIN_IDS,
  type ClawMachineSkin,
  FISHING_SKIN_IDS,
  GACHA_SKIN_IDS,
  type GachaSkin,
  type SlotMachineSkin,
} from '@kelvo/protocol';
import { type Colour, darker, GOLD, lighter } from '../canvas/colour';
import { arc, circle, ellipse, line, type Outline, path, type Shape, star } from '../canvas/shape';
import { LOOKS } from '../looks';
import { CROWN, heart, neon, solid, type Thing } from '../things/brush';
import { creatures } from '../things/creatures';
import { festive } from '../things/festive';
import { fish, shrimp } from '../things/fish';
import { stage } from '../things/stage';
import { symbols } from '../things/symbols';
import { hidden, treats } from '../things/treats';
import { type FilePictures, type Picture, place } from './drawing';
import { pixelGhost } from './machines';

/**
 * The palette for everything that goes through `picture`. A thing that reads accent or second gets
 * these colours unless `painted` replaces them.
 */
const COLOURS = LOOKS.coin_pop;

/**
 * Things are drawn around (0, 0), so they are placed at (50, 50), and the size of 90 is a little
 * less than the width of 100.
 */
const picture = (thing: Thing): Picture => ({
  width: 100,
  rows: 128,
  draw: (canvas) => place(canvas, thing, COLOURS, 50, 50, 90),
});

/**
 * The crown comes after the thing and so lies on top of it. At a scale of 0.26 its 96 units of
 * width become about 25, from x = -26.5 to -1.5, left of the middle.
 */
const crowned =
  (thing: Thing): Thing =>
  (canvas, palette) => {
    thing(canvas, palette);
    canvas.at(-14, -38, 0.26, () => solid(canvas, CROWN, GOLD, 6));
  };

/**
 * Only accent and second change; ground, panel and ink pass through. The palette is copied, since
 * the same COLOURS object is handed to every other picture too.
 */
const painted =
  (thing: Thing, accent: Colour, second: Colour): Thing =>
  (canvas, palette) =>
    thing(canvas, { ...palette, accent, second });

/** The eighth of each kind is the rarest and golden. */
const FISH: readonly Thing[] = [
  (canvas) => fish(canvas, '#8d97a8', '#b9c1cf'),
  (canvas) => fish(canvas, '#c9d2e0', '#8fa0b8'),
  (canvas) => fish(canvas, '#3f8fe0', '#8fc6ff'),
  (canvas) => fish(canvas, '#8a5fd8', '#c9a8ff'),
  (canvas) => fish(canvas, '#e0433d', '#ff9a8a'),
  (canvas) => fish(canvas, '#ff8a2b', '#ffd166'),
  (canvas) => fish(canvas, '#ff8fc7', '#6fe0c4'),
  crowned((canvas) => fish(canvas, '#f2b52e', '#fff0b8')),
];
/**
 * In the same order as FISH, with the golden one last. REELS takes a prawn from here by its index,
 * so a new order would also change a slot machine symbol.
 */
const PRAWNS: readonly Thing[] = [
  (canvas) => shrimp(canvas, '#9fb37a', '#c9d9a8'),
  (canvas) => shrimp(canvas, '#8fa8b8', '#c2d4de'),
  (canvas) => shrimp(canvas, '#5f86a0', '#a3c0d2'),
  (canvas) => shrimp(canvas, '#7f8f6a', '#3f7fe0'),
  (canvas) => shrimp(canvas, '#f26d4d', '#ffb48f'),
  (canvas) => shrimp(canvas, '#c9281f', '#ff7a5c'),
  (canvas) => shrimp(canvas, '#ff8fc7', '#6fe0c4'),
  crowned((canvas) => shrimp(canvas, '#f2b52e', '#fff0b8')),
];

/**
 * Short names for things that the lists below use, several of them in more than one list, such as
 * the bear and the calico cat.
 */
const { bear, bunny, piglet, leopardCat, calicoCat, whiteRabbit, shiba, frog, sheep } = creatures;
const { dumpling, pineappleCake, bubbleTea, mangoIce, daifuku, riceBall, sushi, milk, takoyaki, daruma } =
  treats;

/**
 * The Record type demands a list for every skin, but not a certain length: a list with one toy
 * fewer still compiles and simply yields one file fewer.
 */
const TOYS: Record<ClawMachineSkin, readonly Thing[]> = {
  taiwan_claw_shop: [bear, bunny, piglet, dumpling, pineappleCake, bubbleTea, mangoIce, leopardCat],
  japan_ufo_catcher: [calicoCat, whiteRabbit, daifuku, shiba, riceBall, sushi, frog, sheep],
  boutique_showcase: [
    bear,
    creatures.bowBunny,
    creatures.panda,
    creatures.whiteKitten,
    creatures.lamb,
    creatures.poodle,
    creatures.swan,
    creatures.unicorn,
  ],
};

/**
 * Two capsule skins share this list, so a change here shows in both. Each skin still gets files of
 * its own.
 */
const PARTY: readonly Thing[] = [
  painted(symbols.star, GOLD, '#ffffff'),
  treats.microphone,
  painted(festive.gift, '#ff5d7d', GOLD),
  (canvas) => heart(canvas, 0, 0, 46, '#ff4668'),
  painted(festive.trophy, GOLD, '#b8742a'),
  painted(symbols.crown, GOLD, '#e0433d'),
  treats.headphones,
  creatures.mascot,
];

/**
 * The last entry of each list gets the highest number, 7, as the golden ones do in FISH and
 * PRAWNS.
 */
const CAPSULE_TOYS: Record<GachaSkin, readonly Thing[]> = {
  japan_gashapon: [
    calicoCat,
    shiba,
    creatures.penguin,
    takoyaki,
    (canvas) => fish(canvas, '#d98f4a', '#c9783a'),
    milk,
    creatures.dinosaur,
    daruma,
  ],
  comic_engine: PARTY,
  graffiti_creature: PARTY,
  shrine_lucky_cat: [
    daruma,
    treats.foxMask,
    (canvas) => fish(canvas, '#fff4ea', '#ff5a36'),
    creatures.luckyCat,
    treats.ema,
    treats.bell,
    riceBall,
    creatures.goldenCat,
  ],
  space_rocket: [
    creatures.robotCat,
    creatures.alienJelly,
    treats.ufo,
    treats.moon,
    treats.shootingStar,
    painted(stage.robot, '#8fa3c9', '#5ff0ff'),
    creatures.starBear,
    painted(symbols.sun, GOLD, '#ff9a3d'),
  ],
  potion_lab: [
    creatures.frogPrince,
    treats.mushroom,
    treats.spellBook,
    creatures.owl,
    creatures.blackCat,
    painted(festive.crystalBall, '#a860ff', GOLD),
    creatures.mandrake,
    treats.feather,
  ],
};

/**
 * The keys also serve as the list of slot machine skins when the paths are made, so a skin added
 * here gets its pictures without a further step. The aquarium borrows two fish and a prawn by
 * index; the `!` tells the compiler that those entries exist.
 */
const REELS: Record<SlotMachineSkin, readonly Thing[]> = {
  night_market_gacha: [
    painted(festive.lantern, '#ff5240', GOLD),
    bubbleTea,
    dumpling,
    takoyaki,
    painted(festive.balloons, '#ff6f91', GOLD),
    mangoIce,
    painted(festive.lollipop, '#ff8fc7', '#8ecbff'),
    painted(festive.coin, GOLD, GOLD),
  ],
  dragon_palace_aquarium: [
    FISH[2]!,
    FISH[5]!,
    painted(symbols.coral, '#ff7a5c', '#ffd5a8'),
    painted(festive.pearl, '#f2a0b5', '#f0c48c'),
    treats.bubbles,
    PRAWNS[4]!,
    painted(festive.chest, '#b0662b', GOLD),
    painted(symbols.crown, GOLD, '#2fb3c9'),
  ],
  pixel_arcade: [
    (canvas) => pixelGhost(canvas, '#ff4d6d'),
    (canvas) => pixelGhost(canvas, '#40d9ff'),
    (canvas) => pixelGhost(canvas, '#7dffb0'),
    painted(stage.joystick, '#ff4d6d', '#5b4be0'),
    painted(stage.cabinet, '#5b4be0', '#ffd23d'),
    painted(festive.coin, GOLD, GOLD),
    treats.mushroom,
    painted(symbols.star, GOLD, '#ffffff'),
  ],
  casino_classic: [
    treats.cherries,
    treats.clover,
    treats.bell,
    treats.bar,
    painted(festive.chip, '#d3303c', GOLD),
    painted(symbols.gem, '#58b4ff', '#ffffff'),
    painted(symbols.crown, GOLD, '#e0433d'),
    treats.seven,
  ],
  cyber_neon: [
    painted(symbols.bolt, '#1fe0ff', '#ffffff'),
    painted(symbols.hexagon, '#ff3dbb', '#47e7ff'),
    painted(stage.reticle, '#2df5e4', '#ff9a3d'),
    painted(stage.heartbeat, '#ff3dbb', '#47e7ff'),
    painted(stage.glowTube, '#b06bff', '#ff6fd0'),
    painted(stage.glowRings, '#47e7ff', '#ff3dbb'),
    painted(stage.robot, '#5a6fd8', '#47e7ff'),
    painted(stage.versus, '#ff3dbb', '#47e7ff'),
  ],
};

/** `folder` holds for each skin one picture for each prize. */
function prizes(
  folder: string,
  separator: '-' | '_',
  skins: readonly string[],
  thingsOf: (skin: string) => readonly Thing[],
): FilePictures {
  // Prizes count from 0: the folder `fishingFish` with the skin `shrimp_pond` and the separator
  // `-` gives `styles/fishingFish/shrimp_pond-0.png` up to `-7.png`. The return type keeps each
  // pair a tuple, where TypeScript would otherwise infer an array of mixed values.
  const files = skins.flatMap((skin) =>
    thingsOf(skin).map((thing, prize): [string, Picture] => [
      `styles/${folder}/${skin}${separator}${prize}.png`,
      picture(thing),
    ]),
  );
  return Object.fromEntries(files);
}

/** What is shown for a prize until someone has won it. */
function secrets(folder: string, separator: '-' | '_', skins: readonly string[]): FilePictures {
  // Every skin gets the same drawing under its own name, beside its prizes:
  // `styles/gachaPrize/space_rocket_hidden.png`, for example.
  return Object.fromEntries(
    skins.map((skin) => [`styles/${folder}/${skin}${separator}hidden.png`, picture(hidden)]),
  );
}

// ---------------------------------------------------------------- the digits of the copper timer

/** Each on 28 by 40 units around (0, 0). */
const DIGITS: readonly Shape[] = [
  ellipse(0, 0, 13, 19),
  path('M-9 -10 L2 -19 V19'),
  path('M-12 -9 C-12 -23 13 -23 12 -8 C11 2 -6 8 -13 19 H13'),
  path('M-11 -13 C-6 -22 12 -21 11 -9 C10 -2 4 -1 -2 -1 C6 -1 13 2 13 9 C12 22 -9 22 -13 11'),
  path('M7 19 V-19 L-14 9 H14'),
  path('M11 -19 H-9 L-11 -2 C0 -8 13 -5 13 7 C12 22 -9 22 -13 11'),
  path('M9 -18 C-6 -16 -13 -4 -13 6 C-12 23 13 23 13 6 C12 -8 -10 -7 -13 6'),
  path('M-13 -19 H13 L-4 19'),
  [...ellipse(0, -10, 10, 9), ...ellipse(0, 9, 13, 10)],
  path('M-9 18 C6 16 13 4 13 -6 C12 -23 -13 -23 -13 -6 C-12 8 10 7 13 -6'),
];

/** Clear at both sides, for the timer lays each a little over its neighbours. */
function copperDigit(digit: Shape): Picture {
  // Only the x of each point shrinks, before any line is drawn, so the digit gets narrower while
  // its strokes keep an even thickness. The widest reaches x = 14, which becomes 14 * 0.62 * 1.75
  // = 15.2, so its line runs between 19.8 and 50.2 of the 70 units.
  const narrow: Shape = digit.map((outline) => outline.map(([x, y]) => [0.62 * x, y]));
  return {
    width: 70,
    draw(canvas) {
      canvas.at(35, 50, 1.75, () => {
        // The dark stroke is 2 units wider than the copper one above it, which leaves an edge of 1
        // unit on both sides. The gradient ends at 22 because the lines reach y = 19 and half the
        // copper stroke adds 3.
        canvas.stroke(narrow, 8, '#3c1c0c').stroke(narrow, 6, {
          from: [0, -22],
          to: [0, 22],
          stops: ['#ffe0c2', '#d98250', '#8a431f', '#f0a878'],
        });
        // A thin, half-clear line along the middle of the stroke makes the copper look round. It
        // has to come last, or the copper would cover it.
        canvas.stroke(narrow, 1.4, '#fff2e6', 0.55);
      });
    },
  };
}

// ---------------------------------------------------------------- power-ups

const hammer: Thing = (canvas) => {
  // Handle and head are drawn upright inside one `at`, so that the turn of 0.09 tilts them as one
  // piece.
  canvas.at(
    0,
    0,
    1,
    () => {
      // The handle starts at y = -10, inside the head that ends at y = -6. The head is drawn after
      // it and hides the joint.
      canvas.stroke(line([0, -10], [0, 46]), 9, '#a8683a');
      solid(canvas, path('M-36 -38 H36 V-6 H-36Z'), '#8f9bb8');
      // Gold bands over the outer 10 units at both ends of the head.
      canvas.fill(path('M-36 -38 H-26 V-6 H-36Z'), GOLD).fill(path('M26 -38 H36 V-6 H26Z'), GOLD);
    },
    0.09,
  );
};

const cloud: Thing = (canvas) => {
  // Four overlapping discs of one flat colour melt into a single shape. A gradient or an edge on
  // each would show where they meet.
  for (const [x, y, size] of [
    [-24, 8, 20],
    [24, 8, 20],
    [0, -8, 26],
    [0, 14, 22],
  ] as const)
    canvas.fill(circle(x, y, size), lighter('#8f9bb8', 0.25));
  // The curls are darker than the discs and come after them, as they lie wholly on the cloud.
  canvas.stroke([arc(-6, 4, 14, 0.1, 0.8)], 5, '#5f6b88').stroke([arc(20, 10, 9, 0.6, 1.3)], 4, '#5f6b88');
};

/**
 * Each key becomes a file name. The type allows any string, so the compiler notices neither a
 * missing nor a misspelt kind.
 */
const POWERUPS: Readonly<Record<string, Thing>> = {
  boost: painted(symbols.flame, '#ff5a1f', '#ffd166'),
  steal: painted(festive.coins, GOLD, GOLD),
  mist: cloud,
  critical: painted(symbols.bolt, '#ffd23d', '#ffffff'),
  stun: hammer,
  cleanse: (canvas) => {
    neon(canvas, circle(0, 0, 34) as Outline[], '#6fe0ff', 4);
    // The points reach 26 and the ring has a radius of 34, so the star stands free inside it. The
    // edge is 2 instead of the usual 4, to suit so small a shape.
    solid(canvas, star(0, 0, 26, 4, 9), lighter('#6fe0ff', 0.5), 2);
    canvas.fill(circle(28, -28, 5), darker('#6fe0ff', 0.1));
  },
};

/**
 * The casts are needed because `prizes` hands every skin over as a plain string; they hold as each
 * id comes from the list that belongs to its record. Every fishing skin but `shrimp_pond` shares
 * FISH. Slot machine symbols get no hidden picture. A digit's index is its value, so DIGITS must
 * stay in order from 0 to 9, and the power-ups alone are named `.webp`.
 */
export const PRIZE_PICTURES: FilePictures = {
  ...prizes('fishingFish', '-', FISHING_SKIN_IDS, (skin) => (skin === 'shrimp_pond' ? PRAWNS : FISH)),
  ...prizes('clawMachinePrize', '_', CLAW_MACHINE_SKIN_IDS, (skin) => TOYS[skin as ClawMachineSkin]),
  ...prizes('gachaPrize', '_', GACHA_SKIN_IDS, (skin) => CAPSULE_TOYS[skin as GachaSkin]),
  ...prizes('slotMachineSymbol', '-', Object.keys(REELS), (skin) => REELS[skin as SlotMachineSkin]),
  ...secrets('fishingFish', '-', FISHING_SKIN_IDS),
  ...secrets('clawMachinePrize', '_', CLAW_MACHINE_SKIN_IDS),
  ...secrets('gachaPrize', '_', GACHA_SKIN_IDS),
  ...Object.fromEntries(
    DIGITS.map((digit, value) => [`styles/timer/copper/${value}.png`, copperDigit(digit)]),
  ),
  ...Object.fromEntries(
    Object.entries(POWERUPS).map(([kind, thing]) => [`styles/pkPowerup/${kind}.webp`, picture(thing)]),
  ),
};

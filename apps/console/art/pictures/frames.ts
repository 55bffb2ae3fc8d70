/*
 * Builds the avatar frames as still pictures, keyed by their path in the page. A Frame holds
 * colours, a growth shape, a crest and perhaps wings; drawFrame paints it around a fixed ring, and
 * framePicture scales and shifts the result until the ring's hole meets the wanted opening. Named
 * frames take that opening from getBorderSkinData, while the numbered ones keep the default.
 * Although their path says animated, the numbered pictures made here are single frames too.
 */
import { type FrameAperture, getBorderSkinData } from '@kelvo/protocol';
import { type Canvas, downwards } from '../canvas/canvas';
import { type Colour, darker, GOLD, lighter, WHITE } from '../canvas/colour';
import { around, circle, ellipse, path, ring, type Shape, star } from '../canvas/shape';
import { LOOKS } from '../looks';
import { FLAME, HEART, LEAF, solid, type Thing } from '../things/brush';
import { creatures } from '../things/creatures';
import { festive } from '../things/festive';
import { fish } from '../things/fish';
import { landmarks } from '../things/landmarks';
import { stage } from '../things/stage';
import { symbols } from '../things/symbols';
import { treats } from '../things/treats';
import type { FilePictures, Picture } from './drawing';

/** Frames for an avatar: a ring with something growing around it, a crest, and wings for some. */

const GROWTH: Readonly<Record<string, Shape>> = {
  leaf: LEAF,
  petal: path('M0 -44 Q34 -6 0 40 Q-34 -6 0 -44Z'),
  flame: FLAME,
  heart: HEART,
  star: star(0, 0, 46),
  pearl: circle(0, 0, 34),
  spike: star(0, 0, 50, 4, 18),
  cloud: ellipse(0, 0, 48, 34),
};

/**
 * One frame's design; its geometry is the same for all and lives in drawFrame.
 */
interface Frame {
  accent: Colour;
  second: Colour;
  /**
   * "none" has no entry in GROWTH, which is how drawFrame knows to leave the growth out. GROWTH is
   * keyed by plain strings, so the compiler accepts a misspelt name too, and it also draws no
   * growth.
   */
  growth: keyof typeof GROWTH | 'none';
  crest: Thing;
  /**
   * The colour of the wings; without it the frame has none.
   */
  wings?: Colour;
}

/**
 * Adds the wings key only when a colour is given, so that a frame without wings has no such key
 * instead of one set to undefined.
 */
const frame = (
  accent: Colour,
  second: Colour,
  growth: Frame['growth'],
  crest: Thing,
  wings?: Colour,
): Frame => ({
  accent,
  second,
  growth,
  crest,
  ...(wings && { wings }),
});

/**
 * An id serves both as the file name and as the argument to getBorderSkinData, so renaming one
 * changes both.
 */
const FRAMES: Readonly<Record<string, Frame>> = {
  crown_wings: frame('#d8a464', '#fff0d0', 'pearl', symbols.crown, WHITE),
  rose_heart: frame('#f0386f', '#ffb3c8', 'heart', symbols.rose),
  angel_pure: frame('#cfe0ff', GOLD, 'pearl', festive.angel, WHITE),
  phoenix_fire: frame('#ff6a2b', '#ffd166', 'flame', symbols.flame, '#ff8a3d'),
  ocean_pearl: frame('#2fa8c9', '#e9fbff', 'pearl', festive.pearl),
  galaxy_cosmic: frame('#7a4dff', '#ffd98a', 'star', symbols.planet),
  champion_laurel: frame(GOLD, '#5fae5a', 'leaf', festive.trophy),
  dragon_temple: frame('#e0a93a', '#c9281f', 'flame', creatures.dragon),
  neon_esports: frame('#1fe0ff', '#ff3d9a', 'spike', symbols.bolt),
  sakura_spring: frame('#ff9fc0', '#fff0f5', 'petal', symbols.flower),
  ice_crystal: frame('#7fd0f5', '#f0fbff', 'spike', symbols.snowflake),
  butterfly_dream: frame('#b07bff', '#ff9fd0', 'petal', creatures.butterfly),
  halloween_spooky: frame('#ff8a2b', '#6a3fb5', 'spike', creatures.blackCat),
  christmas_wreath: frame('#2f9e57', '#e03440', 'leaf', festive.bow),
  peacock_royal: frame('#1f9e8f', '#3d6be0', 'petal', symbols.crown),
  skull_gothic: frame('#8f94a8', '#5a3fb0', 'spike', stage.robot),
  sky_lantern: frame('#ff9a3d', '#ffe08a', 'cloud', festive.lantern),
  thunder_god: frame('#ffd23d', '#5a8fff', 'spike', symbols.bolt),
  fairy_forest: frame('#7fc75a', '#ffd1e8', 'leaf', treats.mushroom),
  flame_demon: frame('#e0331f', '#3a1a14', 'flame', festive.imp),
  unicorn_rainbow: frame('#ff9fd8', '#9fd8ff', 'star', creatures.unicorn),
  lotus_zen: frame('#f29fc0', '#7fc9a0', 'petal', symbols.flower),
  lotus_jade: frame('#3ecf95', '#e9fff5', 'petal', symbols.jadeRing),
  cyber_mecha: frame('#5f8fb0', '#2df0ff', 'spike', stage.robot),
  candy_love: frame('#ff8fc7', '#8ecbff', 'heart', festive.lollipop),
  tiger_majesty: frame('#f0953a', '#3a2a20', 'spike', creatures.tiger),
  koi_stream: frame('#ff7a4d', '#e9f7ff', 'cloud', (canvas) => fish(canvas, '#fff4ea', '#ff5a36')),
  diamond_lux: frame('#a8d8ff', WHITE, 'spike', symbols.gem),
  autumn_maple: frame('#e0662b', '#ffc46b', 'leaf', symbols.leaf),
  music_beat: frame('#ff5fa8', '#5a4be0', 'pearl', treats.headphones),
  pirate_treasure: frame('#b8742a', GOLD, 'pearl', festive.chest),
  emerald_serpent: frame('#2fb36a', '#d9f5a0', 'petal', symbols.gem),
  firework_night: frame('#ff7ab8', '#ffd23d', 'star', festive.fireworks),
};

/** In the order of their numbers, from 1. */
const ANIMATED_FRAMES: readonly Frame[] = [
  frame('#f0608f', GOLD, 'petal', symbols.crown, '#ffd9e6'),
  frame('#f0803a', '#c9d8ff', 'star', creatures.fox),
  frame('#e8a83a', '#b8622a', 'flame', creatures.lion),
  frame('#4a6fd8', '#c9dcff', 'star', (canvas) => fish(canvas, '#5f86e8', '#a8c2ff')),
  frame('#ff9fc0', '#c9382c', 'petal', festive.fan),
  frame('#a8dcf5', WHITE, 'spike', creatures.swan),
  frame('#ff6a2b', '#ffd166', 'flame', creatures.horse),
  frame('#ffb3d1', '#fff0dc', 'cloud', festive.cake),
  frame('#a883e0', '#7fc75a', 'petal', symbols.flower),
  frame('#5a8fff', '#ffe66b', 'spike', creatures.wolf),
  frame('#ff7a5c', '#5fd0c9', 'pearl', symbols.coral),
  frame('#c98a3a', '#ffd98a', 'spike', festive.coin),
  frame('#9fc6e8', WHITE, 'spike', creatures.stag),
  frame('#4dffb8', '#9b7bff', 'spike', symbols.crystals),
  frame('#ffc52e', '#5f9e3a', 'petal', symbols.sun),
  frame('#8f2a5f', '#2a1a3f', 'petal', symbols.rose),
  frame('#ff9fd8', '#9fd8ff', 'cloud', festive.lollipop),
  frame('#6fb35a', '#e9f5d0', 'leaf', creatures.panda),
  frame('#ff5a1f', '#3a1a14', 'flame', creatures.dragon),
  frame('#7fa8ff', '#ffe08a', 'star', treats.shootingStar),
  frame('#a85a3a', '#ffd9a0', 'pearl', stage.vinyl),
  frame('#f29fb8', '#c98550', 'heart', creatures.bear),
  frame('#a8c9f5', '#fff0f8', 'cloud', landmarks.chateau),
  frame('#b8c2d9', '#6a78a8', 'star', creatures.owl),
  frame('#5f7fff', '#6ff0d9', 'pearl', creatures.alienJelly),
  frame('#e0283c', '#2a2f3d', 'spike', festive.trophy),
  frame('#f2e6b8', '#7a8fd8', 'cloud', creatures.whiteRabbit),
  frame('#a860ff', '#e0c9ff', 'spike', creatures.butterfly, '#c99fff'),
  frame(GOLD, '#e0433d', 'pearl', creatures.goldenCat),
  frame('#9fb0c9', '#5f8fd8', 'spike', symbols.shield),
  frame('#e8b54a', '#f29fb8', 'pearl', festive.royal),
  frame('#6a3fb5', GOLD, 'star', treats.spellBook),
  frame('#a58fe0', '#8fc98a', 'petal', symbols.flower),
  frame('#3fa7d6', '#fff2cf', 'cloud', landmarks.greatWave),
  frame('#5a6fd8', '#ff8a4d', 'star', treats.ufo),
  frame('#ffb84d', '#46a8ff', 'petal', landmarks.stainedGlass),
  frame('#ff8fb8', '#ffe0a0', 'star', stage.stall),
  frame('#3a3842', GOLD, 'spike', stage.shard),
  frame('#ffb08f', '#ff7f8f', 'pearl', treats.bubbleTea),
  frame('#2a2f4a', '#e9ecf7', 'pearl', stage.equalizer),
  frame('#d8213f', GOLD, 'spike', symbols.crown),
  frame('#f0d29a', '#fff6e0', 'pearl', festive.balloons),
  frame('#e8b54a', '#fff0c2', 'star', treats.microphone),
  frame('#2f62e0', '#a8c6ff', 'star', festive.trophy),
];

/**
 * Even, so that the two alternating colours also alternate where the circle closes: piece 13 and
 * piece 0 differ.
 */
const PIECES = 14;

/**
 * Three feathers from the top down, each painted over the one before. Side mirrors them about x =
 * 50.
 */
function wing(canvas: Canvas, side: 1 | -1, colour: Colour) {
  // Reach is the tip's distance from the middle line and lift its y, so the smallest lift belongs
  // to the highest feather.
  for (const [reach, lift] of [
    [49, 14],
    [47, 32],
    [42, 48],
  ] as const) {
    const x = (away: number) => 50 + away * side;
    solid(
      canvas,
      path(
        `M${x(22)} 62 Q${x(32)} ${lift - 6} ${x(reach)} ${lift} Q${x(reach - 6)} ${lift + 22} ${x(22)} 70Z`,
      ),
      colour,
      1.6,
    );
  }
}

/**
 * Describes, as fractions of the picture, the hole that drawFrame leaves: centre (50, 52) and
 * radius 25 of 100 units. Change it together with the ring there, or frames will no longer fit
 * their openings.
 */
const HOLE: FrameAperture = { cx: 0.5, cy: 0.52, r: 0.25 };

/** On a clear ground, with a hole for the face. */
function framePicture(look: Frame, { cx, cy, r } = HOLE): Picture {
  // An opening of radius 0.3 centred at (0.5, 0.5) gives size 1.2, left -10 and top -12.4. The
  // hole's centre then lands at 50 * 1.2 - 10 = 50 across and 52 * 1.2 - 12.4 = 50 down. With HOLE
  // itself the size is 1 and both shifts are 0.
  const size = r / HOLE.r;
  const left = 100 * (cx - HOLE.cx * size);
  const top = 100 * (cy - HOLE.cy * size);
  return {
    width: 100,
    rows: 160,
    // Takes no notice of the time, and no frame count is set, so one still image results.
    draw: (canvas) => canvas.at(left, top, size, () => drawFrame(canvas, look)),
  };
}

/**
 * Paints from back to front: wings, glow, growth, band, crest. The order matters, because the band
 * covers the inner part of the growth and the crest sits on the band.
 */
function drawFrame(canvas: Canvas, { accent, second, growth, crest, wings }: Frame) {
  // Crests expect a whole look, so the classic one supplies the fields that a Frame does not have.
  const palette = { ...LOOKS.classic, accent, second };
  if (wings) for (const side of [-1, 1] as const) wing(canvas, side, wings);
  canvas.glow(ring(50, 52, 34, 25), accent, 5, 0.7);
  const shape = GROWTH[growth];
  if (shape)
    for (let piece = 0; piece < PIECES; piece++) {
      // The half step keeps turn 0 free: the first piece sits at 0.5 / 14 and the last at 13.5 /
      // 14, one on either side of it.
      const turn = (piece + 0.5) / PIECES;
      // The same turn sets the piece's place on the circle and its own rotation, so all pieces
      // stand alike towards the ring. At a scale of 0.15 a shape about 92 units high, such as the
      // star, becomes about 14.
      canvas.at(
        ...around(50, 52, 33, turn),
        0.15,
        () => solid(canvas, shape, piece % 2 ? accent : second, 8),
        turn,
      );
    }
  const band = ring(50, 52, 32, 25);
  // The fill comes after the stroke and covers its inner half, so only a thin dark edge outside
  // the band remains.
  canvas
    .stroke(band, 1.5, darker(accent, 0.5))
    .fill(band, downwards(20, 84, lighter(accent, 0.5), accent, darker(accent, 0.3), second));
  // Halfway between the band's edges at 25 and 32.
  canvas.stroke(circle(50, 52, 28.5), 1, lighter(second, 0.5));
  // Up to 34 units high around y = 19, the crest may reach down to 36, past the band's inner edge
  // at 27 and a little into the hole.
  canvas.at(50, 19, 0.34, () => crest(canvas, palette));
}

/**
 * Index 0 becomes "01" and index 9 becomes "10".
 */
const numbered = (index: number) => String(index + 1).padStart(2, '0');

/**
 * The numbered files get their names from the position in ANIMATED_FRAMES, so a frame inserted in
 * the middle would rename those after it; new ones belong at the end.
 */
export const FRAME_PICTURES: FilePictures = {
  ...Object.fromEntries(
    Object.entries(FRAMES).map(([id, look]) => [
      `frames/${id}.webp`,
      framePicture(look, getBorderSkinData(id).aperture),
    ]),
  ),
  ...Object.fromEntries(
    ANIMATED_FRAMES.map((look, index) => [
      `frames/animated/${numbered(index)}-thumb.webp`,
      framePicture(look),
    ]),
  ),
};

/*
 * Turns a list of names and colours into finished skins for frames with moving pictures. A frame's
 * number is its place in that list, counted from 1, and everything else hangs on it: the id, the
 * addresses of its pictures, its timing and its measured shape. Where nothing was measured, a
 * shared hole and the usual nameplate shape stand in. The list is built once, when the module
 * loads, and borderSkins.ts appends it to the still frames.
 */
import { type MeasuredPlates, nameplates } from './borderNameplates';
import type { BorderSkin } from './borderSkin';
import type { FrameAperture } from './profileBorder';

/** The frames whose picture brings its own motion. */

/** Name, and the colour of its nameplates where their pictures are not drawn. In the order of the skins' numbers. */
const LOOKS: readonly (readonly [name: string, plate: string])[] = [
  ['Rose Crown Wings', '#431a28'],
  ['Moonlit Fox', '#432310'],
  ['Golden Mane Lion', '#402f10'],
  ['Starry Whale', '#141f3c'],
  ['Cherry Blossom Fan', '#472c35'],
  ['Crystal Swan', '#2f3d44'],
  ['Blazing Steed', '#471d0c'],
  ['Frosted Cupcake', '#47323a'],
  ['Wisteria Arbor', '#2f243e'],
  ['Lightning Wolf', '#192847'],
  ['Coral Mermaid', '#472219'],
  ['Brass Gears', '#382610'],
  ['Snowfall Stag', '#2c3740'],
  ['Aurora Icefield', '#154733'],
  ['Sunflower Garden', '#47370c'],
  ['Midnight Rose', '#280b1a'],
  ['Rainbow Cotton Candy', '#472c3c'],
  ['Bamboo Panda', '#1f3219'],
  ['Lava Dragon', '#471908'],
  ['Wishing Star Bottle', '#232f47'],
  ['Vintage Vinyl', '#2f1910'],
  ['Ribbon Bear', '#432c33'],
  ['Castle in the Clouds', '#2f3844'],
  ['Silver Moon Owl', '#33363c'],
  ['Deep-Sea Jellyfish', '#1a2347'],
  ['Race Car', '#3e0b10'],
  ['Moon Palace Rabbit', '#434033'],
  ['Amethyst Butterfly Wings', '#2f1a47'],
  ['Golden Lucky Cat', '#473815'],
  ['Sword in the Stone', '#2c3138'],
  ['Royal Carriage', '#403214'],
  ['Spellbook', '#1d1132'],
  ['Lavender Breeze', '#2e283e'],
  ['Summer Waves', '#112e3b'],
  ['Star Rocket', '#191f3c'],
  ['Stained Glass', '#473315'],
  ['Carousel', '#472833'],
  ['Obsidian Shield', '#100f12'],
  ['Peach Soda', '#473128'],
  ['Midnight Piano', '#0b0d14'],
  ['Ruby Crown', '#3c0911'],
  ['Champagne Party', '#433a2b'],
  ['Golden Microphone', '#403214'],
  ['Sapphire Champion Trophy', '#0d1b3e'],
];

/** From the first to the last number of a group: how many pictures one pass has, and how many go by in a second. */
const MOTIONS = [
  { from: 1, to: 22, frames: 20, perSecond: 12 },
  { from: 23, to: 27, frames: 24, perSecond: 12 },
  { from: 28, to: 29, frames: 90, perSecond: 30 },
  { from: 30, to: 31, frames: 125, perSecond: 25 },
  { from: 32, to: 35, frames: 100, perSecond: 25 },
  { from: 36, to: 37, frames: 125, perSecond: 25 },
  { from: 38, to: 41, frames: 100, perSecond: 25 },
  { from: 42, to: 44, frames: 125, perSecond: 25 },
];

function animationOf(number: number): NonNullable<BorderSkin['nativeAnimation']> {
  // Takes the first group whose end is not below the number and never reads `from`, so the groups
  // must stay in ascending order. A number past the last group gets the timing of the first: 45
  // would run as 20 pictures at 12 a second.
  const { frames, perSecond } = MOTIONS.find(({ to }) => number <= to) ?? MOTIONS[0]!;
  // One pass of 20 pictures at 12 a second lasts 1666.666667 ms, rounded to six decimals; 24 at 12
  // give exactly 2000.
  return { frames, durationMs: Number(((frames / perSecond) * 1000).toFixed(6)), loop: 0 };
}

/**
 * The hole of a frame with no measured one; number 31 uses it too, since only its plates were
 * measured.
 */
const APERTURE: FrameAperture = { cx: 0.5, cy: 0.52, r: 0.24 };

/** Measured on the pictures; the others share one shape. */
const MEASURED: Readonly<Record<number, { aperture?: FrameAperture; plates: MeasuredPlates }>> = {
  1: {
    aperture: { cx: 0.49708209, cy: 0.43780176, r: 0.18644332 },
    plates: {
      horizontal: {
        slice: { top: 0.15277778, right: 0.22444444, bottom: 0.14583333, left: 0.02 },
        fallback: '#210f00',
      },
      vertical: {
        slice: { top: 0.20987654, right: 0.22589532, bottom: 0.32098765, left: 0.23140496 },
        fallback: '#331601',
      },
    },
  },
  31: { plates: { horizontal: { aspect: 2.70833333 } } },
};

/**
 * Add new frames at the end: one put in between shifts the ids and pictures of those after it, and
 * gives them the motion and measures of their neighbours.
 */
export const ANIMATED_BORDER_SKINS: readonly BorderSkin[] = LOOKS.map(([name, plate], index) => {
  const number = index + 1;
  // Two digits for the id and the frame's pictures, as in animated_01; the nameplates take the
  // bare number, as in 1_text_h.
  const file = String(number).padStart(2, '0');
  const { aperture = APERTURE, plates } = MEASURED[number] ?? {};
  return {
    id: `animated_${file}`,
    name,
    image: `/frames/animated/${file}.png`,
    thumbnail: `/frames/animated/${file}-thumb.webp`,
    canvas: { width: 360, height: 288 },
    nativeAnimation: animationOf(number),
    aperture,
    category: 'stellar',
    accent: '#ffffff',
    fx: [],
    nameplates: nameplates(`${number}_text_h`, `${number}_text_v`, plate, plates),
  };
});

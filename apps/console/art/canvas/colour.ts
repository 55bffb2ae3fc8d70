/** Red, green, blue and opacity, each from 0 to 1. */
type Rgba = readonly [red: number, green: number, blue: number, opacity: number];

/** "#rrggbb", or "#rrggbbaa" with an opacity. */
export type Colour = string;

export const WHITE = '#ffffff';
export const GOLD = '#ffc94d';
/** For eyes and outlines. */
export const DARK = '#2e2630';

export function rgbaOf(colour: Colour): Rgba {
  // A missing pair slices to an empty string, so `|| 'ff'` makes "#rrggbb" opaque: for "#1e6fff",
  // index 3 finds nothing and gives 255 / 255 = 1.
  const channel = (index: number) =>
    Number.parseInt(colour.slice(1 + 2 * index, 3 + 2 * index) || 'ff', 16) / 255;
  return [channel(0), channel(1), channel(2), channel(3)];
}

function colourOf(rgba: readonly number[]): Colour {
  // Clamping keeps a channel beyond 0 to 1 from giving a minus sign or a third digit, and padding
  // turns "5" into "05".
  const hex = (value: number) =>
    Math.round(255 * Math.min(1, Math.max(0, value)))
      .toString(16)
      .padStart(2, '0');
  return `#${rgba.map(hex).join('')}`;
}

/** From `a` (share 0) to `b` (share 1). */
export function mix(a: Colour, b: Colour, share: number): Colour {
  const to = rgbaOf(b);
  // Opacity is mixed like the colours, and the result has eight digits: black to white by 0.5
  // gives 127.5, rounded to "#808080ff".
  return colourOf(rgbaOf(a).map((value, index) => value + (to[index]! - value) * share));
}

/**
 * The target is opaque, so a see-through colour also gains opacity.
 */
export const lighter = (colour: Colour, share: number) => mix(colour, '#ffffff', share);
export const darker = (colour: Colour, share: number) => mix(colour, '#000000', share);

export function faded(colour: Colour, opacity: number): Colour {
  const [red, green, blue, own] = rgbaOf(colour);
  return colourOf([red, green, blue, own * opacity]);
}

import { ownValue, type RoomState } from '@kelvo/protocol';
import { Canvas } from '../../../console/art/canvas/canvas';
import { darker, rgbaOf } from '../../../console/art/canvas/colour';
import { LOOKS, type Look } from '../../../console/art/looks';

export { LOOKS, type Look };

/** The look of a widget's style: its colours, and the thing that one knows it by. */
export function lookOf({ widgetStyles }: RoomState, widget: string): Look {
  return lookNamed(ownValue<string>({ ...widgetStyles }, widget));
}

export const lookNamed = (style: string | undefined): Look => ownValue<Look>(LOOKS, style) ?? LOOKS.classic;

/** For style sheets. */
export function coloursOf({ ground: [top, bottom], panel, accent, second }: Look): Record<string, string> {
  return {
    '--top': top,
    '--bottom': bottom,
    '--panel': panel,
    '--accent': accent,
    '--second': second,
    '--on-ground': inkOn(top),
    '--on-panel': inkOn(panel),
    '--on-accent': inkOn(accent),
  };
}

const inkOn = (surface: string) => (brightness(surface) > 0.6 ? darker(surface, 0.82) : '#ffffff');

function brightness(colour: string): number {
  const [red, green, blue] = rgbaOf(colour);
  return 0.3 * red + 0.59 * green + 0.11 * blue;
}

const drawn = new Map<Look, string>();

/** The address of a picture of what the look is known by. */
export function emblemOf(look: Look): string {
  const known = drawn.get(look);
  if (known) return known;
  const picture = new Canvas(116, 116);
  picture.at(58, 58, 1, () => look.emblem(picture, look));
  const address = `data:image/svg+xml,${encodeURIComponent(picture.svg(160))}`;
  drawn.set(look, address);
  return address;
}

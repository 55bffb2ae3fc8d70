import { thumbFormat, thumbSrc } from '../src/components/kit/thumbs';
import { Canvas } from './canvas/canvas';
import { encodePng } from './canvas/png';
import { encodeAnimation, encodeWebp } from './canvas/webp';
import { BOARD_PICTURES } from './pictures/boards';
import { CELEBRATION_PICTURES } from './pictures/celebrations';
import { DICE_PICTURES } from './pictures/dice';
import type { Picture } from './pictures/drawing';
import { DRAW_TOOL_PICTURES } from './pictures/drawTools';
import { FRAME_PICTURES } from './pictures/frames';
import { GOAL_PICTURES } from './pictures/goals';
import { LAYOUT_PICTURES } from './pictures/layouts';
import { MACHINE_PICTURES } from './pictures/machines';
import { PK_PICTURES } from './pictures/pk';
import { PRIZE_PICTURES } from './pictures/prizes';
import { WIDGET_PICTURES } from './pictures/widgets';

const AXES = [
  WIDGET_PICTURES,
  PK_PICTURES,
  GOAL_PICTURES,
  BOARD_PICTURES,
  DICE_PICTURES,
  DRAW_TOOL_PICTURES,
  MACHINE_PICTURES,
];

const ofAxes = AXES.flatMap((axes) =>
  Object.entries(axes).flatMap(([axis, drawings]) =>
    Object.entries(drawings).map(([id, draw]): [string, Picture] => [
      thumbSrc(axis, id).slice('./'.length),
      { width: 100 * thumbFormat(axis).aspect, draw },
    ]),
  ),
);

/** Every picture by its path within the built page, such as "styles/dice/neon.png". */
export const PICTURES: ReadonlyMap<string, Picture> = new Map([
  ...ofAxes,
  ...Object.entries(PRIZE_PICTURES),
  ...Object.entries(LAYOUT_PICTURES),
  ...Object.entries(FRAME_PICTURES),
  ...Object.entries(CELEBRATION_PICTURES),
]);

/** Sharp also in the large preview on a screen with small pixels. */
const ROWS = 192;

const FRAME_MS = 100;

/** The file at a path, or nothing where there is no such picture. */
export async function pictureFile(path: string): Promise<Buffer | undefined> {
  const picture = PICTURES.get(path);
  if (!picture) return undefined;
  const { width, rows = ROWS, frames = 1, draw } = picture;
  const drawn = Array.from({ length: frames }, (_, frame) => {
    const canvas = new Canvas(width, 100, rows / 100);
    draw(canvas, frame / frames);
    return canvas;
  });
  const { columns } = drawn[0]!;
  const pixels = drawn.map((canvas) => canvas.pixels());
  if (frames > 1) return encodeAnimation(columns, rows, pixels, FRAME_MS);
  const encode = path.endsWith('.webp') ? encodeWebp : encodePng;
  return encode(columns, rows, pixels[0]!);
}

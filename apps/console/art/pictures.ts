import sharp from 'sharp';
import { thumbFormat, thumbSrc } from '../src/components/kit/thumbs';
import { Canvas } from './canvas/canvas';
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
    const canvas = new Canvas(width, 100);
    draw(canvas, frame / frames);
    return Buffer.from(canvas.svg(rows));
  });
  const image = frames > 1 ? sharp(drawn, { join: { animated: true } }) : sharp(drawn[0]);
  // More effort takes twice the time and saves a twentieth.
  return path.endsWith('.webp')
    ? image.webp({ lossless: true, effort: 1, delay: FRAME_MS }).toBuffer()
    : image.png().toBuffer();
}

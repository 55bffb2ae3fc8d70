import { isOneOf } from '@kelvo/protocol';
import { type DetectedAperture, detectAperture } from './aperture';

/** From a file of the streamer to a square picture with a hole. */

export const FRAME_ACCEPTED_TYPES = ['image/png', 'image/jpeg', 'image/webp'] as const;
/** For files whose type the system doesn't know. */
const FRAME_ACCEPTED_EXT = /\.(png|jpe?g|webp)$/i;
const FRAME_MAX_BYTES = 20 * 1024 ** 2;
/** The longer side has to have as many pixels. */
const FRAME_MIN_SIDE = 128;
const FRAME_WORK_SIZE = 512;

export type FrameFileProblem = 'unsupported_type' | 'too_large' | 'too_small' | 'decode';

export interface LoadedFrame {
  canvas: HTMLCanvasElement;
  /** The same picture as an address, for the preview. */
  url: string;
  detected: DetectedAperture;
}

export function checkFrameFile({
  type,
  name,
  size,
}: Pick<File, 'type' | 'name' | 'size'>): FrameFileProblem | undefined {
  const isAccepted = type ? isOneOf(FRAME_ACCEPTED_TYPES, type) : FRAME_ACCEPTED_EXT.test(name);
  if (!isAccepted) return 'unsupported_type';
  return size > FRAME_MAX_BYTES ? 'too_large' : undefined;
}

export async function loadFrame(file: File): Promise<LoadedFrame | FrameFileProblem> {
  const problem = checkFrameFile(file);
  if (problem) return problem;
  const picture = await createImageBitmap(file).catch(() => null);
  if (!picture) return 'decode';
  if (Math.max(picture.width, picture.height) < FRAME_MIN_SIDE) return 'too_small';
  const canvas = squareCanvas(picture, FRAME_WORK_SIZE);
  const pixels = canvas?.getContext('2d')?.getImageData(0, 0, FRAME_WORK_SIZE, FRAME_WORK_SIZE);
  if (!canvas || !pixels) return 'decode';
  const detected = detectAperture(pixels.data, FRAME_WORK_SIZE, FRAME_WORK_SIZE, { stride: 4, offset: 3 });
  return { canvas, url: canvas.toDataURL(), detected };
}

/** The largest place for a picture in the middle of a square. */
export function fitIntoSquare(width: number, height: number, side: number) {
  const scale = side / Math.max(width, height);
  const w = Math.round(width * scale);
  const h = Math.round(height * scale);
  return { x: Math.round((side - w) / 2), y: Math.round((side - h) / 2), w, h };
}

export function squareCanvas(
  picture: ImageBitmap | HTMLCanvasElement,
  side: number,
): HTMLCanvasElement | undefined {
  const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side });
  const brush = canvas.getContext('2d');
  if (!brush) return undefined;
  const { x, y, w, h } = fitIntoSquare(picture.width, picture.height, side);
  brush.imageSmoothingQuality = 'high';
  brush.drawImage(picture, x, y, w, h);
  return canvas;
}

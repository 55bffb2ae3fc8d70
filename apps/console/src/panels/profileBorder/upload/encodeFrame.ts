import { squareCanvas } from './frameFile';

const WEBP_QUALITY = 0.9;
/** Smaller sizes to try where there is no WebP. */
const PNG_FALLBACK_SIDES = [384, 256];
const PNG_FALLBACK_MAX_BYTES = 400 * 1024;

interface EncodedFrame {
  /** Base64. */
  image: string;
  mime: 'image/webp' | 'image/png';
}

/** As WebP, else as the largest PNG that is small enough. Nothing when the picture can't be encoded. */
export function encodeFrame(canvas: HTMLCanvasElement): EncodedFrame | 'too_large' | undefined {
  const webp = encoded(canvas, 'image/webp');
  if (webp) return webp;
  for (const side of [canvas.width, ...PNG_FALLBACK_SIDES]) {
    const scaled = side === canvas.width ? canvas : squareCanvas(canvas, side);
    const png = scaled && encoded(scaled, 'image/png');
    if (!png) return undefined;
    if (byteLength(png.image) <= PNG_FALLBACK_MAX_BYTES) return png;
  }
  return 'too_large';
}

/** A browser that doesn't know a format gives another one. */
function encoded(canvas: HTMLCanvasElement, mime: EncodedFrame['mime']): EncodedFrame | undefined {
  const [start, image] = canvas.toDataURL(mime, WEBP_QUALITY).split(',');
  return start === `data:${mime};base64` && image ? { image, mime } : undefined;
}

function byteLength(base64: string): number {
  return (base64.length * 3) / 4 - (/=*$/.exec(base64)?.[0].length ?? 0);
}

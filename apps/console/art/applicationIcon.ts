import sharp from 'sharp';
import { Canvas } from './canvas/canvas';
import { line, rect } from './canvas/shape';

const PIXELS = 1024;

/** The console's mark as installers and desktops want it: as in the navigation, with the margin that icons keep. */
export function applicationIcon(): Promise<Buffer> {
  const canvas = new Canvas(40, 40);
  canvas.at(4, 4, 1, () => {
    canvas.fill(rect(0, 0, 32, 32, 8), { from: [0, 0], to: [32, 32], stops: ['#1e6fff', '#3ac8ff'] });
    canvas.stroke(line([10.5, 8], [10.5, 24]), 3.6, '#ffffff');
    canvas.stroke(line([22, 8], [15, 16], [22, 24]), 3.6, '#ffffff');
  });
  return sharp(Buffer.from(canvas.svg(PIXELS)))
    .png()
    .toBuffer();
}

/**
 * Draws a simple stand-in for every picture of the art manifests that is missing from this folder, then writes
 * the digests of all of them to src/looks/artDigests.ts.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { runnerImport } from 'vite';
import { encodePng } from './apng.mjs';

const here = dirname(fileURLToPath(import.meta.url));
/**
 * The manifests are TypeScript, so they are loaded through Vite rather than by a plain import.
 */
const { module: manifests } = await runnerImport(join(here, '../src/looks/artManifests.ts'));

const TURN = 2 * Math.PI;
/** Few steps of light keep the files small. */
const step = (light) => (light <= 0 ? 0 : Math.min(255, Math.ceil(light * 6) * 42));
/** The same "random" number from 0 to 1 for the same seed. */
const scatter = (seed) => Math.abs((Math.sin(seed * 127.1) * 43758.5453) % 1);

/**
 * The keys must match the styles of PK_DIVIDER_ART_ASSETS, since the drawing loop looks colours up
 * by style.
 */
const DIVIDER_COLOURS = {
  chinese: [214, 40, 40],
  princess: [255, 120, 190],
  ink_wash: [40, 44, 52],
  lava: [255, 90, 20],
  lightning_orange: [255, 150, 40],
  lightning_cyan: [40, 210, 255],
  lightning_purple: [170, 80, 255],
};

/** A line with a glow; the animated ones flicker to both sides. */
function dividerLight(asset, x, y, time) {
  if (y < asset.visibleTop || y > asset.visibleBottom) return 0;
  // Rows in blocks of 40 share a seed that also changes with the frame, which shifts a block by up
  // to 12 pixels to either side.
  const bolt = Math.floor(y / 40) + Math.floor(time * asset.frames) * 97;
  const sway = asset.animated ? (scatter(bolt) - 0.5) * 24 : 0;
  const distance = Math.abs(x + 0.5 - asset.coreX - sway) - asset.coreWidth / 2;
  // Inside the core the light is 1 or 0.8; outside it starts at 0.5 and reaches 0 at 12 pixels,
  // where step makes the pixel clear.
  return distance <= 0 ? (asset.animated ? 1 : 0.8) : 0.5 - distance / 24;
}

/** Each gives the light of a pixel, 0 to 1, at a time from 0 to 1 of the loop. */
const SCENES = {
  freeze_block1: {
    rgb: [120, 200, 255],
    light(x, y, time) {
      const edge = Math.min(x, 269 - x, y, 769 - y) < 8;
      const facet = Math.abs(((x * 2 + y) % 240) - 120) < 4 || Math.abs(((x * 2 - y + 960) % 320) - 160) < 4;
      // x + y runs to 1038 in a 270 by 770 picture, so the diagonal glint crosses it once in a
      // loop.
      const glint = Math.abs(x + y - time * 1040) < 16;
      return edge || glint ? 0.9 : facet ? 0.7 : 0.4;
    },
  },
  prison: {
    rgb: [110, 116, 128],
    light(x, y, time) {
      // The bars come down from the top: at time 0 about 64 rows show, and from 11/48 of the loop
      // on the full 770.
      const bottom = 770 * Math.min(1, (time * 48 + 1) / 12);
      const bar = Math.abs((x % 54) - 27);
      const rail = y % 256 < 14 && y < bottom;
      if (y > bottom || (bar > 8 && !rail)) return 0;
      return bar < 2 ? 1 : 0.75;
    },
  },
  smoke: {
    rgb: [150, 155, 165],
    light(x, y, time) {
      let light = 0;
      for (let puff = 0; puff < 14; puff++) {
        // A puff rises from 100 pixels below the picture to 100 above it and then wraps, so it
        // jumps back while its centre is out of sight.
        const height = (scatter(puff) + time) % 1;
        const radius = 60 + 50 * scatter(puff + 50);
        const away = Math.hypot(x - 270 * scatter(puff + 100), y - 870 + height * 970) / radius;
        if (away < 1) light += (1 - away) * 0.7;
      }
      return Math.min(light, 0.8);
    },
  },
  chain: {
    rgb: [176, 150, 96],
    light(x, y, time) {
      const sway = 10 * Math.sin(TURN * time);
      const onLink = [1, -1].some((side) => {
        const along = (y + side * sway) % 56;
        // Two slanted strands cross at the middle, x 135 and y 385; a pixel is on a link when it
        // lies near an oval outline that repeats after 56 rows.
        const across = x - 135 - side * (y - 385) * 0.3;
        return Math.abs(Math.hypot(across / 14, (along - 28) / 30) - 0.85) < 0.18;
      });
      return onLink ? 0.8 : 0;
    },
  },
  freeze_frost1: {
    rgb: [170, 220, 255],
    light(x, y, time) {
      for (let flake = 0; flake < 16; flake++) {
        const dx = x - 270 * scatter(flake + 7);
        const dy = y - (((scatter(flake + 70) + time) % 1) * 850 - 40);
        const away = Math.hypot(dx, dy);
        if (away > 30) continue;
        // The sine of three times the angle is 0 in six directions, which gives a flake its six
        // arms.
        const arm = Math.abs(Math.sin(3 * (Math.atan2(dy, dx) + TURN * time)));
        if (away * arm < 5) return 0.9;
      }
      return 0.15;
    },
  },
};

/** Pixels of three by three halve the files. */
const coarse = (light) => (x, y, time) => light(x - (x % 3), y - (y % 3), time);

function drawing(width, height, frames, light) {
  // Time is frame / frames, so it stays below 1: with 12 frames the last is at 11/12, and the loop
  // does not show its start twice.
  return (frame) => {
    const pixels = new Uint8Array(width * height);
    for (let y = 0; y < height; y++)
      for (let x = 0; x < width; x++) pixels[y * width + x] = step(light(x, y, frame / frames));
    return pixels;
  };
}

const digests = {};

/**
 * draw runs only when the file is missing, so a changed scene shows up only after its old file is
 * deleted. The digest is read from the disk, which covers pictures that were already there.
 */
function keep(path, draw) {
  const file = join(here, path);
  if (!existsSync(file)) {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, draw());
  }
  digests[path] = createHash('sha256').update(readFileSync(file)).digest('hex');
}

function keepArt(asset, { width, height, rgb, delay, light }) {
  const frameAt = drawing(width, height, asset.frames, light);
  const all = Array.from({ length: asset.frames }, (_, frame) => frame);
  keep(asset.src, () => encodePng({ width, height, rgb, delay, frames: all.map(frameAt) }));
  keep(asset.posterSrc, () => encodePng({ width, height, rgb, frames: [frameAt(asset.posterFrame)] }));
}

// No delay is given here, so the default of encodePng, 1/12 second, applies.
for (const [style, asset] of Object.entries(manifests.PK_DIVIDER_ART_ASSETS))
  keepArt(asset, {
    width: asset.sourceWidth,
    height: asset.sourceHeight,
    rgb: DIVIDER_COLOURS[style],
    light: (x, y, time) => dividerLight(asset, x, y, time),
  });
for (const [scene, asset] of Object.entries(manifests.LAGGING_ART_ASSETS)) {
  const { rgb, light } = SCENES[scene];
  const { width, height, delays } = asset;
  // encodePng takes one delay for all frames, so only the first listed one is used.
  keepArt(asset, { width, height, rgb, delay: delays[0], light: coarse(light) });
}

const lines = Object.entries(digests).map(([path, digest]) => `  '${path}':\n    '${digest}',\n`);
writeFileSync(
  join(here, '../src/looks/artDigests.ts'),
  `/** SHA-256 of each picture of the art manifests. Written by art/draw.mjs. */
export const ART_DIGESTS = {
${lines.join('')}} as const;

export type ArtPath = keyof typeof ART_DIGESTS;
`,
);

/**
 * Makes the sounds that the console plays. They are kept in the repository, since not every machine has an encoder:
 * after a change here run `node apps/console/art/sounds.mjs`, which needs `oggenc` (Debian: vorbis-tools).
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';

const RATE = 44_100;
const folder = join(import.meta.dirname, '../src/panels/common/pkEffects/sounds');

/** One struck thing: sines above a pitch, each with its share and its time to fade. */
const strike = (hertz, partials) => (sec) =>
  partials.reduce(
    (sum, [ratio, share, fadeSec]) =>
      sum + share * Math.exp(-sec / fadeSec) * Math.sin(2 * Math.PI * hertz * ratio * sec),
    0,
  );

const coin = (hertz) =>
  strike(hertz, [
    [1, 0.6, 0.11],
    [3, 0.16, 0.07],
    [5, 0.07, 0.04],
  ]);

const bell = (hertz) =>
  strike(hertz, [
    [1, 0.5, 0.3],
    [2.01, 0.25, 0.18],
    [2.99, 0.14, 0.11],
    [5.4, 0.08, 0.05],
  ]);

/** Thin metal on metal: many partials that belong to no scale. */
const chip = (hertz) =>
  strike(hertz, [
    [1, 0.32, 0.05],
    [1.47, 0.28, 0.045],
    [2.09, 0.22, 0.04],
    [2.56, 0.18, 0.03],
    [3.39, 0.12, 0.02],
  ]);

/** What sounds at which second. */
const SOUNDS = {
  'coin-single': [
    [0, coin(988)],
    [0.07, coin(1319)],
  ],
  'coin-combo': [
    [0, coin(988)],
    [0.06, coin(1319)],
    [0.12, coin(1568)],
    [0.18, coin(1976)],
    [0.26, coin(2637)],
  ],
  'chime-single': [[0, bell(1047)]],
  'chime-combo': [
    [0, bell(1047)],
    [0.09, bell(1319)],
    [0.18, bell(1568)],
    [0.27, bell(2093)],
  ],
  'cash-single': [
    [0, chip(2100)],
    [0.045, chip(2650)],
  ],
  'cash-combo': [
    [0, chip(2100)],
    [0.05, chip(2650)],
    [0.1, chip(2300)],
    [0.15, chip(2900)],
    [0.21, bell(2093)],
  ],
};

const LAST_TONE_SEC = 0.6;
const ATTACK_SEC = 0.002;
const LOUDEST = 0.8;

/** 16-bit samples. The first moments rise and the last ones fall, so that nothing cracks. */
function samplesOf(tones) {
  const lengthSec = tones.at(-1)[0] + LAST_TONE_SEC;
  const wave = Array.from({ length: Math.round(lengthSec * RATE) }, (_, index) => {
    const now = index / RATE;
    return tones.reduce((sum, [startSec, tone]) => {
      const sec = now - startSec;
      return sec < 0 ? sum : sum + tone(sec) * Math.min(1, sec / ATTACK_SEC);
    }, 0);
  });
  const peak = Math.max(...wave.map(Math.abs));
  const samples = Buffer.alloc(wave.length * 2);
  for (const [index, value] of wave.entries()) {
    const end = Math.min(1, (wave.length - index) / (0.1 * RATE));
    samples.writeInt16LE(Math.round((value / peak) * LOUDEST * end * 32_767), index * 2);
  }
  return samples;
}

mkdirSync(folder, { recursive: true });
for (const [name, tones] of Object.entries(SOUNDS)) {
  const file = join(folder, `pk-coin-${name}.ogg`);
  // The serial number makes the file the same each time.
  const format = ['--raw', '--raw-rate', String(RATE), '--raw-chan', '1', '--serial', '1'];
  execFileSync('oggenc', ['--quiet', ...format, '--quality', '2', '--output', file, '-'], {
    input: samplesOf(tones),
  });
}

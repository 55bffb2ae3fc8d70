/*
 * Holds the art files on disk against their manifest entries. readPicture walks the chunks of a
 * PNG to get its size, loop count, frame delays and digest. The two tables of tests then compare
 * these for each listed picture and its poster.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { LAGGING_ART_ASSETS, PK_DIVIDER_ART_ASSETS } from '../src/looks/artManifests';

/** What a PNG file says about itself; the delays are those of the single frames. */
function readPicture(path: string) {
  const file = readFileSync(new URL(`.${path}`, import.meta.url));
  const delays: [number, number][] = [];
  let loop: number | undefined;
  // The walk starts after the eight signature bytes; a chunk takes its data length plus 12 bytes
  // for length, type and CRC.
  for (let at = 8; at < file.length; at += 12 + file.readUInt32BE(at)) {
    const type = file.toString('latin1', at + 4, at + 8);
    if (type === 'acTL') loop = file.readUInt32BE(at + 12);
    // The delay follows 20 bytes of sequence number, size and offset in the chunk data, which
    // begins at + 8, hence 28 and 30.
    if (type === 'fcTL') delays.push([file.readUInt16BE(at + 28), file.readUInt16BE(at + 30)]);
  }
  return {
    width: file.readUInt32BE(16),
    height: file.readUInt32BE(20),
    loop,
    delays,
    sha256: createHash('sha256').update(file).digest('hex'),
  };
}

test.each(Object.entries(PK_DIVIDER_ART_ASSETS))('the centre line %s is as listed', (_, asset) => {
  const art = readPicture(asset.src);
  const still = readPicture(asset.posterSrc);
  for (const { width, height } of [art, still])
    expect([width, height]).toEqual([asset.sourceWidth, asset.sourceHeight]);
  // A still PNG has no fcTL chunk, so zero delays count as one frame.
  expect(art.delays.length || 1).toBe(asset.frames);
  expect(still.delays).toEqual([]);
  expect([art.sha256, still.sha256]).toEqual([asset.sha256, asset.posterSha256]);
});

test.each(Object.entries(LAGGING_ART_ASSETS))('the lagging scene %s is as listed', (_, asset) => {
  const art = readPicture(asset.src);
  const still = readPicture(asset.posterSrc);
  for (const { width, height } of [art, still]) expect([width, height]).toEqual([asset.width, asset.height]);
  expect(art.loop).toBe(asset.loop);
  expect(art.delays).toEqual(asset.delays);
  expect(art.delays).toHaveLength(asset.frames);
  expect(still.delays).toEqual([]);
  expect([art.sha256, still.sha256]).toEqual([asset.sha256, asset.posterSha256]);
});

/*
 * Feeds the console's stored records to their readers in damaged form and checks that nothing of
 * the wrong shape comes out. For each row of the table a sound example is stored and read back,
 * then `damaged` derives variants from it that differ in one place, and `isLike` compares what the
 * reader returns with the example. The variants go through JSON into `localStorage` as real
 * records do, so each reader has to be called anew after every write.
 */
import { isRecord } from '@kelvo/protocol';
import { beforeEach, expect, test, vi } from 'vitest';
import { createOnAir } from './cards/onAir';
import { readReleases } from './components/whatsNew/releaseRecords';
import { recentAccounts } from './store/hosts/recentAccounts';
import { loadHwCheck, loadLuckyFansExclusions, loadWarmupDurations } from './store/machine/localRecords';
import { createOverlayLinkExpiry } from './store/overlay/linkExpiry';
import { createRankBoardPreview } from './store/tools/rankBoardPreview';

/** What a disk, an older version or another program can make of a record, or of any part of it. */
const DAMAGES: readonly unknown[] = [null, undefined, '', 'x', -1, 1e300, true, [], {}, [null], { x: null }];

/** The value with one of its parts replaced, for every part and every damage. */
function damaged(value: unknown): unknown[] {
  // A damage equal to the value itself would be no damage, so it is dropped: for `gpuAccelerated:
  // true` the entry `true` falls out and ten of the eleven remain.
  const replaced = DAMAGES.filter((damage) => JSON.stringify(damage) !== JSON.stringify(value));
  if (typeof value !== 'object' || value === null) return replaced;
  // The clone keeps the example whole for the next variant. Array indexes work as keys here too,
  // so `['Ann']` gives 11 replacements of the list and 11 of its one name, 22 in all.
  const insideOf = (key: string, part: unknown) =>
    damaged(part).map((other) => Object.assign(structuredClone(value), { [key]: other }));
  return [...replaced, ...Object.entries(value).flatMap(([key, part]) => insideOf(key, part))];
}

/** Whoever reads the value finds in it what the example has, or nothing. */
function isLike(example: unknown, value: unknown): boolean {
  // A missing value is always acceptable, because a reader may drop what it cannot use.
  if (value === undefined || value === null) return true;
  if (Array.isArray(example)) {
    // Items are measured against the first item of the example, and a null item fails although a
    // null field passes. An empty list passes.
    return Array.isArray(value) && value.every((item) => item !== null && isLike(example[0], item));
  }
  // Only the type counts for plain values: -1 passes where the example has 1, 'x' does not.
  if (!isRecord(example)) return typeof value === typeof example;
  // Fields missing from the value are not looked for. A key that the example lacks passes only
  // while it holds null or undefined.
  return isRecord(value) && Object.entries(value).every(([key, part]) => isLike(example[key], part));
}

const machine = {
  platform: 'win32',
  osRelease: '11',
  cpuModel: 'C',
  cpuCount: 8,
  totalMemBytes: 1,
  gpuModel: 'G',
  gpuAccelerated: true,
};
const frames = {
  sampleCount: 1,
  durationMs: 1,
  p50Ms: 1,
  p95Ms: 1,
  worstMs: 1,
  longFrameRatio: 0,
  estimatedFps: 60,
};
/**
 * `frames` and `machine` are nested here, so their fields are damaged one by one as well.
 */
const hwCheck = {
  level: 'lean',
  frameLevel: 'lean',
  demotions: ['few_cores'],
  frames,
  hardware: machine,
  load: 'synthetic',
  checkedAt: 1,
  machineKey: 'k',
};
const ranges = [
  { from: 1, to: 3 },
  { from: 4, to: 9 },
];
const addresses = {
  wsUrl: 'wss://r.example',
  overlayBase: 'https://o.example',
  room: 'r',
  sources: { connect: 'wss://r.example', frame: '' },
};

beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/**
 * Writing does nothing, so `readReleases` cannot change the stored value under test through this
 * store.
 */
const releases = async () => {
  const get = async (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null');
  return readReleases({ get, set: async () => {} });
};

test.each<[key: string, sound: unknown, read: () => unknown]>([
  ['kelvo.hwCheck', hwCheck, loadHwCheck],
  ['kelvo.warmupDurations', { comment: 1, gift: 2 }, loadWarmupDurations],
  ['kelvo.luckyFans.excludedNames', ['Ann'], loadLuckyFansExclusions],
  [
    'kelvo.onAirCard.v1',
    { room: 'r', slotId: 1, sig: 's' },
    () => createOnAir(localStorage).getState().record,
  ],
  [
    'kelvo.overlayLinkCopies',
    { room: 'r', links: { pk: 1 } },
    () => createOverlayLinkExpiry(localStorage).getState().records,
  ],
  [
    'kelvo.rankBoardPreview',
    { '["r","topLikers"]': { mode: 'dual', selected: 1, ranges } },
    () => createRankBoardPreview(localStorage).getState().preferences,
  ],
  ['moonrail.lastLiveSlot', { r: 3 }, () => createOnAir(localStorage).getState().lastSlots],
  [
    'moonrail.recentAccounts',
    [{ handle: 'ann', lastConnectedAt: 1, nickname: 'Ann', avatarUrl: 'a' }],
    async () => {
      await recentAccounts.load();
      return recentAccounts.shown.getState();
    },
  ],
  [
    'kelvo.ownAddresses',
    addresses,
    async () => {
      sessionStorage.setItem('kelvo.ownAddresses', localStorage.getItem('kelvo.ownAddresses') ?? '');
      // `ownAddresses` is a value of its module, not a function. Without the reset, the second
      // import would return the cached module with the first result.
      vi.resetModules();
      return (await import('./services/ownAddresses')).ownAddresses;
    },
  ],
  ['app.whatsNewPendingRange', { version: '4.9.0', inclusive: true }, async () => (await releases()).range],
  ['app.lastVersion', '4.9.0', async () => (await releases()).last],
])('a damaged %s is read as none, or as what is left of it', async (key, sound, read) => {
  const readStored = async (value: unknown) => {
    // `JSON.stringify(undefined)` gives undefined, which is stored as `null`. Inside an object an
    // undefined field disappears instead, which tests a missing key.
    localStorage.setItem(key, JSON.stringify(value) ?? 'null');
    return read();
  };
  // Without this check a reader that returns null for everything would pass the loop below.
  expect(await readStored(sound)).toEqual(sound);
  for (const value of damaged(sound)) {
    const found = await readStored(value);
    expect(isLike(sound, found), `${JSON.stringify(value)} is read as ${JSON.stringify(found)}`).toBe(true);
  }
});

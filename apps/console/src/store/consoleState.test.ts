import { emptyPinball } from '@kelvo/protocol';
import { expect, test, vi } from 'vitest';
import { playedConsole } from '../testing/testConsole';
import { createVersionReader } from './connection/consoleVersion';
import { normalizeSongDraft } from './tools/songDraft';

/** A machine's storage; with `isFull` it takes nothing more. */
function machineStorage(items: Record<string, string>, isFull = false) {
  return {
    getItem: (key: string) => items[key] ?? null,
    setItem(key: string, value: string) {
      if (isFull) throw new Error('full');
      items[key] = value;
    },
    removeItem: (key: string) => void delete items[key],
  };
}

test('a fresh console', () => {
  const state = playedConsole().store.getState();
  expect(state).toMatchObject({
    room: 'demo',
    status: 'closed',
    authMode: 'fallback',
    roundDurationSec: 300,
    stageRehearse: true,
    sandbox: { status: 'closed' },
    state: { connection: { room: 'demo' }, pinball: emptyPinball('en') },
  });
});

test.each([
  [0, 1],
  [90.5, 91],
  [9000, 7200],
  [Number.NaN, 1],
])('a round of %d seconds lasts %d', (sec, lasts) => {
  const { getState } = playedConsole().store;
  getState().setRoundDurationSec(sec);
  expect(getState()).toMatchObject({ roundDurationSec: lasts, roundDurationSource: null });
  getState().setRoundDurationSec(sec, 3);
  expect(getState().roundDurationSource).toEqual({ slotId: 3, sec });
});

test('preferences hold for the machine, and for this run where nothing can be stored', () => {
  const items: Record<string, string> = { 'kelvo.theme': 'dark', 'kelvo.overlayPerf': 'Lite' };
  const storage = machineStorage(items);
  const first = playedConsole({ storage }).store.getState();
  expect([first.theme, first.overlayPerf]).toEqual(['dark', 'full']);
  expect(document.documentElement.dataset.theme).toBe('dark');
  first.setOverlayPerf('lite');
  first.setWarmupDraft({ durationMs: { like: 5000 } });
  expect(playedConsole({ storage }).store.getState()).toMatchObject({
    overlayPerf: 'lite',
    warmupDraft: { durationMs: { like: 5000 } },
  });

  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { getState } = playedConsole({ storage: machineStorage(items, true) }).store;
  getState().setTheme('light');
  expect([getState().theme, items['kelvo.theme']]).toEqual(['light', 'dark']);
  expect(document.documentElement.dataset.theme).toBe('light');
});

test.each([
  [{ minutes: 5 }, { minutes: 5, seconds: 300, triggerMode: 'diamonds', triggerGifts: [] }],
  [
    { seconds: 0, triggerMode: 'gift', triggerGifts: [null, { id: 7 }, { id: '7', name: 'Rose' }] },
    { seconds: 0, triggerMode: 'gift', triggerGifts: [{ id: '7', name: 'Rose' }] },
  ],
  [null, { seconds: 180, triggerMode: 'diamonds', triggerGifts: [] }],
])('the stored song round %o', (stored, draft) => expect(normalizeSongDraft(stored)).toEqual(draft));

test('the version is asked for until the host knows it', async () => {
  const appVersion = vi.fn<() => Promise<string>>();
  appVersion.mockRejectedValueOnce(new Error('closed')).mockResolvedValueOnce('').mockResolvedValue('1.4.0');
  const version = createVersionReader({ appVersion });
  expect([await version(), await version(), await version(), await version()]).toEqual([
    'web',
    'web',
    '1.4.0',
    '1.4.0',
  ]);
  expect(appVersion).toHaveBeenCalledTimes(3);
  expect(await createVersionReader(undefined)()).toBe('web');
});

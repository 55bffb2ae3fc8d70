/*
 * Drives the update store through a fake host and checks how events, snapshots and the streamer's
 * own actions combine in `ui`. The helper `open` builds a store, subscribes it and hands back
 * `tell`, which calls the listener that the store registered, just as the host would. The
 * remaining tests call the banner, download and release note helpers directly, without a store.
 */
import { expect, test, vi } from 'vitest';
import type { DesktopBridge } from '../../../common/channels';
import type { UpdateEvent, UpdateSnapshot } from '../../../common/records';
import {
  createUpdateStore,
  initialUpdateUi,
  parseReleaseNotes,
  pickNotes,
  shouldAutoDownload,
  shouldShowBanner,
  type UpdateStore,
} from './update';

const snapshot = (revision: number, changes: Partial<UpdateSnapshot> = {}): UpdateSnapshot => ({
  version: '2.0',
  notes: '{"en":["New"]}',
  required: false,
  revision,
  phase: 'available',
  percent: 0,
  errorKind: 'other',
  ...changes,
});

/** A store over a host that has published `last` before the page loaded. */
function open(last: UpdateEvent | null = null) {
  // Stands in until the store subscribes; onEvent then swaps in the real listener, which is why
  // `open` returns a wrapper that looks `tell` up at each call.
  let tell: UpdateStore['apply'] = () => {};
  const update = {
    getState: async () => last,
    onEvent: vi.fn((listener: typeof tell) => {
      tell = listener;
      return () => {};
    }),
    download: vi.fn(async () => {}),
    install: vi.fn(async () => {}),
  };
  const host = { update, appVersion: async () => '1.0' } as unknown as DesktopBridge;
  const { useUpdate, initUpdateSubscription } = createUpdateStore(host);
  // Called twice so that the later check on onEvent proves that a second call does not subscribe
  // again.
  initUpdateSubscription();
  initUpdateSubscription();
  return { update, store: useUpdate.getState, tell: (...event: Parameters<typeof tell>) => tell(...event) };
}

test('the newest snapshot is the truth; an older one is dropped with its event', () => {
  const { store, tell } = open();
  tell('available', '2.0', undefined, false, snapshot(3));
  store().dismissBanner();
  // Revision 3 is not above the stored 3, so the whole event is dropped: neither the phase nor
  // lastErrorKind moves.
  tell('error', 'network', undefined, false, snapshot(3, { phase: 'error' }));
  expect(store()).toMatchObject({ lastErrorKind: null, ui: { phase: 'available', dismissed: true } });

  const failed = { phase: 'error', errorKind: 'network', required: true } as const;
  // Revision 4 is taken in. The version is still 2.0, so the dismissal survives although the phase
  // and `required` change.
  tell('error', 'network', undefined, true, snapshot(4, failed));
  expect(store()).toMatchObject({
    lastErrorKind: 'network',
    ui: { ...failed, dismissed: true, notes: { en: ['New'] } },
  });
  // Another version ends the dismissal, and notes that cannot be parsed become null. `required`
  // and the error kind come from the snapshot, so nothing of the failed state is left.
  tell('available', '2.1', undefined, false, snapshot(5, { version: '2.1', notes: 'unreadable' }));
  expect(store().ui).toEqual({ ...initialUpdateUi, phase: 'available', version: '2.1' });
});

test('events without a snapshot move the phase only where they fit', () => {
  const { store, tell } = open();
  const notes = '{"en":["New"]}';
  // Each step pairs the arguments of an event with the expected "phase version percent languages".
  // Progress while idle is ignored, and an error outside a download leaves the phase alone.
  // Repeating 2.0 without notes keeps the known ones, while 2.1 without notes clears them.
  const steps: [Parameters<typeof tell>, string][] = [
    [['progress', 5], 'idle null 0 -'],
    [['available', '2.0', notes], 'available 2.0 0 en'],
    [['error', 'network'], 'available 2.0 0 en'],
    [['available', '2.0'], 'available 2.0 0 en'],
    [['available', '2.1'], 'available 2.1 0 -'],
  ];
  // Played after download() has set the phase to 'downloading'. An offer of 2.2 is ignored while
  // 2.1 is loading, but is taken once 2.1 is downloaded. That offer leaves percent at 100; only
  // the start of the next download sets it back to 0.
  const whileDownloading: typeof steps = [
    [['progress', 5], 'downloading 2.1 5 -'],
    [['available', '2.1', notes], 'downloading 2.1 5 en'],
    [['available', '2.2'], 'downloading 2.1 5 en'],
    [['error', 'network'], 'error 2.1 5 en'],
    [['downloaded', '2.1'], 'downloaded 2.1 100 en'],
    [['available', '2.1'], 'downloaded 2.1 100 en'],
    [['available', '2.2'], 'available 2.2 100 -'],
  ];
  const play = (list: typeof steps) => {
    for (const [event, expected] of list) {
      tell(...event);
      const { phase, version, percent, notes } = store().ui;
      expect(`${phase} ${version} ${percent} ${Object.keys(notes ?? {}).join() || '-'}`).toBe(expected);
    }
  };
  play(steps);
  // The error that came outside a download did not move the phase, yet it was still recorded here.
  expect(store().lastErrorKind).toBe('network');
  store().download();
  play(whileDownloading);
  // The phase is 'available' by now, so the progress itself is ignored, but `required` is taken
  // in. The next event leaves it out, which must keep the earlier value.
  tell('progress', 5, undefined, true);
  tell('progress', 5);
  expect(store().ui.required).toBe(true);
});

test('what was published before the page loaded is taken in, unless something newer came first', async () => {
  const last: UpdateEvent = {
    type: 'downloaded',
    payload: '2.0',
    snapshot: snapshot(7, { phase: 'downloaded' }),
  };
  const quiet = open(last);
  const busy = open(last);
  // Arrives before the answer of getState, so revision 8 is already stored when revision 7 comes
  // in and is dropped.
  busy.tell('available', '2.1', undefined, false, snapshot(8, { version: '2.1' }));
  // The version is asked for after the state, so once it is there the answer of getState has been
  // handled too.
  await vi.waitFor(() => expect(busy.store().currentVersion).toBe('1.0'));
  expect([quiet.store().ui.phase, busy.store().ui.phase]).toEqual(['downloaded', 'available']);
  expect(busy.update.onEvent).toHaveBeenCalledOnce();
});

test('in a plain browser nothing happens', () => {
  const { useUpdate, initUpdateSubscription } = createUpdateStore(undefined);
  const before = useUpdate.getState();
  initUpdateSubscription();
  before.download();
  before.install();
  // Compares by identity: without a host, not even an equal copy of the state may be set.
  expect(useUpdate.getState()).toBe(before);
});

test('during a show there is no banner and no download; only a required update comes back', () => {
  const ui = { ...initialUpdateUi, phase: 'available' } as const;
  expect([shouldShowBanner(ui, 'disconnected'), shouldAutoDownload(ui, 'disconnected')]).toEqual([
    true,
    true,
  ]);
  for (const source of ['connecting', 'connected', 'reconnecting', 'error'] as const) {
    expect(shouldShowBanner({ ...ui, required: true }, source) || shouldAutoDownload(ui, source)).toBe(false);
  }
  expect(shouldShowBanner({ ...ui, dismissed: true }, 'disconnected')).toBe(false);
  expect(shouldShowBanner({ ...ui, dismissed: true, required: true }, 'disconnected')).toBe(true);
  expect(shouldShowBanner(initialUpdateUi, 'disconnected')).toBe(false);
  expect(shouldAutoDownload({ ...ui, phase: 'error' }, 'disconnected')).toBe(false);
});

test('release notes keep what can be read and fall back to zh-TW', () => {
  // The blank line and the number are filtered out of zh-TW. An empty list, a value that is not a
  // list and an unknown language code each drop their whole entry.
  const notes = parseReleaseNotes('{"zh-TW":["一","",2],"en":["One"],"ja":[],"ko":"x","xx":["y"]}');
  expect(notes).toEqual({ 'zh-TW': ['一'], en: ['One'] });
  expect([pickNotes(notes, 'en'), pickNotes(notes, 'ja'), pickNotes({ en: ['One'] }, 'ja')]).toEqual([
    ['One'],
    ['一'],
    null,
  ]);
  for (const text of [undefined, '', '<p>New</p>', 'null', '["New"]', '{"en":[]}']) {
    expect(parseReleaseNotes(text), text).toBeNull();
  }
});

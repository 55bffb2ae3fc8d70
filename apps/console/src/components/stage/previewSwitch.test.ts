/*
 * Drives a PreviewSwitch on fake time, with a stub as the frame's window, and checks when it tells
 * the page, loads it anew or hides it. Each test starts from a loaded wheel page that has not
 * spoken yet. Tests play the page's part: they report a load, pass in its answers and move the
 * clock, then read the view store and the list of posted messages. The last few call the message
 * helpers directly, without the switch.
 */
import { emptyRoomState } from '@kelvo/protocol';
import { beforeEach, expect, test, vi } from 'vitest';
import {
  canSwitchByMessage,
  isTrustedPreviewMessage,
  liveRehearseCmd,
  parsePreviewContentBox,
  rehearseMessage,
} from './previewMessages';
import { PreviewSwitch } from './previewSwitch';

/**
 * The credential sits in the fragment, which canSwitchByMessage compares too, so another
 * credential forces a load where another widget would not.
 */
const src = (widget: string, credential = 'T') =>
  `https://o.test/widget/${widget}?room=r#token=${credential}`;
const shown = (widget: string, theme: unknown = 'luxe') => ({
  type: 'kelvo.preview.widgetShown',
  widget,
  theme,
  pkTop: true,
});

let preview: PreviewSwitch;
let posted: string[];

/** The frame that the switch has asked for, loaded. */
function load() {
  // Each message is kept as the last part of its type plus its field values, such as "setWidget
  // dice,luxe,true". A room state becomes "[object Object]", so only its arrival is checked, not
  // its content.
  const postMessage = (message: Record<string, unknown>, origin: string) => {
    expect(origin).toBe('https://o.test');
    const { type, ...fields } = message;
    posted.push(`${String(type).split('.').at(-1)} ${Object.values(fields).map(String).join()}`);
  };
  // Attaching has to come first: it marks the page as not loaded, and onFrameLoad then marks it
  // loaded and sends what is remembered.
  preview.attach({ contentWindow: { postMessage } as never });
  preview.onFrameLoad();
}

const view = () => preview.view.getState();

beforeEach(() => {
  vi.useFakeTimers();
  posted = [];
  const clock = {
    after(ms: number, run: () => void) {
      const timer = setTimeout(run, ms);
      return () => clearTimeout(timer);
    },
  };
  preview = new PreviewSwitch(clock);
  // The first show has no address to switch from, so it counts as load 1. Loading then starts the
  // 1000 ms wait for a word from the page.
  preview.show('wheel', src('wheel'));
  load();
});

// The address stays that of the wheel even while dice is shown. On the way back it equals the
// wanted one, so only the page's last answer tells the switch that it must still post.
test('a page that answers is never loaded again, on the way back neither', () => {
  for (const widget of ['dice', 'wheel']) {
    preview.show(widget, src(widget));
    expect(view()).toMatchObject({ isStale: true });
    preview.hear(shown(widget));
    vi.advanceTimersByTime(1000);
    expect(view()).toMatchObject({ src: src('wheel'), load: 1, isStale: false });
  }
  expect(posted).toEqual(['setWidget dice,luxe,true', 'setWidget wheel,luxe,true']);
});

// The null look is passed on as it is, since a default parameter replaces only undefined; it then
// fails to match "luxe". A wrong answer does not shorten the 400 ms wait.
test.each([
  ['says nothing', []],
  ['shows another widget', [shown('pk')]],
  ['shows another look', [shown('pkstage', null)]],
])('a page that %s is loaded again after 400 ms', (_, answers) => {
  preview.show('pkstage', src('pkstage'));
  for (const answer of answers) preview.hear(answer);
  vi.advanceTimersByTime(399);
  expect(view()).toMatchObject({ load: 1, isStale: true });
  vi.advanceTimersByTime(1);
  expect(view()).toMatchObject({ src: src('pkstage'), load: 2, isStale: true });
  load();
  expect(view()).toMatchObject({ isStale: false });
});

// The answer comes at 450 ms, after the first wait would have ended at 400. It is in time because
// every show restarts the wait: the one for poll, begun at 300, lasts until 700.
test('of several changes only the last one counts', () => {
  for (const widget of ['dice', 'cards', 'poll']) {
    preview.show(widget, src(widget));
    vi.advanceTimersByTime(150);
  }
  preview.hear(shown('poll'));
  vi.advanceTimersByTime(1000);
  expect(view()).toMatchObject({ load: 1, isStale: false });
});

test('what a page cannot change by itself loads it at once; without a widget nothing does', () => {
  preview.show('wheel', src('wheel', 'renewed'));
  expect(view()).toMatchObject({ src: src('wheel', 'renewed'), load: 2 });
  load();
  preview.show(undefined, src('pkstage', 'later'));
  expect(view()).toMatchObject({ load: 2 });
  expect(posted).toEqual([]);
});

// Once a page has spoken, a silent one counts as foreign after 1000 + 400 ms. That also stops the
// 1500 ms wait for the card, so overrideUnsupported stays false.
test('in place of the overlay’s page, an error page stays out of sight until the overlay is back', () => {
  preview.hear(shown('wheel'));
  preview.postPreviewState(emptyRoomState('card'));
  preview.show('wheel', src('wheel', 'renewed'));
  load();
  vi.advanceTimersByTime(1400);
  expect(view()).toMatchObject({ load: 2, isStale: true, overrideUnsupported: false });
  expect(preview.post(rehearseMessage())).toBe(false);
  vi.advanceTimersByTime(5000);
  load();
  expect(view()).toMatchObject({ load: 3, isStale: true });
  // The second silent page gets 1000 + 400 ms and then a doubled pause of 10 000 ms, which brings
  // load 4.
  vi.advanceTimersByTime(11_400);
  posted = [];
  load();
  // Loading alone sends a foreign frame nothing. Its first word brings the remembered override and
  // ends the reloading.
  preview.hear(shown('wheel'));
  expect(view()).toMatchObject({ load: 4, isStale: false });
  expect(posted).toEqual(['stateOverride [object Object]']);
  vi.advanceTimersByTime(60_000);
  expect(view()).toMatchObject({ load: 4, isStale: false });
});

test('a page that never speaks is shown, and loaded again less and less often', () => {
  // No page has ever spoken here, so silence does not hide it. The pause is 5000 ms times two to
  // the number of silent pages before it.
  const loadedAfter = [1400 + 5000, 1400 + 10_000, 1400 + 20_000].map((ms) => {
    expect(view().isStale).toBe(false);
    vi.advanceTimersByTime(ms - 1);
    expect(view().isStale).toBe(false);
    vi.advanceTimersByTime(1);
    load();
    return view().load;
  });
  expect(loadedAfter).toEqual([2, 3, 4]);
  preview.attach(null);
  preview.end();
  expect(vi.getTimerCount()).toBe(0);
});

// With no page loaded, posting only updates what is remembered. The wheel's hold and the track are
// taken back before the load and so are not sent.
test('a fresh page hears what the panels have asked for and not taken back', () => {
  const override = emptyRoomState('card');
  preview.show('dice', src('dice', 'renewed'));
  preview.attach(null);
  preview.postPreviewState(override);
  preview.postShowcase({ kind: 'gifts', on: true });
  preview.postTimerPreviewId(3);
  preview.postWarmupTrack('like');
  preview.postWarmupTrack(null);
  preview.postAudienceBadgeMetric('giftsTotal');
  for (const [kind, idle] of [
    ['wheel', true],
    ['divination', true],
    ['wheel', false],
  ] as const) {
    preview.postForceIdle({ kind, idle });
  }
  // A rehearsal counts only at its moment: it is refused now and is missing from the list after
  // the load.
  expect(preview.post(rehearseMessage('lost'))).toBe(false);
  expect(posted).toEqual([]);
  load();
  // The order is the one in which the switch briefs a page, not the one of the calls: the override
  // was set first but goes last.
  expect(posted).toEqual([
    'forceIdle divination,true',
    'audienceBadgeMetric giftsTotal',
    'timerId 3',
    'showcase gifts,true',
    'stateOverride [object Object]',
  ]);
});

test('a page that cannot show a card being edited is told of, until it can or need not', () => {
  const isUnsupported = () => view().overrideUnsupported;
  preview.postPreviewState(emptyRoomState('card'));
  vi.advanceTimersByTime(1499);
  expect(isUnsupported()).toBe(false);
  vi.advanceTimersByTime(1);
  expect(isUnsupported()).toBe(true);
  // Only a real true confirms the card; the string leaves the warning on.
  preview.hear({ type: 'kelvo.preview.stateOverrideShown', ok: 'true' });
  expect(isUnsupported()).toBe(true);
  preview.hear({ type: 'kelvo.preview.stateOverrideShown', ok: true });
  expect(isUnsupported()).toBe(false);
  preview.postPreviewState(emptyRoomState('card'));
  vi.advanceTimersByTime(1500);
  preview.postPreviewState(null);
  expect(isUnsupported()).toBe(false);
});

// A data: address has no origin of its own, so in the last case the matching window alone decides.
test('only the page in the frame is listened to', () => {
  const page = {} as Window;
  const isTrusted = (source: unknown, origin: string, address = src('wheel')) =>
    isTrustedPreviewMessage({ source: source as Window, origin }, { contentWindow: page }, address);
  expect([
    isTrusted(page, 'https://o.test'),
    isTrusted(page, 'https://evil.test'),
    isTrusted({}, 'https://o.test'),
    isTrusted(page, 'null', 'data:text/html,x'),
  ]).toEqual([true, false, false, true]);
});

// theme and pkTop are left out of the comparison, while the slot parameter and the fragment count.
test.each([
  [src('dice'), true],
  [`${src('dice').replace('?', '?theme=x&pkTop=1&')}`, true],
  [src('wheel', 'renewed'), false],
  [src('wheel').replace('?', '?slot=2&'), false],
])('from the wheel to %s without loading: %s', (next, can) => {
  expect(canSwitchByMessage(src('wheel'), next)).toBe(can);
});

test('a page tells the height that it uses, which is 0 only for an entrance video', () => {
  const heights = [
    ['wheel', 90],
    ['vipEntrance', 0],
    ['wheel', 0],
    ['wheel', -1],
    ['wheel', Number.POSITIVE_INFINITY],
    ['wheel', '90'],
    ['', 90],
  ];
  const read = heights.map(([widget, h]) =>
    parsePreviewContentBox({ type: 'kelvo.preview.contentBox', widget, h }),
  );
  expect(read.map((box) => box !== undefined)).toEqual([true, true, false, false, false, false, false]);
});

// "toString" exists on every plain object by inheritance, so it shows that only the table's own
// keys are looked up.
test('only some machines have a test play', () => {
  expect(['fishing', 'pinball', 'toString'].map((widget) => liveRehearseCmd(widget, 'Test'))).toEqual([
    { cmd: 'fishing.castTest', nickname: 'Test' },
    undefined,
    undefined,
  ]);
});

/*
 * Follows the room over a WebSocket and keeps one overlay widget drawn. hear turns messages into
 * live, given and moments to celebrate, while orders from the console's window change widget, view
 * or shownInstead; both ways end in redraw, which leads to draw. draw prefers shownInstead to
 * live, adds the widget and the server's time to view, and lets become fit the page to the new
 * drawing. A snapshot has to arrive before patches or gifts count. The size and some answers go
 * back to the console through tell.
 */
import {
  CLOSE_UNAUTHORIZED,
  DEFAULT_OVERLAY_FONT,
  type GiftEffect,
  isRecord,
  isRoomStateCore,
  mergePatch,
  type OverlayFontId,
  type RoomState,
} from '@kelvo/protocol';
import { browserPage, serverNow } from '@kelvo/ws-client';
import { battleOf, credit, givenIn } from './battle';
import { battle } from './battlePaint';
import type { View } from './drawing';
import { become, card, element } from './paint';
import { giftMoment, momentOf, play } from './rehearsals';
import { STYLES } from './styles';
import { drawingOf } from './widgets';

/** The program of every overlay page: it follows the room, does what a console's preview asks, and draws. */

const query = new URLSearchParams(location.search);
const access = new URLSearchParams(location.hash.slice(1));
const room = query.get('room') ?? '';
const PREFIX = 'kelvo.preview.';
/** A stand-in for the length of a fan's video. */
const ENTRANCE_MS = 5000;
const REHEARSAL_MS = 2500;
const HIGHLIGHT_MS = 1500;
const BATTLES = ['pk', 'pkstage', 'pkfx', 'gauntlet'];

let widget = decodeURIComponent(location.pathname.split('/')[2] ?? '');
let live: RoomState | undefined;
let shownInstead: RoomState | null = null;
let reported = '';
/**
 * Gifts counted for the battle. hear rebuilds this from each snapshot and empties it when the
 * round's token changes; in between, heed passes it to credit with each gift.
 */
let given = new Map<string, Map<string, number>>();
let isDue = false;
let highlightTimer: ReturnType<typeof setTimeout> | undefined;
const view: Omit<View, 'widget' | 'now'> = {
  lang: query.get('lang') ?? 'zh-TW',
  query,
  chosen: {},
  idle: new Set(),
};

// ---------------------------------------------------------------- the room

function connect() {
  const address = new URL(access.get('ws') ?? '');
  for (const name of ['token', 'exp', 'key']) {
    const value = access.get(name);
    if (value) address.searchParams.set(name, value);
  }
  address.searchParams.set('room', room);
  address.searchParams.set('role', 'overlay');
  address.searchParams.set('lang', view.lang);
  const socket = new WebSocket(address);
  browserPage.serverClock.resetServerClockSamples();
  socket.addEventListener('message', ({ data }) => hear(socket, JSON.parse(String(data))));
  socket.addEventListener('close', ({ code }) => {
    if (code !== CLOSE_UNAUTHORIZED) {
      // Any other close leads to a new try after a second, and live stays on show until a new
      // snapshot replaces it.
      setTimeout(connect, 1000);
      return;
    }
    // The link has ended: viewers see nothing rather than an old score.
    live = undefined;
    redraw();
  });
}

function hear(socket: WebSocket, message: { t: string; ts?: number; data?: unknown }) {
  const data = isRecord(message.data) ? message.data : {};
  if (message.ts) browserPage.serverClock.recordServerSample(message.ts, Date.now());
  if (message.t === 'hb') {
    // An answer to an answer would go on for ever.
    const isAnswer = 'ack' in data;
    if (!isAnswer) socket.send(JSON.stringify({ t: 'hb', v: 1, room, ts: Date.now(), data: { seq: 0 } }));
    return;
  }
  if (message.t === 'state.snapshot' && isRoomStateCore(data.state)) {
    // Looks at live before it is set, so rendered goes out for the first snapshot alone, not after
    // a reconnect and not in a preview.
    const isFirst = !live && !query.has('preview');
    if (isFirst) socket.send(JSON.stringify({ t: 'rendered', room, data: { widget } }));
    live = data.state;
    given = givenIn(live);
  }
  // Patches build on a snapshot, so one that comes too early is passed over. The state before is
  // kept because momentOf is given both.
  if (message.t === 'state.patch' && live) {
    const before = live;
    live = mergePatch(live, data.patch);
    if (live.pk.roundToken !== before.pk.roundToken) given.clear();
    celebrate(momentOf(widget, before, live));
  }
  if (message.t === 'effect') heed(data);
  redraw();
}

/** What happens without a lasting trace in the room. */
function heed(effect: Record<string, unknown>) {
  if (effect.kind === 'gift' && live && BATTLES.includes(widget)) {
    const { from, attributedMemberId, diamonds } = effect as unknown as GiftEffect;
    credit(given, attributedMemberId, from, diamonds);
    // In a shower of gifts one effect follows the other.
    if (!document.querySelector('.rehearsal')) celebrate(giftMoment(live, diamonds));
  }
  if (effect.kind === 'vipEntrance.play') {
    const handle = String(effect.handle);
    view.entering = handle;
    // Another entrance may have begun since. If A comes at 0 s and B at 3 s, A's timer at 5 s
    // finds B and leaves it alone until 8 s.
    setTimeout(() => {
      if (view.entering === handle) view.entering = undefined;
    }, ENTRANCE_MS);
  }
}

// ---------------------------------------------------------------- the console's preview

const ORDERS: Record<string, (order: Record<string, unknown>) => void> = {
  setWidget({ widget: next, theme, pkTop }) {
    widget = String(next);
    // Nothing of the last widget has a place on this one.
    view.rehearsingUntil = 0;
    stage.replaceChildren();
    for (const played of document.querySelectorAll('.rehearsal')) played.remove();
    // Drawn at once instead of in the next frame, so the new widget is on the page before
    // widgetShown tells of it.
    draw();
    tell('widgetShown', { widget, theme, pkTop });
  },
  stateOverride({ state }) {
    // A null state ends the override without an answer, and live shows again. Any other is
    // answered, with ok false if it doesn't pass as a room state.
    shownInstead = isRoomStateCore(state) ? state : null;
    if (state !== null) tell('stateOverrideShown', { ok: shownInstead !== null });
  },
  rehearse: ({ variant }) => rehearse(String(variant ?? widget)),
  warmupHighlight: ({ track }) => highlight(String(track)),
  fountainDemo: () => rehearse('fountain'),
  showcase: ({ on }) => on && rehearse('showcase'),
  forceIdle({ kind, idle }) {
    const held = new Set(view.idle);
    if (idle) held.add(String(kind));
    else held.delete(String(kind));
    view.idle = held;
  },
  audienceBadgeMetric: ({ metric }) => choose({ metric: metric as string | null }),
  warmupTrack: ({ track }) => choose({ track: track as string | null }),
  timerId: ({ id }) => choose({ id: id as number | null }),
  giftDrawDraft(order) {
    view.draft = order as unknown as View['draft'];
  },
};

function choose(choice: View['chosen']) {
  view.chosen = { ...view.chosen, ...choice };
}

function highlight(track: string) {
  view.highlighted = track;
  // Without this the timer of an earlier highlight would end a later one too soon. Two orders at 0
  // and 1000 ms now end together at 2500 ms.
  clearTimeout(highlightTimer);
  highlightTimer = setTimeout(() => {
    view.highlighted = undefined;
  }, HIGHLIGHT_MS);
}

function tell(name: string, fields: object) {
  parent.postMessage({ type: PREFIX + name, ...fields }, '*');
}

window.addEventListener('message', ({ source, data }) => {
  if (source !== parent || !isRecord(data) || typeof data.type !== 'string') return;
  const name = data.type.slice(PREFIX.length);
  if (!data.type.startsWith(PREFIX) || !Object.hasOwn(ORDERS, name)) return;
  ORDERS[name]?.(data);
  redraw();
});

// ---------------------------------------------------------------- drawing

/** Draws once for everything that happens before the next frame. */
function redraw() {
  if (isDue) return;
  isDue = true;
  requestAnimationFrame(() => {
    // Cleared before draw, since draw itself asks for the next frame while a drawing moves.
    isDue = false;
    draw();
  });
}

/** For fonts that this machine does not have, one that differs as much. */
const FONTS: Readonly<Record<OverlayFontId, string>> = {
  iansui: 'Iansui, cursive',
  noto_sans_tc: "'Noto Sans TC', system-ui",
  taipei_sans_tc_beta: "'Taipei Sans TC Beta', ui-monospace, monospace",
  jf_open_huninn: "'jf-openhuninn', ui-rounded, Georgia, serif",
  chocolate_classical_sans: "'Chocolate Classical Sans', fantasy",
};

function draw() {
  const state = shownInstead ?? live;
  document.body.style.setProperty('--font', FONTS[state?.overlayFont ?? DEFAULT_OVERLAY_FONT]);
  // The battle view needs both a battle widget and an active game of that kind; otherwise the
  // widget's ordinary drawing is used.
  const isBattle =
    BATTLES.includes(widget) && /^(pk_duel|arena_gauntlet|audience_teams)/.test(state?.activeGame ?? '');
  const drawing = state && !isBattle ? drawingOf(state, { ...view, widget, now: serverNow() }) : undefined;
  const drawn = state && isBattle ? battle(battleOf(state, serverNow(), given)) : drawing && card(drawing);
  become(stage, element('stage', [drawn]));
  if (drawing?.isMoving) redraw();
  // offsetHeight leaves scale out of account, so the last shrinking doesn't distort the measure.
  // 900 pixels in a window of 600 give a scale of 2/3 and a reported height of 600.
  const height = isBattle ? innerHeight : stage.offsetHeight;
  // What is higher than its window gets smaller, so that viewers see all of it.
  stage.style.scale = height > innerHeight ? String(innerHeight / height) : 'none';
  const box = { widget, h: Math.min(height, innerHeight) };
  // draw runs several times a second, so the box is sent only when it differs from the last one.
  if (JSON.stringify(box) === reported) return;
  reported = JSON.stringify(box);
  tell('contentBox', box);
}

/** Plays what a test button asks for, and lets what can turn or roll do so. */
function rehearse(asked: string) {
  const state = shownInstead ?? live;
  if (!state) return;
  // Only a rehearsal of the widget itself sets its spin going; other names are merely played.
  if (asked === widget) view.rehearsingUntil = serverNow() + REHEARSAL_MS;
  play(state, asked);
}

/** The live show has no place on a card that is being edited. */
function celebrate(moment: string | undefined) {
  if (live && moment && !shownInstead) play(live, moment);
}

const style = document.createElement('style');
style.textContent = STYLES;
document.head.append(style);
const stage = element('stage');
document.body.append(stage);
connect();
// Clocks and pages that turn by time change without a message, so the page is drawn four times a
// second anyway.
setInterval(draw, 250);

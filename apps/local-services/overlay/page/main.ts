import { isRecord, isRoomStateCore, mergePatch, type RoomState } from '@kelvo/protocol';
import { battleOf } from './battle';
import { drawingOf, type View } from './drawing';
import { battle, card, element, STYLES } from './paint';

/** The program of every overlay page: it follows the room, does what a console's preview asks, and draws. */

const query = new URLSearchParams(location.search);
const access = new URLSearchParams(location.hash.slice(1));
const room = query.get('room') ?? '';
const PREFIX = 'kelvo.preview.';
/** A stand-in for the length of a fan's video. */
const ENTRANCE_MS = 5000;
const BATTLES = ['pk', 'pkstage', 'pkfx', 'gauntlet'];

let widget = decodeURIComponent(location.pathname.split('/')[2] ?? '');
let live: RoomState | undefined;
let shownInstead: RoomState | null = null;
let clockOffset = 0;
let reported = '';
let isDue = false;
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
  const socket = new WebSocket(address);
  socket.addEventListener('message', ({ data }) => hear(socket, JSON.parse(String(data))));
  socket.addEventListener('close', () => setTimeout(connect, 1000));
}

function hear(socket: WebSocket, message: { t: string; ts?: number; data?: unknown }) {
  const data = isRecord(message.data) ? message.data : {};
  if (message.ts) clockOffset = message.ts - Date.now();
  if (message.t === 'hb')
    socket.send(JSON.stringify({ t: 'hb', v: 1, room, ts: Date.now(), data: { seq: 0 } }));
  if (message.t === 'state.snapshot' && isRoomStateCore(data.state)) {
    if (!live) socket.send(JSON.stringify({ t: 'rendered', room, data: { widget } }));
    live = data.state;
  }
  if (message.t === 'state.patch' && live) live = mergePatch(live, data.patch);
  if (message.t === 'effect' && data.kind === 'vipEntrance.play') {
    view.entering = String(data.handle);
    setTimeout(() => {
      view.entering = undefined;
    }, ENTRANCE_MS);
  }
  redraw();
}

// ---------------------------------------------------------------- the console's preview

const ORDERS: Record<string, (order: Record<string, unknown>) => void> = {
  setWidget({ widget: next, theme, pkTop }) {
    widget = String(next);
    redraw();
    tell('widgetShown', { widget, theme, pkTop });
  },
  stateOverride({ state }) {
    shownInstead = isRoomStateCore(state) ? state : null;
    redraw();
    if (state !== null) tell('stateOverrideShown', { ok: shownInstead !== null });
  },
  rehearse: ({ variant }) => play(`▶ ${variant ?? widget}`),
  fountainDemo: ({ mode }) => play(`⛲ ${mode}`),
  showcase: ({ kind, on }) => on && play(`✨ ${kind}`),
  warmupHighlight: ({ track }) => play(`▶ ${track}`),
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

function tell(name: string, fields: object) {
  parent.postMessage({ type: PREFIX + name, ...fields }, '*');
}

/** Journeys read here what the preview has asked for. */
const received: unknown[] = [];
Object.assign(window, { received });

window.addEventListener('message', ({ source, data }) => {
  if (source !== parent || !isRecord(data) || typeof data.type !== 'string') return;
  received.push(data);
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
    isDue = false;
    draw();
  });
}

function draw() {
  const state = shownInstead ?? live;
  if (!state) return;
  const now = Date.now() + clockOffset;
  const isBattle =
    BATTLES.includes(widget) && /^(pk_duel|arena_gauntlet|audience_teams)/.test(state.activeGame);
  const drawing = isBattle ? undefined : drawingOf(state, { ...view, widget, now });
  const drawn = isBattle ? battle(battleOf(state, now)) : drawing && card(drawing);
  stage.replaceChildren(...(drawn ? [drawn] : []));
  const box = { widget, h: isBattle ? innerHeight : stage.offsetHeight };
  if (JSON.stringify(box) === reported) return;
  reported = JSON.stringify(box);
  tell('contentBox', box);
}

function play(label: string) {
  const rehearsal = element('rehearsal', [label]);
  document.body.append(rehearsal);
  setTimeout(() => rehearsal.remove(), 1800);
}

const style = document.createElement('style');
style.textContent = STYLES;
document.head.append(style);
const stage = element('');
document.body.append(stage);
connect();
setInterval(draw, 250);

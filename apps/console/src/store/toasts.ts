/** The queue of short notices in the corner of the window. Any part of the console raises one with `toast`. */

type ToastTone = 'info' | 'success' | 'error';

interface ToastAction {
  label: string;
  onClick: () => void;
}

export interface Toast {
  id: number;
  message: string;
  tone: ToastTone;
  /** How long it stays before it starts to leave. */
  durationMs: number;
  /** Fading out; it is removed when the fade is over. */
  leaving: boolean;
  action?: ToastAction;
  /** Shown instead of the tone's dot. */
  avatarUrl?: string;
  /** A second line. */
  detail?: string;
}

export interface ToastOptions {
  tone?: ToastTone | undefined;
  durationMs?: number | undefined;
  action?: ToastAction | undefined;
  avatarUrl?: string | null | undefined;
  detail?: string | null | undefined;
}

export const TOAST_DURATION_MS = 2500;
/** Long enough to read why something failed. */
export const ERROR_TOAST_MS = 5000;
/** The style sheet fades a leaving toast for the same time. */
export const TOAST_EXIT_MS = 160;
export const TOAST_MAX = 5;

/** Oldest first; replaced by a new list at every change, so that readers can compare it. */
let toasts: readonly Toast[] = [];
let lastId = 0;
/** One timer for each toast: first its stay, then its leave. */
const timers = new Map<number, ReturnType<typeof setTimeout>>();
const listeners = new Set<() => void>();

export function getToasts(): readonly Toast[] {
  return toasts;
}

export function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Shows a notice and gives its id. */
export function toast(message: string, options: ToastOptions = {}): number {
  const { tone = 'info', durationMs = TOAST_DURATION_MS, action, avatarUrl, detail } = options;
  lastId += 1;
  const id = lastId;
  const raised: Toast = {
    id,
    message,
    tone,
    durationMs,
    leaving: false,
    ...(action && { action }),
    ...(avatarUrl && { avatarUrl }),
    ...(detail && { detail }),
  };
  startTimer(id, durationMs, () => dismissToast(id));
  const all = [...toasts, raised];
  for (const dropped of all.slice(0, -TOAST_MAX)) stopTimer(dropped.id);
  replaceToasts(all.slice(-TOAST_MAX));
  return id;
}

/** For what may happen many times in a row. What is shown already stays from now on as long as a new one. */
export function toastOnce(message: string, options?: ToastOptions): number {
  const known = toasts.find((shown) => shown.message === message && !shown.leaving);
  if (!known) return toast(message, options);
  // Without a timer somebody is about to use it.
  if (timers.has(known.id)) holdToast(known.id, false);
  return known.id;
}

/** Tells, long enough to be read, what went wrong. */
export const notice = (message: string) => toastOnce(message, { tone: 'error', durationMs: ERROR_TOAST_MS });

/** Lets a toast leave now; nothing happens when it is leaving already or gone. */
export function dismissToast(id: number) {
  if (!toasts.some((shown) => shown.id === id && !shown.leaving)) return;
  startTimer(id, TOAST_EXIT_MS, () => {
    stopTimer(id);
    replaceToasts(toasts.filter((shown) => shown.id !== id));
  });
  replaceToasts(toasts.map((shown) => (shown.id === id ? { ...shown, leaving: true } : shown)));
}

/** Keeps a toast for as long as somebody is about to use it; from then on it stays as long as a new one. */
export function holdToast(id: number, isHeld: boolean) {
  const held = toasts.find((shown) => shown.id === id && !shown.leaving);
  if (!held) return;
  if (isHeld) stopTimer(id);
  else startTimer(id, held.durationMs, () => dismissToast(id));
}

function replaceToasts(next: readonly Toast[]) {
  toasts = next;
  for (const listener of [...listeners]) listener();
}

function startTimer(id: number, durationMs: number, onEnd: () => void) {
  stopTimer(id);
  timers.set(id, setTimeout(onEnd, durationMs));
}

function stopTimer(id: number) {
  clearTimeout(timers.get(id));
  timers.delete(id);
}

const BEAT_MS = 250;

const listeners = new Set<() => void>();
let beat: ReturnType<typeof setInterval> | undefined;

/** One beat for all clocks: they change together, and two that show the same round never differ by a second. */
export function onBeat(listener: () => void): () => void {
  listeners.add(listener);
  beat ??= setInterval(() => {
    for (const each of listeners) each();
  }, BEAT_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(beat);
    beat = undefined;
  };
}

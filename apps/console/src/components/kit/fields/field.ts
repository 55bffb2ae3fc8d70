import { useEffect, useState } from 'react';

/**
 * One setting of a panel. It shows the value that the room has, and reports a change of it; what becomes of the
 * change is the panel's affair.
 */
export interface FieldProps<Value> {
  label: string;
  help?: string;
  value: Value;
  /** May promise whether the change was taken: a refused one is taken back at once. */
  onChange: (value: Value) => unknown;
  disabled?: boolean;
  /** Takes a line of its own in a `FieldGrid`. */
  wide?: boolean;
}

/** Longer than an echo takes on a slow line. */
const HOLD_MS = 1000;

interface Held<Value> {
  next: Value;
  /** What the room showed when it was last looked at. */
  seen: Value;
  /** What was set before `next`: the room still shows it in passing. */
  earlier: readonly Value[];
  isAnswered: boolean;
}

/**
 * Keeps showing what the streamer has just set, so that it does not jump back and forth until the room shows it too.
 * What the room refuses (`outcome` promises false), or does not show in time, is taken back.
 */
export function useHeldValue<Value>(
  value: Value,
): [shown: Value, hold: (next: Value, outcome?: unknown) => void] {
  const [held, setHeld] = useState<Held<Value> | null>(null);
  if (held && !Object.is(held.seen, value)) {
    const isOnItsWay = !Object.is(value, held.next) && held.earlier.includes(value);
    setHeld(isOnItsWay ? { ...held, seen: value } : null);
  }

  // Another list with every change: each one is shown for its full time.
  const answered = held?.isAnswered ? held.earlier : null;
  useEffect(() => {
    if (!answered) return;
    const timer = setTimeout(() => setHeld(null), HOLD_MS);
    return () => clearTimeout(timer);
  }, [answered]);

  async function hold(next: Value, outcome?: unknown) {
    const earlier = held ? [...held.earlier, held.next] : [];
    setHeld({ next, seen: value, earlier, isAnswered: !(outcome instanceof Promise) });
    const isRefused = (await outcome) === false;
    // A later change has an answer of its own to wait for.
    setHeld((last) => {
      if (last?.earlier !== earlier) return last;
      return isRefused ? null : { ...last, isAnswered: true };
    });
  }

  return [held ? held.next : value, hold];
}

/** The value that a field shows, and how it reports a change. */
export function useHeldChange<Value>({
  value,
  onChange,
}: Pick<FieldProps<Value>, 'value' | 'onChange'>): [shown: Value, change: (next: Value) => void] {
  const [shown, hold] = useHeldValue(value);
  return [shown, (next) => hold(next, onChange(next))];
}

import { useEffect, useState } from 'react';

/**
 * One setting of a panel. It shows the value that the room has, and reports a change of it; what becomes of the
 * change is the panel's affair.
 */
export interface FieldProps<Value> {
  label: string;
  help?: string;
  value: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
}

/** Longer than a command and its echo take on a slow line. */
const HOLD_MS = 1000;

/**
 * Keeps showing what the streamer has just set until the room answers, so that a number does not jump back and
 * forth. Without an answer the room's value returns.
 */
export function useHeldValue<Value>(value: Value): [shown: Value, hold: (next: Value) => void] {
  const [held, setHeld] = useState<{ next: Value; over: Value } | null>(null);
  if (held && !Object.is(held.over, value)) setHeld(null);

  useEffect(() => {
    if (!held) return;
    const timer = setTimeout(() => setHeld(null), HOLD_MS);
    return () => clearTimeout(timer);
  }, [held]);

  return [held ? held.next : value, (next) => setHeld({ next, over: value })];
}

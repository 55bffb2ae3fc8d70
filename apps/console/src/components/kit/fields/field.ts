import { useState } from 'react';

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
}

/** How long after the answer a change is shown that the value does not follow. */
const HOLD_MS = 3000;

/**
 * Shows what was set until the value has become that. It is given up when it is refused (`outcome` promises false), or
 * when the value does not follow.
 */
export function useHeldValue<Value>(
  value: Value,
): [shown: Value, hold: (next: Value, outcome?: unknown) => void] {
  const [held, setHeld] = useState<{ next: Value; before: Value } | null>(null);
  const [seen, setSeen] = useState(value);
  const hasChanged = !Object.is(seen, value);
  if (hasChanged) setSeen(value);
  // It may have become that before it was held.
  if (held && Object.is(held.next, value) && (hasChanged || !Object.is(held.before, value))) setHeld(null);

  async function hold(next: Value, outcome?: unknown) {
    if (outcome === false) return;
    const own = { next, before: value };
    const giveUp = () => setHeld((last) => (last === own ? null : last));
    setHeld(own);
    if ((await outcome) === false) giveUp();
    else setTimeout(giveUp, HOLD_MS);
  }

  return [held ? held.next : value, hold];
}

/** The value that a field shows, and how it reports a change; that gives what `onChange` has given. */
export function useHeldChange<Value>({
  value,
  onChange,
}: Pick<FieldProps<Value>, 'value' | 'onChange'>): [shown: Value, change: (next: Value) => unknown] {
  const [shown, hold] = useHeldValue(value);
  function change(next: Value) {
    const outcome = onChange(next);
    void hold(next, outcome);
    return outcome;
  }
  return [shown, change];
}

import { useMemo } from 'react';
import { useConsole } from '../../store/console';
import type { Console } from '../../store/consoleState';

/** The same value for as long as it says the same, so that nothing is drawn anew for it. */
export function useSteady<Value>(value: Value): Value {
  const text = JSON.stringify(value);
  return useMemo(() => JSON.parse(text), [text]);
}

/** What `read` makes of the console, as often as that says something new. */
export function useReading<Value>(read: (console: Console) => Value): Value {
  const text = useConsole((console) => JSON.stringify(read(console)));
  return useMemo(() => JSON.parse(text), [text]);
}

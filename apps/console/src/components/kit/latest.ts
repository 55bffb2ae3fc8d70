import { type RefObject, useLayoutEffect, useRef } from 'react';

/** For handlers that are called later: always the same object, which holds what was given last. */
export function useLatest<Value>(value: Value): RefObject<Value> {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}

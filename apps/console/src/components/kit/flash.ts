import { useCallback, useEffect, useRef, useState } from 'react';

const FLASH_MS = 400;

/** Marks one thing of a list for a moment, such as the entry just chosen. The latest flash takes over. */
export function useKeyedFlash<Key>(durationMs = FLASH_MS): [key: Key | null, flash: (key: Key) => void] {
  const [flashed, setFlashed] = useState<{ key: Key } | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const flash = useCallback(
    (key: Key) => {
      clearTimeout(timer.current);
      setFlashed({ key });
      timer.current = setTimeout(() => setFlashed(null), durationMs);
    },
    [durationMs],
  );
  return [flashed?.key ?? null, flash];
}

/** Marks a button for a moment after it was pressed. */
export function usePendingFlash(durationMs = FLASH_MS): [pending: boolean, flash: () => void] {
  const [key, flashKey] = useKeyedFlash<true>(durationMs);
  const flash = useCallback(() => flashKey(true), [flashKey]);
  return [key !== null, flash];
}

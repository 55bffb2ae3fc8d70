import { useEffect } from 'react';

/** Tells the stage preview what the streamer is busy with, for as long as the panel is open. */
export function useAnnouncement<Value>(announce: (value: Value | null) => void, value: Value | null) {
  useEffect(() => announce(value), [announce, value]);
  useEffect(() => () => announce(null), [announce]);
}

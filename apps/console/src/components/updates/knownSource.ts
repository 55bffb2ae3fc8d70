import type { RoomSource } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { useConsole } from '../../store/console';

/** A room server that has not answered by then may be out of reach for long, and updates must not wait for it. */
const PATIENCE_MS = 10_000;

/**
 * The room's link to TikTok LIVE. A console that connects in the middle of a live learns of it from the room server
 * only: until then the link counts as being made, so that nothing disturbs the show.
 */
export function useKnownSource(): RoomSource {
  const source = useConsole(({ state }) => state.connection.source);
  const isKnown = useConsole((console) => console.isRoomKnown);
  const [isPatient, setPatient] = useState(true);
  useEffect(() => {
    if (isKnown) return;
    const timer = setTimeout(() => setPatient(false), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      setPatient(true);
    };
  }, [isKnown]);
  return isKnown || !isPatient ? source : 'connecting';
}

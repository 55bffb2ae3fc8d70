import type { HostLookupPreview } from '@kelvo/protocol';
import { useEffect, useRef, useState } from 'react';
import { useConsole } from '../../../store/console';

/** Long enough that a handle is not looked up while it is being corrected. */
export const LOOKUP_DEBOUNCE_MS = 450;

/** The room has one answer for all views: whoever asks takes it away from who asked before. */
export function sendLookup(handle: string) {
  // Nobody pressed a button for it: without a connection there is nothing to complain about.
  const { sendCmdAwaitAck } = useConsole.getState();
  return sendCmdAwaitAck({ cmd: 'hostLibrary.lookup', handle }, undefined, { automatic: true });
}

export const clearLookup = () => void sendLookup('');

/**
 * The TikTok profile of a handle in its normal form, as the room finds it; nothing while it is looking, and nothing for
 * an empty handle. An answer that another view has taken away is asked for again. In a new `round`, what was answered
 * before does not count.
 */
export function useLiveLookup(
  handle: string,
  pauseMs = LOOKUP_DEBOUNCE_MS,
  round = 0,
): HostLookupPreview | undefined {
  const shown = useConsole(({ state }) => state.hostLibrary?.preview);
  const isConnected = useConsole(({ status }) => status === 'open');
  const [answer, setAnswer] = useState<HostLookupPreview>();
  const [past, setPast] = useState<{ round: number; preview?: HostLookupPreview | null }>({ round });
  if (past.round !== round) {
    setPast({ round, preview: shown });
    setAnswer(undefined);
  }
  const preview = shown === past.preview ? undefined : shown;
  /** A lookup that must be sent again. */
  const [lost, setLost] = useState<{ handle: string }>();
  /** Until the room has heard of it, the room tells only of lookups before it. */
  const waiting = useRef<{ handle: string; isHeard: boolean }>(undefined);

  const isAsked = handle !== '' && preview?.handle === handle;
  const isAnswered = isAsked && preview.status !== 'loading';
  if (isAnswered && preview !== answer) setAnswer(preview);
  const found = isAnswered ? preview : handle !== '' && answer?.handle === handle ? answer : undefined;
  const isFound = found !== undefined;

  useEffect(() => {
    const isHeard = waiting.current?.handle === handle && waiting.current.isHeard;
    if (!handle || isFound) waiting.current = undefined;
    // Whoever has asked.
    else if (isAsked) waiting.current = { handle, isHeard: true };
    else if (isHeard && preview?.status !== 'loading' && isConnected) {
      waiting.current = undefined;
      setLost({ handle });
    }
  }, [handle, isFound, isAsked, preview, isConnected]);

  const pause = lost?.handle === handle ? LOOKUP_DEBOUNCE_MS : pauseMs;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each lost lookup is sent again
  useEffect(() => {
    if (!handle || isFound || isAsked || waiting.current?.handle === handle) return;
    const timer = setTimeout(() => {
      const lookup = { handle, isHeard: false };
      waiting.current = lookup;
      void sendLookup(handle).then(() => {
        lookup.isHeard = true;
      });
    }, pause);
    return () => clearTimeout(timer);
  }, [handle, isFound, isAsked, lost, pause]);

  return found;
}

/**
 * Calls it when the page is closed or loaded anew, to send and to store what must not get lost. What a page sends while
 * it goes may not reach the host any more, so the listener is called before, too.
 */
export function onLeaving(listener: () => void): () => void {
  const events = ['beforeunload', 'pagehide'] as const;
  for (const event of events) addEventListener(event, listener);
  return () => {
    for (const event of events) removeEventListener(event, listener);
  };
}

import { useEffectEvent, useLayoutEffect } from 'react';
import { onLeaving } from './leaving';

let isClosing = false;

/** What an editor hands over as it closes is the streamer's input, though no event brings it. */
export const isEditorClosing = () => isClosing;

const openEditors = new Set<() => void>();

/** For what takes the editors their room: they hand over first, while that room can still take it. */
export function closeEditors() {
  for (const close of [...openEditors]) close();
}

/** The editor goes, or the whole window. Before the page turns to another card, the card's own room is still open. */
export function useClosing(close: () => void) {
  const closeNow = useEffectEvent(() => {
    isClosing = true;
    try {
      close();
    } finally {
      isClosing = false;
    }
  });
  useLayoutEffect(() => {
    const handOver = () => closeNow();
    const stopListening = onLeaving(handOver);
    openEditors.add(handOver);
    return () => {
      stopListening();
      openEditors.delete(handOver);
      closeNow();
    };
  }, []);
}

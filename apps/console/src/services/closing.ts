import { useEffectEvent, useLayoutEffect } from 'react';
import { onLeaving } from './leaving';

let isClosing = false;

/** What an editor hands over as it closes is the streamer's input, though no event brings it. */
export const isEditorClosing = () => isClosing;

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
    const stopListening = onLeaving(() => closeNow());
    return () => {
      stopListening();
      closeNow();
    };
  }, []);
}
